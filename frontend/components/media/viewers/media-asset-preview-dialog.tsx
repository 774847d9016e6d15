/*
 * Previews one media asset in a layer over the page, with the player or viewer that suits its
 * type. The dialog turns the stored address into a proxy address for that type, and the body picks
 * what to draw by the type. An asset of an unknown type still opens, with a message in place of
 * the media. Whether the dialog is open depends on the asset, so closing is up to the owner.
 */
import { X } from 'lucide-react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { FramedVideoPlayer } from '@/frontend/components/media/players/framed-video-player'
import { Image } from '@/frontend/components/media/tiles/image'
import { useTransparentPngCheck } from '@/frontend/components/media/tiles/use-transparent-png-check'
import { Viewer3D } from '@/frontend/components/media/viewers-3d/viewer-3d'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { overlayZIndex } from '@/frontend/components/ui/layers'
import { Portal } from '@/frontend/components/ui/portal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { labelOf, mediaTypeWords } from '@/frontend/lib/media/media-choices'
import { toProxyMediaUrlForKind } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import { ViewerLayer } from './viewer-layer'

interface PreviewedAsset extends Pick<MediaAsset, 'canonical_url'> {
  /** Newer services may know more types. */
  type: string
}

/** Shows one asset of any type as large as the window, over whatever opened it. */
export function MediaAssetPreviewDialog({
  asset,
  onClose,
}: {
  /** Without one, the dialog is closed. */
  asset: PreviewedAsset | null
  onClose: () => void
}) {
  const copy = useStudioCopy()
  // The hook above has to come before this return, so that React sees the same hooks with and
  // without an asset.
  if (!asset) return null
  return (
    <Portal>
      <ViewerLayer
        label={copy('Preview {0}', copy(labelOf(mediaTypeWords, asset.type)))}
        onClose={onClose}
        className={cn('bg-black/80', overlayZIndex.relatedPreview)}
      >
        <div className="flex size-full items-center justify-center px-[2vw] py-8">
          <MediaAssetPreviewBody
            asset={asset}
            address={toProxyMediaUrlForKind(asset.canonical_url, asset.type)}
          />
        </div>
        <ActionCluster tone="onMedia" className="absolute top-4 right-4">
          <ActionClusterButton tone="onMedia" title={copy('Close preview')} onClick={onClose}>
            <X aria-hidden />
          </ActionClusterButton>
        </ActionCluster>
      </ViewerLayer>
    </Portal>
  )
}

/**
 * Stands apart from the dialog, so that its transparency check is mounted with an asset and not
 * while the dialog is closed.
 */
function MediaAssetPreviewBody({ asset: { type }, address }: { asset: PreviewedAsset; address: string }) {
  const copy = useStudioCopy()
  // Runs for every type, as a hook can't be called inside one case. Just the image case uses the
  // outcome, to add the transparency grid to a transparent PNG.
  const { isTransparentPng, onImageLoad } = useTransparentPngCheck(address)
  switch (type) {
    case 'image':
      return (
        <Image
          src={address}
          alt=""
          onLoad={onImageLoad}
          className={cn(
            'max-h-full max-w-full rounded-surface object-contain',
            isTransparentPng && 'media-transparency-grid',
          )}
        />
      )
    case 'video':
      return <FramedVideoPlayer src={address} />
    case 'audio':
      return <AudioPlayer src={address} className="w-full max-w-2xl" />
    // Viewer3D fills the element around it, so this square gives it its size: 96% of the shorter
    // side of the window. Its kinds have other names than the asset types: splat_3d becomes splat,
    // and model_3d becomes glb.
    case 'model_3d':
    case 'splat_3d':
      return (
        <div className="dark size-[min(96vh,96vw)] overflow-hidden rounded-surface bg-black text-ink">
          <Viewer3D kind={type === 'splat_3d' ? 'splat' : 'glb'} url={address} variant="preview" />
        </div>
      )
    default:
      return (
        <p className="rounded-surface bg-surface-1 px-6 py-4 text-ui-13">
          {copy('Preview not available for {0}.', copy(labelOf(mediaTypeWords, type)))}
        </p>
      )
  }
}
