declare module './endpoints' {
  interface Endpoints {
    'dedozoda.sms/send': { verb: 'POST'; open: true; takes: { mobile: string; event?: 'mobilelogin' | 'resetpwd' } }
    /** For whoever is enrolled by somebody else; it stands outside the platform's own endpoints. */
    'sms/send': { verb: 'POST'; takes: { mobile: string; event: 'taskapply' } }
  }
}

export {}
