/*
 * Bundles the requests that change a run into one object for the menu, the tabs and the review.
 * Nearly all commands pass through `attempt`, which clears old failures, runs the work and turns
 * an exception into a message and `false`. Commands that carry the note go through
 * `attemptWithNote`, which clears it only after success. Publishing saves the plan first and asks
 * for a new estimate afterwards.
 */
import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useOneAtATime } from '@/frontend/lib/cache/use-one-at-a-time'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { OpenPlan } from '@/frontend/lib/production/open-plan'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import {
  actionTaskOf,
  type ProductionReviewItem,
  type ReviewAction,
} from '@/frontend/lib/production/review-item'
import { useRunNote } from '@/frontend/lib/production/run-note'
import { orderCopy, orderExport } from '@/frontend/lib/production/run-orders'
import {
  useCreateProductionRun,
  useProductionCostEstimate,
  useProductionRunMutation,
  useProductionRunStatus,
} from '@/frontend/lib/production/use-production-changes'
import { useProductionReviewActions } from '@/frontend/lib/production/use-production-review-actions'
import type { ProductionWorkspaceData } from '@/frontend/lib/production/use-production-run-monitor'
import type { TaskAction } from '../technical/task-detail-panel'
import type { RunPlace } from './run-place'

/**
 * The tabs that commands may open: a failed save leads to `plan`, a queued export to `technical`.
 */
export type RunTab = 'progress' | 'plan' | 'technical'

interface OpenRun {
  place: RunPlace
  run: ProductionRun
  data: ProductionWorkspaceData
  plan: OpenPlan
  onOpenTab: (tab: RunTab) => void
  onSelectTask: (taskId: string) => void
}

