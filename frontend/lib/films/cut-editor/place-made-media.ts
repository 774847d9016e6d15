import { getClipLength } from '@/frontend/lib/making/generation-settings/clip-length'
import type { GenerationRequest } from '@/frontend/lib/making/generations/generation-request'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { readSoundDuration, readVideoDuration } from '@/frontend/lib/media/media-length'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { clipEnd } from '../cut-document/edit-result'
import { randomId } from '../cut-document/text-clips'
import { readCutEditor } from './cut-editor-store'
import { locateClip } from './edit-timeline'
import { askForThumbnails } from './media-thumbnails'

/** Where in which Cut something belongs that is still to be made. */
export interface MadeMediaPlace {
  cutId: string
  type: 'video' | 'audio'
  trackId: string
  time: number
  /** It follows this clip, wherever that lies by then. */
  afterClipId?: string
  owner: MediaTarget
  sourceName: string
}

/** In seconds, of a medium that tells no length itself. */
export function requestedDuration(request: GenerationRequest): number | undefined {
  const length =
    (request.type === 'video' && getClipLength(request.settings)) ||
    (request.type === 'audio' && request.settings.soundDuration)
  return typeof length === 'number' && length > 0 ? length : undefined
}

/** Under the id that the library knows, the movie's own list won't show a file a second time. */
export async function assetOf(address: string) {
  const known = await mediaAssetApi.resolve([address]).catch(() => undefined)
  return known?.resolved[address]
}

/**
 * Puts a clip or sound that was made for a Cut where it belongs. It is false when that Cut was left, or its track is
 * gone.
 */
export async function placeMadeMedia(
  address: string,
  { cutId, type, trackId, time, afterClipId = '', owner, sourceName }: MadeMediaPlace,
  usualLength = 5,
): Promise<boolean> {
  const asset = await assetOf(address)
  const url = toProxyMediaUrl(address)
  const duration =
    type === 'video'
      ? await readVideoDuration(url, usualLength)
      : ((await readSoundDuration(url)) ?? usualLength)
  const { cutId: openId, project, insertMedia } = readCutEditor()
  if (!project || openId !== cutId) return false
  const { entityType: sourceType, entityId: sourceId, universeId, projectId } = owner
  const createdAt = new Date().toISOString()
  const media = {
    id: asset?.id ?? randomId(),
    assetId: asset?.id,
    type,
    url,
    duration,
    sourceType,
    sourceId,
    sourceName,
    universeId,
    projectId,
    createdAt,
    updatedAt: createdAt,
    metadata: { thumbnailUrl: asset?.thumbnail_url },
  }
  const before = locateClip(project.timeline, afterClipId)
  const isPlaced = insertMedia(media, before?.track.id ?? trackId, before ? clipEnd(before.clip) : time)
  if (isPlaced) askForThumbnails(media)
  return isPlaced
}
