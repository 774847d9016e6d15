import { formatDay } from '@/frontend/lib/language/dates'
import { videoTime } from '@/frontend/lib/media/play-time'
import type { FinalCut } from './use-final-cuts'

interface PictureSize {
  width: number
  height: number
}

/** `1920×1080 · 1:35 · Mar 5, 2026`, as far as it is known. A measured size is truer than that of the export. */
export function finalCutMetaLine(
  { duration = 0, export_settings: settings, created_at: createdAt }: Partial<FinalCut>,
  size?: PictureSize,
  locale = 'en-US',
): string {
  const isMeasured = size && size.width > 0 && size.height > 0
  return [
    isMeasured ? `${size.width}×${size.height}` : settings?.resolution?.replace(/x/i, '×'),
    duration > 0 && formatDurationShort(duration),
    formatDay(createdAt, locale),
  ]
    .filter(Boolean)
    .join(' · ')
}

/** `45s`, `1:05` or `1:02:03`. */
export function formatDurationShort(seconds: number): string {
  const whole = Math.max(0, Math.round(seconds))
  return whole < 60 ? `${whole}s` : videoTime(whole)
}
