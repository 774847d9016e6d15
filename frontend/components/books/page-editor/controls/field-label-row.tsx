import type { ReactNode } from 'react'

export interface FieldLabelRowProps {
  label: string
  /** Stands at the end of the row. */
  afterLabel?: ReactNode
}

/** What a field of the panels is called. The field says so itself to who can't see the label. */
export function FieldLabelRow({ label, afterLabel }: FieldLabelRowProps) {
  return (
    <div className="mb-1 flex min-h-5 items-center justify-between gap-2 text-ui-12">
      <span aria-hidden className="min-w-0 truncate" title={label}>
        {label}
      </span>
      {afterLabel}
    </div>
  )
}
