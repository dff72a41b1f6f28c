/*
 * Handles insurance policies of employees and gig workers. A company buys or records policies for
 * its employments and maintains them; a person sees those in which they are the insured. A policy
 * hangs on an employment or on a gig enrolment, and this decides where its names come from and who
 * can reach it. Replies are built from `common` plus the fields for one side, with the status
 * worked out anew by the records for each reply.
 */
import type { CompanyPolicy, OwnPolicy } from '../../src/api/index.ts'
import { PolicyStatus } from '../../src/records/codes/employments.ts'
import { storeFile } from '../outside/files.ts'
import type { Account } from '../records/accounts.ts'
import { companyOf, nameOf } from '../records/companies.ts'
import { employeeName, employments } from '../records/employments.ts'
import { buyInsurance, policyFor } from '../records/gig-progress.ts'
import * as record from '../records/insurances.ts'
import { matchesFilter } from '../records/lists.ts'
import { nameOfPerson, resumeOf } from '../records/resumes.ts'
import { workerNameIn } from '../records/tasks.ts'
import { shownUser } from '../records/talks.ts'
import { addEntry, checkFunds } from '../records/wallets.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'
import type { Written } from '../written.ts'
import { ownEnrolment } from './task.ts'

/**
 * The company is part of the lookup's condition, so an id from another company isn't found.
 */
const employmentOf = (me: Account, id: string) => find(employments, id, ({ company }) => company === companyOf(me))
/**
 * A policy from a gig enrolment may have no employment, hence the optional access.
 */
const ownPolicy = (me: Account, id: string) =>
  find(record.policies, id, ({ employment }) => employment?.company === companyOf(me))
/**
 * Narrows the company's policies by employment, by insured person or by both. The list and the
 * summary share it so that their figures cover the same policies.
 */
const asked = (me: Account, { employment_id, user_id }: { employment_id?: string; user_id?: string }) =>
  record
    .policiesAt(companyOf(me))
    .filter(({ employment, insured }) => matchesFilter(employment_id, employment?.id) && matchesFilter(user_id, insured.id))

/**
 * Without an employment the enrolment must be there, which the `!` relies on: the task's employer
 * then stands in for the company. The insured's name likewise comes from the task if there is an
 * enrolment, otherwise from the résumé. `policy_image` repeats the first picture, or is empty if
 * there are none.
 */
const common = ({ id, employment, enrolment, insured, ...policy }: record.Policy) => ({
  id,
  start_date: policy.start_date,
  end_date: policy.end_date,
  policy_no: policy.policy_no,
  policy_images: policy.policy_images,
  policy_image: policy.policy_images[0] ?? '',
  company_name: employment ? nameOf(employment.company) : shownUser(enrolment!.task.employer).display_name,
  insured_name: enrolment ? workerNameIn(enrolment) : nameOfPerson(resumeOf(insured)),
})
function shownToCompany(policy: record.Policy): Written<CompanyPolicy> {
  const { type } = policy
  // Needs a policy with an employment; one from a gig would fail here. The callers must pass only
  // policies of the company's employees.
  const employment = policy.employment!
  // The picture in the résumé comes first, and the account's own fills in if that is empty.
  const { personal, owner } = employment.resume
  return {
    ...common(policy),
    employment_id: employment.id,
    user_name: employeeName(employment),
    avatar: personal.avatar || owner.avatar,
    parties: `${nameOf(employment.company)} 为 ${employeeName(employment)} 投保`,
    type: record.types[type],
    type_value: type,
    status: record.statusTextOf(policy),
    raw_status: record.statusOf(policy),
  }
}
/**
 * The list of texts is indexed by the status code, so its order must follow the codes 0 to 3. A
 * policy recorded without a product has an empty premium.
 */
const shownToPerson = (policy: record.Policy): Written<OwnPolicy> => ({
  ...common(policy),
  type_text: record.types[policy.type],
  product: policy.product,
  status: record.statusOf(policy),
  status_text: ['待生效', '保障中', '已到期', '已退保'][record.statusOf(policy)],
  premium: policy.product?.premium ?? '',
  createtime: policy.createtime,
})

answer('ASK', 'dedozoda.insurance/options', () => ({ type_list: record.types, status_list: record.statuses }))
answer('ASK', 'dedozoda.insurance/products', () => ({ data: record.products }))
answer('ASK', 'dedozoda.insurance/company_list', ({ employment_id, user_id, ...query }, { me }) =>
  page(asked(me, { employment_id, user_id }).map(shownToCompany), query),
)
answer('ASK', 'dedozoda.insurance/company_summary', (about, { me }) => {
  const found = asked(me, about)
  // Compares the company's wording and not the code, as '即将到期' is a text of its own that the four
  // codes shown to the person don't have.
  const count = (word: string) => found.filter((policy) => record.statusTextOf(policy) === word).length
  // Counts people, not policies: someone with two policies in force adds 1 to `total` but 2 to
  // `active`.
  const people = new Set(found.map(({ insured }) => insured))
  return { summary: { total: people.size, active: count('保障中'), expiring: count('即将到期') } }
})

