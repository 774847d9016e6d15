/*
 * Starts a background job that packs a person's files, and tells how far it has come. Both routes
 * answer through the same function, which reads the job back by its id and derives the export from
 * the job's state, its result and the present time. A client starts once, then asks by id until a
 * download address appears.
 */
import type { MediaExport, MediaExportRequest } from '@/frontend/lib/making/generations/ai-generation'
import { isRecord } from '@/frontend/lib/values/json-record'
import type { Job } from '../jobs/job-kind'
import type { Jobs } from '../jobs/job-kind'
import { findJob } from '../jobs/job-table'
import { notFound, Refusal } from '../records/refusal'
import type { Fields, Store } from '../records/store'
import type { Call, RouteGroup } from '../requests/family'
import { archiveJob, type ArchiveTask, requestedAssets } from './archive-job'

/** Archives of a person's files, packed in the background and kept for a day. */
export const mediaExports: RouteGroup = {
  routes: [
    { method: 'POST', path: '/media/exports', run: startExport },
    {
      method: 'GET',
      path: '/media/exports/:export',
      run: ({ store, jobs, params }) => shownExport(store, jobs, params.export ?? ''),
    },
  ],
}

function startExport({ store, jobs, body }: Call): MediaExport {
  if (!isExportRequest(body)) throw new Refusal(400, 'Choose which files to pack.')
  // Counted before the job starts, so an empty choice is refused at once. The count is kept in the
  // task, and later answers read it from there.
  const assetCount = requestedAssets(store, body).length
  if (assetCount === 0) throw new Refusal(400, 'There are no files to pack.')
  const { scope, filters } = body
  return shownExport(store, jobs, jobs.start(store, archiveJob, { scope, filters, assetCount }))
}

function isExportRequest(body: Fields): body is Fields & MediaExportRequest {
  const { scope, filters = {} } = body
  const isScope = scope === 'all' || scope === 'ai_generation_filter'
  return isScope && isRecord(filters) && Object.values(filters).every((value) => typeof value === 'string')
}

function shownExport(store: Store, jobs: Jobs, id: string): MediaExport {
  const job = findJob(store, id)
  // Jobs of other kinds share the table, so the id of one is answered as not found.
  if (job?.kind !== archiveJob.kind) throw notFound('archive')
  // The stored address is taken out of the result, so that it appears only inside the download
  // address below.
  const { url, ...archive } = (job.result ?? {}) as {
    url?: string
    total_bytes?: number
    expires_at?: string
  }
  // Compared as text, which follows time as long as both are ISO texts of the same form.
  const isExpired = archive.expires_at !== undefined && archive.expires_at < new Date().toISOString()
  // Expiry goes before the job's own state: a completed job whose time is past shows as expired,
  // loses its download address, and still reports progress 100.
  const status = isExpired ? 'expired' : statuses[job.status]
  const name = `Tembrel files ${new Date().toISOString().slice(0, 10)}.zip`
  return {
    id,
    status,
    progress: job.status === 'completed' ? 100 : Math.round(100 * jobs.progressOf(id)),
    asset_count: (job.task as ArchiveTask).assetCount,
    ...archive,
    ...sentences[status],
    ...(url !== undefined &&
      !isExpired && { download_url: `/api/media/download?${new URLSearchParams({ url, filename: name })}` }),
  }
}

/**
 * A canceled job is told as failed. No job state leads to 'expired', which comes from the clock
 * alone.
 */
const statuses: Record<Job['status'], MediaExport['status']> = {
  queued: 'queued',
  running: 'packing',
  completed: 'ready',
  failed: 'failed',
  canceled: 'failed',
}

const sentences: Record<MediaExport['status'], Pick<MediaExport, 'message' | 'error'>> = {
  queued: { message: 'Preparing asset archive' },
  packing: { message: 'Packing your files' },
  ready: { message: 'Asset archive ready' },
  failed: { message: 'Asset export failed', error: 'The files could not be packed. Start a new export.' },
  expired: { message: 'This archive has expired', error: 'Start a new export and try again.' },
}
