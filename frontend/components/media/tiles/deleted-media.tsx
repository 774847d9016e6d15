/*
 * Renders the small tile that takes the place of a medium whose file is gone, and works out from
 * the name of an operation which kind of medium it made. Both share one set of kinds, in which
 * models and splats are the same '3d'. A table gives each kind its icon and labels, which are
 * translated on rendering.
 */
import { AudioLines, Box, Image, type LucideIcon, Video } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'

export type MediaKind = 'image' | 'video' | 'audio' | '3d'

/** In English. */
const DELETED_MEDIA_KINDS: Record<MediaKind, { icon: LucideIcon; label: string; shortLabel: string }> = {
  image: { icon: Image, label: text('Deleted image'), shortLabel: text('Image') },
  video: { icon: Video, label: text('Deleted video'), shortLabel: text('Video') },
  audio: { icon: AudioLines, label: text('Deleted audio'), shortLabel: text('Audio') },
  '3d': { icon: Box, label: text('Deleted 3D model'), shortLabel: text('3D') },
}

/** Of a small square tile. */
export const mediaTileSizes = { sm: 'size-10', md: 'size-16' }

/** Stands where a medium was whose file is gone. */
export function DeletedMediaPlaceholder({
  kind = 'image',
  size = 'sm',
  className,
}: {
  kind?: MediaKind
  size?: keyof typeof mediaTileSizes
  className?: string
}) {
  const copy = useStudioCopy()
  const { icon: Icon, label, shortLabel } = DELETED_MEDIA_KINDS[kind]
  // A small tile shows the single word 'Gone' and leaves the kind to its icon, title and
  // accessible name. The larger one names the kind and puts 'Deleted' below it.
  const isSmall = size === 'sm'
  return (
    <span
      role="img"
      title={copy(label)}
      aria-label={copy(label)}
      className={cn(
        'flex shrink-0 flex-col items-center justify-center overflow-hidden rounded-control border border-dashed border-ink/25 text-ui-11 text-ink-2',
        mediaTileSizes[size],
        className,
      )}
    >
      <span className="relative">
        <Icon aria-hidden className={isSmall ? 'size-3.5' : 'size-4'} />
        <span className="absolute inset-x-[-15%] top-1/2 h-px -rotate-45 bg-current" />
      </span>
      <span className="max-w-full truncate">{copy(isSmall ? 'Gone' : shortLabel)}</span>
      {!isSmall && <span className="max-w-full truncate">{copy('Deleted')}</span>}
    </span>
  )
}

/** What a generation made, by the name of its operation. */
export function mediaKindFromOperation(operation: string): MediaKind {
  // The order of the tests decides when a name fits several: 'video_to_audio' would count as
  // video. The words are found anywhere in the name, but only in lower case.
  if (/video|lip_sync/.test(operation)) return 'video'
  if (/audio|music|speech/.test(operation)) return 'audio'
  // A name like 'image_to_3d' gives '3d', because 'image' is never tested for. It is what remains
  // when nothing fits, as with an empty name.
  return /3d|splat/.test(operation) ? '3d' : 'image'
}
