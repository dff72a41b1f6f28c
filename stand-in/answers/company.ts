/*
 * Answers the requests about companies: the public list and detail page, a worker's favourites,
 * views and blocked companies, and the dashboard of the company's own account. Public and personal
 * lists share shownInList, so a company has the same shape on all of them. Handlers find a company
 * by the id in the request or, for the company's own screens, through companyOf and the calling
 * account. Favourites and views are kept in the marks records, while blocked companies are kept on
 * the worker's resume.
 */
import type { CompanySummary } from '../../src/api/index.ts'
import { AuditStatus, Group } from '../../src/records/codes/accounts.ts'
import { ApplicationStatus, InterviewStatus } from '../../src/records/codes/hiring.ts'
import { codeFor, pictureAt } from '../outside/pictures.ts'
import { applicationsAt } from '../records/applications.ts'
import { companies, companyOf, nameOf, shownCompany, type Company } from '../records/companies.ts'
import { interviewsAt } from '../records/interviews.ts'
import { distance, isOpen, jobsOf, shownJob } from '../records/jobs.ts'
import { favouritesOf, isFavourite, noteView, toggleFavourite, viewersOf, viewsOf } from '../records/marks.ts'
import { noticesOf, unreadIn } from '../records/notices.ts'
import { resumeOf } from '../records/resumes.ts'
import { waitingFor, type Relation } from '../records/reviews.ts'
import { newTalentsFor } from '../records/talents.ts'
import { balanceText } from '../records/wallets.ts'
import { answer, find, page } from '../service.ts'
import type { Written } from '../written.ts'

/**
 * Both the public list and the search for companies to block start here, so a company that is not
 * certified or has no city appears in neither.
 */
const listed = () => companies.filter(({ audit_status, info }) => audit_status === AuditStatus.certified && info.city_id)

/** The company as lists show it. */
const shownInList = (company: Company) => {
  // The count covers open jobs only, unlike job_count on the company's dashboard, which counts
  // them all.
  const info = shownCompany(company)
  return {
    id: company.id,
    enterpriseinfo: info,
    city_name: info.city?.name,
    company_scale_name: info.company_scale?.name,
    industry_category_name: info.industry_category?.name,
    statistics: { job_count: jobsOf(company).filter(isOpen).length },
    benefits: info.benefits?.map(({ id, name = '' }) => ({ id, name })),
    top: Number(company.isTop),
  }
}

answer('GET open', 'dedozoda.company/lists', ({ q, category_id, scale_id, district_id, pos, map, ...query }, { cityid }) => {
  // The text holds the longitude first. Without pos, lng becomes 0 and lat undefined, and the
  // distance test below is then skipped.
  const [lng, lat] = (pos ?? '').split(',').map(Number)
  // A wanted value that is missing, empty, 0 or not a number means no filter. Otherwise both sides
  // are compared as numbers, so "3" matches 3.
  const same = (value: unknown, wanted?: string) => !Number(wanted) || Number(value) === Number(wanted)
  // Only the first address counts for district and distance. A company without one still passes
  // when neither filter is set, and drops out as soon as one is.
  const found = listed().filter(
    ({ info, addresses: [place] }) =>
      same(info.city_id, String(cityid)) &&
      (!q || `${info.company_name}${info.full_name}`.includes(q)) &&
      same(info.industry_category_id, category_id) &&
      same(info.company_scale_id, scale_id) &&
      same(place?.district_id, district_id) &&
      (!Number(query.distance) || !lng || !lat || (place && distance(place, { lat, lng }) <= Number(query.distance))),
  )
  // Sorting in place is harmless to companies because filter has made a new array. The sort is
  // stable, so companies keep their recorded order within the top group and the rest.
  const shown = found.sort((a, b) => Number(b.isTop) - Number(a.isTop)).map(shownInList)
  // With map set, the caller gets the whole result as a plain array instead of one page.
  return map ? shown : page(shown, query)
})

