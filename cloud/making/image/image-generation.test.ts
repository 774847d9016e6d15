/*
 * Checks what image generation decides before anything is drawn: shape, prompt, style, references,
 * and whether the pictures that are sent get changed or take part in a new one. One test cloud
 * serves all the tests. Its hook copies the task of a starting job into the shared `ordered` and
 * then throws, so the tests send real requests but get no picture. They read the decision from
 * `ordered`, which holds the latest order alone, so orders have to follow one another.
 */
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { shapesText } from '@/cloud/artists/pictures/references/kept-shapes'
import type { Render } from '@/cloud/artists/pictures/render/scene'
import { Refusal } from '@/cloud/records/refusal'
import { smallPicture, startTestCloud, type TestCloud } from '@/cloud/test-cloud'

let cloud: TestCloud
let ordered: object = {}

beforeAll(async () => {
  cloud = await startTestCloud({
    beforeJob({ task }) {
      // The job's task wraps the whole order, with model, price and places. What the generator
      // decided, such as size and references, is the inner `task`.
      ordered = (task as { task: object }).task
      throw new Refusal(422, 'Nothing needs to be drawn.')
    },
  })
})
afterAll(() => cloud.close())

test('a character alone gets an upright picture, unless another shape is chosen', async () => {
  const send = await cloud.signIn()
  const { id: universeId } = (await send('POST', '/universes', { name: 'Arda' })).body
  const [ada, bo] = await Promise.all(
    ['Ada', 'Bo'].map(
      async (name) => (await send('POST', `/universes/${universeId}/characters`, { name })).body.id,
    ),
  )
  const sizes = []
  // Sent in a loop and not with `Promise.all`, as above, because each order overwrites `ordered`
  // and its size has to be read first.
  for (const [entityId, prompt, aspect_ratio] of [
    [ada, 'Ada in the forest', 'auto'],
    [bo, 'Portrait', '16:9'],
    [ada, 'Ada plays with Bo', 'auto'],
  ]) {
    await send('POST', '/ai/generate-image', {
      universeId,
      entityType: 'character',
      entityId,
      prompt,
      model: 'google/nano-banana-3',
      settings: { resolution: '1K', aspect_ratio },
    })
    const { width, height } = ordered as { width: number; height: number }
    sizes.push(width < height)
  }
  // Ada alone with no shape gets 3:4, so the width is below the height. Bo is alone, too, but the
  // chosen 16:9 wins over that. Ada with Bo is no portrait of one character, so the upright shape
  // isn't used.
  expect(sizes).toEqual([true, false, false])
})

test('pictures of a cast take part in the new picture of a panel, whose own picture can still be changed', async () => {
  const send = await cloud.signIn()
  const make = async (path: string, fields: object) => (await send('POST', path, fields)).body.id as string
  const universeId = await make('/universes', { name: 'Arda' })
  const projectId = await make(`/universes/${universeId}/books`, { name: 'Dark', format: 'comic' })
  const ada = await make(`/universes/${universeId}/characters`, { name: 'Ada' })
  const bo = await make(`/universes/${universeId}/characters`, { name: 'Bo' })
  const upload = async (entityType: string, entityId: string): Promise<string> =>
    (await send.upload('/upload', await smallPicture(), { entityType, entityId, universeId })).body.url
  const [standing, other] = [await upload('character', ada), await upload('book', projectId)]
  // Lets the upload stand for Ada, while `other` belongs to the book and shows nobody of the cast.
  await send('PUT', `/universes/${universeId}/characters/${ada}`, { profile_image: standing })
  const beside = await upload('character', bo)
  await send('PUT', `/universes/${universeId}/characters/${bo}`, { profile_image: beside })
  const chapterOf = (...cast: string[]) =>
    make(`/universes/${universeId}/books/${projectId}/chapters`, {
      title: 'Bo',
      context: { characters: cast.map((id) => ({ id })) },
    })
  let chapterId = await chapterOf(ada, bo)
  // Reads `chapterId` when it is called, so giving that variable another chapter further down
  // moves the later orders there.
  const order = async (image_url: string | string[], aspect_ratio: string, prompt = 'Ada waits') => {
    await send('POST', '/ai/generate-image', {
      universeId,
      projectId,
      entityType: 'book',
      entityId: projectId,
      prompt,
      model: 'google/nano-banana-3/edit',
      settings: { image_urls: [image_url].flat(), aspect_ratio },
      memory: { task: 'chapter_panel_image', scope: { chapterId } },
    })
    const task = ordered as { isNew?: boolean; prompt?: string }
    return [task.isNew, task.prompt]
  }

  // Ada's picture with a chosen shape and a scene as its wish leads to a new panel, and the look
  // of the comic joins the prompt. The same picture without a shape is changed, and so is the
  // book's own picture, even with 9:16. A change passes the prompt on as it was sent.
  expect(await order(standing, '9:16')).toEqual([true, 'Ada waits\ncomic style'])
  expect(await order(standing, 'auto', 'Make her coat green')).toEqual([false, 'Make her coat green'])
  expect(await order(other, '9:16', 'At night')).toEqual([false, 'At night'])

  // Both pictures are sent each time, and the context always mentions Bo. The count shows whether
  // the wish alone decides who takes part: “Ada waits” must leave Bo's picture out.
  const taking = async (wish: string) => {
    await order([standing, beside], '9:16', `Context — book:\nBo: He is small.\n\nUser intent:\n${wish}`)
    return (ordered as { references: string[] }).references.length
  }
  expect([await taking('Ada waits'), await taking('Ada and Bo'), await taking('Both wait')]).toEqual([
    1, 2, 2,
  ])
  // With Ada alone in the chapter, Bo's picture belongs to nobody of its cast. The wish that took
  // one reference before now keeps both.
  chapterId = await chapterOf(ada)
  expect(await taking('Ada waits')).toBe(2)
})

