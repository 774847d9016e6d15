/*
 * Draws a picture as a tile that can be picked. TileButton provides the button, its pressed state
 * and the check mark, and PictureTile fills it with the picture, or with GoneFile once loading has
 * failed. Whether a tile is selected is decided outside and comes in as a prop.
 */
import { Check } from 'lucide-react'
import type { ComponentProps } from 'react'
import { ThumbnailPlaceholder } from '@/frontend/components/media/tiles/asset-thumbnail'
import { BrokenPictureIcon } from '@/frontend/components/media/tiles/media-frame-state'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaSummary } from '@/frontend/lib/media/use-media-summaries'
import { cn } from '@/frontend/lib/styling/cn'
import type { PickerTile } from './media-picker'

interface PictureTileProps extends PickerTile {
  url: string
  /**
   * Names the button. The picture inside has an empty alt, so a screen reader doesn't say the same
   * thing twice.
   */
  alt: string
  /** What the library tells of it: tiny pictures are drawn larger. */
  file: Pick<MediaSummary, 'width' | 'height'> | undefined
}

export function PictureTile({ url, alt, file, ...tile }: PictureTileProps) {
  // Turns true when the picture reports an error. Only the content of the button is swapped then,
  // so a tile without a preview can still be picked.
  const [isGone, setGone] = useStateOf(url, false)
  return (
    <TileButton {...tile} label={alt}>
      {isGone ? (
        <GoneFile />
      ) : (
        <MediaPicture
          src={url}
          alt=""
          width={file?.width}
          height={file?.height}
          onError={() => setGone(() => true)}
        />
      )}
    </TileButton>
  )
}

/** Stands for a file that can't be loaded. */
export function GoneFile() {
  const copy = useStudioCopy()
  return <ThumbnailPlaceholder icon={<BrokenPictureIcon aria-hidden />} label={copy('Preview unavailable')} />
}

/** A tile that is picked by a click, and marked once it is. */
export function TileButton({
  isSelected,
  onChoose,
  label,
  className,
  children,
  ...attributes
}: PickerTile & { label?: string } & ComponentProps<'button'>) {
  // The caller's attributes come after the defaults and so can replace them, onClick included,
  // while className is merged instead. The shade over the content ignores the pointer, so clicks
  // reach the button, and it darkens only unselected tiles on devices that can hover.
  return (
    <button
      type="button"
      aria-pressed={isSelected}
      aria-label={label}
      onClick={onChoose}
      {...attributes}
      className={cn(
        'group relative block size-full overflow-hidden rounded-control bg-surface-2',
        isSelected && 'chosen',
        className,
      )}
    >
      {children}
      <span
        aria-hidden
        className={cn(
          'pointer-events-none absolute inset-0 rounded-[inherit] transition-colors duration-150 motion-reduce:transition-none',
          !isSelected && '[@media(hover:hover)]:group-hover:bg-black/15',
        )}
      />
      {isSelected && (
        <span className="absolute top-1.5 right-1.5 grid size-6 place-items-center rounded-full bg-action text-action-foreground">
          <Check aria-hidden className="size-3.5" />
        </span>
      )}
    </button>
  )
}
