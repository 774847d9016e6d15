/*
 * Turns the usages of an entity in movies and books into one list of cards, sorted by when each
 * was last used. Every usage is paired with its time for the sort, and the time is dropped again
 * before the cards are returned. The shelf decides the path, the wording and which count is read.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { EntityProjectUsage } from '@/frontend/lib/worlds/entities/entity-shelves'

/** A movie or a book in which an entity appears. */
export interface PresenceCard {
  id: string
  title: string
  href: string
  imageUrl: string | null
  shelf: 'movie' | 'book'
  /** How much of it the entity appears in. */
  meta: string
}

const shelves = {
  movie: { path: 'movies', whole: text('Movie'), one: text('In 1 scene'), several: text('In {0} scenes') },
  book: { path: 'books', whole: text('Book'), one: text('In 1 chapter'), several: text('In {0} chapters') },
}

/** The last used come first. `rewriteHref` may add the way back to a card's address. */
export function buildPresenceCards(
  universeId: string,
  movies: readonly EntityProjectUsage[],
  books: readonly EntityProjectUsage[],
  rewriteHref = (href: string) => href,
  copy: StudioCopy = englishTranslator,
): PresenceCard[] {
  const cardOf = (shelf: PresenceCard['shelf'], usage: EntityProjectUsage) => {
    const { path, whole, one, several } = shelves[shelf]
    // A missing count becomes 0, and the card then says "Movie" or "Book" instead of "In 0
    // scenes".
    const count = (shelf === 'movie' ? usage.scene_count : usage.chapter_count) ?? 0
    // `Date.parse` gives NaN for a missing or unreadable date, which would break the comparison in
    // the sort. With 0 such a usage sinks to the end.
    return {
      lastUsed: Date.parse(usage.last_used_at ?? '') || 0,
      card: {
        id: usage.project_id,
        title: usage.project_name || copy('Untitled'),
        href: rewriteHref(`/studio/universes/${universeId}/${path}/${usage.project_id}`),
        imageUrl: usage.profile_image || null,
        shelf,
        meta: count > 0 ? copy(count === 1 ? one : several, count) : copy(whole),
      },
    }
  }
  // The sort is stable, so usages with equal times keep the order given here, movies before books.
  return [...movies.map((usage) => cardOf('movie', usage)), ...books.map((usage) => cardOf('book', usage))]
    .toSorted((one, other) => other.lastUsed - one.lastUsed)
    .map(({ card }) => card)
}
