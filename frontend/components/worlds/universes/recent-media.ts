/*
 * Gathers pictures from the galleries of a universe and of all it holds into one list, newest
 * first. Each owner gives its gallery, or its profile picture when the gallery has none; then
 * repeats are dropped, the rest is sorted by date and cut to the limit. Pictures carry no date of
 * their own, so they take their owner's. That makes the order of collecting matter twice: it
 * decides who keeps a shared picture and how equal dates are ordered.
 */
import { text } from '@/frontend/lib/language/text'
import { tabHref } from '@/frontend/lib/navigation/back-links'
import type { EntityMediaRecord, FocalPoint, Universe } from '@/frontend/lib/records/entity-records'
import { projectHref, projectShelf } from '@/frontend/lib/records/shelves'
import { entityPageHref } from '@/frontend/lib/worlds/entities/entity-page-href'
import type { UniverseContents } from './universe-contents'

/** A picture that was made somewhere in a universe. */
export interface RecentMediaEntry {
  /**
   * Built from source, owner and place, so one owner can have many entries without two sharing an
   * id.
   */
  id: string
  imageUrl: string
  /** The clip that goes with a profile picture. */
  videoUrl?: string
  /** Where the picture lies among others. */
  href: string
  /** The name of what it shows. */
  label: string
  source: 'character' | 'place' | 'item' | 'project' | 'universe'
  /**
   * The date of the owner, not of the picture. Empty when the owner has none.
   */
  updatedAt: string
  focalPoint?: FocalPoint
  avatarUrl?: string
}

type Owner = EntityMediaRecord & { name: string; created_at?: string; updated_at?: string }

export interface RecentMediaScope extends UniverseContents {
  universeId: string
  /**
   * When undefined, the universe's own gallery is left out and the rest is still collected.
   */
  universe: Universe | undefined
}

/** The newest pictures of a universe and of all that lives in it, each once. */
export function collectUniverseRecentMedia(
  { universeId, universe, characters, places, items, projects }: RecentMediaScope,
  limit = 6,
): RecentMediaEntry[] {
  const livingEntries = (source: 'character' | 'place' | 'item', owners: readonly Owner[]) =>
    owners.flatMap((owner) => ownEntries(owner, source, entityPageHref(universeId, source, owner.id)))
  // The universe comes last on purpose of the next step: a picture that also lies in a character's
  // gallery should be credited to the character.
  const entries = [
    ...livingEntries('character', characters),
    ...livingEntries('place', places),
    ...livingEntries('item', items),
    ...projects.flatMap((project) =>
      ownEntries(project, 'project', projectHref(universeId, project.id, projectShelf(project))),
    ),
    ...(universe ? universeEntries(universe, universeId) : []),
  ]
  const pictures = new Map<string, RecentMediaEntry>()
  // The first entry for an address wins. This runs before the cut, so repeats do not use up places
  // within the limit.
  for (const entry of entries) if (!pictures.has(entry.imageUrl)) pictures.set(entry.imageUrl, entry)
  // The sort is stable, so pictures of one owner, which share a date, keep the order from their
  // gallery. The spread makes a new array, and sorting it in place touches nothing else.
  return [...pictures.values()]
    .sort((one, other) => timeOf(other.updatedAt) - timeOf(one.updatedAt))
    .slice(0, limit)
}

function ownEntries(owner: Owner, source: RecentMediaEntry['source'], page: string): RecentMediaEntry[] {
  const href = tabHref(page, 'images')
  const gallery = galleryEntries(owner, `${source}-${owner.id}-g`, { source, href, label: owner.name })
  // Asks for the entries and not for `gallery_images`: a gallery of empty strings yields none and
  // falls back to the profile picture. With neither, the empty list is returned.
  if (gallery.length > 0 || !owner.profile_image) return gallery
  return [
    {
      ...sharedFields(owner),
      id: `${source}-${owner.id}-profile`,
      imageUrl: owner.profile_image,
      videoUrl: owner.profile_video || undefined,
      source,
      href,
      label: owner.name,
    },
  ]
}

const universeEntries = (universe: Universe, universeId: string) =>
  galleryEntries(universe, `universe-${universeId}-img-`, {
    source: 'universe',
    href: tabHref(`/studio/universes/${universeId}`, 'images'),
    label: text('Universe gallery'),
  })

/** New pictures stand last in a gallery, so they are read from its end. */
function galleryEntries(
  owner: Owner,
  idPrefix: string,
  fields: Pick<RecentMediaEntry, 'source' | 'href' | 'label'>,
): RecentMediaEntry[] {
  // Numbered before filtering and turning round, so an id names the place in the stored gallery.
  // From `['/old.png', '', '/new.png']` come `/new.png` with place 2 and then `/old.png` with
  // place 0. `map` has made a new array by then, so `reverse` leaves the record as it is.
  return (owner.gallery_images ?? [])
    .map((imageUrl, place) => ({ ...sharedFields(owner), ...fields, id: `${idPrefix}${place}`, imageUrl }))
    .filter(({ imageUrl }) => imageUrl)
    .reverse()
}

const sharedFields = (owner: Owner) => ({
  updatedAt: owner.updated_at || owner.created_at || '',
  focalPoint: owner.focal_point ?? undefined,
  avatarUrl: owner.profile_image || undefined,
})

/**
 * An empty or unreadable date gives NaN, which cannot be compared; 0 puts it behind dates after
 * 1970.
 */
const timeOf = (date: string) => Date.parse(date) || 0
