/*
 * Draws the sections of cards and, beside them, the panel of the selected item. The cards of all
 * sections are flattened into one list, which serves both to look up clip posters and to find the
 * selected card. The selection itself belongs to the parent, and the cards and the close button
 * change it through selectItem.
 */
import { type Dispatch, type SetStateAction, useCallback, useMemo } from 'react'
import type { CompositionView } from '@/frontend/lib/films/compositions/composition'
import type { SectionCards } from '@/frontend/lib/films/compositions/composition-cards'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useMediaSummaries } from '@/frontend/lib/media/use-media-summaries'
import { CompositionItemPanel } from './composition-item-panel'
import { CompositionSection } from './composition-section'
import { revealCompositionItem } from './reveal-composition-item'
import { useTakePinning } from './use-take-pinning'

interface CompositionItemsProps {
  universeId: string
  projectId: string
  view: CompositionView
  sections: readonly SectionCards[]
  /** Empty while none is selected. */
  selectedItemId: string
  selectItem: Dispatch<SetStateAction<string>>
}

/** The cards of all items, and beside them the details of one. */
export function CompositionItems({
  universeId,
  projectId,
  view,
  sections,
  selectedItemId,
  selectItem,
}: CompositionItemsProps) {
  const copy = useStudioCopy()
  const pinning = useTakePinning(universeId, projectId, view.composition.id)
  const cards = useMemo(() => sections.flatMap((section) => section.cards), [sections])
  // Only videos with an address are looked up; other media need no separate poster.
  const clips = useMemo(
    () => cards.flatMap(({ poster: { kind, url } }) => (kind === 'video' && url ? [url] : [])),
    [cards],
  )
  const { getSummary, isLoading } = useMediaSummaries(clips)
  // Keeps "not known yet" apart from "has none": undefined while loading, an empty string
  // afterwards. The cards rely on this difference to decide when a clip may show its first frame.
  const posterOf = (address: string) => getSummary(address)?.thumbnail_url ?? (isLoading ? undefined : '')
  // Pressing the selected card clears the selection, and pressing another moves it there. Reading
  // the current id inside the updater keeps this function the same across selections, so memoized
  // cards are not redrawn because of it.
  const toggleItem = useCallback(
    (itemId: string) => selectItem((now) => (now === itemId ? '' : itemId)),
    [selectItem],
  )
  // Undefined when nothing is selected or when the selected item has gone from the composition.
  // The details then disappear, even though the parent still holds the id.
  const selected = cards.find(({ item }) => item.id === selectedItemId)

  if (sections.length === 0) {
    return <p className="text-ui-13 text-ink-2">{copy('This composition has no sections yet.')}</p>
  }
  return (
    <>
      {view.readiness.counts.items > 0 && (
        <p className="text-ui-13 text-ink-2">
          {copy('Select a shot to preview it or pin a take. Edit timing and sound in the timeline.')}
        </p>
      )}
      <div className="flex items-stretch gap-5">
        <div className="flex min-w-0 grow flex-col gap-8">
          {sections.map((section) => (
            <CompositionSection
              key={section.id}
              section={section}
              posterOf={posterOf}
              selectedItemId={selectedItemId}
              onToggleItem={toggleItem}
            />
          ))}
        </div>
        {selected && (
          <CompositionItemPanel
            card={selected}
            relations={view.relations ?? []}
            pinning={pinning}
            onClose={() => {
              revealCompositionItem(selectedItemId)
              selectItem('')
            }}
          />
        )}
      </div>
    </>
  )
}
