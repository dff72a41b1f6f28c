/*
 * Registers the desk for bank transfers that are still open. Both buttons go through one function,
 * which settles the order and then tells its owner the outcome.
 */
import { notify } from '../records/notices.ts'
import { decideTransfer, orders } from '../records/orders.ts'
import { shownUser } from '../records/talks.ts'
import { desk } from '../operator.ts'
import { find } from '../service.ts'

function decide(id: string, hasCome: boolean): void {
  const order = find(orders, id)
  decideTransfer(order, hasCome)
  // Comes after the decision, so that the owner hears nothing if decideTransfer throws.
  notify(order.owner, hasCome ? '转账已到账' : '未收到转账', { content: `${order.order_desc} ¥${order.amount}` })
}

desk({
  name: 'transfers',
  title: '对公转账',
  cases: () =>
    orders
      .filter(({ isTransferOpen }) => isTransferOpen)
      .map(({ id, owner, order_desc, amount, cert, remarks }) => ({
        id: String(id),
        text: `${shownUser(owner).display_name} ${order_desc} ¥${amount} ${cert || '未上传凭证'} ${remarks}`,
      })),
  decisions: {
    confirm: ['已到账', (id) => decide(id, true)],
    refuse: ['未到账', (id) => decide(id, false)],
  },
})
