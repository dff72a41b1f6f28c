/** The ids of samples by name, for journeys and scripts that open them. The ids change with the samples created before. */
import { ContractStatus } from '../../src/records/codes/contracts.ts'
import { EmploymentStatus } from '../../src/records/codes/employments.ts'
import { EnrollStatus } from '../../src/records/codes/gigs.ts'
import { InvoiceStatus } from '../../src/records/codes/money.ts'
import { PayslipStatus } from '../../src/records/codes/wages.ts'
import { contractsOf } from '../records/contracts.ts'
import { employmentsAt, employmentsOf } from '../records/employments.ts'
import { fairs } from '../records/fairs.ts'
import { gigWorkers } from '../records/gig-workers.ts'
import { candidatesBy } from '../records/human-resources.ts'
import { policiesFor } from '../records/insurances.ts'
import { canBeInvoiced, invoices, titlesOf } from '../records/invoices.ts'
import { news } from '../records/news.ts'
import { orders } from '../records/orders.ts'
import { packages } from '../records/packages.ts'
import { payslips } from '../records/payrolls.ts'
import { resumeOf } from '../records/resumes.ts'
import { taskOrders } from '../records/task-orders.ts'
import { enrolmentsOf } from '../records/tasks.ts'
import { tempWorkersOf } from '../records/temp-workers.ts'
import { trainings } from '../records/trainings.ts'
import { activities } from '../records/volunteering.ts'
import { app } from '../service.ts'
import { articles } from './articles.ts'
import { chen, company, yuncang } from './cast.ts'
import { crew, openTasks } from './gigs.ts'
import { keeper } from './hiring.ts'

const { owner } = yuncang
/**
 * Read once, while this module loads, so the modules that create these records must have run
 * before. index.ts therefore imports this module last among the samples.
 */
const staff = employmentsAt(yuncang)
/**
 * Several entries below depend on this employment: its interview, contracts, policy and payslip.
 * It has to exist at load time, because its properties are read right away.
 */
const employment = staff.find(({ resume }) => resume.owner === chen)!
const contracts = contractsOf(employment)
/**
 * Limited to packages, so that other kinds of orders by the same owner can't be picked. Offline
 * purchases in orders.ts usually come with a slip as `cert`; the search for an order to transfer
 * passes those over.
 */
const bought = orders.filter((order) => order.owner === owner && order.order_type === 'package')
/**
 * The payroll entry is taken from this payslip's batch, so both ids belong together.
 */
const payslip = payslips.find((payslip) => payslip.employment === employment && payslip.status === PayslipStatus.sent)!

/**
 * find takes the first match in the order that the lists have at load time, before index.ts sorts
 * them. The entries keep the objects themselves, so later sorting doesn't change which sample a
 * name stands for. A new sample created earlier that meets the same condition can, however, take
 * the place of the present one.
 */
const named = {
  person: chen,
  resume: resumeOf(chen),
  recruiter: owner,
  company: yuncang,
  companyWithoutApplication: company('金湖电子'),
  companyThatRefused: company('安澜保洁'),
  job: keeper,
  interview: employment.interview!,

  employment,
  offeredEmployment: employmentsOf(chen).find(({ sub_status }) => sub_status === 'waiting_accept')!,
  employmentWithoutTerms: staff.find(({ sub_status }) => sub_status === 'waiting_onboard')!,
  employmentToConfirm: staff.find(({ sub_status }) => sub_status === 'ready_confirm')!,
  formerEmployment: staff.find(({ status }) => status === EmploymentStatus.gone)!,
  contract: contracts.find(({ status }) => status === ContractStatus.inForce)!,
  sealedContract: contracts.find(({ status }) => status === ContractStatus.signedByCompany)!,
  contractToFill: contracts.find(({ status }) => status === ContractStatus.unsigned)!,
  policy: policiesFor(employment).find(({ policy_images }) => policy_images.length)!,
  payslip,
  payroll: payslip.batch,

  task: openTasks[0]!,
  taskPayment: taskOrders.find(({ task }) => task === openTasks[0])!,
  taskWithWorkers: crew[0]!.task,
  gigAtWork: crew[0]!,
  finishedGig: enrolmentsOf(chen).find(({ status, task }) => status === EnrollStatus.paid && task.employer === owner)!,
  gigWorker: gigWorkers.find((worker) => worker.owner === chen)!,
  tempWorker: tempWorkersOf(chen)[0]!,
  candidate: candidatesBy(chen)[0]!,

  trialPackage: packages[0]!,
  orderToTransfer: bought.find(({ pay_method, cert }) => pay_method === 'offline' && !cert)!,
  orderToInvoice: bought.find(canBeInvoiced)!,
  invoice: invoices.find((invoice) => invoice.owner === owner && invoice.status === InvoiceStatus.issued)!,
  invoiceTitle: titlesOf(owner)[0]!,

  training: trainings[0]!,
  institution: trainings[0]!.institution,
  fair: fairs[0]!,
  volunteering: activities[1]!,
  news: news[0]!,
  article: articles[0]!,
}
/**
 * Derived from the keys of `named`, so an entry added or renamed there changes this type too.
 */
export type SampleIds = Record<keyof typeof named, number>

// Reduces each entry to its id when requested, so { job: { id: 7, … } } is sent as { job: 7 }.
// Each entry must therefore be an object with an id: a single undefined one would make the
// destructuring throw and fail the whole answer.
app.get('/operator/samples', (c) => c.json(Object.fromEntries(Object.entries(named).map(([name, { id }]) => [name, id]))))
