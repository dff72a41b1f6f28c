/*
 * Exercises everything a person does with their resume: the quick version in six steps,
 * intentions, sections, attachments and personal data. signInVerified prepares a person whose name
 * is already approved, and fillQuickly walks through the quick resume up to its last button, which
 * the two tests using it tap under different conditions. Listeners for requests are set up before
 * the tap that triggers them, and the bodies they catch show what was really sent. Lost, late or
 * altered responses check that the page neither loses nor repeats data.
 */
import { expect, test, type Page } from '@playwright/test'
import { sampleIds } from '../scripts/screens.mjs'
import { amendResponse, button, chooseFiles, holdRequests, loseResponse, picture, row, toast } from './page'
import { signIn } from './sign-in'

const job = '/#/pages/user/post_info'

/** Signs in a new person with a verified name and an empty resume. */
async function signInVerified(page: Page) {
  const user = await signIn(page)
  const { mobile, token } = user
  const data = { username: '王小明', mobile, idcard: '320801199001011234', id_card_front: 'a', id_card_back: 'b' }
  // The data must be submitted before the operator can approve it. The approval is addressed by
  // the mobile number, not by an id.
  await page.request.post('/api/dedozoda.task/submit_manual_auth', { data, headers: { token } })
  await page.request.post(`/operator/real-names/${mobile}/approve`)
  return user
}

/** Fills in the six steps, the first of which is prefilled from the identity card. Does not tap the last button. */
async function fillQuickly(page: Page) {
  const next = button(page, '下一步')
  const name = page.getByPlaceholder('请输入真实姓名')
  // Waits for the prefilled name before clearing the field, because a value that arrives later
  // could overwrite the empty one.
  await expect(name).toHaveValue('王小明')
  await name.fill('')
  await next.click()
  await expect(toast(page)).toHaveText('请填写真实姓名')
  await name.fill('王小明')
  await next.click()
  await button(page, '高中/中专').click()
  await button(page, '1-3年').click()
  await next.click()
  await page.getByRole('radio', { name: '离职，随时到岗' }).click()
  await next.click()

  // The district starts out as one of the preset city. Choosing another city must discard it, and
  // the step can't be left until a district of the new city is chosen.
  await expect(button(page, '清江浦区')).toBeVisible()
  await row(page, '意向城市').click()
  await page.getByRole('option', { name: '苏州' }).click()
  await expect(toast(page)).toHaveText('请重新选择工作区域')
  await next.click()
  await expect(toast(page)).toHaveText('请选择期望工作区域')
  await button(page, '姑苏区').click()
  await next.click()

  await row(page, '期望岗位').click()
  await button(page, '确定').click()
  await expect(toast(page)).toHaveText('请选择职位')
  await page.getByPlaceholder('搜索职位名称').fill('叉车')
  await button(page, '叉车司机').click()
  await button(page, '确定').click()
  await expect(row(page, '期望岗位')).toContainText('叉车司机')
  await next.click()
  await page.getByRole('radio', { name: '5000-6000元' }).click()
}

test('a person with an empty resume is led to the quick resume, returns to the job and applies', async ({ page }) => {
  const { token } = await signInVerified(page)
  await page.goto(`${job}?id=${(await sampleIds(page.request)).job}`)
  await button(page, '投递简历').click()
  await button(page, '去完善').click()
  await fillQuickly(page)
  // Going back and forth must keep the answers: the salary chosen on the last step is not chosen
  // again before the resume is sent.
  await button(page, '上一步').click()
  await expect(row(page, '期望岗位')).toContainText('叉车司机')
  await button(page, '下一步').click()
  const saved = page.waitForRequest('**/dedozoda.user/quick_resume_save')
  await button(page, '完成求职意向').dblclick()
  // These ids belong to 苏州 and 姑苏区. Had the preset region been sent in spite of the change, they
  // would be 887 and 8871, as in the test of the intentions.
  expect((await saved).postDataJSON()).toMatchObject({ job_type: 1, fav_province_id: 1, fav_city_id: 870, fav_area_id: 8701 })
  await expect(toast(page)).toHaveText('求职意向已完善')
  await button(page, '投递简历').click()
  await expect(page.getByText('投递成功')).toBeVisible()

  // Asks the server directly, because a second intention stored by the double click might not be
  // visible on the job's screen.
  const reply = await page.request.get('/api/dedozoda.user/my_resume', { headers: { token } })
  expect((await reply.json()).data.resume.job_intention).toHaveLength(1)
})

