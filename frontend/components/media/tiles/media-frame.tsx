import { type CSSProperties, type ReactNode, type Ref, useEffect, useEffectEvent, useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { normalizeMediaUrl, toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { smallerPictures, tileWidth } from '@/frontend/lib/media/smaller-pictures'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { cn } from '@/frontend/lib/styling/cn'
import {
  mediaAspectRatio,
  type MediaFit,
  type MediaStatus,
  resolveMediaFit,
  resolveMediaStatus,
} from './media-fit'
import { MediaFrameState } from './media-frame-state'

export interface MediaFrameProps {
  src?: string
  /** Stands for a video until it plays. */
  poster?: string
  kind?: 'image' | 'video'
  alt?: string
  /** Width to height of the frame. */
  ratio?: number
  /** Of the medium, where that is known before it has loaded. */
  sourceRatio?: number
  fit?: MediaFit
  /** Fills the room beside a medium that is shown whole. */
  blurredBackdrop?: boolean
  focalPoint?: FocalPoint
  /** Whether a video plays here, in place of its poster. */
  live?: boolean
  autoPlay?: boolean
  loop?: boolean
  muted?: boolean
  /** A video gets the Studio’s player. */
  controls?: boolean
  /** For what a person sees first. */
  priority?: boolean
  /** How wide a picture is shown, where that may be more than 640 pixels. */
  sizes?: string
  forced?: 'failed' | 'missing'
  emptyLabel?: ReactNode
  /** The kind of entity whose icon stands for a missing medium. */
  emptyType?: string
  showEmptyLabel?: boolean
  errorLabel?: ReactNode
  onRetry?: () => void
  /** Loads the addresses as they are. */
  raw?: boolean
  rounded?: keyof typeof corners
  className?: string
  mediaClassName?: string
  videoRef?: Ref<HTMLVideoElement>
  onStatusChange?: (status: MediaStatus) => void
  onVideoEnded?: () => void
  onVideoTimeUpdate?: (video: HTMLVideoElement) => void
  /** Lies over the medium. */
  children?: ReactNode
}

const corners = { none: '', surface: 'rounded-surface', sheet: 'rounded-sheet' }

const CustomVideoPlayer = lazyScreen(
  () => import('@/frontend/components/media/players/custom-video-player'),
  'CustomVideoPlayer',
  '',
)

/** A picture or a video in a frame that keeps its shape, whatever comes of the medium. */
export function MediaFrame(props: MediaFrameProps) {
  // Another medium starts afresh.
  return <FramedMedium key={[props.kind, props.src, props.poster, props.forced].join('\n')} {...props} />
}

function FramedMedium({
  src = '',
  poster = '',
  kind = 'image',
  alt = '',
  ratio = 16 / 9,
  sourceRatio,
  fit: prefer = 'auto',
  blurredBackdrop = true,
  focalPoint,
  live = false,
  autoPlay,
  loop,
  muted = true,
  controls,
  priority = false,
  sizes = tileWidth,
  forced,
  emptyLabel,
  emptyType,
  showEmptyLabel = false,
  errorLabel,
  onRetry,
  raw = false,
  rounded = 'surface',
  className,
  mediaClassName,
  videoRef,
  onStatusChange,
  onVideoEnded,
  onVideoTimeUpdate,
  children,
}: MediaFrameProps) {
  const [loading, setLoading] = useState<{ hasFailed?: boolean; ratio?: number; hasLoaded?: boolean }>({})
  const hasArrived = (width: number, height: number) =>
    setLoading({ hasLoaded: true, ratio: mediaAspectRatio(width, height) })
  const hasFailed = () => setLoading({ hasFailed: true })

  const isImage = kind === 'image'
  const picture = mediaFrameSource(poster, 'image', raw)
  const still = (isImage && mediaFrameSource(src, 'image', raw)) || picture
  const film = !isImage && live ? mediaFrameSource(src, 'video', raw) : ''
  const status = resolveMediaStatus({
    forced,
    hasSource: Boolean(film || still),
    hasFailed: loading.hasFailed ?? false,
    hasLoaded: loading.hasLoaded ?? false,
  })
  const ownRatio = sourceRatio ?? loading.ratio
  const fit = resolveMediaFit({ sourceRatio: ownRatio, frameRatio: ratio, prefer })
  // Of an upright picture, a wide frame shows a narrow strip: a figure should keep its head.
  const isStrip = ratio > 1 && ownRatio !== undefined && ownRatio < 1
  const { x, y } = focalPoint ?? { x: 50, y: isStrip ? 15 : 50 }
  const tellStatus = useEffectEvent((next: MediaStatus) => onStatusChange?.(next))
  useEffect(() => tellStatus(status), [status])

  const isShown = status === 'loading' || status === 'ready'
  const medium = {
    style: {
      objectFit: fit,
      objectPosition: `${x}% ${y}%`,
    } satisfies CSSProperties,
    className: cn(
      'absolute inset-0 size-full transition-opacity duration-200 motion-reduce:transition-none',
      // A video's poster shows at once.
      status === 'loading' && !(film && picture) && 'opacity-0',
      mediaClassName,
    ),
  }
  return (
    <div
      data-media-status={status}
      data-media-fit={fit}
      style={{ aspectRatio: ratio }}
      className={cn('relative isolate w-full overflow-hidden bg-surface-2', corners[rounded], className)}
    >
      {status === 'loading' && (
        <div
          aria-hidden
          className="absolute inset-0 bg-linear-to-r from-transparent via-ink/6 to-transparent motion-safe:animate-ws-shimmer motion-reduce:hidden"
        />
      )}
      {isShown && blurredBackdrop && fit === 'contain' && still && (
        <img
          aria-hidden
          src={still}
          // A blur needs no more than the smallest copy.
          srcSet={smallerPictures(still)}
          sizes="1px"
          alt=""
          className="absolute inset-0 size-full scale-125 object-cover blur-2xl brightness-60"
        />
      )}
      {isShown && film && controls && (
        <CustomVideoPlayer
          src={film}
          poster={picture}
          label={alt}
          {...{ autoPlay, loop, muted }}
          onLoadedMetadata={({ videoWidth, videoHeight }) => hasArrived(videoWidth, videoHeight)}
          onError={hasFailed}
          onEnded={onVideoEnded}
          onTimeUpdate={onVideoTimeUpdate}
          className="absolute inset-0 bg-transparent"
        />
      )}
      {isShown && film && !controls && (
        <video
          ref={videoRef}
          src={film}
          poster={picture || undefined}
          aria-label={alt || undefined}
          {...{ autoPlay, loop, muted }}
          playsInline
          preload="metadata"
          onLoadedMetadata={({ currentTarget: { videoWidth, videoHeight } }) =>
            hasArrived(videoWidth, videoHeight)
          }
          onError={hasFailed}
          onEnded={onVideoEnded}
          onTimeUpdate={({ currentTarget }) => onVideoTimeUpdate?.(currentTarget)}
          {...medium}
        />
      )}
      {isShown && !film && (
        <img
          ref={(element) => {
            // A picture from the cache may have loaded before anybody listened.
            if (!element?.complete || status !== 'loading') return
            if (element.naturalWidth > 0) hasArrived(element.naturalWidth, element.naturalHeight)
            else hasFailed()
          }}
          src={still}
          srcSet={smallerPictures(still)}
          sizes={sizes}
          alt={alt}
          decoding="async"
          loading={priority ? 'eager' : 'lazy'}
          fetchPriority={priority ? 'high' : undefined}
          draggable={false}
          onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
            hasArrived(naturalWidth, naturalHeight)
          }
          onError={hasFailed}
          {...medium}
        />
      )}
      {!isShown && (
        <MediaFrameState
          isError={status === 'error'}
          kind={kind}
          {...{ emptyLabel, emptyType, showEmptyLabel, errorLabel, onRetry }}
        />
      )}
      {children}
    </div>
  )
}

function mediaFrameSource(address: string, kind: 'image' | 'video', raw: boolean): string {
  if (raw || /^(blob|data):/.test(address)) return address
  return kind === 'video' ? toProxyMediaUrl(address) : normalizeMediaUrl(address)
}
