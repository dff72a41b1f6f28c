/*
 * Builds the app for phones and runs it in a browser page, where Capacitor's own Android bridge
 * script talks to a simulated native side. A call from the app passes through
 * `androidBridge.postMessage` to the exposed `callPhone`, is recorded in `calls`, gets its result
 * from `answers`, and returns through `fromNative`. Native events take the opposite way, through
 * `happen`. The tests judge the app by its screens and by the recorded calls. Routes and init
 * scripts have to be in place before the page is opened.
 */
import { execSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, type Page } from '@playwright/test'
import { storageOf } from '../scripts/screens.mjs'
import { createPerson } from './sign-in'

const folder = 'dist-checked/phone'
const bridge = 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js'
/**
 * Keyed by file extension. Browsers refuse module scripts that lack a JavaScript type.
 */
const types: Record<string, string> = { html: 'text/html', js: 'text/javascript', css: 'text/css', png: 'image/png' }

/**
 * A message from the bridge to native code. `callbackId` ties the answer to the waiting caller, so
 * it has to come back unchanged. Some options, such as a request's `headers`, are objects despite
 * the declared type, hence the casts below.
 */
interface Call {
  pluginId: string
  methodName: string
  callbackId: string
  options: Record<string, string>
}

/**
 * Starts the phone build on a simulated Android phone, the native side of Capacitor's bridge. Its storage has the user's consent and
 * session, and all web requests go to the stand-in service.
 */
async function startOnPhone(page: Page, session?: object, address = '/') {
  // Takes the entries meant for a browser's localStorage and uses them as the phone's key-value
  // store. The origin is dropped, so an empty one will do.
  const kept = storageOf('', session && JSON.stringify({ expire: 0, value: session })).origins[0]!.localStorage
  const stored: Record<string, string> = Object.fromEntries(kept.map(({ name, value }) => [name, value]))
  // Kept in the test and not in the page, so it outlasts reloads and also has the calls from
  // before them.
  const calls: Call[] = []
  // Keeps only the path and query of the address, so that the request goes to the service under
  // test, whatever host the app has named.
  const ask = async (url: string, options: object = {}) => {
    const answer = await page.request.fetch(new URL(url).pathname + new URL(url).search, options)
    return { status: answer.status(), contentType: answer.headers()['content-type'] ?? '', body: await answer.body() }
  }
  // The last link that opened the app. `getLaunchUrl` goes on returning it after a reload.
  let link = ''
  const answers: Record<string, (options: Record<string, string>) => unknown> = {
    'App.getLaunchUrl': () => ({ url: link }),
    'App.getInfo': () => ({ version: '1.6.5', build: '165' }),
    'Preferences.keys': () => ({ keys: Object.keys(stored) }),
    'Preferences.get': ({ key }) => ({ value: stored[key!] }),
    'Preferences.set': ({ key, value }) => void (stored[key!] = value!),
    'Preferences.remove': ({ key }) => void delete stored[key!],
    // The app gets its data already parsed, so a response that isn't JSON makes the call fail
    // here.
    async 'CapacitorHttp.request'({ url, method, headers, data }) {
      const { status, body } = await ask(url!, { method, headers, data })
      return { status, data: JSON.parse(String(body)) }
    },
  }
  await page.exposeFunction('callPhone', (call: Call) => {
    calls.push(call)
    // Methods without an answer, such as `openUrl`, are recorded all the same and give undefined.
    return answers[`${call.pluginId}.${call.methodName}`]?.(call.options as never)
  })
  await page.route('https://localhost/**', async (route) => {
    const url = new URL(route.request().url())
    const asked = url.searchParams.get('u')
    // The bridge reroutes web requests to the local server and puts the real address into `u`.
    // Everything else is a file of the build, with `/` standing for index.html.
    if (asked) return route.fulfill(await ask(asked))
    const file = join(folder, url.pathname === '/' ? 'index.html' : url.pathname)
    await route.fulfill({ body: readFileSync(file), contentType: types[file.split('.').pop()!] })
  })
  await page.route('https://www.example.com/**', async (route) => route.fulfill(await ask(route.request().url())))
  // Init scripts run at each load before the page's own scripts, so the simulated phone is there
  // again after a reload.
  await page.addInitScript(() => {
    // A listener can be called many times and so needs a callback, while the other methods settle
    // one promise.
    const method = (name: string) => ({ name, rtype: name === 'addListener' ? 'callback' : 'promise' })
    const plugins = {
      App: ['getInfo', 'getLaunchUrl', 'exitApp', 'addListener', 'removeListener'],
      AppLauncher: ['openUrl'],
      CapacitorHttp: ['request'],
      InAppBrowser: ['openWebView', 'executeScript', 'close', 'addListener', 'removeAllListeners'],
      Preferences: ['keys', 'get', 'set', 'remove'],
    }
    const phone = window as unknown as {
      callPhone: (call: Call) => Promise<unknown>
      Capacitor: { fromNative: (result: object) => void }
    }
    Object.assign(window, {
      WEBVIEW_SERVER_URL: 'https://localhost',
      CapacitorHttpAndroidInterface: { isEnabled: () => true },
      androidBridge: {
        async postMessage(text: string) {
          const call = JSON.parse(text) as Call
          const data = await phone.callPhone(call)
          // Registering a listener gets no answer, because the app would take it for an event;
          // `happen` sends those later. Spreading the call returns its `callbackId` with the
          // result.
          if (call.methodName !== 'addListener') phone.Capacitor.fromNative({ ...call, success: true, data })
        },
      },
      Capacitor: { PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({ name, methods: methods.map(method) })) },
    })
  })
  await page.addInitScript({ path: bridge })
  await page.goto(`https://localhost${address}`)

  return {
    calls,
    /** Fires a native event for which the app has registered a listener. */
    happen: (event: string, data: { url?: string } = {}) => {
      // Events without a link, such as `backButton`, leave the remembered one in place.
      link = data.url ?? link
      // Looks for the newest registration, because the callback ids from before a reload belong to
      // a page that is gone. The copy keeps `reverse` from reordering `calls` itself.
      const call = [...calls]
        .reverse()
        .find(({ methodName, options }) => methodName === 'addListener' && options.eventName === event)!
      return page.evaluate(
        (result) => (window as never as { Capacitor: { fromNative: (result: object) => void } }).Capacitor.fromNative(result),
        { callbackId: call.callbackId, success: true, save: true, data },
      )
    },
  }
}