/** The status that the company has set; undefined if it follows from the dates. */
const statusIn = (status = '') => (status ? Number(status) : undefined)
answer('POST', 'dedozoda.insurance/buy', ({ product_id, employment_id, start_date, ...term }, { me }) => {
  const employment = employmentOf(me, employment_id)
  // With a product the policy is bought and paid for. Without one, or with '0', the company just
  // records a policy that it has from elsewhere, and no money moves.
  if (Number(product_id)) {
    const product = find(record.products, product_id)
    // The time makes the date count as local. A bare date would be read as UTC, and the local
    // getters below could then return the day before.
    const end = new Date(`${start_date}T00:00`)
    end.setMonth(end.getMonth() + product.period_months)
    // Months count from 0, hence the + 1. A start on 15 March with a period of 3 months gives
    // month 5, shown as '06', and so an end on 15 June.
    const end_date = [end.getFullYear(), end.getMonth() + 1, end.getDate()].map((part) => String(part).padStart(2, '0')).join('-')
    const bought = { type: product.type, start_date, end_date, policy_no: `P${Date.now()}` }
    const payer = employment.company.owner
    // Must come before `insure`: a refusal for lack of funds then leaves neither a policy nor a
    // wallet entry behind.
    checkFunds(payer, product.premium, '企业钱包余额不足，请先充值')
    const { id } = record.insure(employment, bought, product)
    // The premium is charged to the owner of the company, as a negative amount in text form.
    addEntry(payer, `-${product.premium}`, `购买保险：${product.name}`)
    return { insurance: { id } }
  }
  // An empty or missing status leaves `fixedStatus` undefined, so that it follows from the dates.
  // '0' is kept as the number 0.
  const { type = '5', status, end_date = '', policy_no = '' } = term
  return {
    insurance: {
      id: record.insure(employment, { type, start_date, end_date, policy_no, fixedStatus: statusIn(status) }).id,
    },
  }
})
// `fixedStatus` is set on every change, so a request without a status passes on undefined and not
// the earlier choice.
answer('POST', 'dedozoda.insurance/update_insurance', ({ id, status, ...term }, { me }) =>
  record.changePolicy(ownPolicy(me, id), { ...term, fixedStatus: statusIn(status) }),
)
// A non-empty `policy_images` wins over the single `policy_image`. Empty parts are dropped: 'a,,b'
// gives two pictures.
answer('POST', 'dedozoda.insurance/update_policy_image', ({ id, policy_image, policy_images, policy_no }, { me }) =>
  record.storePictures(ownPolicy(me, id), (policy_images || policy_image).split(',').filter(Boolean), policy_no),
)
answer('POST', 'dedozoda.insurance/upload_policy_mobile', ({ id, file, policy_no }, { me }) => {
  // The field may hold text or nothing if no file was chosen, and `storeFile` needs a real file.
  if (!(file instanceof File)) throw new Refusal('请选择文件')
  record.storePictures(ownPolicy(me, id), [`/${storeFile(file)}`], policy_no)
})

answer('ASK', 'dedozoda.insurance/my_list', ({ status, ...query }, { me }) => {
  const own = record.policiesOf(me)
  const count = (...codes: number[]) => own.filter((policy) => codes.includes(record.statusOf(policy))).length
  // Takes several codes at once, such as '2,3'; without a status all four are wanted.
  const wanted = status ? status.split(',').map(Number) : [0, 1, 2, 3]
  return {
    ...page(own.filter((policy) => wanted.includes(record.statusOf(policy))).map(shownToPerson), query),
    summary: {
      total: own.length,
      active: count(PolicyStatus.inForce),
      expired: count(PolicyStatus.over, PolicyStatus.surrendered),
    },
  }
})
answer('ASK', 'dedozoda.insurance/detail', ({ id }, { me }) => ({
  insurance: shownToPerson(find(record.policies, id, ({ insured }) => insured === me)),
}))

// Offers the product only while the enrolment has no policy yet.
answer('ASK', 'dedozoda.insurance/gig_insurance_product', ({ enroll_id }, { me }) =>
  policyFor(ownEnrolment(enroll_id, me)) ? { has_insurance: true } : { product: record.gigProduct },
)
answer('POST', 'dedozoda.insurance/gig_confirm_insurance', ({ enroll_id }, { me }) => buyInsurance(ownEnrolment(enroll_id, me)))
