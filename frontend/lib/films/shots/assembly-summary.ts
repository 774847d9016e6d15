import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { usableMedia } from '../takes/representative-media'
import type { Shot } from './shot'

/** How far a shot has come on its way into a Cut. */
export type ShotPanelStatus = 'empty' | 'frame' | 'clip' | 'approved'

export interface SequenceShotSummary {
  /** In the order of the shots. */
  panels: ShotPanelStatus[]
  approvedClips: number
  /** What a Cut can be assembled of. */
  clipReadyUrls: string[]
}

type ReadAsset = (id: string) => Promise<Pick<MediaAsset, 'canonical_url'>>

/** Only approved clips go into a Cut: neither others nor frames stand in for them. */
export async function summarizeAssemblyShots(
  shots: readonly Pick<Shot, 'position' | 'media'>[],
  readAsset: ReadAsset,
): Promise<SequenceShotSummary> {
  const panels = shots
    .toSorted((one, other) => (one.position ?? 0) - (other.position ?? 0))
    .map((shot) => ({ shot, clipId: approvedClipId(shot) }))
  const clipIds = panels.flatMap(({ clipId }) => clipId ?? [])
  const clips = await Promise.all(clipIds.map(readAsset))
  return {
    panels: panels.map(({ shot, clipId }) => (clipId ? 'approved' : unapprovedStatus(shot))),
    approvedClips: clipIds.length,
    clipReadyUrls: clips.map(({ canonical_url: url }) => url).filter(Boolean),
  }
}

const approvedClipId = (shot: Pick<Shot, 'media'>) =>
  usableMedia(shot, 'clip_candidate').find(({ status }) => status === 'approved')?.media_asset_id || undefined

function unapprovedStatus(shot: Pick<Shot, 'media'>): ShotPanelStatus {
  if (usableMedia(shot, 'clip_candidate').length > 0) return 'clip'
  const frames = [...usableMedia(shot, 'illustration_candidate'), ...usableMedia(shot, 'start_frame')]
  return frames.length > 0 ? 'frame' : 'empty'
}
