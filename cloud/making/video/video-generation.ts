/*
 * Prices and makes videos, in two stages. The order stage reads the request, measures the given
 * films, settles the price and packs a task with either a clip or a change in it. The make stage
 * gets nothing but that task and the work, makes the variants one after another and names their
 * paths, from which the answer with the addresses is built.
 */
import type { Work } from '@/cloud/jobs/job-kind'
import { ownFilm } from '@/cloud/media/own-files'
import { sentNumber } from '@/cloud/records/sent-values'
import type { VideoPriceInputs } from '@/frontend/lib/making/models/video-family'
import { findVideoFamily } from '@/frontend/lib/making/models/video-models'
import { SFX_VIDEO_TO_VIDEO_MODEL } from '@/frontend/lib/making/models/video-tools'
import { estimateVideoPrice } from '@/frontend/lib/making/pricing/video-price'
import {
  estimateVideoRequest,
  lengthOf,
  pricedInputs,
  readVideoRequest,
  usualClipSeconds,
} from '@/frontend/lib/making/pricing/video-request'
import type { Generator } from '../generations/generator'
import { knownPrice, priceCatalog } from '../pricing/prices'
import { type ClipChangeTask, makeOrderedChange, readClipChange } from './clip-change-task'
import { type ClipTask, makeOrderedClip, readClip } from './clip-task'

/** A new clip, or another form of a finished film. */
export interface VideoTask {
  clip?: ClipTask
  change?: ClipChangeTask
  /** How many variants. */
  count: number
}

/** What is only known once the given films were measured. */
type SourceFacts = Pick<VideoPriceInputs, 'sourceSeconds' | 'sourceMegapixels'>

export const videoGeneration: Generator<VideoTask> = {
  operation: 'video_generation',

  async order(call) {
    const request = readVideoRequest(call.body)
    const { model, shots, settings } = request
    const length = lengthOf(request)
    // A new clip falls back to the usual length, while a change is handed the bare length and can
    // so tell that none was asked for.
    const seconds = length ?? usualClipSeconds
    const prompt = request.prompt || shots.map((shot) => shot.prompt).join('\n')
    const catalog = priceCatalog(call.database)
    const priceOf = (duration?: number, source: SourceFacts = {}) =>
      knownPrice(estimateVideoPrice(catalog, { ...pricedInputs({ ...request, duration }), ...source }))
    // What was shown covers the longest clip and the longest sources. Nobody needs credits for more than these are.
    const limit = knownPrice(estimateVideoRequest(catalog, call.body))
    const films = await Promise.all(request.sources.map((address) => ownFilm(call, address)))
    // The lengths of all sources add up, but the size is that of the first: 1920 × 1080 gives
    // 2.0736 megapixels. Without sources these are 0 and undefined.
    const source = {
      sourceSeconds: films.reduce((sum, film) => sum + film.duration, 0),
      sourceMegapixels: films[0] && (films[0].width * films[0].height) / 1_000_000,
    }

    // A model that belongs to no known family also counts as a change, since the lookup then
    // yields undefined.
    if (request.video || findVideoFamily(model)?.clipModelOf === undefined) {
      const change = await readClipChange(call, { ...request, prompt }, films[0], length)
      const count = model === SFX_VIDEO_TO_VIDEO_MODEL ? sentNumber(settings.num_samples, 1) : 1
      // Whatever length was asked for, most changed films are as long as they were.
      const price = Math.min(limit, priceOf(change.seconds ?? source.sourceSeconds, source))
      // Fractions are cut off and the count is held between 1 and 4: 2.7 becomes 2, 0 becomes 1
      // and 9 becomes 4.
      const task = { change, count: Math.min(4, Math.max(1, Math.trunc(count))) }
      return { model, prompt, price, source: change.clip, task }
    }
    // The measured price may be lower than the one that was shown, but it can't exceed it.
    const price = Math.min(limit, priceOf(seconds, source))
    const clip = await readClip(call, request, seconds)
    return { model, prompt, price, source: clip.firstFrame, task: { clip, count: 1 } }
  },

  async make({ clip, change, count }, work) {
    const paths: string[] = []
    // Each pass has to add a path, or the loop wouldn't end. That holds because an ordered task
    // carries exactly one of clip and change.
    while (paths.length < count) {
      const part = partOf(work, paths.length, count)
      if (change) paths.push(await makeOrderedChange(variant(change, paths.length), part))
      if (clip) paths.push(await makeOrderedClip(clip, part))
    }
    return {
      files: paths.map((path) => ({ path, prefix: 'videos' })),
      answer: (urls) => ({ videoUrl: urls[0], urls }),
    }
  },
}

/**
 * Sound variants differ by their seed: with seed 7 the first three get 7, 8 and 9. Other changes
 * are passed on as they are.
 */
const variant = (change: ClipChangeTask, number: number): ClipChangeTask =>
  change.change === 'sound' ? { ...change, seed: change.seed + number } : change

/**
 * Maps the progress of one variant onto the whole: half of the second of four is (1 + 0.5) / 4 =
 * 0.375, so the bar doesn't start again with each variant.
 */
const partOf = (work: Work, part: number, parts: number): Work => ({
  ...work,
  onProgress: (share) => work.onProgress((part + share) / parts),
})
