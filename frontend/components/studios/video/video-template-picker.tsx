/*
 * Lets a person start a video prompt from a template, either through a few chips or through a
 * browser with search. Presets and saved prompts are merged into one list, and the query narrows
 * it for both views. Choosing a template in either place runs apply, which fills the prompt
 * through the settings store and reports the template's key to the parent. The parent hands that
 * key back as selectedKey, which marks the active template.
 */
import { useState } from 'react'
import type { VideoSettingsStore } from '@/frontend/lib/generation-settings/use-video-settings'
import { useGenerationContext } from '@/frontend/lib/generations/generation-context'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { searchedWords } from '@/frontend/lib/prompts/searched-words'
import { groupByOwner } from '@/frontend/lib/prompts/template-groups'
import { type AnyTemplate, templateStructuredVideoPrompt } from '@/frontend/lib/prompts/template-prompts'
import { templateSelectionKey } from '@/frontend/lib/prompts/template-selection-key'
import { usePromptPresets } from '@/frontend/lib/prompts/use-prompt-presets'
import { useUserPrompts } from '@/frontend/lib/prompts/use-user-prompts'
import { ChoiceChips } from '../choice-chips'
import { TemplateBrowser } from '../template-browser'
import { TraySection } from '../tray-section'
import { useVideoPrompt } from './use-video-prompt'

interface VideoTemplatePickerProps {
  store: VideoSettingsStore
  /** The template that the next request names. */
  selectedKey: string | null
  onPromptTemplateChange: (key: string) => void
}

/** Templates that fill several fields at once. What was found last stays at hand as chips. */
export function VideoTemplatePicker({
  store,
  selectedKey,
  onPromptTemplateChange,
}: VideoTemplatePickerProps) {
  const copy = useStudioCopy()
  const { context = '' } = useGenerationContext()
  const { editPrompt } = useVideoPrompt(store)
  const [isBrowsing, setIsBrowsing] = useState(false)
  const [query, setQuery] = useState('')

  const templates = useVideoTemplates()
  // A query such as ' Drone ' is compared as 'drone'; one made of blanks counts as no query and
  // keeps the whole list.
  const wanted = query.trim().toLowerCase()
  const matching = wanted
    ? templates.filter((template) => searchedWords(template, copy).includes(wanted))
    : templates
  // Looked up in the full list, not in the matches, so the note about the starting template
  // remains when a search hides it.
  const selected = templates.find((template) => templateSelectionKey(template) === selectedKey)

  const apply = (template: AnyTemplate) => {
    const prompt = templateStructuredVideoPrompt(template, context)
    // A template that yields no structured video prompt changes nothing: the fields stay, no key
    // is reported and the browser remains open.
    if (!prompt) return
    // Replaces the current prompt outright, as the callback ignores what it is given.
    editPrompt(() => prompt)
    onPromptTemplateChange(templateSelectionKey(template))
    // Closes the browser but leaves the query alone, so the chips go on showing the first four
    // matches of the last search.
    setIsBrowsing(false)
  }
  return (
    <TraySection label={copy('Templates')}>
      <ChoiceChips
        label={copy('Templates')}
        choices={matching.slice(0, 4)}
        activeId={selected?.id}
        onToggle={apply}
        onMore={() => setIsBrowsing(true)}
      />
      {selected && <p className="text-ui-12 text-ink-2">{copy('Started from {0}', selected.title)}</p>}
      <TemplateBrowser
        isOpen={isBrowsing}
        onClose={() => setIsBrowsing(false)}
        title={copy('Browse video templates')}
        description={copy('Pick a video prompt template to fill the studio composer.')}
        searchLabel={copy('Search video templates')}
        searchPlaceholder={copy('Search video templates…')}
        query={query}
        onQueryChange={setQuery}
        groups={isBrowsing ? groupByOwner(matching) : []}
        selectedId={selected?.id}
        onSelect={apply}
      />
    </TraySection>
  )
}

function useVideoTemplates() {
  // Both sources get a label field, so the chips can treat them alike. A preset may bring a
  // shorter chip label; otherwise its title serves.
  const presets = usePromptPresets('video').map((preset) => ({
    ...preset,
    label: preset.chipLabel ?? preset.title,
  }))
  // Until saved prompts have loaded the list is empty, and the presets can be used meanwhile.
  const { data: saved = [] } = useUserPrompts()
  const own = saved
    .filter(({ type }) => type === 'video')
    .map((prompt) => ({ ...prompt, label: prompt.title }))
  // Presets come first, so without a query saved prompts reach the four chips only when there are
  // fewer than four presets.
  return [...presets, ...own]
}
