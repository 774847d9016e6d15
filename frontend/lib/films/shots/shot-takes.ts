import { describeGenerationFailure } from '../takes/generation-failure'
import type { ResolvedMedia } from '../takes/media-asset-view'
import { usableMedia } from '../takes/representative-media'
import { isTakeRole, type TakeMediaType } from '../takes/take-kinds'
import type { Shot, ShotMedia } from './shot'
import { failedTakeId, pendingTakeId, type ShotGenerationRecord } from './shot-generation-record'

/** A Take as lists show it. */
export interface TakeView {
  /** Of the Shot’s medium, or of a placeholder. */
  id: string
  status: 'approved' | 'candidate' | 'pending' | 'failed'
  kind: 'clip' | 'frame'
  /** The picture of a Frame. */
  src?: string
  poster?: string
  durationSec?: number
  /** Nothing is known of its file yet. */
  isLoading?: boolean
  /** Its file can't be shown. */
  broken?: boolean
  /** Whether a clip of the Shot begins or ends with this Frame. */
  boundary?: 'start' | 'end' | 'both'
  /** 0 to 100, while it is being made. */
  progress?: number
  /** Why it failed. */
  reason?: string
}

export interface ShotTake {
  /** Missing for a placeholder. */
  media?: ShotMedia
  view: TakeView
}

interface TakeSources {
  shot: Pick<Shot, 'media'>
  resolved: ResolvedMedia
  generation?: ShotGenerationRecord
  progress?: number
}

/** All Takes of a Shot, the newest first. */
export function buildShotTakes({ shot, resolved, generation, progress }: TakeSources): ShotTake[] {
  const poster = shotPosterUrl(shot, resolved)
  const takes = (shot.media ?? [])
    .filter(({ role }) => isTakeRole(role))
    .sort((one, other) => (one.display_order ?? 0) - (other.display_order ?? 0))
    .reverse()
    .map((media) => ({ media, view: takeView(shot, media, resolved, poster) }))
  const placeholder = generation && placeholderTake(generation, progress)
  return placeholder ? [{ view: placeholder }, ...takes] : takes
}

function takeView(
  shot: TakeSources['shot'],
  media: ShotMedia,
  resolved: ResolvedMedia,
  shotPoster: string | undefined,
): TakeView {
  const asset = resolved[media.media_asset_id]
  const isClip = media.role === 'clip_candidate'
  return {
    id: media.id,
    status: media.status === 'approved' ? 'approved' : 'candidate',
    kind: isClip ? 'clip' : 'frame',
    src: asset?.type === 'image' ? asset.url : undefined,
    poster: asset?.poster ?? (isClip ? shotPoster : undefined),
    durationSec: isClip ? asset?.duration : undefined,
    isLoading: !asset,
    broken: asset?.unavailable,
    boundary: isClip ? undefined : boundaryOf(shot, media),
  }
}

function boundaryOf({ media = [] }: TakeSources['shot'], frame: ShotMedia): TakeView['boundary'] {
  const isApproved = (role: ShotMedia['role']) =>
    media.some(
      (one) => one.role === role && one.status === 'approved' && one.media_asset_id === frame.media_asset_id,
    )
  if (isApproved('start_frame')) return isApproved('end_frame') ? 'both' : 'start'
  return isApproved('end_frame') ? 'end' : undefined
}

function placeholderTake(
  { operationId, mediaType, status, error }: ShotGenerationRecord,
  progress = 0,
): TakeView | undefined {
  const kind = mediaType === 'video' ? 'clip' : 'frame'
  if (status === 'pending') {
    return { id: pendingTakeId(operationId), status, kind, progress: progress > 0 ? progress : undefined }
  }
  if (status === 'failed') {
    return { id: failedTakeId(operationId), status, kind, reason: describeGenerationFailure(error).title }
  }
  return undefined
}

export function filterTakesForMediaType(takes: readonly ShotTake[], mediaType: TakeMediaType): ShotTake[] {
  const kind = mediaType === 'video' ? 'clip' : 'frame'
  return takes.filter(({ view }) => view.kind === kind)
}

/** The picture that stands for a Shot, also before any of its clips plays. */
export function shotPosterUrl(shot: Pick<Shot, 'media'>, resolved: ResolvedMedia): string | undefined {
  const frames = usableMedia(shot, 'illustration_candidate')
  const candidates = [
    ...frames.filter(({ status }) => status === 'approved'),
    ...(shot.media ?? []).filter(({ role }) => role === 'start_frame'),
    ...frames,
  ]
  for (const { media_asset_id } of candidates) {
    const view = resolved[media_asset_id]
    if (view?.type === 'image' && view.url) return view.url
  }
  return undefined
}
