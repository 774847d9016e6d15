/*
 * Follows saved views through saving, comparing with the live camera and deleting.
 */
import { expect, test } from 'vitest'
import { deleteView, saveView, type SavedViews, shownView } from './saved-views'

const camera = { position: [0, 1.6, 4], target: [0, 1, 0], fov: 50 } as const

test('a view is active until somebody looks around or deletes it', () => {
  const first = saveView({ presets: [] }, camera)
  const views: SavedViews = saveView(first, { ...camera, fov: 35 })
  expect(views.presets.map(({ name }) => name)).toEqual(['View 1', 'View 2'])
  const [one, two] = views.presets
  // A difference of 0.00005 is within the tolerance of 0.0001; the 0.001 on the next line is not.
  expect(shownView(views, { ...camera, fov: 35.00005 })).toBe(two)
  expect(shownView(views, { ...camera, fov: 35, target: [0, 1.001, 0] })).toBeUndefined()
  expect(deleteView(views, one?.id ?? '')).toEqual({ presets: [two], activePresetId: two?.id })
  // Deleting the active view activates no other.
  expect(deleteView(views, two?.id ?? '')).toEqual({ presets: [one], activePresetId: undefined })
})
