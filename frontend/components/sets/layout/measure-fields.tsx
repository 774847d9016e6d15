/*
 * Draws the X, Y and Z boxes for one measure of an object. The numbers come from shownMeasure, and
 * what is typed goes through typedNumber and setMeasure into the editor's edit, so the layout
 * document stays the one place where values are kept.
 */
import { useEditRunKey } from '@/frontend/components/ui/edit-run-key'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { SceneLayoutObject } from '@/frontend/lib/sets/building/layout-document'
import { type Measure, setMeasure, shownMeasure } from '@/frontend/lib/sets/building/layout-edits'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'
import { useLayoutEditor } from './layout-editor'

/**
 * Step and lower limit are handed to the number boxes; the upper limit of 1000 is the same for all
 * three measures. Scale starts at 0.01 rather than -1000, so the box's range leaves out zero and
 * negative sizes.
 */
const measures: Record<Measure, { title: string; name: string; step: number; min: number }> = {
  position: { title: text('Position'), name: text('position'), step: 0.1, min: -1000 },
  rotation: { title: text('Rotation · degrees'), name: text('rotation'), step: 5, min: -1000 },
  scale: { title: text('Size'), name: text('scale'), step: 0.1, min: 0.01 },
}

/**
 * Order matters: the index 0, 1 or 2 picks the letter here, the shown value and the axis that
 * setMeasure changes.
 */
const axes = ['X', 'Y', 'Z'] as const

/** Where an object stands, how it is turned, or how large it is. */
export function MeasureFields({ object, measure }: { object: SceneLayoutObject; measure: Measure }) {
  const copy = useStudioCopy()
  const { isLocked, edit } = useLayoutEditor()
  const run = useEditRunKey()
  const { title, name, step, min } = measures[measure]
  const values = shownMeasure(object, measure)
  // Typing 45 into the Y box arrives as axis 1 with the text '45', which is turned into a number
  // before it is stored. The three boxes share one run, whose key goes along with the edit.
  const type = (axis: 0 | 1 | 2, typed: string) => {
    edit((layout) => setMeasure(layout, object.id, measure, axis, typedNumber(typed)), run.key())
  }
  return (
    <fieldset>
      <legend className="mb-1.5 text-ui-12 font-medium text-ink-2">{copy(title)}</legend>
      <div className="grid grid-cols-3 gap-2">
        {([0, 1, 2] as const).map((axis) => (
          <label key={axis} className="relative block">
            <span aria-hidden className="absolute top-1/2 left-2.5 -translate-y-1/2 text-ui-11 text-ink-2">
              {axes[axis]}
            </span>
            <NumberBox
              {...run.begins}
              aria-label={`${copy(name)} ${axes[axis]}`}
              value={String(values[axis])}
              onType={(typed) => type(axis, typed)}
              step={step}
              min={min}
              max={1000}
              disabled={isLocked}
              className="h-8 pr-1 pl-6 tabular-nums"
            />
          </label>
        ))}
      </div>
    </fieldset>
  )
}
