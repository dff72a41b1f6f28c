/** Pays orders through the phone, as screens do it. What goes wrong is the caller's to tell. */
import * as methods from './methods'
import * as orders from './orders'

export const payment = { ...methods, ...orders }
