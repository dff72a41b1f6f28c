import type { Id, Switch } from './values'

/** Where people work in a company. */
export interface Department {
  id: Id
  name?: string
  /** One that every company has from the start. */
  is_system?: Switch
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.department/list': { verb: 'GET'; gives: { list: Department[] } }
  }
}
