/*
 * Quotes, starts and reports on the making of a film from a Cut. The quote and the start price a
 * request through the same function, so a client can send back the version and the cost it was
 * quoted, and is refused if the Cut has changed or the film now costs more. The state of an export
 * is then read from its stored job and the job's progress. Nothing is kept here between requests.
 */
import { balance } from '@/cloud/jobs/credit-ledger'
import { notFound, Refusal } from '@/cloud/records/refusal'
import { sentNumber, sentText } from '@/cloud/records/sent-values'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import { inProject } from '@/cloud/requests/in-project'
import type {
  CutExportQuote,
  CutExportStatus,
  StartedCutExport,
} from '@/frontend/lib/films/cut-exports/cut-export'
import { exportRefusals } from '@/frontend/lib/films/cut-exports/export-refusals'
import { renderedShare } from './export-job'
import { beginExport, orderFilm } from './ordered-film'
import {
  type ExportOfCut,
  exportsBefore,
  findExportOfCut,
  findExportUnderWay,
  findRepeatedExport,
} from './stored-exports'

/** Makes films of Cuts. */
export const cutExports: RouteGroup = {
  routes: [
    { method: 'POST', path: inProject('cuts/:cut/export/quote'), run: quoteExport },
    { method: 'POST', path: inProject('cuts/:cut/export'), run: startExport },
    { method: 'GET', path: inProject('cuts/:cut/export/status'), run: exportStatus },
  ],
}

function quoteExport(call: Call): CutExportQuote {
  const { store, record: cut } = call
  // A quote does not look for the source files, so a Cut with missing media gets a price here and
  // is refused only at the start.
  const { price } = orderFilm(call)
  return { ...price, credit_balance: balance(store), cut_version: cut.version, enabled: true }
}

function startExport(call: Call): StartedCutExport {
  const { store, record: cut, body } = call
  const requestKey = sentText(body.idempotency_key)
  if (!requestKey) throw new Refusal(400, 'An export needs a key of its own.')
  // This comes before any pricing or comparing, so a repeated request gets its first export back
  // even if the Cut has changed since. Ended exports match too, so a new attempt after a failure
  // needs a new key.
  const repeated = findRepeatedExport(store, cut.id, requestKey)
  if (repeated) return startedExport(repeated.id, repeated.task.fileName)

  const film = orderFilm(call)
  if (body.expected_cut_version !== cut.version) {
    throw new Refusal(409, exportRefusals.changedCut, {
      error_code: 'cut_version_conflict',
      current_version: cut.version,
    })
  }
  // A price that has fallen goes through. Without a highest cost the limit is 0, which lets only
  // films begin that the allowance covers in full.
  if (film.price.cost_usd > sentNumber(body.max_credit_cost_usd, 0)) {
    throw new Refusal(409, exportRefusals.changedPrice, {
      error_code: 'export_price_changed',
      cost_usd: film.price.cost_usd,
    })
  }
  const { id, fileName } = beginExport(call, film, requestKey)
  return startedExport(id, fileName)
}

const startedExport = (id: string, fileName: string): StartedCutExport => ({
  export_id: id,
  expected_filename: fileName,
  message: 'The export has begun.',
})

/** Without an id, the export of this Cut that is under way. */
function exportStatus(call: Call): CutExportStatus {
  const { store, record: cut, query } = call
  const job = query.export_id
    ? findExportOfCut(store, cut.id, query.export_id)
    : findExportUnderWay(store, cut.id)
  // An export that has ended is found only by its id.
  if (!job) throw notFound('export')
  return { export_id: job.id, expected_filename: job.task.fileName, ...stageOf(job, call) }
}

function stageOf(job: ExportOfCut, { store, jobs }: Call): CutExportStatus {
  const { id, status, result, failure } = job
  if (status === 'completed') {
    return { status: 'complete', progress: 100, final_cut_id: result?.final_cut_id as string }
  }
  if (status === 'failed' || status === 'canceled') {
    return { status: 'failed', error: failure ?? exportRefusals.stopped }
  }
  if (status === 'queued') {
    // This counts the films of all people, as they share one queue. With one under way and two
    // waiting, the position is 3.
    const before = exportsBefore(store, id)
    return {
      status: 'queued',
      progress: 0,
      queue_position: Math.max(1, before.length),
      estimated_wait_seconds: waitBehind(before, jobs),
    }
  }
  // Rendering fills the share up to 0.96, so 0.48 is told as rendering at 48 and 0.96 as
  // finalizing.
  const share = jobs.progressOf(id)
  return {
    status: share === 0 ? 'preparing' : share < renderedShare ? 'rendering' : 'finalizing',
    progress: Math.round(share * 100),
    estimated_remaining_seconds: jobs.secondsLeft(id),
  }
}

/** Films further back will take as long for each of their seconds as the one under way. */
function waitBehind(before: ReturnType<typeof exportsBefore>, jobs: Call['jobs']): number | undefined {
  const [running, ...waiting] = before
  if (!running) return 0
  const left = jobs.secondsLeft(running.id)
  const share = jobs.progressOf(running.id)
  // A share of 1 would divide by zero below.
  if (left === undefined || share === 1) return left
  // With 30 seconds left at a share of 0.5, a film of 60 seconds takes 60 in all, a pace of 1.
  // Another 180 seconds of film waiting make it 210.
  const pace = left / (1 - share) / running.duration
  return left + pace * waiting.reduce((sum, { duration }) => sum + duration, 0)
}
