/*
 * Shows the state of one asset archive as a title, a line of detail and either a progress bar or a
 * download link. Everything is derived from the archive passed in, so the panel moves on only when
 * the parent renders it with newer data.
 */
import { Download } from 'lucide-react'
import { Card } from '@/frontend/components/ui/card'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { formatBytes } from '@/frontend/lib/account/format-bytes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { MediaExport } from '@/frontend/lib/making/generations/ai-generation'
import { formatGenerationDateTime } from '@/frontend/lib/making/generations/generation-labels'

/** How far an archive is, and where it can be downloaded. */
export function AssetArchivePanel({ archive }: { archive: MediaExport }) {
  const copy = useStudioCopy()
  const { status, progress, download_url: address } = archive
  // These two states show the bar. The link needs 'ready' and an address, so the bar and the link
  // can't appear together.
  const isPreparing = status === 'queued' || status === 'packing'
  return (
    <Card aria-label={copy('Assets ZIP')} className="flex flex-wrap items-center gap-x-6 gap-y-3 px-4 py-3.5">
      <div role="status" className="min-w-0 flex-[1_1_16rem]">
        <p className="text-ui-13 font-medium">{titleOf(archive, copy)}</p>
        <p className="text-ui-12 text-ink-2 tabular-nums">{detailOf(archive, copy)}</p>
      </div>
      {status === 'ready' && address && (
        <a href={address} download className={studioButtonVariants({ variant: 'primary', size: 'sm' })}>
          <Download aria-hidden />
          {copy('Download ZIP')}
        </a>
      )}
      {isPreparing && (
        <div aria-hidden className="h-1 w-full overflow-hidden rounded-full bg-ink/10">
          <div
            className="h-full rounded-full bg-ink transition-[width] duration-300 motion-reduce:transition-none"
            style={{ width: `${Math.max(4, percent(progress))}%` }}
          />
        </div>
      )}
    </Card>
  )
}

function titleOf({ status, message }: MediaExport, copy: StudioCopy) {
  // A ready archive gets this fixed title even if it carries a message.
  if (status === 'ready') return copy('Asset archive ready')
  const hasFailed = status === 'failed' || status === 'expired'
  // With || an empty message also falls back: a failed archive with '' reads 'Asset export
  // failed', a queued one 'Preparing asset archive'.
  return copy(message || (hasFailed ? 'Asset export failed' : 'Preparing asset archive'))
}

function detailOf(archive: MediaExport, copy: StudioCopy) {
  // A missing total counts as 0, which leaves both the size and the file count out of the line
  // below.
  const { status, progress, error, expires_at: expiry, total_bytes = 0, asset_count = 0 } = archive
  if (status === 'failed' || status === 'expired') {
    return copy(error || 'Start a new export and try again.')
  }
  const isReady = status === 'ready'
  // A ready archive without an expiry shows its percentage instead.
  const state =
    isReady && expiry
      ? copy('Available until {0}', formatGenerationDateTime(expiry))
      : copy('{0}% complete', percent(progress))
  return isReady && total_bytes > 0
    ? [state, formatBytes(total_bytes), copy('{0} files', asset_count)].join(' · ')
    : state
}

/**
 * Keeps the number within 0 to 100: 130 becomes 100 and -5 becomes 0. The bar is also at least 4%
 * wide, so at 0 a sliver is visible while the text still says 0%.
 */
const percent = (progress: number) => Math.min(100, Math.max(0, progress))
