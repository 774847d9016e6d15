/*
 * Turns a request into a priced film, and that into a job. The first step lays the request's
 * format and colours over the stored Cut, measures the result and prices it, without starting
 * anything. The second takes that same result, gathers the source files and starts the job with a
 * copy of the Cut.
 */
import { Refusal } from '@/cloud/records/refusal'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Errand } from '@/cloud/requests/family'
import { savedCutFormat } from '@/frontend/lib/films/cut-document/cut-formats'
import type { CutData, CutFormat } from '@/frontend/lib/films/cut-document/cut-types'
import { filmDuration } from '@/frontend/lib/films/cut-document/film-content'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import type { ExportSettings } from '@/frontend/lib/films/cut-exports/cut-export'
import { exportRefusals } from '@/frontend/lib/films/cut-exports/export-refusals'
import { exportJob, type ExportTask } from './export-job'
import { exportPrice } from './export-price'
import { filmSources } from './film-sources'
import { monthlyAllowance } from './plan-status'
import { usedAllowance } from './stored-exports'

/**
 * This passes unchanged from pricing to the start, so the price that is held is the one that was
 * compared with the request.
 */
export interface OrderedFilm {
  data: CutData
  settings: ExportSettings
  /** In seconds. */
  duration: number
  price: ReturnType<typeof exportPrice>
}

/** The film that a request describes: the stored Cut, in the format and colours that it names. */
export function orderFilm({
  store,
  record: cut,
  body,
}: Pick<Errand, 'store' | 'record' | 'body'>): OrderedFilm {
  const stored = cut.fields.data as CutData
  // What the request names comes last and wins; what it leaves out stays as stored. The stored Cut
  // itself is not changed.
  const data: CutData = {
    ...stored,
    media: stored.media ?? [],
    ...(body.format !== undefined && { format: sentRecord(body.format) as unknown as CutFormat }),
    ...(body.colorGrading !== undefined && { color_grading: sentRecord(body.colorGrading) }),
  }
  const timeline = normalizeTimeline(stored.timeline ?? {})
  // The size follows the format that was asked for, while rate and length come from the stored
  // timeline.
  const { width, height } = savedCutFormat(data.format)
  const duration = filmDuration(timeline)
  expectPossibleFilm({ width, height, fps: timeline.fps, duration })
  const settings = sentSettings(body.settings)
  const measures = { width, height, fps: timeline.fps, duration, quality: settings.quality }
  const allowance = { allowance: monthlyAllowance(store), used: usedAllowance(store) }
  return { data, settings, duration, price: exportPrice(measures, allowance) }
}

const largestSide = 8192
const mostFrames = 240
const longestFilm = 12 * 60 * 60

function expectPossibleFilm(film: { width: number; height: number; fps: number; duration: number }): void {
  // The limits themselves are allowed, so a side may be 16 or 8192 pixels. A rate or length that
  // is not a number fails its comparison and is refused too.
  const isPossible =
    [film.width, film.height].every((size) => Number.isInteger(size) && size >= 16 && size <= largestSide) &&
    film.fps <= mostFrames &&
    film.duration <= longestFilm
  if (!isPossible) throw new Refusal(422, exportRefusals.impossibleFilm)
}

function sentSettings(value: unknown): ExportSettings {
  // Only the quality is read from the request; format and codec are fixed below.
  const { quality = 'standard' } = sentRecord(value)
  if (quality !== 'draft' && quality !== 'standard' && quality !== 'high') {
    throw new Refusal(422, 'Choose one of the qualities that an export can have.')
  }
  return { format: 'mp4', codec: 'h264', quality }
}

/** Holds the price and begins. The key tells a repeated order from a new one. */
export function beginExport(
  errand: Errand,
  { data, settings, duration, price }: OrderedFilm,
  requestKey: string,
): { id: string; fileName: string } {
  const { store, jobs, record: cut } = errand
  const name = sentText(cut.fields.name)
  // A Cut named "Act 1: Dawn/Dusk" gives "Act 1 Dawn Dusk.mp4", and a name with nothing usable
  // gives "Film.mp4". A film of 90 seconds with 30 left takes 30 from the allowance and pays for
  // the other 60.
  const task: ExportTask = {
    requestKey,
    projectId: cut.parentId ?? '',
    universeId: cut.universeId ?? undefined,
    cut: { id: cut.id, version: cut.version, fields: { ...cut.fields, data } },
    fileName: `${name.replace(/[\\/:*?"<>|\p{Cc}\s]+/gu, ' ').trim() || 'Film'}.mp4`,
    settings,
    sources: filmSources(data, errand),
    duration,
    // What is paid for takes nothing of it, also when a larger plan begins within the month.
    allowanceSeconds: Math.min(price.seconds, price.remaining_seconds),
  }
  // Missing sources have thrown by now, so no job starts for such a film.
  return { id: jobs.start(store, exportJob, task, { price: price.cost_usd }), fileName: task.fileName }
}
