/*
 * Turns the pictures of a universe into named groups for a picker, one for each entity that has
 * any. The scene of the page is built from what the page passes in, the others from the universe's
 * entries, and the mode decides which pictures count.
 */
import { entityDisplayTitle } from '@/frontend/components/entity-marks/entity-type-words'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import {
  referenceImagesOfEntry,
  type UniverseImageEntry,
} from '@/frontend/lib/worlds/universes/universe-images'
import { itemsOfUrls, type PickerGroup } from './picker-groups'

export type ImageMode = 'all' | 'references'

/** The scene that a page is about: its pictures come first, as the page knows them. */
export interface OwnScene {
  sceneGalleryImages?: readonly string[]
  sceneName?: string
  /** Whose pictures the universe's list would repeat. */
  excludeSceneIds?: readonly string[]
}

export function groupUniverseImages(
  entries: readonly UniverseImageEntry[],
  mode: ImageMode,
  { sceneGalleryImages = [], sceneName, excludeSceneIds = [] }: OwnScene,
  copy: StudioCopy,
): PickerGroup[] {
  // A missing or blank scene name becomes the words for the current scene. Looking for references
  // leaves this group empty, so it falls out at the end.
  const own: PickerGroup = {
    id: 'current-scene-gallery',
    name: copy('{0} - Storyboard Panels', sceneName?.trim() || copy('Current Scene')),
    type: 'scene',
    items: mode === 'all' ? itemsOfUrls(sceneGalleryImages.filter(Boolean)) : [],
  }
  // Entries carry their type in the id, the page's ids don't: 3 becomes scene-3.
  const excluded = new Set(excludeSceneIds.map((id) => `scene-${id}`))
  const others = entries
    .filter(({ id }) => !excluded.has(id))
    .map((entry) => ({
      id: entry.id,
      name: entityDisplayTitle(entry.name, entry.type, copy),
      type: entry.type,
      items: itemsOfUrls(mode === 'all' ? entry.galleryImages : referenceImagesOfEntry(entry)),
    }))
  // Groups without pictures are dropped last, so the result may be an empty list.
  return [own, ...others].filter(({ items }) => items.length > 0)
}
