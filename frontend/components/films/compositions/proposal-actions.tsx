/*
 * Renders the decision buttons for a proposal under review. The review's model says which actions
 * exist and whether the primary one is disabled; each click hands its kind to decide.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ProposalReview } from './use-proposal-review'

/** What can be decided about the newest version. */
export function ProposalActions({
  review: {
    model: { primary, secondary },
    decisions: { isBusy, decide },
  },
}: {
  review: ProposalReview
}) {
  const copy = useStudioCopy()
  // Leaves out the whole footer, border included, when there is nothing to decide.
  if (!primary && secondary.length === 0) return null
  // Secondary actions come first, so the primary one sits last in the row. While busy, every
  // button is disabled, but only the primary one changes its label.
  return (
    <footer className="flex flex-wrap justify-end gap-2 border-t border-hairline pt-4">
      {secondary.map(({ kind, label }) => (
        <StudioButton
          key={kind}
          data-testid={`proposal-${kind}`}
          disabled={isBusy}
          onClick={() => decide(kind)}
        >
          {copy(label)}
        </StudioButton>
      ))}
      {primary && (
        <StudioButton
          data-testid={`proposal-${primary.kind}`}
          variant="primary"
          disabled={isBusy || primary.disabled}
          onClick={() => decide(primary.kind)}
        >
          {isBusy ? copy('Working…') : copy(primary.label)}
        </StudioButton>
      )}
    </footer>
  )
}
