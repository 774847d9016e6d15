/*
 * Renders the prompt field of the text tray and ties it to the dialog's state. The words live with
 * the parent: `template` comes in as a prop and edits go back through `setTemplateAction`, so a
 * template picked elsewhere in the tray shows up here too. The page's context can be inserted from
 * the footer, and submitting from the field starts a generation.
 */
import { useExpandablePromptTextarea } from '@/frontend/components/making/prompt-fields/expandable-prompt-textarea'
import { PromptCardHeaderActions } from '@/frontend/components/making/prompt-fields/prompt-card-header-actions'
import { EXPANDED_PROMPT_HEIGHT_CLASS } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { PromptNsfwBadge } from '@/frontend/components/making/prompt-fields/prompt-nsfw-badge'
import { text } from '@/frontend/lib/language/text'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { appendPromptBlock } from '@/frontend/lib/making/generations/prompt-blocks'
import { getPromptPlaceholder } from '@/frontend/lib/making/generations/prompt-card'
import type { TextStudioProps } from './studio-props'

/** What the text should be about. The page's own words can go into it. */
export function TextPrompt(props: TextStudioProps) {
  const { template, setTemplateAction, isValid, isGenerating, onGenerate } = props
  const { context = '', setNsfwWarningAction } = useGenerationContext()
  // Context made of blanks counts as none, so the insert action is left out. Inserting appends to
  // words already in the field, but replaces a blank prompt.
  const known = context.trim()
  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    value: template,
    onChange: setTemplateAction,
    placeholder: getPromptPlaceholder('text'),
    rows: 5,
    className: EXPANDED_PROMPT_HEIGHT_CLASS,
    expandTooltip: text('Open a larger editor'),
    startsFocused: true,
    footerControls: (
      <>
        {known && (
          <PromptCardHeaderActions
            canInsertContext
            onInsertContext={() =>
              setTemplateAction(template.trim() ? appendPromptBlock(template, known) : known)
            }
          />
        )}
        <PromptNsfwBadge text={template} setNsfwWarningAction={setNsfwWarningAction} />
      </>
    ),
    onSubmit: () => {
      // Submitting here does not go through the generate button, so both conditions are checked
      // again; otherwise a second request could start while one is running.
      if (isValid && !isGenerating) void onGenerate()
    },
  })
  return (
    <>
      {textarea}
      {fullscreenModal}
    </>
  )
}
