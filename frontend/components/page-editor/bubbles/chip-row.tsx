/*
 * Draws a labelled group of wrapping chips, giving the same label to the visible row and to
 * assistive technology.
 */
import type { ReactNode } from 'react'
import { FieldLabelRow } from '../controls/field-label-row'

/** Chips below what they decide. */
export function ChipRow({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div role="group" aria-label={label}>
      <FieldLabelRow label={label} />
      <div className="-mx-1 flex flex-wrap gap-1">{children}</div>
    </div>
  )
}
