/** Whatever breaks in the app comes here, and the person is told: what they wanted may not have happened. */
import type { App } from 'vue'
import { toast } from './dialogs'

/** Until when the same fault is not told again. */
const quiet = new Map<string, { until: number; ms: number }>()

/** Calmly: what breaks again and again, a timer's work for one, is told ever more seldom. */
export function tellFault(fault: unknown): void {
  console.error(fault)
  const name = String(fault)
  const { until, ms } = quiet.get(name) ?? { until: 0, ms: 3000 }
  if (Date.now() < until) return
  quiet.set(name, { until: Date.now() + ms, ms: ms * 2 })
  toast(isMissingCode(name) ? '页面加载失败，请检查网络后重试' : '页面出错了，请返回后重试')
}

/** Code that comes when it is first needed, and did not; every browser says it in its own words. */
const isMissingCode = (name: string): boolean => /dynamically imported module|importing a module/i.test(name)

export function hearFaults(app: App): void {
  app.config.errorHandler = tellFault
  // Without an error it is a browser's remark, or comes from another origin's code.
  addEventListener('error', ({ error }) => error && tellFault(error))
  addEventListener('unhandledrejection', ({ reason }) => tellFault(reason))
  document.addEventListener('error', markPicture, true)
  document.addEventListener('load', markPicture, true)
}

/** Where a picture didn't come, the styles keep the browser's own mark away. */
function markPicture({ type, target }: Event): void {
  if (target instanceof HTMLImageElement) target.toggleAttribute('data-missing', type === 'error')
}
