import { type ComponentProps, useState } from 'react'
import { Input } from './input'

interface NumberBoxProps extends Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> {
  /** The number in force, or an empty text. */
  value: string
  /** Hears every key. */
  onType: (text: string) => void
}

/**
 * A box for a number. While somebody types, it shows their text, so that a number can be written digit by digit
 * although its beginning is out of range; once left, it shows the number in force.
 */
export function NumberBox({ value, onType, onBlur, ...attributes }: NumberBoxProps) {
  const [typed, setTyped] = useState<string>()
  return (
    <Input
      inputMode="decimal"
      autoComplete="off"
      value={typed ?? value}
      onChange={(event) => {
        setTyped(event.target.value)
        onType(event.target.value)
      }}
      onBlur={(event) => {
        setTyped(undefined)
        onBlur?.(event)
      }}
      {...attributes}
    />
  )
}
