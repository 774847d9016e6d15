/** A moment of a video: 1:05, or 1:02:05 from an hour on. */
export function videoTime(seconds: number): string {
  if (!Number.isFinite(seconds) || seconds < 3600) return soundTime(seconds)
  const minutes = Math.floor(seconds / 60) % 60
  return `${Math.floor(seconds / 3600)}:${twoDigits(minutes)}:${twoDigits(seconds % 60)}`
}

/** A moment of a sound, in minutes however long it is: 62:05. */
export function soundTime(seconds: number): string {
  const known = Number.isFinite(seconds) ? Math.max(0, seconds) : 0
  return `${Math.floor(known / 60)}:${twoDigits(known % 60)}`
}

const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0')
