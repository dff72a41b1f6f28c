import { computed, reactive, ref, watch } from 'vue'
import type { Corporate, PayMethod } from '@/api'
import { num, recordOf } from '@/api/values'
import { core } from '@/tamsi/core'
import { payment } from '@/tamsi/payment'

/** The code of a transfer that is offered beside the listed ways. */
export const TRANSFER = '__offline__'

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
  const balance = ref('–')
  const account = ref<Corporate>()
  const chosen = ref(usual[0]?.code ?? '')
  const driver = computed(() => payment.getDriverByCode(methods.value, chosen.value))

  async function loadMethods() {
    const offered = await payment.loadPayMethods(core, scene, drivers)
    const isListed = offered.rawList.some(({ code }) => code === offered.methods[0]?.code)
    methods.value = isListed || !usual.length ? offered.methods : usual
    offlineEnabled.value = offered.offlineEnabled
    if (!driver.value) chosen.value = methods.value[0]?.code ?? ''
  }
  /** Also for who was refused for want of money: it may have come since, or its amount may not. */
  async function loadBalance() {
    const wallet = recordOf((await core.post({ url: 'dedozoda.wallet/balance', loading: false }))?.data.wallet)
    if (wallet) balance.value = num(wallet.balance).toFixed(2)
  }
  async function loadAccount() {
    account.value = recordOf((await core.get({ url: 'dedozoda.common/corporate', loading: false }))?.data) ?? account.value
  }
  // Who pays by transfer needs the account, which may not have come.
  watch(driver, (way) => way === 'offline' && !account.value && loadAccount())
  const load = () => Promise.all([loadMethods(), loadBalance(), loadAccount()])

  /** Hands the order to the way that it was made for. Resolves to what went wrong, if anything did. */
  const pay = (info: unknown, way: PayMethod['driver'] | '') =>
    new Promise<string | undefined>((resolve) => {
      const request = way === 'alipay' ? payment.requestAlipay : payment.requestWxPay
      request(info, { success: () => resolve(undefined), fail: ({ errMsg }) => resolve(errMsg || '支付失败') })
    })

  return reactive({ methods, offlineEnabled, balance, account, chosen, driver, load, loadBalance, pay })
}
