/*
 * Prices, starts and follows the export of a Cut as a film. The quote and the start both go
 * through `orderedFilm`, so the price shown and the price checked come from the same calculation.
 * The start compares the Cut's version and the highest price accepted, then hands `jobs` a task
 * that carries the Cut's fields. From then on the status is read from that job.
 */
import { savedCutFormat } from '@/frontend/lib/cut-document/cut-formats'
import type { CutData, CutFormat } from '@/frontend/lib/cut-document/cut-types'
import { filmDuration } from '@/frontend/lib/cut-document/film-content'
import { normalizeTimeline } from '@/frontend/lib/cut-document/normalize-timeline'
import type {
  CutExportQuote,
  CutExportStatus,
  ExportSettings,
  StartedCutExport,
} from '@/frontend/lib/cut-exports/cut-export'
import { exportRefusals } from '@/frontend/lib/cut-exports/export-refusals'
import { monthlyAllowance } from '../billing/plan-status'
import { balance } from '../credits/credit-ledger'
import { exportJob, type ExportTask, renderedShare } from '../cut-exports/export-job'
import { exportPrice } from '../cut-exports/export-price'
import { filmSources } from '../cut-exports/film-sources'
import {
  type ExportOfCut,
  exportsBefore,
  findExportOfCut,
  findExportUnderWay,
  findRepeatedExport,
  usedAllowance,
} from '../cut-exports/stored-exports'
import type { Call, RouteGroup } from '../records/family'
import { sentNumber, sentRecord, sentText } from '../records/sent-values'
import { notFound, Refusal } from '../refusal'
import { inProject } from './in-project'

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
  const { price } = orderedFilm(call)
  return { ...price, credit_balance: balance(store), cut_version: cut.version, enabled: true }
}

function startExport(call: Call): StartedCutExport {
  const { store, jobs, record: cut, body } = call
  const requestKey = sentText(body.idempotency_key)
  if (!requestKey) throw new Refusal(400, 'An export needs a key of its own.')
  // Looked up before the version and price are checked, so that a request sent twice gets its
  // first export back even if the Cut has changed since, and isn't charged again.
  const repeated = findRepeatedExport(store, cut.id, requestKey)
  if (repeated) return startedExport(repeated.id, repeated.task)

  const { data, settings, duration, price } = orderedFilm(call)
  // A request that names no version is refused here too.
  if (body.expected_cut_version !== cut.version) {
    throw new Refusal(409, exportRefusals.changedCut, {
      error_code: 'cut_version_conflict',
      current_version: cut.version,
    })
  }
  // Without a stated maximum the limit is 0, so only an export that costs nothing goes ahead.
  if (price.cost_usd > sentNumber(body.max_credit_cost_usd, 0)) {
    throw new Refusal(409, exportRefusals.changedPrice, {
      error_code: 'export_price_changed',
      cost_usd: price.cost_usd,
    })
  }
  const name = sentText(cut.fields.name)
  // In the file name each run of forbidden characters, control characters and spaces becomes one
  // space: 'Act 1: Dawn' gives 'Act 1 Dawn.mp4', and a name with nothing left gives 'Film.mp4'. Of
  // 90 seconds with 60 remaining, 60 are noted against the allowance.
  const task: ExportTask = {
    requestKey,
    projectId: cut.parentId ?? '',
    cut: { id: cut.id, version: cut.version, fields: { ...cut.fields, data } },
    fileName: `${name.replace(/[\\/:*?"<>|\p{Cc}\s]+/gu, ' ').trim() || 'Film'}.mp4`,
    settings,
    sources: filmSources(data, call),
    duration,
    // What is paid for takes nothing of it, also when a larger plan begins within the month.
    allowanceSeconds: Math.min(price.seconds, price.remaining_seconds),
  }
  return startedExport(jobs.start(store, exportJob, task, { price: price.cost_usd }), task)
}

const startedExport = (id: string, { fileName }: ExportTask): StartedCutExport => ({
  export_id: id,
  expected_filename: fileName,
  message: 'The export has begun.',
})

