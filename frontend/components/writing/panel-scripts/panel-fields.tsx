/*
 * Fits the shared writing field and number box to the parts of a panel. The two text fields report
 * each change at once, whereas the duration holds back what is typed until the field is left.
 */
import { type KeyboardEvent, type Ref, useRef } from 'react'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { WritingField } from '@/frontend/components/writing/texts/writing-field'
import { cn } from '@/frontend/lib/styling/cn'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'
import { isPanelDuration } from '@/frontend/lib/writing/texts/panel-script'

interface PanelTextFieldProps {
  value: string
  onChange: (text: string) => void
  onBlur?: () => void
  label: string
  /** What is written here, in English. */
  subject: string
  placeholder?: string
  className?: string
  ref?: Ref<HTMLTextAreaElement>
}

/** Action and dialogue, or the scene's note. */
export function PanelTextField({ label, onChange, className, ...field }: PanelTextFieldProps) {
  // The rest carries value, onBlur and also ref, which travels as an ordinary prop.
  return (
    <WritingField
      {...field}
      rows={2}
      aria-label={label}
      onValueChange={onChange}
      className={cn('min-h-14 text-ui-15 leading-6', className)}
    />
  )
}

interface PanelTitleFieldProps extends Omit<PanelTextFieldProps, 'className' | 'ref'> {
  onKeyDown?: (event: KeyboardEvent) => void
}

export function PanelTitleField({ label, onChange, ...field }: PanelTitleFieldProps) {
  return (
    <WritingField
      {...field}
      isOneLine
      aria-label={label}
      onValueChange={onChange}
      className="text-ui-15 font-semibold"
    />
  )
}

interface PanelDurationFieldProps {
  /** Seconds. */
  value: number
  label: string
  onChange: (seconds: number) => void
  onBlur?: () => void
}

/** How long a panel lasts. It counts once the field is left, so that it can be typed digit by digit. */
export function PanelDurationField({ value, label, onChange, onBlur }: PanelDurationFieldProps) {
  // A ref, since typing needn't draw anything anew. Undefined means that nothing was typed since
  // the field was last left.
  const typed = useRef<string>(undefined)
  const leave = () => {
    // An untouched field yields its present value.
    const seconds = typed.current === undefined ? value : typedNumber(typed.current)
    typed.current = undefined
    // A duration of 0.05 is below the shortest and isn't reported, yet onBlur is still called, as
    // the field was left all the same.
    if (isPanelDuration(seconds) && seconds >= shortest) onChange(seconds)
    onBlur?.()
  }
  return (
    <span className="flex items-center gap-0.5 text-ui-12 text-ink-2">
      <NumberBox
        aria-label={label}
        value={String(value)}
        min={shortest}
        max={600}
        step={shortest}
        onType={(text) => {
          typed.current = text
        }}
        onKeyDown={(event) => {
          // Leaving the field is what makes the number count, so Enter goes through the same path.
          if (event.key === 'Enter') event.currentTarget.blur()
        }}
        onBlur={leave}
        className="h-5.5 w-12 bg-transparent pr-1 pl-1.5 text-right tabular-nums text-ui-12 group-hover/panel:bg-ink/6 max-md:text-ui-12"
      />
      s
    </span>
  )
}

/**
 * Lower bound and step in one. It may stand below the component, which reads it only when drawn,
 * after the module has loaded.
 */
const shortest = 0.1
