import type { ReactNode } from 'react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { cn } from '@/frontend/lib/styling/cn'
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

interface ChipSwitchProps {
  label: string
  isOn: boolean
  onSwitch: (isOn: boolean) => void
}

/** A chip on its own. Without an edge, it would look like the name of what follows. */
export const ChipSwitch = ({ label, isOn, onSwitch }: ChipSwitchProps) => (
  <ChipButton
    label={label}
    selected={isOn}
    onClick={() => onSwitch(!isOn)}
    className={cn('-ml-1', !isOn && 'inset-ring-hairline')}
  />
)