test('a quick resume that is opened for a job also sends the application', async ({ page }) => {
  await signInVerified(page)
  const { job: id } = await sampleIds(page.request)
  await page.goto(`${job}?id=${id}`)
  await expect(button(page, '投递简历')).toBeVisible()
  await page.goto(`/#/pages/user/quick_resume?job_id=${id}`)
  await fillQuickly(page)
  // A single failure is enough for the message here: saving is not retried automatically, unlike
  // the loading of lists.
  await page.route('**/dedozoda.user/quick_resume_save', (route) => route.abort(), { times: 1 })
  await button(page, '保存并投递').click()
  await expect(toast(page)).toHaveText('网络错误')
  const json = { code: 0, msg: '该职位已停止招聘', data: null }
  // Now saving succeeds but the application is refused. The server's own message must appear, and
  // the form must stay open for another try.
  await page.route('**/dedozoda.job/apply', (route) => route.fulfill({ json }), { times: 1 })
  await button(page, '保存并投递').click()
  await expect(toast(page)).toHaveText(json.msg)
  // The resume has been saved once already, so this attempt must cope with saving it again before
  // applying.
  await button(page, '保存并投递').dblclick()
  await expect(toast(page)).toHaveText('投递成功')
  await expect(button(page, '已投递')).toBeDisabled()
})

test('intentions are added, changed and deleted, and the list follows', async ({ page }) => {
  await signIn(page)
  await page.goto('/#/pages/user/my_job_interest')
  await expect(page.getByText('还没有求职意向')).toBeVisible()
  await button(page, '+ 新增求职意向').click()
  await expect(row(page, '意向区域')).toContainText('江苏省,淮安市,清江浦区')
  await expect(button(page, '删除')).toBeHidden()
  await button(page, '提交').click()
  await expect(toast(page)).toHaveText('请选择职位')
  await row(page, '求职意向').click()
  await button(page, '包装工').click()
  await button(page, '确定').click()
  await row(page, '期望薪资').click()
  await page.getByRole('option', { name: '5000-6000元' }).click()
  await button(page, '提交').click()
  await expect(toast(page)).toHaveText('请选择性质')
  await button(page, '派遣工').click()
  // Collects the bodies of all saving requests from here on. The listener comes after the two
  // refused attempts and before the double click, which may add one entry only.
  const saves: string[] = []
  page.on('request', (request) => request.url().includes('save_module') && saves.push(request.postData() ?? ''))
  await button(page, '提交').dblclick()

  const card = page.getByRole('button', { name: /^包装工/ })
  // Waiting for the card first makes sure that the request has been sent when the list is
  // compared.
  await expect(card).toContainText('派遣工')
  // The region was never touched, so its preset ids are sent. The industry was not chosen either
  // and goes out as 0.
  expect(saves.map((body) => JSON.parse(body))).toEqual([
    {
      module: 'job_intention',
      job_type: 3,
      fav_category_id: 112,
      expect_salary_id: 33,
      industry_category_id: 0,
      fav_province_id: 1,
      fav_city_id: 887,
      fav_area_id: 8871,
    },
  ])

  await card.click()
  await row(page, '期望行业').click()
  await page.getByRole('option', { name: '物流仓储' }).click()
  await button(page, '提交').click()
  await expect(card).toContainText('物流仓储')
  await card.click()
  await button(page, '删除').click()
  await button(page, '确定').click()
  await expect(page.getByText('还没有求职意向')).toBeVisible()
})