// `drawn` is the prompt of a new picture. The name is put in front where the wish lacks it, so
// “She feeds the gulls” becomes “Ilse, She feeds the gulls”. Where it is undefined, the picture
// itself is changed and the prompt stays as it is.
test.each<[prompt: string, drawn: string | undefined]>([
  ['Ilse feeds the gulls', 'Ilse feeds the gulls'],
  ['She feeds the gulls', 'Ilse, She feeds the gulls'],
  ['Eine Frau am Hafen', 'Ilse, Eine Frau am Hafen'],
  ['Make the boat green', undefined],
  ['as an oil painting', undefined],
  ['Mehr Details', undefined],
])('a chosen character takes part in “%s”, or is changed', async (prompt, drawn) => {
  const send = await cloud.signIn()
  const make = async (path: string, fields: object) => (await send('POST', path, fields)).body.id as string
  const universeId = await make('/universes', {
    name: 'Arda',
    visual_identity: { aesthetic: 'Soft watercolour, low sun' },
  })
  const ilse = await make(`/universes/${universeId}/characters`, { name: 'Ilse' })
  const about = { entityType: 'character', entityId: ilse, universeId }
  const { url } = (await send.upload('/upload', await smallPicture(), about)).body
  await send('PUT', `/universes/${universeId}/characters/${ilse}`, { profile_image: url })
  await send('POST', '/ai/generate-image', {
    universeId,
    prompt,
    model: 'google/nano-banana-3/edit',
    settings: { image_urls: [url] },
  })
  expect(ordered).toMatchObject(
    drawn ? { isNew: true, prompt: drawn, style: 'watercolour' } : { isNew: false, prompt },
  )
  // `toMatchObject` overlooks members that it isn't given, so a style that slipped into a change
  // would pass above. Here it has to be undefined.
  expect((ordered as { style?: string }).style).toBe(drawn && 'watercolour')
})

test('a drawn picture that stands for nobody takes part in a new one, too', async () => {
  const send = await cloud.signIn()
  const universeId = (await send('POST', '/universes', { name: 'Arda' })).body.id as string
  const [width, height] = [9, 6]
  // One value for each of the 9 × 6 pixels; the same 54 ones serve as depth and as subject.
  const all = new Float32Array(width * height).fill(1)
  const shapes = await shapesText({ width, height, depth: all, subject: all } as unknown as Render)
  // The shapes travel inside the file as XMP, so they survive the upload, though no record names
  // this picture as its own.
  const drawn = sharp({ create: { width, height, channels: 3, background: '#246' } }).withXmp(shapes)
  const file = new File([Buffer.from(await drawn.png().toBuffer())], 'a.png', { type: 'image/png' })
  const { url } = (
    await send.upload('/upload', file, { entityType: 'universe', entityId: universeId, universeId })
  ).body
  const order = { model: 'google/nano-banana-3/edit', settings: { image_urls: [url] } }
  await send('POST', '/ai/generate-image', { ...order, prompt: 'A woman feeds the gulls' })
  // The id is the storage key, which is the address without its leading slash.
  expect(ordered).toMatchObject({ isNew: true, known: [{ id: url.slice(1) }] })
  await send('POST', '/ai/generate-image', { ...order, prompt: 'Make the boat green' })
  // Lists must match in length, so the empty one also proves that the drawn picture is no longer
  // among what is known.
  expect(ordered).toMatchObject({ isNew: false, known: [] })
})
