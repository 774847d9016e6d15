import type { ShotMedia } from '../shots/shot'
import type { SentPictures } from './sent-pictures'

/** The End Frame with which the next Clip ends, while it was chosen for another start than the Clip has now. */
export function formerEnd(
  media: readonly ShotMedia[] = [],
  { startFrame, endFrame }: Pick<SentPictures, 'startFrame' | 'endFrame'>,
): ShotMedia | undefined {
  const before = endFrame ? media.slice(0, media.indexOf(endFrame)) : []
  const itsStart = before.findLast(({ role }) => role === 'start_frame')
  const isReplaced = itsStart && startFrame && itsStart.media_asset_id !== startFrame.media_asset_id
  return isReplaced ? endFrame : undefined
}
