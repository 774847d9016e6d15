/*
 * Offers image templates as chips and in a searchable browser, and reports each pick through
 * `onPick`. The selection is not kept here: each render finds it again by matching `selectedKey`
 * against the offered templates, so the owner stays in charge of it. Local state covers only the
 * open browser and its query. A selected template without a chip gets a row of its own, since no
 * chip could show it or switch it off.
 */
import { X } from 'lucide-react'
import { useState } from 'react'
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { offeredTemplates } from '@/frontend/lib/making/prompts/offered-templates'
import { resolvePromptEntityType } from '@/frontend/lib/making/prompts/prompt-entity-types'
import { searchedWords } from '@/frontend/lib/making/prompts/searched-words'
import { groupByCategory } from '@/frontend/lib/making/prompts/template-groups'
import type { AnyTemplate } from '@/frontend/lib/making/prompts/template-prompts'
import { templateSelectionKey } from '@/frontend/lib/making/prompts/template-selection-key'
import { usePromptPresets } from '@/frontend/lib/making/prompts/use-prompt-presets'
import { useUserPrompts } from '@/frontend/lib/making/prompts/use-user-prompts'
import { ChoiceChips } from '../choice-chips'
import { TemplateBrowser } from '../template-browser'

interface StartingPointsProps {
  /** The template that the next request names. */
  selectedKey: string | null
  /** Without one, the prompt is emptied. Answers false where a template has no words here: then nothing changes. */
  onPick: (template?: AnyTemplate) => boolean
}

/** Templates that fill several fields at once. */
export function StartingPointsSection({ selectedKey, onPick }: StartingPointsProps) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  const [isBrowsing, setIsBrowsing] = useState(false)
  const [query, setQuery] = useState('')
  const { offered, chips } = useImageTemplates()

  // Stays undefined when the key belongs to a template that is not offered for this record; then
  // no chip is active and the row with the clear button is hidden. Pressing the active chip calls
  // `onPick` without a template, the same as that button does.
  const selected = offered.find((template) => templateSelectionKey(template) === selectedKey)
  const hasChip = chips.some(({ id }) => id === selected?.id)
  // Typing " Noir " searches for "noir". A query of nothing but blanks becomes empty and keeps the
  // whole offer.
  const wanted = query.trim().toLowerCase()
  const matching = wanted
    ? offered.filter((template) => searchedWords(template, copy).includes(wanted))
    : offered

  // The section stays mounted while the browser is shut, so the query has to be emptied here or
  // the next opening would start with an old search.
  const close = () => {
    setIsBrowsing(false)
    setQuery('')
  }
  return (
    <PromptEditorSection title={copy('Starting points')}>
      <p className="text-ui-13 text-ink-2">
        {copy(
          'Choose a template to fill several image details, then refine them in the sections that follow.',
        )}
      </p>
      {selected && !hasChip && (
        <div className="flex items-center gap-3 rounded-control bg-ink/6 py-1.5 pr-1.5 pl-3 text-ui-13">
          <span className="min-w-0 flex-1 truncate font-medium">{selected.title}</span>
          <StudioButton
            variant="ghost"
            size="sm"
            iconOnly
            aria-label={copy('Clear template')}
            onClick={() => onPick()}
          >
            <X aria-hidden />
          </StudioButton>
        </div>
      )}
      <ChoiceChips
        label={copy('Templates')}
        choices={chips}
        activeId={selected?.id}
        onToggle={(template) => onPick(template.id === selected?.id ? undefined : template)}
        onMore={() => setIsBrowsing(true)}
      />
      <TemplateBrowser
        isOpen={isBrowsing}
        onClose={close}
        title={copy('Browse image templates')}
        description={copy("Pick a starting point — fill in a few fields and you're ready to generate.")}
        searchLabel={copy('Search image templates')}
        searchPlaceholder={copy('Search image templates…')}
        query={query}
        onQueryChange={setQuery}
        groups={isBrowsing ? groupByCategory(matching, language) : []}
        selectedId={selected?.id}
        onSelect={(template) => {
          // A refused pick leaves the browser open with its query, so that another template can be
          // chosen.
          if (onPick(template)) close()
        }}
      />
    </PromptEditorSection>
  )
}

/** The templates for pictures of the record at hand, and those that are offered as chips. */
function useImageTemplates() {
  const presets = usePromptPresets('image')
  // Until the saved prompts have arrived the list is empty, and the presets can be shown already.
  const { data: saved = [] } = useUserPrompts()
  const { entityType, sceneData } = useGenerationContext()
  const filters = { type: 'image' as const, entityType: resolvePromptEntityType(entityType, sceneData) }
  // The second test on `type` holds back whatever else may come through, so that everything listed
  // here is an image template.
  const offered = offeredTemplates(presets, saved, filters).filter(({ type }) => type === 'image')
  const offeredIds = new Set(offered.map(({ id }) => id))
  // Chips come from the presets alone and keep their order; a saved prompt is reached through the
  // browser. A preset needs both a `chipLabel` and a place in the offer: of three presets, one
  // without a label and one not offered, a single chip remains.
  const chips = presets.flatMap((preset) =>
    preset.chipLabel && offeredIds.has(preset.id) ? [{ ...preset, label: preset.chipLabel }] : [],
  )
  return { offered, chips }
}
