/*
 * Confirms that a proposal was applied and points to the next step. It gathers its texts from the
 * decisions just made and from the review's model, and links to the affected cut if one is known.
 */
import { Check } from 'lucide-react'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { ProposalReview } from './use-proposal-review'

/** What comes after a proposal was applied. */
export function ProposalApplied({
  review: { newest, isApplied, impactedCutId, model, decisions },
  cutHref,
}: {
  review: ProposalReview
  /**
   * The parent builds the address, so the route to a cut isn't fixed here.
   */
  cutHref: (cutId: string) => string
}) {
  const copy = useStudioCopy()
  if (!isApplied) return null
  // The impacted cut goes before the proposal's own target. An empty id falls through as well, and
  // with neither the text below sends the reader to the list.
  const cutId = impactedCutId || newest.data?.proposal.target_cut_id
  // The answer from applying wins; without it, the model's banner text stands in, and without
  // either the paragraph is left out.
  const next = decisions.applied?.next_step || model.banner?.text
  return (
    <div data-testid="proposal-applied" role="status" className="flex flex-col items-start gap-2">
      <p className="flex items-center gap-2 font-semibold">
        <Check aria-hidden className="size-4" />
        {copy('Applied to the Composition')}
      </p>
      {next && <p className="max-w-[68ch]">{copy(next)}</p>}
      {decisions.compiled && <p data-testid="proposal-compiled">{copy(decisions.compiled)}</p>}
      {cutId ? (
        <Link
          data-testid="proposal-open-cut"
          href={cutHref(cutId)}
          className={studioButtonVariants({ size: 'sm' })}
        >
          {copy('Open the Cut to review its update')}
        </Link>
      ) : (
        <p className="text-ink-2">
          {copy(
            'Open your Cut from the list below: it will say the composition changed and let you review the update.',
          )}
        </p>
      )}
    </div>
  )
}
