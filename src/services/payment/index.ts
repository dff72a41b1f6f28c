/** Payment methods, and payments through the phone's payment apps. Callers show the errors. */
import * as methods from './methods'
import * as orders from './orders'

export const payment = { ...methods, ...orders }
