import { useState, type ComponentProps, type MouseEvent } from 'react'

/**
 * A button that keeps the focus when it is switched off under it, as most are while they work: it only ignores presses.
 * From a disabled button the browser takes the focus away, and the next Tab begins at the top of the page.
 */
export function SteadyButton({
  disabled,
  onClick,
  onMouseDown,
  onFocus,
  onBlur,
  ...attributes
}: ComponentProps<'button'>) {
  const [hasFocus, setHasFocus] = useState(false)
  const isHeld = Boolean(disabled) && hasFocus
  return (
    // oxlint-disable-next-line react/button-has-type -- Whoever uses it says what it is.
    <button
      {...attributes}
      disabled={disabled && !hasFocus}
      aria-disabled={isHeld || attributes['aria-disabled']}
      onClick={isHeld ? ignore : onClick}
      onMouseDown={(event) => {
        window.addEventListener('mousedown', selectNothing, { once: true, capture: true })
        onMouseDown?.(event)
      }}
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

/** Once a button is switched off, the second press of a double click meets what is around it, and marked a word there. */
function selectNothing(event: globalThis.MouseEvent) {
  if (event.detail > 1) event.preventDefault()
}

function ignore(event: MouseEvent) {
  // A press would still submit its form.
  event.preventDefault()
  event.stopPropagation()
}
