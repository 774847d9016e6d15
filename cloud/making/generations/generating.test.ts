/*
 * Drives the making of pictures, clips, sounds, models and texts through a running test cloud, and
 * checks answers, files, history and credits together. One cloud, one universe and one character
 * serve the whole run, so what a test leaves in a gallery, the inbox or the balance is still there
 * for those after it. Tests therefore compare the balance before and after instead of expecting a
 * fixed sum, and some compare a gallery or the inbox as a whole.
 */
import { join } from 'node:path'
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { measureFilm } from '@/cloud/artists/describe-media'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import { MUSIC_MODEL } from '@/frontend/lib/making/models/audio-models'

/** A busy machine takes long to draw a clip. */
const patience = 60_000

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universeId: string
let character: string

/**
 * While this is true, `beforeJob` hands out a promise that never settles, so a job can be
 * cancelled or cut off midway. Setting it back to false lets later jobs through, but doesn't free
 * those already held.
 */
let isHeldBack = false

beforeAll(async () => {
  cloud = await startTestCloud({ beforeJob: () => isHeldBack && new Promise(() => undefined) })
  send = await cloud.signIn()
  universeId = (await send('POST', '/universes', { name: 'Arda' })).body.id
  character = (await send('POST', `/universes/${universeId}/characters`, { name: 'Ada' })).body.id
})
afterAll(() => cloud.close())

const read = async (path: string) => (await send('GET', path)).body
const balance = async () => (await read('/credits/balance')).balance as number

/**
 * Result addresses lack the `/api` prefix, so it is added here. The session cookie goes along by
 * hand because this fetch bypasses `send`.
 */
async function file(url: string): Promise<Buffer> {
  const answer = await fetch(`${cloud.origin}/api${url}`, { headers: { cookie: send.cookie } })
  return Buffer.from(await answer.arrayBuffer())
}

async function asset(url: string) {
  const { resolved } = (await send('POST', '/media/resolve', { urls: [url] })).body
  return read(`/media/${resolved[url].id}`)
}

const flux = {
  prompt: 'Context — place:\nA port.\n\nUser intent:\nA harbour at dawn. Fog.',
  model: 'blackforestlabs/flux-3.1/fast/text-to-image',
  settings: {
    num_images: 2,
    output_format: 'jpeg',
    resolution: '1k',
    image_size: { width: 128, height: 96 },
  },
}

/**
 * Takes prompt and size from `flux`, but orders one picture. The cap of 1 lies far above the use,
 * which stays under 0.05, so the charge follows the use unless a test lowers the cap.
 */
const gptImage = {
  ...flux,
  model: 'openai/gpt-image-2.6/flare/text-to-image',
  settings: { ...flux.settings, num_images: 1, quality: 'max', max_cost_usd: 1 },
}

/**
 * Expects success, so a refusal fails here with the whole answer in view. Tests that want a
 * refusal call `send` themselves. A `universeId` in the body would win, as the body is spread
 * last.
 */
const generate = async (path: string, body: object) => {
  const answer = await send('POST', `/ai/${path}`, { universeId, ...body })
  expect(answer).toMatchObject({ status: 200 })
  return answer.body
}

test('pictures stand in library and history when the answer comes, at the price that was shown', async () => {
  const before = await balance()
  const { urls, usage, generationId } = await generate('generate-image', {
    ...flux,
    promptTemplateKey: 'preset:dawn',
  })
  expect([urls.length, usage.cost]).toEqual([2, 0.048])
  // `toBeCloseTo` allows for the rounding of a floating-point subtraction; without a second
  // argument it accepts a difference below 0.005.
  expect(before - (await balance())).toBeCloseTo(0.048)

  const { width, height, format } = await sharp(await file(urls[0])).metadata()
  expect([format, width, height]).toEqual(['jpeg', 128, 96])
  expect(await read(`/ai/generations/${generationId}`)).toMatchObject({
    operation: 'image_generation',
    status: 'completed',
    result_urls: urls,
    cost: 0.048,
  })
  expect((await read('/ai/generations?promptTemplateKey=preset:dawn')).totalCount).toBe(1)
  expect(await asset(urls[0])).toMatchObject({
    universe_id: universeId,
    source: 'generated',
    generation: { model: flux.model },
  })
  // Nobody is offered a deleted picture once more.
  await send('DELETE', '/upload', { filePath: urls[0] })
  expect(await read(`/ai/generations/${generationId}`)).toMatchObject({
    result_urls: [urls[1]],
    result_url: urls[1],
  })
})

