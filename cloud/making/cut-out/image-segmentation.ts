/*
 * Answers requests to find something in a picture: at a click, in a box, from a description or
 * without any hint. The mode decides the price, the kind of job and what is looked for; the
 * handler waits for the job to end and answers within the same request. Masks come back as PNG
 * data, detection gives what its job recorded. A repeated order key leads to the job already
 * begun.
 */
import { readFile } from 'node:fs/promises'
import type { Wanted } from '@/cloud/artists/seeing/cut-thing'
import { resultOf } from '@/cloud/jobs/job-runner'
import { findOrderedJob, sentOrderKey } from '@/cloud/jobs/order-key'
import { ownPicture, pathOfOwnFile } from '@/cloud/media/own-files'
import { Refusal } from '@/cloud/records/refusal'
import { sentNumber, sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import type { SegmentImageResult, SegmentMode } from '@/frontend/lib/making/masks/segment-image'
import { baseFirstRate, findPricingEntry, priceOfUnits } from '@/frontend/lib/making/pricing/catalog-prices'
import { knownPrice, priceCatalog } from '../pricing/prices'
import { maskJob } from './mask-job'
import { subjectsJob } from './subjects-job'

/** Finds things in pictures, for whoever cuts them out or changes them. */
export const imageSegmentation: RouteGroup = {
  routes: [{ method: 'POST', path: '/ai/segment-image', runAsync: segmentImage }],
}

/** The models whose prices the Studio shows beside each way to select. */
const pricedAs: Record<SegmentMode, string> = {
  auto: 'bria/rmbg-3',
  prompt: 'fal-ai/sam-3/image',
  box: 'fal-ai/sam-3/image',
  select: 'fal-ai/sam-3/image',
  detect: 'fal-ai/florence-2-large/object-detection',
}

async function segmentImage(call: Call): Promise<Fields | SegmentImageResult> {
  const { store, jobs, body } = call
  const mode = sentText(body.mode)
  if (!isMode(mode)) throw new Refusal(422, 'Say what to look for.')
  if (!sentText(body.sourceUrl)) throw new Refusal(422, 'Choose a picture first.')
  const { key: picture, ...size } = await ownPicture(call, sentText(body.sourceUrl))
  const model = pricedAs[mode]
  const rule = findPricingEntry(priceCatalog(call.database), model)
  const price = knownPrice(priceOfUnits(rule, baseFirstRate(rule)))

  const order = { id: sentOrderKey(body), price }
  // `readWanted` runs before `jobs.start` is called, so an empty description or box is refused
  // without a job.
  const begin = () =>
    mode === 'detect'
      ? jobs.start(store, subjectsJob, { picture, model }, order)
      : jobs.start(store, maskJob, { picture, model, wanted: readWanted(mode, body, size) }, order)
  // Nothing is awaited between the search and the start, so two requests with one key can't both
  // slip past the search in this process.
  const id = findOrderedJob(store, order.id, mode === 'detect' ? subjectsJob : maskJob)?.id ?? begin()
  const { mask, ...found } = resultOf(await jobs.ended(store, id))
  if (mode === 'detect') return found
  const content = await readFile(pathOfOwnFile(call, mask as string))
  return { maskDataUrl: `data:image/png;base64,${content.toString('base64')}`, maskKind: 'alpha' }
}

/**
 * Looks at own names only, so 'constructor' isn't taken for a mode.
 */
const isMode = (mode: string): mode is SegmentMode => Object.hasOwn(pricedAs, mode)

/** Where a pixel lies in parts of a side; 1 would lie outside. */
const share = (pixel: unknown, side: number) => Math.min(0.9999, Math.max(0, sentNumber(pixel, 0) / side))

/** Clicks and boxes come in pixels of the upright picture. */
function readWanted(
  mode: Exclude<SegmentMode, 'detect'>,
  body: Fields,
  { width, height }: { width: number; height: number },
): Wanted {
  if (mode === 'auto') return { what: 'main subject' }
  // In a picture 1600 wide, a click at 400 becomes 0.25, and one at 1600 or beyond becomes 0.9999.
  if (mode === 'select') return { what: 'at point', x: share(body.x, width), y: share(body.y, height) }
  if (mode === 'prompt') {
    const words = sentText(body.prompt)
    if (!words) throw new Refusal(422, 'Describe the subject first.')
    return { what: 'described', words }
  }
  const { x, y, w, h } = sentRecord(body.box)
  const box = { x: share(x, width), y: share(y, height), width: share(w, width), height: share(h, height) }
  // `share` has already turned missing and negative sizes into 0, so this test catches them too.
  if (box.width === 0 || box.height === 0) throw new Refusal(422, 'Draw a box around the subject.')
  return { what: 'in box', ...box }
}
