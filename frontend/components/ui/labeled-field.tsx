import type { ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Label } from './label'

interface LabeledFieldProps {
  label: string
  /** The element that the label leads to; without it, the label names the whole group. */
  htmlFor?: string
  required?: boolean
  /** One of several fields that can each fill the need. */
  conditionalRequired?: boolean
  description?: ReactNode
  error?: string | null
  children: ReactNode
}

/** An input with its name above it, and what there is to know about it. */
export function LabeledField({
  label,
  htmlFor,
  required = false,
  conditionalRequired = false,
  description,
  error,
  children,
}: LabeledFieldProps) {
  const copy = useStudioCopy()
  const need = required ? copy('Required:') : conditionalRequired && copy('At least one required:')
  return (
    <div role={htmlFor ? undefined : 'group'} aria-label={htmlFor ? undefined : label}>
      <Label htmlFor={htmlFor} className="block">
        {label}
        {required && (
          <span aria-hidden className="text-fault">
            {' '}
            *
          </span>
        )}
        {conditionalRequired && (
          <span aria-hidden className="text-attention">
            {' '}
            *
          </span>
        )}
      </Label>
      {description && (
        <p className="mt-1 text-ui-12 text-ink-2">
          {need && <strong className="font-semibold">{need} </strong>}
          {description}
        </p>
      )}
      <div className="mt-2">{children}</div>
      {error && <p className="mt-1 text-ui-12 text-fault">{error}</p>}
    </div>
  )
}
