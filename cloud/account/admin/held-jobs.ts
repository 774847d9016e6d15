/*
 * Shows administrators the jobs that stand at needs_review and have not ended, and lets them
 * settle one by a refund or by taking it up again. Both the list and the decision read rows
 * through shownJob, so what may be decided rests on the same fields that were shown. A decision
 * leads to a record in the audit log, and the answer is the list, read anew.
 */
import type { Database } from '@/cloud/records/database'
import { Refusal } from '@/cloud/records/refusal'
import { Store, type Fields } from '@/cloud/records/store'
import type { Call } from '@/cloud/requests/family'
import type { HeldStageJob } from '@/frontend/lib/account/admin/held-stage-jobs'
import { recordAction } from './audit-log'
import { requireReason } from './previewed-actions'

/** Jobs of which nobody knows whether they were carried out. Their money is held until an administrator looks. */
export function listHeldJobs(database: Database): HeldStageJob[] {
  const rows = database
    .sql(`SELECT * FROM jobs WHERE ended_at IS NULL AND status = 'needs_review' ORDER BY serial`)
    .all()
  return rows.map(shownJob)
}

export function resolveHeldJob(call: Call): HeldStageJob[] {
  const { database, jobs, params, body } = call
  const reason = requireReason(body)
  // Asks for the same conditions as the list. A job that was settled in the meantime is therefore
  // not found and ends in the 409, just like an unknown id.
  const row = database
    .sql(`SELECT * FROM jobs WHERE id = ? AND ended_at IS NULL AND status = 'needs_review'`)
    .get(params.job)
  if (!row) throw new Refusal(409, 'This job needs nobody any more.')
  const { id, owner_id: ownerId, quote_usd, can_recheck } = shownJob(row)
  // The store is that of the job's owner, not of the administrator who calls.
  const store = new Store(database, ownerId)
  const isRefund = body.action === 'refund'
  if (!isRefund && body.action !== 'recheck')
    throw new Refusal(400, 'Check the job again, or return its credits.')
  // The last check before anything changes. A refund needs no can_recheck, so it stays open for
  // jobs that cannot be taken up again.
  if (!isRefund && !can_recheck) throw new Refusal(409, 'This job can’t be checked again.')

  if (isRefund) jobs.cancel(store, id)
  else jobs.takeUpAgain(store, id)
  recordAction(call, {
    action: isRefund ? 'refund_stage_job' : 'recheck_stage_job',
    targetId: ownerId,
    reason,
    before: { job_id: id, status: 'needs_review', held_usd: quote_usd },
    after: { job_id: id, status: isRefund ? 'canceled' : 'queued', held_usd: isRefund ? 0 : quote_usd },
    request: { action: body.action },
  })
  return listHeldJobs(database)
}

function shownJob(row: Fields): HeldStageJob {
  // What the job has learned so far of the work that it ordered elsewhere.
  const known = row.result ? (JSON.parse(row.result as string) as Partial<HeldStageJob>) : {}
  // Without a stored result, receipt_id is null and can_recheck false.
  return {
    id: row.id as string,
    created_at: row.created_at as string,
    quote_usd: row.price as number,
    message: (row.failure as string | null) ?? '',
    owner_id: row.user_id as string,
    receipt_id: known.receipt_id ?? null,
    can_recheck: known.can_recheck === true,
  }
}
