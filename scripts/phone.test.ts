// @vitest-environment node
import { execFileSync, spawnSync } from 'node:child_process'
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { beforeAll, expect, test } from 'vitest'

// Generates both projects once for all tests below, which read the files it leaves in android/ and
// ios/. A failing script throws here.
beforeAll(() => void execFileSync('node', ['scripts/phone.mjs'], { stdio: 'pipe', env: { ...process.env, VITEST: '' } }), 60_000)

const read = (file: string) => readFileSync(file, 'utf8')
/**
 * Returns the first group of each match. The pattern needs the `g` flag, or `matchAll` throws.
 */
const all = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, found]) => found!)
const manifest = 'android/app/src/main/AndroidManifest.xml'

test('the Android app and its plug-ins request the expected permissions and no others', () => {
  // The Gradle settings list each plug-in's folder relative to android/. Those without a manifest
  // at the usual place are skipped.
  const projects = all(read('android/capacitor.settings.gradle'), /new File\('(.+?)'\)/g)
  const manifests = projects.map((path) => join('android', path, 'src/main/AndroidManifest.xml')).filter(existsSync)
  // Guards the comparison below: if the pattern stopped matching, only the app's own manifest
  // would be checked, and a plug-in's new permission would go unnoticed.
  expect(manifests.length).toBeGreaterThan(8)
  const permissions = [manifest, ...manifests].flatMap((file) =>
    all(read(file), /<uses-permission[^>]*"android\.permission\.(\w+)"/g),
  )
  expect([...new Set(permissions)].sort()).toEqual([
    'ACCESS_COARSE_LOCATION',
    'ACCESS_FINE_LOCATION',
    'ACCESS_NETWORK_STATE',
    'CALL_PHONE',
    'CAMERA',
    'INTERNET',
    'READ_EXTERNAL_STORAGE',
    'READ_MEDIA_IMAGES',
  ])
  // Android 13 (SDK 33) replaces this permission by READ_MEDIA_IMAGES for pictures, so it is
  // requested up to 32 only.
  expect(read(manifest)).toContain('READ_EXTERNAL_STORAGE" android:maxSdkVersion="32"')
  // The camera permission implies that a camera is required, unless the manifest says otherwise.
  // Without these lines, stores would hide the app from devices that have none.
  expect(all(read(manifest), /<uses-feature android:name="([\w.]+)" android:required="false"/g)).toEqual([
    'android.hardware.camera',
    'android.hardware.camera.autofocus',
  ])
  expect(all(read(manifest), /android:scheme="(\w+)"/g)).toEqual(['qvrn', expect.stringMatching(/^wx/)])
  expect(read(manifest)).toContain('android:screenOrientation="portrait"')
})

test('backups and transfers to a new phone leave out all data of the Android app', () => {
  // Both attributes are needed: from Android 12 on, `allowBackup="false"` may no longer prevent a
  // transfer between devices, which the rules file governs.
  expect(read(manifest)).toMatch(/android:allowBackup="false"\s+android:dataExtractionRules="@xml\/data_extraction_rules"/)
  const rules = read('android/app/src/main/res/xml/data_extraction_rules.xml')
  for (const way of ['cloud-backup', 'device-transfer'])
    expect(all(rules.split(`<${way}>`)[1]!.split(`</${way}>`)[0]!, /<exclude domain="(\w+)" \/>/g)).toEqual([
      'root',
      'file',
      'database',
      'sharedpref',
      'external',
    ])
})

test('the Android project has the app’s version, processor types and SDK levels', () => {
  // The code is the version without its dots, 1.6.5 giving 165. Both must be changed here along
  // with the version in package.json.
  expect(read('android/app/build.gradle')).toMatch(
    /versionCode 165\s+versionName "1\.6\.5"\s+ndk \{ abiFilters 'armeabi-v7a', 'arm64-v8a'/,
  )
  expect(read('android/variables.gradle')).toMatch(/minSdkVersion = 23\s[^]*targetSdkVersion = 35\s/)
})

test('a version with a two-digit part is refused, because its version code would exceed that of later versions', () => {
  const folder = mkdtempSync(join(tmpdir(), 'version-'))
  // These two scripts are enough, as the version is checked before Vite is loaded. `install` moves
  // to the temporary folder, finds neither lock file there, counts both as equally old and so
  // installs nothing. Version 1.10.0 would give 1100, more than the 200 of 2.0.0.
  for (const script of ['phone', 'install']) cpSync(`scripts/${script}.mjs`, `${folder}/scripts/${script}.mjs`)
  writeFileSync(`${folder}/package.json`, '{ "version": "1.10.0" }')
  const { status, stderr } = spawnSync('node', ['scripts/phone.mjs'], { cwd: folder, encoding: 'utf8' })
  rmSync(folder, { recursive: true })
  expect([status, stderr]).toEqual([1, expect.stringContaining('1.10.0')])
})

test('the iOS project has the app’s permission texts, URL schemes, orientation and version', () => {
  const plist = read('ios/App/App/Info.plist')
  expect(all(plist, /<key>(\w+)UsageDescription<\/key>\s*<string>Quorvane需要/g)).toEqual([
    'NSCamera',
    'NSLocationWhenInUse',
    'NSMicrophone',
    'NSPhotoLibraryAdd',
    'NSPhotoLibrary',
  ])
  // The pattern above only finds texts that begin as expected. This count fails if there is
  // another description with a different text.
  expect(all(plist, /UsageDescription/g)).toHaveLength(5)
  // Takes the strings between the key and the next `</array>`. A missing key throws.
  const listed = (key: string) => all(plist.split(`<key>${key}</key>`)[1]!.split('</array>')[0]!, /<string>(.+?)<\/string>/g)
  expect(listed('CFBundleURLSchemes')).toEqual(['qvrn'])
  expect(listed('UISupportedInterfaceOrientations')).toEqual(['UIInterfaceOrientationPortrait'])
  expect(listed('LSApplicationQueriesSchemes').join()).toBe(
    'iosamap,baidumap,qqmap,mqq,mqqapi,mqqopensdkapiV2,mqqopensdkapiV3,mqqopensdkapiV4',
  )
  // Matches only once the `{{HOST}}` placeholder has been replaced, as braces aren't in the
  // character class.
  expect(read('ios/App/App/App.entitlements')).toMatch(/applinks:[\w.]+</)
  expect(read('ios/App/App.xcodeproj/project.pbxproj')).toMatch(/CURRENT_PROJECT_VERSION = 165;[^]*MARKETING_VERSION = 1\.6\.5;/)
})

test('both projects contain the phone build of the app', () => {
  for (const folder of ['android/app/src/main/assets/public', 'ios/App/App/public']) {
    const [entry] = all(read(`${folder}/index.html`), /<script[^>]* src="(.+?)"/g)
    // `join` also puts a `src` with a leading slash under the project's folder.
    expect(existsSync(join(folder, dirname(entry!)))).toBe(true)
    expect(read(join(folder, entry!))).toContain('CapacitorHttp')
  }
})
