import { intentOf, shownCamera } from '../shots/direction-patches'
import type { ShotIntents } from '../shots/shot-intents'

/** How a shot is filmed now, in the few words that a plan has for it. Empty where nothing is said. */
export function currentDirection(shot: ShotIntents) {
  const { angle, lens, movement } = shownCamera(shot)
  const light = intentOf(shot, 'lighting')
  const { key_quality: quality, contrast } = light
  return {
    camera: angle || shot.camera_mode || '',
    lens: lens || shot.lens || '',
    movement,
    lighting: light.notes || quality?.key || contrast?.key || shot.lighting || '',
  }
}
