/*
 * Draws one section of the film as a heading with a count and an ordered grid of item cards.
 * Selection lives in the parent: the selected id comes down, and a card reports a toggle back
 * through onToggleItem.
 */
import type { SectionCards } from '@/frontend/lib/films/compositions/composition-cards'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { CompositionItemCard } from './composition-item-card'

interface CompositionSectionProps {
  section: SectionCards
  /** Pictures of clips by their addresses. */
  posterOf: (address: string) => string | undefined
  /**
   * Compared with each item id, so a value that matches no item here leaves every card in this
   * section unselected.
   */
  selectedItemId: string
  onToggleItem: (itemId: string) => void
}

/** One part of the film, with a card for every item. */
export function CompositionSection({
  section: { label, cards },
  posterOf,
  selectedItemId,
  onToggleItem,
}: CompositionSectionProps) {
  const copy = useStudioCopy()
  // An empty section keeps its heading and says so instead of drawing an empty grid. A poster is
  // looked up only if the card has an address; otherwise the falsy address itself is passed on.
  return (
    <section data-testid="composition-section">
      <h3 className="mb-3 flex items-baseline gap-2 text-ui-15 font-medium">
        <span className="truncate">{label}</span>
        <span className="shrink-0 text-ui-12 font-normal text-ink-2">
          {copy(cards.length === 1 ? '{0} composition item' : '{0} composition items', cards.length)}
        </span>
      </h3>
      {cards.length === 0 ? (
        <p className="text-ui-13 text-ink-2">{copy('No items.')}</p>
      ) : (
        <ol className="grid grid-cols-[repeat(auto-fill,minmax(9rem,1fr))] gap-x-3 gap-y-5 lg:grid-cols-[repeat(auto-fill,minmax(13rem,1fr))]">
          {cards.map((card) => (
            <CompositionItemCard
              key={card.item.id}
              card={card}
              poster={card.poster.url && posterOf(card.poster.url)}
              isSelected={card.item.id === selectedItemId}
              onToggle={onToggleItem}
            />
          ))}
        </ol>
      )}
    </section>
  )
}
