/*
 * Decides on the one thing to show for a shot, from the selected take down to an empty stage. The
 * state of the take comes first: a pending or failed one is told as such even if it has media.
 * Only when the selection yields nothing does a picture of the shot itself step in, and only if
 * the caller allows it.
 */
import { representativeShotMedia } from '../takes/representative-media'
import { isTakeRole, type TakeMediaType } from '../takes/take-kinds'
import { takeNumber } from '../takes/take-selection'
import type { Shot, ShotMedia } from './shot'
import type { ShotGenerationRecord } from './shot-generation-record'
import type { ShotTake } from './shot-takes'

/** What the stage shows of a Shot. */
export type StageContent =
  | { kind: 'generating'; mediaType: TakeMediaType; progress?: number }
  | { kind: 'failed'; mediaType: TakeMediaType }
  | { kind: 'take'; take: ShotTake; number: number }
  /** A picture from which the Shot is to be made. */
  | { kind: 'input'; media: ShotMedia }
  | { kind: 'empty' }

export function resolveStageContent({
  shot,
  takes,
  selectedId,
  generation,
  progress,
  showInputFallback = true,
}: {
  shot: Pick<Shot, 'media'>
  takes: readonly ShotTake[]
  selectedId: string | undefined
  generation?: ShotGenerationRecord
  progress?: number
  showInputFallback?: boolean
}): StageContent {
  // An unknown or missing selection gives -1, so `take` is undefined and all three checks below
  // fall through.
  const index = takes.findIndex(({ view }) => view.id === selectedId)
  const take = takes[index]
  const mediaType = generation?.mediaType ?? 'video'
  if (take?.view.status === 'pending') return { kind: 'generating', mediaType, progress }
  if (take?.view.status === 'failed') return { kind: 'failed', mediaType }
  if (take?.media) return { kind: 'take', take, number: takeNumber(takes, index) }

  const media = showInputFallback ? representativeShotMedia(shot) : undefined
  // A representative whose role belongs to takes is no input, so the stage stays empty.
  return media && !isTakeRole(media.role) ? { kind: 'input', media } : { kind: 'empty' }
}
