/*
 * Tells how a shot's mapping to the script stands, from a resolution that was worked out
 * elsewhere. Its lines are independent of one another, so a stale or broken state can add advice
 * below the state and its reason.
 */
import {
  scriptCoverageReasonText,
  scriptCoverageStateLabel,
} from '@/frontend/lib/films/shots/script-coverage-texts'
import type { ShotCoverageResolution } from '@/frontend/lib/films/shots/shot-details'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** How a shot’s part of the script stands, and what a person can do about it. */
export function CoverageStatus({ resolution }: { resolution: ShotCoverageResolution }) {
  const copy = useStudioCopy()
  // The selected revision is the approved script, the bound one is what the shot is mapped to.
  // They are compared by id: with r3 selected and r2 bound under different ids, both numbers
  // appear together with the request to rebind. If either is absent, that request is left out.
  const { state, reason, selected_revision: selected, bound_revision: bound } = resolution
  // These two states share one remedy, a new start or named moment, and so one message.
  const isBroken = state === 'missing_anchor' || state === 'invalid_range'
  return (
    <div className="flex flex-col gap-1 text-ui-12 text-ink-2">
      <p>
        <span className="font-medium text-ink">{copy(scriptCoverageStateLabel(state))}</span>
        {selected && ` · ${copy('approved script r{0}', selected.revision)}`}
        {bound && ` · ${copy('mapped to r{0}', bound.revision)}`}
      </p>
      {reason && <p>{copy(scriptCoverageReasonText(reason))}</p>}
      {bound && selected && bound.id !== selected.id && (
        <p className="text-attention">{copy('Mapped to an earlier script. Rebind it explicitly below.')}</p>
      )}
      {state === 'stale_revision' && (
        <p className="text-attention">{copy('Review the suggested moments, then rebind.')}</p>
      )}
      {isBroken && (
        <p className="text-fault">{copy('Pick a valid start or named moment and save the mapping.')}</p>
      )}
    </div>
  )
}
