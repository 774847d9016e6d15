/*
 * Turns the flat video list of a universe into picker groups, one for each owner, with the current
 * scene's gallery in front. Scene clips that the gallery already holds, or whose scene is
 * excluded, are left out of the owners' groups.
 */
import { entityDisplayTitle } from '@/frontend/components/entity-marks/entity-type-words'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { itemsOfUrls, type PickerGroup } from './picker-groups'

/** An asset in the list of a universe, which tells whose it is. */
export interface OwnedAsset extends Pick<MediaAsset, 'canonical_url'> {
  entity_type?: string
  entity_id?: string
  entity_name?: string | null
}

/** The scene that a page is about: its clips come first, as the page knows them. */
export interface OwnSceneVideos {
  sceneGalleryVideos?: readonly string[]
  sceneName?: string
  /** Whose clips the universe's list would repeat. */
  excludeSceneIds?: readonly string[]
}

export function groupUniverseVideos(
  assets: readonly OwnedAsset[],
  { sceneGalleryVideos = [], sceneName, excludeSceneIds = [] }: OwnSceneVideos,
  copy: StudioCopy,
): PickerGroup[] {
  const excluded = new Set(excludeSceneIds)
  const inGallery = new Set(sceneGalleryVideos.map(normalizeMediaUrl))
  const owners = new Map<string, { name: string; type: string; urls: string[] }>()
  for (const { canonical_url, entity_type: type = '', entity_id: id = '', entity_name } of assets) {
    // An asset's `scene-12` is looked up as `12`, so the excluded ids have to come without the
    // prefix. Addresses are normalised on both sides, or two forms of the same one wouldn't match.
    const isShown = excluded.has(id.replace(/^scene-/, '')) || inGallery.has(normalizeMediaUrl(canonical_url))
    // Only scene clips are dropped: a character's clip stays in its group even if the gallery has
    // it too.
    if (type === 'scene' && isShown) continue
    // With the type in the key, a character and a place that share an id stay apart. The key also
    // becomes the group's id.
    const key = `${type} ${id}`
    const owner = owners.get(key) ?? { name: entityDisplayTitle(entity_name, type, copy), type, urls: [] }
    owner.urls.push(canonical_url)
    owners.set(key, owner)
  }
  const own = {
    name: copy('{0} - Scene gallery', sceneName?.trim() || copy('Current scene')),
    type: 'scene',
    urls: [...new Set(sceneGalleryVideos.filter(Boolean))],
  }
  // A map keeps its order of insertion, so owners appear in the order of their first listed clip.
  return [['current-scene-gallery', own] as const, ...owners]
    .filter(([, { urls }]) => urls.length > 0)
    .map(([id, { name, type, urls }]) => ({ id, name, type, items: itemsOfUrls(urls) }))
}
