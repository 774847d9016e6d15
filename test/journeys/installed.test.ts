/*
 * Packs two versions of the desktop program, installs the first and lets it update itself to the
 * second. One temporary folder holds everything, from the certificate and the cloud's data to the
 * packages and the program. The cloud and the file server share one certificate, which the program
 * accepts through `NODE_EXTRA_CA_CERTS`. The order is fixed: both servers must have their ports
 * before the settings are packed, and the feed needs the path of the second package.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { createServer } from 'node:https'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { startCloud } from '@/cloud/server'
import { packForLinux } from '@/scripts/package/linux-package'
import { readPackageSettings } from '@/scripts/package/package-settings'
import { signingKey } from '@/scripts/package/signed-zip'
import { type Certificate, createCertificate } from '@/shell/certificate'
import { unpackFolder } from '@/shell/unpack-folder'
import { InstalledStudio } from '../support/installed-studio'
import { confirmSignIn, signIn } from '../support/sign-in'

/** Packing, proving and unpacking keep a busy machine busy for long. */
const patience = 60_000

test('an installed Studio restarts as its next version, and its person stays signed in', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'tembrel-installed-'))
  // Vitest runs these in reverse order, so the folder goes last, after the servers that use it
  // have been told to close.
  onTestFinished(() => rmSync(folder, { recursive: true, force: true, maxRetries: 10 }))
  const certificate = createCertificate('localhost')
  writeFileSync(join(folder, 'authority.pem'), certificate.cert)
  const cloud = await startCloud({ port: 0, dataFolder: join(folder, 'cloud'), tls: certificate })
  onTestFinished(() => cloud.close())
  const releases = await serveFiles(folder, certificate)

  const configure = (name: string, content: object) => {
    writeFileSync(join(folder, name), JSON.stringify(content))
    return join(folder, name)
  }
  // The certificate is made for `localhost`, so the cloud has to be addressed by that name and not
  // by its number.
  const settings = readPackageSettings({
    TEMBREL_DESKTOP_CONFIG: configure('desktop-config.json', {
      studioOrigin: cloud.origin.replace('127.0.0.1', 'localhost'),
    }),
    TEMBREL_DESKTOP_UPDATES_CONFIG: configure('updates.json', { feed: `${releases}/feed.json` }),
  })
  const key = signingKey(join(folder, 'key.pem'))
  // `Promise.all` keeps the order of the versions, so `first` is 1.0.0 whichever is packed sooner.
  const [first, second] = await Promise.all(
    ['1.0.0', '1.0.1'].map((version) =>
      packForLinux({ version, settings, key, folder: join(folder, version) }),
    ),
  )
  // The server answers with files below `folder`, so swapping that part of the path for the
  // server's origin gives the download address.
  const url = second?.replace(folder, releases)
  configure('feed.json', {
    currentRelease: '1.0.1',
    releases: [{ version: '1.0.1', updateTo: { version: '1.0.1', url } }],
  })

  // The space in the name puts such a path to the test as well.
  const place = join(folder, 'My programs')
  await unpackFolder(await readFile(first ?? ''), 'tembrel-studio', place)
  const studio = new InstalledStudio(join(place, 'tembrel-studio'), join(folder, 'home'), {
    NODE_EXTRA_CA_CERTS: join(folder, 'authority.pem'),
  })
  // The first run is kept, because `restarted` is given it after the update. The later runs only
  // pass on an argument while this one is open.
  const running = studio.run()
  await studio.reachWindow()
  await signIn(studio, {}, confirmSignIn)
  studio.run('tembrel://studio/universes/new')
  // The name stays unsaved, and the update below asks a second time before it restarts.
  await studio.page.getByRole('textbox', { name: 'Name' }).fill('Lantern Bay')

  studio.run('--check-for-updates')
  const question = await studio.programs.question('zenity', patience)
  expect(question).toContain('--ok-label=Restart and update')
  expect(await studio.programs.question('zenity')).toContain('--ok-label=Restart anyway')
  await studio.restarted(running)
  await studio.page.getByRole('button', { name: 'Ada Byron' }).waitFor()
  studio.run('--check-for-updates')
  // The feed still offers 1.0.1, so this answer shows that the program now runs as that version.
  expect(await studio.programs.question('zenity', patience)).toContain('--text=Tembrel is up to date.')
}, 300_000)

async function serveFiles(folder: string, { key, cert }: Certificate): Promise<string> {
  const server = createServer({ key, cert }, async (request, response) =>
    response.end(await readFile(join(folder, request.url ?? ''))),
  )
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  onTestFinished(() => void server.close())
  return `https://localhost:${(server.address() as AddressInfo).port}`
}
