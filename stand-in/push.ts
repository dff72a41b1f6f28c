/** The open chat sockets. Events of an account are sent to all its windows. */
import type { Account } from './records/accounts.ts'

interface Window {
  account: Account
  token: string
  send: (frame: object) => void
}
export const windows = new Set<Window>()

export function push(to: Account, frame: object, exceptToken?: string): void {
  for (const { account, token, send } of windows) if (account === to && token !== exceptToken) send(frame)
}
