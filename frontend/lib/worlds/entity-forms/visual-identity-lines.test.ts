/*
 * Pins down how free descriptions and structured looks become the short texts that tell how an
 * entity is drawn. The cases run from cleaning a description, through picking out the appearance,
 * to whole summaries and prompt lines. The expected strings are exact, so punctuation, letter case
 * and cut lengths are part of what is checked.
 */
import { expect, test } from 'vitest'
import { sanitizeDescription } from '@/frontend/lib/values/sanitize-description'
import { extractAppearanceSummary } from './appearance-summary'
import {
  buildEntityVisualSummary,
  buildItemPromptLine,
  type DescribedEntity,
  formatVisualIdentityLines,
} from './visual-identity-lines'

// List numbers go, but `1920s`, `3D-printed` and `1984` must survive although they start with
// digits.
test.each([
  ['- **Mood**: calm', '**Mood**: calm'],
  ['1. **Bold**\n*Ital*', 'Bold Ital'],
  ['1) 1920s city\n3D-printed mask\n1984', '1920s city 3D-printed mask 1984'],
  ['**Mara** is a smith\n* Tall\n*Calm*', '**Mara** is a smith Tall Calm'],
  ['__x__\n_y_', 'x y'],
  ['1. First\r\n2) Second', 'First Second'],
  ['# Title\n---\nPanel 12 shows the gate\nText', 'Title Text'],
  ['(Mood) calm', 'Mood: calm'],
  [null, ''],
])('%j is told as %j', (description, line) => {
  expect(sanitizeDescription(description)).toBe(line)
})

// Lines under an appearance heading win over the rest, and without any such hint the whole text
// serves. The last case is cut to 400 characters, the ellipsis included.
test.each([
  ['## Appearance\n- **Tall**\n- Red coat\n## Past\nSailor', 'Tall. Red coat'],
  ['Her appearance:\n\n  - Grey eyes\n  - Limps\nShe waits.', 'Grey eyes. Limps'],
  ['Born at sea.\n**Wearing**: oilskin\n- Look: tired', 'Wearing: oilskin. Look: tired'],
  ['She waits.\nAlways.', 'She waits. Always.'],
  ['a'.repeat(500), `${'a'.repeat(399)}…`],
])('of %j it says how somebody looks', (description, summary) => {
  expect(extractAppearanceSummary(description)).toBe(summary)
})

const palette = ['red', 'blue', 'grey', 'gold', 'black']

// A scene leaves out its name, and a kind that isn't known returns the description with its list
// mark still there. An own place type replaces `custom`.
test.each<[string, DescribedEntity, string]>([
  ['character', { name: 'Ada', visual_identity: { hair: 'silver braid' } }, 'Ada. Hair/fur: silver braid'],
  ['character', { name: 'Ada', description: 'Keeps the lamps.' }, 'Ada. Keeps the lamps.'],
  ['character', { name: 'Ada', role: 'LEAD', archetype: 'Rebel' }, 'Ada. lead, Rebel'],
  [
    'item',
    { name: 'Ring', material: 'tin', visual_identity: { color_palette: palette } },
    'Ring. Material: tin; Palette: red, blue, grey, gold, black',
  ],
  [
    'place',
    { name: 'Quay', place_type: 'custom', custom_place_type: 'Harbour', population: 'mega_city' },
    'Quay. harbour, mega city population',
  ],
  ['scene', { name: 'Dawn', description: '* Fog' }, 'Fog'],
  ['other', { name: 'It', description: '* Fog' }, '* Fog'],
])('a %s is drawn from %j', (kind, entity, summary) => {
  expect(buildEntityVisualSummary(entity, kind)).toBe(summary)
})

test('a prompt line names four colours at most', () => {
  // The same five colours appear in full in the summary above; here black falls away.
  const item = {
    name: 'Ring',
    category: 'custom',
    rarity: 'rare',
    visual_identity: { color_palette: palette },
  }
  expect(buildItemPromptLine(item)).toBe('Ring. custom..., rare. palette: red, blue, grey, gold')
})

test('a record of another client, with nothing where looks belong, is drawn by what it says', () => {
  // The cast lets through what the type forbids: a plain string for traits and a number for
  // rarity.
  const ring = { name: 'Ring', traits: 'cursed', rarity: 3, visual_identity: null, description: null }
  expect(buildEntityVisualSummary(ring as unknown as DescribedEntity, 'item')).toBe('Ring. 3. traits: cursed')
})

test('long looks are cut, those of just the right length stay whole', () => {
  // At 1000 characters nothing is cut; at 1001 the result is 999 and an ellipsis, which makes 1000
  // again.
  const lines = [1000, 1001].map((length) =>
    formatVisualIdentityLines({ visual_identity: { physical_description: 'a'.repeat(length) } }, 'item'),
  )
  expect(lines).toEqual(['a'.repeat(1000), `${'a'.repeat(999)}…`])
})
