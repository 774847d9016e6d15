/*
 * Describes how each part of a prompt's camera is entered and worded, and joins the parts that are
 * filled in to one clause. The same table gives the options of the inputs and the words of the
 * prompt, so a change to a field's `write` changes the clause as well.
 */
import { text } from '@/frontend/lib/language/text'
import { CAMERA_ANGLES, F_NUMBER_OPTIONS, ISO_OPTIONS, LENS_OPTIONS, SHOT_DISTANCES } from './camera-choices'
import { IMAGE_DIRECTION_OPTIONS } from './direction-options'
import { type PromptFields, withWords, writeField } from './prompt-field'
import type { PromptCamera } from './structured-prompts'

export const CAMERA_FIELDS: PromptFields<PromptCamera> = {
  angle: {
    label: text('Angle'),
    control: 'combobox',
    options: CAMERA_ANGLES,
    placeholder: 'Eye-level',
    write: withWords('', ' angle'),
  },
  lens: {
    label: text('Lens'),
    control: 'combobox',
    options: LENS_OPTIONS,
    placeholder: '50mm',
    write: withWords('', ' lens'),
  },
  distance: {
    label: text('Distance'),
    control: 'combobox',
    options: SHOT_DISTANCES,
    placeholder: 'Close-up',
    write: withWords('', ' distance'),
  },
  fNumber: {
    label: text('F-number'),
    control: 'combobox',
    options: F_NUMBER_OPTIONS,
    placeholder: 'f/2.8',
  },
  focus: { label: text('Focus'), control: 'line', ...IMAGE_DIRECTION_OPTIONS.focus },
  iso: {
    label: text('ISO'),
    control: 'combobox',
    options: ISO_OPTIONS,
    placeholder: '400',
    write: withWords('ISO '),
  },
}

/**
 * The order of the table is the order in the clause: angle, lens, distance, F-number, focus, ISO.
 */
const keys = Object.keys(CAMERA_FIELDS) as (keyof PromptCamera)[]

/** "Shot with Low angle, 35mm lens …", or nothing. */
export function cameraClause(camera: Partial<PromptCamera>): string {
  // Parts that come out empty are dropped before joining, so no comma is left beside a gap: 'Low'
  // and ISO '400' alone give "Shot with Low angle, ISO 400".
  const parts = keys.map((key) => writeField(CAMERA_FIELDS, camera as PromptCamera, key)).filter(Boolean)
  return parts.length > 0 ? `Shot with ${parts.join(', ')}` : ''
}
