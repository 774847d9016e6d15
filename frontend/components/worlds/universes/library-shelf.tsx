/*
 * Shows one kind of living thing in a universe as poster cards, with a search, a link to create
 * another and a message when there are none. What is typed passes through a deferred, trimmed copy
 * before it narrows the cards, so typing does not wait for the grid. The kind picks the texts, the
 * icon and the card builder from one table, and also the tab that links lead back to. Cards are
 * built first and filtered second, each step memoized by itself.
 */
import { type LucideIcon, Users } from 'lucide-react'
import { useCallback, useDeferredValue, useMemo, useState } from 'react'
import { ItemIcon, PlaceIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import {
  characterPosterCard,
  itemPosterCard,
  matchesPosterSearch,
  placePosterCard,
  type PosterCardModel,
} from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { withBackTab } from '@/frontend/lib/navigation/back-links'
import type { Character, Item, Place } from '@/frontend/lib/records/entity-records'
import { entityPageHref } from '@/frontend/lib/worlds/entities/entity-page-href'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { LibraryGrid } from './library-grid'
import { CreateLink, LibraryHeader } from './library-header'

type Living = Character | Place | Item

/**
 * What differs between the three kinds. The texts stay untranslated here and go through `copy`
 * when the shelf is drawn, so they follow the language of the moment.
 */
interface Shelf {
  title: string
  searchLabel: string
  createLabel: string
  icon: LucideIcon
  emptyTitle: string
  emptyHint: string
  /** `{0}` is what was searched for. */
  noMatch: string
  /**
   * Goes to the grid as the label for a card without a picture.
   */
  noPicture: string
  /**
   * Gets the finished address, with the way back already in it, and `copy` for the words on the
   * card.
   */
  cardOf: (entity: Living, href: string, copy: StudioCopy) => PosterCardModel
}

/** All texts are English. */
const shelves: Record<ConnectedKind, Shelf> = {
  character: {
    title: text('Characters'),
    searchLabel: text('Search characters'),
    createLabel: text('New character'),
    icon: Users,
    emptyTitle: text('No characters yet'),
    emptyHint: text('Give your world someone to follow. A portrait and a few words are enough to begin.'),
    noMatch: text('No characters match “{0}”.'),
    noPicture: text('No portrait yet'),
    cardOf: characterPosterCard,
  },
  place: {
    title: text('Places'),
    searchLabel: text('Search places'),
    createLabel: text('New place'),
    icon: PlaceIcon,
    emptyTitle: text('No places yet'),
    emptyHint: text('Places give your scenes somewhere to happen.'),
    noMatch: text('No places match “{0}”.'),
    noPicture: text('No picture yet'),
    cardOf: placePosterCard,
  },
  item: {
    title: text('Items'),
    searchLabel: text('Search items'),
    createLabel: text('New item'),
    icon: ItemIcon,
    emptyTitle: text('No items yet'),
    emptyHint: text('Objects your story keeps coming back to.'),
    noMatch: text('No items match “{0}”.'),
    noPicture: text('No picture yet'),
    cardOf: itemPosterCard,
  },
}

/** Fewer cards are found at a glance. */
const LIBRARY_SEARCH_THRESHOLD = 7

/** The characters, places or items of a universe. */
export function LibraryShelf({
  kind,
  universeId,
  entities,
}: {
  kind: ConnectedKind
  universeId: string
  entities: readonly Living[]
}) {
  const copy = useStudioCopy()
  // Kept just as typed, outer spaces included. Were it trimmed here, the space after a first word
  // would vanish before the second could be written.
  const [typed, setTyped] = useState('')
  // Letters appear at once; the cards follow when there is time.
  const query = useDeferredValue(typed.trim())
  // The table stands outside the component, so one kind gives the same object at each render and
  // the memos below hold.
  const shelf = shelves[kind]
  // Serves twice: as the tab to return to and as a part of the address for creating.
  const backTab = entityKindPlural[kind]
  // Does not depend on the query, so a new letter only filters again and builds no card anew. The
  // description travels beside its card because the search reads it as a separate argument.
  const cards = useMemo(
    () =>
      entities.map((entity) => ({
        card: shelf.cardOf(entity, withBackTab(entityPageHref(universeId, kind, entity.id), backTab), copy),
        lore: entity.description,
      })),
    [entities, shelf, universeId, kind, backTab, copy],
  )
  const found = useMemo(
    () => cards.filter(({ card, lore }) => matchesPosterSearch(card, lore, query)).map(({ card }) => card),
    [cards, query],
  )

  // Keeps its identity while someone types, so the grid is not handed a new function for each
  // letter.
  const menuFor = useCallback(
    ({ id }: PosterCardModel) => {
      // The bare address, without a way back: `/edit` and `?tab=media` are appended to it first,
      // and `withBackTab` comes last. Appending to an address that already had a query would break
      // it.
      const page = entityPageHref(universeId, kind, id)
      return [
        { label: copy('Edit'), href: withBackTab(`${page}/edit`, backTab) },
        { label: copy('Media'), href: withBackTab(`${page}?tab=media`, backTab) },
      ]
    },
    [universeId, kind, backTab, copy],
  )

  const createHref = withBackTab(`/studio/universes/${universeId}/${backTab}/new`, backTab)
  // One element for two places, of which one is drawn at a time: the header when there are cards,
  // the empty message when there are none.
  const createLink = <CreateLink href={createHref}>{copy(shelf.createLabel)}</CreateLink>
  // A search that narrows the list can always be cleared.
  const isSearchable = cards.length >= LIBRARY_SEARCH_THRESHOLD || typed.trim() !== ''
  return (
    <section aria-label={copy(shelf.title)}>
      <LibraryHeader
        title={copy(shelf.title)}
        count={cards.length}
        search={
          isSearchable ? { label: copy(shelf.searchLabel), value: typed, onChange: setTyped } : undefined
        }
        action={cards.length > 0 && createLink}
      />
      {cards.length === 0 && (
        <EmptyStateMessage
          className="min-h-56"
          icon={<shelf.icon />}
          title={copy(shelf.emptyTitle)}
          hint={copy(shelf.emptyHint)}
          action={createLink}
        />
      )}
      {cards.length > 0 && found.length === 0 && (
        <p className="py-8 text-center text-ui-13 wrap-anywhere text-ink-2">{copy(shelf.noMatch, query)}</p>
      )}
      {found.length > 0 && (
        <LibraryGrid kind={kind} cards={found} emptyLabel={copy(shelf.noPicture)} menuFor={menuFor} />
      )}
    </section>
  )
}
