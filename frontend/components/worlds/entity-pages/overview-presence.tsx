/*
 * Lays the movies and books of an entity in one row of cards that arrive ready for display. The
 * only choice made here is between the cards and three placeholders, which share the cards' width
 * and ratio so that the row keeps its shape when they are replaced.
 */
import { CardTypeMark } from '@/frontend/components/worlds/entity-chrome/card-type-mark'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import { PosterCardLoadingState, PosterRailRow } from '@/frontend/components/worlds/entity-chrome/poster-rail'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PresenceCard } from './presence-cards'

const ratio = 16 / 10
const slot = 'w-72 shrink-0 snap-start'

/** The movies and books in which an entity appears. */
export function OverviewPresence({
  cards,
  isLoading,
}: {
  /**
   * Movies and books share this list, and `id` is the React key, so ids must be unique across
   * both.
   */
  cards: readonly PresenceCard[]
  isLoading: boolean
}) {
  const copy = useStudioCopy()
  // Cards at hand win over loading: if the movies have arrived and the books haven't, the movies
  // are shown without placeholders, and `aria-busy` is already false.
  const isWaiting = isLoading && cards.length === 0
  return (
    <section
      id="entity-presence"
      aria-label={copy('Appears in')}
      aria-busy={isWaiting}
      data-card-reveal-enter=""
      className="min-w-0"
    >
      <h3 className="mb-3 text-ui-18">{copy('Appears in')}</h3>
      <PosterRailRow>
        {isWaiting
          ? [1, 2, 3].map((place) => <PosterCardLoadingState key={place} ratio={ratio} className={slot} />)
          : cards.map(({ id, title, href, imageUrl, shelf, meta }) => (
              <div key={id} className={slot}>
                <PosterCard
                  href={href}
                  title={title}
                  descriptor={meta}
                  imageUrl={imageUrl}
                  ratio={ratio}
                  emptyLabel={copy(shelf === 'book' ? 'No cover yet' : 'No poster yet')}
                  emptyType={shelf}
                  overlay={<CardTypeMark type={shelf} />}
                />
              </div>
            ))}
      </PosterRailRow>
    </section>
  )
}
