/*
 * Checks that `plannedParts` finds chapter numbers written as words or digits, in English or
 * German, and starts each plan with a capital. Without chapters, nothing is planned.
 */
import { expect, test } from 'vitest'
import { plannedParts } from './cast-of-part'

test.each([
  ['A novel about ice.', []],
  [
    'A novel.\n\nChapter one: the ferry freezes in. Nobody comes home.\n\nChapter two: the ice breaks.',
    [
      [1, 'The ferry freezes in. Nobody comes home.'],
      [2, 'The ice breaks.'],
    ],
  ],
  ['Kapitel 3: Das Eis bricht.', [[3, 'Das Eis bricht.']]],
])('what people plan for single chapters is found by their numbers: %s', (told, planned) => {
  expect([...plannedParts(told)]).toEqual(planned)
})
