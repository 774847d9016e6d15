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

/** The first frame time at or after the given time. */
export function snapUpToFrame(seconds: number, fps: number | undefined): number {
  const wanted = Number.isFinite(seconds) ? Math.max(0, seconds) : 0
  const frame = secondsToFrame(wanted, fps)
  const nearest = frameToSeconds(frame, fps)
  return nearest >= wanted ? nearest : frameToSeconds(frame + 1, fps)
}
