declare module './endpoints' {
  interface Endpoints {
    /** Sends a verification code. Registration sends no `event`. */
    'dedozoda.sms/send': { verb: 'POST'; open: true; takes: { mobile: string; event?: 'mobilelogin' | 'resetpwd' } }
    /** Sends a code to a person whom somebody else enrols for a gig. This endpoint has no `dedozoda.` prefix. */
    'sms/send': { verb: 'POST'; takes: { mobile: string; event: 'taskapply' } }
  }
}

export {}