test('the resume shows each new section as soon as it is saved', async ({ page }) => {
  await signIn(page)
  await page.goto('/#/pages/user/my_resume')
  const complete = (percent: number) => expect(page.getByText(`在线简历：已完成${percent}%`)).toBeVisible()
  await complete(0)
  await expect(page.getByText('基础求职资料未完成')).toBeVisible()
  // Intentions can't be added while the basic data are incomplete.
  await expect(button(page, '+ 添加求职意向')).toBeHidden()

  await button(page, '+ 添加工作经历').click()
  const draft = button(page, '✨ AI 帮我写')
  await draft.click()
  await expect(toast(page)).toHaveText('请先填写工作职位')
  await page.getByLabel('工作职位').fill(' 电工 ')
  // The reply has two line breaks and 520 characters, and 500 characters are expected. The blank
  // lines must be removed before the text is cut: cutting first would leave only 498.
  await amendResponse(page, 'ai/chat', { reply: `\n\n${'写'.repeat(520)}` })
  await draft.click()
  await expect(page.getByLabel('工作描述')).toHaveValue('写'.repeat(500))
  await page.getByLabel('公司名称').fill('淮安云仓')
  await row(page, '开始时间').click()
  await button(page, '确认').click()
  await row(page, '结束时间').click()
  // The picker can also be used by keyboard.
  await page.getByRole('option', { selected: true }).first().press('ArrowUp')
  // The focus must move along with the selection, or the next arrow key would start from the wrong
  // option.
  await expect(page.getByRole('option', { name: '至今', selected: true })).toBeFocused()
  await button(page, '确认').click()
  await expect(row(page, '结束时间')).toContainText('至今')
  await button(page, '提交').dblclick()
  await complete(10)
  await expect(page.getByRole('heading', { name: '淮安云仓' })).toHaveCount(1)

  await button(page, '编辑淮安云仓').click()
  await page.getByRole('textbox', { name: '公司名称' }).fill('苏州协力')
  await button(page, '提交').click()
  await expect(page.getByRole('heading', { name: '苏州协力' })).toBeVisible()
  await button(page, '删除苏州协力').click()
  await button(page, '确定').click()
  // The percentage also falls again: the only work experience counted for 10.
  await complete(0)

  await button(page, '+ 添加专业技能').click()
  await row(page, '专业技能名称').click()
  await page.getByPlaceholder('搜索技能名称').fill('开飞机')
  // A skill that the search doesn't know can still be added under the name typed in.
  await expect(page.getByText('暂无匹配技能')).toBeVisible()
  await page.getByRole('button', { name: '自定义' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
  await row(page, '熟悉程度').click()
  await page.getByRole('option', { name: '熟练' }).click()
  // The response may leave out the saved record.
  await amendResponse(page, 'user/save_module', { model: null })
  await button(page, '提交').click()
  await expect(page.getByText('开飞机 - 熟练')).toBeVisible()

  await button(page, '+ 添加个人标签').click()
  await button(page, '吃苦耐劳').click()
  const tags = page.getByPlaceholder('可自定义标签')
  // A Chinese comma completes a tag, so this makes two tags and leaves the field empty.
  await tags.fill('会做饭，守时，')
  await expect(button(page, '守时')).toBeVisible()
  await expect(tags).toHaveValue('')
  // No comma follows this one. Saving must include what is still in the field.
  await tags.pressSequentially('会开车')
  await button(page, '保存信息').click()
  await expect(page.getByRole('listitem').filter({ hasText: '会开车' })).toBeVisible()
  await button(page, '删除会做饭').click()
  await button(page, '确定').click()
  await expect(page.getByText('会做饭')).toBeHidden()
  await expect(page.getByText('会开车')).toBeVisible()
  // The skill and the tags make up the 20, while the deleted work experience no longer counts.
  await complete(20)
})

test('new attachments are added to the stored ones, even if those load late', async ({ page }) => {
  await signIn(page)
  await page.goto('/#/pages/user/my_resume')
  const add = button(page, '添加附件')
  const submit = button(page, '确定上传')
  await add.click()
  await submit.click()
  await expect(toast(page)).toHaveText('请上传简历附件')
  await add.click()
  await chooseFiles(button(page, '图片'), picture('resume'))
  await expect(page.getByRole('img', { name: '图片' })).toBeVisible()
  await submit.dblclick()
  await button(page, '图片').click()
  await page.locator('.van-image-preview__close-icon').click()

  // Keeps the stored list from loading at first, so the new file is chosen before the page knows
  // about the picture.
  await page.route('**/dedozoda.resume/resume_files', (route) => route.abort(), { times: 2 })
  await page.goto('/#/pages/user/resume_files')
  await add.click()
  await chooseFiles(button(page, '文件'), { name: '简历.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') })
  await expect(page.getByText('简历.pdf')).toBeVisible()
  // After a lost response the files are stored already, and are sent only once again.
  await loseResponse(page, 'resume/add_files')
  // The listener must exist before the tap, as the failure could otherwise pass unnoticed. The
  // following wait for the end of the busy state keeps the second tap from being ignored.
  const isLost = page.waitForEvent('requestfailed', (request) => request.url().endsWith('resume/add_files'))
  await submit.click()
  await isLost
  await expect(page.locator('[aria-busy=true]')).toHaveCount(0)
  const sent = page.waitForRequest('**/dedozoda.resume/add_files')
  await submit.click()
  // toMatchObject also compares the length of an array, so the stored picture and the new document
  // must each be there exactly once.
  expect((await sent).postDataJSON().files).toMatchObject([{ name: '图片' }, { name: '简历.pdf', file_ext: 'pdf' }])
  await expect(toast(page)).toHaveText('附件上传成功')

  // A file that is removed before the stored list has loaded stays removed.
  await page.goto('/#/pages/user/my_resume')
  await page.route('**/dedozoda.resume/resume_files', (route) => route.abort(), { times: 2 })
  await add.click()
  // The double click must remove the picture only, and not the file that may move into its place.
  await button(page, '删除图片').dblclick()
  const kept = page.waitForRequest('**/dedozoda.resume/add_files')
  await submit.click()
  expect((await kept).postDataJSON().files).toMatchObject([{ name: '简历.pdf' }])
})

test('a person changes their personal data', async ({ page }) => {
  await signInVerified(page)
  await page.goto('/#/pages/user/base_info')
  await expect(page.getByLabel('真实姓名')).toHaveValue('王小明')
  await expect(page.getByLabel('真实姓名')).toBeDisabled()
  await page.getByLabel('联系邮箱').fill('nobody')
  await row(page, '籍贯').click()
  await page.getByRole('option', { name: '浙江省' }).click()
  await page.getByRole('option', { name: '宁波市' }).click()
  // Holds the upload back, so that the state in between can be observed: the button must look
  // inactive until the photo has been checked.
  const release = await holdRequests(page, '**/storage')
  await chooseFiles(page.getByRole('button', { name: '点击更换照片' }))
  await expect(button(page, '提交')).toHaveClass(/\boff\b/)
  release()
  await expect(toast(page)).toHaveText('检测通过')
  await expect(button(page, '提交')).not.toHaveClass(/\boff\b/)
  await button(page, '提交').click()
  await expect(toast(page)).toHaveText('请填写正确的邮箱')
  // An empty address is accepted, a malformed one is not.
  await page.getByLabel('联系邮箱').fill('')
  const sent = page.waitForRequest('**/dedozoda.user/save_module')
  await button(page, '提交').dblclick()
  // The two choices, province and city, are sent as one joined text.
  expect((await sent).postDataJSON()).toMatchObject({ module: 'personal_info', realname: '王小明', hukou_city: '浙江省宁波市' })
  await expect(page.locator('[data-route="pages/user/base_info"]')).toBeHidden()
})
