/*
 * Shows the active page in an area that the wheel zooms and that can be dragged by the room around
 * the page. The size of the page goes into useViewport, which gives back the refs, the styles and
 * the scale. usePan works on the same viewport element, since panning means scrolling it.
 */
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { cn } from '@/frontend/lib/styling/cn'
import { EditablePage } from './editable-page'
import type { ImageDrop } from './image-drop'
import { usePan } from './use-pan'
import { useViewport } from './use-viewport'

interface PageViewportProps {
  /** A picture was dropped on a panel, picture or shape. */
  onImageDrop?: (layerId: string, drop: ImageDrop) => void
}

/** The open page, as large as there is room or as somebody has zoomed it. */
export function PageViewport({ onImageDrop }: PageViewportProps) {
  const id = usePageEditor((editor) => editor.activePageId)
  // Without an active page the size is 0 by 0.
  const width = usePageEditor((editor) => activePage(editor)?.widthPx ?? 0)
  const height = usePageEditor((editor) => activePage(editor)?.heightPx ?? 0)
  const { room, viewport, frame, page, surroundings, isFitted, scale, zoomAtPointer } = useViewport({
    width,
    height,
  })
  const { isPanning, pan } = usePan(viewport)
  // The key gives each page an EditablePage of its own, so local state of one page isn't carried
  // over to the next. usePan recognises the empty room by data-page-surroundings, so the attribute
  // has to stay on the element that fills it.
  return (
    <div ref={room} className="relative min-h-0 min-w-0 grow">
      <div
        ref={viewport}
        onWheel={zoomAtPointer}
        onPointerDown={pan}
        className={cn(
          'absolute inset-0 touch-none select-none',
          isFitted ? 'overflow-hidden' : 'overflow-auto',
          isPanning ? 'cursor-grabbing' : 'cursor-grab',
        )}
      >
        <div data-page-surroundings className="grid place-items-center" style={surroundings}>
          <div
            ref={frame}
            className="relative cursor-default shadow-raised ring-1 ring-hairline"
            style={page}
          >
            {id !== undefined && <EditablePage key={id} scale={scale} onImageDrop={onImageDrop} />}
          </div>
        </div>
      </div>
    </div>
  )
}
