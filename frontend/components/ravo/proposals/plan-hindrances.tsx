/*
 * Lists inside one notice what keeps a plan from being applied, from conditions that the plan card
 * has already worked out. Being on another Cut hides the message about a changed Cut, since the
 * editor then says nothing about the plan's own one. Expiry is independent and can appear beside
 * either message.
 */
import { apiPath } from '@/frontend/lib/api/api-client'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { useCuts } from '@/frontend/lib/films/cuts/use-cuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { CutEditPlan } from '@/frontend/lib/ravo/chat/agent-records'
import { CardNotice } from './card-parts'

interface PlanHindrancesProps extends Pick<CutEditPlan, 'scope'> {
  isOnCut: boolean
  isAtBase: boolean
  hasExpired: boolean
}

/** Why a plan can't be applied now. */
export function PlanHindrances({ scope, isOnCut, isAtBase, hasExpired }: PlanHindrancesProps) {
  const copy = useStudioCopy()
  return (
    <CardNotice>
      {!isOnCut && <OtherCut {...scope} />}
      {isOnCut && !isAtBase && (
        <p>{copy('This Cut has changed since the preview. Ask Ravo to review the edit again.')}</p>
      )}
      {hasExpired && <p>{copy('This preview expired. Ask Ravo to make a fresh one.')}</p>}
    </CardNotice>
  )
}

/** Leads to the Cut that a plan was made for, unless it is gone. */
function OtherCut({ universeId, projectId, cutId }: CutEditPlan['scope']) {
  const copy = useStudioCopy()
  const { data: cuts, error } = useCuts(universeId, projectId)
  // A loaded list that lacks the cutId counts as gone, just like a not-found error. While the list
  // is still loading, or after another kind of error without data, the link is shown, so a Cut
  // isn't called deleted without evidence.
  const isGone = isNotFound(error) || (cuts && !cuts.some(({ id }) => id === cutId))
  if (isGone) return <p>{copy('This cut could not be found. It may have been deleted.')}</p>
  const href = `/studio${apiPath`/universes/${universeId}/movies/${projectId}/cuts/${cutId}`}`
  return (
    <Link href={href} className="underline underline-offset-3">
      {copy('Open the Cut where this plan was prepared to apply it.')}
    </Link>
  )
}
