/*
 * Shows one asset in a framed preview, with badges for its type, source and use as a cover below.
 * The type picks the player, picture or viewer, and each of these also needs an address; what is
 * left over gets a line of text. Pictures and 3D models also open in a larger dialog, and whether
 * that is open is the only state held here.
 */
import { useState } from 'react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import { AiSourceBadge, CoverBadge } from '@/frontend/components/media/tiles/media-badges'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { Viewer3D } from '@/frontend/components/media/viewers-3d/viewer-3d'
import { MediaAssetPreviewDialog } from '@/frontend/components/media/viewers/media-asset-preview-dialog'
import { Badge } from '@/frontend/components/ui/badge'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { labelOf, mediaTypeWords } from '@/frontend/lib/media/media-choices'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import type { ShownAsset } from './shown-asset'

export function MediaPreviewSection({ asset, detail }: Pick<ShownAsset, 'asset' | 'detail'>) {
  const copy = useStudioCopy()
  // Only the flag is stored. What the dialog shows is worked out from the current props at each
  // rendering, so it follows a changed asset, and gets null if the address goes missing while it
  // is open.
  const [isOpen, setOpen] = useState(false)
  // A missing type becomes an empty string, which matches no kind of media, so the line of text is
  // shown even when there is an address.
  const {
    type = '',
    canonical_url: address,
    source = '',
    cover_for_entity_ids: covers,
    width,
    height,
  } = asset
  // Both 3D types share the square black frame and the viewer, and differ in the kind passed on:
  // "splat_3d" gives "splat" and "model_3d" gives "glb". The button laid over the inline viewer
  // covers the whole frame, so a tap anywhere on it opens the dialog.
  const is3D = type === 'model_3d' || type === 'splat_3d'
  // The line of text has two causes. Without an address it says so, whatever the type; with an
  // address but a type outside the five handled ones, it names the type instead.
  return (
    <section aria-label={copy('Asset preview')} className="flex flex-col gap-2.5">
      <div
        className={cn(
          'relative overflow-hidden rounded-surface bg-surface-2',
          is3D ? 'dark aspect-square min-h-60 bg-black text-ink' : 'aspect-video',
        )}
      >
        {address && type === 'image' && (
          <button
            type="button"
            title={copy('Open image preview')}
            onClick={() => setOpen(true)}
            className="size-full cursor-zoom-in focus-visible:-outline-offset-4"
          >
            <MediaPicture src={address} alt={copy('Asset preview')} width={width} height={height} />
          </button>
        )}
        {address && type === 'video' && (
          <CustomVideoPlayer src={toProxyMediaUrl(address)} className="size-full bg-black" />
        )}
        {address && type === 'audio' && (
          <div className="grid size-full place-items-center p-4">
            <AudioPlayer src={address} className="w-full" />
          </div>
        )}
        {address && is3D && (
          <>
            <Viewer3D kind={type === 'splat_3d' ? 'splat' : 'glb'} url={address} />
            <button
              type="button"
              title={copy('Open 3D preview')}
              onClick={() => setOpen(true)}
              className="absolute inset-0 flex items-end rounded-[inherit] focus-visible:-outline-offset-4"
            >
              <span className="w-full bg-black/50 px-3 py-2 text-ui-12 text-white">
                {copy('Tap to open full viewer')}
              </span>
            </button>
          </>
        )}
        {(!address || (!is3D && !['image', 'video', 'audio'].includes(type))) && (
          <p className="grid size-full place-items-center text-ui-12 text-ink-2">
            {copy(address ? labelOf(mediaTypeWords, type) : 'No preview URL available')}
          </p>
        )}
      </div>
      <div className="flex flex-wrap gap-1.5">
        <Badge variant="secondary">{copy(typeBadge(type, detail?.metadata?.rigged === true))}</Badge>
        <AiSourceBadge source={source} />
        {covers && covers.length > 0 && <CoverBadge variant="default" />}
      </div>
      <MediaAssetPreviewDialog
        asset={isOpen && address ? { type, canonical_url: address } : null}
        onClose={() => setOpen(false)}
      />
    </section>
  )
}

/**
 * Rigging matters only for "model_3d"; a splat keeps its plain type word even if marked as rigged.
 * The mark comes from the details, so until they arrive a model is called static.
 */
function typeBadge(type: string, isRigged: boolean): string {
  if (type !== 'model_3d') return labelOf(mediaTypeWords, type)
  return isRigged ? text('Rigged character') : text('Static 3D model')
}
