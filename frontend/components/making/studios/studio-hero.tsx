/*
 * Frames the main picture or player of a studio and covers its other states: empty, busy and
 * failed to load. `media` comes first; without it the picture at `src` is drawn, and a load error
 * swaps it for a message. Being busy adds a status label over whatever is there, so an earlier
 * result stays visible while the next is made. The only state kept is the address that failed.
 */
import { Image } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { BrokenPictureIcon } from '@/frontend/components/media/tiles/media-frame-state'
import { useTransparentPngCheck } from '@/frontend/components/media/tiles/use-transparent-png-check'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface StudioHeroProps {
  src?: string | null
  alt?: string
  /** A player or a comparison, in place of a picture. */
  media?: ReactNode
  busy?: boolean
  busyLabel?: ReactNode
  emptyIcon?: ReactNode
  emptyTitle: string
  emptyHint?: string
  compactEmpty?: boolean
  compactMedia?: boolean
  /** Lies over the frame. */
  children?: ReactNode
}

/** The frame around what a studio is about. */
export function StudioHero(props: StudioHeroProps) {
  const { src, alt = '', media, busy = false, emptyTitle, emptyHint, children } = props
  const { emptyIcon = <Image /> } = props
  const { busyLabel = 'Making your picture…', compactEmpty = false, compactMedia = false } = props
  const isEmpty = !media && !src
  // Applies once there is something to show. The fixed height keeps the frame from jumping while a
  // picture loads; in a wide window the lg classes let it fill the room instead.
  const height = compactMedia ? 'h-[28vh] min-h-45' : 'h-[42vh] min-h-55'
  // Called even when there is no src, because a hook can't be skipped. Its answer counts only
  // without `media`.
  const { isTransparentPng, onImageLoad } = useTransparentPngCheck(src ?? '')
  // Keeps the address and not a flag, so nothing has to be reset: if 'a.png' fails and src becomes
  // 'b.png', the two differ and the new picture is tried at once.
  const [failedSrc, setFailedSrc] = useState<string>()
  const copy = useStudioCopy()

  // In a narrow window the result stands above the button that was pressed.
  const frame = useRef<HTMLDivElement>(null)
  // Depends on `busy` alone, so the frame is scrolled to once when work starts, and someone who
  // scrolls away meanwhile isn't pulled back. 'nearest' moves nothing if the frame is already in
  // full view.
  useEffect(() => {
    if (!busy) return
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
    frame.current?.scrollIntoView({ block: 'nearest', behavior: isCalm ? 'instant' : 'smooth' })
  }, [busy])

  return (
    <div
      ref={frame}
      className={cn(
        'relative flex shrink-0 items-center justify-center overflow-hidden rounded-surface bg-surface-2 lg:h-auto lg:min-h-55 lg:flex-1',
        isEmpty ? (compactEmpty ? 'min-h-32' : 'min-h-48') : height,
        !media && isTransparentPng && 'media-transparency-grid',
      )}
    >
      {media ??
        (src && src !== failedSrc && (
          <img
            key={src}
            src={src}
            alt={alt}
            onLoad={onImageLoad}
            onError={() => setFailedSrc(src)}
            className="absolute inset-0 size-full object-contain"
          />
        ))}
      {!media && src && src === failedSrc && (
        <EmptyStateMessage icon={<BrokenPictureIcon />} title={copy('This picture couldn’t be loaded.')} />
      )}
      {isEmpty && !busy && <EmptyStateMessage icon={emptyIcon} title={emptyTitle} hint={emptyHint} />}
      {isEmpty && busy && (
        <span aria-hidden className="absolute inset-0 animate-pulse bg-ink/5 motion-reduce:animate-none" />
      )}
      {busy && (
        <div
          role="status"
          className="dark absolute bottom-3 left-3 flex rounded-full bg-glass px-3 py-1.5 backdrop-blur-md"
        >
          <StatusDot tone="busy" label={busyLabel} className="text-white" />
        </div>
      )}
      {children}
    </div>
  )
}
