const majorSteps = [1, 2, 5, 10, 15, 30, 60]
const minorSteps = [0.05, 0.1, 0.2, 0.25, 0.5, 1, 2, 5, 10]

/** Pixels. */
const narrowestMajorStep = 56
const narrowestMinorStep = 9

export interface RulerTick {
  /** Seconds. */
  time: number
  size: 'major' | 'half' | 'minor'
}

/** The first step that is wide enough at a zoom, in pixels per second. */
export function pickRulerStep(zoom: number, steps: readonly number[], minimum: number): number {
  return steps.find((step) => step * zoom >= minimum) ?? steps.at(-1) ?? 1
}

/** The ticks of a stretch of the ruler. At 500 pixels a second, half an hour has 36,000 of them. */
export function rulerTicks(zoom: number, from: number, to: number): RulerTick[] {
  const major = milliseconds(pickRulerStep(zoom, majorSteps, narrowestMajorStep))
  const minor = Math.min(major, milliseconds(pickRulerStep(zoom, minorSteps, narrowestMinorStep)))
  const first = Math.max(0, Math.ceil(milliseconds(from) / minor))
  const count = Math.max(0, Math.floor(milliseconds(to) / minor) - first + 1)
  return Array.from({ length: count }, (_, place) => {
    const time = (first + place) * minor
    const size = (time % major === 0 && 'major') || (time % major === major / 2 && 'half') || 'minor'
    return { time: time / 1000, size }
  })
}

/** For example 1:05.432. */
export function formatTimelineTime(time: number): string {
  const total = Number.isFinite(time) ? milliseconds(Math.max(0, time)) : 0
  const seconds = String(Math.floor(total / 1000) % 60).padStart(2, '0')
  return `${Math.floor(total / 60_000)}:${seconds}.${String(total % 1000).padStart(3, '0')}`
}

/** 5s, and 1:30 from a minute on. */
export function formatRulerLabel(time: number): string {
  if (time < 60) return `${time}s`
  return `${Math.floor(time / 60)}:${String(Math.round(time % 60)).padStart(2, '0')}`
}

/** Where a dragged clip lies: 12.340s, and 1:15.500 from a minute on. */
export function formatDragTime(time: number): string {
  return time < 60 ? `${time.toFixed(3)}s` : formatTimelineTime(time)
}

const milliseconds = (seconds: number) => Math.round(seconds * 1000)
