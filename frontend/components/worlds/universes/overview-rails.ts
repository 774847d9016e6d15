/*
 * Turns the contents of a universe into five rails for its overview, each with a few of its newest
 * cards and the full number behind them. A small helper does the same work for all five: count,
 * sort by date, cut, and build cards whose links lead back to the overview. Movies and books come
 * out of one list of projects, split by shelf before they are counted. Nothing here reads or
 * changes state, so the same contents give the same order.
 */
import {
  characterPosterCard,
  itemPosterCard,
  placePosterCard,
  type PosterCardModel,
  type PosterKind,
  projectPosterCard,
} from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { withBackTab } from '@/frontend/lib/navigation/back-links'
import { filterProjectsByShelf, projectHref, type Shelf } from '@/frontend/lib/records/shelves'
import { entityPageHref } from '@/frontend/lib/worlds/entities/entity-page-href'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import type { UniverseContents } from './universe-contents'

/**
 * The limit for one rail, not for the whole overview.
 */
const mostCards = 8

export interface OverviewRail {
  /** Also the tab that lists all of them. */
  key: 'characters' | 'places' | 'items' | 'movies' | 'books'
  /** In English. */
  title: string
  /**
   * Movies and books share the kind "project"; `cardType` tells them apart.
   */
  kind: PosterKind
  cardType: string
  /**
   * Counted before the cut: with 20 characters it says 20 while `cards` holds 8.
   */
  total: number
  cards: PosterCardModel[]
}

/** The newest of each kind that a universe holds. */
export function universeOverviewRails(
  universeId: string,
  { characters, places, items, projects }: UniverseContents,
  copy?: StudioCopy,
): OverviewRail[] {
  // Takes the page and the card builder as functions, since living things and projects differ in
  // just these two. Only the entities that survive the cut are made into cards.
  const newest = <Entity extends Dated>(
    entities: readonly Entity[],
    pageOf: (entity: Entity) => string,
    cardOf: (entity: Entity, href: string, copy?: StudioCopy) => PosterCardModel,
  ) => ({
    total: entities.length,
    cards: newestFirst(entities, mostCards).map((entity) =>
      cardOf(entity, withBackTab(pageOf(entity), 'overview'), copy),
    ),
  })
  // Called with a kind first, it gives the function from entity to page that `newest` expects.
  const living = (kind: ConnectedKind) => (entity: { id: string }) =>
    entityPageHref(universeId, kind, entity.id)
  // Filters first, so `total` counts the movies or the books alone and neither can crowd the other
  // out of the eight.
  const projectsOf = (shelf: Shelf) =>
    newest(
      filterProjectsByShelf(projects, shelf),
      ({ id }) => projectHref(universeId, id, shelf),
      projectPosterCard,
    )
  // A kind with nothing in it still gets its rail, with a total of 0 and no cards; whoever draws
  // the rails decides what to do with it.
  return [
    {
      key: 'characters',
      title: text('Characters'),
      kind: 'character',
      cardType: 'character',
      ...newest(characters, living('character'), characterPosterCard),
    },
    {
      key: 'places',
      title: text('Places'),
      kind: 'place',
      cardType: 'place',
      ...newest(places, living('place'), placePosterCard),
    },
    {
      key: 'items',
      title: text('Items'),
      kind: 'item',
      cardType: 'item',
      ...newest(items, living('item'), itemPosterCard),
    },
    { key: 'movies', title: text('Movies'), kind: 'project', cardType: 'movie', ...projectsOf('movie') },
    { key: 'books', title: text('Books'), kind: 'project', cardType: 'book', ...projectsOf('book') },
  ]
}

interface Dated {
  created_at?: string
  updated_at?: string
}

function newestFirst<Entity extends Dated>(entities: readonly Entity[], count: number): Entity[] {
  // The last change counts, or the creation where no change is noted. A missing or unreadable date
  // parses to NaN, which would upset the sort, so it becomes 0 and stands behind dates after 1970.
  const timeOf = ({ updated_at: updated, created_at: created }: Dated) =>
    Date.parse(updated || created || '') || 0
  // `toSorted` makes a new array and leaves the caller's list in its order. Entities with equal
  // times keep the order they came in.
  return entities.toSorted((one, other) => timeOf(other) - timeOf(one)).slice(0, count)
}
