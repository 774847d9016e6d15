/*
 * Draws the form for one structured video prompt, all of it in words. The state hook turns value
 * and template into the prompt shown and reports changes through onChange; this component only
 * binds its handlers to fields. Scene and camera have handlers of their own, while the remaining
 * fields go through one handler by name. Clearing and the knowledge of whether there is content
 * are passed on to the buttons in the card's title.
 */
import type { ReactNode } from 'react'
import { usePromptCardHeaderActions } from '@/frontend/components/making/prompt-fields/prompt-card-header-actions'
import { PROMPT_FIELD_LABEL_CLASS } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import {
  CAMERA_MOVEMENTS,
  COLOR_GRADING_OPTIONS,
  PACING_OPTIONS,
} from '@/frontend/lib/making/prompts/clip-form-options'
import type { StructuredVideoPrompt } from '@/frontend/lib/making/prompts/structured-prompts'
import { CompactField, PROMPT_SUBEDITOR_BOX_CLASS } from './compact-field'
import { PromptCameraEditor } from './prompt-camera-editor'
import { SceneField } from './scene-field'
import { useStructuredVideoPromptState } from './use-structured-video-prompt-state'

interface StructuredVideoPromptEditorProps {
  /**
   * May be missing or null; either is passed to the state hook as it is, and the fields show
   * whatever prompt the hook returns.
   */
  value?: StructuredVideoPrompt | null
  onChange: (prompt: StructuredVideoPrompt) => void
  template?: string
  /** Takes the buttons for the title of the card around the form. */
  onHeaderActions?: (actions: ReactNode) => void
  /**
   * This and the two props below are not used by the form itself. They travel in card to the
   * header actions.
   */
  onSave?: () => void
  onInsertContext?: () => void
  canInsertContext?: boolean
}

/** One clip, field by field. */
export function StructuredVideoPromptEditor({
  value,
  onChange,
  template,
  ...card
}: StructuredVideoPromptEditorProps) {
  const copy = useStudioCopy()
  // The only source of what the fields show. An edit goes through its handlers and comes back as a
  // new prompt, so the component needs no state.
  const state = useStructuredVideoPromptState({ structuredValue: value, template, onChange })
  const { prompt, handleFieldChange, handleClear, hasContent } = state
  // Called for its effect, as nothing is returned to draw. handleClear and hasContent come from
  // the state hook, so that hook has to run first.
  usePromptCardHeaderActions({ ...card, onClear: handleClear, hasContent })

  // Supplies value and onChange for a CompactField. Spreading field('pacing') shows prompt.pacing
  // and sends a typed "Fast" on as handleFieldChange('pacing', 'Fast'). Names are limited to those
  // the handler accepts.
  const field = (name: Parameters<typeof handleFieldChange>[0]) => ({
    value: prompt[name],
    onChange: ({ target }: { target: { value: string } }) => handleFieldChange(name, target.value),
  })
  return (
    <div className="flex flex-col gap-4">
      <SceneField
        scene={prompt.scene}
        placeholder={text('Action description')}
        onChange={state.handleSceneChange}
      />
      <fieldset>
        <legend className={`mb-1.5 ${PROMPT_FIELD_LABEL_CLASS}`}>{copy('Movement')}</legend>
        <div className={`sm:grid-cols-2 ${PROMPT_SUBEDITOR_BOX_CLASS}`}>
          <CompactField
            label={text('Primary movement')}
            placeholder="Tracking Shot"
            options={CAMERA_MOVEMENTS}
            {...field('movement')}
          />
          <CompactField
            label={text('Further movement')}
            placeholder={text('Slow zoom in')}
            {...field('secondaryMovement')}
          />
        </div>
      </fieldset>
      <div className="grid gap-3 sm:grid-cols-2">
        <CompactField
          label={text('Pacing')}
          placeholder="Slow burn"
          options={PACING_OPTIONS}
          {...field('pacing')}
        />
        <CompactField
          label={text('Color grading')}
          placeholder="Teal and orange"
          options={COLOR_GRADING_OPTIONS}
          {...field('colorGrading')}
        />
      </div>
      <PromptCameraEditor
        camera={prompt.camera}
        onFieldChange={state.handleCameraFieldChange}
        anglePlaceholder="Low angle"
        focusPlaceholder={text('Rack focus to subject')}
      />
      <div className="grid gap-3 sm:grid-cols-2">
        <CompactField label={text('Framing')} placeholder={text('Wide shot')} {...field('framing')} />
        <CompactField
          label={text('Effects')}
          placeholder={text('Lens flare, motion blur')}
          {...field('effects')}
        />
      </div>
    </div>
  )
}
