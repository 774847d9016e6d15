/*
 * Draws picture cards for chosen parts of a camera, such as angle or lens. The caller's `parts`
 * decides which groups appear and how each is described, while the table here supplies the label,
 * options and kind. Each choice is merged into a copy of the camera, so separate sets of cards can
 * edit the same camera without losing one another's values.
 */
import { ChoiceCardGroup } from '@/frontend/components/making/prompt-fields/choice-card-group'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import {
  CAMERA_ANGLE_OPTIONS,
  F_NUMBER_CHOICES,
  FOCUS_CHOICES,
  ISO_CHOICES,
  LENS_CHOICES,
} from '@/frontend/lib/making/prompts/camera-choices'
import type { PromptCamera } from '@/frontend/lib/making/prompts/structured-prompts'

/** The parts of a camera that are chosen from pictures. */
const groups = {
  angle: { kind: 'angle', label: text('Angle'), options: CAMERA_ANGLE_OPTIONS },
  lens: { kind: 'lens', label: text('Lens'), options: LENS_CHOICES },
  focus: { kind: 'focus', label: text('Focus'), options: FOCUS_CHOICES },
  fNumber: { kind: 'aperture', label: text('F-number'), options: F_NUMBER_CHOICES },
  iso: { kind: 'iso', label: text('ISO'), options: ISO_CHOICES },
} as const

/**
 * Kept beside the cards so that forms showing the angle can share one wording.
 */
export const angleDescription = text('Where is the camera compared with the subject?')

interface CameraChoicesProps {
  camera?: Partial<PromptCamera>
  onChange: (camera: Partial<PromptCamera>) => void
  /** Those to show, each with what it does. */
  parts: Partial<Record<keyof typeof groups, string>>
}

/**
 * Cards follow the key order of `parts`. `Object.entries` widens keys to plain strings, hence the
 * cast back to the table's keys. A part not yet chosen is passed as an empty string, and an absent
 * camera starts as an empty object.
 */
export function CameraChoices({ camera = {}, onChange, parts }: CameraChoicesProps) {
  const copy = useStudioCopy()
  return (Object.entries(parts) as [keyof typeof groups, string][]).map(([part, description]) => (
    <ChoiceCardGroup
      key={part}
      {...groups[part]}
      label={copy(groups[part].label)}
      description={copy(description)}
      value={camera[part] ?? ''}
      onChange={(value) => onChange({ ...camera, [part]: value })}
    />
  ))
}
