/*
 * Aligns, distributes and spaces the selected layers. The buttons only name an edge or a
 * direction; which layers move is left to the editor actions, which get no ids from here. The
 * gutter works in two steps: the slider keeps a distance in the editor state, and the Apply
 * buttons then ask for it in one direction.
 */
import {
  AlignCenterHorizontal,
  AlignCenterVertical,
  AlignEndHorizontal,
  AlignEndVertical,
  AlignStartHorizontal,
  AlignStartVertical,
} from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { SliderRow } from '../controls/slider-row'

/**
 * The order fills a grid of three columns: the first row aligns across the page, the second up and
 * down. The icons are named after the line that layers are set against, so left, center and right
 * take the vertical ones. The constant assertion keeps each edge a literal instead of a plain
 * string.
 */
const edges = [
  { edge: 'left', label: text('left'), icon: AlignStartVertical },
  { edge: 'center', label: text('center'), icon: AlignCenterVertical },
  { edge: 'right', label: text('right'), icon: AlignEndVertical },
  { edge: 'top', label: text('top'), icon: AlignStartHorizontal },
  { edge: 'middle', label: text('middle'), icon: AlignCenterHorizontal },
  { edge: 'bottom', label: text('bottom'), icon: AlignEndHorizontal },
] as const

/** How several layers lie to each other. */
export function SelectionProperties({ page }: { page: ChapterPage }) {
  const copy = useStudioCopy()
  const count = usePageEditor((editor) => editor.selectedLayerIds.length)
  // Belongs to the editor and not to the page. The slider reaches to the longer side of the page,
  // but at least to 600: a page of 400 by 500 gives 600, one of 1600 by 2400 gives 2400.
  const gutter = usePageEditor((editor) => editor.spacingGutter)
  // Here show only records the gutter, so moving the slider does not by itself call for any layer
  // to move.
  const { applySelectionAlignment, distributeSelection, applySelectionGutter, show } = usePageEditorActions()
  return (
    <div className="space-y-4 px-4 pt-1 pb-4">
      <p className="text-ui-12 text-ink-2">{copy('{0} layers selected', count)}</p>
      <div className="grid grid-cols-3 gap-2">
        {edges.map(({ edge, label, icon: Icon }) => (
          <StudioButton key={edge} size="sm" onClick={() => applySelectionAlignment(edge)}>
            <Icon aria-hidden />
            <span className="truncate first-letter:uppercase">{copy(label)}</span>
          </StudioButton>
        ))}
      </div>
      <div className="grid grid-cols-2 gap-2">
        <StudioButton size="sm" onClick={() => distributeSelection('horizontal')}>
          {copy('Distribute H')}
        </StudioButton>
        <StudioButton size="sm" onClick={() => distributeSelection('vertical')}>
          {copy('Distribute V')}
        </StudioButton>
      </div>
      <SliderRow
        label={copy('Gutter')}
        min={0}
        max={Math.max(page.widthPx, page.heightPx, 600)}
        value={gutter}
        onChange={(pixels) => show({ spacingGutter: Math.round(pixels) })}
      />
      <div className="grid grid-cols-2 gap-2">
        <StudioButton size="sm" onClick={() => applySelectionGutter('horizontal')}>
          {copy('Apply H')}
        </StudioButton>
        <StudioButton size="sm" onClick={() => applySelectionGutter('vertical')}>
          {copy('Apply V')}
        </StudioButton>
      </div>
    </div>
  )
}
