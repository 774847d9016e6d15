/*
 * Shows a number in a text field between two buttons. The buttons report a change at once, while
 * typed text is held by `useHeldText` and reported when the field is left or the editor calls for
 * it. Until then the field shows what was typed, afterwards the rounded value. No limits are
 * applied, so `onChange` can receive negative numbers.
 */
import { Minus, Plus } from 'lucide-react'
import { Input } from '@/frontend/components/ui/input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'
import { FieldLabelRow } from './field-label-row'
import { useHeldText } from './held-text'

interface PixelStepperProps {
  label: string
  value: number
  onChange: (pixels: number) => void
}

/** A place in whole pixels, typed or moved one by one. */
export function PixelStepper({ label, value, onChange }: PixelStepperProps) {
  const copy = useStudioCopy()
  // The buttons count from the rounded value: at 12.4 the field shows 12, and plus reports 13, not
  // 13.4.
  const pixels = Math.round(value)
  const { typed, type, leave } = useHeldText((text) => {
    // Text that gives no finite number is dropped without calling `onChange`, and the field
    // returns to the stored value.
    const number = Math.round(typedNumber(text))
    if (Number.isFinite(number)) onChange(number)
  })
  const step = (way: 1 | -1, name: string) => (
    <StudioButton variant="ghost" size="sm" iconOnly aria-label={name} onClick={() => onChange(pixels + way)}>
      {way < 0 ? <Minus aria-hidden /> : <Plus aria-hidden />}
    </StudioButton>
  )
  return (
    <div className="min-w-0">
      <FieldLabelRow label={label} />
      <div className="flex items-center gap-0.5">
        {step(-1, copy('Decrease {0} by 1 pixel', label))}
        <Input
          inputMode="numeric"
          autoComplete="off"
          aria-label={copy('{0} in pixels', label)}
          value={typed ?? String(pixels)}
          onChange={({ target }) => type(target.value)}
          onFocus={({ currentTarget }) => currentTarget.select()}
          onBlur={leave}
          onKeyDown={(press) => {
            // Leaving the field stores the text through `onBlur`, so Enter takes the same path as
            // a click elsewhere.
            if (press.key === 'Enter') press.currentTarget.blur()
          }}
          className="h-8 min-w-0 flex-1 px-1 text-center tabular-nums text-ui-12"
        />
        {step(1, copy('Increase {0} by 1 pixel', label))}
      </div>
    </div>
  )
}
