import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { desktopDialogs } from './desktop-dialogs'

test('a file can be saved under any name where no language is set up', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'tembrel-dialogs-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  // The environment below has no `LC_ALL`, so the first run exits with 255 and only the repeated
  // one prints the path.
  const zenity = '#!/bin/sh\n[ "$LC_ALL" = C.UTF-8 ] || exit 255\necho /home/ada/Bücher.pdf\n'
  writeFileSync(join(folder, 'zenity'), zenity, { mode: 0o755 })
  const dialogs = desktopDialogs('linux', { PATH: `${folder}:/bin` }, new AbortController().signal)
  const choice = { title: 'Save', folder: '/home/ada', name: 'Bücher.pdf' }
  expect(await dialogs.chooseFileToSave(choice)).toBe('/home/ada/Bücher.pdf')
})
