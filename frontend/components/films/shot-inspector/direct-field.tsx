import { type ReactNode, useId } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

/** A control of the Direct panels with its name above it, and at most one line on it below. */
export function DirectField({
  label,
  hint,
  className,
  children,
}: {
  label: ReactNode
  hint?: ReactNode
  className?: string
  /** Is given the id that binds the control to its label. */
  children: (id: string) => ReactNode
}) {
  const id = useId()
  return (
    <div className={cn('flex min-w-0 flex-col gap-1.5', className)}>
      <label htmlFor={id} className="text-ui-12 font-medium text-ink-2">
        {label}
      </label>
      {children(id)}
      {hint && <p className="text-ui-12 text-ink-2">{hint}</p>}
    </div>
  )
}
