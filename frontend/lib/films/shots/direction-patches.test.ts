/*
 * Checks that labels turned into stored patches come back from shownCamera as the same labels, for
 * listed choices and free wording alike. Further cases pin the exact movement intents, the shapes
 * of an empty choice, and what is shown when an intent isn't in force. Plain objects go in and
 * come out, so no service has to be stood in for.
 */
import { describe, expect, test } from 'vitest'
import { CAMERA_ANGLE_OPTIONS, SHOT_DISTANCES } from '@/frontend/lib/making/prompts/camera-choices'
import { CAMERA_MOVEMENT_OPTIONS } from '@/frontend/lib/making/prompts/camera-movements'
import { anglePatch, depthIntent, framingPatch, movementPatch, shownCamera } from './direction-patches'
import type { ShotIntents } from './shot-intents'

/**
 * Puts three families in force. Without it, shownCamera would pass over the intents below and
 * their labels would come back empty.
 */
const all: ShotIntents = { normalized_directing_fields: ['camera', 'lens', 'movement'] }

test('what was chosen is shown as it was chosen', () => {
  for (const label of [...SHOT_DISTANCES, 'Over the shoulder']) {
    // Framing is read without asking which families are in force, so the shot here doesn't need
    // the list. The cast only satisfies the types: a known label gives its own key, such as
    // close_up.
    const { key, custom_label } = framingPatch(label) as { key: 'custom'; custom_label?: string }
    expect(shownCamera({ shot_size: key, shot_size_custom: custom_label }).framing).toBe(label)
  }
  for (const label of [...CAMERA_ANGLE_OPTIONS.map(({ value }) => value), 'From the ceiling']) {
    expect(shownCamera({ ...all, camera_intent: anglePatch(label) }).angle).toBe(label)
  }
  for (const label of [...CAMERA_MOVEMENT_OPTIONS.map(({ value }) => value), 'Falls with the glass']) {
    expect(shownCamera({ ...all, movement_intent: movementPatch(label).intent }).movement).toBe(label)
  }
  const depth_intent = depthIntent('Shallow focus')
  expect(shownCamera({ ...all, lens_intent: { depth_intent, focal_length_mm: 35 } })).toMatchObject({
    focus: 'Shallow focus',
    lens: '35mm',
  })
})

// Whip pan has no key among the paths, yet has a speed and behavior of its own. Pull back reveal
// has neither, and falls to moderate and smooth.
test.each([
  ['Whip pan', { key: 'custom', custom_label: 'Whip pan' }, 'fast', 'kinetic'],
  ['Static locked-off', { key: 'static' }, 'slow', 'locked'],
  ['Slow dolly in', { key: 'dolly_in' }, 'slow', 'smooth'],
  ['Handheld push', { key: 'handheld' }, 'moderate', 'organic'],
  ['Pull back reveal', { key: 'custom', custom_label: 'Pull back reveal' }, 'moderate', 'smooth'],
])('%s moves along %j, %s and %s', (label, path, speed, behavior) => {
  const intent = { v: 1, path, speed: { key: speed }, behavior: { key: behavior } }
  expect(movementPatch(label)).toEqual({ intent })
})

test('nothing chosen leaves it to the direction', () => {
  expect([framingPatch(''), anglePatch(''), depthIntent(''), movementPatch('')]).toEqual([
    { key: null },
    { angle: null },
    null,
    { intent: null },
  ])
})

describe('what is shown of a camera', () => {
  // Only the lens is in force, and the shot has no lens intent, so the angle and the zoom are
  // passed over. Framing falls back to shot_type because there is no shot_size.
  test('intents that aren’t in force say nothing, and the older words on movement hold', () => {
    const camera = shownCamera({
      normalized_directing_fields: ['lens'],
      camera_intent: anglePatch('Low'),
      movement_intent: movementPatch('Zoom in').intent,
      movement: 'creeps forward',
      shot_type: 'two_shot',
    })
    expect(camera).toEqual({
      framing: 'two shot',
      angle: '',
      focus: '',
      lens: '',
      movement: 'creeps forward',
    })
  })

  // 8 isn't the 12 degrees that are called Dutch, so the angle keeps its label and the tilt is
  // added.
  test('a tilt that has no name is told', () => {
    const camera_intent = { angle: { key: 'eye_level', roll_degrees: 8 } } as const
    expect(shownCamera({ ...all, camera_intent }).angle).toBe('Eye-level · 8° tilt')
  })
})
