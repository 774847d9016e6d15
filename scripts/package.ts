/** Makes the package that people install. */
import { join } from 'node:path'
import { personalFolders } from '@/shell/personal-folders'
import { applicationFolder } from '@/src/main/invocation'
import { version } from '@/package.json'
import { buildStudio } from './build-studio'
import { packForLinux } from './package/linux-package'
import { readPackageSettings } from './package/package-settings'
import { signingKey } from './package/signed-zip'

const settings = readPackageSettings(process.env)
const { data } = personalFolders(process.platform, process.env)
const key = signingKey(join(data, 'Tembrel Packaging', 'update-key.pem'))
await buildStudio()
const zip = await packForLinux({ version, settings, key, folder: join(applicationFolder, 'out', 'packages') })
console.log(`Packed ${zip}`)
