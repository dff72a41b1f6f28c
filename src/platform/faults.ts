/** Whatever breaks in the app comes here, and the person is told: what they wanted may not have happened. */
import type { App } from 'vue'
import { toast } from './dialogs'

/** Until when the same fault is not told again. */
const quiet = new Map<string, { until: number; ms: number }>()

/** A fault that repeats itself, as in a timer, would cover the screen with toasts: each time it stays silent for twice as long. */
export function tellFault(fault: unknown): void {
  console.error(fault)
  const name = String(fault)
  const { until, ms } = quiet.get(name) ?? { until: 0, ms: 3000 }
  if (Date.now() < until) return
  quiet.set(name, { until: Date.now() + ms, ms: ms * 2 })
  toast(isMissingCode(name) ? '页面加载失败，请检查网络后重试' : '页面出错了，请返回后重试')
}

/** An `import()` that failed. Browsers have no error code for it, only these texts. */
const isMissingCode = (name: string): boolean => /dynamically imported module|importing a module/i.test(name)

export function hearFaults(app: App): void {
  app.config.errorHandler = tellFault
  // Events without an error are notices of the browser ("ResizeObserver loop …"), or come from another origin's script.
  addEventListener('error', ({ error }) => error && tellFault(error))
  addEventListener('unhandledrejection', ({ reason }) => tellFault(reason))
  document.addEventListener('error', markPicture, true)
  document.addEventListener('load', markPicture, true)
}

/** The styles hide pictures that did not load, which browsers would show with a mark of their own. */
function markPicture({ type, target }: Event): void {
  if (target instanceof HTMLImageElement) target.toggleAttribute('data-missing', type === 'error')
}
