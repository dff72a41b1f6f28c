declare module './endpoints' {
  interface Endpoints {
    /** Generates a text. The service doesn't remember former messages. */
    'dedozoda.ai/chat': { verb: 'ASK'; takes: { message: string }; gives: { reply?: string } }
  }
}
export {}
