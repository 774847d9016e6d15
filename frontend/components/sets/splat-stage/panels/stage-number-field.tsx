/*
 * Wraps a number box so that typing has no effect until the field loses focus. Typed text waits in
 * a ref, and commit checks it on blur and reports it through onCommit. Enter commits by moving the
 * focus to the stage, while Escape throws the typed text away and stays in the field.
 */
import { useRef } from 'react'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'
import { useSplatStage } from '../splat-stage'

interface StageNumberFieldProps {
  label: string
  /** Stands before the number. */
  unit?: string
  value: number
  onCommit: (value: number) => void
  min?: number
  step?: number
}

/** A number that counts once its field is left. */
export function StageNumberField({
  label,
  unit = label,
  value,
  onCommit,
  min = -Infinity,
  step = 0.01,
}: StageNumberFieldProps) {
  const { root } = useSplatStage()
  // Raw text typed since the last commit. It is a ref because nothing drawn here depends on it.
  const typed = useRef('')
  const commit = () => {
    const number = typedNumber(typed.current)
    // Cleared before reporting, so a later blur without typing cannot commit the same text again.
    typed.current = ''
    // Input that is no number, lies below min or equals the present value is dropped without a
    // word: with min 0.01, a typed 0 changes nothing.
    if (Number.isFinite(number) && number >= min && number !== value) onCommit(number)
  }
  // The value is shown with three decimals at most and no trailing zeros: 0.12345 appears as 0.123
  // and 1.5 as 1.5.
  return (
    <label className="relative block">
      <span aria-hidden className="absolute top-1/2 left-2.5 -translate-y-1/2 text-ui-11 text-ink-2">
        {unit}
      </span>
      <NumberBox
        aria-label={label}
        value={String(Number(value.toFixed(3)))}
        onType={(text) => (typed.current = text)}
        step={step}
        min={min}
        onBlur={commit}
        onKeyDown={(event) => {
          const { key, currentTarget: field } = event
          // Moving the focus sets off the blur that commits, and preventScroll keeps the page from
          // jumping to the stage.
          if (key === 'Enter') root.current?.focus({ preventScroll: true })
          // With nothing typed, Escape is left alone for whoever else listens to it.
          if (key !== 'Escape' || !typed.current) return
          // One step: the next Escape leaves the field.
          event.preventDefault()
          // Has to come before blur, which runs commit and would otherwise report the very text
          // being thrown away.
          typed.current = ''
          field.blur()
          field.focus()
        }}
        className="h-8 pr-2 pl-6 text-right tabular-nums"
      />
    </label>
  )
}