test('models with a cap charge what they used', async () => {
  const { usage } = await generate('generate-image', gptImage)
  const settings = { ...gptImage.settings, max_cost_usd: 0.01 }
  const capped = await generate('generate-image', { ...gptImage, settings })
  expect(usage.cost).toBeGreaterThan(0.01)
  expect(usage.cost).toBeLessThan(0.05)
  expect(usage.totalTokenCount).toBe(usage.promptTokenCount + usage.candidatesTokenCount)
  expect(capped.usage.cost).toBe(0.01)
})

test('a picture is enlarged, and becomes a model that its character shows', async () => {
  const { urls } = await generate('generate-image', gptImage)
  const source = await asset(urls[0])
  // This address has the `/api` prefix and a query, unlike the one in the answer. The parent
  // checked below shows that both lead to the same library entry.
  const upscaled = await generate('upscale-image', { image_url: `/api${urls[0]}?v=2`, upscale_factor: 1.5 })
  const { width } = await sharp(await file(upscaled.urls[0])).metadata()
  expect(width).toBe(source.width * 1.5)
  expect(await asset(upscaled.urls[0])).toMatchObject({ parent_media_id: source.id })

  const model = { entityType: 'character', entityId: character, imageUrl: urls[0], settings: {} }
  const { url } = await generate('generate-3d-model', { ...model, model: 'tripo/v3.5/image-to-model' })
  // A binary glTF file begins with these four bytes, so this tells a model from an error page or a
  // JSON answer.
  expect((await file(url)).subarray(0, 4).toString()).toBe('glTF')
  // Else nobody could rig it.
  expect(await asset(url)).toMatchObject({ parent_media_id: null })
  expect((await read(`/universes/${universeId}/characters/${character}`)).gallery_3d).toMatchObject([
    { url, source: 'generated', thumbnail_url: expect.any(String) },
  ])
})

/**
 * Measures the file on disk and not the answer: a result address is also the path below `media` in
 * the data folder.
 */
const seconds = async (url: string) => (await measureFilm(join(cloud.dataFolder, 'media', url))).duration

/** Waits for a clip, and gives its address. */
async function finished({ generationId }: { generationId: string }): Promise<string> {
  const follow = () => read(`/ai/generations/${generationId}`)
  // Polls until the status is `completed`. A generation that fails or is cancelled doesn't get
  // there, so it shows as a timeout after `patience`.
  await expect.poll(async () => (await follow()).status, { timeout: patience }).toBe('completed')
  return (await follow()).result_urls[0]
}

