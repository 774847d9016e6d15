import { type ComponentProps, useEffect, useState } from 'react'
import { StudioButton } from './studio-button'

/** In milliseconds. The second press of a double-click comes sooner. */
const readingTime = 700

/**
 * Begins what costs something, where the step before had its button. Whoever pressed that one twice hasn't seen the price
 * yet, so it takes presses only after a moment.
 */
export function PayingButton({ disabled, ...button }: ComponentProps<typeof StudioButton>) {
  const [isSeen, setSeen] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setSeen(true), readingTime)
    return () => clearTimeout(timer)
  }, [])
  return <StudioButton {...button} variant="primary" disabled={disabled || !isSeen} />
}
