import { computed, reactive, ref, watch } from 'vue'
import type { Corporate, PayMethod, Takes, Url } from '@/api'
import { isOn, recordOf } from '@/api/values'
import { toast } from '@/platform/dialogs'
import { money } from '@/records/money'
import { core } from '@/services/core'
import { payment } from '@/services/payment'
import { useReturn } from './use-return'

/** The code of a transfer that is offered beside the listed ways. */
export const TRANSFER = '__offline__'

/** Nobody knows how a payment has ended; the next try finds out. */
const UNHEARD = '网络错误'

/** Stands for a balance that has not come. */
const UNKNOWN = '–'

interface Wanted {
  /** What is paid for. */
  scene: string
  /** Ways beside WeChat Pay and Alipay that the screen knows how to go. */
  drivers?: readonly PayMethod['driver'][]
  /** Offered until the service's own ways have come, and where it has none of these. */
  usual?: PayMethod[]
}

/** What a screen must know before it is paid, and the way through the phone. `load` asks anew, and keeps what does not come. */
export function usePayment({ scene, drivers, usual = [] }: Wanted) {
  const methods = ref(usual)
  /** A transfer is taken, listed or not. */
  const offlineEnabled = ref(false)
  /** Whether it is known how to pay. */
  const isReady = ref(!!usual.length)
  /** The listed methods, and the transfer beside them. */
  const ways = computed((): PayMethod[] => {
    const transfer = { code: TRANSFER, driver: 'offline', name: '线下对公转账' } as const
    return offlineEnabled.value ? [...methods.value, transfer] : methods.value
  })
  const balance = ref(UNKNOWN)
  const account = ref<Corporate>()
  const chosen = ref(usual[0]?.code ?? '')
  const driver = computed(() => payment.getDriverByCode(methods.value, chosen.value))

  async function loadMethods() {
    const offered = await payment.loadPayMethods(scene, drivers)
    const isListed = offered.rawList.some(({ code }) => code === offered.methods[0]?.code)
    methods.value = isListed || !usual.length ? offered.methods : usual
    offlineEnabled.value = offered.offlineEnabled
    isReady.value = true
    if (!driver.value) chosen.value = methods.value[0]?.code ?? (offlineEnabled.value ? TRANSFER : '')
  }
  /** Also for who was refused for want of money: it may have come since, or its amount may not. */
  async function loadBalance() {
    isWanted = true
    const wallet = recordOf((await core.ask({ url: 'dedozoda.wallet/balance', loading: false }))?.data.wallet)
    balance.value = wallet ? money(wallet.balance) : UNKNOWN
  }
  // Who went to recharge, or had to sign in again, comes back to another balance.
  let isWanted = false
  useReturn(() => isWanted && loadBalance())
  async function loadAccount() {
    account.value = recordOf((await core.get({ url: 'dedozoda.common/corporate', loading: false }))?.data) ?? account.value
  }
  // Who pays by transfer needs the account, which may not have come.
  watch(driver, (way) => way === 'offline' && !account.value && loadAccount())
  const load = () => Promise.all([loadMethods(), loadBalance(), loadAccount()])

  /** Hands what a request has ordered to the way that it was made for. Resolves to what went wrong, if anything did. */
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
    return paid ? undefined : paid === undefined ? UNHEARD : failure
  }

  /**
   * Pays an order that is pending, and says how it went. Resolves to "paid", to "noted" when only the service has its word on it,
   * as on a transfer that is to follow, and to nothing when it can be tried again. `way` is the one it was made for.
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
    toast(!failure ? '支付成功' : failure === UNHEARD ? failure : '支付失败')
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
