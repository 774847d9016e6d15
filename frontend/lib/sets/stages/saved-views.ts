/*
 * Saves, deletes and recognises camera views without changing the lists passed in. Saving makes
 * the new view active, and shownView then compares that view with the live camera, so moving away
 * hides it without clearing activePresetId.
 */
import type { CameraPathKeyframe } from './camera-path'
import type { CameraBookmarks } from './splat-workspace'
import type { CameraPreset } from './stage-camera'

export type SavedViews = Pick<CameraBookmarks, 'presets' | 'activePresetId'>

/** The camera as it stands. */
type LiveCamera = Pick<CameraPreset, 'position' | 'target' | 'fov'>

const viewOf = ({ position, target, fov }: LiveCamera, id: string, name: string): CameraPreset => ({
  id,
  name,
  position,
  target,
  fov,
  aspectRatio: '16:9',
})

export const keyframeOf = (camera: LiveCamera): CameraPathKeyframe =>
  viewOf(camera, crypto.randomUUID(), 'Keyframe')

export function saveView({ presets }: SavedViews, camera: LiveCamera): SavedViews {
  const view = viewOf(camera, `cam-${crypto.randomUUID()}`, `View ${presets.length + 1}`)
  return { presets: [...presets, view], activePresetId: view.id }
}

/**
 * An unknown viewId removes nothing and leaves the active view as it is.
 */
export const deleteView = ({ presets, activePresetId }: SavedViews, viewId: string): SavedViews => ({
  presets: presets.filter(({ id }) => id !== viewId),
  activePresetId: activePresetId === viewId ? undefined : activePresetId,
})

/** The active view, as long as nobody has looked around since it was chosen. */
export function shownView({ presets, activePresetId }: SavedViews, camera: LiveCamera) {
  // Puts the numbers in one fixed order, so that two cameras can be compared index by index.
  const numbersOf = ({ position, target, fov }: LiveCamera) => [...position, ...target, fov]
  const live = numbersOf(camera)
  const isShown = (view: CameraPreset) =>
    numbersOf(view).every((value, index) => Math.abs(value - (live[index] ?? value)) <= 0.0001)
  // Moving back to within 0.0001 of every number makes the view shown again, since activePresetId
  // was kept.
  return presets.find((view) => view.id === activePresetId && isShown(view))
}
