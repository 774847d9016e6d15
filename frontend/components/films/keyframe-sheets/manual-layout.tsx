/*
 * Lets somebody state the sheet's grid by hand in four number fields. Typing and applying are
 * separate: a valid number goes straight into review.layout, but the panels change only when the
 * button turns that layout into a uniform grid. Both go through changeReview with an updater, so
 * they build on the current review and not on the one of the last render.
 */
import { useState } from 'react'
import { DirectField } from '@/frontend/components/films/shot-inspector/direct-field'
import { Fold } from '@/frontend/components/making/prompt-fields/fold'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { uniformPanelGrid } from '@/frontend/lib/films/keyframe-sheets/sheet-crops'
import {
  type ManualLayout as Layout,
  type SheetReview,
  withPanels,
} from '@/frontend/lib/films/keyframe-sheets/sheet-review'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'
import type { SheetWorkflow } from './use-sheet-workflow'

/**
 * The names double as keys of the layout, so one loop can read and write all four. The step also
 * decides whether decimals are accepted.
 */
const fields = [
  { name: 'columns', label: text('Columns'), min: 1, max: 12, step: 1 },
  { name: 'rows', label: text('Rows'), min: 1, max: 12, step: 1 },
  { name: 'margin', label: text('Margin %'), min: 0, max: 15, step: 0.1 },
  { name: 'gutter', label: text('Gutter %'), min: 0, max: 15, step: 0.1 },
] as const satisfies readonly { name: keyof Layout; label: string; min: number; max: number; step: number }[]

interface ManualLayoutProps {
  workflow: SheetWorkflow
  review: SheetReview
  isLocked: boolean
}

/** Tells where the panels lie when they aren't found. */
export function ManualLayout({ workflow, review, isLocked }: ManualLayoutProps) {
  const copy = useStudioCopy()
  const { layout } = review
  const { changeReview } = workflow
  // Names of the fields whose last typed value was refused. The layout still holds the last
  // accepted number for them, so leaving a field may clear its mark.
  const [invalid, setInvalid] = useState<readonly string[]>([])
  return (
    <Fold summary={copy('Adjust layout manually')}>
      <div className="flex flex-wrap items-end gap-3">
        {fields.map(({ name, label, min, max, step }) => (
          <DirectField key={name} label={copy(label)} className="w-24">
            {(id) => (
              <NumberBox
                id={id}
                value={String(layout[name])}
                min={min}
                max={max}
                step={step}
                disabled={isLocked}
                aria-invalid={invalid.includes(name) || undefined}
                onType={(typed) => {
                  const value = typedNumber(typed)
                  // A step of 1 asks for whole numbers: 2.5 is refused for columns but accepted
                  // for the margin. NaN fails both range comparisons and is refused too.
                  const isValid = value >= min && value <= max && (step < 1 || Number.isInteger(value))
                  // The name is taken out before it is added again, so repeated bad input never
                  // lists it twice.
                  setInvalid([...invalid.filter((one) => one !== name), ...(isValid ? [] : [name])])
                  if (isValid) {
                    // A confirmation was given for the former layout, so any accepted change takes
                    // it back.
                    changeReview((now) => ({
                      ...now,
                      layout: { ...now.layout, [name]: value },
                      isConfirmed: false,
                    }))
                  }
                }}
                onBlur={() => setInvalid(invalid.filter((one) => one !== name))}
              />
            )}
          </DirectField>
        ))}
        <StudioButton
          disabled={isLocked || invalid.length > 0}
          onClick={() =>
            changeReview((now) => {
              // Margin and gutter are kept as percentages but handed to the grid as fractions, so
              // a margin of 2.5 becomes 0.025.
              const { columns, rows, margin, gutter } = now.layout
              const next = withPanels(now, uniformPanelGrid(columns, rows, margin / 100, gutter / 100))
              // What was typed stays, so that it can be tried a little differently.
              return { ...next, layout: now.layout }
            })
          }
        >
          {copy('Apply layout')}
        </StudioButton>
      </div>
    </Fold>
  )
}
