declare module './endpoints' {
  interface Endpoints {
    /** Writes a text; each request stands alone. */
    'dedozoda.ai/chat': { verb: 'ASK'; takes: { message: string }; gives: { reply?: string } }
  }
}
export {}
