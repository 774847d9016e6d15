/*
 * An action button that takes its busy state from a hook keyed by address, not from its caller.
 * Props spread after aria-busy can override it, but children passed in give way to the icon.
 */
import { Download } from 'lucide-react'
import type { ComponentProps } from 'react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useIsDownloading } from '@/frontend/lib/media/media-download'

/** Turns while its file is being fetched, wherever that was asked for. */
export function MediaDownloadButton({
  url,
  ...button
}: ComponentProps<typeof ActionClusterButton> & { url: string }) {
  const isDownloading = useIsDownloading(url)
  return (
    <ActionClusterButton aria-busy={isDownloading} {...button}>
      {isDownloading ? <Spinner size="xs" /> : <Download aria-hidden />}
    </ActionClusterButton>
  )
}
