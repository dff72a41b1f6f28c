/*
 * Lists packages and orders one for the caller, using the same choice of payment driver as the
 * payment step.
 */
import { driverOf } from './pay.ts'
import { orderPackage, packages } from '../records/packages.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'

answer('GET', 'dedozoda.package/lists', (query) => page(packages, query))
answer('POST', 'dedozoda.package/order', ({ package_id, pay_type, method_code, remarks = '', cert }, { me }) => {
  const pay_method = driverOf(pay_type, method_code)
  // A bank transfer needs its proof with the order. The check runs before `orderPackage`, so a
  // refusal leaves no order behind.
  if (pay_method === 'offline' && !cert) throw new Refusal('请上传转账凭证')
  const order = orderPackage(me, find(packages, package_id), { pay_method, cert: cert || '', remarks: remarks.slice(0, 200) })
  return { id: order.id, pay_type: Number(pay_type), platform: 'app' }
})
