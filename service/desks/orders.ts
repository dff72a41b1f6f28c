/*
 * Lets an operator settle bank transfers. Orders with pay_status 1 and a cert are listed;
 * confirming settles one as offline, and refusing cancels it.
 */
import { cancelOrder, orders, settleOrder } from '../records/orders.ts'
import { shownUser } from '../records/talks.ts'
import { desk } from '../operator.ts'
import { find } from '../service.ts'

desk({
  name: 'transfers',
  title: '对公转账',
  cases: () =>
    orders
      .filter(({ pay_status, cert }) => pay_status === 1 && cert)
      .map(({ id, owner, order_desc, amount }) => ({
        id: String(id),
        text: `${shownUser(owner).display_name} ${order_desc} ¥${amount}`,
      })),
  decisions: {
    confirm: ['已到账', (id) => settleOrder(find(orders, id), 'offline')],
    refuse: ['未到账', (id) => cancelOrder(find(orders, id))],
  },
})
