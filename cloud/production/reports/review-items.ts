/*
 * Builds the list in which people judge a run's output. Tasks that wait for approval or are being
 * redone come first, then those approved most recently. Costs, files and gates are gathered for
 * the whole run beforehand and looked up by task or step, so the loop over tasks needn't query
 * them again. What a maker put into a task's `review` takes precedence over what can be derived
 * from its files, name or part.
 */
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { ProductionReviewItem, ReviewAction, ReviewStatus } from '@/frontend/lib/production/review-item'
import { groupBy } from '@/frontend/lib/values/group-by'
import { gateOf } from '../approval'
import { titleOf } from '../part-title'
import { costOfJob, heldByJob } from '../run-money'
import { scriptToApprove } from '../script-to-approve'
import type { TaskReview } from '../step-maker'
import { planIn, planOf, runIn } from '../stored-run'
import { type StoredTask, tasksWhere } from '../stored-task'

/** Of what is approved already, only the newest is listed. */
const approvedShown = 200

/** What a run has made for people to judge. What isn’t approved comes first. */
export function reviewItemsOf(run: StoredRecord, store: Store): ProductionReviewItem[] {
  // Tasks carry only the key of their step, so the gate is looked up through the plan's nodes.
  const { nodes } = planIn(planOf(run, store))
  const isCanceled = runIn(run).status === 'canceled'
  const gates = new Map(nodes.map((node) => [node.key, gateOf(node)]))
  // What is made anew keeps its place among the others.
  const open = tasksWhere(
    `run_id = ? AND (approval = 'waiting' OR status IN ('pending', 'running') AND note <> '') ORDER BY serial`,
    [run.id],
    store,
  )
  // Sorted by the last change, newest first, so the limit cuts off the oldest approvals. The open
  // tasks above have no limit.
  const approved = tasksWhere(
    `run_id = ? AND approval = 'approved' ORDER BY updated_at DESC LIMIT ${approvedShown}`,
    [run.id],
    store,
  )
  const costs = costsByTask(run, store)
  const made = groupBy(filesOf(run, store), ({ task_id }) => task_id)
  // Many tasks may share a scene or chapter, so each name is looked up once. A part that is gone
  // gives an empty name, which is remembered too, as `??` passes over only null and undefined.
  const places = new Map<string, string>()
  const placeOf = (id: string) => {
    const place = places.get(id) ?? nameOfPart(id, store)
    places.set(id, place)
    return place
  }

  return [...open, ...approved].map((task) => {
    const review = task.review as TaskReview
    const artifacts = made.get(task.id) ?? []
    // Without a preview from the maker, the last file that can be shown is taken. If the second of
    // two files has neither a picture nor a url, the first one stands in.
    const preview = review.preview ?? artifacts.map(previewOf).findLast(Boolean)
    const script = store.find('scriptRevision', review.script_revision_id ?? '')
    const status = statusOf(task)
    const title = review.title ?? task.name
    const location = review.location ?? (task.part_id && placeOf(task.part_id))
    return {
      id: task.id,
      task_id: task.id,
      kind: task.kind,
      step: task.step,
      title,
      // A script is called after its scene or chapter.
      location: location === title ? undefined : location,
      stage: task.input.stage,
      target_type: task.target_type,
      target_id: task.target_id,
      gate_name: gates.get(task.step),
      review_status: status,
      // Nothing is made for a run that was canceled.
      available_actions: actionsOn[status].filter((action) => action === 'approve' || !isCanceled),
      summary: review.summary,
      preview,
      previews: review.previews ?? [],
      ...(script && {
        script_revision: { content: scriptToApprove(script, store).fields.content as string },
      }),
      findings: (review.findings ?? []).map((title, place) => ({ id: `${task.id}-${place}`, title })),
      cost: costs.get(task.id) ?? { actual_usd: 0, reserved_usd: 0 },
      artifacts,
    }
  })
}

type Shown = Extract<ReviewStatus, 'ready_for_review' | 'needs_changes' | 'in_progress' | 'approved'>

/**
 * In a canceled run only 'approve' survives the filter above: a waiting task keeps that one
 * action, and an approved one has none left.
 */
const actionsOn: Record<Shown, ReviewAction[]> = {
  ready_for_review: ['approve', 'request_changes', 'rework'],
  needs_changes: [],
  in_progress: [],
  approved: ['rework'],
}

/**
 * Approval is looked at before the status, so a waiting task is ready for review whatever its
 * status says. Without an approval, a running task is in progress and a pending one still needs
 * its changes.
 */
function statusOf({ approval, status }: StoredTask): Shown {
  if (approval) return approval === 'waiting' ? 'ready_for_review' : 'approved'
  return status === 'running' ? 'in_progress' : 'needs_changes'
}

function nameOfPart(id: string, store: Store): string {
  const part = store.find(['scene', 'chapter'], id)
  return part ? titleOf(part) : ''
}

/**
 * `total` gives 0 where a plain sum would give null. A task without jobs has no row at all, which
 * is why the caller falls back to zeros.
 */
function costsByTask(run: StoredRecord, { database }: Store) {
  const rows = database
    .sql(
      `SELECT task_id, total(${costOfJob}) AS actual_usd, total(${heldByJob}) AS reserved_usd
       FROM production_jobs JOIN jobs ON jobs.id = job_id WHERE run_id = ? GROUP BY task_id`,
    )
    .all(run.id) as { task_id: string; actual_usd: number; reserved_usd: number }[]
  return new Map(rows.map(({ task_id, ...cost }) => [task_id, cost]))
}

interface MadeFile {
  id: string
  task_id: string
  kind: string
  url: string | null
  preview_url: string | null
}

/**
 * The order matters: `previewOf` is tried on these files from the last one back.
 */
const filesOf = (run: StoredRecord, { database }: Store) =>
  database
    .sql(
      'SELECT id, task_id, kind, url, preview_url FROM production_artifacts WHERE run_id = ? ORDER BY serial',
    )
    .all(run.id) as unknown as MadeFile[]

/** What stands for a file where its maker hasn't said it. Clips are judged as they move. */
function previewOf({ kind, url, preview_url: picture }: MadeFile): ProductionReviewItem['preview'] {
  // A video with both a picture and a url is shown by its url, under its own kind. If it has only
  // the picture, it gets no preview.
  if (picture && !kind.includes('video')) return { kind: 'image', url: picture }
  return url ? { kind, url } : undefined
}
