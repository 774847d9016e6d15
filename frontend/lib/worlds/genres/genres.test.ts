/*
 * Checks two things that must agree: how loosely written genres map to the known values, and that
 * the prompt table covers exactly those values. The later tests read the finished prompts rather
 * than the briefs, so a slip in the punctuation of a brief shows up here as a broken list.
 */
import { expect, test } from 'vitest'
import { GENERATION_TEMPLATES } from './generation-templates'
import { GENRE_OPTIONS, normalizeGenre } from './genres'

// Case, outer spaces and doubled spaces don't matter, and some labels have a value of their own,
// such as 'Real Life' for 'realism'. Text that matches nothing, the picker's placeholder and
// values that aren't strings give the empty genre. 'Sci-Fi' is known but 'sci fi' is not.
test.each([
  [' FANTASY ', 'fantasy'],
  ['SCIFI', 'scifi'],
  ['science  fiction', 'scifi'],
  ['Sci-Fi', 'scifi'],
  ['sci fi', ''],
  ['Slice  of   Life', 'slice-of-life'],
  ['Post-Apocalyptic', 'postapocalyptic'],
  ["Children's Stories", 'children'],
  ['Real Life', 'realism'],
  ['Select a genre', ''],
  [undefined, ''],
  [5, ''],
])('%j means the genre %j', (genre, value) => {
  expect(normalizeGenre(genre)).toBe(value)
})

const { universe: universes, scene: scenes } = GENERATION_TEMPLATES

test('every genre has prompts of its own, and none has those of an unknown one', () => {
  // Both sides are sorted because the order of the options need not be that of the prompts. A
  // value listed twice in GENRE_OPTIONS would fail too, as object keys are unique.
  expect(Object.keys(universes).sort()).toEqual(GENRE_OPTIONS.map(({ value }) => value).sort())
})

test('every prompt takes the context once', () => {
  for (const prompt of [universes, scenes]
    .flatMap((templates) => Object.values(templates))
    .flatMap(Object.values)) {
    // The m flag lets ^ and $ match at each line, so the placeholder must fill a line by itself.
    // With no match the result is null, which fails the length check as well.
    expect(prompt.match(/^Context: \{context\}$/gm)).toHaveLength(1)
  }
})

test.each(Object.entries(universes))('the prompts of the genre %j have whole lists', (_genre, template) => {
  // No semicolon may be left inside a bullet; one that remains means the name string was not split
  // as intended.
  expect(template.name).toMatch(/^Generate an? .*universe name\.\n\nThe name should:(\n• [^;]+){4,5}\n\n/)
  // Each heading in capitals must be followed by four bullets of the form "Label: [hint]", and the
  // fixed part of the prompt must come right after the last section.
  expect(template.description).toMatch(
    /^Create a description for an? .*universe\.(\n\n[A-Z, -]+:(\n• [^:;]+: \[[^:;]+\]){4}){4,5}\n\nMAIN UNIVERSE ELEMENTS:/,
  )
})

test('articles fit the genre', () => {
  expect(universes['urban-fantasy']?.name).toContain('Generate an urban fantasy universe name.')
  // The empty genre must leave no gap or stray "an" where the wording would stand.
  expect(universes['']?.name).toContain('Generate a universe name.')
})
