import type { Shot } from '../shots/shot'
import {
  failedTakeId,
  isPlaceholderTakeId,
  pendingTakeId,
  type ShotGenerationRecord,
} from '../shots/shot-generation-record'
import type { ShotTake, TakeView } from '../shots/shot-takes'
import { representativeShotMedia } from './representative-media'

type WithMedia = Pick<Shot, 'media'>

export function defaultTakeId(shot: WithMedia, takes: readonly ShotTake[]): string | undefined {
  const representative = representativeShotMedia(shot)?.id
  const take =
    takes.find(({ media }) => media && media.id === representative) ??
    takes.find(({ media }) => media?.status === 'approved') ??
    takes.find(({ media }) => media) ??
    takes[0]
  return take?.view.id
}

interface TakeSelection {
  takes: readonly ShotTake[]
  selectedId: string | undefined
}

/** The selected Take while it is there, else the one that stands for the Shot. */
export function resolveSelectedTakeId({ takes, selectedId, shot }: TakeSelection & { shot: WithMedia }) {
  return takes.some(({ view }) => view.id === selectedId) ? selectedId : defaultTakeId(shot, takes)
}

/** The Take that came in place of the selected placeholder. `previousIds` were shown before. */
export function findArrivedTakeId({
  takes,
  selectedId = '',
  previousIds,
}: TakeSelection & { previousIds: readonly string[] }): string | undefined {
  if (!isPlaceholderTakeId(selectedId) || takes.some(({ view }) => view.id === selectedId)) return undefined
  return takes.find(({ media, view }) => media && !previousIds.includes(view.id))?.view.id
}

/** Where the selection goes when what it waits for has arrived or failed. */
export function followGeneration({
  generation: { operationId, status },
  ...arrival
}: Parameters<typeof findArrivedTakeId>[0] & { generation: ShotGenerationRecord }): string | undefined {
  const hasFailed = status === 'failed' && arrival.selectedId === pendingTakeId(operationId)
  return hasFailed ? failedTakeId(operationId) : (findArrivedTakeId(arrival) ?? arrival.selectedId)
}

/** A Take counts from the oldest, which is Take 1, so that numbers stay when newer ones come. */
export const takeNumber = (takes: readonly unknown[], index: number) => takes.length - index

const selectable = (takes: readonly TakeView[]) => takes.filter(({ status }) => status !== 'pending')

/** The Take so many places further on, without those that are still being made. */
export function stepTakeSelection(
  takes: readonly TakeView[],
  selectedId: string | undefined,
  step: number,
): string | undefined {
  const choices = selectable(takes)
  const from = choices.findIndex(({ id }) => id === selectedId)
  const to = from < 0 ? 0 : Math.min(Math.max(from + step, 0), choices.length - 1)
  return choices[to]?.id ?? selectedId
}

/** Where Home and End lead. */
export function takeEndIds(takes: readonly TakeView[]) {
  const choices = selectable(takes)
  return { first: choices[0]?.id, last: choices.at(-1)?.id }
}