// The clip of 3 seconds made first is the source of every later step. Three of them ask for 10 or
// 30 seconds, and the expected prices and lengths show that the source's own 3 seconds count
// instead.
test('a clip is followed to its end, speaks, gets a sound of its length, and is edited at its price', async () => {
  const settings = { duration: 3, resolution: '144p', generate_audio: false, aspect_ratio: '9:16' }
  const clip = { prompt: 'Rain on the Row', model: 'kling-v4', settings, trackProgress: true }
  const started = await generate('generate-video', clip)
  expect(started).toMatchObject({ status: 'generating', requestId: expect.any(String) })
  expect(started.usage.cost).toBeCloseTo(3 * 0.084 * 1.2)
  const url = await finished(started)
  expect(await seconds(url)).toBeCloseTo(3)
  const source = await asset(url)
  // 144p gives the shorter side and 9:16 the other: 144 × 16 / 9 = 256.
  expect([source.width, source.height]).toEqual([144, 256])

  const spoken = await generate('generate-video', {
    model: 'kwaivgi/kling-lip-sync',
    duration: 30,
    settings: { video_url: url, text: 'Is anyone there?' },
  })
  // 3 seconds come to 0.0504; the 30 that were asked for would come to 0.504.
  expect(spoken.usage.cost).toBeCloseTo(3 * 0.014 * 1.2)
  expect(await asset(spoken.videoUrl)).toMatchObject({ type: 'video', parent_media_id: source.id })

  const sound = await generate('generate-audio', {
    model: 'mirelo-ai/sfx2.0/video-to-audio',
    text: 'Rain',
    settings: { video_url: url, duration: 10 },
  })
  expect(await seconds(sound.audioUrl)).toBeCloseTo(3, 0)
  expect(sound.usage.cost).toBeCloseTo(3 * 0.012, 2)

  // The order names no shape, so the result keeps the 9:16 of its source, 180 × 320. The price is
  // (3 + 3) × 0.126 × 1.2 = 0.9072, although 30 seconds were asked for.
  const edited = await generate('generate-video', {
    model: 'kling/v4/video-to-video/edit',
    prompt: 'Make it night',
    settings: { video_url: url, duration: 30, resolution: '180p' },
    trackProgress: true,
  })
  // Set aside from the start: nobody needs credits for a longer film than theirs.
  expect(edited.usage.cost).toBeCloseTo((3 + 3) * 0.126 * 1.2)
  expect(await asset(await finished(edited))).toMatchObject({ width: 180, height: 320 })

  // A new clip after another has the length and shape that were chosen, also when it is told in shots.
  const shots = [{ prompt: 'Make it snow', duration: '4' }]
  // Here the source is a reference and not a film to change, so the order decides: 1:1 at 144p
  // gives 144 × 144, and 4 seconds stay 4 although the source has 3.
  const guided = await generate('generate-video', {
    model: 'kling/v4/reference-to-video',
    aspect_ratio: '1:1',
    settings: { video_urls: [url], duration: 4, resolution: '144p', multi_prompt: shots },
  })
  expect(await asset(guided.videoUrl)).toMatchObject({ width: 144, height: 144 })
  expect(await seconds(guided.videoUrl)).toBeCloseTo(4, 1)
}, 120_000)

test('results join the gallery that they are meant for, and tell a text what they show', async () => {
  const home = { entityType: 'character', entityId: character, purpose: 'gallery' }
  const ordered = { ...home, purpose: 'scene', result_places: { galleries: [character] } }
  const { urls } = await generate('generate-image', { ...gptImage, ...ordered })
  // The page that waits for it puts it there, too.
  const path = `/universes/${universeId}/characters/${character}/media/gallery`
  // Adding the same address twice must succeed and still leave one entry, since the whole gallery
  // is compared with that one address below.
  expect((await send('POST', path, { url: urls[0], media_type: 'image' })).status).toBeLessThan(300)
  const speech = { model: 'minimax/speech-2.8-hd', text: 'Ahoy', settings: {}, ...home }
  // Answers in a chat are spoken without a kind.
  await generate('generate-audio', speech)
  // Just this order names its kind, so it alone is expected in `gallery_audios`, although both
  // carry the same purpose.
  const { audioUrl } = await generate('generate-audio', { ...speech, audioType: 'speech' })
  const ada = await read(`/universes/${universeId}/characters/${character}`)
  expect(ada).toMatchObject({ gallery_images: urls, gallery_audios: [audioUrl] })

  const ask = (imageInput: string[]) =>
    generate('generate-text', { type: 'content', context: 'Describe this picture', imageInput })
  const edit = { ...gptImage, model: 'openai/gpt-image-2.6/flare/edit', prompt: 'Make it night' }
  const night = await generate('generate-image', {
    ...edit,
    settings: { ...edit.settings, image_urls: urls },
  })
  // The edit's own prompt says "Make it night", yet the expected answer is the user intent from
  // the prompt of the picture it was made from.
  expect((await ask(night.urls)).text).toBe('A harbour at dawn. Fog.')
  const form = new File([new Uint8Array(await file(urls[0]))], 'found.png', { type: 'image/png' })
  const { url } = (await send.upload('/inbox', form)).body
  expect((await ask([url])).text).toMatch(/can be seen\.|nobody in it\./)
  // The next test compares the whole inbox with its own picture, so this upload must be gone by
  // then.
  await send('DELETE', '/upload', { filePath: url })
})