answer('GET open', 'dedozoda.company/detail', ({ company_id }, { me }) => {
  const company = find(companies, company_id)
  // This endpoint also answers visitors without an account, for whom no view is noted and
  // can_comment is false.
  if (me) noteView(me, company)
  // Commenting is offered only while a review that arises from a resignation and concerns this
  // company's owner is waiting for the caller.
  const hasLeft = ({ source_type, about }: Relation) => source_type === 'resignation' && about === company.owner
  const can_comment = !!me && waitingFor(me).some(hasLeft)
  return { company: shownInList(company), is_fav: isFavourite(me, company), can_comment }
})
answer('GET open', 'dedozoda.company/jobs', ({ company_id }) => ({
  jobs: jobsOf(find(companies, company_id)).filter(isOpen).map(shownJob),
}))
answer('GET', 'dedozoda.company/fav_list', (query, { me }) => page(favouritesOf(me, companies).map(shownInList), query))
answer('GET', 'dedozoda.company/my_look', (query, { me }) =>
  page(
    viewsOf(me, companies).map(({ record, time }) => ({ ...shownInList(record), view_time: time })),
    query,
  ),
)
answer('GET', 'dedozoda.company/look_my', (query, { me }) => {
  // Other kinds of account are removed first, because each remaining viewer is turned into a
  // company with companyOf.
  const viewers = viewersOf(resumeOf(me)).filter(({ account }) => account.group_id === Group.company)
  return page(
    viewers.map(({ account }) => shownInList(companyOf(account))),
    query,
  )
})
answer('POST', 'dedozoda.company/toggle_fav', ({ company_id }, { me }) => ({
  is_fav: toggleFavourite(me, find(companies, company_id)),
}))
answer('GET', 'dedozoda.company/poster_info/id/:id', ({ id }, { origin }) => {
  const company = find(companies, id)
  // Missing names are dropped before joining in text2, so a company with only a city and a scale
  // gets one separator and no gap.
  const { full_name, logo, industry_category, company_scale, city, address } = shownCompany(company)
  return {
    img1: pictureAt(origin, logo),
    img2: codeFor(origin, 'pages/user/company_info', company.id),
    text1: full_name || nameOf(company),
    text2: [city, industry_category, company_scale].flatMap((one) => one?.name ?? []).join(' · '),
    text3: `${jobsOf(company).filter(isOpen).length}个职位正在招聘`,
    text4: address,
    tip: '长按识别二维码，查看企业主页',
  }
})

answer('GET', 'dedozoda.company/company', (_, { me }) => {
  const company = companyOf(me)
  const { info, audit_status, addresses, quota } = company
  // Six details count for one point each and certification for four, and the sum times ten is the
  // percentage. Four details and certification give (4 + 4) * 10 = 80. Benefits count by length,
  // since an empty array would be truthy.
  const filledIn = [info.company_name, info.license_no, info.logo, info.intro, info.benefits?.length, info.environment_images]
  // The quota is spread last, so a field of the same name in it would replace the one computed
  // above. Applications count only while waiting, and interviews only once accepted.
  const summary: Written<CompanySummary> = {
    nickname: me.nickname || me.mobile,
    company_name: info.company_name && nameOf(company),
    job_count: jobsOf(company).length,
    money: balanceText(me, 'commission'),
    message_count: unreadIn(noticesOf(me, 'personal')),
    address_num: addresses.length,
    info_complete: (filledIn.filter(Boolean).length + Number(audit_status === AuditStatus.certified) * 4) * 10,
    recommend_resumes_count: newTalentsFor(company).length,
    apply_count: applicationsAt(company).filter(({ status }) => status === ApplicationStatus.waiting).length,
    interview_count: interviewsAt(company).filter(({ status }) => status === InterviewStatus.accepted).length,
    ...quota,
  }
  return {
    userinfo: { avatar: me.avatar || info.logo },
    summary,
    mp_menus: { auth: 1, recruit: 1, package: 1, hr: 1, payroll: 1, wallet: 1 },
  }
})

const named = (company: Company) => ({ id: company.id, company_name: company.info.full_name || nameOf(company) })

answer('GET', 'dedozoda.company/company_blacklist', (_, { me }) => resumeOf(me).blocked.map(named))
// An empty q finds nothing, rather than every company. The text is matched against the name that
// named returns, so a company with a full name is found by that and not by its short one.
answer('GET', 'dedozoda.company/search_company', ({ q }, { me }) =>
  listed()
    .filter((company) => q && !resumeOf(me).blocked.includes(company))
    .map(named)
    .filter(({ company_name }) => company_name.includes(q)),
)
// Switches each chosen company: with A and B blocked, posting B and C leaves A and C.
answer('POST', 'dedozoda.company/set_blacklist_company', ({ company_ids }, { me }) => {
  const resume = resumeOf(me)
  const chosen = company_ids.split(',').map((id) => find(companies, id))
  const kept = resume.blocked.filter((company) => !chosen.includes(company))
  // The right side is worked out before the assignment, so this filter still sees the old list;
  // companies that were just unblocked are therefore not added again.
  resume.blocked = [...kept, ...chosen.filter((company) => !resume.blocked.includes(company))]
})
