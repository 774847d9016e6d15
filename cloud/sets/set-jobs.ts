/*
 * Prices, starts and shows the jobs that build sets for a place or a scene. A quote and a start
 * both go through orderedJob, so they refuse the same requests and reach the price in the same
 * way. A start then compares that price with the one the client sends back, and creates the record
 * and its job under one id. Answers about a job come from shownSetJob, which joins the record with
 * the state of its job.
 */
import { text } from '@/frontend/lib/language/text'
import { findPricingEntry, priceOfUnits, unitFirstRate } from '@/frontend/lib/making/pricing/catalog-prices'
import type { AtlasTask } from '@/frontend/lib/sets/building/set-job'
import { inMillionths } from '../jobs/credit-ledger'
import { knownPrice, priceCatalog } from '../making/pricing/prices'
import { notFound, Refusal } from '../records/refusal'
import { findSentText } from '../records/sent-values'
import type { Fields, StoredRecord } from '../records/store'
import type { Call, RouteGroup } from '../requests/family'
import { setTasks } from './all-set-tasks'
import { setJob } from './set-job'
import { setOwner } from './set-owner'
import { fieldsOf, setJobKind, setJobsOf, shownSetJob, type StoredSetJob } from './stored-set-job'

const path = '/ai/stage/atlas'

/** Builds the sets of places and scenes, step by step. */
export const setJobs: RouteGroup = {
  routes: [
    { method: 'POST', path: `${path}/quote`, runAsync: quoteJob },
    { method: 'POST', path: `${path}/jobs`, runAsync: startJob },
    {
      method: 'GET',
      path: `${path}/jobs`,
      run: ({ store, query }) =>
        setJobsOf(store, setOwner(store, query)).map((job) => shownSetJob(store, job)),
    },
    { method: 'GET', path: `${path}/jobs/:job`, run: readJob },
  ],
}

function readJob({ store, params }: Call): Fields {
  const job = store.find(setJobKind, params.job ?? '')
  if (!job) throw notFound('job')
  return shownSetJob(store, job)
}

async function quoteJob(call: Call): Promise<{ user_usd: number }> {
  return { user_usd: (await orderedJob(call)).price }
}

async function orderedJob(call: Call) {
  const { store, body, database } = call
  const owner = setOwner(store, body)
  const name = findSentText(body.task) as AtlasTask | undefined
  // Only own keys count as steps. A sent name such as "toString" would otherwise find what objects
  // inherit and pass the check below.
  const task = name && Object.hasOwn(setTasks, name) ? setTasks[name] : undefined
  if (!task || !name) throw new Refusal(400, 'This is no step on the way to a set.')
  const order = await task.order(call, owner)
  const entry = findPricingEntry(priceCatalog(database), order.price)
  const price = inMillionths(knownPrice(priceOfUnits(entry, unitFirstRate(entry)))) ?? 0
  return { owner, name, task, order, price }
}

async function startJob(call: Call): Promise<Fields> {
  const { store, body, jobs } = call
  const key = findSentText(body.idempotency_key)
  if (!key) throw new Refusal(400, 'A job needs a key of its own.')
  // Searches only this owner's jobs, so the same key under another place or scene starts a job of
  // its own.
  const findRepeated = (owner: StoredRecord) =>
    store.children(setJobKind, owner).find((job) => fieldsOf(job).idempotency_key === key)
  // What was paid for stays, even if it couldn't be ordered any more.
  const before = findRepeated(setOwner(store, body))
  if (before) return shownSetJob(store, before)

  const { owner, name, task, order, price } = await orderedJob(call)
  // orderedJob awaits, so another request with this key can get through between the first search
  // and this one. Nothing awaits from here to jobs.start, which keeps search and creation
  // together.
  const started = store.database.transaction(() => {
    // The same start may have come twice at once.
    const repeated = findRepeated(owner)
    if (repeated) return repeated
    // The price is a number even where none was found, as it falls back to 0. A quote that
    // inMillionths can't read therefore differs from it and is refused.
    if (inMillionths(body.quoted_usd) !== price) {
      throw new Refusal(409, text('The price has changed. Check it again.'))
    }
    if (!owner.universeId) throw notFound('universe')
    const fields: StoredSetJob = { ...order.about, task: name, quote_usd: price, idempotency_key: key }
    const job = store.create(setJobKind, { ...fields }, { parent: owner })
    const work = { universeId: owner.universeId, owner: { kind: owner.kind, id: owner.id }, task: order.task }
    // The job takes the id of the record, by which shownSetJob finds its state later.
    jobs.start(store, setJob(task), work, { id: job.id, price })
    return job
  })
  return shownSetJob(store, started)
}
