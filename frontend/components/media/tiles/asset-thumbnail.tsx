/*
 * Decides how an asset of any type is drawn in its tile. Models and splats with an address go to
 * the 3D viewer, along with their still picture if there is one. Images and videos show a picture,
 * and a video without one shows a frame of its own file. Audio, and whatever has no picture or
 * failed to load, ends at a placeholder with icon and name. A failure is kept as state here and
 * also told to the caller, so the next render changes over by itself.
 */
import { AudioLines, Box, Image, Play, Video } from 'lucide-react'
import type { ReactNode } from 'react'
import { Viewer3D } from '@/frontend/components/media/viewers-3d/viewer-3d'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset, MediaAssetType } from '@/frontend/lib/media/media-asset'
import { labelOf, mediaTypeWords } from '@/frontend/lib/media/media-choices'
import { normalizeMediaUrl, toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { paintVideoFirstFrame, withFirstFrameFragment } from './first-video-frame'
import { MediaPicture } from './media-picture'
import { useInViewOnce } from './use-in-view-once'

const icons = { image: Image, video: Video, audio: AudioLines, model_3d: Box, splat_3d: Box }

/** The sign of a type of asset. */
export function AssetTypeIcon({ type, className }: { type: string; className?: string }) {
  // An unknown type gets the video icon. Object.hasOwn also turns away inherited names such as
  // 'constructor', which a plain lookup would find.
  const Icon = icons[Object.hasOwn(icons, type) ? (type as MediaAssetType) : 'video']
  return <Icon aria-hidden className={className} />
}

interface AssetThumbnailProps {
  asset: Pick<MediaAsset, 'type' | 'canonical_url' | 'thumbnail_url' | 'width' | 'height'>
  /** Its file is gone. */
  onUnavailable?: () => void
  /** Width to height of a picture or video, once it has loaded. */
  onAspectRatio?: (ratio: number) => void
}

/** An asset of any type as a picture that fills the element around it, a Tailwind `group` for the pointer. */
export function AssetThumbnail({ asset, onUnavailable, onAspectRatio }: AssetThumbnailProps) {
  const { type, canonical_url: address, thumbnail_url: thumbnail, width, height } = asset
  const copy = useStudioCopy()
  // The key joins both addresses, so a change of either makes a new one. A missing thumbnail
  // counts as empty text.
  const [hasFailed, setFailed] = useStateOf(`${address}\n${thumbnail ?? ''}`, false)
  const onError = () => {
    setFailed(() => true)
    onUnavailable?.()
  }
  // An image can stand in for its own missing thumbnail. The file of any other type is no picture,
  // so only the thumbnail counts there.
  const picture = type === 'image' ? thumbnail || address : thumbnail
  // Comes before the check for failure, because a lost still says nothing about the model: the
  // viewer is then merely given no picture. Without an address, the asset goes on to the checks
  // below.
  if (address && (type === 'model_3d' || type === 'splat_3d')) {
    const still = picture && !hasFailed && <MediaPicture src={picture} alt="" onError={onError} />
    return <Viewer3D kind={type === 'splat_3d' ? 'splat' : 'glb'} url={address} picture={still} />
  }
  // Audio ends here even if it has a thumbnail. A video without a thumbnail passes as long as it
  // has an address, so further down a missing picture can only mean such a video.
  if (hasFailed || type === 'audio' || (!picture && !(type === 'video' && address))) {
    return (
      <ThumbnailPlaceholder
        icon={<AssetTypeIcon type={type} />}
        label={copy(labelOf(mediaTypeWords, type))}
      />
    )
  }
  return (
    <>
      {picture ? (
        <MediaPicture
          src={type === 'image' ? address : picture}
          address={normalizeMediaUrl(picture)}
          alt=""
          {...(type === 'image' && { width, height })}
          {...{ onError, onAspectRatio }}
          className="transition-[scale] duration-200 group-hover:scale-105 motion-reduce:transition-none"
        />
      ) : (
        <FirstFrame address={address} {...{ onError, onAspectRatio }} />
      )}
      {type === 'video' && <PlayMark />}
    </>
  )
}

function FirstFrame({
  address,
  onError,
  onAspectRatio,
}: Pick<AssetThumbnailProps, 'onAspectRatio'> & { address: string; onError: () => void }) {
  // The video gets no src until it has come into view, so a long gallery doesn't load the metadata
  // of every file at once.
  const { ref, isVisible } = useInViewOnce()
  return (
    <video
      ref={ref}
      src={isVisible ? withFirstFrameFragment(toProxyMediaUrl(address)) : undefined}
      muted
      playsInline
      preload="metadata"
      onLoadedMetadata={({ currentTarget: video }) => {
        // Painted now and again on loadeddata, since metadata tells the size before a frame has to
        // be there. The size is enough for the ratio: 1920 by 1080 gives about 1.78.
        paintVideoFirstFrame(video)
        onAspectRatio?.(video.videoWidth / video.videoHeight)
      }}
      onLoadedData={({ currentTarget }) => paintVideoFirstFrame(currentTarget)}
      onError={onError}
      className="size-full object-cover object-top"
    />
  )
}

/**
 * Takes no pointer events, so a press reaches what lies beneath the mark.
 */
function PlayMark() {
  return (
    <span
      aria-hidden
      className="pointer-events-none absolute inset-0 grid place-items-center text-white transition-colors duration-150 group-hover:bg-black/30 motion-reduce:transition-none"
    >
      <span className="grid size-8 place-items-center rounded-full bg-glass opacity-85 group-hover:opacity-100">
        <Play className="size-3.5 translate-x-px fill-current" />
      </span>
    </span>
  )
}

/** Stands where there is no picture, or where it is gone. */
export function ThumbnailPlaceholder({ icon, label }: { icon: ReactNode; label: ReactNode }) {
  // Sizes whatever svg is handed in, so callers can pass an icon without a size.
  return (
    <span className="flex size-full flex-col items-center justify-center gap-1.5 bg-surface-2 text-ui-11 text-ink-2 [&_svg]:size-5">
      {icon}
      {label}
    </span>
  )
}
