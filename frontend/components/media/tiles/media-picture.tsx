import type { CSSProperties } from 'react'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { isPngSource, pixelArtDisplaySize } from '@/frontend/lib/media/picture-pixels'
import { smallerPictures, tileWidth } from '@/frontend/lib/media/smaller-pictures'
import { cn } from '@/frontend/lib/styling/cn'
import { Image } from './image'
import { useTransparentPngCheck } from './use-transparent-png-check'

interface MediaPictureProps {
  /** As stored. */
  src: string
  /** Where it is loaded from, if that differs: with a version, or as a thumbnail. */
  address?: string
  alt: string
  /** The file's own pixels, where they are known: tiny pictures are drawn larger, and sharp. */
  width?: number
  height?: number
  /** For what a person sees first. */
  priority?: boolean
  onError?: () => void
  /** Width to height of the loaded file. */
  onAspectRatio?: (ratio: number) => void
  className?: string
}

/**
 * The picture of every media tile, filling the element around it. Cut-outs and sprites are shown whole on a
 * checkerboard; any other picture covers its tile.
 */
export function MediaPicture({
  src,
  address = normalizeMediaUrl(src),
  alt,
  width = 0,
  height = 0,
  priority,
  onError,
  onAspectRatio,
  className,
}: MediaPictureProps) {
  const { isTransparentPng, onImageLoad } = useTransparentPngCheck(src)
  const enlarged = isPngSource(src) ? pixelArtDisplaySize(width, height, 160, 6) : undefined
  const style: CSSProperties | undefined = enlarged && {
    imageRendering: 'pixelated',
    ...(isTransparentPng && { ...enlarged, maxWidth: '100%', maxHeight: '100%' }),
  }
  return (
    <span
      className={cn(
        'grid size-full grid-cols-1 grid-rows-1 place-items-center overflow-hidden',
        isTransparentPng && 'media-transparency-grid',
      )}
    >
      <Image
        src={address}
        srcSet={enlarged ? undefined : smallerPictures(address)}
        sizes={tileWidth}
        alt={alt}
        priority={priority}
        draggable={false}
        decoding="async"
        onLoad={(event) => {
          const { naturalWidth, naturalHeight } = event.currentTarget
          onImageLoad(event)
          onAspectRatio?.(naturalWidth / naturalHeight)
        }}
        onError={onError}
        style={style}
        className={cn(
          // A figure that stands upright keeps its head.
          'size-full [&.object-cover]:object-top',
          isTransparentPng ? 'object-contain' : 'object-cover',
          isTransparentPng && !enlarged && 'p-[6%]',
          className,
        )}
      />
    </span>
  )
}
