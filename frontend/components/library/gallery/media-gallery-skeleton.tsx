/*
 * Draws grey placeholders in the layout of a gallery while its media or its entity load. The full
 * version puts a toolbar outline above the tiles; the tiles can also be used alone under a real
 * toolbar. Both take the medium and column limit that shape the grid, so that it takes up similar
 * room before and after loading.
 */
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import {
  galleryGridStyle,
  galleryPlaceholderClassName,
} from '@/frontend/components/media/tiles/gallery-tiles'
import { cardClass } from '@/frontend/components/ui/card'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { mediumTexts } from './medium-texts'

/** Stands in for a whole gallery while its entity loads. */
export function MediaGallerySkeleton({
  mediaType,
  showGenerateButton = true,
  maxColumns = 4,
}: {
  mediaType: GalleryMediaType
  /**
   * Whether to leave room for the generate button, which the real toolbar shows only in some
   * galleries.
   */
  showGenerateButton?: boolean
  maxColumns?: number
}) {
  // The toolbar outline is hidden from screen readers, so the loading message of the tiles below
  // is the one thing announced.
  return (
    <div className="flex flex-col gap-4">
      <TabHead aria-hidden className="mb-2">
        <div className="flex gap-2">
          {showGenerateButton && <Skeleton className="h-9 w-28 rounded-full" />}
          <Skeleton className="h-9 w-20 rounded-full" />
        </div>
        <Skeleton className="h-9 w-18 rounded-full" />
      </TabHead>
      <GalleryTilesSkeleton mediaType={mediaType} maxColumns={maxColumns} />
    </div>
  )
}

/** The same for its media alone. */
export function GalleryTilesSkeleton({
  mediaType,
  maxColumns,
}: {
  mediaType: GalleryMediaType
  /**
   * Has no default here, unlike in the full skeleton, which falls back to 4.
   */
  maxColumns: number
}) {
  const copy = useStudioCopy()
  // Four placeholders are drawn whatever maxColumns says. Sounds get a card with a title, a round
  // button and a track; pictures and clips get a plain tile. The index can serve as key because
  // the list never changes.
  return (
    <div
      role="status"
      aria-busy
      aria-label={copy(mediumTexts[mediaType].loading)}
      className="grid gap-3"
      style={galleryGridStyle(mediaType, maxColumns)}
    >
      {Array.from({ length: 4 }, (_, index) =>
        mediaType === 'audio' ? (
          <div key={index} className={cn(cardClass, 'flex flex-col gap-4 p-4')}>
            <Skeleton className="h-4 w-32" />
            <div className="flex items-center gap-2">
              <Skeleton className="size-7 rounded-full" />
              <Skeleton className="h-9 flex-1" />
            </div>
          </div>
        ) : (
          <div key={index} className={galleryPlaceholderClassName(mediaType)} />
        ),
      )}
    </div>
  )
}
