/*
 * Holds which plan of a sequence is shown and the actions that change it. The list and the chosen
 * id settle which plan is read; its revisions and the live shots give the items. Actions pass
 * through run, which admits one at a time and reports failures, except that an accepted plan goes
 * straight to its preview. A plan is accepted, previewed, and then applied with the hash of that
 * preview. Shots are saved before generating, previewing and applying, and the cached queries are
 * refreshed after a change.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useMemo, useRef, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { waitsForScript } from '@/frontend/lib/films/sequence-plans/plan-messages'
import { buildProposalItems } from '@/frontend/lib/films/sequence-plans/proposal-items'
import { isOpenPlanStatus } from '@/frontend/lib/films/sequence-plans/sequence-plan'
import {
  sequencePlanPath,
  sequencePlansPath,
} from '@/frontend/lib/films/sequence-plans/sequence-plan-request'
import {
  knownPlan,
  refreshPlans,
  refreshRemovedShots,
  usePlanChange,
  useSequencePlan,
  useSequencePlanList,
} from '@/frontend/lib/films/sequence-plans/use-sequence-plan'
import { refreshContinuity } from '@/frontend/lib/films/shots/cached-shots'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { directShotKeys } from '@/frontend/lib/films/shots/direct-shot-keys'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useUnsentRequest } from '@/frontend/lib/ravo/chat/unsent-requests'
import { usePlanPreview } from './use-plan-preview'

/**
 * The latter two send the id of the present plan along, and only adjust sends the written
 * instruction.
 */
export type PlanMode = 'generate' | 'regenerate' | 'adjust'
export type PlanAction = PlanMode | 'accept' | 'dismiss' | 'apply' | 'restore'

interface PlansInput {
  storyboard: StoryboardAddress
  /** In their order. */
  shots: readonly Shot[]
  /** Saves what was just written in the shots, which a plan would not know otherwise. */
  saveShots: () => Promise<void>
  onShotsRemoved: (shotIds: readonly string[]) => void
}

