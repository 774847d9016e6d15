import type { ReactNode, SyntheticEvent } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

/** Controls that ignore presses for a moment, and keep the focus meanwhile. */
export function SteadyArea({ disabled, children }: { disabled: boolean; children: ReactNode }) {
  return (
    <div
      aria-busy={disabled}
      onClickCapture={disabled ? ignore : undefined}
      onSubmitCapture={disabled ? ignore : undefined}
      className={cn(
        'flex flex-col gap-6 transition-opacity motion-reduce:transition-none',
        // What is done at once doesn't flicker.
        disabled && 'opacity-55 delay-300',
      )}
    >
      {children}
    </div>
  )
}

function ignore(event: SyntheticEvent) {
  event.preventDefault()
  event.stopPropagation()
}
