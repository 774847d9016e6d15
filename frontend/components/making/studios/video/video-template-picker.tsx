/*
 * Offers video templates and writes the picked one into the clip's structured prompt. Presets and
 * the user's saved prompts are joined into one list for the shared picker. A pick is turned into a
 * prompt, checked for words, stored, and then reported to the caller by its key.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { templateStructuredVideoPrompt } from '@/frontend/lib/making/prompts/template-prompts'
import { templateSelectionKey } from '@/frontend/lib/making/prompts/template-selection-key'
import { usePromptPresets } from '@/frontend/lib/making/prompts/use-prompt-presets'
import { useUserPrompts } from '@/frontend/lib/making/prompts/use-user-prompts'
import { videoPromptText } from '@/frontend/lib/making/prompts/video-prompt-text'
import { TemplatePicker } from '../template-picker'
import { useVideoPrompt } from './use-video-prompt'

interface VideoTemplatePickerProps {
  store: VideoSettingsStore
  /** The template that the next request names. */
  selectedKey: string | null
  onPromptTemplateChange: (key: string) => void
}

/** Templates that fill several fields at once. */
export function VideoTemplatePicker({
  store,
  selectedKey,
  onPromptTemplateChange,
}: VideoTemplatePickerProps) {
  const copy = useStudioCopy()
  const { context = '' } = useGenerationContext()
  const { editPrompt } = useVideoPrompt(store)
  const presets = usePromptPresets('video')
  // Until the query has data, the list is empty and the presets can already be used.
  const { data: saved = [] } = useUserPrompts()
  return (
    <TemplatePicker
      templates={[...presets, ...saved.filter(({ type }) => type === 'video')]}
      selectedKey={selectedKey}
      title={copy('Browse video templates')}
      description={copy('Pick a video prompt template to fill the studio composer.')}
      searchLabel={copy('Search video templates')}
      searchPlaceholder={copy('Search video templates…')}
      onPick={(template) => {
        const prompt = templateStructuredVideoPrompt(template, context)
        // Returning false tells the picker that nothing was applied. The check runs before any
        // write, so a template that gives no words leaves both the prompt and the selected key as
        // they were.
        if (!prompt || !videoPromptText(prompt).trim()) return false
        // The updater ignores the current prompt: a template replaces it whole, and does not merge
        // with fields filled earlier.
        editPrompt(() => prompt)
        onPromptTemplateChange(templateSelectionKey(template))
        return true
      }}
    />
  )
}
