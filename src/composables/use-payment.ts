import { computed, reactive, ref, watch } from 'vue'
import type { Corporate, PayMethod, Takes, Url } from '@/api'
import { isOn, recordOf } from '@/api/values'
import { toast } from '@/platform/dialogs'
import { money } from '@/records/money'
import { core } from '@/services/core'
import { payment } from '@/services/payment'
import { useReturn } from './use-return'

/** The code of the bank transfer, which is offered in addition to the listed payment methods. */
export const TRANSFER = '__offline__'

/** The error if the outcome of a payment is unknown; the next attempt finds it out. */
const UNKNOWN_OUTCOME = '网络错误'

/** Shown in place of a balance that has not loaded. */
const UNKNOWN_BALANCE = '–'

interface Options {
  /** The kind of payment, for which the service lists the methods: `recharge`, `package`, `task_deposit`. */
  scene: string
  /** The payment methods that the screen supports besides WeChat Pay and Alipay. */
  drivers?: readonly PayMethod['driver'][]
  /** Offered until the service's list has loaded, and if it has no method that the screen supports. */
  usual?: PayMethod[]
}

/** The payment methods, balance and bank account that a payment screen shows, and the payment itself. `load` refreshes all three. */
export function usePayment({ scene, drivers, usual = [] }: Options) {
  const methods = ref(usual)
  /** Whether a bank transfer is accepted. */
  const offlineEnabled = ref(false)
  /** Whether there are payment methods to choose from. */
  const isReady = ref(!!usual.length)
  /** The listed payment methods and the bank transfer. */
  const ways = computed((): PayMethod[] => {
    const transfer = { code: TRANSFER, driver: 'offline', name: '线下对公转账' } as const
    return offlineEnabled.value ? [...methods.value, transfer] : methods.value
  })
  const balance = ref(UNKNOWN_BALANCE)
  const account = ref<Corporate>()
  const chosen = ref(usual[0]?.code ?? '')
  const driver = computed(() => payment.getDriverByCode(methods.value, chosen.value))

  async function loadMethods() {
    const offered = await payment.loadPayMethods(scene, drivers)
    const isListed = offered.rawList.some(({ code }) => code === offered.methods[0]?.code)
    const before = driver.value
    methods.value = isListed || !usual.length ? offered.methods : usual
    offlineEnabled.value = offered.offlineEnabled
    isReady.value = true
    if (driver.value) return
    // The user may have chosen one of the usual methods by now, for which the service has another code.
    const same = methods.value.find((method) => method.driver === before)
    chosen.value = (same ?? methods.value[0])?.code ?? (offlineEnabled.value ? TRANSFER : '')
  }
  /** Loads the balance. Screens also call this after a payment was refused for lack of money, as the balance shown may be outdated. */
  async function loadBalance() {
    isBalanceShown = true
    const wallet = recordOf((await core.ask({ url: 'dedozoda.wallet/balance', loading: false }))?.data.wallet)
    balance.value = wallet ? money(wallet.balance) : UNKNOWN_BALANCE
  }
  // The balance may have changed when the user comes back, from a top-up or a new login.
  let isBalanceShown = false
  useReturn(() => isBalanceShown && loadBalance())
  async function loadAccount() {
    account.value = recordOf((await core.get({ url: 'dedozoda.common/corporate', loading: false }))?.data) ?? account.value
  }
  // A bank transfer needs the account, which may have failed to load.
  watch(driver, (selected) => selected === 'offline' && !account.value && loadAccount())
  const load = () => Promise.all([loadMethods(), loadBalance(), loadAccount()])

  /**
   * Pays with WeChat Pay or Alipay. `ordered` is the request that has prepared the payment, and `info` its result for the payment app.
   * Resolves to the error, or to undefined if the order is paid.
   */
  async function pay<U extends Url<'POST'>>(
    ordered: { url: U; data: Takes<U, 'POST'> },
    info: unknown,
    way: PayMethod['driver'] | '',
  ): Promise<string | undefined> {
    const failure = await new Promise<string | undefined>((resolve) => {
      const request = way === 'alipay' ? payment.requestAlipay : payment.requestWxPay
      request(info, { success: () => resolve(undefined), fail: ({ errMsg }) => resolve(errMsg || '支付失败') })
    })
    const paid = await core.isPaid(ordered, !failure)
    return paid ? undefined : paid === undefined ? UNKNOWN_OUTCOME : failure
  }

  /**
   * Pays a pending order with the method `way`, and shows the result as a toast. Resolves to "paid"; to "noted" if the service has
   * only registered the payment, as with a bank transfer; and to undefined if the user can try again.
   */
  async function payOrder(
    order: Omit<Takes<'dedozoda.pay/pay'>, 'platform'> & { platform?: string },
    way = driver.value,
  ): Promise<'paid' | 'noted' | undefined> {
    const ordered = { url: 'dedozoda.pay/pay', data: { platform: payment.getPlatform(), ...order } } as const
    const reply = await core.post(ordered)
    if (!reply) return
    if (isOn(reply.data?.paid)) {
      toast(way === 'balance' ? '余额支付成功' : '支付成功', { type: 'success' })
      return 'paid'
    }
    if (way !== 'wechat' && way !== 'alipay') {
      toast(reply.msg || (way === 'offline' ? '已提交' : '支付失败'))
      return 'noted'
    }
    const failure = await pay(ordered, reply.data?.pay_info ?? reply.data, way)
    toast(!failure ? '支付成功' : failure === UNKNOWN_OUTCOME ? failure : '支付失败')
    return failure ? undefined : 'paid'
  }

  return reactive({
    methods,
    ways,
    isReady,
    balance,
    account,
    chosen,
    driver,
    load,
    loadAccount,
    loadBalance,
    pay,
    payOrder,
  })
}
