/*
 * Runs inferDirectionSuggestions against one fixed shot and two characters and compares the rows
 * that come out. The first table expects a single row for each inference, with its wording and its
 * exact patch. The last one expects no row at all. Between them, a test follows a movement word to
 * the path it is stored as.
 */
import { expect, test } from 'vitest'
import { inferDirectionSuggestions } from './infer-direction'
import type { Shot } from './shot'
import type { InferredShotSuggestion } from './shot-suggestion'

/**
 * Only lighting is in force. Its soft key quality therefore has to survive a new suggestion, while
 * the old lens notes must not turn up in a new lens patch.
 */
const shot: Shot = {
  id: 's1',
  scene_id: 'scene',
  semantic_version: 4,
  normalized_directing_fields: ['lighting'],
  lens_intent: { v: 1, notes: 'from before the lens was chosen' },
  lighting_intent: { v: 1, key_quality: { key: 'soft' } },
  performance_intents: [
    { entity_id: 'mara', action_note: 'waits', emotion_note: 'afraid' },
    { action_note: 'all hum' },
  ],
}
/**
 * Ben has no intent in the shot, so a suggestion for him is added after those already there.
 */
const characters = [
  { id: 'mara', name: 'Mara' },
  { id: 'ben', name: 'Ben' },
]

const infer = (inferred: InferredShotSuggestion) => inferDirectionSuggestions(inferred, shot, characters)

test.each<[InferredShotSuggestion, string, unknown]>([
  [{ shotSize: 'Medium' }, 'Medium', { key: 'medium' }],
  [{ shotType: 'Close-up' }, 'Close-up', { key: 'close_up' }],
  [{ lens: '35mm' }, '35mm', { intent: { v: 1, focal_length_mm: 35 } }],
  [{ lens: '50mm anamorphic' }, '50mm anamorphic', { intent: { v: 1, notes: '50mm anamorphic' } }],
  [{ focus: 'Shallow focus' }, 'Shallow focus', { intent: { v: 1, depth_intent: { key: 'shallow' } } }],
  [{ composition: 'deep' }, 'deep', { intent: { v: 1, depth_layering: { key: 'deep' } } }],
  [
    { lighting: 'Candles', contrast: 'high' },
    'Candles · high contrast',
    { intent: { v: 1, key_quality: { key: 'soft' }, notes: 'Candles', contrast: { key: 'high' } } },
  ],
  [
    {
      characterDirection: [
        { entity_id: 'mara', action_note: 'runs' },
        { entity_id: 'ben', emotion_note: 'calm' },
      ],
    },
    'Mara: runs\nBen: calm',
    {
      intents: [
        { entity_id: 'mara', action_note: 'runs', emotion_note: 'afraid' },
        { action_note: 'all hum' },
        { entity_id: 'ben', emotion_note: 'calm' },
      ],
    },
  ],
])('%j', (inferred, value, patch) => {
  expect(infer(inferred)).toMatchObject([{ value, patch }])
  // The match above lets extra fields of a patch pass. This one catches them, such as old lens
  // notes carried over.
  expect(infer(inferred)[0]?.patch).toEqual(patch)
})

const path = (inferred: InferredShotSuggestion) =>
  (infer(inferred)[0]?.patch?.intent as { path: unknown } | undefined)?.path

// "Dolly" is first widened to "Slow dolly in", whose key is dolly_in. The detail, when there is
// one, is used in its place.
test('a camera’s own words come before the short one', () => {
  expect(path({ movement: 'Dolly' })).toEqual({ key: 'dolly_in' })
  expect(path({ movement: 'Dolly', movementDetail: 'Zoom out' })).toEqual({ key: 'zoom_out' })
})

// Covers blank words, a length above 120 and one of zero, a composition without a key, and a
// character who isn't in the list.
test.each<[InferredShotSuggestion]>([
  [{ purpose: '  ', duration: 150, composition: 'chaotic' }],
  [{ duration: 0, characterDirection: [{ entity_id: 'stranger', action_note: 'enters' }] }],
  [{ characterDirection: [{ entity_id: 'mara', action_note: ' ' }] }],
])('%j suggests nothing', (inferred) => {
  expect(infer(inferred)).toEqual([])
})
