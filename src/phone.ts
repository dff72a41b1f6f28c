/**
 * The entry of the phone app, which runs in a web view. Browser APIs that a web view lacks or restricts are replaced by native ones,
 * so that the rest of the app works as in a browser.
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

/** The system may clear a web view's storage when space runs out: each value has a native copy, from which it is restored here. */
async function mirrorStorage(): Promise<void> {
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

/** Android writes only the low byte of each character into a file's name, so that name gets a character for each byte of its UTF-8. */
function withPlainNames(form: FormData): FormData {
  const copy = new FormData()
  for (const [key, value] of form)
    if (typeof value === 'string') copy.append(key, value)
    else copy.append(key, value, String.fromCharCode(...new TextEncoder().encode(value.name)))
  return copy
}

/**
 * `fetch` in a web view drops the `Referer` header that the service expects. Requests with that header go through the native HTTP
 * client instead, which returns only text and can't be aborted; all others, such as uploads, use the web view's `fetch`.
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
  const isNative = headers && 'Referer' in headers && !(body instanceof FormData)
  const aborted = new Promise<never>((_, reject) =>
    signal?.addEventListener('abort', () => reject(new DOMException('timeout', 'AbortError'))),
  )
  const sent = platform === 'android' && body instanceof FormData ? { ...options, body: withPlainNames(body) } : options
  return Promise.race([isNative ? send(String(resource), options) : webFetch(resource, sent), aborted])
}

/** Copies a file to where other apps may read it, and resolves to its URI. The copy has a plain name, which every app can handle. */
async function copyOf(path: string): Promise<string> {
  const [ending = ''] = /\.\w+$/.exec(fileName(path)) ?? []
  const file = { path: `file${ending}`, data: await base64Of(path), directory: Directory.Cache }
  return (await Filesystem.writeFile(file)).uri
}

async function savePicture(path: string): Promise<void> {
  if (platform === 'ios') return void (await Media.savePhoto({ path: await copyOf(path) }))
  // The time makes it unique: posters share a name.
  const name = `${Date.now()}-${fileName(path)}`
  const file = { path: `Pictures/Quorvane/${name}`, directory: Directory.ExternalStorage, recursive: true }
  // On the oldest phones the app can't write to the album: the user saves the picture with another app.
  await Filesystem.writeFile({ ...file, data: await base64Of(path) }).catch(async () =>
    Share.share({ files: [await copyOf(path)] }),
  )
}

/** Script for the opened page: it forwards the messages for the parent window to the app. */
const forwardMessages = `window.forwardsToApp ||= !addEventListener('message', ({ data }) => mobileApp.postMessage({ detail: { message: data } }))`

/**
 * Android: a page that asks for the camera would crash the app, because the plug-in also requests the permission for the microphone,
 * which the app doesn't declare. Pages that find no such API can still open the camera app. The older names are removed, too: common
 * polyfills fall back to them.
 */
const disableCamera = `if (navigator.mediaDevices) navigator.mediaDevices.getUserMedia = undefined
  navigator.getUserMedia = navigator.webkitGetUserMedia = undefined`
const pageScript = platform === 'android' ? `${forwardMessages}; ${disableCamera}` : forwardMessages

const showPage: typeof runtime.showPage = (url, title, { onMessage, onClose }) => {
  void InAppBrowser.addListener('browserPageLoaded', () => InAppBrowser.executeScript({ code: pageScript }))
  void InAppBrowser.addListener('messageFromWebview', ({ detail }) => onMessage(detail?.message))
  void InAppBrowser.addListener('closeEvent', onClose)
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
  isSimulated: false,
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
  savePicture,
  showDocument: async (path) => FileOpener.open({ filePath: await copyOf(path) }),
  showPage,
} satisfies Partial<typeof runtime>)

// Returns an object, as a browser does that has opened a window.
replace(window, 'open', (url: string) => {
  // Older versions of iOS refuse addresses that are not encoded.
  void AppLauncher.openUrl({ url: new URL(url).href })
  return {}
})
replace(navigator, 'clipboard', { writeText: (string: string) => Clipboard.write({ string }) })
replace(navigator, 'share', ({ title, text }: ShareData) => Share.share({ title, text }))

// An Android web view uses the app's permission; on iOS the web view would ask the user a second time.
const DENIED = 1
if (platform === 'ios')
  replace(navigator, 'geolocation', {
    getCurrentPosition(found: PositionCallback, failed: (error: object) => void, options: PositionOptions) {
      const late = pause(options.timeout!).then(() => Promise.reject(new Error('timeout')))
      void Promise.race([Geolocation.getCurrentPosition(options), late]).then(found as never, ({ message }: Error) => {
        // After a failure, the plug-in gets no further position until its watch is cleared.
        void Geolocation.clearWatch({ id: '' })
        failed({ code: /denied|restricted/i.test(message) ? DENIED : 2 })
      })
    },
  })

// The app starts even if one of these fails.
void Promise.allSettled([App.getLaunchUrl(), mirrorStorage()]).then(([launchedBy]) => {
  // After a reload of the web view the phone still names the last link, which has been handled. Only a reload has a state.
  runtime.link = (!history.state && launchedBy.status === 'fulfilled' && launchedBy.value?.url) || ''
  return import('./main')
})
