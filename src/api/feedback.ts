declare module './endpoints' {
  interface Endpoints {
    'dedozoda.feedback/feedback_reasons': { verb: 'GET'; open: true; gives: { feedback_reasons?: { name: string }[] } }
    'dedozoda.feedback/feedback': {
      verb: 'POST'
      open: true
      /** `images`: separated by commas */
      takes: { content: string; contact: string; reason: string; images: string }
    }
  }
}

export {}
