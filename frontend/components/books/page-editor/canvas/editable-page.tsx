/*
 * Draws the open page and lays over it a surface that takes presses, picture drops and hovering,
 * and holds the rings, handles, guides and the field for typing. Selection, edit mode and the text
 * being written live in the page editor's state, while the gesture under way comes from
 * usePageDrag. That one drag object is shared by presses, drops and handles, so its hook has to
 * run before theirs. Layers are placed once per change, and everything on the surface works from
 * that list.
 */
import { useMemo, useRef } from 'react'
import { ChapterPageCanvas } from '@/frontend/components/books/pages/chapter-page-canvas'
import { findBubbleText } from '@/frontend/lib/books/bubbles/bubble-text'
import { isBubbleText } from '@/frontend/lib/books/page-editor/pressed-layer'
import { shownPage } from '@/frontend/lib/books/page-editor/shown-page'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { type PlacedLayer, placedLayers } from '@/frontend/lib/books/pages/placed-layers'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { cn } from '@/frontend/lib/styling/cn'
import { AwaitedPictures } from './awaited-pictures'
import { canvasCursor } from './canvas-cursor'
import { CanvasGuides } from './canvas-guides'
import { GutterDividers } from './gutter-dividers'
import type { ImageDrop } from './image-drop'
import { LayerHandles } from './layer-handles'
import { LayerRing } from './layer-ring'
import { PageWords } from './page-words'
import { useEnterToWrite } from './use-enter-to-write'
import { useHoveredLayer } from './use-hovered-layer'
import { usePageDrag } from './use-page-drag'
import { usePagePresses } from './use-page-presses'
import { usePictureDrop } from './use-picture-drop'

interface EditablePageProps {
  /** Pixels of the screen for each pixel of the page. */
  scale: number
  onImageDrop?: (layerId: string, drop: ImageDrop) => void
}

/** The open page with all that can be taken hold of on it. */
export function EditablePage({ scale, onImageDrop }: EditablePageProps) {
  // Without a page nothing is mounted, so the hooks of PageSurface can count on having one.
  const page = usePageEditor(shownPage)
  return page && <PageSurface page={page} scale={scale} onImageDrop={onImageDrop} />
}

