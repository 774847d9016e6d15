/*
 * Shows the controls for painting a mask: paint or erase, the brush size and a button to clear. It
 * keeps no state and never touches the canvas; the owner holds the mode and size and passes them
 * on to the painter as well.
 */
import { Brush, Eraser } from 'lucide-react'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { MASK_DRAW_MODES, type MaskDrawMode } from './mask-paint/painted-mask'

/**
 * Keyed by the values of `MASK_DRAW_MODES`, so a mode added there needs an icon here too.
 */
const icons = { paint: <Brush aria-hidden />, erase: <Eraser aria-hidden /> }

interface MaskPaintToolbarProps {
  drawMode: MaskDrawMode
  /**
   * In pixels of the screen, as the painter expects it. The slider offers 4 to 120 in whole steps,
   * and the number beside it shows the value as given.
   */
  brushSize: number
  onDrawModeChange: (mode: MaskDrawMode) => void
  onBrushSizeChange: (size: number) => void
  /**
   * Only reports the press; the owner has to empty the mask.
   */
  onClear: () => void
  className?: string
}

export function MaskPaintToolbar(props: MaskPaintToolbarProps) {
  const { drawMode, brushSize, onDrawModeChange, onBrushSizeChange, onClear, className } = props
  const copy = useStudioCopy()
  return (
    <div className={cn('flex flex-wrap items-center gap-x-4 gap-y-2', className)}>
      <SegmentedControl
        raised
        label={copy('Brush')}
        value={drawMode}
        options={MASK_DRAW_MODES.map(({ value, label }) => ({
          value,
          label: copy(label),
          icon: icons[value],
        }))}
        onChange={onDrawModeChange}
      />
      <div className="flex min-w-44 flex-1 items-center gap-2 text-ui-12">
        {copy('Brush')}
        <GenerationSlider
          aria-label={copy('Brush')}
          min={4}
          max={120}
          step={1}
          hideValueInput
          value={brushSize}
          onChange={onBrushSizeChange}
          className="flex-1"
        />
        <span className="w-7 text-right tabular-nums">{brushSize}</span>
      </div>
      <StudioButton variant="ghost" size="sm" onClick={onClear}>
        {copy('Clear')}
      </StudioButton>
    </div>
  )
}