// Requests that are still running when a test ends would fail.
test.afterEach(({ page }) => page.unrouteAll({ behavior: 'ignoreErrors' }))

// All tests run in one worker, which builds the app once.
test.describe.configure({ mode: 'default' })
test.beforeAll(() => {
  // Called inside the hook, this extends the time of the hook, which has to wait for a whole
  // build.
  test.setTimeout(120_000)
  const env = { ...process.env, PHONE: 'yes' }
  execSync(`node_modules/.bin/vite build --mode example --outDir ${folder} --logLevel error`, { env, stdio: 'inherit' })
})

test('on an Android phone the app keeps its session, sends requests through native code, and follows the back button', async ({
  page,
}) => {
  const user = await createPerson(page)
  const { calls, happen } = await startOnPhone(page, user)

  await expect(page.getByRole('link').first()).toBeVisible()
  const asked = calls.filter(({ pluginId }) => pluginId === 'CapacitorHttp').map(({ options }) => options as { headers?: object })
  // The very first request has the token, so the session must have been read from the phone's
  // storage before it was sent.
  expect(asked[0]!.headers).toMatchObject({ token: user.token, Referer: 'https://www.example.com' })

  await page.getByText('我的', { exact: true }).click()
  await happen('appUrlOpen', { url: 'qvrn://realname/auth-done' })
  await expect(page.getByRole('heading', { name: '实名认证', exact: true })).toBeVisible()
  await happen('backButton')
  await expect(page.getByRole('heading', { name: '实名认证', exact: true })).toBeHidden()
  // The link opened its screen on top of another, so going back closes just that screen and
  // doesn't leave the app.
  expect(calls.some(({ methodName }) => methodName === 'exitApp')).toBe(false)

  // iOS reloads the web view if it has ended its process, and still names the last link.
  await page.reload()
  await expect(page.getByRole('link').first()).toBeVisible()
  // `getLaunchUrl` still returns the link to 实名认证; coming back to the foreground must not open it
  // a second time.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(page.getByRole('heading', { name: '实名认证', exact: true })).toBeHidden()
  // Nothing is left to go back to now, so the same button leaves the app.
  await happen('backButton')
  await expect.poll(() => calls.some(({ methodName }) => methodName === 'exitApp')).toBe(true)
})

