/*
 * Checks what `generate3DModel` sends, what it returns for a place, and how it words a failure.
 * The `send` helper orders a model for a character through a stubbed `fetch` and gives back the
 * body that went out. The place test answers a window event instead, since that branch returns
 * before an order is made. The last table drives the reading of error answers.
 */
import { expect, test, vi } from 'vitest'
import { type BuildSetRequest, buildSetEventName } from '@/frontend/lib/sets/building/build-set-request'
import {
  getDefaultImageGenerationSettings,
  type ImageGenerationSettings,
} from '../generation-settings/image-settings'
import { HUNYUAN3D_PRO_MODEL, TRIPO_MODEL } from '../models/models-3d'
import { generate3DModel } from './model-3d-request'

/**
 * Reads the first call's body, so each `send` needs the fresh `fetch` stub that it makes. A failed
 * answer rejects before the body is read.
 */
async function send(changes: Partial<ImageGenerationSettings>, answer = Response.json({ url: '/a.glb' })) {
  const fetch = vi.fn<typeof globalThis.fetch>(async () => answer)
  vi.stubGlobal('fetch', fetch)
  const settings = { ...getDefaultImageGenerationSettings('character', '3d'), ...changes }
  await generate3DModel({ type: 'image', prompt: '', settings }, 'character', 'c', 'u')
  return JSON.parse(fetch.mock.calls[0]?.[1]?.body as string) as Record<string, unknown>
}

test('a 3D model is asked for with its source and the options of its maker', async () => {
  // Shading is switched on here on purpose: `Geometry` must still send `enable_pbr: false`.
  const bare = { hunyuanGenerateType: 'Geometry', hunyuanEnablePbr: true, hunyuanBackImageUrl: '/back.png' }
  // The blank `inputImageUrl` must be passed over in favour of `imageReferenceUrl`.
  const shape = { model: HUNYUAN3D_PRO_MODEL, inputImageUrl: '  ', imageReferenceUrl: '/a.png', ...bare }
  expect(await send(shape)).toMatchObject({
    imageUrl: '/a.png',
    settings: {
      generate_type: 'Geometry',
      enable_pbr: false,
      face_count: 500_000,
      back_image_url: '/back.png',
    },
  })
  // `build3DSettings` has no options for this model and gives an empty record.
  expect(await send({ model: TRIPO_MODEL, imageUrl: '/a.png' })).toMatchObject({ settings: {} })
  // The defaults hold no source picture, so this fails before anything is sent.
  await expect(send({})).rejects.toThrow('Choose or paste a source image')
})

test('that of a place is the set which a person builds of its picture', async () => {
  // Plays the person who builds the set: it accepts the request and resolves it with an address
  // made from the picture's, so `/pier` becomes `/splats/of/pier.spz`.
  const build = vi.fn((event: Event) => {
    const request = (event as CustomEvent<BuildSetRequest>).detail
    request.accepted = true
    request.resolve(`/splats/of${request.imageUrl}.spz`)
  })
  vi.stubGlobal('window', new EventTarget())
  window.addEventListener(buildSetEventName, build)
  const settings = { ...getDefaultImageGenerationSettings('place', '3d'), imageUrl: '/pier' }
  const request = { type: 'image' as const, prompt: 'A pier at dusk', settings }
  expect(await generate3DModel(request, 'place', 'pier', 'u')).toEqual({ url: '/splats/of/pier.spz' })
})

test.each([
  [{ error: 'Too dark.', errorId: 'e7' }, 'Too dark. (e7)'],
  [{}, 'Generation failed'],
  ['', 'Generation failed'],
  ['No such picture.', 'No such picture.'],
])('an answer of %j fails with "%s"', async (body, message) => {
  // Strings go out raw, because `JSON.stringify` would put quotes around them and the empty body
  // would no longer be empty. Status 422 is not one of those read as a lost answer, so the body
  // decides the message.
  const text = typeof body === 'string' ? body : JSON.stringify(body)
  await expect(send({ imageUrl: '/a.png' }, new Response(text, { status: 422 }))).rejects.toThrow(message)
})
