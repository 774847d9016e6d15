import { type KeyboardEvent, useDeferredValue, useMemo, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { PROMPT_PRESETS } from '@/frontend/lib/making/prompts/prompt-presets'
import type { UserPrompt } from '@/frontend/lib/making/prompts/stored-prompt'
import { type LibraryFilters, libraryEntries, shownEntries } from './library-entries'

const none: UserPrompt[] = []

const steps = new Map([
  ['ArrowDown', 1],
  ['ArrowUp', -1],
  ['PageDown', 10],
  ['PageUp', -10],
])

/** What the library lists, and which of it is open: the first prompt, as long as none of the list was chosen. */
export function useLibrarySelection(saved: readonly UserPrompt[] = none) {
  const copy = useStudioCopy()
  const [filters, setFilters] = useState<LibraryFilters>({
    type: 'text',
    entityType: 'all',
    source: 'all',
    search: '',
  })
  const [chosen, setChosen] = useState('')

  const all = useMemo(() => libraryEntries(saved, PROMPT_PRESETS, copy), [saved, copy])
  // Typing comes first: a long list follows when it can.
  const settled = useDeferredValue(filters)
  const entries = useMemo(() => shownEntries(all, settled), [all, settled])
  const selected = entries.find(({ key }) => key === chosen) ?? entries[0]

  const moveSelection = (event: KeyboardEvent) => {
    const step = steps.get(event.key)
    // While Japanese text is composed, its keys choose among the readings.
    if (!step || !selected || event.nativeEvent.isComposing) return
    event.preventDefault()
    const place = entries.indexOf(selected) + step
    setChosen(entries[Math.max(0, Math.min(place, entries.length - 1))]?.key ?? '')
  }
  return {
    filters,
    narrow: (change: Partial<LibraryFilters>) => setFilters({ ...filters, ...change }),
    entries,
    selected,
    choose: setChosen,
    moveSelection,
  }
}
