/*
 * Runs the generation routes of a shot against a test cloud, from the preview to the finished
 * take. The tests share one signed-in user, film, storyboard and character, and add their own
 * shots to that storyboard. Their order counts: a shot can go on from the one before it, and Ada's
 * pictures change on the way. Previews are held against what is then made and charged, and against
 * the price functions of the Studio.
 */
import { EventEmitter, once } from 'node:events'
import { readFile } from 'node:fs/promises'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { readIdea } from '@/cloud/artists/pictures/idea'
import { smallPicture, startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import type { Shot, Storyboard } from '@/frontend/lib/films/shots/shot'
import type {
  AgentOperation,
  ImageModelCapability,
  ShotGenerationPreview,
  VideoModelCapability,
} from '@/frontend/lib/films/shots/shot-generation'
import { hasSound, resolveTakeChoices, takeSettings } from '@/frontend/lib/films/takes/take-choices'
import { estimateTakePrice, type PricedTake } from '@/frontend/lib/films/takes/take-price'
import { buildPricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import type { PricingCatalog } from '@/frontend/lib/making/pricing/pricing-catalog'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let movie: string
let storyboard: string
let character: string
/**
 * A test sets this to a promise to keep jobs waiting; undefined lets them run.
 */
let holdBack: Promise<unknown> | undefined

beforeAll(async () => {
  // A function rather than the value, so that a job gets what holdBack is when it starts, and not
  // the undefined of this moment.
  cloud = await startTestCloud({ beforeJob: () => holdBack })
  send = await cloud.signIn()
  const universe = `/universes/${await make('/universes', { name: 'Arda' })}`
  character = await make(`${universe}/characters`, { name: 'Ada', occupation: 'Lamplighter' })
  movie = `${universe}/movies/${await make(`${universe}/movies`, { name: 'Film' })}`
  const context = { characters: [{ id: character, name: 'Ada' }] }
  const scene = await make(`${movie}/scenes`, { title: 'Dawn', context })
  const made = await ask<Storyboard>('POST', `${movie}/scenes/${scene}/storyboards`, { name: 'Sequence' })
  storyboard = `${movie}/storyboards/${made.id}`
  await send('PATCH', storyboard, { art_direction: 'Watercolour' })
})
afterAll(() => cloud.close())

/**
 * For routes that answer with the record itself. Those that wrap it in an envelope go through ask.
 */
const make = async (path: string, fields: object) => (await send('POST', path, fields)).body.id as string

async function ask<Data>(method: string, path: string, fields?: object): Promise<Data> {
  const { body } = await send(method, path, fields)
  // A refusal fails the test here and shows the body. Tests that expect a refusal use send
  // instead.
  expect(body).toMatchObject({ success: true })
  return body.data as Data
}

const balance = async () => (await send('GET', '/credits/balance')).body.balance as number

async function newShot(fields: Partial<Shot>) {
  const { id } = await ask<Shot>('POST', `${storyboard}/shots`, fields)
  const path = `${movie}/shots/${id}`
  // Reads the storyboard anew on each call, so takes that were added since are included.
  const takes = async () =>
    (await ask<Storyboard>('GET', storyboard)).shots.find((shot) => shot.id === id)?.media ?? []
  return { id, path, takes }
}

async function ended(operationId: string): Promise<AgentOperation> {
  const read = () => ask<AgentOperation>('GET', `/agent/operations/${operationId}`)
  // Anything but queued or running counts as ended, so a failed operation is returned too and the
  // caller has to check the status.
  await expect.poll(async () => (await read()).status, { timeout: 30_000 }).not.toMatch(/queued|running/)
  return read()
}

const flux = 'blackforestlabs/flux-3.1/fast/text-to-image'
const frame = { media_type: 'image', model: flux, settings: { image_size: 'square' } }

test('a character without a portrait is drawn by the first picture of the gallery', async () => {
  const ada = `${movie.split('/movies')[0]}/characters/${character}`
  const { url } = (await send.upload('/inbox', await smallPicture())).body
  // No portrait has been set so far. A later test sets one, so this one has to run before it.
  await send('PATCH', ada, { gallery_images: [url] })
  const { path } = await newShot({ notes: 'Ada waits.' })
  const preview = await ask<ShotGenerationPreview>('POST', `${path}/generate/preview`, frame)
  expect(preview.image_urls).toEqual([url])
  // The next test expects no pictures, and would find this one if it stayed.
  await send('PATCH', ada, { gallery_images: [] })
})

test('a Frame is made as its preview says, at its price, and waits in the shot as a Take', async () => {
  const shot = await newShot({ notes: 'Wide shot: Ada lifts a lantern.', shot_size: 'close_up' })
  const preview = await ask<ShotGenerationPreview>('POST', `${shot.path}/generate/preview`, frame)
  expect(preview).toMatchObject({ shot_id: shot.id, model: flux, image_urls: [] })
  for (const words of ['Ada lifts a lantern.', 'Framing: close up', 'Style: Watercolour']) {
    expect(preview.prompt).toContain(words)
  }
  // The framing is set to close up, so the words of the notes that say otherwise must be gone.
  expect(preview.prompt).not.toContain('Wide shot')
  const variation = { ...frame, direction_override: 'In the rain.' }
  const varied = await ask<ShotGenerationPreview>('POST', `${shot.path}/generate/preview`, variation)
  // The override is added as a paragraph of its own, and the notes stay.
  expect(varied.prompt).toContain('Ada lifts a lantern.\n\nIn the rain.')

  const before = await balance()
  const { operation_id } = await ask<{ operation_id: string }>('POST', `${shot.path}/generate`, frame)
  expect(await ended(operation_id)).toMatchObject({ status: 'succeeded', progress: 100 })
  // Prices may be fractions, so the difference of two balances is compared up to rounding.
  expect(before - (await balance())).toBeCloseTo(preview.max_cost ?? 0)
  // Taken apart this way, the check also fails if a second take turned up.
  const [take, ...others] = await shot.takes()
  expect([take, others]).toMatchObject([{ role: 'illustration_candidate', status: 'candidate' }, []])

  const asset = (await send('GET', `/media/${take?.media_asset_id}`)).body as MediaAsset
  expect(asset).toMatchObject({
    width: 768,
    height: 768,
    canonical_generation: { purpose: 'generate', model: flux, result_id: asset.id },
  })
  expect(asset.canonical_generation?.actual_cost).toBeCloseTo(preview.max_cost ?? 0)
})

test('what was made for a shot that is gone stays in the library', async () => {
  const shot = await newShot({ notes: 'Rain' })
  const release = new EventEmitter()
  // Set before the request, so that the job can't finish before the shot is deleted. The listener
  // also has to be there before the event, as once misses one that was emitted earlier.
  holdBack = once(release, 'now')
  const { operation_id } = await ask<{ operation_id: string }>('POST', `${shot.path}/generate`, frame)
  await ask('DELETE', shot.path)
  release.emit('now')
  holdBack = undefined
  const { status, result } = await ended(operation_id)
  expect(status).toBe('succeeded')
  // Looked up by its URL, since there is no shot left whose takes could be read.
  const { resolved } = (await send('POST', '/media/resolve', { urls: [result?.url] })).body
  expect(resolved[result?.url ?? '']).toMatchObject({ type: 'image' })
})

test('the pictures that a take is made from are those that its model takes', async () => {
  const { body: uploaded } = await send.upload('/inbox', await smallPicture())
  // From here on Ada has a portrait, which is the one picture counted below where references are
  // sent.
  await send('PUT', `${movie.split('/movies')[0]}/characters/${character}`, { profile_image: uploaded.url })
  const asset = (await send('POST', '/media/resolve', { urls: [uploaded.url] })).body.resolved[uploaded.url]
  const first = await newShot({ notes: 'Ada waits.' })
  // Made right after the first, which makes that one its predecessor, with an approved end frame
  // to go on from.
  const second = await newShot({ notes: 'Ada runs.', continuity_mode: 'chain_from_previous', duration: 5 })
  await ask('POST', `${first.path}/media`, {
    media_asset_id: asset.id,
    role: 'end_frame',
    status: 'approved',
  })
  const sent = async (media_type: string, model: string, settings: object = {}) => {
    const request = { media_type, model, settings }
    const preview = await ask<ShotGenerationPreview>('POST', `${second.path}/generate/preview`, request)
    // Together these tell which way the pictures went: as the start image or as references.
    return [preview.model, preview.start_image, preview.image_urls?.length]
  }
  const url = asset.canonical_url
  // With a picture to go by, the text-to-image model is exchanged for its editing counterpart.
  expect(await sent('image', flux)).toEqual([flux.replace('text-to-image', 'edit-image'), undefined, 1])
  expect(await sent('video', 'kling-v4')).toEqual(['kling-v4', url, 0])
  // The same model takes the start image by default, and the references instead if its input mode
  // says so.
  const seedance = 'bytedance/seedance-2.5/image-to-video'
  expect(await sent('video', seedance)).toEqual([seedance, url, 0])
  expect(await sent('video', seedance, { input_mode: 'references' })).toEqual([seedance, undefined, 1])
})

test('the service asks what the Studio shows, whatever is made and from whatever', async () => {
  const { entries } = (await send('GET', '/ai/pricing-catalog')).body as PricingCatalog
  const catalog = buildPricingCatalogMap(entries)
  const models = async <Model>(medium: string) =>
    (await send('GET', `/ai/${medium}-model-capabilities`)).body.models as Model[]
  const film = new File([await readFile('test/media/row-at-dusk.mp4')], 'a.mp4', { type: 'video/mp4' })
  const assetOf = async (file: File) => {
    const { url } = (await send.upload('/inbox', file)).body
    return (await send('POST', '/media/resolve', { urls: [url] })).body.resolved[url] as MediaAsset
  }
  const clip = await assetOf(film)
  const picture = await assetOf(await smallPicture())
  // Empty references keep Ada's portrait out, so the number of pictures is known: none for the
  // plain shot, two frames for the framed one.
  const plain = await newShot({ notes: 'Rain', references: [] })
  const framed = await newShot({ notes: 'Rain', references: [] })
  const attach = (media_asset_id: string, role: string) =>
    ask('POST', `${framed.path}/media`, { media_asset_id, role, status: 'approved' })
  // This approved clip is what continue_clip goes on from.
  await attach(clip.id, 'clip_candidate')
  await attach(picture.id, 'start_frame')
  await attach(picture.id, 'end_frame')

  const compare = async (shot: typeof plain, take: PricedTake, settings: object) => {
    const request = { media_type: take.mediaType, model: take.model, settings }
    const { max_cost } = await ask<ShotGenerationPreview>('POST', `${shot.path}/generate/preview`, request)
    // The request stands on both sides so that a failure shows which of the many combinations it
    // was.
    expect([request, max_cost]).toEqual([request, estimateTakePrice(catalog, take)])
  }
  for (const { model } of await models<ImageModelCapability>('image')) {
    await compare(plain, { mediaType: 'image', model, pictures: 0 }, {})
  }
  const videoModels = await models<VideoModelCapability>('video')
  // What was chosen for one model is still stored when another one is.
  const resolutions = new Set(['', ...videoModels.flatMap((capability) => capability.resolutions ?? [])])
  // The shortest length of a model is one that it can make, whereas a fixed length might be
  // refused.
  for (const { model, min_duration_sec: duration } of videoModels) {
    for (const generation_resolution of resolutions) {
      for (const generation_tier of ['standard', 'pro'] as const) {
        const stored = { generation_model: model, generation_resolution, generation_tier }
        // Sound goes along with the tier, so it is tried both on and off without doubling the
        // runs.
        const local = { generation_audio_enabled: generation_tier === 'pro' }
        const sources = { shot: { duration }, local, stored, videoModels, imageModels: [], references: [] }
        // The settings that are sent come from the same choices as the expected price, so a stored
        // resolution is resolved once for both.
        const choices = resolveTakeChoices({ ...sources, target: 'video' })
        const take = { ...choices, mediaType: 'video', hasSound: hasSound(choices) } as const
        const settings = takeSettings(choices)
        await compare(plain, { ...take, pictures: 0 }, settings)
        await compare(framed, { ...take, pictures: 2 }, settings)
        if (!choices.isSeedanceClip) continue
        // A clip that is continued counts by its seconds, and the two frames no longer count as
        // pictures.
        const continued = { seconds: clip.duration }
        await compare(
          framed,
          { ...take, pictures: 0, continued },
          { ...settings, input_mode: 'continue_clip' },
        )
      }
    }
  }
})

test.each([
  ['nothing to show', {}, frame, 'Describe what happens'],
  [
    'a length that the model lacks',
    { notes: 'Rain', duration: 4.5 },
    { media_type: 'video', model: 'kling-v4' },
    'whole-second',
  ],
  [
    'no clip to go on from',
    { notes: 'Rain', duration: 5 },
    {
      media_type: 'video',
      model: 'bytedance/seedance-2.5/image-to-video',
      settings: { input_mode: 'continue_clip' },
    },
    'Approve a Clip',
  ],
])('%s is refused before anything is charged', async (_name, fields, request, reason) => {
  const shot = await newShot(fields)
  const before = await balance()
  // Both have to refuse, as generate can be called without a preview.
  for (const path of ['generate/preview', 'generate']) {
    const { status, body } = await send('POST', `${shot.path}/${path}`, request)
    expect([status, body.message]).toEqual([422, expect.stringContaining(reason)])
  }
  expect(await balance()).toBe(before)
})

test('a Shot goes by what the script last said, until it says otherwise', async () => {
  const hours: string[] = []
  const shown: boolean[] = []
  // The first has a heading of its own, so those of shots that earlier tests left in the
  // storyboard have no say.
  for (const notes of [
    'INT. OLD MILL - NIGHT. Ada climbs a stair.',
    'She reads.',
    'She reads on. The sun rises at dawn.',
    'EXT. HARBOUR - DAY\nAda waits.',
    'She waves.',
    'The sea is calm.',
  ]) {
    const { path } = await newShot({ notes })
    const { prompt } = await ask<ShotGenerationPreview>('POST', `${path}/generate/preview`, frame)
    hours.push(readIdea(prompt ?? '', 1, 0).hour)
    shown.push(/Shows: Ada$/m.test(prompt ?? ''))
  }
  // The hour of a heading carries over to shots without one. The third says dawn itself, and the
  // new heading of the fourth sets day for the rest.
  expect(hours).toEqual(['night', 'night', 'dawn', 'day', 'day', 'day'])
  // "She" is Ada, who is named herself in two of them.
  expect(shown).toEqual([false, true, true, false, true, false])
})
