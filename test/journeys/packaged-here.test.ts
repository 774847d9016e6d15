/*
 * Packs the app with default settings around a project folder, then runs the installed result
 * three times on one home folder. The first run makes a universe, the second has to show it again,
 * and the third starts after the project was moved and has to explain why it can't go on. Each of
 * the first two runs is ended before the next begins, so what the second shows was kept on disk.
 */
import { mkdirSync, mkdtempSync, renameSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { buildService, builtService } from '@/scripts/build-service'
import { packForLinux } from '@/scripts/package/linux-package'
import { readPackageSettings } from '@/scripts/package/package-settings'
import { signingKey } from '@/scripts/package/signed-zip'
import { packagedService } from '@/src/main/project-service'
import { InstalledStudio } from '../support/installed-studio'
import { signIn } from '../support/sign-in'

test('a package made without settings works with the service of its project, and keeps what people make', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'tembrel-packaged-'))
  // Retries help when something in the folder is still busy as the test finishes.
  onTestFinished(() => rmSync(folder, { recursive: true, force: true, maxRetries: 10 }))
  const project = join(folder, 'project')
  await buildService()
  // Only the parent is made, since symlinkSync fails when its own path exists already.
  mkdirSync(dirname(join(project, packagedService)), { recursive: true })
  symlinkSync(dirname(builtService), join(project, packagedService))

  const key = signingKey(join(folder, 'key.pem'))
  const settings = { ...readPackageSettings({}, true), project }
  await packForLinux({ version: '1.0.0', settings, key, folder })
  const studio = new InstalledStudio(join(folder, 'tembrel-studio/tembrel-studio'), join(folder, 'home'), {})

  studio.run()
  await studio.reachWindow()
  await signIn(studio)
  // A second service on the same data would answer here.
  studio.run('tembrel://studio/universes/new')
  await studio.page.getByRole('textbox', { name: 'Name' }).fill('Lantern Bay')
  await studio.page.getByRole('button', { name: 'Create' }).click()
  await studio.page.getByRole('heading', { name: 'Lantern Bay', level: 1 }).waitFor()
  await studio.end()

  studio.run()
  await studio.reachWindow()
  await studio.page.getByRole('link', { name: 'Lantern Bay' }).waitFor()
  await studio.end()

  // The package still holds the old path, and the link to the service moves along with the folder,
  // so nothing is left where it looks.
  renameSync(project, `${project} elsewhere`)
  studio.run()
  const [text] = (await studio.programs.question('zenity')).filter((word) => word.startsWith('--text='))
  expect(text).toContain(`Tembrel Studio can’t start.\n\nIt works with the project in ${project},`)
}, 120_000)
