/*
 * Turns the feed of the home page into rows of poster cards. Each list is first freed of
 * duplicates, movies and books are merged and sorted by time, and the cards are then mapped to the
 * shape that posters take. Rows without cards drop out, and the others are cut to their limits.
 * The cut has to come last, so that duplicates take up no places and the latest of the merged row
 * survive it.
 */
import {
  POSTER_ASPECT_RATIOS,
  type PosterCardModel,
  type PosterKind,
} from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { HomeFeedCard, StudioHome } from '@/frontend/lib/worlds/universes/studio-home'
import { descriptionBlurb } from '@/frontend/lib/writing/texts/description-texts'
import { homeCardDescriptor, placeOf } from './home-card-texts'

/** The most cards that each rail shows. */
export const HOME_RAIL_LIMITS = { worlds: 8, inProgress: 8, stories: 10, people: 12 }

/**
 * `context` and `assetType` are filled by `homeAssetCard` alone, so cards outside the asset row
 * lack them.
 */
export interface HomeRailCard extends PosterCardModel {
  context?: string
  cardType: HomeFeedCard['type']
  assetType?: 'character' | 'place' | 'item'
}

export interface HomeRail {
  /**
   * Tied to the limits, so a new row doesn't compile until it has a limit.
   */
  key: keyof typeof HOME_RAIL_LIMITS
  title: string
  kind: PosterKind
  ratio: number
  cards: HomeRailCard[]
  seeAllHref?: string
}

/** The rows of recent work. Rows without cards are left out. */
export function homeRails(feed: StudioHome | undefined, copy: StudioCopy = englishTranslator): HomeRail[] {
  if (!feed) return []
  const card = (feedCard: HomeFeedCard) => homeCard(feedCard, copy)
  // Movies stand first, and the stable sort keeps them first where times are equal.
  // `dedupeHomeCards` returns a new array, so sorting that in place leaves the feed untouched.
  const stories = [...(feed.recentMovies ?? []), ...(feed.recentBooks ?? [])]
  // `ratio` is left out here because it follows from `kind` and is added to all rows at the end.
  const rails: Omit<HomeRail, 'ratio'>[] = [
    {
      key: 'worlds',
      title: copy('Worlds'),
      kind: 'universe',
      cards: dedupeHomeCards(feed.latestUniverses).map(card),
      seeAllHref: '/studio/universes',
    },
    {
      key: 'inProgress',
      title: copy('In progress'),
      kind: 'project',
      cards: dedupeHomeCards(feed.inProgress).map(card),
    },
    {
      key: 'stories',
      title: copy('Movies and books'),
      kind: 'project',
      cards: dedupeHomeCards(stories)
        .sort((one, other) => homeCardTime(other) - homeCardTime(one))
        .map(card),
    },
    {
      key: 'people',
      title: copy('Assets'),
      kind: 'character',
      cards: dedupeHomeCards(feed.recentAssets).map((asset) => homeAssetCard(asset, copy)),
      seeAllHref: '/studio/assets',
    },
  ]
  return rails
    .filter(({ cards }) => cards.length > 0)
    .map((rail) => ({
      ...rail,
      ratio: POSTER_ASPECT_RATIOS[rail.kind],
      cards: rail.cards.slice(0, HOME_RAIL_LIMITS[rail.key]),
    }))
}

/**
 * The id is prefixed with the type, as in `dedupeHomeCards`: a movie and a book with id 1 become
 * `movie-1` and `book-1` in their shared row.
 */
function homeCard(card: HomeFeedCard, copy: StudioCopy): HomeRailCard {
  const { type, id, href, title, imageUrl = null, videoUrl = null, focalPoint = null } = card
  return {
    id: `${type}-${id}`,
    href,
    title,
    descriptor: homeCardDescriptor(card, copy),
    imageUrl,
    videoUrl,
    focalPoint,
    cardType: type,
  }
}

/** Characters, places and items are told apart by what they are, not by their kind. */
function homeAssetCard(card: HomeFeedCard, copy: StudioCopy): HomeRailCard {
  const { type } = card
  // The spread must come first, so that the blurb replaces the descriptor from `homeCard`. A blank
  // place becomes `undefined` instead of an empty line.
  return {
    ...homeCard(card, copy),
    descriptor: descriptionBlurb(card.description, 90, card.title),
    context: placeOf(card) || undefined,
    assetType: type === 'character' || type === 'place' || type === 'item' ? type : undefined,
  }
}

/** A movie and a book may share an id. */
function dedupeHomeCards(cards: readonly HomeFeedCard[] = []): HomeFeedCard[] {
  // `add` returns the set itself, and the size on the left is read before it runs. A first
  // `movie-1` compares 0 < 1 and stays; a second compares 1 < 1 and goes. The earliest in the list
  // is kept, even if a later one has a newer date.
  const seen = new Set<string>()
  return cards.filter(({ type, id }) => seen.size < seen.add(`${type}-${id}`).size)
}

function homeCardTime({ updatedAt, createdAt }: HomeFeedCard): number {
  // `??` steps over a missing `updatedAt`, not an unreadable one: "soon" gives 0 even beside a
  // valid `createdAt`. Cards without a usable date thus go to the end.
  return Date.parse(updatedAt ?? createdAt ?? '') || 0
}
