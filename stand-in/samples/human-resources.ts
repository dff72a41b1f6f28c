/** Yuncang as a staffing company, with projects, agents and candidates. Chen is an agent of the training centre. */
import type { Code } from '../../src/api/index.ts'
import { HrCandidateStatus } from '../../src/records/codes/human-resources.ts'
import type { Account } from '../records/accounts.ts'
import { dateText, daysAgo, seconds } from '../records/clock.ts'
import type { Company } from '../records/companies.ts'
import {
  applyAsHrAgent,
  auditHrAgent,
  decidePapers,
  enableHrAgent,
  enterCandidate,
  moveCandidate,
  saveProject,
  submitPapers,
  type HrAgent,
  type Project,
} from '../records/human-resources.ts'
import { realNameOf } from '../records/real-names.ts'
import { resumeOf } from '../records/resumes.ts'
import { chen, company, person, yuncang } from './cast.ts'

/**
 * Sets up staffing firms in the order their records need: papers are submitted and approved,
 * projects are saved, people apply as agents and are audited, and agents enter candidates who then
 * move to a status. Two counters shared by all firms number the bank cards and the candidates, so
 * a call inserted in the middle changes the generated numbers of the later ones. The last company
 * stops after submitting its papers.
 */
const licence = (name: string) => `licences/${name}.svg`
/**
 * Approved 93 days ago, before the oldest application of an agent, at 70 days.
 */
function qualify(firm: Company): void {
  const license_image = licence('人力资源服务许可证')
  const papers = daysAgo(95, () => submitPapers(firm, { license_image, dispatch_license_image: licence('劳务派遣许可证') }))
  daysAgo(93, () => decidePapers(papers, true))
}
const add = (firm: Company, name: string, remark: string, status = 1) => saveProject(firm, { name, remark, status })

let cards = 0
const apply = (who: Account, firm: Company, days: number, bank_name: string): HrAgent =>
  daysAgo(days, () => {
    const { realname: name } = resumeOf(who).personal
    // Forces exactly 11 digits: a shorter number is filled up with zeros and a longer one is cut.
    const mobile = who.mobile.padEnd(11, '0').slice(0, 11)
    // The counter starts at 10, so the ending has two digits and the number keeps 19 digits for
    // the first 90 agents.
    const bank_account = `62220211080012345${String(10 + cards++)}`
    // Needs a person with a real-name form; without one, reading idcard throws.
    return applyAsHrAgent(who, firm, { name, mobile, id_card: realNameOf(who).form!.idcard, bank_account, bank_name })
  })
/**
 * Returns the agent so that applying and accepting can be nested in one expression.
 */
const accept = (agent: HrAgent, days: number) => {
  daysAgo(days, () => auditHrAgent(agent, true))
  return agent
}

let people = 0
/** Enters a candidate `days` days ago, with an interview three days later. */
function addCandidate(
  project: Project,
  agent: HrAgent | undefined,
  name: string,
  days: number,
  status: Code<typeof HrCandidateStatus> = HrCandidateStatus.toInterview,
): void {
  // One index feeds both numbers, which makes them differ between candidates but stay the same on
  // each load. Index 2 gives 52300718 + 2758, so the mobile number is 13852303476. The remainders
  // keep the parts of the id at a fixed width.
  const i = people++
  const candidate = daysAgo(days, () =>
    enterCandidate(
      project,
      {
        name,
        mobile: `138${String(52300718 + i * 1379)}`,
        id_card: `3208${String(11 + (i % 7))}19${String(78 + (i % 21))}0${1 + (i % 9)}1${i % 9}${String(1203 + i * 17)}`,
        interview_time: `${dateText(seconds() + 3 * 86_400)} 09:00:00`,
      },
      agent,
    ),
  )
  // Moves the candidate four days after the entry, one day after the interview: entered 22 days
  // ago, moved 18 days ago. The limit of 0.2 keeps recent entries from moving in the future.
  if (status !== HrCandidateStatus.toInterview) daysAgo(Math.max(0.2, days - 4), () => moveCandidate(candidate, status))
}

qualify(yuncang)
add(yuncang, '冷链仓夜班分拣（已结束）', '项目已交付', 0)
const packing = add(yuncang, '湖鲜旺季包装', '洪泽湖食品，12 月至次年 2 月，包吃住')
const sorting = add(yuncang, '双旦仓库分拣', '三班倒，缺 40 人，优先有经验者')
const driving = add(yuncang, '城配司机长期招募', '')

const gu = accept(apply(person('顾倩'), yuncang, 70, '中国工商银行苏州工业园区支行'), 69)
const zheng = accept(apply(person('郑凯'), yuncang, 50, '中国建设银行淮安清江浦支行'), 49)
const he = accept(apply(person('何静'), yuncang, 40, '中国农业银行淮安分行营业部'), 39)
addCandidate(packing, he, '蔡国庆', 30, HrCandidateStatus.gone)
// Disabled after the candidate above was entered and moved, 30 and 26 days ago.
daysAgo(9, () => enableHrAgent(he, false))
const refused = apply(person('许晨'), yuncang, 12, '中国银行淮安城南支行')
daysAgo(11, () => auditHrAgent(refused, false, '请填写本人名下的银行卡。'))
// This application and the next are not audited, so they stay open.
apply(person('沈桂兰'), yuncang, 1.2, '江苏银行淮安翔宇支行')
apply(person('余涛'), yuncang, 0.2, '招商银行苏州观前支行')

addCandidate(packing, gu, '邵志远', 22, HrCandidateStatus.employed)
addCandidate(driving, zheng, '孟凡军', 16, HrCandidateStatus.notPassed)
addCandidate(sorting, gu, '韩梅', 9, HrCandidateStatus.lapsed)
// Entered without an agent, which the parameter allows.
addCandidate(sorting, undefined, '贺建华', 6, HrCandidateStatus.passed)
addCandidate(sorting, zheng, '龚晓燕', 2)
addCandidate(driving, gu, '龙海波', 0.4)

const school = company('翔宇职业培训')
qualify(school)
const forklift = add(school, '叉车学员就业班', '结业后统一安排面试')
const care = add(school, '养老护理员输送', '康宁养老、平江护理院')
/**
 * Accepted 59 days ago, two weeks before this agent's first candidate.
 */
const chenAsAgent = accept(apply(chen, school, 60, '中国工商银行淮安水渡口支行'), 59)
addCandidate(care, chenAsAgent, '汤玉兰', 45, HrCandidateStatus.gone)
addCandidate(forklift, chenAsAgent, '庄文斌', 33, HrCandidateStatus.employed)
addCandidate(forklift, chenAsAgent, '段飞', 25, HrCandidateStatus.notPassed)
addCandidate(care, chenAsAgent, '施春红', 12, HrCandidateStatus.lapsed)
addCandidate(care, chenAsAgent, '傅丽华', 7, HrCandidateStatus.passed)
addCandidate(forklift, chenAsAgent, '古力江·买买提', 1)

const cleaners = company('安澜保洁')
qualify(cleaners)
const declined = apply(chen, cleaners, 8, '中国工商银行淮安水渡口支行')
// The same person is an agent of one firm and refused by another, with a reason to correct the
// bank details.
daysAgo(7, () => auditHrAgent(declined, false, '开户行请写到支行，并核对银行卡号。'))

const food = company('洪泽湖食品')
daysAgo(1, () =>
  submitPapers(food, { license_image: licence('人力资源服务许可证'), dispatch_license_image: licence('劳务派遣许可证') }),
)