test('a picture for what isn’t there yet waits in the inbox', async () => {
  const { urls } = await generate('generate-image', { ...gptImage, entityType: 'inbox' })
  const inbox = (await read('/inbox')).items.map((item: { canonical_url: string }) => item.canonical_url)
  expect(inbox).toEqual(urls)
})

test('a restart takes up what was under way, but nothing that was cancelled', async () => {
  const before = await balance()
  // Both orders below are held, so neither can end before the restart. The first isn't awaited,
  // because waiting for a held job would stall the test here.
  isHeldBack = true
  // Its answer is lost with the connection.
  void send('POST', '/ai/generate-image', { ...gptImage, universeId }).catch(() => undefined)
  const clip = { prompt: 'Rain', model: 'kling-v4', settings: { duration: 30 }, trackProgress: true }
  const { generationId, requestId } = await generate('generate-video', clip)
  expect(await balance()).toBeLessThan(before)
  await send('POST', '/ai/cancel-video', { requestId, model: 'kling-v4' })
  expect((await read(`/ai/generations/${generationId}`)).status).toBe('canceled')
  // Must come before the restart, or the picture's job would be held again when it is taken up.
  isHeldBack = false
  await cloud.restart()
  const latest = async () => (await read('/ai/generations?pageSize=2')).generations
  const statuses = async () => (await latest()).map(({ status }: { status: string }) => status)
  // Newest first: the clip was ordered last and stays cancelled, while the picture is finished
  // after the restart.
  await expect.poll(statuses, { timeout: patience }).toEqual(['canceled', 'completed'])
  const [, { cost, result_url: url }] = await latest()
  // The difference is the picture's cost alone, so the credits set aside for the clip have come
  // back.
  expect(before - (await balance())).toBeCloseTo(cost)
  expect(await asset(url)).toMatchObject({ universe_id: universeId })
})

test('what comes again with its key is the first order, whatever became of it, and is paid once', async () => {
  const before = await balance()
  const order = { ...gptImage, universeId, idempotency_key: crypto.randomUUID() }
  const ask = (fields: object) => send('POST', '/ai/generate-image', { ...order, ...fields })
  const dearest = { ...order.settings, max_cost_usd: 50 }
  // Refused for want of credits, which leaves the key free: the next line orders with the same one
  // and succeeds.
  expect((await ask({ settings: dearest })).status).toBe(402)
  // Sent together, so the second can arrive while the first is still at work. Both must get one
  // answer, for one charge.
  const [first, atOnce] = await Promise.all([ask({}), ask({})])
  // What it was made for may be gone by now.
  const later = await ask({ universeId: 'gone' })
  expect([atOnce.body, later.body]).toEqual([first.body, first.body])
  expect(first.body.generationId).toBe(order.idempotency_key)
  expect(before - (await balance())).toBeCloseTo(first.body.usage.cost)

  const canceled = { idempotency_key: crypto.randomUUID(), trackProgress: true }
  isHeldBack = true
  await ask(canceled)
  await send('POST', '/ai/cancel-video', { requestId: canceled.idempotency_key })
  isHeldBack = false
  // The key belongs to a cancelled order, so asking again is refused instead of starting the work
  // anew.
  expect((await ask({ ...canceled, trackProgress: false })).status).toBe(422)
  expect((await ask({ idempotency_key: crypto.randomUUID() })).body.urls).not.toEqual(first.body.urls)

  const other = await cloud.signIn('bo@example.com')
  expect((await other('POST', '/ai/generate-image', { ...order, universeId: '' })).status).toBe(409)
  expect((await ask({ idempotency_key: 'mine' })).status).toBe(400)
})

