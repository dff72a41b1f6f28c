/** Generates the Android and iOS projects: Capacitor's templates with the built app, overlaid with the files of `phone/`. */
import { cpSync, existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { install, run } from './install.mjs'

install()
const { version, dependencies } = JSON.parse(readFileSync('package.json', 'utf8'))
const versionCode = version.replaceAll('.', '')
if (/\d\d/.test(version)) {
  console.error(
    `Version ${version} is not possible: each part must be a single digit. Its version code ${versionCode} would exceed those of later ` +
      'versions, and phones install no update with a lower code.',
  )
  process.exit(1)
}
const { loadEnv } = await import('vite')

const mode = existsSync('.env.live') ? 'live' : 'example'
if (mode === 'example') console.log('There is no .env.live: the app will use the addresses in .env.example.')
const settings = loadEnv(mode, '.', '')

/** Replaces texts in a generated file. Throws if one is missing, as a new version of Capacitor may have changed the template. */
function edit(file, ...changes) {
  let text = readFileSync(file, 'utf8')
  for (const [from, to] of changes) {
    if (!text.includes(from)) throw new Error(`${file} no longer says "${from}"`)
    text = text.replaceAll(from, to)
  }
  writeFileSync(file, text)
}

process.env.PHONE = 'yes'
run(`vite build --mode ${mode} --outDir dist-phone --logLevel warn`)

// Android needs no plug-in for the position: the web view's own API also works on phones without Google's services. Nor does it
// need one for the album, which is a folder.
const androidPlugins = Object.keys(dependencies).filter((name) => /capacitor|capgo/.test(name) && !/geolocation|media/.test(name))
const config = {
  appId: settings.PHONE_APP_ID,
  appName: 'Quorvane',
  webDir: 'dist-phone',
  appendUserAgent: settings.PHONE_USER_AGENT,
  backgroundColor: '#ffffff',
  android: { includePlugins: androidPlugins },
  plugins: { CapacitorHttp: { enabled: true } },
}
writeFileSync('capacitor.config.json', JSON.stringify(config))

const resources = 'android/app/src/main/res'
const assets = 'ios/App/App/Assets.xcassets'
for (const platform of ['android', 'ios']) {
  rmSync(platform, { recursive: true, force: true })
  run(`cap add ${platform}`)
}
for (const folder of readdirSync(resources))
  if (/^(drawable.*|mipmap-\w+dpi)$/.test(folder)) rmSync(`${resources}/${folder}`, { recursive: true })
for (const platform of ['android', 'ios']) cpSync(`phone/${platform}`, platform, { recursive: true })

const pictures = {
  icon: [
    ...['', '_round', '_foreground'].map((kind) => `${resources}/mipmap-xxxhdpi/ic_launcher${kind}.png`),
    `${assets}/AppIcon.appiconset/AppIcon-512@2x.png`,
  ],
  splash: ['', '-1', '-2'].map((number) => `${assets}/Splash.imageset/splash-2732x2732${number}.png`),
}
for (const [picture, places] of Object.entries(pictures))
  for (const place of places) cpSync(`phone/pictures/${picture}.png`, place)

edit('android/app/src/main/AndroidManifest.xml', ['{{PHONE_WEIXIN_APP_ID}}', settings.PHONE_WEIXIN_APP_ID])
edit(
  'android/app/build.gradle',
  ['versionCode 1\n', `versionCode ${versionCode}\n`],
  ['versionName "1.0"', `versionName "${version}"\n        ndk { abiFilters 'armeabi-v7a', 'arm64-v8a' }`],
)
edit('ios/App/App/App.entitlements', ['{{HOST}}', new URL(settings.VITE_WEB_ORIGIN).host])
edit('ios/App/Podfile', ["platform :ios, '14.0'", "platform :ios, '15.0'"])
edit(
  'ios/App/App.xcodeproj/project.pbxproj',
  ['CURRENT_PROJECT_VERSION = 1;', `CURRENT_PROJECT_VERSION = ${versionCode};`],
  ['MARKETING_VERSION = 1.0;', `MARKETING_VERSION = ${version};`],
  ['IPHONEOS_DEPLOYMENT_TARGET = 14.0;', 'IPHONEOS_DEPLOYMENT_TARGET = 15.0;'],
  ['INFOPLIST_FILE = ', 'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n\t\t\t\tINFOPLIST_FILE = '],
)
console.log('\nThe projects are in android/ and ios/. The README says how to build the packages.')
