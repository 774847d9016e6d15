/*
 * Drives the export of Cuts through the HTTP interface of a test cloud, from the quote to the
 * finished file. The tests share one cloud, one signed-in person and one film, and each makes its
 * own Cuts. A shared gate holds export jobs back, so that a test can look at the queue or edit a
 * Cut while exports wait. Covered are ordering and charging, the refusals, and how used minutes
 * carry over to a larger plan.
 */
import { EventEmitter, once } from 'node:events'
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { measureFilm } from '@/cloud/artists/describe-media'
import { smallPicture, startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import { newTestFilm } from '@/cloud/test-film'
import type { FinalCutLineage } from '@/frontend/lib/films/compositions/final-cut-lineage'
import type { Cut, CutData } from '@/frontend/lib/films/cut-document/cut-types'
import type { CutExportQuote, CutExportStatus } from '@/frontend/lib/films/cut-exports/cut-export'
import type { FinalCut } from '@/frontend/lib/films/cuts/use-final-cuts'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let film: Awaited<ReturnType<typeof newTestFilm>>
let clip: { id: string; url: string }
/** Holds exports back until a test lets them go. */
let gate: Promise<unknown> | undefined

beforeAll(async () => {
  // The callback reads the variable whenever a job is about to run, so a test can set the gate
  // long after the cloud has started.
  cloud = await startTestCloud({ beforeJob: ({ kind }) => (kind === 'cut_export' ? gate : undefined) })
  send = await cloud.signIn()
  film = await newTestFilm(send, { Dawn: ['Gate'] })
  clip = await film.approve('Gate')
})
afterAll(() => cloud.close())

const format = { id: 'small', name: 'small', aspectRatio: 16 / 9, width: 320, height: 180, description: '' }
const request = { format, settings: { format: 'mp4', codec: 'h264', quality: 'draft' } }

const stored = (url: string) => join(cloud.dataFolder, 'media', url)

/**
 * Points all media of a Cut at another file and leaves the timeline alone.
 */
const playing = (url: string) => (data: CutData) => ({
  media: data.media.map((entry) => ({ ...entry, url })),
})

/**
 * Assembles a Cut that plays the approved clip twice, then saves it with the change applied. The
 * change is spread over the data, so it replaces just the keys it returns. The save expects
 * version 1, that of a newly assembled Cut.
 */
async function newCut(change: (data: CutData) => object = (data) => data) {
  const { movie, ask } = film
  const { data: made } = await ask<{ data: { id: string } }>('POST', `${movie}/cuts/assemble`, {
    name: 'Dusk / Dawn',
    media_urls: [clip.url, clip.url],
  })
  const path = `${movie}/cuts/${made.id}`
  const { data } = await ask<Cut>('GET', path)
  const cut = await ask<Cut>('PUT', path, { data: { ...data, ...change(data) }, expected_version: 1 })
  return { path, cut }
}

test('an export becomes a final cut of the Cut as it was, and is charged once', async () => {
  const { ask, movie } = film
  const { path, cut } = await newCut()
  const quote = await ask<CutExportQuote>('POST', `${path}/export/quote`, request)
  expect(quote).toMatchObject({ cost_usd: 0, cut_version: cut.version, seconds: 6, multiplier: 1 })

  const held = new EventEmitter()
  // The listener must exist before the event is emitted, so the gate is set up ahead of the first
  // order.
  gate = once(held, 'open')
  const start = (more: object) =>
    send('POST', `${path}/export`, {
      ...request,
      idempotency_key: 'one',
      expected_cut_version: cut.version,
      max_credit_cost_usd: 0,
      ...more,
    })
  // An outdated version is refused, and the refusal doesn't use up the key: the next order
  // succeeds with the same one.
  expect((await start({ expected_cut_version: cut.version - 1 })).status).toBe(409)
  const { body: started } = await start({})
  expect(started).toMatchObject({ expected_filename: 'Dusk Dawn.mp4' })
  // Repeating a key gives back the export already started. A new key, as in the next order, starts
  // another.
  expect((await start({})).body.export_id).toBe(started.export_id)
  const next = await start({ idempotency_key: 'two' })

  const status = (id = '') => ask<CutExportStatus>('GET', `${path}/export/status?export_id=${id}`)
  expect(await status(next.body.export_id)).toMatchObject({ status: 'queued', queue_position: 1 })
  // Empties the timeline while both exports wait. The film must still last 6 seconds, which shows
  // that exports use the Cut as it was when ordered.
  await ask('PUT', path, { data: { ...cut.data, timeline: { tracks: [] } }, expected_version: cut.version })
  held.emit('open')
  // Waits for the second export. The first stood ahead of it in the queue, so its final cut is
  // read right after.
  await expect
    .poll(() => status(next.body.export_id), { timeout: 60_000 })
    .toMatchObject({ status: 'complete' })
  expect((await send('GET', `${path}/export/status`)).status).toBe(404)

  const { final_cut_id: id } = await status(started.export_id)
  const finalCut = await ask<FinalCut>('GET', `${movie}/final-cuts/${id}`)
  expect(finalCut).toMatchObject({ name: 'Dusk / Dawn', export_settings: { resolution: '320x180' } })
  expect(existsSync(stored(finalCut.thumbnail))).toBe(true)
  // Rounded, since the length of an encoded film can differ from 6 seconds by a fraction.
  const { duration, width } = await measureFilm(stored(finalCut.file_url))
  expect([Math.round(duration ?? 0), width]).toEqual([6, 320])
  // For a universe path such as /universes/u1 the split gives "", "universes" and "u1", so index 2
  // is the id.
  const { assets } = await ask<{ assets: object[] }>(
    'GET',
    `/media?universe_id=${film.universe.split('/')[2]}`,
  )
  const owner = { entity_type: 'finalCut', entity_name: 'Dusk / Dawn' }
  expect(assets).toContainEqual(expect.objectContaining({ ...owner, canonical_url: finalCut.file_url }))
  const lineage = await ask<FinalCutLineage>('GET', `${movie}/final-cut-lineage/${id}`)
  // The lineage keeps the exported version and tells that the Cut has been edited since.
  expect(lineage.cut).toMatchObject({ id: cut.id, version: cut.version, still_current: false })

  const later = await ask<CutExportQuote>('POST', `${path}/export/quote`, request)
  // Two exports of 6 seconds make 12. The repeated order with key "one" would have made it 18 had
  // it been counted.
  expect(quote.remaining_seconds - later.remaining_seconds).toBe(12)
}, 90_000)

test('only whole Cuts of the person’s own files become films', async () => {
  const { body: picture } = await send.upload('/inbox', await smallPicture())
  const bob = await cloud.signIn('bob@example.com')
  const { body: bobs } = await bob.upload('/inbox', await smallPicture())
  // Each row holds a change to the Cut, fields that override the order, and the sentence expected.
  // A file of another account gets the same answer as one that doesn't exist.
  const refusals: [(data: CutData) => object, object, RegExp][] = [
    [() => ({ timeline: {} }), {}, /Add a visible video clip/],
    [playing(bobs.url), {}, /missing source/],
    [playing('file:///etc/passwd'), {}, /missing source/],
    [playing(picture.url), {}, /Still pictures/],
    [(data) => data, { format: { ...format, width: 1e9 } }, /No film can be made/],
    [(data) => data, { format: { ...format, height: '180' } }, /No film can be made/],
  ]
  for (const [change, more, sentence] of refusals) {
    const { path, cut } = await newCut(change)
    // The key can be the same each time, because each order concerns a new Cut and is refused.
    const order = { ...request, idempotency_key: 'k', expected_cut_version: cut.version, ...more }
    const { status, body } = await send('POST', `${path}/export`, order)
    expect([status, body.message ?? body.error]).toEqual([422, expect.stringMatching(sentence)])
  }
})

test('what was paid with credits takes nothing of a larger plan’s minutes', async () => {
  // This promise never settles, so no export finishes here. The minutes must therefore count from
  // the moment of the order.
  gate = new Promise(() => {})
  const eve = await cloud.signIn('eve@example.com')
  await eve('POST', '/billing/storage/checkout-session', { plan_id: 'creator' })
  const evesFilm = await newTestFilm(eve, { Dusk: ['Tower'] })
  const { url } = await evesFilm.approve('Tower')
  const { data: made } = await evesFilm.ask<{ data: { id: string } }>(
    'POST',
    `${evesFilm.movie}/cuts/assemble`,
    { name: 'Dusk', media_urls: [url] },
  )
  const path = `${evesFilm.movie}/cuts/${made.id}`
  const { version } = await evesFilm.ask<Cut>('GET', path)
  const huge = { format: { ...format, width: 8192, height: 8192 }, settings: { quality: 'high' } }
  // Asked anew before each order, since the remaining minutes shrink and the price must match what
  // the order agrees to pay.
  const quote = () => evesFilm.ask<CutExportQuote>('POST', `${path}/export/quote`, huge)
  let number = 0
  // Orders until the plan's minutes are used up. Each order gets its own key; with a repeated one
  // nothing more would be used and the loop wouldn't end.
  while ((await quote()).remaining_seconds > 0) {
    const { cost_usd: cost } = await quote()
    const order = { idempotency_key: `${(number += 1)}`, expected_cut_version: version }
    await evesFilm.ask('POST', `${path}/export`, { ...huge, ...order, max_credit_cost_usd: cost })
  }
  await eve('POST', '/billing/storage/change-plan', { plan_id: 'pro' })
  // 18,000 less 10,800 leaves 7,200 seconds counted as used. Whatever the last order needed beyond
  // the smaller plan was paid with credits and must not lower the larger allowance.
  expect(await quote()).toMatchObject({ allowance_seconds: 18_000, remaining_seconds: 10_800 })
})
