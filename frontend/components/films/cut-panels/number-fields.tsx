import type { KeyboardEvent } from 'react'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'
import { useCutEditRun } from './cut-edit-run'
import { Named } from './panel-section'
import { useTypedText } from './typed-text'

interface NumberFieldProps {
  label: string
  value: number
  min?: number
  max?: number
  step?: number
  disabled?: boolean
  /** NaN when the text is no number. */
  onChange: (value: number) => void
}

const shownNumber = (value: number) => String(Number(value.toFixed(3)))

export const leaveOnEnter = (event: KeyboardEvent<HTMLInputElement>) => {
  if (event.key === 'Enter') event.currentTarget.blur()
}

/** Every change is in force at once; a run of them is one undo step. */
export function LiveNumber({ label, value, onChange, ...box }: NumberFieldProps) {
  const run = useCutEditRun()
  return (
    <Named name={label}>
      <NumberBox
        {...box}
        {...run.begins}
        aria-label={label}
        value={shownNumber(value)}
        onType={(text) => run.edit(() => onChange(typedNumber(text)))}
        onKeyDown={leaveOnEnter}
        className="h-8 px-2"
      />
    </Named>
  )
}

/** In force once the field is left. What is no number is forgotten. */
export function LeftNumber({ label, value, onChange, ...box }: NumberFieldProps) {
  const { type, leave } = useTypedText((text) => {
    const number = typedNumber(text)
    if (Number.isFinite(number)) onChange(number)
  })
  return (
    <Named name={label}>
      <NumberBox
        {...box}
        aria-label={label}
        value={shownNumber(value)}
        onType={type}
        onBlur={leave}
        onKeyDown={leaveOnEnter}
        className="h-8 px-2"
      />
    </Named>
  )
}
