/*
 * Checks the plain functions behind an entity's overview and details without rendering a
 * component. Lore, heading and descriptor cases run from tables, whose first column or columns
 * also name the test. The tests of facts and of details share one character record, whose odd
 * value types are part of what is checked.
 */
import { expect, test } from 'vitest'
import type { Character } from '@/frontend/lib/records/entity-records'
import { buildEntityDetailSections } from './entity-detail-sections'
import { buildFactRows, buildLookRows } from './entity-facts'
import { buildLorePreview, detectLoreHeading, isFirstSentence } from './lore-preview'
import { buildPresenceCards } from './presence-cards'

/**
 * Makes filler of a known length that ends in a full stop. For "sky" and 80, "sky " is repeated 80
 * / 4 = 20 times; trimming takes one character off and the full stop puts one back, which leaves
 * 80. The length should divide evenly by the word's length plus one, as repeat drops a fraction.
 */
const paragraph = (word: string, length: number) => `${word} `.repeat(length / (word.length + 1)).trim() + '.'

// The first column serves as the test's name. The long paragraphs matter: the history is preferred
// to the looks where it has enough text, while a short note is still shown if there is nothing
// else.
test.each([
  ['lists and headings alone', '# Gear\n- a lamp\n- a coat', 'About', ['a lamp. a coat']],
  ['the descriptor again', `Pilot\n\n${paragraph('sky', 80)}`, 'About', [paragraph('sky', 80)]],
  [
    'the history before the looks',
    `APPEARANCE\n${paragraph('tall', 80)}\nHISTORY: The ${paragraph('fall', 80)}`,
    'History',
    [`The ${paragraph('fall', 80)}`],
  ],
  ['short notes where there is no more', '## Early Life\nBorn at sea.', 'Early Life', ['Born at sea.']],
  ['nothing', ' \n', 'About', []],
])('a lore shows %s', (_case, lore, heading, paragraphs) => {
  // The descriptor is in lower case here and "Pilot" in the lore, so the comparison has to ignore
  // case.
  expect(buildLorePreview(lore, 'pilot')).toEqual({ heading, paragraphs })
})

// Three paragraphs of 300 characters go in and two come out: the third would bring the text to
// about 900.
test('a lore ends where its room does, and never within a sentence that has another before it', () => {
  const lore = [paragraph('one', 300), paragraph('two', 300), paragraph('three', 300)].join('\n\n')
  expect(buildLorePreview(lore).paragraphs).toHaveLength(2)
})

// Capitals alone don't make a heading: a sentence that opens with "NASA" has to come back as
// undefined.
test.each([
  ['## The Fall ##', 'The Fall', ''],
  ['**PHYSICAL APPEARANCE** Tall and lean', 'PHYSICAL APPEARANCE', 'Tall and lean'],
  ['NASA sent her', undefined, undefined],
])('%s', (line, heading, rest) => {
  expect(detectLoreHeading(line)).toEqual(heading === undefined ? undefined : { heading, rest })
})

// A descriptor that was cut off with an ellipsis still counts as said, but one that is merely the
// first word of a longer sentence doesn't.
test.each([
  ['Keeps the lamps', 'Keeps the lamps. Nobody asked her to.', true],
  ['Keeps the lamps of the…', 'Keeps the lamps of the old town.', true],
  ['Market', 'Market stalls line the quay.', false],
])('“%s” begins “%s”: %s', (descriptor, lore, isSaid) => {
  expect(isFirstSentence(descriptor, lore)).toBe(isSaid)
})

/**
 * The casts let in an age stored as a number and traits stored as one text, which the Character
 * type wouldn't take.
 */
const mara = {
  name: 'Mara',
  species: 'half_elf',
  affiliation: 'House of Vel-Sharan',
  age_range: 30 as unknown,
  traits: 'brave; loyal, stubborn' as unknown,
} as Character

// The age of 30 gives no row, because it isn't a string.
test('facts are readable, and names keep their hyphens', () => {
  expect(buildFactRows('character', mara)).toEqual([
    { label: 'Species', value: 'Half elf', isLong: false },
    { label: 'Affiliation', value: 'House of Vel-Sharan', isLong: false },
  ])
})

// The null and the blank value leave no row. The notes stand first in the input to show that they
// are moved.
test('colours are shown as colours, and notes come last', () => {
  const looks = { notes: 'Limps', color_palette: ['#aa3311', 'deep red'], hair: null, height: ' ' }
  expect(buildLookRows(looks)).toEqual([
    { label: 'Color palette', value: 'deep red', swatches: ['#aa3311'] },
    { label: 'Notes', value: 'Limps', swatches: [] },
  ])
})

// The section passed in by the caller follows the ones built from the record.
test('the details hold what is known, and then what the page adds', () => {
  const sections = buildEntityDetailSections('character', mara, [{ id: 'more' }])
  expect(sections.map(({ id }) => id)).toEqual(['facts', 'traits', 'more'])
  expect(sections[1]?.rows).toEqual([{ label: 'Described as', value: 'brave, loyal, stubborn' }])
})

// Movies and books are merged into one order by date, and "never", which is no date, goes last.
// Without a scene count the card just says "Movie".
test('where something appeared last comes first', () => {
  const use = { project_id: 'a', project_name: 'Ash' }
  const cards = buildPresenceCards(
    'u',
    [
      { ...use, last_used_at: 'never' },
      { ...use, project_id: 'b', scene_count: 1, last_used_at: '2026-01-02' },
    ],
    [{ ...use, project_id: 'c', chapter_count: 4, last_used_at: '2026-01-03' }],
  )
  expect(cards.map(({ href, meta }) => [href, meta])).toEqual([
    ['/studio/universes/u/books/c', 'In 4 chapters'],
    ['/studio/universes/u/movies/b', 'In 1 scene'],
    ['/studio/universes/u/movies/a', 'Movie'],
  ])
})
