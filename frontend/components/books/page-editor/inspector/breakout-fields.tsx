/*
 * Edits a picture that is linked to a panel: whether all of it shows or only the part outside,
 * where it lies and how large it is. Position and size go through updateSelectedLayer, the link
 * and the display through updateLayerSettings. Steps and size are measured by the panel, not by
 * the picture. The last button clears breakoutPanelId and, in the same update, sets the display to
 * the full cutout.
 */
import { ArrowDown, ArrowLeft, ArrowRight, ArrowUp } from 'lucide-react'
import { StudioSegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { shownName } from '@/frontend/lib/books/pages/create-layer'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { LayerOf, PageLayer } from '@/frontend/lib/records/page'
import { SliderRow } from '../controls/slider-row'

interface BreakoutFieldsProps {
  layer: LayerOf<'image'>
  /**
   * The measure for the size slider: at 150% in a panel 400 wide, the picture becomes 600 wide.
   */
  panel: PageLayer
}

/** How a picture steps out of its panel. */
export function BreakoutFields({ layer, panel }: BreakoutFieldsProps) {
  const copy = useStudioCopy()
  // Neither call is given the id of a layer, so the fields rely on this layer being the selected
  // one.
  const { updateSelectedLayer, updateLayerSettings } = usePageEditorActions()
  // Only an explicit false means the full cutout. Where the setting is missing, the control shows
  // Outside only.
  const isWhole = layer.settings.breakoutExteriorOnly === false
  // A twentieth of the panel, so that a press moves a small subject as far as a large one. In a
  // panel 800 wide and 600 high that is 40 across or 30 down.
  const [across, down] = [panel.width * 0.05, panel.height * 0.05]
  // Each way carries only the coordinate it changes, counted from where the layer lies in this
  // render.
  const ways = [
    { name: copy('Move breakout left'), icon: ArrowLeft, place: { x: layer.x - across } },
    { name: copy('Move breakout up'), icon: ArrowUp, place: { y: layer.y - down } },
    { name: copy('Move breakout down'), icon: ArrowDown, place: { y: layer.y + down } },
    { name: copy('Move breakout right'), icon: ArrowRight, place: { x: layer.x + across } },
  ]
  return (
    <>
      <div className="text-ui-12">
        <p className="font-medium">{copy('Linked to {0}', shownName(panel.name, copy) || copy('Panel'))}</p>
        <p className="mt-1 text-ink-2">
          {copy(
            isWhole
              ? 'Drag this transparent subject across the frame line. It sits above the panel art.'
              : 'Drag the subject across the frame line. Only the part beyond the panel edge is added, keeping dialogue readable.',
          )}
        </p>
      </div>
      <StudioSegmentedControl
        aria-label={copy('Cutout display')}
        value={isWhole ? 'whole' : 'outside'}
        options={[
          { value: 'whole', label: copy('Full cutout') },
          { value: 'outside', label: copy('Outside only') },
        ]}
        onChange={(shown) => updateLayerSettings({ breakoutExteriorOnly: shown === 'outside' })}
      />
      <div className="grid grid-cols-4 gap-1">
        {ways.map(({ name, icon: Icon, place }) => (
          <StudioButton
            key={name}
            size="sm"
            title={name}
            aria-label={name}
            onClick={() => updateSelectedLayer(place)}
          >
            <Icon aria-hidden />
          </StudioButton>
        ))}
      </div>
      <SliderRow
        label={copy('Subject size')}
        min={10}
        max={300}
        step={5}
        suffix="%"
        value={Math.round((layer.width / panel.width) * 100)}
        onChange={(percent, step) => updateSelectedLayer(resized(layer, (panel.width * percent) / 100), step)}
      />
      <StudioButton
        size="sm"
        variant="ghost"
        className="w-full"
        onClick={() => updateLayerSettings({ breakoutPanelId: undefined, breakoutExteriorOnly: false })}
      >
        {copy('Use as independent image')}
      </StudioButton>
    </>
  )
}

/** In the same proportions, about the same centre. */
function resized({ x, y, width, height }: PageLayer, nextWidth: number) {
  // A layer at 100, 50 that is 200 wide and 100 high, brought to a width of 300, gets the height
  // 150 and moves to 50, 25. Its centre stays at 200, 100. The old width is the divisor, so it
  // must not be 0.
  const nextHeight = (height * nextWidth) / width
  return {
    x: x + (width - nextWidth) / 2,
    y: y + (height - nextHeight) / 2,
    width: nextWidth,
    height: nextHeight,
  }
}
