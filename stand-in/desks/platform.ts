/*
 * Registers desks that steer the platform as a whole: its clock, some settings, notices to all
 * accounts, reviews and reports. The clock and notice desks have one fixed case, since the page
 * draws buttons only beside a case; their decisions ignore its id. Reviews and reports are looked
 * up by id as on other desks.
 */
import type { Settinginfo } from '../../src/api/index.ts'
import { ReviewStatus } from '../../src/records/codes/public.ts'
import { accounts } from '../records/accounts.ts'
import { dateText, seconds, setClock, timeText } from '../records/clock.ts'
import { notify } from '../records/notices.ts'
import { dictionaries, entryOf } from '../records/dictionaries.ts'
import { closeReport, reports } from '../records/reports.ts'
import { decideReview, reviews } from '../records/reviews.ts'
import { settings } from '../records/settings.ts'
import { shownUser } from '../records/talks.ts'
import { desk } from '../operator.ts'
import { Refusal } from '../refusal.ts'
import { find } from '../service.ts'

desk({
  name: 'clock',
  title: '平台时间',
  cases: () => [{ id: 'now', text: `${dateText(seconds())} ${timeText(seconds())}（设为如 2026-11-02 08:30，留空恢复）` }],
  decisions: {
    set: [
      '设定',
      (_, text) => {
        // Turns 2026-11-02 08:30 into 2026-11-02T08:30, which JavaScript reads as local time of
        // the server process.
        const time = new Date(text.replace(' ', 'T'))
        // An empty text gives an invalid date too but is allowed, as it means a return to the
        // normal clock. Other unreadable input is refused before the clock changes.
        if (text && Number.isNaN(time.getTime())) throw new Refusal('时间格式不正确')
        setClock(text ? time : undefined)
      },
      'text',
    ],
  },
})

/**
 * Serves both as the labels and as the list of settings that may be changed: the decision ignores
 * an id that isn't a key here. Values are stored as typed, so a switch holds the string 1 or 0.
 */
const editable: Partial<Record<keyof Settinginfo, string>> = {
  personal_realname_force_login: '强制个人实名认证（1 开，0 关）',
  enterprise_auth_force_login: '强制企业认证（1 开，0 关）',
  ai_generation_enabled: 'AI 生成文案（1 开，0 关）',
  ai_generation_button_text: 'AI 按钮文字',
  member_center_footer: '个人中心页脚（HTML）',
}
desk({
  name: 'settings',
  title: '平台设置',
  cases: () =>
    Object.entries(editable).map(([id, title]) => ({ id, text: `${title}：${settings[id as keyof typeof editable]}` })),
  decisions: { set: ['修改', (id, text) => void (id in editable && Object.assign(settings, { [id]: text })), 'text'] },
})

/**
 * Takes the stream first and returns the decision for it, so both buttons share the check and the
 * loop. Empty text is refused before anyone is notified.
 */
const tellAll = (stream: 'activity' | 'system') => (_: string, text: string) => {
  if (!text) throw new Refusal('请填写内容')
  for (const account of accounts) notify(account, text, { stream })
}
desk({
  name: 'notices',
  title: '通知',
  cases: () => [{ id: 'all', text: '发给所有账号' }],
  decisions: { activity: ['活动通知', tellAll('activity'), 'text'], system: ['系统通知', tellAll('system'), 'text'] },
})

desk({
  name: 'reviews',
  title: '评价审核',
  cases: () =>
    reviews
      .filter(({ status }) => status === ReviewStatus.underReview)
      .map(({ id, by, about, scores, tags, content }) => {
        // Names the author first and the subject second. Scores of 5 and 4 appear as 5、4分, and
        // empty tags or content are dropped together with their comma.
        const who = `${shownUser(by).display_name} 评价 ${shownUser(about).display_name}`
        return { id: String(id), text: `${who}（${scores.join('、')}分）：${[tags, content].filter(Boolean).join('，')}` }
      }),
  decisions: {
    show: ['展示', (id) => decideReview(find(reviews, id), true)],
    refuse: ['不予展示', (id) => decideReview(find(reviews, id), false)],
  },
})

desk({
  name: 'reports',
  title: '举报',
  cases: () =>
    reports.map(({ id, kind, about, type, content, contact, images, by }) => {
      const reason = entryOf(dictionaries.job_inform_types, type)?.name
      // The images are one comma-separated string, so two addresses count as 2张图片. The check for
      // an empty string is needed because splitting it would still give one element.
      const evidence = images ? `，${images.split(',').length}张图片` : ''
      return {
        id: String(id),
        text: `${kind === 'task' ? '零工' : '职位'} ${about}：${reason}，${content}${evidence}（${contact || by.mobile}）`,
      }
    }),
  decisions: { close: ['已处理', (id) => closeReport(find(reports, id))] },
})
