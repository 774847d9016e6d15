/*
 * Checks the path of a proposal from the service's raw answer through reading and preview to the
 * changes that a form takes over. The forms themselves serve as fixtures, so a changed label,
 * option or field order can fail these tests.
 */
import { expect, test } from 'vitest'
import { englishTranslator as copy } from '@/frontend/lib/language/translator'
import { acceptSuggestions, readSuggestions, suggestionPreview } from './suggestions'

test('proposals stand in the form’s order and words; what it can’t take isn’t shown', () => {
  // The blank tone, the `false` era, the empty themes and the unknown look `smell` have to
  // disappear. Names come in both spellings, and `influences` stands first here but last in the
  // form's order.
  const suggestions = readSuggestions('universe', {
    influences: ['Solar myths'],
    genre: 'scifi',
    tone: ' ',
    era: false,
    scale: 'single_story',
    themes: [],
    rulesSummary: 'No gods',
    visualIdentity: { eraVisuals: 'brass', color_palette: ['rust', 'teal'], smell: 'salt' },
  })
  const rows = suggestions.map((suggestion) => [
    suggestion.label,
    suggestionPreview('universe', suggestion, copy),
  ])
  expect(rows).toEqual([
    ['Genre', 'Science Fiction'],
    ['Spatial scale', 'Single story'],
    ['Rules', 'No gods'],
    ['Visual identity', 'Era visuals: brass · Color palette: rust, teal'],
    ['Influences', 'Solar myths'],
  ])
  expect(readSuggestions('item', 'not JSON')).toEqual([])
  expect(readSuggestions('book', { format: 'comic' })).toHaveLength(1)
  expect(readSuggestions('movie', { format: 'comic' })).toEqual([])
})

test('accepted lists grow, and looks keep what wasn’t proposed', () => {
  const state = { traits: ['guarded'], visualIdentity: { eyes: 'green', color_palette: ['rust'] } }
  // Blank eyes and an empty palette are dropped on reading, so merging can't overwrite the stored
  // green and rust.
  const suggestions = readSuggestions('character', {
    traits: ['loyal', 'guarded'],
    visualIdentity: { hair: 'grey', eyes: ' ', colorPalette: [] },
  })
  expect(acceptSuggestions<'character'>(state, suggestions)).toEqual({
    traits: ['guarded', 'loyal'],
    visualIdentity: { eyes: 'green', color_palette: ['rust'], hair: 'grey' },
  })
})
