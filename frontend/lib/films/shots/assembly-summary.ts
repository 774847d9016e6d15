import { hasFrame, usableMedia } from '../takes/representative-media'
import type { Shot } from './shot'

/** How far a shot has come on its way into a Cut. */
export type ShotPanelStatus = 'empty' | 'frame' | 'clip' | 'approved'

export interface SequenceShotSummary {
  /** In the order of the shots. */
  panels: ShotPanelStatus[]
  /** The assets that a Cut can be assembled of. */
  clipIds: string[]
}

/** Only approved clips go into a Cut: neither others nor frames stand in for them. */
export function summarizeAssemblyShots(
  shots: readonly Pick<Shot, 'position' | 'media'>[],
): SequenceShotSummary {
  const panels = shots
    .toSorted((one, other) => (one.position ?? 0) - (other.position ?? 0))
    .map((shot) => ({ shot, clipId: approvedClipId(shot) }))
  return {
    panels: panels.map(({ shot, clipId }) => (clipId ? 'approved' : unapprovedStatus(shot))),
    clipIds: panels.flatMap(({ clipId }) => clipId ?? []),
  }
}

const approvedClipId = (shot: Pick<Shot, 'media'>) =>
  usableMedia(shot, 'clip_candidate').find(({ status }) => status === 'approved')?.media_asset_id || undefined

function unapprovedStatus(shot: Pick<Shot, 'media'>): ShotPanelStatus {
  if (usableMedia(shot, 'clip_candidate').length > 0) return 'clip'
  return hasFrame(shot) ? 'frame' : 'empty'
}
