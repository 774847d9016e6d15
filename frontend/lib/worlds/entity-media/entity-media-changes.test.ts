// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { beforeEach, expect, test, vi } from 'vitest'
import { queryKeyForEntity } from '@/frontend/lib/cache/entity-keys'
import { entityMediaChanges } from './entity-media-changes'
import type { MediaTarget } from './entity-media-requests'

/**
 * The cover also stands in the gallery, so removing it has to change both fields, while b.png is
 * in the gallery alone.
 */
const ada = {
  id: 'ada',
  name: 'Ada',
  profile_image: 'a.png',
  gallery_images: ['a.png', 'b.png'],
}
const target: MediaTarget = { entityType: 'character', entityId: 'ada', universeId: 'u1' }
const adaKey = queryKeyForEntity('character', 'u1', 'ada') ?? []

let client: QueryClient
const service = vi.fn<typeof fetch>()
// Each test gets a client of its own and an emptied mock, so neither cached edits nor recorded
// calls carry over from the test before.
beforeEach(() => {
  client = new QueryClient()
  client.setQueryData(adaKey, ada)
  service.mockReset()
  vi.stubGlobal('fetch', service)
})

/**
 * Reduces the recorded calls to method, path and body, so that a test can compare whole sequences,
 * order included. Form data becomes a plain object, and a call without a body reads as an empty
 * one.
 */
const sent = () =>
  service.mock.calls.map(([path, init]) => {
    const body = init?.body
    return [
      init?.method,
      path,
      body instanceof FormData ? Object.fromEntries(body) : JSON.parse((body as string) ?? '{}'),
    ]
  })
const address = '/api/universes/u1/characters/ada'
const gallery = `${address}/media/gallery`

test('a cover that is removed is first taken off, and nothing else of the cached record is sent', async () => {
  service.mockImplementation(async (_path, init) =>
    init?.method === 'PUT'
      ? Response.json({ ...ada, profile_image: '' })
      : new Response(null, { status: 204 }),
  )
  await entityMediaChanges(client, target).removeMedia('image', 'a.png')
  // The PUT must name the cleared field alone: the other cached fields may be older than what the
  // service holds.
  expect(sent()).toEqual([
    ['PUT', address, { profile_image: '' }],
    ['DELETE', gallery, { url: 'a.png', media_type: 'image' }],
  ])
  expect(client.getQueryData(adaKey)).toMatchObject({ profile_image: '', gallery_images: ['b.png'] })

  // mockClear forgets the recorded calls but keeps the answers. No profile or reference field
  // holds b.png, so its removal needs no PUT.
  service.mockClear()
  await entityMediaChanges(client, target).removeMedia('image', 'b.png')
  expect(sent()).toEqual([['DELETE', gallery, { url: 'b.png', media_type: 'image' }]])
})

// A 403 is passed on before the cache is edited. A 404 counts as success, so the edit goes ahead
// and b.png leaves the cached gallery.
test('a picture that was deleted elsewhere leaves the open gallery, one that can’t be deleted stays', async () => {
  service.mockResolvedValue(Response.json({ message: 'Refused.' }, { status: 403 }))
  const { deleteMediaFile } = entityMediaChanges(client, target)
  await expect(deleteMediaFile('b.png', 'image')).rejects.toThrow()
  service.mockResolvedValue(Response.json({ message: 'Not found.' }, { status: 404 }))
  await deleteMediaFile('b.png', 'image')
  expect(client.getQueryData(adaKey)).toMatchObject({ gallery_images: ['a.png'] })
})

test('a new cover leaves the gallery to the service, and a failure to mark its asset changes nothing', async () => {
  // The gallery and the record answer properly; whatever else is asked, here the search for the
  // library's asset, fails with a 500.
  service.mockImplementation(async (path) => {
    if (path === gallery) return new Response(null, { status: 204 })
    return path === address
      ? Response.json({ ...ada, profile_image: 'b.png' })
      : new Response(null, { status: 500 })
  })
  const stored = await entityMediaChanges(client, target).setProfileMedia('image', 'b.png')
  expect(stored).toMatchObject({ profile_image: 'b.png' })
  // The PUT holds no gallery_images although the edit behind it fills that field too. The last
  // call is the one that fails, and the stored record is returned all the same.
  expect(sent()).toEqual([
    ['POST', gallery, { url: 'b.png', media_type: 'image' }],
    ['PUT', address, { profile_image: 'b.png' }],
    ['POST', '/api/media/resolve', { urls: ['b.png'] }],
  ])
})

test('an unreadable answer leaves the cached record alone', async () => {
  // A text stands where a list of texts belongs. The check throws before the answer reaches the
  // cache, so the record must equal the one that was set at the start.
  service.mockImplementation(async () => Response.json({ id: 'ada', gallery_images: 'a.png' }))
  await expect(entityMediaChanges(client, target).setProfileMedia('image', 'b.png')).rejects.toThrow(
    'unreadable gallery_images',
  )
  expect(client.getQueryData(adaKey)).toEqual(ada)
})

test('an uploaded model stands in the 3D gallery once', async () => {
  service.mockImplementation(async (path) =>
    path === '/api/upload' ? Response.json({ url: '/models/a.glb' }) : new Response(null, { status: 204 }),
  )
  const file = new File(['glTF'], 'a.glb')
  const { uploadMedia } = entityMediaChanges(client, target)
  // Both uploads are answered with the same URL, so the second must not add another entry.
  await uploadMedia(file, 'model_3d')
  await uploadMedia(file, 'model_3d')
  // Only the first upload and its gallery call are compared, as the second sends the same pair
  // again.
  expect(sent().slice(0, 2)).toEqual([
    [
      'POST',
      '/api/upload',
      {
        entityType: 'character',
        entityId: 'ada',
        universeId: 'u1',
        mediaType: 'model_3d',
        file: expect.any(File),
      },
    ],
    ['POST', gallery, { url: '/models/a.glb', media_type: 'model_3d' }],
  ])
  // toMatchObject compares the length of lists too, so a doubled entry would fail here.
  expect(client.getQueryData(adaKey)).toMatchObject({
    gallery_images: ['a.png', 'b.png'],
    gallery_3d: [{ kind: 'glb', url: '/models/a.glb', source: 'upload' }],
  })
})

test('a scene is found among the movies of its universe', async () => {
  const movies = '/api/universes/u1/movies'
  const lists: Record<string, object[]> = {
    [movies]: [{ id: 'first' }, { id: 'second' }],
    [`${movies}/second/scenes`]: [{ id: 'storm' }],
  }
  // Lists that aren't in the table are answered with an empty object. The first movie's scenes are
  // such a case, and the search has to get past it to reach the second movie.
  service.mockImplementation(async (path, init) =>
    init?.method === 'POST'
      ? new Response(null, { status: 204 })
      : Response.json(lists[path as string] ?? {}),
  )
  const { saveToEntity } = entityMediaChanges(client, target)
  await saveToEntity('scene', 'storm', 'a.png')
  expect(sent().at(-1)).toEqual([
    'POST',
    `${movies}/second/scenes/storm/media/gallery`,
    { url: 'a.png', media_type: 'image', scene_target: 'gallery' },
  ])
  // No movie lists this scene, so the search has to end in an error instead of a request to a
  // made-up address.
  await expect(saveToEntity('scene', 'lost', 'a.png')).rejects.toThrow('Scene not found in any project')
})
