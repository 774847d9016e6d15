/*
 * Runs storyProblems over one short chapter per row and compares only the wording of what it
 * reports.
 */
import { expect, test } from 'vitest'
import type { World, WorldRecord } from './read-world'
import { storyProblems } from './story-problems'

const record = (kind: string, name: string, script = '') =>
  ({ kind, name, script, fields: {} }) as WorldRecord

// “Toves” and “Laternen” are a known word plus s or n. Tova stands in two sentences, so the same
// problem comes twice.
test.each([
  ['Toves Laternen brennen in der Laternengasse. Tove zählt die Laternen.', []],
  ['Tova waits. Tova counts the lamps.', ['“Tova” is nearly Tove', '“Tova” is nearly Tove']],
])('a name in another case is no other name: %s', (script, expected) => {
  const work = record('chapter', 'Eins', script)
  const records = [record('character', 'Tove'), record('book', 'Die letzte Laterne'), work]
  const problems = storyProblems({ records } as World, [work])
  expect(problems.map(({ problem }) => problem)).toEqual(expected)
})