function PageSurface({ page, scale, onImageDrop }: EditablePageProps & { page: ChapterPage }) {
  // Wraps both the drawn page and the surface above it, while the surface ref covers just the
  // layer that receives the gestures.
  const frame = useRef<HTMLDivElement>(null)
  const surface = useRef<HTMLDivElement>(null)
  const selectedIds = usePageEditor((editor) => editor.selectedLayerIds)
  const placementId = usePageEditor((editor) => editor.bubbleTextPlacementId)
  const mode = usePageEditor((editor) => editor.layerEditMode)
  const writtenId = usePageEditor((editor) => editor.writtenTextId)
  const { show } = usePageEditorActions()
  // Passing undefined ends the writing.
  const setWrittenId = (writtenTextId: string | undefined) => show({ writtenTextId })
  // Tied to the layers alone, so a new selection, hover or scale does not place them again.
  const placed = useMemo(() => placedLayers(page.layers), [page.layers])

  const drag = usePageDrag(surface)
  const startWriting = (layerId: string) => {
    // A text layer is written in directly. For any other layer the text of its bubble is looked
    // up, and where there is none nothing happens.
    const layer = page.layers.find(({ id }) => id === layerId)
    const text = layer?.type === 'text' ? layer : findBubbleText(page.layers, layerId)
    if (text) setWrittenId(text.id)
  }
  const presses = usePagePresses({ frame, placed, scale, drag, onWrite: startWriting })
  const dropping = usePictureDrop(placed, drag, onImageDrop)
  useEnterToWrite(surface, startWriting)
  // Hovering uses the same hit test as pressing, so the ring and the cursor speak of the layer
  // that a press would meet. The rest of the result is spread on the surface as its handlers.
  const { hovered, ...hovering } = useHoveredLayer(placed, presses.under)

  // While the text of a bubble is being placed, that text counts as selected although
  // selectedLayerIds need not hold it. This gives it handles and keeps the faint hover ring off
  // it.
  const isSelected = ({ layer }: PlacedLayer) =>
    selectedIds.includes(layer.id) ||
    (placementId !== undefined && layer.parentId === placementId && isBubbleText(layer, placed))
  const selected = placed.filter(isSelected)
  // The text being written comes first, and a text selected on its own is the fallback, also when
  // the written id matches no placed layer. Its id is the key of PageWords, so going to another
  // text mounts a fresh field. The words can be pulled to move the layer only if its id is in
  // selectedIds.
  const written = placed.find((item) => item.layer.id === writtenId) ?? onlyText(selected, placementId)
  // What all handles and dividers need in common. Their pulls go into the same drag as presses on
  // the page, so the cursor and the guides follow them too.
  const marks = { page, scale, onPull: drag.pull }
  return (
    <div ref={frame}>
      <ChapterPageCanvas page={withoutWords(page, writtenId)} isEditable />
      <div
        ref={surface}
        data-page-surface
        {...presses.handlers}
        {...dropping.handlers}
        {...hovering}
        className={cn(
          'absolute inset-0 touch-none [--mark:#7a4fd0]',
          canvasCursor(drag.gesture?.drag, hovered),
        )}
      >
        {hovered && !hovered.layer.locked && !isSelected(hovered) && !drag.gesture && (
          <LayerRing item={hovered} scale={scale} isFaint />
        )}
        {written?.layer.type === 'text' && (
          <PageWords
            key={written.layer.id}
            layer={written.layer}
            box={written.box}
            scale={scale}
            isWriting={written.layer.id === writtenId}
            onWriting={(isWriting) => setWrittenId(isWriting ? written.layer.id : undefined)}
            onMove={
              selectedIds.includes(written.layer.id)
                ? (press) => drag.pull(press, { mode: 'move', layerId: written.layer.id })
                : undefined
            }
          />
        )}
        {dropping.target && <LayerRing item={dropping.target} scale={scale} />}
        <AwaitedPictures placed={placed} scale={scale} />
        {mode === 'resize' && writtenId === undefined && <GutterDividers {...marks} />}
        {selected.map((item) => (
          <LayerHandles key={item.layer.id} item={item} mode={mode} {...marks} />
        ))}
        <CanvasGuides page={page} guides={drag.gesture?.guides} marquee={drag.gesture?.marquee} />
      </div>
    </div>
  )
}

/** The words of a text can be typed as soon as it alone is selected. */
function onlyText(
  selected: readonly PlacedLayer[],
  placementId: string | undefined,
): PlacedLayer | undefined {
  // An empty selection leaves item undefined, which fails the test for text below. Two selected
  // texts give nothing either, since a field could belong to only one of them.
  const [item, ...others] = selected
  const isText = item?.layer.type === 'text' && !item.layer.locked
  // While a bubble's text is being placed, a press is meant for its position, so no field is
  // offered.
  return isText && others.length === 0 && placementId === undefined ? item : undefined
}

/** While words are typed, the field shows them. */
function withoutWords(page: ChapterPage, textId: string | undefined): ChapterPage {
  // The same object goes back when nothing is written, so the canvas is not handed a needless
  // copy.
  if (textId === undefined) return page
  // Only the copy for the canvas loses its words; the page in the editor keeps them. Without this
  // the text would be seen twice, once drawn and once in the field. The other settings stay, and a
  // layer that is not a text is left alone even if its id matches.
  const layers = page.layers.map((layer) =>
    layer.id === textId && layer.type === 'text'
      ? { ...layer, settings: { ...layer.settings, text: '' } }
      : layer,
  )
  return { ...page, layers }
}
