/** Cut times are seconds in whole milliseconds, and edits land on frames. */
export const roundToMillisecond = (seconds: number) => Math.round(seconds * 1000) / 1000

export const normalizeFps = (fps: number | undefined) =>
  fps !== undefined && Number.isFinite(fps) && fps > 0 ? fps : 30

export function secondsToFrame(seconds: number, fps: number | undefined): number {
  return Number.isFinite(seconds) ? Math.max(0, Math.round(seconds * normalizeFps(fps))) : 0
}

export function frameToSeconds(frame: number, fps: number | undefined): number {
  return roundToMillisecond(Math.max(0, frame) / normalizeFps(fps))
}

export function snapToFrame(seconds: number, fps: number | undefined): number {
  return frameToSeconds(secondsToFrame(seconds, fps), fps)
}

/** By so much, a few roundings together miss a frame. */
export const frameMiss = 0.004

/** The time of a frame that was missed by roundings only, else the time itself. */
export function stayOnFrame(seconds: number, fps: number | undefined, room = frameMiss): number {
  const frame = snapToFrame(seconds, fps)
  return Math.abs(frame - seconds) < room ? frame : seconds
}

/** The first frame time at or after the given time. */
export function snapUpToFrame(seconds: number, fps: number | undefined): number {
  const wanted = Number.isFinite(seconds) ? Math.max(0, seconds) : 0
  const frame = secondsToFrame(wanted, fps)
  const nearest = frameToSeconds(frame, fps)
  return nearest >= wanted ? nearest : frameToSeconds(frame + 1, fps)
}

/** Stored durations are rounded to the millisecond, which may put the last frame just behind them. */
const roundingRoom = 0.0006

/** The time reached by moving whole frames, within the first frame and the end. */
export function stepFrames(
  seconds: number,
  frames: number,
  fps: number | undefined,
  duration: number,
): number {
  const lastFrame = Math.floor((Math.max(0, duration) + roundingRoom) * normalizeFps(fps))
  return frameToSeconds(Math.min(secondsToFrame(seconds, fps) + frames, lastFrame), fps)
}

const twoDigits = (number: number) => String(number).padStart(2, '0')

/** Minutes, seconds and frames, as in `01:01:12`. */
export function formatTimecode(seconds: number, fps: number | undefined): string {
  const frame = secondsToFrame(seconds, fps)
  const framesInSecond = Math.max(1, Math.round(normalizeFps(fps)))
  const wholeSeconds = Math.floor(frame / framesInSecond)
  return [Math.floor(wholeSeconds / 60), wholeSeconds % 60, frame % framesInSecond].map(twoDigits).join(':')
}

/** `12.3s`, or `1:01.2` from a minute on. */
export function formatShortDuration(seconds: number): string {
  const tenths = Number.isFinite(seconds) ? Math.max(0, Math.round(seconds * 10)) : 0
  if (tenths < 600) return `${tenths / 10}s`
  const clock = `${Math.floor(tenths / 600)}:${twoDigits(Math.floor(tenths / 10) % 60)}`
  return tenths % 10 ? `${clock}.${tenths % 10}` : clock
}
