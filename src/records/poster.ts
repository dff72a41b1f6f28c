/** The poster screens read what they show here, and only for as long as it takes to open them. */
export const POSTER = { key: 'temp', lifetime: 10 }
