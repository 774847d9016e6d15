import type { KeyObject } from 'node:crypto'
import { copyFile, mkdir, open, readdir, rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { build } from 'plist'
import { drawMacArtwork } from './mac-artwork'
import type { DiskImage, MacTools } from './mac-tools'
import type { PackageSettings } from './package-settings'
import { packSigned, publicHalf } from './signed-zip'
import { layVersion } from './version-folder'

interface MacPackage {
  version: string
  settings: PackageSettings
  key: KeyObject
  /** Gets the application, its ZIP, and on a Mac its disk image. */
  folder: string
  /** A Node for Macs. */
  node: string
  /** The built Studio, where the pictures for the package are kept, too. */
  artwork: string
  /** Without a Mac's own programs there is neither a signature nor a disk image. */
  tools: MacTools | null
}

const name = 'Tembrel Studio'

/**
 * Updates lie among the person's files, because a signed application must not change. They belong to the version that
 * was installed by hand: once that is a newer one, it starts itself.
 */
const program = (version: string) => `#!/bin/sh
contents=$(cd "\${0%/*}/.." && pwd)
versions="$HOME/Library/Application Support/Tembrel Desktop/versions"
current="$versions/after-${version}"
[ -f "$current" ] && read -r newer < "$current"
for start in "$versions/$newer/start" "$contents/Resources/versions/${version}/start"; do
  [ -x "$start" ] && exec "$start" "$contents/MacOS/tembrel-studio" "$current" "$@"
done
exit 1
`

const properties = (version: string) => ({
  CFBundleName: name,
  CFBundleDisplayName: name,
  CFBundleIdentifier: 'com.tembrel.desktop',
  CFBundleVersion: version,
  CFBundleShortVersionString: version,
  CFBundlePackageType: 'APPL',
  CFBundleExecutable: 'tembrel-studio',
  CFBundleIconFile: 'tembrel.icns',
  CFBundleURLTypes: [{ CFBundleURLName: name, CFBundleURLSchemes: ['tembrel'] }],
  LSMinimumSystemVersion: '12.0',
  // The window belongs to Chrome; an icon of the program without one would seem to hang.
  LSUIElement: true,
  NSMicrophoneUsageDescription: 'Tembrel uses the microphone when you start a voice conversation with Ravo.',
})

/** Makes the application for Macs with Apple silicon. Gives the path of its ZIP. */
export async function packForMac(wanted: MacPackage): Promise<string> {
  const { version, settings, key, folder, node, artwork, tools } = wanted
  const application = join(folder, `${name}.app`)
  const contents = join(application, 'Contents')
  await rm(application, { recursive: true, force: true })
  await mkdir(join(contents, 'MacOS'), { recursive: true })
  const { icon, installer } = await drawMacArtwork(artwork)
  await layVersion(join(contents, 'Resources', 'versions', version), {
    version,
    settings,
    updateKey: publicHalf(key),
    node,
  })
  await copyFile(icon, join(contents, 'Resources', 'tembrel.icns'))
  await writeFile(join(contents, 'Info.plist'), build(properties(version)))
  await writeFile(join(contents, 'MacOS', 'tembrel-studio'), program(version), { mode: 0o755 })

  const { notarization } = settings
  if (tools && notarization) {
    for (const file of await nativePrograms(contents)) await tools.signForPublic(file)
    await tools.signForPublic(application)
  } else await tools?.seal(application)
  const packed = join(folder, `tembrel-studio-${version}-mac-arm64`)
  await packSigned(application, `${packed}.zip`, key)
  if (tools) {
    const description = join(folder, 'disk-image.json')
    await writeFile(description, JSON.stringify(diskImage(application, icon, installer)))
    await rm(`${packed}.dmg`, { force: true })
    await tools.makeDiskImage(description, `${packed}.dmg`)
    if (notarization) await tools.notarize(`${packed}.dmg`, notarization)
  }
  return `${packed}.zip`
}

/** Programs and libraries for Macs, by the way they begin. */
async function nativePrograms(folder: string): Promise<string[]> {
  const found: string[] = []
  for (const entry of await readdir(folder, { recursive: true, withFileTypes: true })) {
    if (!entry.isFile()) continue
    const path = join(entry.parentPath, entry.name)
    const file = await open(path)
    const { buffer } = await file.read({ buffer: Buffer.alloc(4) }).finally(() => file.close())
    if (buffer.toString('hex') === 'cffaedfe') found.push(path)
  }
  return found
}

const diskImage = (application: string, icon: string, background: string): DiskImage => ({
  title: name,
  icon,
  background,
  'icon-size': 96,
  contents: [
    { x: 180, y: 228, type: 'file', path: application },
    { x: 460, y: 228, type: 'link', path: '/Applications' },
  ],
})