/** The plans of a sequence: the one that is shown, and all that can be done with it. One thing happens at a time. */
export function useSequencePlans({ storyboard, shots, saveShots, onShotsRemoved }: PlansInput) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const { mutateAsync: change } = usePlanChange()
  // Takes precedence over the first open plan in the list, which is how an applied plan can stay
  // on view.
  const [chosenId, setChosenId] = useState<string>()
  const [selectedId, setSelectedId] = useState<string>()
  const [compareNumber, setCompareNumber] = useState<number>()
  /** What the last plan has changed. Unknown while none was applied here. */
  const [appliedShotIds, setAppliedShotIds] = useState<readonly string[]>()
  const [busy, setBusy] = useState<PlanAction>()
  const [scriptProblem, setScriptProblem] = useState<string>()
  // A ref, since busy changes only with the next render and a second call from the same render
  // would not see it.
  const running = useRef(false)

  const list = useSequencePlanList(storyboard)
  const planId = chosenId ?? list.data?.find(({ status }) => isOpenPlanStatus(status))?.id
  // Ravo's panel goes on with the same words.
  const { input: instruction, setInput: setInstruction } = useUnsentRequest(planId ?? '')
  const read = useSequencePlan(storyboard, planId)
  const { proposal, revisions = none, context_findings: contextFindings = none } = read.data ?? {}
  const isApplied = proposal?.status === 'applied'
  // Falls back to the first revision when the proposal names none that is in the list.
  const current = revisions.find(({ id }) => id === proposal?.current_revision_id) ?? revisions[0]
  // With version 3 current and 2 chosen, this is 2. If the chosen number is unset, unknown or the
  // current one, the first other revision is taken; with a single revision there is no prior.
  const prior =
    revisions.find((one) => one.revision_number === compareNumber && one !== current) ??
    revisions.find((one) => one !== current)
  const items = useMemo(
    () => buildProposalItems(current?.plan, shots, prior?.plan),
    [current?.plan, shots, prior?.plan],
  )

  const tellFailure = (error: unknown, fallback: string) =>
    toast.error(copy(humanizeError(error, copy(fallback))))
  const previewing = usePlanPreview({
    // Edits are saved first, so that the preview is worked out against what the shots now say.
    // changePlan is declared further down, which is fine because load runs only after the render
    // has reached it.
    async load(included_removals) {
      await saveShots()
      return changePlan('preview', { included_removals })
    },
    tellFailure,
  })
  const { preview, removals, isConfirmed } = previewing
  const changePlan = <Data>(action: string, body?: unknown) =>
    change({ path: `${sequencePlanPath(storyboard, planId ?? '')}/${action}`, body }) as Promise<Data>

  /** A second press must not start the same thing twice. */
  const run = async (action: PlanAction, failure: string, work: () => Promise<void>) => {
    // A call that comes while another is running is dropped without a message, not queued.
    if (running.current) return
    running.current = true
    setBusy(action)
    setScriptProblem(undefined)
    try {
      await work()
    } catch (error) {
      // A missing script is kept as a state that the sheet shows with a way forward; other errors
      // only pass by as a toast.
      if (error instanceof Error && waitsForScript(error.message)) setScriptProblem(error.message)
      else tellFailure(error, failure)
    } finally {
      running.current = false
      setBusy(undefined)
    }
  }

  const generate = (mode: PlanMode) =>
    run(mode, text('Ravo could not make a plan.'), async () => {
      // Remembered as it was when the request began, to be compared with the field once the plan
      // is made.
      const asked = mode === 'adjust' ? instruction : ''
      await saveShots()
      const made = (await change({
        path: `${sequencePlansPath(storyboard)}/generate`,
        body: {
          ...(mode !== 'generate' && { proposal_id: planId }),
          instruction: asked.trim(),
        },
      })) as { proposal: { id: string }; revision: { revision_number: number } }
      const number = made.revision.revision_number
      // The preview, its removals and the confirmation belonged to the former version.
      previewing.reset()
      setChosenId(made.proposal.id)
      setSelectedId(undefined)
      // What was written meanwhile waits for the next version.
      setInstruction((now) => (now === asked ? '' : now))
      // Version 3 is compared with 2. For version 1 this gives 0, which matches no revision.
      setCompareNumber(number - 1)
      // The id comes from the answer, because planId still names the former plan in this render.
      await refreshPlans(client, storyboard.storyboardId, made.proposal.id)
      toast.success(
        mode === 'generate'
          ? copy('Proposal ready. Your Shots are unchanged.')
          : copy('Proposal v{0} ready. Your Shots are unchanged.', number),
      )
    })

  const dismiss = () =>
    run('dismiss', text('Could not change plan status.'), async () => {
      await changePlan('dismiss')
      await refreshPlans(client, storyboard.storyboardId, planId)
      // Only after the refresh: the old list could still name the dismissed plan as open, and it
      // would be picked again.
      setChosenId(undefined)
      previewing.reset()
    })

  const review = async () => {
    // An accepted plan is not accepted twice; this path also leaves busy unset.
    if (proposal?.status === 'accepted') return previewing.show()
    return run('accept', text('Could not change plan status.'), async () => {
      await changePlan('accept')
      await refreshPlans(client, storyboard.storyboardId, planId)
      // Failures of the preview are told by show itself, so they do not end up as a failure to
      // accept. The action stays busy until the preview is answered.
      await previewing.show()
    })
  }

  // The preview must be the one for the present removals and free of conflicts. If it removes
  // protected work, that has to be confirmed; without such removals no confirmation is asked for.
  const canApply =
    proposal?.status === 'accepted' &&
    preview !== undefined &&
    !previewing.isOutdated &&
    preview.conflicts.length === 0 &&
    (!preview.protected_removals?.length || isConfirmed)

  const apply = () =>
    run('apply', text('Changes were not applied.'), async () => {
      if (!canApply) return
      try {
        await saveShots()
        await changePlan('apply', {
          preview_hash: preview.preview_hash,
          included_removals: removals,
          confirm_protected_removals: isConfirmed,
        })
      } catch (error) {
        // Caught here and not left to run, because a failed request does not prove that nothing
        // was applied. The refreshed plan decides: if it is applied, the steps after the catch go
        // ahead as usual, otherwise a new preview is shown and the action ends.
        tellFailure(error, text('Changes were not applied.'))
        await refreshSequence()
        await refreshPlans(client, storyboard.storyboardId, planId)
        // Only the answer may have been lost.
        if (knownPlan(client, planId)?.proposal.status !== 'applied') {
          await previewing.show()
          return
        }
      }
      // An applied plan is no longer an open one, so without this the list would lead to another
      // plan or to none.
      setChosenId(planId)
      onShotsRemoved(removals)
      await refreshSequence()
      await refreshPlans(client, storyboard.storyboardId, planId)
      // A shot with several changes is named once.
      setAppliedShotIds([...new Set(preview.changes.map(({ shot_id }) => shot_id))])
      previewing.reset()
      toast.success(
        copy(preview.changes.length > 0 ? 'Sequence updated. Review the affected Shots.' : nothingChanged),
      )
    })

  // Works on a shot and not on the shown plan, so a shot removed by a former plan can be brought
  // back as well.
  const restore = (archivedShotId: string) =>
    run('restore', text('Could not restore the Shot.'), async () => {
      await change({ path: `${sequencePlansPath(storyboard)}/removed-shots/${archivedShotId}/restore` })
      await refreshSequence()
      await refreshRemovedShots(client)
      toast.success(copy('Shot restored to the Sequence with its history intact.'))
    })

  const refreshSequence = async () => {
    const { universeId, projectId, storyboardId } = storyboard
    refreshContinuity(client, projectId)
    // Awaited, so that the steps after it in an action run once the shots have been asked for
    // anew.
    await client.invalidateQueries({
      queryKey: directShotKeys.storyboard(universeId, projectId, storyboardId),
    })
  }

  return {
    storyboard,
    proposal,
    current,
    prior,
    revisions,
    items,
    selected: items.find(({ id }) => id === selectedId) ?? items[0],
    setSelectedId,
    contextFindings,
    loading: list.isLoading || read.isLoading,
    failed: (list.isError && !list.data) || (read.isError && !read.data),
    // The list goes first if it failed, since without it the plan to read may not be known.
    retry: () => void (list.isError ? list.refetch() : read.refetch()),
    busy,
    /** What is to be done about the scene's script before Ravo can plan. */
    scriptProblem,
    instruction,
    setInstruction,
    setCompareNumber,
    previewing,
    /** Plans that were applied before. The shots that they removed can still come back. */
    formerIds: (list.data ?? none).flatMap(({ id, status }) =>
      status === 'applied' && id !== planId ? [id] : [],
    ),
    appliedShotIds,
    isOpen: proposal !== undefined && isOpenPlanStatus(proposal.status),
    isApplied,
    canReview:
      (proposal?.status === 'ready_for_review' || proposal?.status === 'accepted') &&
      contextFindings.length === 0,
    canApply,
    generate,
    dismiss,
    review,
    apply,
    restore,
  }
}

/**
 * One shared array, so that an empty result keeps its identity between renders. As never[] it fits
 * a list of any type.
 */
const none: never[] = []

export const nothingChanged = text('Nothing had to change: the Sequence is already as planned.')

/**
 * Derived from the hook, so what it returns and what the components accept can't drift apart.
 */
export type SequencePlansState = ReturnType<typeof useSequencePlans>
