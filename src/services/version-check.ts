/** Checks for a new version and offers the update. A forced one is offered again until it is installed. */
import type { Gives } from '@/api'
import { isOn } from '@/api/values'
import { confirm, toast } from '@/platform/dialogs'
import { openUrl } from '@/platform/links'
import { runtime } from '@/platform/runtime'
import { pause } from '@/platform/tasks'
import { get } from './core/request'

type Update = Gives<'dedozoda.common/app_version_check'>

const getLocalVersion = () => runtime.version()

async function fetchUpdate(): Promise<Update | undefined> {
  const { versionCode, versionName } = await getLocalVersion()
  // Without a version code nothing is requested, and the check ends silently.
  if (!versionCode) return
  const data = { version_code: versionCode, version_name: versionName, platform: runtime.platform }
  const reply = await get({ url: 'dedozoda.common/app_version_check', data, loading: false, fail: () => false })
  return reply?.data
}

/**
 * Set only while a request runs, and cleared even if it fails, so later checks can start. It
 * doesn't cover the dialog: a check may find an update while one is open.
 */
let fetching: Promise<Update | undefined> | undefined
export async function checkAndPrompt(): Promise<void> {
  if (fetching) return
  fetching = fetchUpdate().finally(() => (fetching = undefined))
  const update = await fetching
  if (!isOn(update?.need_update)) return
  // Not awaited, so the check resolves without waiting for the person's answer.
  if (update!.download_url) void offerUpdate(update!)
  else if (runtime.platform !== 'ios') toast('下载地址未配置')
}

let isDialogOpen = false
/** The latest update that was found while the dialog was open; it is offered next. */
let pending: Update | undefined

async function offerUpdate(update: Update): Promise<void> {
  // Only the newest waiting update is kept; a later one overwrites it.
  if (isDialogOpen) return void (pending = update)
  isDialogOpen = true
  // Cleared before the dialog opens, so whatever is here after the answer was found in the
  // meantime.
  pending = undefined
  const isForced = isOn(update.force_update)
  const lines = [update.update_content, update.latest_version && `最新版本：v${update.latest_version}`].filter(Boolean)
  const wantsIt = await confirm({
    title: '版本更新',
    content: lines.join('\n') || '发现新版本，请更新后继续使用。',
    confirmText: '去更新',
    cancelText: '稍后再说',
    showCancel: !isForced,
  })
  isDialogOpen = false
  if (wantsIt) openUrl(update.download_url!, { stores: true })
  if (pending) await pause(100)
  else if (isForced) await pause(wantsIt ? 800 : 300)
  // Read after the pause, to include an update found during it. A waiting update goes before the
  // forced one just shown, so an optional one ends the repetition.
  const next = pending ?? (isForced ? update : undefined)
  if (next) await offerUpdate(next)
}
