/*
 * Chooses icon, tile classes, placeholder and grid columns of a gallery by its media type. Clips
 * are wide and sounds have no fixed ratio; other types, unknown ones included, are square. Tile
 * and placeholder take their ratio from the same function, so a finished picture or clip fits the
 * shape that was held for it.
 */
import { AudioLines, Image, Video } from 'lucide-react'
import type { ComponentProps, CSSProperties, ReactElement } from 'react'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { cn } from '@/frontend/lib/styling/cn'

const icons = { image: Image, video: Video, audio: AudioLines }

export function mediaTypeIcon(mediaType: string, className = 'size-4'): ReactElement | null {
  // The cast lets in undefined, since any string may come as a type; an unknown one gets no icon.
  const Icon = icons[mediaType as keyof typeof icons] as (typeof icons)['image'] | undefined
  return Icon ? <Icon aria-hidden className={className} /> : null
}

const pictureShape = (mediaType: string) => (mediaType === 'video' ? 'aspect-video' : 'aspect-square')

/** Long galleries neither lay out nor paint what is off screen, and keep its place. */
export function galleryTileClassName(mediaType: string): string {
  return cn(
    'animate-ws-arrive rounded-surface border border-hairline [animation-duration:500ms] [content-visibility:auto] motion-reduce:animate-none',
    mediaType === 'audio'
      ? 'bg-surface-1 p-4 [contain-intrinsic-height:160px]'
      : cn('overflow-hidden [contain-intrinsic-height:240px]', pictureShape(mediaType)),
  )
}

export function galleryPlaceholderClassName(mediaType: string): string {
  return cn(
    'animate-pulse rounded-surface bg-surface-2 motion-reduce:animate-none',
    mediaType === 'audio' ? 'min-h-30' : pictureShape(mediaType),
  )
}

/** Pictures and clips fill the row by their own width; only sounds follow the number of columns. */
export function galleryGridStyle(mediaType: string, columns: number): CSSProperties {
  // The 100% keeps a column from overflowing a narrow gallery: at 12rem of width, a picture column
  // is 12rem and not 14.
  const narrowest = `min(${mediaType === 'image' ? 14 : 20}rem, 100%)`
  if (mediaType !== 'audio') return { gridTemplateColumns: `repeat(auto-fill, minmax(${narrowest}, 1fr))` }
  // Whole columns, at least one: 0 gives 1, and 2.7 gives 2.
  const count = Math.max(1, Math.floor(columns))
  // Three columns have two gaps, so each share is (100% - 2rem) / 3. At 92rem that is 30rem, and
  // no fourth column fits; at 50rem it is 16rem, so the minimum of 20rem wins and two columns
  // remain. The gap below must stay at the 1rem reckoned with here.
  const share = `(100% - ${count - 1}rem) / ${count}`
  return { gridTemplateColumns: `repeat(auto-fit, minmax(max(${narrowest}, ${share}), 1fr))`, gap: '1rem' }
}

/** Stands for a medium that is being uploaded or generated. */
export function MediaGalleryPlaceholderTile({
  mediaType,
  text,
  size = 'md',
}: { mediaType: string } & Pick<ComponentProps<typeof LabeledSpinner>, 'text' | 'size'>) {
  return (
    <div className={cn('grid place-items-center p-3', galleryPlaceholderClassName(mediaType))}>
      <LabeledSpinner size={size} variant="primary" text={text} />
    </div>
  )
}
