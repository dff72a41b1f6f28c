/** Colour of a status; the name of a CSS class. */
export type Tone = 'none' | 'wait' | 'busy' | 'good' | 'bad'
