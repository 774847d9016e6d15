import type { ShotMedia } from '../shots/shot'
import type { SentPictures } from './sent-pictures'

/**
 * The approved Frame, if the next Clip begins without it: with none, or with the one that was approved before. A start
 * from elsewhere was somebody's own choice. Before any is approved, the newest one counts while there is no start.
 */
export function unusedFrame(
  media: readonly ShotMedia[] = [],
  { startFrame, chainedFrame }: Pick<SentPictures, 'startFrame' | 'chainedFrame'>,
): ShotMedia | undefined {
  const frames = media.filter(({ role }) => role === 'illustration_candidate')
  const approved = frames.find(({ status }) => status === 'approved')
  const start = startFrame?.media_asset_id
  if (chainedFrame) return undefined
  if (!approved) return start ? undefined : frames.findLast(({ status }) => status !== 'rejected')
  if (start === approved.media_asset_id) return undefined
  return !start || frames.some(({ media_asset_id: id }) => id === start) ? approved : undefined
}
