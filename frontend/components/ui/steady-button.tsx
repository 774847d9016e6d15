import { useState, type ComponentProps, type MouseEvent } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * A button that keeps the focus when it is switched off under it, as most are while they work: it only ignores presses.
 * From a disabled button the browser takes the focus away, and the next Tab begins at the top of the page.
 */
export function SteadyButton({
  disabled,
  onClick,
  onFocus,
  onBlur,
  className,
  ...attributes
}: ComponentProps<'button'>) {
  const [hasFocus, setHasFocus] = useState(false)
  const isHeld = Boolean(disabled) && hasFocus
  return (
    // oxlint-disable-next-line react/button-has-type -- Whoever uses it says what it is.
    <button
      {...attributes}
      // A second press would else meet what lies around it, and mark a word there.
      className={cn(className, isHeld && 'pointer-events-auto!')}
      disabled={disabled && !hasFocus}
      aria-disabled={isHeld || attributes['aria-disabled']}
      onClick={isHeld ? ignore : onClick}
      onFocus={(event) => {
        setHasFocus(true)
        onFocus?.(event)
      }}
      onBlur={(event) => {
        // It still has the focus when only the window loses its own.
        setHasFocus(document.activeElement === event.currentTarget)
        onBlur?.(event)
      }}
    />
  )
}

function ignore(event: MouseEvent) {
  // A press would still submit its form.
  event.preventDefault()
  event.stopPropagation()
}
