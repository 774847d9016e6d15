/*
 * Gathers presets and saved prompts, narrows them to those that fit the filters, and hands them to
 * one of two pickers. useTemplateSelection holds what is picked and reports it to the owner's
 * callbacks; the pickers receive the current selection and its select function, so they keep no
 * selection of their own. When nothing is on offer, a notice takes the picker's place.
 */
import { useMemo } from 'react'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { offeredTemplates, type TemplateFilters } from '@/frontend/lib/making/prompts/offered-templates'
import type { UserPrompt } from '@/frontend/lib/making/prompts/stored-prompt'
import { usePromptPresets } from '@/frontend/lib/making/prompts/use-prompt-presets'
import { useUserPrompts } from '@/frontend/lib/making/prompts/use-user-prompts'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { FramedTemplatePicker } from './framed-template-picker'
import { MergedTemplatePicker } from './merged-template-picker'
import { useTemplateSelection, type TemplateCallbacks } from './use-template-selection'

/**
 * entityType is left out and declared again below to make it optional; it falls back to 'general'.
 */
interface PromptTemplateSelectorProps extends Omit<TemplateFilters, 'entityType'>, TemplateCallbacks {
  entityType?: string
  selectionMode?: 'single' | 'multiple'
  /** The work at hand, which templates take in by themselves. */
  context?: string
  /** `merged` looks like the other selects of a card. */
  appearance?: 'default' | 'merged'
}

/**
 * One shared array, so that the default for missing data keeps its identity between renders. A
 * fresh [] each time would make the useMemo below recompute on every render.
 */
const none: readonly UserPrompt[] = []

/** Picks among the Studio's own prompts and those that a person saved. */
export function PromptTemplateSelector({
  type,
  entityType = 'general',
  genreFilter,
  audioUseFilter,
  selectionMode = 'multiple',
  context = '',
  appearance = 'default',
  ...callbacks
}: PromptTemplateSelectorProps) {
  const presets = usePromptPresets(type)
  const copy = useStudioCopy()
  const query = useUserPrompts()
  const { data: saved = none } = query
  const offered = useMemo(
    () => offeredTemplates(presets, saved, { type, entityType, genreFilter, audioUseFilter }),
    [presets, saved, type, entityType, genreFilter, audioUseFilter],
  )
  const isSingle = selectionMode === 'single'
  const isMerged = appearance === 'merged'
  const { selected, select } = useTemplateSelection({
    type,
    context: context.trim(),
    isSingle,
    offered,
    ...callbacks,
  })
  const picker = { offered, selected, onSelect: select, isSingle }

  // Waits for both sources: without presets, or while saved prompts are loading, an empty offer
  // may be temporary and the picker is shown. Once settled, a failed query gets its own notice,
  // since saved prompts might have filled the gap. If any template is on offer, the picker appears
  // even after an error.
  if (presets.length > 0 && !query.isLoading && offered.length === 0) {
    if (!query.error) return <NoTemplates hasFrame={!isMerged} />
    return <UnreadNotice query={query}>{copy('Saved prompts could not be loaded.')}</UnreadNotice>
  }
  // The merged picker handles one choice only. Merged with multiple selection therefore gets the
  // framed picker without its frame.
  if (isMerged && isSingle) return <MergedTemplatePicker {...picker} />
  return <FramedTemplatePicker {...picker} hasFrame={!isMerged} />
}

function NoTemplates({ hasFrame }: { hasFrame: boolean }) {
  const copy = useStudioCopy()
  return (
    <p
      className={cn(
        'text-ui-13 text-ink-2',
        hasFrame && 'rounded-control border border-dashed border-hairline px-3 py-2.5',
      )}
    >
      {copy('No templates found for this generation.')}{' '}
      <Link
        href="/studio/prompt-library"
        className="font-medium whitespace-nowrap text-ink underline underline-offset-3"
      >
        {copy('Create template')}
      </Link>
    </p>
  )
}
