/** Cache key and lifetime (seconds) of the data that is handed to a poster screen when it opens. */
export const POSTER_CACHE = { key: 'temp', lifetime: 10 }