/** All that a person can have done about a run, and the one note that goes along. */
export function useRunCommands({ place, run, data, plan, onOpenTab, onSelectTask }: OpenRun) {
  const copy = useStudioCopy()
  const { universeId, projectId, runId, shelf } = place
  const change = useProductionRunMutation(universeId, projectId, runId, shelf)
  // A second instance of the same mutation, so that publishing has its own pending state and
  // error. It counts towards `isBusy` but not `isChanging`, and its error stands apart in
  // `failures`.
  const publishing = useProductionRunMutation(universeId, projectId, runId, shelf)
  const status = useProductionRunStatus(universeId, projectId, runId, shelf)
  const creation = useCreateProductionRun(universeId, projectId, shelf)
  const estimation = useProductionCostEstimate(universeId, projectId, runId, shelf)
  const review = useProductionReviewActions(universeId, projectId, runId, shelf)
  const { note, setNote, clearSent } = useRunNote(place)
  const [failure, setFailure] = useState('')

  /** Tells whether it was done. */
  const attempt = async (work: () => Promise<unknown>, fallback: string): Promise<boolean> => {
    setFailure('')
    // The last estimate stays, but not that one has failed.
    for (const last of [publishing, estimation]) if (last.isError) last.reset()
    // Nothing thrown by `work` gets past this point. Callers must look at the returned boolean, as
    // a `catch` of their own would never run for it.
    try {
      await work()
      return true
    } catch (problem) {
      setFailure(humanizeError(problem, fallback))
      return false
    }
  }
  const attemptWithNote = async (work: () => Promise<unknown>, fallback: string) => {
    // Passes the note as it was when the command was started, so `clearSent` can tell what was
    // sent from what has been typed since. After a failure the note stays for another try.
    if (await attempt(work, fallback)) clearSent(note)
  }
  // Shared by the commands on tasks, gates and operations. `suffix` is appended to the run's own
  // address, so it must start with a slash.
  const post = (suffix: string, body?: object) =>
    change.mutateAsync({ suffix, init: { method: 'POST', body } })
  // Gives undefined while the tasks haven't been read or if the task isn't among them; commands
  // then send no expected status.
  const statusOf = (taskId: string) => data.tasks.data?.find(({ id }) => id === taskId)?.status
  // Ids go into the path as one segment: `a/b` becomes `a%2Fb` and can't be taken for two.
  const inPath = encodeURIComponent

  const estimate = () =>
    attempt(async () => {
      // Without a plan there is nothing to estimate: no request is sent, and `attempt` still
      // reports true.
      const planId = data.plan.data?.id
      if (planId) await estimation.execute(planId)
    }, text('Unable to estimate production cost'))

  const publish = useOneAtATime(async () => {
    // Whoever publishes means the plan that they see.
    if (!(await plan.save())) {
      onOpenTab('plan')
      return
    }
    const isDone = await attempt(
      () => publishing.mutateAsync({ suffix: '/plan/publish', init: { method: 'POST' } }),
      text('Unable to publish the production plan'),
    )
    // Not awaited, so publishing counts as finished while the estimate is still under way. A
    // failed estimate shows its own message and doesn't undo the publishing.
    if (isDone) void estimate()
  })

  return {
    note,
    setNote,
    /** Why the last command failed, each in a sentence. */
    failures: [failure, publishing.error?.message, estimation.error?.message],
    isChanging: change.isPending || status.isPending,
    isBusy:
      change.isPending || status.isPending || publishing.isPending || review.pendingItemId !== undefined,
    isDuplicating: creation.isPending,
    isEstimating: estimation.isPending,
    lastEstimate: estimation.data,
    pendingItemId: review.pendingItemId,
    pendingTaskId: review.pendingTaskId,

    // Sends the version that the person was looking at along with the wanted status.
    changeStatus: (wanted: 'active' | 'paused') =>
      attempt(
        () => status.mutateAsync({ status: wanted, version: run.version }),
        text('Unable to update the production run'),
      ),
    changeTask: (taskId: string, action: TaskAction) =>
      attemptWithNote(
        () =>
          post(`/tasks/${inPath(taskId)}/${action}`, {
            note,
            reason: note,
            expected_status: statusOf(taskId),
          }),
        text('Unable to update the production task'),
      ),
    approveGate: (gateId: string) =>
      attemptWithNote(
        () => post(`/gates/${inPath(gateId)}/approve`, { note, reason: note }),
        text('Unable to update the production gate'),
      ),
    judge(item: ProductionReviewItem, action: ReviewAction) {
      const taskId = actionTaskOf(item)
      const seen = statusOf(taskId)
      // The list of tasks was read a moment before: what is ready comes of a task that is done.
      const isBehind = item.review_status === 'ready_for_review' && (seen === 'pending' || seen === 'running')
      // If the item is ready for review but the task list still says `running`, no expected status
      // is sent, as the stale one would contradict the item. Any other status, or a `running` task
      // whose item isn't ready, is sent as seen.
      const extra = { note, reason: note, expected_status: isBehind ? undefined : seen }
      return attemptWithNote(
        () => review.execute(taskId, action, extra, item.id),
        text('Unable to update the deliverable review'),
      )
    },
    resolveOperation: (operationId: string, resolution: 'queued' | 'canceled') =>
      attemptWithNote(
        () => post(`/operations/${inPath(operationId)}/resolve`, { status: resolution, note }),
        text('Unable to resolve the production operation'),
      ),
    estimate,
    publish,
    async duplicate() {
      const stored = data.plan.data
      if (!stored) return
      // The open steps are spread over the stored plan, so the copy includes edits that haven't
      // been saved. The run's own plan isn't saved by this.
      const isDone = await attempt(
        () => creation.mutateAsync(orderCopy(run, { ...stored, ...plan.getState().steps })),
        text('Unable to duplicate the production plan'),
      )
      if (isDone) toast.success(copy('The copy waits in the list of runs.'))
    },
    async queueExport() {
      // An export task that already exists is selected rather than ordered a second time. Only
      // without one is a new export requested, and the technical tab opens in both cases unless
      // that request fails.
      const task = data.tasks.data?.find(({ kind }) => kind === 'export' || kind === 'export_pdf')
      if (task) onSelectTask(task.id)
      else if (
        !(await attempt(() => change.mutateAsync(orderExport(run)), text('Unable to queue the export')))
      ) {
        return
      }
      onOpenTab('technical')
    },
  }
}

/**
 * Derived from the hook, so a command added or changed above reaches the menu and the tabs without
 * a second declaration.
 */
export type RunCommands = ReturnType<typeof useRunCommands>
