/*
 * Lets somebody set how a run is worked: its review checkpoints, its strategy, how a movie's
 * frames are made, and worker and retry counts behind a toggle. Values are read from run and
 * changes leave through onChoose, one field at a time. The one thing remembered here is whether
 * the advanced part is open.
 */
import { useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { type NewRun, newRunRanges } from '@/frontend/lib/production/new-run'
import {
  APPROVAL_MODE_OPTIONS,
  GENERATION_STRATEGY_HINTS,
  GENERATION_STRATEGY_OPTIONS,
} from '@/frontend/lib/production/run-choices'
import { SegmentedField } from '../choice-fields'
import { AdvancedToggle } from '../factory-section'
import { TypedNumberField } from './typed-number-field'

/**
 * The constant assertion keeps the values as the literals 'individual' and 'sheets' instead of
 * string, so the chosen method fits the frames field of NewRun without a cast.
 */
const frameMethods = [
  {
    value: 'individual',
    label: text('Individual frames'),
    hint: text(
      'Generate individual frames using each Shot’s saved model and format. Review before clips are made.',
    ),
  },
  {
    value: 'sheets',
    label: text('Keyframe sheets'),
    hint: text(
      'Pause to create and review sheets, crops and upscales. Factory resumes with selected start/end frames. Sheet and upscale costs are quoted separately in that workspace, outside this run’s budget.',
    ),
  },
] as const

interface ExecutionPolicyProps {
  run: NewRun
  /**
   * Takes a partial with the one field that changed, for example { retries }, and relies on the
   * caller to keep the others.
   */
  onChoose: (choice: Partial<NewRun>) => void
}

/** How the factory goes about its work, and where it waits for a person. */
export function ExecutionPolicy({ run, onChoose }: ExecutionPolicyProps) {
  const copy = useStudioCopy()
  // Not part of run, so the section is closed again after a remount while the worker and retry
  // values stay with the caller.
  const [isOpen, setOpen] = useState(false)
  // A value that matches no option gives undefined. The field then goes without a hint, where
  // reading description from it would throw.
  const approval = APPROVAL_MODE_OPTIONS.find(({ value }) => value === run.approval)
  // Looked up for each kind of run, though the field that uses it is drawn for a movie alone.
  // Hiding that field leaves run.frames as it is.
  const frames = frameMethods.find(({ value }) => value === run.frames)
  // Turns an option into what SegmentedField takes, with the translated hint as its title, so an
  // option can be explained before it is chosen; the hint of the field itself explains the current
  // choice. The type parameter carries the literal type of the value through to onChange.
  const explain = <Value extends string>(value: Value, label: string, hint: string) => ({
    value,
    label: copy(label),
    title: copy(hint),
  })
  return (
    <section aria-label={copy('Execution policy')} className="min-w-0 space-y-4">
      <h3 className="text-ui-15 font-semibold">{copy('Execution policy')}</h3>
      <SegmentedField
        label={copy('Review checkpoints')}
        hint={approval && copy(approval.description)}
        value={run.approval}
        options={APPROVAL_MODE_OPTIONS.map(({ value, label, description }) =>
          explain(value, label, description),
        )}
        onChange={(mode) => onChoose({ approval: mode })}
      />
      <SegmentedField
        label={copy('Generation strategy')}
        hint={copy(GENERATION_STRATEGY_HINTS[run.strategy])}
        value={run.strategy}
        options={GENERATION_STRATEGY_OPTIONS.map(({ value, label }) =>
          explain(value, label, GENERATION_STRATEGY_HINTS[value]),
        )}
        onChange={(strategy) => onChoose({ strategy })}
      />
      {run.kind === 'movie' && (
        <SegmentedField
          label={copy('Frames')}
          hint={frames && copy(frames.hint)}
          value={run.frames}
          options={frameMethods.map(({ value, label, hint }) => explain(value, label, hint))}
          onChange={(method) => onChoose({ frames: method })}
        />
      )}
      <AdvancedToggle
        label={copy('Advanced execution settings')}
        open={isOpen}
        onToggle={() => setOpen(!isOpen)}
      >
        <div className="grid gap-4 sm:grid-cols-2">
          <TypedNumberField
            label={copy('Worker capacity')}
            hint={copy('How many tasks can run in parallel.')}
            value={run.workers}
            range={newRunRanges.workers}
            onChange={(workers) => onChoose({ workers })}
          />
          <TypedNumberField
            label={copy('Retry attempts')}
            hint={copy('How many times a failed task may be retried automatically.')}
            value={run.retries}
            range={newRunRanges.retries}
            onChange={(retries) => onChoose({ retries })}
          />
        </div>
      </AdvancedToggle>
    </section>
  )
}
