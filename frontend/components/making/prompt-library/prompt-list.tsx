/*
 * Shows the library's entries as a virtualized listbox with one selected row. The selection
 * belongs to the parent: a click reports the entry, keys go to `onKeyDown`, and the new `selected`
 * comes back as a prop and is scrolled into view. The focus stays on the list itself, which points
 * to the selected row by its id.
 */
import { useVirtualizer } from '@tanstack/react-virtual'
import { useEffect, useRef, type KeyboardEventHandler } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { promptEntityTypeLabel } from '@/frontend/lib/making/prompts/prompt-entity-types'
import { PromptTypeIcon } from '@/frontend/lib/making/prompts/prompt-type-icon'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'
import type { PromptLibraryEntry } from './library-entries'

/**
 * In pixels, for both the virtualizer's estimate and the drawn row. Rows are never measured, so
 * the two must agree: row 10 is placed at 520, and a taller row would cover the next one.
 */
const rowHeight = 52

interface PromptListProps {
  entries: readonly PromptLibraryEntry[]
  /**
   * Has to be the very object from `entries`, because the list finds and marks it by identity. A
   * copy with the same key would neither scroll nor light up.
   */
  selected: PromptLibraryEntry | undefined
  onChoose: (entry: PromptLibraryEntry) => void
  /** Moves the selection. */
  onKeyDown: KeyboardEventHandler
}

/** Draws only the rows near the view: people keep thousands of prompts. */
export function PromptList({ entries, selected, onChoose, onKeyDown }: PromptListProps) {
  const copy = useStudioCopy()
  const list = useRef<HTMLDivElement>(null)
  // oxlint-disable-next-line react/incompatible-library -- Only React's own compiler can't take it, which isn't used.
  const rows = useVirtualizer({
    count: entries.length,
    // Read through a function because the ref is still empty during the first render.
    getScrollElement: () => list.current,
    estimateSize: () => rowHeight,
    overscan: 8,
  })
  // Stays at -1 when nothing is selected, and the effect below then leaves the scroll position
  // alone.
  const place = selected ? entries.indexOf(selected) : -1
  // Runs again when filtering moves the selected entry to another place, not only when another
  // entry is chosen.
  useEffect(() => {
    if (place >= 0) rows.scrollToIndex(place)
  }, [rows, place])

  return (
    <div
      ref={list}
      role="listbox"
      tabIndex={0}
      aria-label={copy('Prompts')}
      aria-activedescendant={selected && rowId(selected)}
      data-onboarding-target={onboardingTargets.listContent}
      onKeyDown={onKeyDown}
      className="min-h-0 grow overflow-y-auto overscroll-contain rounded-control focus-visible:-outline-offset-2"
    >
      <div className="relative" style={{ height: rows.getTotalSize() }}>
        {rows.getVirtualItems().map(({ index, start }) => {
          const entry = entries[index]
          return (
            entry && (
              <PromptRow
                key={entry.key}
                entry={entry}
                top={start}
                isSelected={entry === selected}
                onChoose={() => onChoose(entry)}
              />
            )
          )
        })}
      </div>
    </div>
  )
}

/**
 * Used for the row's `id` and for `aria-activedescendant`, which must give the same string or the
 * selected option is not announced.
 */
const rowId = ({ key }: PromptLibraryEntry) => `prompt-row-${key}`

function PromptRow({
  entry,
  top,
  isSelected,
  onChoose,
}: {
  entry: PromptLibraryEntry
  /**
   * Offset in pixels from the top of the full-height container. The row is taken out of the flow
   * and moved there, so rows that are not drawn need no placeholders.
   */
  top: number
  isSelected: boolean
  onChoose: () => void
}) {
  const copy = useStudioCopy()
  const { prompt, source } = entry
  // Translated before it joins the set below, so a category is dropped only when it equals the
  // label as shown. Empty facts are filtered out: a saved prompt without a category reads "Mine"
  // and its label.
  const label = copy(promptEntityTypeLabel(prompt.entityType))
  // Some presets are filed under the very word that says what they are for.
  const facts = new Set([source === 'custom' && copy('Mine'), label, prompt.category])
  return (
    // The list has the focus and hears the keys.
    // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/interactive-supports-focus
    <div
      id={rowId(entry)}
      role="option"
      aria-selected={isSelected}
      onClick={onChoose}
      style={{ height: rowHeight, translate: `0 ${top}px` }}
      className={cn(
        'absolute inset-x-0 top-0 flex cursor-pointer gap-2.5 rounded-control px-2.5 py-2 select-none',
        isSelected ? 'bg-ink/10' : 'hover:bg-ink/5',
      )}
    >
      <PromptTypeIcon type={prompt.type} className="mt-px size-4 shrink-0 text-ink-2" />
      <span className="min-w-0">
        <span className="block truncate text-ui-13 font-medium">{prompt.title}</span>
        <span className="block truncate text-ui-12 text-ink-2">{[...facts].filter(Boolean).join(' · ')}</span>
      </span>
    </div>
  )
}
