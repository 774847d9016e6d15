/** What one of the two video elements holds. */
export interface VideoSlot {
  clipId: string
  url: string
  /** The range of the source, in seconds. */
  in: number
  out: number
}

export interface VideoSlots {
  slots: readonly [VideoSlot | undefined, VideoSlot | undefined]
  active: 0 | 1
}

export const noVideos: VideoSlots = { slots: [undefined, undefined], active: 0 }

const isSame = (one: VideoSlot | undefined, other: VideoSlot | undefined) =>
  one?.clipId === other?.clipId && one?.url === other?.url && one?.in === other?.in

/** A clip that was only cut in two goes on in the same element. */
const goesOn = (shown: VideoSlot, next: VideoSlot) =>
  shown.url === next.url && Math.abs(shown.out - next.in) < 0.002

/**
 * Which element shows the clip, while the other one waits at the start of the next. The same object comes back when
 * nothing changes.
 */
export function nextVideoSlots(
  state: VideoSlots,
  shown: VideoSlot,
  next: VideoSlot | undefined | 'as before',
): VideoSlots {
  const other = state.active === 0 ? 1 : 0
  const isReady = isSame(state.slots[other], shown)
  const stays = !isReady && state.slots[state.active]?.url === shown.url
  const active = stays ? state.active : other
  const before = state.slots[active === 0 ? 1 : 0]
  const waiting = next === 'as before' ? before : next && !goesOn(shown, next) ? next : undefined
  const slots: VideoSlots['slots'] = active === 0 ? [shown, waiting] : [waiting, shown]
  const isOld = active === state.active && slots.every((slot, index) => isSame(slot, state.slots[index]))
  return isOld ? state : { slots, active }
}
