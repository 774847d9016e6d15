/*
 * Checks with tables of told texts how an outline is taken apart: by the numbers of its chapters
 * or scenes, and into two shares that keep its order.
 */
import { expect, test } from 'vitest'
import { plannedParts, sharedOut } from './outline-items'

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
  [
    '## Scene 1: The Pier\n\nInes waits.\n\n**Scene 2**\n- Pim rows out\n- He sings',
    [
      [1, 'Ines waits.'],
      [2, 'Pim rows out. He sings.'],
    ],
  ],
])('what people plan for single chapters is found by their numbers: %s', (told, planned) => {
  // Spreading the Map compares numbers and order too. What precedes the first numbered part
  // belongs to none, so “A novel about ice.” gives an empty list.
  expect([...plannedParts(told)]).toEqual(planned)
})

test.each([
  [
    'A film.\n\n1. **The pier:** Ines waits. She sings.\n2. Pim rows out',
    ['Ines waits. She sings.', 'Pim rows out.'],
  ],
  [
    '# The Lamp\n## The pier\nInes waits. She sings.\n## Storm\nPim rows.',
    ['Ines waits. She sings.', 'Pim rows.'],
  ],
  [
    '1. Ines rudert am 3. März hinaus. 2. Jede 2. Nacht wartet Pim.',
    ['Ines rudert am 3. März hinaus.', 'Jede 2. Nacht wartet Pim.'],
  ],
  [
    'Ines zählt sie. Heute sind es nur 40. Pim wartet.',
    ['Ines zählt sie.', 'Heute sind es nur 40. Pim wartet.'],
  ],
  ['１．ピムが待つ。\n２．二人は去る。', ['ピムが待つ。', '二人は去る。']],
  ['- Ines waits\n- Pim rows\n- Rain falls', ['Ines waits.', 'Pim rows. Rain falls.']],
  ['Ines waits. She sings.\n\nPim rows.', ['Ines waits. She sings.', 'Pim rows.']],
  ['# The Lamp\n\nA short film. Ines waits. She sings. Pim rows.', ['Ines waits.', 'She sings. Pim rows.']],
])('two scenes share an outline item by item, without its marks: %s', (told, shares) => {
  // With three list items for two scenes, the shares start at floor(0 × 3 / 2) = 0 and floor(1 × 3
  // / 2) = 1: one item, then two.
  expect(sharedOut(told, 2)).toEqual(shares)
})
