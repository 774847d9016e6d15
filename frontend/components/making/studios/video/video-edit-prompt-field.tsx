/*
 * Provides the text field for what should change in a video, worded to fit the edit mode. Its
 * words are kept twice, as the prompt in the settings and as the dialog's template, and both are
 * written on each change. The field submits the dialog as well.
 */
import { useExpandablePromptTextarea } from '@/frontend/components/making/prompt-fields/expandable-prompt-textarea'
import { PromptNsfwBadge } from '@/frontend/components/making/prompt-fields/prompt-nsfw-badge'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { hasKlingShots } from '@/frontend/lib/making/generation-settings/clip-length'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { findVideoEditMode } from '@/frontend/lib/making/models/video-edit-modes'
import { preservesMotion } from './motion-preservation-switch'
import type { VideoStudioProps } from './studio-props'

/** What is to change. Subtitles take no words, and shots have their own. */
export function VideoEditPromptField(props: VideoStudioProps & { canGenerate: boolean }) {
  const { store, template, setTemplateAction, canGenerate, onGenerate } = props
  const copy = useStudioCopy()
  const { setNsfwWarningAction } = useGenerationContext()
  const { placeholder } = findVideoEditMode(store.settings.model)
  const keepsMotion = preservesMotion(store.settings)

  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    value: template,
    // The field shows `template`, so writing the settings alone would leave the typed words
    // unseen.
    onChange: (words) => {
      store.actions.updatePrompt(words)
      setTemplateAction(words)
    },
    placeholder: keepsMotion ? changesOnly : placeholder,
    rows: 4,
    footerControls: <PromptNsfwBadge text={template} setNsfwWarningAction={setNsfwWarningAction} />,
    // Submitting from the text field is held to `canGenerate` too.
    onSubmit: () => {
      if (canGenerate) void onGenerate()
    },
  })
  // A mode without a placeholder is one that takes no words. This return stands after the hooks,
  // which have to run in every render.
  if (!placeholder || hasKlingShots(store.settings)) return null
  return (
    <div className="flex flex-col gap-2">
      {keepsMotion && <p className="text-ui-13 font-medium">{copy('Allowed visual changes')}</p>}
      {textarea}
      {fullscreenModal}
    </div>
  )
}

/**
 * Read only at render, when the module has already run to its end.
 */
const changesOnly = text(
  'Describe only what should change: character or vehicle appearance, environment, lighting, or style.',
)
