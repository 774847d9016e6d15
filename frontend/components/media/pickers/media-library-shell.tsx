import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalShell, type StudioModalShellProps } from '@/frontend/components/ui/modal-shell'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { soughtMediaWord } from '@/frontend/lib/media/media-choices'

/** What every library asks of the place that opens it. */
export interface LibraryCall {
  /** Where the media go, in words. */
  destinationLabel: string
  onClose: () => void
}

interface MediaLibraryShellProps extends LibraryCall, Omit<StudioModalShellProps, 'eyebrow' | 'onClose'> {
  mediaTypeFilter: MediaAssetType | undefined
}

/** A library over the whole window, which says what is taken from it and for what. */
export function MediaLibraryShell({
  destinationLabel,
  mediaTypeFilter,
  panelZClass = menuZIndex.overlay,
  backdropZClass = menuZIndex.overlay,
  ...shell
}: MediaLibraryShellProps) {
  const copy = useStudioCopy()
  return (
    <StudioModalShell
      {...shell}
      {...{ panelZClass, backdropZClass }}
      eyebrow={copy('Add {0} to “{1}”', copy(soughtMediaWord(mediaTypeFilter)), destinationLabel)}
    />
  )
}
