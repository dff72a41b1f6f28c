import type { Id, Switch } from './values'

export interface Department {
  id: Id
  name?: string
  /** One of the default departments that every company has. */
  is_system?: Switch
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.department/list': { verb: 'GET'; gives: { list: Department[] } }
  }
}
