/** The global error handler: logs uncaught errors and shows a toast, because what the user wanted may not have happened. */
import type { App } from 'vue'
import { toast } from './dialogs'

/** The errors shown last: until when each of them is muted, and for how long (ms). */
const muted = new Map<string, { until: number; ms: number }>()

/** Logs an error and shows a toast. One that repeats, as in a timer, is muted after each toast, every time for twice as long. */
export function handleError(error: unknown): void {
  console.error(error)
  const name = String(error)
  const { until, ms } = muted.get(name) ?? { until: 0, ms: 3000 }
  if (Date.now() < until) return
  muted.set(name, { until: Date.now() + ms, ms: ms * 2 })
  toast(isMissingCode(name) ? '页面加载失败，请检查网络后重试' : '页面出错了，请返回后重试')
}

/** Whether an `import()` has failed. Browsers have no error code for that, only these texts. */
const isMissingCode = (name: string): boolean => /dynamically imported module|importing a module/i.test(name)

export function installErrorHandlers(app: App): void {
  app.config.errorHandler = handleError
  // Events without an error are browser notices ("ResizeObserver loop …"), or come from a script of another origin.
  addEventListener('error', ({ error }) => error && handleError(error))
  addEventListener('unhandledrejection', ({ reason }) => handleError(reason))
  document.addEventListener('error', markPicture, true)
  document.addEventListener('load', markPicture, true)
}

/** Marks pictures that failed to load: the styles replace them, in place of the browser's broken-image icon. */
function markPicture({ type, target }: Event): void {
  if (target instanceof HTMLImageElement) target.toggleAttribute('data-missing', type === 'error')
}
