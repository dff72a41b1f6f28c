declare module './endpoints' {
  interface Endpoints {
    'dedozoda.sms/send': { verb: 'POST'; open: true; takes: { mobile: string; event?: 'mobilelogin' | 'resetpwd' } }
  }
}

export {}
