/** How something stands, as its colour says it. */
export type Tone = 'none' | 'wait' | 'busy' | 'good' | 'bad'
