/*
 * Compares measures.json with the files on disk, so that a file changed without being measured
 * again is noticed. The comparison goes both ways: a file without an entry fails, and so does an
 * entry whose file has left the sample.
 */
import { createHash } from 'node:crypto'
import { existsSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import measures from './measures.json'
import { lampBellFile, sampleFiles } from './sample-media'

const place = (path: string) => new URL(path, import.meta.url)

test('what is told of the sample’s files was found out about them as they are', () => {
  const told = Object.entries(measures).map(([name, { hash }]) => {
    return [name, { hash, isPictured: existsSync(place(`thumbnails/${name}.webp`)) }] as const
  })
  const stored = sampleFiles
    .filter((name) => name !== lampBellFile)
    .map((name) => {
      const content = readFileSync(place(`media/${name}`))
      const hash = createHash('sha256').update(content).digest('hex')
      // Only pictures and videos have a thumbnail; sounds and shapes must have none.
      return [name, { hash, isPictured: /webp|mp4/.test(name) }] as const
    })
  expect(Object.fromEntries(told), 'Run `npx tsx scripts/measure-sample.ts`.').toEqual(
    Object.fromEntries(stored),
  )
})
