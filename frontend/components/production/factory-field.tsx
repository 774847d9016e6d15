import type { ReactNode } from 'react'
import { HintButton } from '@/frontend/components/ui/hint-button'
import { Label } from '@/frontend/components/ui/label'

interface FieldLabelProps {
  /** As it is shown, like all texts of these fields. */
  label: string
  hint?: string
  /** The control that it leads to. */
  htmlFor?: string
}

/** A label, and what there is to know about it for whoever asks. */
export function FieldLabel({ label, hint, htmlFor }: FieldLabelProps) {
  return (
    <div className="flex min-h-5 items-center gap-1">
      <Label htmlFor={htmlFor}>{label}</Label>
      {hint && <HintButton about={label} hint={hint} />}
    </div>
  )
}

export function FactoryField({ children, ...label }: FieldLabelProps & { children: ReactNode }) {
  return (
    <div className="flex min-w-0 flex-col gap-1.5">
      <FieldLabel {...label} />
      {children}
    </div>
  )
}
