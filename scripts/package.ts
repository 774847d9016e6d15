/** Makes the package that people install on Linux, or with the word "mac" the one for Macs. */
import { mkdir } from 'node:fs/promises'
import { join } from 'node:path'
import { version } from '@/package.json'
import { personalFolders } from '@/shell/personal-folders'
import { isVersion } from '@/shell/release-feed'
import { applicationFolder } from '@/src/main/invocation'
import { packagedService } from '@/src/main/project-service'
import { buildService } from './build-service'
import { buildStudio } from './build-studio'
import { packForLinux } from './package/linux-package'
import { packForMac } from './package/mac-package'
import { fetchMacPrograms } from './package/mac-programs'
import { macTools } from './package/mac-tools'
import { readPackageSettings, tellService } from './package/package-settings'
import { signingKey } from './package/signed-zip'

const isOnMac = process.platform === 'darwin'
/**
 * On a Mac the word changes nothing: the package is for Macs either way.
 */
const isForMac = isOnMac || process.argv.includes('mac')
/**
 * The second argument tells whether the package is for the kind of system that makes it: true on
 * Linux without the word, false there with "mac", true on a Mac.
 */
const settings = readPackageSettings(process.env, isForMac === isOnMac)
// The checks stand before the first folder is made, so a wrong setup fails before the slow builds.
if (!isVersion(version)) throw new Error('Installed copies only know versions such as 1.2.3.')
if (settings.notarization && !isOnMac) throw new Error('Signed builds need a Mac.')
// Such as Debian's own: its program is small, and useless without the libraries that are installed with it.
const { node_shared: isSpread } = process.config.variables as { node_shared?: boolean }
if (isSpread) throw new Error('Pack with a Node that is one file, as nodejs.org has it.')
const { data } = personalFolders(process.platform, process.env)
const key = signingKey(join(data, 'Tembrel Packaging', 'update-key.pem'))
const folder = join(applicationFolder, 'out', 'packages')
await mkdir(folder, { recursive: true })
// Packing needs what this leaves in `studio-build`: the list of licenses is read there, and the
// pictures for Macs are drawn into it.
await buildStudio()
if (settings.project) await buildService(packagedService)

const packed = await (isForMac ? packMac() : packForLinux({ version, settings, key, folder }))
console.log(`Packed ${packed}\n${tellService(settings)}`)

/**
 * Linux packages take the Node that runs this script, while one for Macs needs a Node fetched for
 * them, as it may be made elsewhere.
 */
async function packMac(): Promise<string> {
  const { node } = await fetchMacPrograms(join(applicationFolder, '.local', 'mac-programs'))
  const artwork = join(applicationFolder, 'studio-build')
  // Without tools, `packForMac` leaves out sealing and the disk image and makes just the ZIP.
  return packForMac({ version, settings, key, folder, node, artwork, tools: isOnMac ? macTools() : null })
}
