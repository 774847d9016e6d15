/*
 * Draws a labelled slider between a minus and a plus button, all three working on one value.
 * Slider changes go straight to onChange, while button presses go through nudge, which passes a
 * direction to onFineTune if there is one and otherwise a clamped new value to onChange. The row
 * keeps no value of its own and shows what the parent passes in.
 */
import { Minus, Plus } from 'lucide-react'
import type { KeyboardEventHandler, PointerEventHandler } from 'react'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { clamp } from '@/frontend/lib/values/clamp'

interface NudgeSliderRowProps {
  label: string
  hint: string
  value: number
  min: number
  max: number
  step: number
  onChange: (value: number) => void
  /** Takes the buttons' steps, which then have no end. */
  onFineTune?: (direction: -1 | 1) => void
  /**
   * Shapes only the text at the end of the row; onChange still gets the plain number.
   */
  formatValue: (value: number) => string
  /**
   * Goes to the slider alone, together with onPointerDown, so keys pressed on the two buttons do
   * not arrive here.
   */
  onKeyDown?: KeyboardEventHandler
  onPointerDown?: PointerEventHandler
}

/** A slider between two buttons for small steps. */
export function NudgeSliderRow({
  label,
  hint,
  value,
  min,
  max,
  step,
  onChange,
  onFineTune,
  formatValue,
  ...range
}: NudgeSliderRowProps) {
  const { copy, language } = useLanguage()
  const name = labelWithinSentence(label, language)
  // Without onFineTune a step stops at the ends: from 1.495 with step 0.01 and max 1.5, plus gives
  // 1.505, which is clamped to 1.5.
  const nudge = (direction: -1 | 1) =>
    onFineTune ? onFineTune(direction) : onChange(clamp(value + direction * step, min, max))
  // A button is disabled within half a step of its end, as floating-point sums may land just
  // beside it: with min 0 and step 1, minus is off from 0.5 downwards. With onFineTune both stay
  // enabled, and any limit is up to the caller.
  return (
    <div title={hint} className="flex items-center gap-1 text-ui-12">
      <span className="w-11 shrink-0 truncate text-ink-2">{label}</span>
      <StudioButton
        variant="ghost"
        size="sm"
        iconOnly
        aria-label={copy('Decrease {0}', name)}
        disabled={!onFineTune && value <= min + step / 2}
        onClick={() => nudge(-1)}
      >
        <Minus />
      </StudioButton>
      <GenerationSlider
        aria-label={label}
        hideValueInput
        className="min-w-0 flex-1"
        {...{ value, min, max, step, onChange }}
        {...range}
      />
      <StudioButton
        variant="ghost"
        size="sm"
        iconOnly
        aria-label={copy('Increase {0}', name)}
        disabled={!onFineTune && value >= max - step / 2}
        onClick={() => nudge(1)}
      >
        <Plus />
      </StudioButton>
      <output className="w-11 shrink-0 text-right tabular-nums">{formatValue(value)}</output>
    </div>
  )
}
