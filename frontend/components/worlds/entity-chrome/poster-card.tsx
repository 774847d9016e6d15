import { type ComponentProps, type ReactNode, useEffect, useState } from 'react'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { PosterCardHoverVideo } from './poster-card-hover-video'

export interface PosterCardProps {
  /** Without it the card is a button that calls `onOpen`. */
  href?: string
  onOpen?: () => void
  title: string
  descriptor?: string
  /** Where the record lies. */
  context?: string
  imageUrl?: string | null
  videoUrl?: string | null
  focalPoint?: FocalPoint | null
  /** In place of the picture. */
  visual?: ReactNode
  ratio?: number
  fit?: ComponentProps<typeof MediaFrame>['fit']
  /** For the first pictures that a person sees. */
  priority?: boolean
  emptyLabel?: string
  emptyType?: string
  /** Actions in the corner of the picture. */
  menu?: ReactNode
  /** Marks along the picture's lower edge. */
  overlay?: ReactNode
  prefetch?: boolean
}

/** An entity as a picture with a few words below it. It comes alive under the pointer. */
export function PosterCard({
  href,
  onOpen,
  title,
  descriptor,
  context,
  imageUrl,
  videoUrl,
  focalPoint,
  visual,
  ratio = 2 / 3,
  fit = 'cover',
  priority,
  emptyLabel,
  emptyType,
  menu,
  overlay,
  prefetch,
}: PosterCardProps) {
  const copy = useStudioCopy()
  const [isHovered, setHovered] = useState(false)
  const isClip = !imageUrl && Boolean(videoUrl)
  const clipRef = usePlayWhile(isHovered)

  const area = {
    'aria-label': descriptor ? `${title}. ${descriptor}` : title,
    onFocus: () => setHovered(true),
    onBlur: () => setHovered(false),
    className: 'block w-full rounded-surface text-left outline-offset-4',
  }
  const content = (
    <>
      <div className="relative overflow-hidden rounded-surface">
        {visual ?? (
          <MediaFrame
            src={imageUrl || videoUrl || undefined}
            kind={isClip ? 'video' : 'image'}
            live={isClip}
            videoRef={clipRef}
            ratio={ratio}
            fit={fit}
            focalPoint={focalPoint ?? undefined}
            priority={priority}
            emptyLabel={emptyLabel ?? copy('No picture yet')}
            emptyType={emptyType}
            errorLabel={copy('Picture unavailable')}
            mediaClassName="transition-transform duration-300 ease-out group-hover/card:scale-[1.015] motion-reduce:transition-none"
          >
            {isHovered && imageUrl && videoUrl && (
              <PosterCardHoverVideo src={videoUrl} focalPoint={focalPoint} />
            )}
          </MediaFrame>
        )}
        {overlay && (
          <div className="pointer-events-none absolute inset-x-2 bottom-2 flex items-end justify-between">
            {overlay}
          </div>
        )}
      </div>
      <p title={title} className="mt-2.5 truncate text-ui-13 font-medium text-ink">
        {title}
      </p>
      {descriptor && <p className="mt-0.5 line-clamp-2 text-ui-12 wrap-anywhere text-ink-2">{descriptor}</p>}
      {context && <p className="mt-0.5 truncate text-ui-12 text-ink-2">{context}</p>}
    </>
  )
  return (
    <div
      className="group group/card relative"
      onPointerEnter={() => setHovered(true)}
      onPointerLeave={() => setHovered(false)}
    >
      {href === undefined ? (
        <button type="button" onClick={onOpen} {...area}>
          {content}
        </button>
      ) : (
        <Link href={href} prefetch={prefetch} data-card-transition="" {...area}>
          {content}
        </Link>
      )}
      {menu && (
        <div className="absolute top-2 right-2 shown-on-approach has-aria-expanded:opacity-100">{menu}</div>
      )}
    </div>
  )
}

/** For a card that has only a clip. Another address brings another element, which takes over. */
function usePlayWhile(isHovered: boolean) {
  const [clip, setClip] = useState<HTMLVideoElement | null>(null)
  useEffect(() => {
    if (clip) playOrRewind(clip, isHovered)
  }, [clip, isHovered])
  return setClip
}

function playOrRewind(clip: HTMLVideoElement, plays: boolean) {
  if (plays) {
    // A pointer that leaves at once interrupts the start.
    clip.play().catch(() => {})
    return
  }
  clip.pause()
  if (clip.readyState > 0) clip.currentTime = 0
}