test('an Android phone downloads a file of the service unchanged, with the user’s token, and uploads one under its name', async ({
  page,
}) => {
  const { calls } = await startOnPhone(page)
  const file = '/static/public/logo_home.png'
  const asked = page.waitForRequest(/interceptor.*logo_home/)
  // The bytes cross from the page to the test as a plain array of numbers. Comparing them all
  // would reveal a file that was treated as text on the way.
  const bytes = await page.evaluate(async (url) => {
    const answer = await fetch(url, { headers: { token: 'secret' } })
    return [...new Uint8Array(await answer.arrayBuffer())]
  }, `https://www.example.com${file}`)
  expect((await asked).headers().token).toBe('secret')
  expect(Buffer.from(bytes)).toEqual(await (await page.request.get(file)).body())

  // The upload's response doesn't matter, only what reaches the native side, so nothing waits for
  // it.
  await page.evaluate(() => {
    const body = new FormData()
    body.append('file', new File(['resume'], '上海.pdf'))
    void fetch('https://www.example.com/api/dedozoda.common/settinginfo', { method: 'POST', body })
  })
  // Finds the request whose data is a list of form entries, the first being the file. Its name is
  // expected with one character for each UTF-8 byte: 上 becomes the three characters E4, B8 and 8A,
  // which `latin1` turns back into bytes.
  const sent = () => calls.map(({ options }) => options.data as unknown).find(Array.isArray)?.[0].fileName
  // Android writes the low byte of each character.
  await expect.poll(() => Buffer.from(sent() ?? '', 'latin1').toString()).toBe('上海.pdf')
})

test('a phone opens a web page in its browser, with the address encoded', async ({ page }) => {
  const { calls } = await startOnPhone(page)
  // `void` keeps the result of `open`, a window, from being returned to the test.
  await page.evaluate(() => void open('https://news.example/新闻'))
  const opened = () => calls.find(({ pluginId }) => pluginId === 'AppLauncher')?.options.url
  await expect.poll(opened).toBe(encodeURI('https://news.example/新闻'))
})

test('a signing page in a separate web view reports its result to the app', async ({ page, context }) => {
  const url = 'https://sign.example/合同'
  // Opened as after a reload, because no link can open this screen.
  const address = `/pagesA/web_view?contract_id=1&url=${encodeURIComponent(url)}`
  await page.addInitScript((address) => history.replaceState({ address }, ''), address)
  const { calls, happen } = await startOnPhone(page)
  const call = (name: string) => calls.find(({ methodName }) => methodName === name)
  await expect.poll(() => call('openWebView')?.options).toMatchObject({ title: '电子签署', url: encodeURI(url) })

  // The script may be injected only after the page in the web view has loaded.
  await happen('browserPageLoaded')
  await expect.poll(() => call('executeScript')).toBeTruthy()
  // A second browser page plays the web view, as the simulated phone has none.
  const signing = await context.newPage()
  // Browsers offer the camera only to pages with a secure address.
  await signing.goto('/operator')
  const cameraApis = () =>
    [navigator.mediaDevices, navigator].flatMap((owner) =>
      ['getUserMedia', 'webkitGetUserMedia'].filter((name) => Reflect.get(owner, name)),
    )
  // Shows that the function was there at first; otherwise the empty list below would prove
  // nothing.
  expect(await signing.evaluate(cameraApis)).toContain('getUserMedia')
  const message = await signing.evaluate(
    (code) =>
      new Promise<object>((postMessage) => {
        // Plays the web view's side: the first message that the injected script posts resolves the
        // promise.
        Object.assign(window, { mobileApp: { postMessage } })
        // Runs the script twice, since it has to bear repeated injection. The indirect `eval` runs
        // it in the global scope, as an injected script would.
        for (const script of [code, code]) (0, eval)(script)
        // In a page without a frame `window.parent` is the window itself, so the script can hear
        // this message there and pass it on.
        window.parent.postMessage({ type: 'approvaldone' }, '*')
      }),
    call('executeScript')!.options.code!,
  )
  expect(await signing.evaluate(cameraApis)).toEqual([])
  // Hands the relayed message to the app as the plugin's event, after which the app shows the
  // result and closes the web view.
  await happen('messageFromWebview', message)
  await expect(page.getByText('签署已拒绝')).toBeVisible()
  await expect.poll(() => call('close')).toBeTruthy()
})
