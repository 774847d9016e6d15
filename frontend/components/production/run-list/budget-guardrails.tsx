/*
 * Shows three amount fields for a new run, with the planned sum beside the heading while the
 * amounts are acceptable and an alert below while they aren't. It keeps no state: values come from
 * run, and each edit goes up through onChoose, after which the next render judges the amounts
 * again.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import { hasClearBudget, type NewRun, typedAmount } from '@/frontend/lib/production/new-run'
import { TypedNumberField } from './typed-number-field'

interface NewRunPartProps {
  run: NewRun
  /**
   * Gets just the changed field, such as { softLimit }, so the caller has to merge it with the
   * earlier choices. NewRunForm does so in choose.
   */
  onChoose: (choice: Partial<NewRun>) => void
}

/** How much a production may cost, and when somebody is told. */
export function BudgetGuardrails({ run, onChoose }: NewRunPartProps) {
  const copy = useStudioCopy()
  // One result drives both messages, so the sum and the alert can't show together, and typedAmount
  // is called here just for a budget that passed. NewRunForm uses the same check for its submit
  // button, which is therefore disabled whenever the alert shows.
  const isClear = hasClearBudget(run)
  return (
    <section aria-label={copy('Budget guardrails')} className="border-t border-hairline pt-5">
      <div className="mb-3 flex flex-wrap items-baseline justify-between gap-2">
        <h3 className="text-ui-13">{copy('Budget guardrails')}</h3>
        {isClear && (
          <p className="text-ui-12 text-ink-2 tabular-nums">
            {copy('{0} planned', formatDollars(typedAmount(run.budget), copy, 2))}
          </p>
        )}
      </div>
      <div className="grid gap-4 sm:grid-cols-3">
        <TypedNumberField
          label={copy('Plan budget')}
          hint={copy('Overall budget cap for this production run.')}
          value={run.budget}
          step={0.01}
          onChange={(budget) => onChoose({ budget })}
        />
        <TypedNumberField
          label={copy('Soft alert')}
          hint={copy('Shown in progress when spend crosses this threshold.')}
          name={copy('Soft budget limit')}
          value={run.softLimit}
          step={0.01}
          onChange={(softLimit) => onChoose({ softLimit })}
        />
        <TypedNumberField
          label={copy('Hard stop')}
          hint={copy('Workers pause before exceeding this amount.')}
          name={copy('Hard budget limit')}
          value={run.hardLimit}
          step={0.01}
          onChange={(hardLimit) => onChoose({ hardLimit })}
        />
      </div>
      {!isClear && (
        <p role="alert" className="mt-3 text-ui-13 text-fault">
          {copy('Write amounts without separators for thousands, such as 1200 or 12.50.')}
        </p>
      )}
    </section>
  )
}
