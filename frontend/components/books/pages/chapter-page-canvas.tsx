import { useEffect, useMemo } from 'react'
import { breakoutClip } from '@/frontend/lib/books/pages/breakouts'
import { drawnLayers } from '@/frontend/lib/books/pages/layer-order'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { cn } from '@/frontend/lib/styling/cn'
import { ensureDisplayFontsLoaded } from '@/frontend/lib/styling/display-fonts'
import { PageLayerView } from './page-layer-view'
import { PagePicture } from './page-picture'

interface ChapterPageCanvasProps {
  page: ChapterPage
  /** Leaves empty panels without words. */
  hidePlaceholderLabels?: boolean
  /** Lets all panels say that they wait for a picture, also where a reader sees none of that. */
  isEditable?: boolean
  /** Loads the small copies of pictures, which are enough for cards and strips. */
  isMiniature?: boolean
  className?: string
}

/**
 * A page as it is printed, as wide as what surrounds it. All of it is laid out in pixels of the page and scaled as one,
 * so that it looks the same in any size.
 */
export function ChapterPageCanvas({
  page,
  hidePlaceholderLabels = false,
  isEditable = false,
  isMiniature = false,
  className,
}: ChapterPageCanvasProps) {
  const { widthPx, heightPx, background, layers } = page
  const drawn = useMemo(() => drawnLayers(layers), [layers])
  useEffect(() => void ensureDisplayFontsLoaded(), [])
  return (
    // Else all words of the page would be one name of a picture to screen readers.
    <svg role="presentation" viewBox={`0 0 ${widthPx} ${heightPx}`} className={cn('block w-full', className)}>
      <foreignObject width={widthPx} height={heightPx}>
        <div
          className="relative size-full overflow-clip tracking-normal"
          style={{ backgroundColor: background.type === 'color' ? background.color : '#ffffff' }}
        >
          {background.type === 'image' && <PagePicture settings={background} isMiniature={isMiniature} />}
          {drawn.map((item) => (
            <PageLayerView
              key={item.layer.id}
              item={item}
              pageWidth={widthPx}
              outside={breakoutClip(item.layer, layers)}
              hasLabels={!hidePlaceholderLabels}
              isEditable={isEditable}
              isMiniature={isMiniature}
            />
          ))}
        </div>
      </foreignObject>
    </svg>
  )
}
