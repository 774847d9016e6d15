/*
 * Checks which shot is seen while a sequence plays, after it stops, and when it is at rest.
 */
import { expect, test } from 'vitest'
import { firstView, sequenceView, shownShotId } from './sequence-view'

const shotIds = ['a', 'b', 'c']

test('a sequence plays from its first shot to its last, and stays where it stops', () => {
  let view = sequenceView({ ...firstView, chosenId: 'c' }, { type: 'play' })
  // It reads `view` at each call, so it follows the assignments below. While playing, neither the
  // chosen c nor the requested b counts.
  const shown = () => shownShotId({ view, shotIds, requestedId: 'b' })
  expect(shown()).toBe('a')
  view = sequenceView(view, { type: 'advance', shotIds })
  expect([shown(), view.playback.step]).toEqual(['b', 2])

  const stopped = sequenceView(view, { type: 'stop', shotIds })
  expect(stopped).toMatchObject({ chosenId: 'b', playback: { active: false } })

  // The first advance reaches c; the second finds no shot after it and stops there, with c now
  // chosen.
  view = sequenceView(sequenceView(view, { type: 'advance', shotIds }), { type: 'advance', shotIds })
  expect([shown(), view.playback.active]).toEqual(['c', false])
})

test.each([
  ['the shot that the address names', undefined, 'b', 'b'],
  ['one that was just chosen, before the address follows', 'c', 'b', 'c'],
  ['the first one when neither is there', 'gone', 'unknown', 'a'],
])('%s is shown', (_rule, chosenId, requestedId, expected) => {
  expect(shownShotId({ view: { ...firstView, chosenId }, shotIds, requestedId })).toBe(expected)
})
