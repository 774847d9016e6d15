/*
 * Turns records of five kinds into one flat card model, and matches such cards against a typed
 * query. The builder of each kind chooses the descriptor and leaves the rest to
 * `posterCardFromEntity`. Search texts are kept per model object, so they are reused only while
 * the caller holds on to the same models.
 */
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type {
  Character,
  FocalPoint,
  Item,
  Place,
  Project,
  Universe,
} from '@/frontend/lib/records/entity-records'
import { markdownToPlainText } from '@/frontend/lib/writing/texts/description-texts'
import { characterDescriptor, entityDescriptor, universeDescriptor } from './descriptors'

export type PosterKind = 'universe' | 'character' | 'place' | 'item' | 'project'

/** Width to height of a card's picture. */
export const POSTER_ASPECT_RATIOS: Record<PosterKind, number> = {
  universe: 16 / 10,
  character: 2 / 3,
  place: 16 / 10,
  item: 1,
  project: 16 / 10,
}

/** Of a card in a rail, in rem. Its slot is one rem wider. */
export const POSTER_CARD_WIDTHS: Record<PosterKind, number> = {
  universe: 18,
  character: 12,
  place: 17,
  item: 12,
  project: 18,
}

export interface PosterCardModel {
  id: string
  href: string
  title: string
  descriptor: string
  imageUrl: string | null
  videoUrl: string | null
  focalPoint: FocalPoint | null
}

type Entity = Universe | Character | Place | Item | Project

/**
 * Uses `||` for the media so that an empty string counts as absent: a `profile_image` of '' with a
 * gallery of '' and 'images/b.png' gives 'images/b.png'. With nothing to show, the addresses are
 * null.
 */
export function posterCardFromEntity(entity: Entity, href: string, descriptor: string): PosterCardModel {
  return {
    id: entity.id,
    href,
    title: entity.name || 'Untitled',
    descriptor,
    imageUrl: entity.profile_image || entity.gallery_images?.find(Boolean) || null,
    videoUrl: entity.profile_video || null,
    focalPoint: entity.focal_point ?? null,
  }
}

export const characterPosterCard = (character: Character, href: string, copy?: StudioCopy) =>
  posterCardFromEntity(character, href, characterDescriptor(character, copy))

export const placePosterCard = (place: Place, href: string, copy?: StudioCopy) =>
  posterCardFromEntity(place, href, entityDescriptor(place, copy))

export const itemPosterCard = (item: Item, href: string, copy?: StudioCopy) =>
  posterCardFromEntity(item, href, entityDescriptor(item, copy))

export const projectPosterCard = (project: Project, href: string, copy?: StudioCopy) =>
  posterCardFromEntity(project, href, entityDescriptor(project, copy))

export const universePosterCard = (universe: Universe, href: string, copy?: StudioCopy) =>
  posterCardFromEntity(universe, href, universeDescriptor(universe, copy))

/**
 * A blank query matches every card. Otherwise the query has to occur as one piece in the title,
 * descriptor and description joined by spaces: 'mira pi' finds the title 'Mira' with the
 * descriptor 'Pilot'.
 */
export function matchesPosterSearch(
  card: PosterCardModel,
  description: string | null | undefined,
  query: string,
): boolean {
  const wanted = query.trim().toLowerCase()
  return !wanted || searchText(card, description).includes(wanted)
}

/** Thousands of cards are asked again with every letter typed. */
const searchTexts = new WeakMap<PosterCardModel, { description: unknown; text: string }>()

function searchText(card: PosterCardModel, description: string | null | undefined): string {
  const known = searchTexts.get(card)
  // Only the description is compared, so a model's title and descriptor mustn't be changed in
  // place once it has been searched.
  if (known && known.description === description) return known.text
  const text = `${card.title} ${card.descriptor} ${markdownToPlainText(description)}`.toLowerCase()
  searchTexts.set(card, { description, text })
  return text
}
