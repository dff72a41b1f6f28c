/*
 * Tells the caller their wallet balance, as ready-made text.
 */
import { balanceText } from '../records/wallets.ts'
import { answer } from '../service.ts'

answer('POST', 'dedozoda.wallet/balance', (_, { me }) => ({ wallet: { balance: balanceText(me) } }))
