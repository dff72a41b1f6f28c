import { PayStatus } from '../../src/records/codes/money.ts'
import { notify } from '../records/notices.ts'
import { cancelOrder, orders, settleOrder, type Order } from '../records/orders.ts'
import { shownUser } from '../records/talks.ts'
import { desk } from '../operator.ts'
import { find } from '../service.ts'

const tell = ({ owner, order_desc, amount }: Order, title: string) =>
  notify(owner, title, { content: `${order_desc} ¥${amount}` })

desk({
  name: 'transfers',
  title: '对公转账',
  cases: () =>
    orders
      .filter(({ pay_status, pay_method }) => pay_status === PayStatus.pending && pay_method === 'offline')
      .map(({ id, owner, order_desc, amount, cert, remarks }) => ({
        id: String(id),
        text: `${shownUser(owner).display_name} ${order_desc} ¥${amount} ${cert || '未上传凭证'} ${remarks}`,
      })),
  decisions: {
    confirm: [
      '已到账',
      (id) => {
        const order = find(orders, id)
        settleOrder(order)
        tell(order, '转账已到账')
      },
    ],
    refuse: [
      '未到账',
      (id) => {
        const order = find(orders, id)
        cancelOrder(order)
        tell(order, '未收到转账')
      },
    ],
  },
})
