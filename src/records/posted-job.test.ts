/*
 * Follows a job through its form: a saved record becomes a draft, the draft is checked, and then
 * it turns into a payload or a prompt. Most cases start from `saved` and change a few fields, so a
 * change to that record affects several tests at once. Places of work are tested separately,
 * because they come in several shapes.
 */
import { expect, test } from 'vitest'
import type { PostedJob } from '@/api'
import { draftOf, jobForm, jobPrompt, refusalOf, workplaceOf } from './posted-job'

const address = { address_name: '一号仓', address: '翔宇大道18号' }
// The last two columns are the expected name and address book id. Where `company_address_id` is
// missing, the place's own `id` of 90 takes over; where it is 0 and there is no `id`, the result
// is undefined.
test.each<[string, PostedJob['locations'], unknown, unknown]>([
  ['a list', [{ ...address, company_address_id: '7', id: 90 }], '一号仓', 7],
  ['a record of places', { a: {}, b: { ...address, id: 90 } }, '一号仓', 90],
  ['one that has never been in the address book', [{ ...address, company_address_id: 0 }], '一号仓', undefined],
  ['places that say nothing', [{ house_number: '3' }], undefined, undefined],
  ['none', undefined, undefined, undefined],
])('a job takes its place of work from %s', (_, locations, name, id) => {
  const place = workplaceOf(locations)
  expect([place?.address_name, place?.company_address_id]).toEqual([name, id])
})

/**
 * Numbers and numeric texts are mixed on purpose of the conversions, and `job_info` has its own
 * id, 7001, which must not replace 2001.
 */
const saved = {
  id: 2001,
  type: '1',
  job_name: '叉车司机',
  num: 2,
  job_category_id: 33,
  salary_type: 3,
  salary_min: 6000,
  salary_max: '7800',
  education_level_id: -1,
  work_experience_id: 0,
  benefit_ids: [4],
  job_info: {
    id: 7001,
    responsibility: '装卸货物',
    contact_person: '周经理',
    contact_phone: '139',
    contact_email: 'zhou@qq.com',
  },
} as unknown as PostedJob

test('a draft includes the details of a saved job, and is sent without the fields that only the form needs', () => {
  const draft = draftOf(saved)
  expect(draft).toMatchObject({ id: 2001, responsibility: '装卸货物', salary_min: '6000', education_level_id: '-1' })
  const sent = jobForm({ ...draft, channel: 2, locations: [{ ...address, id: 90, company_address_id: 7 }] })
  expect(sent).toMatchObject({ channel: 2, red_packet: '', salary_max: '7800' })
  // The place's own `id` of 90 is gone. The area ids are undefined here, which `toEqual` ignores.
  expect(sent.locations).toEqual([{ ...address, company_address_id: 7 }])
  expect(jobForm({ ...draft, salary_type: '0' })).toMatchObject({ salary_min: null, salary_max: null, locations: [] })
  expect(Object.keys(sent)).not.toContain('id')
  // The draft has 24 fields; four are removed and two for the red packet are added.
  expect(Object.keys(sent)).toHaveLength(22)
})

// Rows with two invalid fields show that the earlier rule wins. Equal salaries pass, and pay to be
// agreed needs no amounts.
test.each([
  [{}, undefined],
  [{ job_name: ' ' }, '请填写职位名称'],
  [{ num: '0', salary_type: '' }, '请填写招聘人数'],
  [{ num: '1.5' }, '请填写招聘人数'],
  [{ salary_type: '' }, '请选择结薪方式'],
  [{ education_level_id: '' }, '请选择人员学历要求'],
  [{ benefit_ids: [], responsibility: '' }, '请选择福利'],
  [{ salary_min: '' }, '请填写最低薪资'],
  [{ salary_min: '0' }, '薪资不得低于0'],
  [{ salary_min: '30', salary_max: '30' }, undefined],
  [{ salary_min: '50', salary_max: '30' }, '最高薪资错误'],
  [{ salary_type: '0', salary_min: '', salary_max: '' }, undefined],
])('a job with %o is refused with %s', (changes, text) => {
  expect(refusalOf({ ...draftOf(saved), ...changes })?.text).toBe(text)
})

test('the prompt for a job description contains the known facts', () => {
  const draft = { ...draftOf(saved), job_category: { id: 33, category_name: '司机' } }
  expect(jobPrompt(draft)).toMatch(/\n\n岗位名称：叉车司机\n职位分类：司机\n招聘人数：2人\n薪资：6000-7800元\/月$/)
  expect(jobPrompt({ ...draft, job_category: null, salary_max: '' })).toMatch(
    /\n\n岗位名称：叉车司机\n招聘人数：2人\n薪资：面议$/,
  )
})
