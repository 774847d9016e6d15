/*
 * Shows used space against the limit as text and as a bar, then splits it by kind of file. The two
 * halves have different sources: the total comes from the plan status passed in, the split from a
 * disk usage query made here. The upper half therefore stands while the split is still loading or
 * has failed.
 */
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { useDiskUsage } from '@/frontend/lib/account/disk-usage'
import { formatBytes } from '@/frontend/lib/account/format-bytes'
import {
  clampPercent,
  type StorageLevel,
  storageLevel,
  storageLevelMessage,
} from '@/frontend/lib/account/plan-facts'
import type { StoragePlanStatus } from '@/frontend/lib/account/storage-plan'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * Typed by StorageLevel, so a new level doesn't compile until it has its colours here. The
 * percentage and the message share the text colour, and the bar takes the other.
 */
const tones: Record<StorageLevel, { text: string; bar: string }> = {
  ok: { text: 'text-ink-2', bar: 'bg-action' },
  warn: { text: 'text-attention', bar: 'bg-attention' },
  block: { text: 'text-fault', bar: 'bg-fault' },
}

/**
 * The order here is the order on the page. The entries are const so that each kind keeps its
 * literal type and can index byType below.
 */
const kinds = [
  { kind: 'images', label: 'Images' },
  { kind: 'videos', label: 'Videos' },
  { kind: 'audios', label: 'Audio' },
  { kind: 'threed', label: '3D' },
] as const

/** How full a person's storage is, and with what. */
export function StorageUsage({ status }: { status: StoragePlanStatus }) {
  const copy = useStudioCopy()
  const usage = useDiskUsage()
  // Clamped before anything else uses it, because it also becomes the CSS width of the bar. At
  // 83.26 the text says 83.3%, the progressbar reports 83 and the bar is 83.26% wide.
  const percent = clampPercent(status.percent_used)
  const level = storageLevel(percent)
  // A level may have no message, and then the line under the bar is left out.
  const message = storageLevelMessage[level]
  return (
    <div className="flex flex-col gap-3 border-b border-hairline py-4 text-ui-13">
      <p className="flex items-baseline justify-between gap-4 tabular-nums">
        <span>
          <span className="text-ui-18 font-semibold">{formatBytes(status.used_bytes)}</span>{' '}
          <span className="text-ink-2">
            {copy('of')} {formatBytes(status.limit_bytes)}
          </span>
        </span>
        <span className={tones[level].text}>{percent.toFixed(1)}%</span>
      </p>
      <div
        role="progressbar"
        aria-label={copy('Storage used')}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(percent)}
        className="h-1.5 overflow-hidden rounded-full bg-ink/10"
      >
        <div className={cn('h-full rounded-full', tones[level].bar)} style={{ width: `${percent}%` }} />
      </div>
      {message && <p className={tones[level].text}>{message}</p>}
      {usage.isError && !usage.data ? (
        <UnreadNotice query={usage}>{copy('What fills your storage couldn’t be read.')}</UnreadNotice>
      ) : (
        <ul aria-label={copy('Storage by kind')} className="grid grid-cols-2 gap-x-6 gap-y-3 sm:grid-cols-4">
          {kinds.map(({ kind, label }) => {
            // A kind that the answer doesn't list counts as 0 bytes in 0 files. The same zeros
            // arise while there is no data, but then the skeleton is drawn in their place, so
            // nobody reads them as a real result.
            const { size = 0, count = 0 } = usage.data?.byType[kind] ?? {}
            return (
              <li key={kind}>
                <div className="text-ink-2">{label}</div>
                {usage.data ? (
                  <div className="tabular-nums">{copy('{0} · {1} files', formatBytes(size), count)}</div>
                ) : (
                  <Skeleton className="mt-1 h-4 w-24" />
                )}
              </li>
            )
          })}
        </ul>
      )}
    </div>
  )
}
