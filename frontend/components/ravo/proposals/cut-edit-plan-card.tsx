/*
 * Shows a planned change to a Cut and applies it to the Cut editor on request. Applying is
 * possible only while the card waits, the open Cut is the one in the plan's scope, the editor is
 * at the plan's base and the plan hasn't expired. When one of the last three fails, PlanHindrances
 * says why. The state goes from waiting to applying and on to applied, or back to waiting with an
 * error if the call fails.
 */
import { Check } from 'lucide-react'
import { useEffect, useState } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { classifyError, errorText, humanizeError } from '@/frontend/lib/errors/humanize'
import type { TextClipStyle } from '@/frontend/lib/films/cut-document/cut-types'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { CutEditPlan } from '@/frontend/lib/ravo/chat/agent-records'
import { applyCutEditPlanToEditor, isAtBaseOf, isPlanApplied } from '@/frontend/lib/ravo/chat/apply-edit-plan'
import { useCompositionContext } from '@/frontend/lib/ravo/workspace-selection/workspace-selection'
import { isRecord } from '@/frontend/lib/values/json-record'
import { PlanHindrances } from './plan-hindrances'
import { PlannedChanges } from './planned-changes'
import { TitleMotionPreview } from './title-motion-preview'

type Plan = CutEditPlan['plan']

const texts = {
  edit: {
    title: text('Review Cut edit'),
    waits: text('The Cut has not changed. Apply this exact preview when it looks right.'),
    apply: text('Apply edit'),
    applied: text('Saved to this Cut'),
  },
  restore: {
    title: text('Review restore'),
    waits: text('The Cut has not changed. Apply to restore its previous state.'),
    apply: text('Restore Cut'),
    applied: text('Cut restored'),
  },
}

/** What Ravo would change of a Cut. It can only be applied to the very state that it was made for. */
export function CutEditPlanCard({ payload: { plan, scope } }: { payload: CutEditPlan }) {
  const copy = useStudioCopy()
  const cut = useCompositionContext()
  const isAtBase = useCutEditorStore((editor) => isAtBaseOf(plan, editor))
  // Read once, at mounting: a plan that already counts as applied starts out that way, so a card
  // that mounts again doesn't offer it a second time.
  const [state, setState] = useState<'waiting' | 'applying' | 'applied' | 'dismissed'>(() =>
    isPlanApplied(plan) ? 'applied' : 'waiting',
  )
  const [error, setError] = useState<string>()
  const hasExpired = useHasExpired(plan.expires_at)
  // This return stands below all the hooks, because React needs the same hooks to run at each
  // render.
  if (state === 'dismissed') return null

  // The surface and all three ids must match. Without a composition context the comparison is
  // false, and the card treats the plan as made for another Cut.
  const isOnCut =
    cut?.surface === 'cut' &&
    cut.cutId === scope.cutId &&
    cut.universeId === scope.universeId &&
    cut.projectId === scope.projectId
  const canApply = state === 'waiting' && isOnCut && isAtBase && !hasExpired
  const says = plan.kind === 'restore' ? texts.restore : texts.edit
  // The preview is tied to canApply, so it disappears as soon as applying begins.
  const motion = canApply ? onlyMotionOf(plan) : undefined

  async function apply() {
    setError(undefined)
    // Leaving "waiting" turns canApply false, which disables the button and keeps a second press
    // from starting another call.
    setState('applying')
    try {
      await applyCutEditPlanToEditor(scope, plan)
      setState('applied')
    } catch (failure) {
      // Back in "waiting", the same plan can be tried again as long as the other conditions still
      // hold.
      setState('waiting')
      // Sentences about conflicts say more here than the usual ones.
      const isOffline = classifyError(failure) === 'network'
      // A network failure gets the usual sentence and other failures speak for themselves. If
      // neither yields any text, the fixed sentence below is shown.
      const said = isOffline ? humanizeError(failure) : errorText(failure)
      setError(said || text('Could not apply this Cut edit.'))
    }
  }

  return (
    <Card aria-label={copy(says.title)} className="flex flex-col gap-3 p-3 text-ui-13">
      <header className="flex flex-col gap-1">
        <h4 className="text-ui-12 text-ink-2">{copy(says.title)}</h4>
        {plan.instruction && <p className="font-semibold text-pretty wrap-anywhere">{plan.instruction}</p>}
        <p className="text-ui-12 text-ink-2 wrap-anywhere">
          {isOnCut
            ? copy('Working on · {0}', cut.cutName || copy('Current Cut'))
            : copy('Prepared for another Cut')}
        </p>
      </header>
      {motion && <TitleMotionPreview {...motion} />}
      <PlannedChanges changes={plan.changes} />
      {state === 'applied' ? (
        <p role="status" className="flex items-center gap-2 font-medium">
          <Check aria-hidden className="size-4 shrink-0" />
          {copy(says.applied)}
        </p>
      ) : (
        <>
          {canApply || state === 'applying' ? (
            <p className="text-ui-12 text-pretty text-ink-2">{copy(says.waits)}</p>
          ) : (
            <PlanHindrances {...{ scope, isOnCut, isAtBase, hasExpired }} />
          )}
          <div className="flex flex-wrap gap-2">
            <StudioButton variant="primary" size="sm" disabled={!canApply} onClick={() => void apply()}>
              {state === 'applying' && <Spinner size="xs" />}
              {copy(state === 'applying' ? 'Applying…' : says.apply)}
            </StudioButton>
            <StudioButton variant="ghost" size="sm" onClick={() => setState('dismissed')}>
              {copy('Dismiss')}
            </StudioButton>
          </div>
        </>
      )}
      {error && (
        <p role="alert" className="text-pretty text-fault">
          {copy(error)}
        </p>
      )}
    </Card>
  )
}

/**
 * The longest delay that setTimeout can hold, 2147483647 ms or about 24.8 days. A longer one
 * overflows and fires almost at once, which would make a plan expire far too early.
 */
const longestTimer = 2 ** 31 - 1

/** Without a date that can be read, a plan holds for good. */
function useHasExpired(date = ''): boolean {
  // A date that can't be read parses to NaN, and NaN <= now is false, so such a plan starts as not
  // expired.
  const [hasExpired, setExpired] = useState(() => Date.parse(date) <= Date.now())
  useEffect(() => {
    const left = Date.parse(date) - Date.now()
    // The condition is written as a negation so that NaN, which fails both comparisons, also ends
    // here. An expiry 30 days away is above the limit and sets no timer either.
    if (!(left > 0 && left < longestTimer)) return undefined
    const timer = setTimeout(() => setExpired(true), left)
    return () => clearTimeout(timer)
  }, [date])
  return hasExpired
}

/** The title whose entrance is all that a plan changes. */
function onlyMotionOf({ operations = [] }: Plan) {
  const [operation] = operations
  // The preview needs exactly one operation, a setMotion with a string clipId. Two operations, or
  // one of another kind, give undefined, because showing the entrance alone would then leave out
  // part of the plan.
  if (operations.length !== 1 || !isRecord(operation) || operation.op !== 'setMotion') return undefined
  const { clipId, motion } = operation
  if (typeof clipId !== 'string') return undefined
  return { id: clipId, entrance: motion as TextClipStyle['motion'] }
}
