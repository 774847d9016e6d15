/*
 * Draws the cover of a collection from a list of media, as a grid whose tiles grow to fill it when
 * there are few. The window width decides whether the whole list is used or a single picture. Each
 * tile shows a picture or, lacking one, an icon. With nothing to show, a spinner or a folder
 * stands in the grid.
 */
import { Folder, Video } from 'lucide-react'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useIsAtLeast } from '@/frontend/components/ui/window-width'
import { type CoverMedium, coverPicture } from '@/frontend/lib/library/collections/cover-media'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'

/** The first media of a collection as a mosaic; in a narrow window, one picture. */
export function CollectionCover({ media, loading }: { media: readonly CoverMedium[]; loading: boolean }) {
  const hasRoom = useIsAtLeast(640)
  // In a narrow window, media without a picture are passed over, so a collection of such clips
  // alone shows the folder. With room they keep a tile with an icon.
  const shown = hasRoom ? media : media.filter(coverPicture).slice(0, 1)
  // The grid has 3 × 2 cells. One medium takes all six; of two, the first takes four and the
  // second the column beside it; of three, the first takes four and the others one each.
  return (
    <div className="grid aspect-[2.2] grid-cols-3 grid-rows-2 gap-0.5 overflow-hidden rounded-surface bg-surface-2">
      {shown.map((medium, index) => (
        <CoverTile
          key={medium.canonical_url}
          medium={medium}
          className={cn(
            index === 0 && (shown.length === 1 ? 'col-span-3 row-span-2' : 'col-span-2 row-span-2'),
            index === 1 && shown.length === 2 && 'row-span-2',
          )}
        />
      ))}
      {shown.length === 0 && (
        <span className="col-span-3 row-span-2 grid place-items-center text-ink-2">
          {loading ? <Spinner variant="gray" /> : <Folder aria-hidden className="size-7 opacity-50" />}
        </span>
      )}
    </div>
  )
}

function CoverTile({ medium, className }: { medium: CoverMedium; className: string }) {
  // An image is shown from its own address, anything else from the picture found for it, as a
  // clip's address is no picture.
  const picture = coverPicture(medium)
  return (
    <span className={cn('relative min-h-0 overflow-hidden', className)}>
      {picture ? (
        <MediaPicture
          src={medium.type === 'image' ? medium.canonical_url : picture}
          address={normalizeMediaUrl(picture)}
          alt=""
          className="transition-[scale] duration-300 group-hover:scale-103 motion-reduce:transition-none"
        />
      ) : (
        <span className="grid size-full place-items-center bg-surface-3 text-ink-2">
          <Video aria-hidden className="size-5" />
        </span>
      )}
      {picture && medium.type === 'video' && (
        <span className="absolute bottom-1.5 left-1.5 grid size-6 place-items-center rounded-full bg-glass text-white">
          <Video aria-hidden className="size-3.5" />
        </span>
      )}
    </span>
  )
}
