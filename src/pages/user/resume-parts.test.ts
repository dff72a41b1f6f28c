/*
 * Tests the plain functions behind the parts of a resume: splitting tags, cutting text, building
 * prompts, and listing and changing entries. No screen is mounted and nothing is requested; each
 * test passes values in and compares the result.
 */
import { expect, test } from 'vitest'
import type { Resume } from '@/api'
import { cutText } from '@/components/text-draft/text-draft'
import { educationRow, intentionRow, newIntention, withItem, workRow } from './my_resume'
import { readTags } from './personal_labels'
import { workPrompt } from './work_experience'
import { appraisePrompt } from './write_appraise'

// The second value says whether typing is finished. Without it, 会做饭 stays in the field until a
// separator follows. A word of nine characters is cut to eight and put back with a refusal, and
// the other words become tags, even an unfinished one, because the field now holds the cut word.
test.each([
  ['  ，abc,', false, { rest: '', tags: ['abc'] }],
  ['会做饭 ', false, { rest: '', tags: ['会做饭'] }],
  ['会做饭', false, { rest: '会做饭', tags: [] }],
  ['会做饭', true, { rest: '', tags: ['会做饭'] }],
  [' ,', true, { rest: ' ,', tags: [] }],
  ['开车，守时', false, { rest: '守时', tags: ['开车'] }],
  ['开车、守时', true, { rest: '', tags: ['开车', '守时'] }],
  ['一二三四五六七八九,', false, { rest: '一二三四五六七八', tags: [], refusal: '标签最长8个字符' }],
  ['一二三四五六七八九', true, { rest: '一二三四五六七八', tags: [], refusal: '标签最长8个字符' }],
  ['开车 一二三四五六七八九 守时', false, { rest: '一二三四五六七八', tags: ['开车', '守时'], refusal: '标签最长8个字符' }],
])('"%s" in the field for tags (at the end: %s)', (text, isLast, outcome) => expect(readTags(text, isLast)).toEqual(outcome))

// The emoji takes two UTF-16 units. A cut at 2 would split it, so it is dropped whole; at 3 it
// fits.
test.each([
  ['一二三', 5, '一二三'],
  ['一二三', 2, '一二'],
  ['一😀', 2, '一'],
  ['一😀', 3, '一😀'],
])('"%s" cut to %i is "%s"', (text, max, cut) => expect(cutText(text, max)).toBe(cut))

// A blank company must leave no trace: 内容使用 then follows directly after the first sentence.
test('the prompt for a work description names the job title, and the company if there is one', () => {
  expect(workPrompt({ job_title: ' 电工 ', company_name: ' ' })).toMatch(/^请根据工作职位“电工”生成.*工作描述。内容使用/)
  expect(workPrompt({ job_title: '电工', company_name: '云仓' })).toContain('工作描述。任职公司为“云仓”。内容使用')
})

test('the prompt for a self-assessment lists the facts of the resume', () => {
  // The facts stand after the blank line, so index 1 skips the instruction in front of them.
  expect(appraisePrompt({}).split('\n\n')[1]).toBe('暂无详细信息')
  const resume = {
    personal: { realname: '王小明', age: '30' },
    job_intention: [{ fav_category: { category_name: '电工' } }, {}, { fav_category: { category_name: '焊工' } }],
    works: [{ company_name: '云仓', job_title: '电工' }, {}],
    skills: [{ skill_name: '焊接' }],
  } as unknown as Resume
  // The empty preference and the empty job add neither a line nor a stray separator.
  expect(appraisePrompt(resume).split('\n\n')[1]).toBe(
    '姓名：王小明\n年龄：30岁\n求职意向：电工、焊工\n工作经历：云仓 电工\n专业技能：焊接',
  )
})

test('the overview shows an entry even if some of its fields are missing', () => {
  expect(workRow({ start: '2020-03', end: '至今', company_name: '云仓' })).toMatchObject({
    period: '2020/03-至今',
    title: '云仓',
  })
  expect(educationRow({ start: '2016-09', end: '2019-06', major: '机电' })).toMatchObject({
    period: '2016/09-2019/06',
    line: '机电',
  })
  // The second argument is the position in the list; 1 is a further preference, not the main one.
  expect(intentionRow({}, 1)).toEqual({ mark: '其他意向', title: '', line: '' })
})

test('a further job preference defaults to the region of the main one, if that has a district', () => {
  const main = { fav_province_id: 1, fav_city_id: 887, fav_area_id: 8871, job_type: 1 }
  expect(newIntention({ job_intention: [main] } as unknown as Resume)).toMatchObject({ fav_city_id: 887, fav_area_id: 8871 })
  // Without a district the region is not taken over at all, not even its city.
  expect(newIntention({ job_intention: [{ ...main, fav_area_id: 0 }] } as unknown as Resume)).toEqual({})
})

test('an edited entry replaces the old one, a new one is added, a deleted one removed', () => {
  const list = [{ id: 1 }, { id: '2' }]
  // Ids match across types: the number 2 replaces the entry with the id '2'.
  expect(withItem(list, 2, { id: 2 })).toEqual([{ id: 1 }, { id: 2 }])
  expect(withItem(list, undefined, { id: 3 })).toHaveLength(3)
  // Even without an id to replace, an entry whose own id is already in the list takes that place
  // instead of appearing twice.
  expect(withItem(list, undefined, { id: 2 })).toEqual([{ id: 1 }, { id: 2 }])
  // Leaving out the new entry means deletion.
  expect(withItem(list, '1')).toEqual([{ id: '2' }])
})
