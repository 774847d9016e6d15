import type { KeyObject } from 'node:crypto'
import { mkdir, rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import sharp from 'sharp'
import { drawIcon } from './icon'
import type { PackageSettings } from './package-settings'
import { packSigned, publicHalf } from './signed-zip'
import { layVersion } from './version-folder'

/** Updates add versions and never change this file. A version that has gone missing keeps no other from starting. */
const program = `#!/bin/sh
program=$(readlink -f "$0")
versions=\${program%/*}/versions
read -r version < "$versions/current"
for start in "$versions/$version/start" "$versions"/*/start; do
  [ -x "$start" ] && exec "$start" "$program" "$versions/current" "$@"
done
echo "Tembrel Studio is incomplete. Unpack it again." >&2
exit 1
`

interface LinuxPackage {
  version: string
  settings: PackageSettings
  key: KeyObject
  /** Gets the program's folder, and the ZIP with its signature. */
  folder: string
}

/** Makes a folder that runs wherever it lies. Gives the path of its ZIP. */
export async function packForLinux({ version, settings, key, folder }: LinuxPackage): Promise<string> {
  const packed = join(folder, 'tembrel-studio')
  const versions = join(packed, 'versions')
  await rm(packed, { recursive: true, force: true })
  await mkdir(versions, { recursive: true })
  await layVersion(join(versions, version), {
    version,
    settings,
    updateKey: publicHalf(key),
    node: process.execPath,
  })
  await sharp(await drawIcon())
    .resize(512)
    .toFile(join(versions, version, 'tembrel.png'))
  await writeFile(join(versions, 'current'), `${version}\n`)
  await writeFile(join(packed, 'tembrel-studio'), program, { mode: 0o755 })

  const zip = join(folder, `tembrel-studio-${version}-linux-${process.arch}.zip`)
  await packSigned(packed, zip, key)
  return zip
}
