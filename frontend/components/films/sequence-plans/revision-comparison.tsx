/*
 * Shows a note on what differs from another version of the plan, beside a select for choosing that
 * version. The choice goes to setCompareNumber in the shared plan state, which also supplies
 * prior, the version in use.
 */
import { OptionalSelect } from '@/frontend/components/ui/optional-select'
import { planRevisionNote } from '@/frontend/lib/films/sequence-plans/proposal-items'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SequencePlansState } from './use-sequence-plans'

/**
 * The hidden label and the select must use the same id, or the select loses its name.
 */
const selectId = 'sequence-plan-revision'

/** What has changed since another version of the plan. */
export function RevisionComparison({ plan }: { plan: SequencePlansState }) {
  const copy = useStudioCopy()
  const { prior, current, revisions, items } = plan
  // Without another version there is nothing to compare, and the lines below read prior's number.
  if (!prior) return null
  // Compares by reference, so current must be the very object in revisions to be left out. The
  // select works with strings: version 2 has the value "2" and the label "v2", and is turned back
  // into the number 2 on change.
  const others = revisions.filter((revision) => revision !== current)
  return (
    <div className="ml-auto flex items-center gap-3 text-ui-12 text-ink-2">
      <span data-revision-summary="">{planRevisionNote(items, prior.revision_number, copy)}</span>
      <label htmlFor={selectId} className="sr-only">
        {copy('Compare with')}
      </label>
      <div className="w-20">
        <OptionalSelect
          id={selectId}
          allowUnset={false}
          value={String(prior.revision_number)}
          options={others.map(({ revision_number: number }) => ({
            value: String(number),
            label: `v${number}`,
          }))}
          onValueChange={(number) => plan.setCompareNumber(Number(number))}
        />
      </div>
    </div>
  )
}