/** The film that a request describes: the stored Cut, in the format and colours that it names. */
function orderedFilm({ store, record: cut, body }: Call) {
  // Format and colours from the request replace the stored ones in this copy only; the Cut itself
  // stays as it is.
  const stored = cut.fields.data as CutData
  const data: CutData = {
    ...stored,
    media: stored.media ?? [],
    ...(body.format !== undefined && { format: sentRecord(body.format) as unknown as CutFormat }),
    ...(body.colorGrading !== undefined && { color_grading: sentRecord(body.colorGrading) }),
  }
  const timeline = normalizeTimeline(stored.timeline ?? {})
  const { width, height } = savedCutFormat(data.format)
  const duration = filmDuration(timeline)
  // Comes before the price, so that impossible measures are never priced.
  expectPossibleFilm({ width, height, fps: timeline.fps, duration })
  const settings = sentSettings(body.settings)
  const measures = { width, height, fps: timeline.fps, duration, quality: settings.quality }
  const allowance = { allowance: monthlyAllowance(store), used: usedAllowance(store) }
  return { data, settings, duration, price: exportPrice(measures, allowance) }
}

const largestSide = 8192
const mostFrames = 240
const longestFilm = 12 * 60 * 60

/**
 * The limits themselves are allowed: a side of 8192 passes, while 8193 or 1080.5 doesn't. A value
 * that is NaN fails its comparison and is refused as well.
 */
function expectPossibleFilm(film: { width: number; height: number; fps: number; duration: number }): void {
  const isPossible =
    [film.width, film.height].every((size) => Number.isInteger(size) && size >= 16 && size <= largestSide) &&
    film.fps <= mostFrames &&
    film.duration <= longestFilm
  if (!isPossible) throw new Refusal(422, exportRefusals.impossibleFilm)
}

function sentSettings(value: unknown): ExportSettings {
  // A missing quality becomes 'standard', but an unknown one is refused rather than replaced.
  const { quality = 'standard' } = sentRecord(value)
  if (quality !== 'draft' && quality !== 'standard' && quality !== 'high') {
    throw new Refusal(422, 'Choose one of the qualities that an export can have.')
  }
  return { format: 'mp4', codec: 'h264', quality }
}

/** Without an id, the export of this Cut that is under way. */
function exportStatus(call: Call): CutExportStatus {
  const { store, record: cut, query } = call
  const job = query.export_id
    ? findExportOfCut(store, cut.id, query.export_id)
    : findExportUnderWay(store, cut.id)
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
    // The film under way counts among those before, so with one running and one waiting ahead the
    // position is 2. It is 1 at the least, even when nothing is ahead.
    const before = exportsBefore(store, id)
    return {
      status: 'queued',
      progress: 0,
      queue_position: Math.max(1, before.length),
      estimated_wait_seconds: waitBehind(before, jobs),
    }
  }
  // Any other status is taken as under way, and the share done tells the stage. A share of 0.42 is
  // shown as 42.
  const share = jobs.progressOf(id)
  return {
    status: share === 0 ? 'preparing' : share < renderedShare ? 'rendering' : 'finalizing',
    progress: Math.round(share * 100),
    estimated_remaining_seconds: jobs.secondsLeft(id),
  }
}

/** Films further back will take as long for each of their seconds as the one under way. */
function waitBehind(before: ReturnType<typeof exportsBefore>, jobs: Call['jobs']): number | undefined {
  // Relies on the export under way coming first in the list.
  const [running, ...waiting] = before
  if (!running) return 0
  const left = jobs.secondsLeft(running.id)
  const share = jobs.progressOf(running.id)
  // Without an estimate there is no pace to derive, and a share of 1 would divide by zero below.
  if (left === undefined || share === 1) return left
  // If a film of 60 seconds is half done with 30 seconds left, the whole takes 60, which is a pace
  // of 1. With 120 seconds of film waiting behind it, the wait is 30 + 120 = 150.
  const pace = left / (1 - share) / running.duration
  return left + pace * waiting.reduce((sum, { duration }) => sum + duration, 0)
}
