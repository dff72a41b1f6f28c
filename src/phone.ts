/**
 * The app on a phone. What a web view lacks or forbids comes from the phone, under the names that browsers have for it;
 * the rest of the app knows no difference.
 */
import { App } from '@capacitor/app'
import { AppLauncher } from '@capacitor/app-launcher'
import { Clipboard } from '@capacitor/clipboard'
import { Capacitor, CapacitorHttp } from '@capacitor/core'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { Geolocation } from '@capacitor/geolocation'
import { Preferences } from '@capacitor/preferences'
import { Share } from '@capacitor/share'
import { FileOpener } from '@capacitor-community/file-opener'
import { Media } from '@capacitor-community/media'
import { BackgroundColor, InAppBrowser } from '@capgo/inappbrowser'
import { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings'
import { base64Of, fileName } from './platform/files'
import { runtime } from './platform/runtime'
import { storage } from './platform/storage'
import { pause } from './platform/tasks'

const platform = Capacitor.getPlatform() as 'android' | 'ios'
const replace = (owner: object, name: string, value: unknown) => Object.defineProperty(owner, name, { configurable: true, value })

/** A web view's own storage goes when the phone runs short of space: everything in it has a copy that stays. */
async function keepStorage(): Promise<void> {
  const { get, set, remove } = storage
  storage.set = (key, value) => {
    set(key, value)
    void Preferences.set({ key, value: JSON.stringify(value) })
    return true
  }
  storage.remove = (key) => {
    void Preferences.remove({ key })
    return remove(key)
  }
  const { keys } = await Preferences.keys()
  for (const key of keys.filter((key) => get(key) === undefined)) set(key, JSON.parse((await Preferences.get({ key })).value!))
}

/**
 * `fetch` in a web view drops the `Referer` that our service expects. Requests with that header go through the phone's own HTTP
 * client instead, which can answer with text only and can't be aborted; all others, files among them, take the web view's `fetch`.
 */
const webFetch = window.fetch
async function send(url: string, { method = 'GET', headers, body }: RequestInit): Promise<Response> {
  const form = body instanceof URLSearchParams && { 'Content-Type': 'application/x-www-form-urlencoded' }
  const { status, data } = await CapacitorHttp.request({
    url,
    method,
    headers: { ...(headers as Record<string, string>), ...form },
    data: body?.toString(),
  })
  return new Response(typeof data === 'string' ? data || null : JSON.stringify(data), { status })
}
window.fetch = (resource, options = {}) => {
  const { headers, body, signal } = options
  const isPlain = headers && 'Referer' in headers && !(body instanceof FormData)
  const aborted = new Promise<never>((_, reject) =>
    signal?.addEventListener('abort', () => reject(new DOMException('timeout', 'AbortError'))),
  )
  return Promise.race([isPlain ? send(String(resource), options) : webFetch(resource, options), aborted])
}

/** Puts a copy where other applications may read it; resolves to its address. Not all of them understand every name. */
async function copyOf(path: string): Promise<string> {
  const [ending = ''] = /\.\w+$/.exec(fileName(path)) ?? []
  const file = { path: `file${ending}`, data: await base64Of(path), directory: Directory.Cache }
  return (await Filesystem.writeFile(file)).uri
}

async function keepPicture(path: string): Promise<void> {
  if (platform === 'ios') return void (await Media.savePhoto({ path: await copyOf(path) }))
  // Two posters have the same name.
  const name = `${Date.now()}-${fileName(path)}`
  const file = { path: `Pictures/Quorvane/${name}`, directory: Directory.ExternalStorage, recursive: true }
  // The oldest phones do not let this app write into the album: the person chooses one that may.
  await Filesystem.writeFile({ ...file, data: await base64Of(path) }).catch(async () =>
    Share.share({ files: [await copyOf(path)] }),
  )
}

/** What a page says to the frame around it goes to the app instead. */
const passMessagesOn = `window.saysToApp ||= !addEventListener('message', ({ data }) => mobileApp.postMessage({ detail: { message: data } }))`

const showPage: typeof runtime.showPage = (url, title, { hear, left }) => {
  void InAppBrowser.addListener('browserPageLoaded', () => InAppBrowser.executeScript({ code: passMessagesOn }))
  void InAppBrowser.addListener('messageFromWebview', ({ detail }) => hear(detail?.message))
  void InAppBrowser.addListener('closeEvent', left)
  void InAppBrowser.openWebView({
    url: new URL(url).href,
    title,
    headers: { 'User-Agent': navigator.userAgent },
    toolbarColor: '#ffffff',
    backgroundColor: BackgroundColor.WHITE,
    showArrow: true,
    activeNativeNavigationForWebview: true,
    enabledSafeBottomMargin: true,
  })
  return () => {
    void InAppBrowser.removeAllListeners()
    void InAppBrowser.close({ isAnimated: false })
  }
}

Object.assign(runtime, {
  platform,
  isDesktop: false,
  isPlayed: false,
  quit: App.exitApp,
  async version() {
    const { version, build } = await App.getInfo()
    return { versionName: version, versionCode: Number(build) }
  },
  openPermissionSettings: () =>
    NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App }).then(() => {}),
  openInApp: (url) => AppLauncher.openUrl({ url }).then(({ completed }) => completed),
  onLink: (listener) =>
    void App.addListener('appUrlOpen', ({ url }) => {
      runtime.link = url
      listener()
    }),
  onBack: (listener) => void App.addListener('backButton', listener),
  keepPicture,
  showDocument: async (path) => FileOpener.open({ filePath: await copyOf(path) }),
  showPage,
} satisfies Partial<typeof runtime>)

// Answers like a browser that has opened a window.
replace(window, 'open', (url: string) => {
  void AppLauncher.openUrl({ url })
  return {}
})
replace(navigator, 'clipboard', { writeText: (string: string) => Clipboard.write({ string }) })
replace(navigator, 'share', ({ title, text }: ShareData) => Share.share({ title, text }))

// An Android web view asks the phone itself; that of an iPhone would ask the person twice.
const DENIED = 1
if (platform === 'ios')
  replace(navigator, 'geolocation', {
    getCurrentPosition(found: PositionCallback, failed: (error: object) => void, options: PositionOptions) {
      const late = pause(options.timeout!).then(() => Promise.reject(new Error('timeout')))
      void Promise.race([Geolocation.getCurrentPosition(options), late]).then(found as never, ({ message }: Error) => {
        // After a failure the plug-in hears nothing more of the phone, unless it is told to begin anew.
        void Geolocation.clearWatch({ id: '' })
        failed({ code: /denied|restricted/i.test(message) ? DENIED : 2 })
      })
    },
  })

/** Nothing of this keeps the app from starting. */
void Promise.allSettled([App.getLaunchUrl(), keepStorage()]).then(([launchedBy]) => {
  runtime.link = (launchedBy.status === 'fulfilled' && launchedBy.value?.url) || ''
  return import('./main')
})
