/** The payment methods that the service offers and the app supports. */
import type { PayMethod } from '@/api'
import { listOf } from '@/api/values'
import { ask } from '../core/request'

type Driver = PayMethod['driver']

/** The value of the field `platform` in orders. */
export const getPlatform = () => 'app' as const

const getPlatformDrivers = (extra: readonly Driver[] = []): Driver[] => [...new Set<Driver>(['wechat', 'alipay', ...extra])]

const filterMethods = (methods: readonly PayMethod[], extra?: readonly Driver[]): PayMethod[] =>
  methods.filter(({ driver }) => getPlatformDrivers(extra).includes(driver))

const defaults: PayMethod[] = [
  { code: 'wechat', driver: 'wechat', name: '微信支付' },
  { code: 'alipay', driver: 'alipay', name: '支付宝' },
  { code: 'balance', driver: 'balance', name: '余额支付' },
]

/** Loads the payment methods. If the service offers none that the app supports, or doesn't respond, the default ones are used. */
export async function loadPayMethods(scene: string, extra?: readonly Driver[]) {
  const reply = await ask({ url: 'dedozoda.pay/methods', data: { scene }, loading: false })
  const rawList = listOf(reply?.data.list)
  const offered = filterMethods(rawList, extra)
  return {
    methods: offered.length ? offered : filterMethods(defaults, extra),
    offlineEnabled: rawList.some(({ driver }) => driver === 'offline'),
    rawList,
  }
}

/** The driver of a method. `__offline__` is a bank transfer, which may be offered beside the listed methods. */
export const getDriverByCode = (methods: readonly PayMethod[], code: string): Driver | '' =>
  code === '__offline__' ? 'offline' : (methods.find((method) => method.code === code)?.driver ?? '')

/** The round badge of a payment method: its icon, or the letter that is shown without one. */
const marks: Partial<Record<string, { icon?: string; mark: string }>> = {
  wechat: { icon: 'i-chat', mark: '微' },
  balance: { icon: 'i-wallet', mark: '余' },
  offline: { icon: 'i-bank', mark: '汇' },
}
export const payMark = (driver: string) => marks[driver] ?? { mark: '支' }
export const payIconText = (driver: string): string => payMark(driver).mark
