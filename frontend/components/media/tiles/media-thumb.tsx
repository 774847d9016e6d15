/*
 * Draws small tiles for a picture and for a video's first frame, both inside the same shell.
 * Without an address, or after a failed load, a placeholder of the same size takes the tile's
 * place. Otherwise the shell becomes a button if there is a click handler and a plain span if not.
 * A video gets its address only once its tile has been in view, so the ref from that check has to
 * reach the shell's element.
 */
import { Maximize2 } from 'lucide-react'
import { type MouseEvent, type ReactNode, type Ref, useState } from 'react'
import { smallerPictures } from '@/frontend/lib/media/smaller-pictures'
import { cn } from '@/frontend/lib/styling/cn'
import { DeletedMediaPlaceholder, type MediaKind, mediaTileSizes } from './deleted-media'
import { paintVideoFirstFrame, withFirstFrameFragment } from './first-video-frame'
import { Image } from './image'
import { useInViewOnce } from './use-in-view-once'

interface ThumbProps {
  src?: string | null
  alt: string
  size?: keyof typeof mediaTileSizes
  onClick?: () => void
  /** Says under the pointer that the medium can be opened. */
  showOpenHint?: boolean
  /** May set another size. */
  className?: string
}

/** A picture as a small tile. */
export function MediaThumb({
  src,
  alt,
  kind = 'image',
  size = 'sm',
  sizes = size === 'sm' ? '40px' : '64px',
  ...tile
}: ThumbProps & {
  /** What a missing file was. */
  kind?: MediaKind
  /**
   * The width the browser goes by when it picks from srcSet. The default follows size, so a tile
   * that className makes larger needs its own value.
   */
  sizes?: string
}) {
  // Holds for as long as the tile is mounted, so after a failure another address gets its try only
  // under a new key.
  const [hasFailed, setFailed] = useState(false)
  // Of the shell's props only the class goes on to the placeholder, so a missing picture can't be
  // opened.
  if (!src || hasFailed) {
    return <DeletedMediaPlaceholder kind={kind} size={size} className={tile.className} />
  }
  return (
    <ThumbTile size={size} {...tile}>
      <Image
        fill
        src={src}
        srcSet={smallerPictures(src)}
        alt={alt}
        sizes={sizes}
        onError={() => setFailed(true)}
        className="object-cover"
      />
    </ThumbTile>
  )
}

/** A video's first frame as a small tile. */
export function VideoThumb({ src, alt, size = 'sm', ...tile }: ThumbProps) {
  const [hasFailed, setFailed] = useState(false)
  // Has to stay above the early return, since React needs the same hooks in the same order on each
  // render.
  const { ref, isVisible } = useInViewOnce()
  if (!src || hasFailed) {
    return <DeletedMediaPlaceholder kind="video" size={size} className={tile.className} />
  }
  return (
    <ThumbTile ref={ref} size={size} {...tile}>
      <video
        src={isVisible ? withFirstFrameFragment(src) : undefined}
        aria-label={alt}
        muted
        playsInline
        preload="metadata"
        onLoadedMetadata={({ currentTarget }) => paintVideoFirstFrame(currentTarget)}
        onLoadedData={({ currentTarget }) => paintVideoFirstFrame(currentTarget)}
        onError={() => setFailed(true)}
        className="size-full object-cover"
      />
    </ThumbTile>
  )
}

function ThumbTile({
  ref,
  size,
  onClick,
  showOpenHint = false,
  className,
  children,
}: Pick<ThumbProps, 'onClick' | 'showOpenHint' | 'className'> & {
  ref?: Ref<HTMLElement>
  size: keyof typeof mediaTileSizes
  children: ReactNode
}) {
  // The named group ties the hint to this element: hovering over it, or reaching the button by
  // keyboard, fades the hint in.
  const look = cn(
    'group/thumb relative block shrink-0 overflow-hidden rounded-control bg-surface-2',
    mediaTileSizes[size],
    className,
  )
  const content = (
    <>
      {children}
      {showOpenHint && (
        <span
          aria-hidden
          className="absolute inset-0 grid place-items-center bg-glass text-white opacity-0 transition-opacity duration-150 group-hover/thumb:opacity-100 group-focus-visible/thumb:opacity-100 motion-reduce:transition-none"
        >
          <Maximize2 className="size-3.5" />
        </span>
      )}
    </>
  )
  // A tile that opens nothing is no button, and so no stop for the Tab key.
  if (!onClick) {
    return (
      <span ref={ref} className={look}>
        {content}
      </span>
    )
  }
  const open = (event: MouseEvent) => {
    // The row behind it may open something else.
    event.stopPropagation()
    onClick()
  }
  return (
    <button ref={ref as Ref<HTMLButtonElement>} type="button" onClick={open} className={look}>
      {content}
    </button>
  )
}
