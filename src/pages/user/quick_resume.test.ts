/*
 * Checks the quick resume at three levels: the rules of each step, the values taken over from a
 * resume, and the whole screen from the first step to the application. The first two call `steps`
 * and `filledWith` directly, while the last one clicks through the mounted screen with a stubbed
 * `fetch` and fake timers.
 */
import { expect, test, vi } from 'vitest'
import type { QuickResume, Resume } from '@/api'
import { errorsIn } from '@/records/form-check'
import { openScreen, replyTo } from '../testing'
import { filledWith, steps } from './quick_resume'
import QuickResumeScreen from './quick_resume.vue'

/**
 * A form that passes all steps; each row below spoils some fields of it. The province is 0 here
 * because no step asks for it.
 */
const whole: QuickResume = {
  realname: '王小明',
  gender: 1,
  mobile: '13800000000',
  education_level_id: 2,
  work_experience_id: 1,
  current_state_id: 1,
  job_type: 2,
  fav_province_id: 0,
  fav_city_id: 887,
  fav_area_id: 8871,
  fav_category_id: 111,
  expect_salary_id: 32,
}

// The step number counts from 1. Only the first error is compared, so the order of the rules
// matters: with both name and mobile wrong, the text about the name is expected.
test.each<[number, Partial<QuickResume>, string | undefined]>([
  [1, {}, undefined],
  [1, { realname: '  ', mobile: '' }, '请填写真实姓名'],
  [1, { mobile: '12800000000' }, '请填写正确的手机号'],
  [1, { mobile: '138000000001' }, '请填写正确的手机号'],
  [1, { gender: 0 }, '请选择性别'],
  [2, { education_level_id: 0 }, '请选择最高学历'],
  [2, { work_experience_id: 0 }, '请选择工作年限'],
  [3, { current_state_id: 0 }, '请选择当前求职状态'],
  [4, { job_type: 4 }, '请选择工作性质'],
  [4, { fav_area_id: 0 }, '请选择期望工作区域'],
  [5, { fav_category_id: 0 }, '请选择期望岗位'],
  [6, { expect_salary_id: 0 }, '请选择期望薪资'],
  [6, {}, undefined],
])('step %i with %j: %s', (number, changed, text) =>
  expect(errorsIn({ ...whole, ...changed }, steps[number - 1]!.rules)[0]?.text).toBe(text),
)

test('the form is prefilled from the resume', () => {
  const resume = {
    personal: { realname: '王小明', education_level_id: '0', gender: '2' },
    educations: [{ education_level_id: '3' }],
    job_intention: [{ fav_city_id: '887', fav_area_id: 8871 }],
  } as unknown as Resume
  // The education '0' in the personal data gives way to the 3 of the first education, and the
  // missing job type becomes 1.
  expect(filledWith(resume, '138')).toMatchObject({
    mobile: '138',
    education_level_id: 3,
    gender: 2,
    job_type: 1,
    fav_city_id: 887,
  })
})

test('a second application with an unchanged quick resume does not save it again, over later changes', async () => {
  vi.useFakeTimers()
  const codes = { education_level_id: 1, work_experience_id: 1, current_state_id: 1 }
  const wanted = { job_type: 1, fav_city_id: 887, fav_area_id: 8871, fav_category_id: 1, expect_salary_id: 1 }
  const personal = { realname: '王小明', gender: 1, mobile: '13800000001', ...codes }
  const sent: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    sent.push(url.split('/').pop()!)
    // The application fails each time, so that the same button can be pressed again.
    if (url.endsWith('job/apply')) return Response.json({ code: 0, msg: '系统繁忙', data: null })
    return replyTo(url, { my_resume: { resume: { personal, job_intention: [wanted] } } })
  })
  const { places, close } = await openScreen('pages/user/quick_resume', QuickResumeScreen, { job_id: 5 })
  // Five clicks lead from the first to the sixth step, as the prefilled values satisfy the rules;
  // the last two clicks apply twice.
  for (const name of [...Array<string>(5).fill('下一步'), '保存并投递', '保存并投递']) {
    // Looked up anew for each click, since the buttons may change with the step.
    const buttons = places.flatMap((place) => [...place.querySelectorAll('button')])
    buttons.find(({ textContent }) => textContent?.trim() === name)!.click()
    await vi.advanceTimersByTimeAsync(1000)
  }
  expect(sent.filter((endpoint) => /save|apply/.test(endpoint))).toEqual(['quick_resume_save', 'apply', 'apply'])
  close()
})
