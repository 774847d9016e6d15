/*
 * Starts a lip sync and reports on it while it runs. The POST answers with a job id at once, and
 * the status route turns the stored job into one of three answers: the finished result, a failure,
 * or progress with a message.
 */
import { findJob } from '@/cloud/jobs/job-table'
import { notFound } from '@/cloud/records/refusal'
import type { Fields } from '@/cloud/records/store'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import { text } from '@/frontend/lib/language/text'
import { startGeneration } from '../generations/run-generation'
import { lipSyncGeneration } from './lip-sync-generation'

const path = '/ai/multi-speaker-lip-sync'

/** Lets several faces of a film speak, which takes minutes and is followed meanwhile. */
export const lipSync: RouteGroup = {
  routes: [
    { method: 'POST', path, runAsync: startLipSync },
    { method: 'GET', path: `${path}/job-status`, run: followLipSync },
  ],
}

async function startLipSync(call: Call) {
  const { universe_id, project_id, entity_type, entity_id } = call.body
  const owner = {
    universeId: universe_id,
    projectId: project_id,
    entityType: entity_type,
    entityId: entity_id,
  }
  const { id } = await startGeneration(call, lipSyncGeneration, owner)
  return { job_id: id }
}

function followLipSync({ store, jobs, query }: Call): Fields {
  const job = findJob(store, query.job_id ?? '')
  // A job of another kind is answered like one that doesn't exist.
  if (job?.kind !== lipSyncGeneration.operation) throw notFound('job')
  // No status is added here, so it has to come from the stored result. Progress and message stand
  // last and win over fields of the same name.
  if (job.status === 'completed') return { ...job.result, progress: 1, message: text('Finished') }
  if (job.status === 'failed' || job.status === 'canceled') {
    // A canceled job is reported as failed, with a text of its own where no failure was stored.
    return { status: 'failed', progress: 0, message: '', error: job.failure ?? text('This was canceled.') }
  }
  const progress = jobs.progressOf(job.id)
  // -1 only selects the message "Queued"; the progress that is sent stays as it is.
  return { status: 'processing', progress, message: messageAt(job.status === 'queued' ? -1 : progress) }
}

/** The faces are followed through the film before their mouths are moved. */
function messageAt(progress: number): string {
  if (progress < 0) return text('Queued')
  // At 0.29 the faces are still being followed; from exactly 0.3 on the mouths are moved.
  return progress < 0.3 ? text('Following the faces') : text('Moving the mouths')
}
