import { type ComponentProps, useState } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'
import { fieldClass } from './input'

interface GenerationSliderProps extends Omit<
  ComponentProps<'input'>,
  'type' | 'min' | 'max' | 'value' | 'onChange'
> {
  min?: number
  max?: number
  value: number
  onChange: (value: number) => void
  /** Stands after the number, such as its unit. */
  suffix?: string
  hideValueInput?: boolean
  valueInputClassName?: string
}

const trackClass =
  // The track is the middle of a taller area, which is easier to hit.
  'h-5 min-w-0 flex-1 cursor-pointer appearance-none [border-radius:2px/10px] bg-ink/15 bg-clip-content py-2 disabled:cursor-not-allowed ' +
  '[&::-webkit-slider-thumb]:size-4 [&::-webkit-slider-thumb]:appearance-none [&::-webkit-slider-thumb]:rounded-full ' +
  '[&::-webkit-slider-thumb]:border-2 [&::-webkit-slider-thumb]:border-surface-1 [&::-webkit-slider-thumb]:bg-ink ' +
  '[&::-webkit-slider-thumb]:shadow-raised'

/** What was dragged elsewhere may have more digits than anybody reads. */
const shownNumber = (value: number) => (Number.isFinite(value) ? String(Number(value.toFixed(3))) : '')

/** A slider beside a box in which its number can be typed. */
export function GenerationSlider({
  min = 0,
  max = 100,
  step,
  value,
  onChange,
  suffix,
  hideValueInput = false,
  valueInputClassName,
  disabled,
  'aria-label': label,
  className,
  style,
  ...range
}: GenerationSliderProps) {
  const within = (number: number) => (Number.isFinite(number) ? Math.max(min, Math.min(max, number)) : min)
  const share = max > min ? (within(value) - min) / (max - min) : 0

  // A text that isn't a number of the range yet, and the value that it was typed over.
  const [typing, setTyping] = useState<{ text: string; over: number }>()
  const typed = typedNumber(typing?.text ?? '')
  // Whoever keeps whole numbers only answers with the nearest: the next digit still belongs behind what was typed.
  const isTyping = typing && (typing.over === value || typed === value || Math.round(typed) === value)
  const type = (text: string) => {
    setTyping({ text, over: value })
    const number = typedNumber(text)
    const isWhole = !/[.,]$/.test(text)
    if (isWhole && within(number) === number && number !== value) onChange(number)
  }
  const leave = () => {
    setTyping(undefined)
    // Whoever only passes through changes nothing, even where the value lies outside of the range.
    if (!isTyping) return
    const left = within(Number.isFinite(typed) ? typed : value)
    if (left !== value) onChange(left)
  }
  return (
    <div className={cn('flex items-center gap-3', disabled && 'opacity-50', className)}>
      <input
        type="range"
        aria-label={label}
        {...{ min, max, step, disabled }}
        value={within(value)}
        onChange={(event) => onChange(event.target.valueAsNumber)}
        style={{
          backgroundImage: `linear-gradient(to right, var(--color-ink) ${share * 100}%, transparent 0)`,
          ...style,
        }}
        className={trackClass}
        {...range}
      />
      {!hideValueInput && (
        <label
          className={cn(
            fieldClass,
            'flex h-8 w-auto min-w-18 shrink-0 cursor-text items-center justify-center gap-1 px-2 text-ui-12 focus-within:bg-ink/12',
            valueInputClassName,
          )}
        >
          <input
            inputMode="decimal"
            aria-label={label}
            disabled={disabled}
            value={isTyping ? typing.text : shownNumber(value)}
            onChange={(event) => type(event.target.value)}
            onBlur={leave}
            className="field-sizing-content min-w-2 bg-transparent text-center tabular-nums outline-none"
          />
          {suffix && <span className="text-ink-2">{suffix}</span>}
        </label>
      )}
    </div>
  )
}
