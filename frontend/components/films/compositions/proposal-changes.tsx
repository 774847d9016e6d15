/*
 * Lists the changes of the shown revision by category and, below, how it differs from the one
 * before. The review supplies the preview, the ticked removals and the handler to toggle them; the
 * rows get only what they need for their own change.
 */
import type { CompositionProposal } from '@/frontend/lib/films/compositions/composition-proposal'
import {
  describeRevisionDiff,
  groupProposalChanges,
} from '@/frontend/lib/films/compositions/describe-proposal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ProposalChangeRow } from './proposal-change-row'
import { ProposalLines, ProposalSection } from './proposal-section'
import type { ProposalReview } from './use-proposal-review'

/** Every change that a version would make, and how it differs from the version before. */
export function ProposalChanges({
  review: { isOpen, isNewest, isApplied, preview, includedRemovals, toggleRemoval, decisions },
  shown: { revision, diff },
}: {
  review: ProposalReview
  shown: CompositionProposal
}) {
  const copy = useStudioCopy()
  // A preview's changes take precedence over those stored in the revision, which serve when there
  // is no preview.
  const groups = groupProposalChanges(preview?.semantic_changes ?? revision.changes)
  // While the proposal is open, or after applying it in this review, the ticked removals held by
  // the review are the truth and overwrite each change's included value. Otherwise the value that
  // came with the change is kept.
  const isDecidedHere = isOpen || decisions.applied !== undefined
  // Falsy when there is nothing to compare, which drops the second section.
  const difference = describeRevisionDiff(diff)
  // Ticking works through op_id: if includedRemovals holds only "a", change "a" gets included true
  // and "b" false. The toggle is passed only while open, which is what hides the checkboxes later.
  // An older version isn't marked as applied, even if the proposal was.
  return (
    <>
      <ProposalSection title={copy('What changes')} testId="proposal-changes">
        {groups.map(({ category, changes }) => (
          <ul key={category} className="max-w-3xl divide-y divide-hairline">
            {changes.map((change) => (
              <ProposalChangeRow
                key={change.op_id}
                change={
                  isDecidedHere ? { ...change, included: includedRemovals.includes(change.op_id) } : change
                }
                isApplied={isApplied && isNewest}
                onToggleRemoval={isOpen ? () => toggleRemoval(change.op_id) : undefined}
              />
            ))}
          </ul>
        ))}
      </ProposalSection>
      {difference && (
        <ProposalSection title={copy('Since the previous version')} testId="proposal-diff">
          <p>{difference.heading}</p>
          <ProposalLines lines={difference.lines} />
          {difference.kept > 0 && (
            <p className="text-ink-2">
              {copy(
                difference.kept === 1 ? '{0} action kept as they were' : '{0} actions kept as they were',
                difference.kept,
              )}
            </p>
          )}
        </ProposalSection>
      )}
    </>
  )
}
