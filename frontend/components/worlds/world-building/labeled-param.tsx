import type { ReactNode } from 'react'
import { Label } from '@/frontend/components/ui/label'

/** A field of a details sheet: its name above, what there is to know about it below. */
export function LabeledParam({
  id,
  label,
  hint,
  className,
  children,
}: {
  /** The element that the label leads to. */
  id: string
  label: string
  hint?: ReactNode
  className?: string
  children: ReactNode
}) {
  return (
    <div className={className}>
      <Label htmlFor={id} className="mb-1.5 block">
        {label}
      </Label>
      {children}
      {hint && <p className="mt-1.5 text-ui-12 text-ink-2">{hint}</p>}
    </div>
  )
}