test('a designed voice is saved, given to its character, and speaks', async () => {
  const voice = await generate('generate-audio', {
    model: 'fal-ai/minimax/voice-design',
    text: 'A deep, tired old voice',
    entityType: 'character',
    entityId: character,
    settings: { preview_text: 'Good evening.', voice_name: 'Keeper' },
  })
  expect(voice.previewUrl).toMatch(/^\/voices\//)
  expect((await read('/user/custom-voices')).customVoices).toMatchObject([
    { name: 'Keeper', voice_id: voice.voiceId, provider: 'minimax', preview_url: voice.previewUrl },
  ])
  expect((await read(`/universes/${universeId}/characters/${character}`)).voice_id).toBe(voice.voiceId)

  const words = { model: 'minimax/speech-2.8-hd', text: 'The lamp is lit.', settings: {} }
  const { audioUrl } = await generate('generate-audio', {
    ...words,
    settings: { voice_id: voice.voiceId },
  })
  expect(await seconds(audioUrl)).toBeGreaterThan(0.5)
  // Nobody has to choose it again for them.
  const own = await generate('generate-audio', { ...words, entityType: 'character', entityId: character })
  const other = await generate('generate-audio', words)
  // The same text in the same voice must give identical bytes, which shows that the character's
  // saved voice was used without being named. The order without a character must sound different.
  expect(await file(own.audioUrl)).toEqual(await file(audioUrl))
  expect(await file(other.audioUrl)).not.toEqual(await file(audioUrl))
})

test('a text needs little more than what it is about', async () => {
  const told = { context: 'Tove lights the lamps of the Row.' }
  const { text, usage, generationId } = await generate('generate-text', told)
  expect(text).toContain('Tove')
  expect(usage).toMatchObject({ model: 'gpt-6-luna', promptTokenCount: 9 })
  // Whoever has lost the answer finds it by its key.
  expect((await read(`/ai/generations/${generationId}`)).text).toBe(text)
})

// Each row holds a path, a body and a part of the expected sentence. Negative numbers are among
// them because a price reckoned from them could fall below zero.
test.each([
  ['generate-image', { ...flux, prompt: ' ' }, 'Say what the picture should show.'],
  ['generate-image', { ...flux, model: 'gone/model' }, 'There is no price for these settings.'],
  [
    'generate-image',
    { ...flux, settings: { ...flux.settings, image_urls: ['https://elsewhere.example/a.png'] } },
    'Files from elsewhere can’t be used.',
  ],
  [
    'generate-image',
    { ...flux, settings: { image_urls: ['/images/other/a.png'] } },
    'A chosen file is gone.',
  ],
  ['upscale-image', { image_url: '' }, 'Choose a source image to upscale.'],
  ['generate-audio', { text: 'こんばんは' }, 'only read texts in Latin letters'],
  [
    'generate-audio',
    { model: MUSIC_MODEL, settings: { prompt: 'Slow', lyrics: '[Verse]\nСнег идёт' } },
    'only read texts in Latin letters',
  ],
  ['generate-video', { model: 'veed/subtitles', settings: {} }, 'Choose a source video first.'],
  ['generate-text', { type: 'name' }, 'Say what the text is about.'],
  ['generate-text', { context: 'Rain', maxTokens: -1e9 }, 'There is no price for these settings.'],
  [
    'generate-video',
    { model: 'kwaivgi/kling-lip-sync', duration: -1e9 },
    'There is no price for these settings.',
  ],
])('%s refuses %j before anything is charged', async (path, body, sentence) => {
  const before = await balance()
  const answer = await send('POST', `/ai/${path}`, body)
  expect(answer).toMatchObject({ status: 422, body: { error: expect.stringContaining(sentence) } })
  expect(await balance()).toBe(before)
})
