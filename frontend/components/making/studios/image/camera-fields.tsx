/*
 * Shows the camera part of the shared image prompt: angle and distance first, then lens, focus and
 * exposure in folds. The choice cards are all drawn by one component from a table, and each choice
 * is written straight back to the prompt's camera object.
 */
import { ChoiceCardGroup } from '@/frontend/components/making/prompt-fields/choice-card-group'
import { Fold } from '@/frontend/components/making/prompt-fields/fold'
import { ShotDistancePicker } from '@/frontend/components/making/prompt-fields/shot-distance-picker'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { CAMERA_ANGLE_OPTIONS } from '@/frontend/lib/making/prompts/camera-choices'
import { F_NUMBERS, FOCUSES, ISO_VALUES, LENSES } from './camera-effects'
import { Intro } from './direction-text'
import { useImageStudioPrompt } from './image-prompt'

/**
 * Each key doubles as the name of the camera field that is read and written, so renaming one
 * changes where the choice is stored. The kind is separate from it: fNumber, for one, uses the
 * kind 'aperture'. With as const the kinds stay literal types instead of widening to string.
 */
const groups = {
  angle: {
    kind: 'angle',
    label: text('Angle'),
    description: text('Where is the camera compared with the subject?'),
    options: CAMERA_ANGLE_OPTIONS,
  },
  lens: {
    kind: 'lens',
    label: text('Lens'),
    description: text('Shorter lenses see more of the scene; longer lenses see less.'),
    options: LENSES,
  },
  focus: {
    kind: 'focus',
    label: text('Focus'),
    description: text('Choose what stays sharp in the image.'),
    options: FOCUSES,
  },
  fNumber: {
    kind: 'aperture',
    label: text('F-number'),
    description: text('A lower number lets in more light and gives a shallower focus.'),
    options: F_NUMBERS,
  },
  iso: {
    kind: 'iso',
    label: text('ISO'),
    description: text('Higher ISO brightens dark scenes and adds grain.'),
    options: ISO_VALUES,
  },
} as const

/**
 * Leads with angle and distance, while the optional settings sit in a fold that starts open, with
 * exposure in a second fold inside it.
 */
export function CameraFields() {
  const copy = useStudioCopy()
  const { prompt, handleCameraFieldChange } = useImageStudioPrompt()
  // A prompt without a camera is read as an empty one, so its fields can be looked up without a
  // check.
  const { camera = {} } = prompt
  // Counts just the settings inside the fold. With a lens chosen the summary reads "Lens, focus &
  // exposure · Configured"; an angle or a distance alone adds nothing.
  const isConfigured = camera.lens || camera.fNumber || camera.iso || camera.focus
  return (
    <>
      <Intro>
        {copy('Start with where the camera sits and how close it is. Lens and exposure are optional.')}
      </Intro>
      <CameraPart part="angle" />
      <ShotDistancePicker
        value={camera.distance ?? ''}
        onChange={(distance) => handleCameraFieldChange('distance', distance)}
      />
      <Fold
        defaultOpen
        summary={[copy('Lens, focus & exposure'), ...(isConfigured ? [copy('Configured')] : [])].join(' · ')}
      >
        <CameraPart part="lens" />
        <CameraPart part="focus" />
        <Fold summary={copy('Exposure controls')}>
          <CameraPart part="fNumber" />
          <CameraPart part="iso" />
        </Fold>
      </Fold>
    </>
  )
}

/**
 * Draws one entry of the table as a group of cards. It reads the prompt itself, so the caller
 * names the part and nothing more.
 */
function CameraPart({ part }: { part: keyof typeof groups }) {
  const copy = useStudioCopy()
  const { prompt, handleCameraFieldChange } = useImageStudioPrompt()
  // Label and description are taken out because they have to pass through copy first. What
  // remains, kind and options, is spread onto the group as it is.
  const { label, description, ...group } = groups[part]
  return (
    <ChoiceCardGroup
      {...group}
      label={copy(label)}
      description={copy(description)}
      value={prompt.camera?.[part] ?? ''}
      onChange={(value) => handleCameraFieldChange(part, value)}
    />
  )
}
