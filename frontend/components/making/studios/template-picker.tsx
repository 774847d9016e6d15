import { useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PromptPreset } from '@/frontend/lib/making/prompts/prompt-template'
import { searchedWords } from '@/frontend/lib/making/prompts/searched-words'
import { groupByOwner } from '@/frontend/lib/making/prompts/template-groups'
import type { AnyTemplate } from '@/frontend/lib/making/prompts/template-prompts'
import { templateSelectionKey } from '@/frontend/lib/making/prompts/template-selection-key'
import { ChoiceChips } from './choice-chips'
import { TemplateBrowser } from './template-browser'
import { TraySection } from './tray-section'

type OfferedTemplate = AnyTemplate & Pick<PromptPreset, 'chipLabel'>

interface TemplatePickerProps {
  templates: readonly OfferedTemplate[]
  /** The template that the next request names. */
  selectedKey?: string | null
  /** What the sheet with all of them says. */
  title: string
  description: string
  searchLabel: string
  searchPlaceholder: string
  /** Answers false where the template has no words here: then nothing changes. */
  onPick: (template: AnyTemplate) => boolean
}

/** Templates to start from. What was found last stays at hand as chips. */
export function TemplatePicker({ templates, selectedKey, onPick, ...sheet }: TemplatePickerProps) {
  const copy = useStudioCopy()
  const [isBrowsing, setIsBrowsing] = useState(false)
  const [query, setQuery] = useState('')
  const wanted = query.trim().toLowerCase()
  const matching = wanted
    ? templates.filter((template) => searchedWords(template, copy).includes(wanted))
    : templates
  const selected = templates.find((template) => templateSelectionKey(template) === selectedKey)

  const pick = (template: AnyTemplate) => {
    if (onPick(template)) setIsBrowsing(false)
  }
  return (
    <TraySection label={copy('Templates')}>
      <ChoiceChips
        label={copy('Templates')}
        choices={withChipLabels(matching.slice(0, 4))}
        activeId={selected?.id}
        onToggle={pick}
        onMore={() => setIsBrowsing(true)}
      />
      {selected && <p className="text-ui-12 text-ink-2">{copy('Started from {0}', selected.title)}</p>}
      <TemplateBrowser
        {...sheet}
        isOpen={isBrowsing}
        onClose={() => setIsBrowsing(false)}
        query={query}
        onQueryChange={setQuery}
        groups={isBrowsing ? groupByOwner(matching) : []}
        selectedId={selected?.id}
        onSelect={pick}
      />
    </TraySection>
  )
}

/** Templates for several genres share their short label; side by side, only their titles tell them apart. */
function withChipLabels(templates: readonly OfferedTemplate[]) {
  return templates.map((template) => {
    const { id, chipLabel, title } = template
    const isShared = templates.some((other) => other.id !== id && other.chipLabel === chipLabel)
    return { ...template, label: isShared ? title : (chipLabel ?? title) }
  })
}
