/*
 * Condenses a character, place or item into what the top of its overview shows. The descriptor is
 * made first, because the lore preview takes it into account; the cover, the traits and the ratio
 * are then read straight from the record and the tables here. Missing pictures and traits become
 * null or an empty list, so the view needn't look at the record again.
 */
import {
  characterDescriptor,
  itemDescriptor,
  placeTypeLabel,
} from '@/frontend/components/worlds/entity-chrome/descriptors'
import { POSTER_ASPECT_RATIOS } from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { EntityRecords, FocalPoint } from '@/frontend/lib/records/entity-records'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { buildLorePreview } from './lore-preview'

/** Who or what something is, at a glance. */
export interface EntityOverviewModel {
  name: string
  descriptor: string
  loreHeading: string
  lorePreview: string[]
  traits: string[]
  /**
   * The profile image, or else the first gallery entry that isn't empty. An empty string counts as
   * no picture.
   */
  coverUrl: string | null
  focalPoint: FocalPoint | null
  /** Width to height of the cover. */
  ratio: number
}

/**
 * Width divided by height: 4 / 5 makes a character's cover taller than it is wide, and 1 makes an
 * item's square.
 */
export const OVERVIEW_HERO_RATIOS: Record<ConnectedKind, number> = {
  character: 4 / 5,
  place: POSTER_ASPECT_RATIOS.place,
  item: 1,
}

/** In English. */
export const OVERVIEW_PICTURE_LABELS: Record<ConnectedKind, { pictures: string; empty: string }> = {
  character: { pictures: text('Pictures'), empty: text('No portrait yet') },
  place: { pictures: text('Views'), empty: text('No view yet') },
  item: { pictures: text('Pictures'), empty: text('No picture yet') },
}

/**
 * Applied after the traits are cleaned, so blank ones don't use up a place.
 */
const mostTraits = 6

export function buildEntityOverviewModel<Kind extends ConnectedKind>(
  kind: Kind,
  entity: EntityRecords[Kind],
  copy: StudioCopy = englishTranslator,
): EntityOverviewModel {
  // Has to come before the preview, which leaves out a paragraph that merely repeats the
  // descriptor.
  const descriptor = descriptorOf[kind](entity, copy)
  const { heading, paragraphs } = buildLorePreview(entity.description, descriptor)
  return {
    name: entity.name,
    descriptor,
    loreHeading: heading,
    lorePreview: paragraphs,
    traits: splitTraits(entity.traits).slice(0, mostTraits),
    coverUrl: entity.profile_image || entity.gallery_images?.find(Boolean) || null,
    focalPoint: entity.focal_point ?? null,
    ratio: OVERVIEW_HERO_RATIOS[kind],
  }
}

/**
 * Mapped by kind, so that the generic builder can pick a function by kind and hand it the matching
 * record without a cast.
 */
const descriptorOf: {
  [Kind in ConnectedKind]: (entity: EntityRecords[Kind], copy: StudioCopy) => string
} = {
  character: characterDescriptor,
  // This label is translated here, while the other two functions are given the translator.
  place: (place, copy) => copy(placeTypeLabel(place)),
  item: itemDescriptor,
}

/** Records of earlier days hold their traits as one text. */
export function splitTraits(value: unknown): string[] {
  // Entries of a list are kept whole, even with a comma inside; a single text is cut at commas and
  // semicolons. Anything else gives no traits.
  const traits = Array.isArray(value)
    ? value.map(String)
    : typeof value === 'string'
      ? value.split(/[,;]/)
      : []
  // Drops what is blank after trimming, so "brave;, loyal" gives two traits.
  return traits.map((trait) => trait.trim()).filter(Boolean)
}
