/*
 * Lets a person write the scene and pick style and lighting beside it, all three being fields of
 * the one prompt shared through the image prompt context. Typing and picking both go through
 * handlePromptFieldChange, so other parts of the studio that read the prompt see the same words.
 * The output controls and the NSFW badge sit in the footer of the text area. Submitting from the
 * text area ends in onGenerate, provided that generating is possible.
 */
import { type ReactNode, useId } from 'react'
import { Combobox } from '@/frontend/components/making/prompt-fields/combobox'
import { useExpandablePromptTextarea } from '@/frontend/components/making/prompt-fields/expandable-prompt-textarea'
import { EXPANDED_PROMPT_HEIGHT_CLASS } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { PromptNsfwBadge } from '@/frontend/components/making/prompt-fields/prompt-nsfw-badge'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { IMAGE_DIRECTION_OPTIONS } from '@/frontend/lib/making/prompts/direction-options'
import { ImageOutputControls } from './image-output-controls'
import { useImageStudioPrompt } from './image-prompt'

/** What the next picture shows, and the two choices that change it most. */
export function ImagePromptArea({
  onGenerate,
  canGenerate = true,
}: {
  onGenerate: () => void
  /**
   * Holds back submits from the text area; the fields stay editable while it is false.
   */
  canGenerate?: boolean
}) {
  const copy = useStudioCopy()
  const { prompt, handlePromptFieldChange } = useImageStudioPrompt()
  const { setNsfwWarningAction } = useGenerationContext()
  // Fields not yet set become empty strings, so the inputs have a string value from the first
  // render on.
  const { scene = '', style = '', lighting = '' } = prompt
  // The hook hands back two pieces, the inline text area and the larger editor, and both have to
  // be rendered below for expanding to work.
  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    value: scene,
    onChange: (words) => handlePromptFieldChange('scene', words),
    placeholder: text('Describe the picture: who or what is in it, where, the light, the mood.'),
    className: `min-h-28 ${EXPANDED_PROMPT_HEIGHT_CLASS}`,
    expandTooltip: text('Open a larger editor'),
    startsFocused: true,
    footerControls: (
      <>
        <ImageOutputControls />
        <PromptNsfwBadge text={scene} setNsfwWarningAction={setNsfwWarningAction} />
      </>
    ),
    // Checked at the moment of submitting: while canGenerate is false the submit is dropped and
    // the words stay in the prompt.
    onSubmit: () => {
      if (canGenerate) onGenerate()
    },
  })
  return (
    <>
      {textarea}
      {fullscreenModal}
      <div role="group" aria-label={copy('Quick direction')} className="grid grid-cols-2 gap-3">
        <QuickSelect
          label={copy('Style')}
          placeholder={copy('Choose a style')}
          options={IMAGE_DIRECTION_OPTIONS.style.options}
          value={style}
          onChange={(words) => handlePromptFieldChange('style', words)}
        />
        <QuickSelect
          label={copy('Lighting')}
          placeholder={copy('Choose lighting')}
          options={IMAGE_DIRECTION_OPTIONS.lighting.options}
          value={lighting}
          onChange={(words) => handlePromptFieldChange('lighting', words)}
        />
      </div>
    </>
  )
}

/**
 * A labelled combobox that reports plain words: the change event is unwrapped here, so callers can
 * pass the text on to a prompt field.
 */
function QuickSelect({
  label,
  onChange,
  ...field
}: {
  label: ReactNode
  placeholder: string
  options: readonly string[]
  value: string
  onChange: (words: string) => void
}) {
  // Two of these stand side by side. An id per instance ties each label to its own field, where a
  // fixed one would be used twice on the page.
  const id = useId()
  return (
    <div className="flex min-w-0 flex-col gap-1.5">
      <label htmlFor={id} className="text-ui-12 font-medium text-ink-2">
        {label}
      </label>
      <Combobox
        id={id}
        {...field}
        onChange={(event) => onChange(event.target.value)}
        className="h-9 text-ui-13"
      />
    </div>
  )
}
