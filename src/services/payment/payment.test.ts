/*
 * Checks which payment methods are offered, how payment parameters are brought into one form, and
 * what the screen is told when a payment ends. The tables pass the same parameters as objects, as
 * JSON text and inside `pay_info`. Whole payments run through `pay`, which starts a request and
 * then answers the sheet that decides the outcome. They need `runtime.isSimulated` to be on, so
 * the one test that turns it off turns it on again.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { sheet } from '@/platform/dialogs'
import { runtime } from '@/platform/runtime'
import { payInfo } from '../../../stand-in/outside/payments'
import { fetch } from '../../../stand-in/service'
import { payment } from '.'
import { accountPayInfo } from './orders'

beforeEach(() => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // A `Request` is built from the two arguments of `fetch`; relative addresses are first resolved
  // against the page.
  vi.stubGlobal('fetch', (url: string, options: RequestInit) => fetch(new Request(new URL(url, location.href), options)))
})

const alipay = { code: 'a1', driver: 'alipay', name: '支付宝' } as const
const offline = { code: 'bank', driver: 'offline', name: '对公转账' } as const
const balance = { code: 'b1', driver: 'balance', name: '余额' } as const
// The columns are the list sent, the extra drivers, the expected codes and whether transfers are
// offered. A list with only a transfer leaves no supported method, so the defaults appear, with
// `balance` among them because it was asked for.
test.each([
  ['some that the app can drive', [offline, alipay, balance], [], ['a1'], true],
  ['one that the screen asks for', [balance, alipay], ['balance'], ['b1', 'a1'], false],
  ['a transfer only', [offline], ['balance'], ['wechat', 'alipay', 'balance'], true],
  ['no answer', undefined, [], ['wechat', 'alipay'], false],
] as const)('payment methods: %s', async (_, list, extra, codes, offlineEnabled) => {
  // Replaces the `fetch` of `beforeEach` for this case. An undefined list becomes a reply with
  // code 0 and no data.
  vi.stubGlobal('fetch', async () => Response.json(list ? { code: 1, msg: '', data: { list } } : { code: 0 }))
  const loaded = await payment.loadPayMethods('package', extra)
  expect(loaded.methods.map(({ code }) => code)).toEqual(codes)
  expect(loaded).toMatchObject({ offlineEnabled, rawList: list ?? [] })
  // The lookup goes by code, not by driver. `__offline__` is found although the list lacks it, and
  // an unknown code gives an empty string.
  expect(['a1', '__offline__', 'gone'].map((code) => payment.getDriverByCode([alipay], code))).toEqual(['alipay', 'offline', ''])
})

/**
 * What `camel` must become: the number 17 turns into text, `package` gets its default, and the
 * absent `partnerid` is empty.
 */
const asked = { appid: 'wx', partnerid: '', prepayid: 'p', package: 'Sign=WXPay', noncestr: 'n', timestamp: '17', sign: 's' }
const camel = { prepay_id: 'p', appId: 'wx', nonceStr: 'n', timeStamp: 17, paySign: 's' }
test.each([
  [JSON.stringify({ pay_info: camel }), asked],
  [{ pay_info: JSON.stringify(camel) }, asked],
  [
    { ...camel, package: 'Other' },
    { ...asked, package: 'Other' },
  ],
  [{ sign: 's' }, { sign: 's' }],
  ['no JSON', undefined],
  [null, undefined],
])('%j for WeChat Pay', (info, order) => expect(payment.normalizeWxPayInfo(info)).toEqual(order))

// Here names and types stay as they came, so `timeStamp` is still the number 17. Only `signType`
// is filled in, and a timestamp without `paySign` gives undefined.
test.each([
  [
    { ...camel, package: 'prepay_id=p' },
    { timeStamp: 17, nonceStr: 'n', package: 'prepay_id=p', signType: 'MD5', paySign: 's' },
  ],
  [{ timestamp: 17 }, undefined],
  [null, undefined],
])('%j for a WeChat account', (info, order) => expect(accountPayInfo(info)).toEqual(order))

const order = 'app_id=1&sign=2'
// Spaces and line breaks around the order are removed. An order that isn't text, such as 7, counts
// as none.
test.each([
  [` ${order}\n`, order],
  [{ orderInfo: ` ${order}` }, order],
  [JSON.stringify({ pay_info: { order_info: order } }), order],
  [{ order_string: 7 }, ''],
  [camel, ''],
])('%j for Alipay', (info, text) => expect(payment.normalizeAlipayOrderInfo(info)).toBe(text))

/** Starts a payment and chooses its outcome; resolves to what the screen is told. */
const pay = async (driver: 'wechat' | 'alipay', info: unknown, choice?: number) => {
  // Resolves on failure as well, so that a test compares one text for either end. It stays pending
  // if neither callback is called.
  const outcome = new Promise((resolve) => {
    const request = driver === 'wechat' ? payment.requestWxPay : payment.requestAlipay
    request(info, { success: () => resolve('paid'), fail: ({ errMsg }) => resolve(errMsg) })
  })
  // Lets pending microtasks run before the sheet is answered. Parameters that are turned down
  // never reach the platform, hence the `?.` below.
  await Promise.resolve()
  sheet.value?.answer(choice)
  return outcome
}

// An undefined choice closes the sheet without picking an entry. The WeChat message arrives
// unchanged, while Alipay's passes through `formatAlipayFailMsg`.
test.each([
  ['wechat', undefined, 'requestPayment:fail cancel'],
  ['wechat', 2, '未安装微信客户端'],
  ['alipay', undefined, '支付已取消'],
  ['alipay', 1, '支付失败'],
  ['alipay', 2, '未安装支付宝客户端'],
] as const)('a payment by %s that ends with choice %s', async (driver, choice, text) => {
  const paid = vi.fn()
  expect(await pay(driver, payInfo(driver, paid), choice)).toBe(text)
  expect(paid).not.toHaveBeenCalled()
})

test.each(['wechat', 'alipay'] as const)('an order is paid by %s, and the platform knows', async (driver) => {
  const paid = vi.fn()
  // Choice 0 pays. The extra `pay_info` also proves that the parameters are unpacked on the way.
  expect(await pay(driver, { pay_info: payInfo(driver, paid) }, 0)).toBe('paid')
  expect(paid).toHaveBeenCalledOnce()
})

// These end before the platform is called. For WeChat, no parameters at all and parameters without
// a prepay id give different messages.
test.each([
  ['wechat', undefined, '支付参数获取失败'],
  ['wechat', { sign: 's' }, '支付参数获取失败：缺少 prepayid'],
  ['alipay', {}, '支付宝支付参数获取失败'],
  ['alipay', { order_string: 'app_id=1' }, '支付宝支付参数无效，请重试或联系客服'],
] as const)('a payment by %s with %j', async (driver, info, text) => expect(await pay(driver, info)).toBe(text))

test('an app without the SDKs of WeChat and Alipay shows an error', async () => {
  runtime.isSimulated = false
  expect(
    await pay(
      'wechat',
      payInfo('wechat', () => {}),
    ),
  ).toBe('当前版本不支持微信支付')
  runtime.isSimulated = true
})

test('the error code of a failed Alipay call is explained', () =>
  expect(payment.formatAlipayFailMsg({ errMsg: 'fail: 62009' })).toMatch(/^支付宝调起失败\(62009\)/))
