import { type ComponentProps, type KeyboardEvent, useState } from 'react'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'
import { Input } from './input'

interface NumberBoxProps extends Omit<
  ComponentProps<'input'>,
  'type' | 'value' | 'onChange' | 'min' | 'max' | 'step'
> {
  /** The number in force, or an empty text. */
  value: string
  /** Hears every key. */
  onType: (text: string) => void
  /** The arrow keys go up and down by so much, within the limits. */
  step?: number
  min?: number
  max?: number
}

/**
 * A box for a number. While somebody types, it shows their text, so that a number can be written digit by digit
 * although its beginning is out of range; once left, it shows the number in force.
 */
export function NumberBox({
  value,
  onType,
  onKeyDown,
  onBlur,
  step,
  min = -Infinity,
  max = Infinity,
  ...attributes
}: NumberBoxProps) {
  const [typed, setTyped] = useState<string>()
  const type = (text: string) => {
    setTyped(text)
    onType(text)
  }
  const walk = (event: KeyboardEvent<HTMLInputElement>) => {
    onKeyDown?.(event)
    const direction = { ArrowUp: 1, ArrowDown: -1 }[event.key]
    // With another key held, the arrows belong to the page.
    const isShortcut = event.altKey || event.ctrlKey || event.metaKey || event.shiftKey
    if (!direction || !step || isShortcut) return
    event.preventDefault()
    const current = typedNumber(typed ?? value) || 0
    const next = Math.min(max, Math.max(min, current + direction * step))
    // Without the digits that adding leaves behind, as in 0.30000000000000004.
    type(String(Number(next.toPrecision(12))))
  }
  return (
    <Input
      inputMode="decimal"
      autoComplete="off"
      value={typed ?? value}
      onChange={(event) => type(event.target.value)}
      onKeyDown={walk}
      onBlur={(event) => {
        setTyped(undefined)
        onBlur?.(event)
      }}
      {...attributes}
    />
  )
}
