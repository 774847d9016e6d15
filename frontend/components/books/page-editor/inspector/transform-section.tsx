/*
 * Shows and changes the position, size and rotation of the selected layer. Values are read from
 * the layer as it is seen, so they follow a drag that is still under way, while changes go to the
 * selected layer through one action. Size and rotation are rounded for display, and what is stored
 * stays as it was until a field is used.
 */
import { Move } from 'lucide-react'
import { normalizeAngle } from '@/frontend/lib/books/page-editor/drag-boxes'
import { usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { getBreakoutPanelId } from '@/frontend/lib/books/pages/breakouts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { EditorSection } from '../controls/editor-section'
import { PixelStepper } from '../controls/pixel-stepper'
import { SliderRow } from '../controls/slider-row'
import { useShownLayer } from './use-shown-layer'

interface TransformSectionProps {
  page: ChapterPage
  layer: PageLayer
}

/** Where a layer lies, how large it is and how it is turned. */
export function TransformSection({ page, layer: selected }: TransformSectionProps) {
  const copy = useStudioCopy()
  const { updateSelectedLayer } = usePageEditorActions()
  // During a drag this is the pulled copy, otherwise the selected layer itself.
  const layer = useShownLayer(selected)
  // The slider reaches to twice the page, or further for a larger layer: on a page 1000 wide the
  // maximum is 2000, but a layer of 2600 raises it to 2600. A side cannot be set below 1.
  const side = (label: string, field: 'width' | 'height', ofPage: number) => (
    <SliderRow
      label={label}
      min={1}
      max={Math.max(2 * ofPage, Math.round(layer[field]))}
      value={Math.round(layer[field])}
      onChange={(pixels, step) => updateSelectedLayer({ [field]: Math.max(1, Math.round(pixels)) }, step)}
    />
  )
  return (
    <EditorSection title={copy('Transform')} icon={Move} defaultExpanded={getBreakoutPanelId(layer) !== null}>
      <div className="grid grid-cols-2 gap-3">
        <PixelStepper label="X" value={layer.x} onChange={(x) => updateSelectedLayer({ x })} />
        <PixelStepper label="Y" value={layer.y} onChange={(y) => updateSelectedLayer({ y })} />
      </div>
      {side(copy('Width'), 'width', page.widthPx)}
      {side(copy('Height'), 'height', page.heightPx)}
      <SliderRow
        label={copy('Rotation')}
        min={-180}
        max={180}
        suffix="°"
        value={Math.round(normalizeAngle(layer.rotation))}
        onChange={(degrees, step) =>
          updateSelectedLayer({ rotation: normalizeAngle(Math.round(degrees)) }, step)
        }
      />
    </EditorSection>
  )
}
