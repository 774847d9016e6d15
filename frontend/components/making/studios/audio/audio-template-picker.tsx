/*
 * Offers templates for music or for the sound of a clip and writes the picked one's words where
 * the current model takes them. The picked template is also recorded twice: its id in the settings
 * and its key with the host, which marks the selection in the picker.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { isVideoToAudioModel, MUSIC_MODEL } from '@/frontend/lib/making/models/audio-models'
import { type AnyTemplate, templatePromptText } from '@/frontend/lib/making/prompts/template-prompts'
import { templateSelectionKey } from '@/frontend/lib/making/prompts/template-selection-key'
import { TemplatePicker } from '../template-picker'
import { useOfferedTemplates } from '../use-offered-templates'
import type { AudioStudioProps } from './studio-props'

/** Styles of music, or what may be heard in a clip. Other models take no templates. */
export function AudioTemplatePicker(props: AudioStudioProps) {
  const { store, setTemplateAction, selectedPromptTemplateKey, onPromptTemplateChange } = props
  const { model } = store.settings
  const isMusic = model === MUSIC_MODEL
  const copy = useStudioCopy()
  const { context = '' } = useGenerationContext()
  // Called before the early return because hooks must run on every render, so models without
  // templates also pass through here with the noise filter.
  const templates = useOfferedTemplates({ type: 'audio', audioUseFilter: isMusic ? 'music' : 'noise' })
  if (!isMusic && !isVideoToAudioModel(model)) return null

  const startFrom = (template: AnyTemplate) => {
    const words = templatePromptText(template, context)
    // A template without words is turned down before anything is changed, so the earlier prompt
    // and selection remain.
    if (!words.trim()) return false
    // Music words go into the style and mood setting, while words for a clip go through the host's
    // template action.
    if (isMusic) store.actions.updateMusicPrompt(words)
    else setTemplateAction(words)
    // Replaces the whole list, so one template is selected at a time.
    store.actions.updateSelectedTemplateIds([template.id])
    onPromptTemplateChange(templateSelectionKey(template))
    return true
  }
  return (
    <TemplatePicker
      templates={templates}
      selectedKey={selectedPromptTemplateKey}
      title={copy(isMusic ? text('Browse music templates') : text('Browse noise templates'))}
      description={copy('Pick a template to fill style, mood, or atmosphere.')}
      searchLabel={copy('Search audio templates')}
      searchPlaceholder={copy('Search audio templates…')}
      onPick={startFrom}
    />
  )
}
