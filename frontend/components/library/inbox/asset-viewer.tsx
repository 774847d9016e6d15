/*
 * Picks a viewer by an asset's type and gives it the addresses, position and callbacks it needs.
 * Pictures and videos can be turned: the index in the list of like assets leads to a neighbour,
 * which goes to onSelectAsset. Nothing is kept here, so the view changes only when the owner
 * passes that neighbour back as the asset. 3D and audio assets are shown on their own.
 */
import { useMemo } from 'react'
import { useMediaDownload } from '@/frontend/components/media/tiles/use-media-download'
import { ImagePreviewModal } from '@/frontend/components/media/viewers/image-preview-modal'
import { MediaAssetPreviewDialog } from '@/frontend/components/media/viewers/media-asset-preview-dialog'
import { ThreeDViewerDialog } from '@/frontend/components/media/viewers/three-d-viewer-dialog'
import { VideoPreviewModal } from '@/frontend/components/media/viewers/video-preview-modal'
import { assetFileName } from '@/frontend/lib/media/asset-file-name'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { toProxyMediaUrlForKind } from '@/frontend/lib/media/media-urls'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'

export interface AssetViewerProps {
  asset: MediaAsset
  /** The list that the asset was opened from; without one, it stands alone. */
  siblings: readonly MediaAsset[]
  /** Of that list. Downloads are named after it. */
  title: string
  onClose: () => void
  /** Asked to show another of the list. */
  onSelectAsset: (asset: MediaAsset) => void
}

/** The viewer that fits an asset, from which one turns to others of its type. */
export function AssetViewer({ asset, siblings, title, onClose, onSelectAsset }: AssetViewerProps) {
  const { downloadFile } = useMediaDownload()
  const { type } = asset
  // With siblings [image a, video b, image c] and c open, this is [a, c] and the index below is 1.
  // An empty list falls back to the asset itself, at index 0.
  const alike = useMemo(
    () => (siblings.length > 0 ? siblings : [asset]).filter((sibling) => sibling.type === type),
    [siblings, asset, type],
  )
  // Same order and length as alike, so that one index serves both.
  const addresses = useMemo(() => alike.map(shownAddress), [alike])
  // Found by id, so a reloaded list with new objects still matches.
  const index = alike.findIndex(({ id }) => id === asset.id)
  const select = (next: number) => {
    // Undefined past either end, so previous on the first and next on the last do nothing.
    const sibling = alike[next]
    if (sibling) onSelectAsset(sibling)
  }
  // Takes the canonical address, while the viewers show the proxied one.
  const download = () => void downloadFile(asset.canonical_url, assetFileName(title, asset))

  switch (type) {
    case 'image':
      return (
        <ImagePreviewModal
          imageUrl={addresses[index]}
          title={title}
          galleryImages={addresses}
          currentIndex={index}
          onNavigate={select}
          onClose={onClose}
          actions={{ onDownload: download }}
        />
      )
    case 'video':
      return (
        <VideoPreviewModal
          previewVideo={addresses[index]}
          previewVideoIndex={index}
          itemCount={alike.length}
          onClose={onClose}
          onPrevious={() => select(index - 1)}
          onNext={() => select(index + 1)}
        />
      )
    case 'model_3d':
    case 'splat_3d':
      return (
        <ThreeDViewerDialog
          entry={toGallery3dEntry(asset)}
          entityName={title}
          onClose={onClose}
          onDownload={download}
        />
      )
    case 'audio':
      return <MediaAssetPreviewDialog asset={asset} onClose={onClose} />
    default:
      return null
  }
}

const shownAddress = ({ canonical_url, type }: MediaAsset) => toProxyMediaUrlForKind(canonical_url, type)

/**
 * Everything but 'splat_3d' becomes 'glb', which holds because only the two 3D cases come here.
 */
function toGallery3dEntry(asset: MediaAsset): Gallery3dEntry {
  return {
    id: asset.id,
    kind: asset.type === 'splat_3d' ? 'splat' : 'glb',
    url: shownAddress(asset),
    thumbnail_url: asset.thumbnail_url ?? null,
    source: asset.source === 'generated' ? 'generated' : 'upload',
    // Nobody looks at it here.
    created_at: new Date(0).toISOString(),
  }
}
