/*
 * Checks where `writableFolder` puts a folder for an ordinary Chromium and for one that is a snap,
 * using empty files in a temporary folder.
 */
import { mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { writableFolder } from './chromium'

const folder = mkdtempSync(join(tmpdir(), 'chromium-'))
afterAll(() => rmSync(folder, { recursive: true }))
for (const name of ['snap', 'chromium']) writeFileSync(join(folder, name), '')
// Only the name at the end of the link counts, so this program passes for a snap.
symlinkSync('snap', join(folder, 'chromium-browser'))

// Just a hidden first folder below the home is moved: `.local` inside `projects` stays, and so
// does `/tmp`.
test.each([
  ['chromium', '/home/ada/.cache/Studio/windows', '/home/ada/.cache/Studio/windows'],
  ['chromium-browser', '/home/ada/.cache/Studio/windows', '/home/ada/snap/chromium/common/Studio/windows'],
  ['chromium-browser', '/home/ada/projects/.local/windows', '/home/ada/projects/.local/windows'],
  ['chromium-browser', '/tmp/windows', '/tmp/windows'],
])('%s keeps what belongs in %s in %s', (program, wanted, writable) => {
  expect(writableFolder(join(folder, program), wanted, '/home/ada')).toBe(writable)
})
