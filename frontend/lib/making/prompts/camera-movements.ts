/*
 * Holds what a clip's prompt can be given for its camera: a list of moves and a shorter list of
 * feels. A move's `value` is the English text that goes into the prompt, and
 * `VIDEO_DIRECTION_OPTIONS.movement` suggests the same values through `valuesOf`. A feel's `value`
 * is a code for `cameraMode`, which the prompt writer turns into a sentence. The two act
 * differently: a move alone leaves the clip's prompt in running sentences, while a feel counts as
 * directing and puts the prompt into sections.
 */
import { text } from '@/frontend/lib/language/text'
import type { PreviewChoice } from './choices'
import type { StructuredVideoPrompt } from './structured-prompts'

/** Each shows the clip that its key names below `/cinematography/`. */
export const CAMERA_MOVEMENT_OPTIONS: readonly PreviewChoice[] = [
  {
    value: 'Slow dolly in',
    previewKey: 'dolly',
    description: text('Camera advances; near objects grow faster.'),
  },
  {
    value: 'Handheld push',
    previewKey: 'handheld',
    description: text('A forward move with natural camera shake.'),
  },
  {
    value: 'Orbit around subject',
    previewKey: 'orbit',
    description: text('Camera circles while keeping the subject framed.'),
  },
  {
    value: 'Crane up',
    previewKey: 'crane',
    description: text('Camera rises to reveal more of the scene.'),
  },
  {
    value: 'Tracking shot',
    previewKey: 'tracking',
    description: text('Camera travels sideways with the subject.'),
  },
  {
    value: 'Static locked-off',
    previewKey: 'static',
    description: text('Camera remains fixed in place.'),
  },
  { value: 'Whip pan', previewKey: 'whip', description: text('A rapid turn sweeps to a new view.') },
  {
    value: 'Steadicam follow',
    previewKey: 'steadicam',
    description: text('Stabilized camera follows the walking subject.'),
  },
  {
    value: 'Zoom in',
    previewKey: 'zoom',
    description: text('Lens magnifies from a fixed camera position.'),
  },
  {
    value: 'Pull back reveal',
    previewKey: 'pullback',
    description: text('Camera retreats to reveal the surroundings.'),
  },
  {
    value: 'Pan left',
    previewKey: 'pan',
    description: text('Fixed camera turns left across the scene.'),
  },
  {
    value: 'Tilt up',
    previewKey: 'tilt',
    description: text('Fixed camera turns upward to reveal height.'),
  },
  {
    value: 'Dolly out',
    previewKey: 'dollyout',
    description: text('Camera moves backward, changing perspective.'),
  },
  {
    value: 'Zoom out',
    previewKey: 'zoomout',
    description: text('Lens widens from a fixed camera position.'),
  },
]

interface CameraFeel {
  /**
   * Taken from the prompt's own type, so the compiler rejects a feel that `cameraMode` can't hold.
   */
  value: NonNullable<StructuredVideoPrompt['cameraMode']>
  /**
   * Translated for display, while the code is what the prompt stores: "Settled" is shown, `settle`
   * is kept.
   */
  label: string
  description: string
}

export const CAMERA_FEEL_OPTIONS: readonly CameraFeel[] = [
  { value: 'settle', label: text('Settled'), description: text('Gentle movement, then hold the frame.') },
  {
    value: 'kinetic',
    label: text('Kinetic'),
    description: text('Motivated, restless movement for action.'),
  },
]
