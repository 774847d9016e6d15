/*
 * Draws the search field and the three selects that narrow the prompt library. It holds no state:
 * the values come in through `filters`, and each control reports just its own field through
 * `onChange`. Keys pressed in the search field are passed on to `onSearchKey`, so the list can be
 * steered without leaving it.
 */
import type { KeyboardEventHandler } from 'react'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { PROMPT_ENTITY_TYPE_OPTIONS } from '@/frontend/lib/making/prompts/prompt-entity-types'
import { PROMPT_MEDIA_TYPES, type PromptType } from '@/frontend/lib/making/prompts/prompt-template'
import { PromptTypeIcon } from '@/frontend/lib/making/prompts/prompt-type-icon'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import type { LibraryFilters } from './library-entries'

/**
 * The translator comes from a hook, so labels at module level can't be translated yet.
 * `FilterSelect` puts them through `copy` when it draws them. The values have to match the
 * `source` of the library's entries, apart from "all".
 */
const sources = [
  { value: 'all', label: text('All') },
  { value: 'custom', label: text('Mine') },
  { value: 'preset', label: text('Presets') },
]

/**
 * "all" is not an entity type but the filter value that the library starts with, so it is added in
 * front of the shared options.
 */
const assetTypes = [{ value: 'all', label: text('All assets') }, ...PROMPT_ENTITY_TYPE_OPTIONS]

interface PromptFiltersProps {
  filters: LibraryFilters
  /**
   * Takes only what changed, to be merged over the current filters, as `narrow` in
   * `useLibrarySelection` does. With "fog" in the search, choosing video sends `{ type: 'video' }`
   * and the search stays.
   */
  onChange: (change: Partial<LibraryFilters>) => void
  /** Hears the keys that the search field has no use for. */
  onSearchKey: KeyboardEventHandler
}

export function PromptFilters({ filters, onChange, onSearchKey }: PromptFiltersProps) {
  const copy = useStudioCopy()
  return (
    <div data-onboarding-target={onboardingTargets.listControls} className="flex flex-col gap-2">
      <StudioSearchField
        query={filters.search}
        onQueryChange={(search) => onChange({ search })}
        label={copy('Search prompts...')}
        onKeyDown={onSearchKey}
      />
      <div className="flex flex-wrap gap-1.5">
        <FilterSelect
          label={copy('Prompt type')}
          value={filters.type}
          onChange={(type) => onChange({ type: type as PromptType })}
          options={PROMPT_MEDIA_TYPES}
          hasIcons
        />
        <FilterSelect
          label={copy('Asset type')}
          value={filters.entityType}
          onChange={(entityType) => onChange({ entityType })}
          options={assetTypes}
        />
        <FilterSelect
          label={copy('Prompt source')}
          value={filters.source}
          onChange={(source) => onChange({ source: source as LibraryFilters['source'] })}
          options={sources}
        />
      </div>
    </div>
  )
}

/**
 * Works on plain strings so that one component serves all three filters. The callers cast the
 * value back, which holds as long as their options contain nothing but values of that filter's
 * type.
 */
function FilterSelect({
  label,
  value,
  onChange,
  options,
  hasIcons = false,
}: {
  /**
   * Arrives translated, unlike the labels in `options`. It is the trigger's accessible name and is
   * not drawn.
   */
  label: string
  value: string
  onChange: (value: string) => void
  options: readonly { value: string; label: string }[]
  /**
   * Set this only where the option values are prompt types, since each value is then handed to the
   * icon as one.
   */
  hasIcons?: boolean
}) {
  const copy = useStudioCopy()
  return (
    <Select value={value} onValueChange={onChange}>
      <SelectTrigger aria-label={label} className="h-9 w-auto min-w-0 grow gap-1 px-2.5">
        <SelectValue />
      </SelectTrigger>
      <SelectContent>
        {options.map((option) => (
          <SelectItem key={option.value} value={option.value}>
            {hasIcons && (
              <PromptTypeIcon
                type={option.value as PromptType}
                className="mr-1.5 inline size-3.5 align-[-2px] text-ink-2"
              />
            )}
            {copy(option.label)}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  )
}
