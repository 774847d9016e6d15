/*
 * Decides where an inbox asset can be transferred and narrows that list by what a person picks or
 * types. Places first get the type that requests use, then are filtered by media type and put in
 * order; matchesTransferFilter afterwards tests one destination at a time. Nothing here holds
 * state.
 */
import { LayoutGrid, type LucideIcon } from 'lucide-react'
import { entityTypeIcons } from '@/frontend/components/entity-marks/entity-type-icon'
import { text } from '@/frontend/lib/language/text'
import type { MediaDestination } from '@/frontend/lib/library/use-media-destinations'
import type { InboxPromoteRequest } from '@/frontend/lib/media/inbox-api'
import { entitySupportsMediaType } from '@/frontend/lib/media/media-support'

/** As requests name it: a movie is a "project". */
export type TransferType = InboxPromoteRequest['entity_type']

/**
 * Takes id, name and media from the place but not its type, since that one still says 'movie'
 * where requests say 'project'.
 */
export interface TransferDestination extends Pick<MediaDestination, 'id' | 'name' | 'media'> {
  type: TransferType
}

/**
 * The values are compared directly with a destination's type, so movies stand here as 'project',
 * although their icon is found under 'movie'.
 */
export const TRANSFER_TYPE_FILTERS: { value: TransferType | 'all'; label: string; icon: LucideIcon }[] = [
  { value: 'all', label: text('All'), icon: LayoutGrid },
  { value: 'universe', label: text('Universe'), icon: entityTypeIcons.universe },
  { value: 'project', label: text('Movies'), icon: entityTypeIcons.movie },
  { value: 'book', label: text('Books'), icon: entityTypeIcons.book },
  { value: 'scene', label: text('Scenes'), icon: entityTypeIcons.scene },
  { value: 'character', label: text('Characters'), icon: entityTypeIcons.character },
  { value: 'place', label: text('Places'), icon: entityTypeIcons.place },
  { value: 'item', label: text('Items'), icon: entityTypeIcons.item },
]

export const destinationTypeLabel: Record<TransferType, string> = {
  universe: text('Universe media'),
  project: text('Movie gallery'),
  book: text('Book gallery'),
  scene: text('Scene'),
  character: text('Character'),
  place: text('Place'),
  item: text('Item'),
}

export const is3D = (mediaType: string) => mediaType === 'model_3d' || mediaType === 'splat_3d'

/**
 * 3D models and splats bypass the general support check and fit only characters, places and items.
 * So a 'splat_3d' never reaches a book, whatever entitySupportsMediaType would answer.
 */
export function canTransferTo(type: TransferType, mediaType: string): boolean {
  return is3D(mediaType)
    ? ['character', 'place', 'item'].includes(type)
    : entitySupportsMediaType(type, mediaType)
}

/** Where an asset of this type can go: stories and their parts first, then the world by name. */
export function transferDestinations(
  places: readonly MediaDestination[],
  mediaType: string,
): TransferDestination[] {
  // The renaming comes before the filter because canTransferTo takes the type of requests and
  // knows no 'movie'.
  const fitting = places
    .map((place) => ({ ...place, type: place.type === 'movie' ? ('project' as const) : place.type }))
    .filter(({ type }) => canTransferTo(type, mediaType))
  const isOfWorld = ({ type }: TransferDestination) => ['character', 'place', 'item'].includes(type)
  // Both filters make new arrays, so sort, which works in place, leaves the caller's places in
  // their order. Stories and scenes keep the order they came in.
  return [
    ...fitting.filter((place) => !isOfWorld(place)),
    ...fitting.filter(isOfWorld).sort((one, other) => one.name.localeCompare(other.name)),
  ]
}

export interface TransferFilter {
  type: TransferType | 'all'
  search: string
}

/** `labels` tell what people read under a destination's name, by which they find it too. */
export function matchesTransferFilter(
  { name, type }: TransferDestination,
  filter: TransferFilter,
  labels: Record<TransferType, string>,
): boolean {
  // A blank search becomes '', which every string includes, so then only the type decides. The
  // typed 'movie' finds a project by its label "Movie gallery", though its type doesn't contain
  // the word.
  const sought = filter.search.trim().toLowerCase()
  return (
    (filter.type === 'all' || type === filter.type) &&
    [name, type, labels[type]].some((words) => words.toLowerCase().includes(sought))
  )
}
