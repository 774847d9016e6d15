/*
 * Checks the copy that publishFile falls back to, by letting every hard link fail with ENOTSUP.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test, vi } from 'vitest'
import { publishFile } from './publish-file'

// Vitest moves this call above the imports, so publish-file already receives the failing link. The
// rest of the module stays real, as the copy needs it.
vi.mock('node:fs/promises', async (original) => ({
  ...(await original<object>()),
  link: () => Promise.reject(Object.assign(new Error(), { code: 'ENOTSUP' })),
}))

test('a disk without links gets a copy, which replaces nothing either', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'publish-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const [finished, output] = [join(folder, 'finished'), join(folder, 'film.mp4')]
  writeFileSync(finished, 'film')
  await publishFile(finished, output)
  writeFileSync(finished, 'another film')
  await expect(publishFile(finished, output)).rejects.toMatchObject({ code: 'EEXIST' })
  expect(readFileSync(output, 'utf8')).toBe('film')
})
