/*
 * Draws the small preview of a media asset, chosen by its type and by the addresses it has.
 * Images, and videos with a thumbnail, are drawn as pictures; a video without one shows its own
 * first frame, and other types get a tile with an icon and a word. Only the picture branch tells
 * the caller that a file is unavailable.
 */
import { AudioLines, Box, Image, type LucideIcon, Play, Video } from 'lucide-react'
import { paintVideoFirstFrame, withFirstFrameFragment } from '@/frontend/components/media/first-video-frame'
import { MediaPicture } from '@/frontend/components/media/media-picture'
import { useInViewOnce } from '@/frontend/components/media/use-in-view-once'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { labelOf, mediaTypeWords } from '@/frontend/lib/media/media-choices'
import { normalizeMediaUrl, toProxyMediaUrl } from '@/frontend/lib/media/media-urls'

interface RelatedMediaThumbProps {
  asset: MediaAsset
  /** Its file is gone. */
  onUnavailable: () => void
}

const icons: Partial<Record<string, LucideIcon>> = {
  image: Image,
  audio: AudioLines,
  model_3d: Box,
  splat_3d: Box,
}

export function RelatedMediaThumb({ asset, onUnavailable }: RelatedMediaThumbProps) {
  const { type, canonical_url, thumbnail_url, width, height } = asset
  // A thumbnail matters to this choice only for a video. An image is drawn from its canonical
  // address even when it has a thumbnail, which then serves just for `address`.
  if (type === 'image' || (type === 'video' && thumbnail_url)) {
    return (
      <>
        <MediaPicture
          src={type === 'image' ? canonical_url : (thumbnail_url ?? '')}
          address={normalizeMediaUrl(thumbnail_url || canonical_url)}
          alt=""
          {...(type === 'image' && { width, height })}
          onError={onUnavailable}
        />
        {type === 'video' && <PlayMark />}
      </>
    )
  }
  return type === 'video' ? <FirstFrame address={canonical_url} /> : <MediaIconTile type={type} />
}

function FirstFrame({ address }: { address: string }) {
  // The video gets its address only once it has been in view, so a long list doesn't load every
  // file at once. Its element is rendered from the start because the ref watches it.
  const { ref, isVisible } = useInViewOnce()
  return (
    <>
      <video
        ref={ref}
        src={isVisible ? withFirstFrameFragment(toProxyMediaUrl(address)) : undefined}
        muted
        playsInline
        preload="metadata"
        onLoadedMetadata={({ currentTarget }) => paintVideoFirstFrame(currentTarget)}
        onLoadedData={({ currentTarget }) => paintVideoFirstFrame(currentTarget)}
        className="size-full object-cover"
      />
      <PlayMark />
    </>
  )
}

/**
 * Where a pointer can hover, the mark stays hidden until the surrounding `group` is hovered;
 * elsewhere it is visible all the time.
 */
function PlayMark() {
  return (
    <span
      aria-hidden
      className="absolute inset-0 grid place-items-center bg-black/25 text-white transition-opacity duration-150 motion-reduce:transition-none [@media(hover:hover)]:opacity-0 [@media(hover:hover)]:group-hover:opacity-100"
    >
      <Play className="size-5 fill-current" />
    </span>
  )
}

function MediaIconTile({ type }: { type: string }) {
  const copy = useStudioCopy()
  // Looks at own keys only, since a type such as `constructor` would otherwise find an inherited
  // function. Unlisted types, video among them, get the video icon.
  const Icon = Object.hasOwn(icons, type) ? icons[type] : undefined
  return (
    <span className="flex size-full flex-col items-center justify-center gap-1.5 text-ui-12 text-ink-2">
      {Icon ? <Icon aria-hidden className="size-5" /> : <Video aria-hidden className="size-5" />}
      {copy(labelOf(mediaTypeWords, type))}
    </span>
  )
}
