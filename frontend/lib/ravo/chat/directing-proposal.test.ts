/*
 * Pins down the wording and fallbacks with which directing proposals are shown, the conditions for
 * a Shot link, and what is read from a refused request. The cases call the helpers directly,
 * without a page or a server.
 */
import { expect, test } from 'vitest'
import { ApiError } from '@/frontend/lib/api/api-client'
import {
  describeDeliveryOutlook,
  describeProposalValue,
  directShotHref,
  proposalPathLabel,
  readProposalApplyError,
} from './directing-proposal'

// The third row loses `id` and `v` by name and `provenance_kind` by its beginning, so only the key
// is left; in the fifth every field is hidden, which reads like an unset value.
test.each<[unknown, string]>([
  [{ statement: 'Low angle', strength: 'strong' }, 'Low angle (strong)'],
  [{ statement: ' Low angle ', strength: 'present' }, 'Low angle'],
  [{ key: 'close_up', id: 'x', v: 1, provenance_kind: 'ravo' }, 'Close up'],
  [{ key: 'eye_level', roll_degrees: 12 }, 'Eye level · roll degrees: 12'],
  [{ target_id: 'x' }, 'Not set'],
  [[85, true, null], '85, On, Not set'],
  [[], 'None'],
  [0, '0'],
])('%j is described as “%s”', (value, described) => {
  expect(describeProposalValue(value)).toBe(described)
})

test('paths and support are put into words', () => {
  expect(proposalPathLabel('camera_intent.angle_key')).toBe('Camera intent › Angle key')
  expect(describeDeliveryOutlook({ semantic_path: 'movement', support: 'clips_only' })).toBe(
    'Movement · clips only',
  )
  expect(describeDeliveryOutlook({})).toBe('Generation support · advisory')
})

test('a Shot is only linked where its scene has the storyboard', () => {
  const place = { universeId: 'u', projectId: 'm', sceneId: 's', storyboardId: 'b', shotId: 'a&b' }
  expect(directShotHref(place, [{ id: 'b' }])).toBe(
    '/studio/universes/u/movies/m/scenes/s/storyboards/b?view=direct&shot=a%26b',
  )
  // An empty list of storyboards stands for a scene without this one, so no link is given.
  expect(directShotHref(place, [])).toBeUndefined()
})

test('a refused proposal says why, and what became of it', () => {
  const data = { rebase_disposition: 'rebase_safe' }
  expect(
    readProposalApplyError(new ApiError('Conflict', 409, '/', { message: 'It changed.', data })),
  ).toEqual({
    result: data,
    message: 'It changed.',
  })
  // Empty details hold no message, so the error's own is used.
  expect(readProposalApplyError(new ApiError('Conflict', 409, '/', {})).message).toBe('Conflict')
  expect(readProposalApplyError(undefined)).toEqual({ message: 'The proposal could not be applied.' })
})
