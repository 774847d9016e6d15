/*
 * Answers the routes under a 3D model that quote, start and show its rigging runs. A client first
 * asks for a quote and then posts that price with a key of its own; startRun works the price out
 * again and starts the job only if both agree. The work itself is done by `rigJob`, and these
 * routes read its state from the stored jobs and its progress from the running ones. Both quoting
 * and starting pass through sentModel, so they refuse the same files.
 */
import { describeMedia } from '@/cloud/artists/describe-media'
import { ownFile, pathOfOwnFile } from '@/cloud/media/own-files'
import { requireAsset } from '@/cloud/media/stored-assets'
import { notFound, Refusal } from '@/cloud/records/refusal'
import { sentText } from '@/cloud/records/sent-values'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import { text } from '@/frontend/lib/language/text'
import { baseFirstRate, findPricingEntry, priceOfUnits } from '@/frontend/lib/making/pricing/catalog-prices'
import type { RigJob, RigQuote } from '@/frontend/lib/media/rig-job'
import { knownPrice, priceCatalog } from '../pricing/prices'
import { rigJob, riggingPrice } from './rig-job'
import { rigJobsOf, shownRigJob } from './stored-rig-jobs'

const runs = '/media/:asset/rigging'

/** Gives 3D models a skeleton. */
export const rigging: RouteGroup = {
  routes: [
    { method: 'GET', path: runs, run: (call) => shownRuns(call) },
    { method: 'GET', path: `${runs}/quote`, runAsync: quoteRun },
    { method: 'GET', path: `${runs}/:run`, run: showRun },
    { method: 'POST', path: runs, runAsync: startRun },
  ],
}

function shownRuns({ store, jobs, params }: Call): RigJob[] {
  const model = requireAsset(store, params.asset)
  return rigJobsOf(store, model.id).map((job) => shownRigJob(store, job, jobs.progressOf(job.id)))
}

/**
 * Searches only the runs of the asset in the path, so the id of another model's run is answered as
 * not found.
 */
function showRun(call: Call): RigJob {
  const run = shownRuns(call).find(({ id }) => id === call.params.run)
  if (!run) throw notFound('job')
  return run
}

async function quoteRun(call: Call): Promise<RigQuote> {
  // Nobody should confirm a price for nothing. Of uploaded models, only a run finds this out.
  if (requireAsset(call.store, call.params.asset).metadata?.['rigged'] === true) {
    throw new Refusal(422, text('This model has a skeleton already.'))
  }
  // The result isn't needed. The call is awaited for its refusals, so that a file which can't be
  // started gets no price either.
  await sentModel(call)
  return { quote: quote(call) }
}

async function startRun(call: Call): Promise<RigJob> {
  const { store, jobs, body } = call
  const requestKey = sentText(body.idempotency_key)
  if (!requestKey) throw new Refusal(400, 'A run needs a key of its own.')
  const { id: modelId, key: model, universeId } = await sentModel(call)
  // From here to `jobs.start` nothing is awaited, so no other request in this process can slip in
  // between. An await in this stretch would let two requests both find no earlier run, and both
  // would pay.
  const earlier = rigJobsOf(store, modelId)
  const isSame = ({ task }: (typeof earlier)[number]) => task.requestKey === requestKey
  // Two windows may both show a price. While one run is under way, nobody means to pay for another.
  const known = earlier.find(isSame) ?? earlier.find(({ status }) => ['queued', 'running'].includes(status))
  // Comes before the price check, so a repeated request gets its run back even if the price has
  // changed since.
  if (known) return shownRigJob(store, known, jobs.progressOf(known.id))

  const { user_usd: price, provider_credits: providerCredits } = quote(call)
  // Compared exactly, with a price worked out afresh: the sent number only confirms and never sets
  // what is charged.
  if (body.quoted_usd !== price) {
    throw new Refusal(409, text('The price has changed since it was shown. Check it again.'))
  }
  // Takes the version from the first run in the list, which must therefore be the newest. The
  // first run of a model gets 1.
  const version = (earlier[0]?.task.version ?? 0) + 1
  const task = { modelId, model, universeId, version, requestKey, providerCredits }
  jobs.start(store, rigJob, task, { price })
  // The stored run is read back by its key, which no earlier run of this model can have at this
  // point.
  const run = rigJobsOf(store, modelId).find(isSame)
  if (!run) throw notFound('job')
  return shownRigJob(store, run, jobs.progressOf(run.id))
}

/**
 * The type is checked before the file is touched. The description is thrown away, but awaiting it
 * lets a failure to read the file stop the request.
 */
async function sentModel(call: Call): Promise<{ id: string; key: string; universeId?: string }> {
  const { id, url, summary, universeId } = requireAsset(call.store, call.params.asset)
  if (summary.type !== 'model_3d') throw new Refusal(422, text('Only 3D models can be rigged.'))
  const key = await ownFile(call, url)
  await describeMedia(pathOfOwnFile(call, key), 'model_3d')
  return { id, key, universeId: universeId ?? undefined }
}

/** Dollars for one credit of who rigs models. */
const creditPrice = 0.01

/**
 * At a cost of 0.4 dollars and a price of 0.5, this gives 40 credits and a markup of 1.25.
 * Rounding keeps the credits whole where the division leaves a fraction, and a cost of 0 gives a
 * markup of 1 and no division by zero.
 */
function quote({ database }: Call): RigQuote['quote'] {
  const rule = findPricingEntry(priceCatalog(database), riggingPrice)
  const cost = baseFirstRate(rule) ?? 0
  const price = knownPrice(priceOfUnits(rule, baseFirstRate(rule)))
  return {
    user_usd: price,
    provider_credits: Math.round(cost / creditPrice),
    provider_usd: cost,
    markup: cost > 0 ? Number((price / cost).toFixed(3)) : 1,
  }
}
