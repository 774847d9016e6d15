/*
 * Draws the camera part of a prompt as a grid of compact fields, one for each name in a fixed
 * list. Labels, options and fallback placeholders come from CAMERA_FIELDS, values from the parent,
 * and each edit goes back as field name and text.
 */
import { PROMPT_FIELD_LABEL_CLASS } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { CAMERA_FIELDS } from '@/frontend/lib/making/prompts/camera-fields'
import type { PromptCamera } from '@/frontend/lib/making/prompts/structured-prompts'
import { CompactField, PROMPT_SUBEDITOR_BOX_CLASS } from './compact-field'

/**
 * The order here is the order on screen. The const assertion keeps the names literal, so they can
 * index both CAMERA_FIELDS and the camera.
 */
const fields = ['angle', 'lens', 'distance', 'fNumber', 'focus', 'iso'] as const

interface PromptCameraEditorProps {
  camera?: Partial<PromptCamera>
  onFieldChange: (field: keyof PromptCamera, text: string) => void
  anglePlaceholder?: string
  distancePlaceholder?: string
  focusPlaceholder?: string
}

export function PromptCameraEditor({
  camera = {},
  onFieldChange,
  anglePlaceholder = 'Eye-level',
  distancePlaceholder = 'Close-up',
  focusPlaceholder = text('Sharp focus on subject'),
}: PromptCameraEditorProps) {
  const copy = useStudioCopy()
  // Only these three can be set by the host. The others, such as lens, find nothing here and use
  // the placeholder in CAMERA_FIELDS.
  const placeholders: Partial<PromptCamera> = {
    angle: anglePlaceholder,
    distance: distancePlaceholder,
    focus: focusPlaceholder,
  }
  return (
    <fieldset className="flex flex-col gap-1.5">
      <legend className={`mb-1.5 ${PROMPT_FIELD_LABEL_CLASS}`}>{copy('Camera')}</legend>
      <div className={`grid-cols-2 sm:grid-cols-3 ${PROMPT_SUBEDITOR_BOX_CLASS}`}>
        {fields.map((field) => {
          // Options are passed on for a combobox alone; other controls get undefined.
          const { label, placeholder, control, options } = CAMERA_FIELDS[field]
          return (
            <CompactField
              key={field}
              label={label}
              placeholder={placeholders[field] ?? placeholder}
              options={control === 'combobox' ? options : undefined}
              value={camera[field]}
              onChange={(event) => onFieldChange(field, event.target.value)}
            />
          )
        })}
      </div>
    </fieldset>
  )
}
