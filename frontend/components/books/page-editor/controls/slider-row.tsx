import type { ReactNode } from 'react'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import type { EditOptions } from '@/frontend/lib/books/page-editor/page-editor-state'
import { cn } from '@/frontend/lib/styling/cn'
import { FieldLabelRow } from './field-label-row'
import { usePageEditRun } from './page-edit-run'

interface SliderRowProps {
  label: string
  afterLabel?: ReactNode
  value: number
  min: number
  max: number
  step?: number
  /** With `step` given to the edit, the whole way of the slider is undone at once. */
  onChange: (value: number, step: EditOptions) => void
  /** Of the box in which the number can be typed. */
  valueInputClassName?: string
  suffix?: string
  disabled?: boolean
}

export function SliderRow({
  label,
  afterLabel,
  value,
  min,
  max,
  step = 1,
  onChange,
  valueInputClassName,
  ...slider
}: SliderRowProps) {
  const run = usePageEditRun()
  return (
    <div>
      <FieldLabelRow label={label} afterLabel={afterLabel} />
      <div {...run.begins}>
        <GenerationSlider
          {...slider}
          aria-label={label}
          min={min}
          max={Math.max(min, max)}
          step={step}
          value={value}
          onChange={(next) => onChange(Number.isFinite(next) ? next : value, run.step())}
          valueInputClassName={cn('h-7 min-w-14', valueInputClassName)}
        />
      </div>
    </div>
  )
}
