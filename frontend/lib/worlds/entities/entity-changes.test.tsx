// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { keepUnsavedForm, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { entityDetailQueryKey, entityListQueryKey } from '@/frontend/lib/cache/entity-keys'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import type { Character, Universe } from '@/frontend/lib/records/entity-records'
import { useDeleteUniverse } from '../universes/use-universe-mutations'
import { useRemoveUniverseImage } from '../universes/use-universe-picture-mutations'
import { useAddCharacterImage, useDeleteCharacter, useUpdateCharacter } from './use-character-mutations'

/**
 * The cached gallery has one picture, so tests can tell it from a fuller one that the service
 * answers with.
 */
const ada = { id: 'ada', name: 'Ada', description: 'Old text', gallery_images: ['a.png'] } as Character
const adaKey = entityDetailQueryKey('character', 'u1', 'ada')
const listKey = entityListQueryKey('character', 'u1')

let client: QueryClient
/**
 * Takes the place of the global `fetch`, so that the hooks run with their own request code and
 * only the answers are made up.
 */
const service = vi.fn<typeof fetch>()

// A new client and a reset mock keep cached records, prepared answers and counted calls from
// reaching the next test.
beforeEach(() => {
  client = new QueryClient()
  service.mockReset()
  vi.stubGlobal('fetch', service)
})

/**
 * The comma in `<Result,>` keeps a .tsx parser from reading it as an element. `current` is read
 * once, after the first render.
 */
const hook = <Result,>(use: () => Result) => renderQueryHook(client, use).current

/**
 * Parses the body of every call so far, so it throws once a request without a body is among them.
 */
const sentBodies = () => service.mock.calls.map(([, init]) => JSON.parse(init?.body as string) as unknown)

test('a new cover joins the stored gallery, which may hold more than the cached one', async () => {
  client.setQueryData(adaKey, ada)
  client.setQueryData(listKey, [ada])
  const stored = { ...ada, profile_image: 'c.png', gallery_images: ['a.png', 'b.png', 'c.png'] }
  // The POST that adds the picture is answered without a body, and the request that sets the cover
  // with the whole record.
  service.mockImplementation(async (_path, init) =>
    init?.method === 'POST' ? new Response(null, { status: 204 }) : Response.json(stored),
  )
  const cover = { characterId: 'ada', universeId: 'u1', imageUrl: 'c.png', isProfileImage: true }
  const adding = hook(useAddCharacterImage).mutateAsync(cover)
  // The edit shown at once builds on the cached gallery: `a.png` plus `c.png`. Only the service's
  // answer, checked next, knows of `b.png`.
  await waitFor(() =>
    expect(client.getQueryData(adaKey)).toMatchObject({
      profile_image: 'c.png',
      gallery_images: ['a.png', 'c.png'],
    }),
  )
  expect(await adding).toEqual(stored)
  // The order counts: the picture joins the gallery first and becomes the cover afterwards.
  expect(sentBodies()).toEqual([{ url: 'c.png', media_type: 'image' }, { profile_image: 'c.png' }])
  expect(client.getQueryState(listKey)?.isInvalidated).toBe(true)
})

test('a refused picture leaves the record as it was', async () => {
  client.setQueryData(adaKey, ada)
  service.mockResolvedValue(new Response('The picture is too large.', { status: 413 }))
  const adding = hook(useAddCharacterImage).mutateAsync({
    characterId: 'ada',
    universeId: 'u1',
    imageUrl: 'b.png',
  })
  await expect(adding).rejects.toThrow('The picture is too large.')
  // The whole record is compared, so a `b.png` left in the gallery would fail here.
  expect(client.getQueryData(adaKey)).toEqual(ada)
})

test('a server error page is never shown as a sentence', async () => {
  // Unlike the plain sentence of the 413 above, this body is markup, so the error has to carry the
  // hook's own message.
  service.mockResolvedValue(new Response('<h1>Bad gateway</h1>', { status: 502 }))
  const updating = hook(useUpdateCharacter).mutateAsync({ id: 'ada', universeId: 'u1', name: 'Ada' })
  await expect(updating).rejects.toThrow('Failed to update character')
})

test('an update shows in the record and its list; a deletion drops the record', async () => {
  const stored = { ...ada, name: 'Ada Lovelace' }
  const berta = { ...ada, id: 'berta' }
  // Ada comes second, which shows that an update replaces her in place and doesn't move her to the
  // front.
  client.setQueryData(listKey, [berta, ada])
  service
    .mockResolvedValueOnce(Response.json(stored))
    .mockResolvedValueOnce(new Response(null, { status: 204 }))

  await hook(useUpdateCharacter).mutateAsync({ id: 'ada', universeId: 'u1', name: 'Ada Lovelace' })
  // Nothing was cached under this key before, so the update itself has to write the record.
  expect(client.getQueryData(adaKey)).toEqual(stored)
  expect(client.getQueryData(listKey)).toEqual([berta, stored])

  // A deletion must also drop what was typed for the record but not saved.
  keepUnsavedForm('character/ada/offered lore', {})
  await hook(useDeleteCharacter).mutateAsync({ characterId: 'ada', universeId: 'u1' })
  expect(client.getQueryData(adaKey)).toBeUndefined()
  expect(unsavedForm('character/ada/offered lore')).toBeUndefined()
  expect(client.getQueryData(listKey)).toEqual([berta])
  expect(client.getQueryState(listKey)?.isInvalidated).toBe(true)
})

test('taking a universe’s cover off keeps the picture; without a loaded universe nothing is sent', async () => {
  const universe = { id: 'u1', profile_image: 'a.png', gallery_images: ['a.png', 'b.png'] } as Universe
  const cover = { universeId: 'u1', imageUrl: 'a.png', isProfileImage: true }
  const { mutateAsync } = hook(useRemoveUniverseImage)
  await expect(mutateAsync(cover)).rejects.toThrow('Universe data not found')
  expect(service).not.toHaveBeenCalled()

  client.setQueryData(queryKeys.universe('u1'), universe)
  // Builds a new response for each call, because a body can be read only once.
  service.mockImplementation(async () => Response.json({ ...universe, profile_image: '' }))
  await mutateAsync(cover)
  expect(sentBodies()).toEqual([{ profile_image: '' }])
  expect(client.getQueryData(queryKeys.universe('u1'))).toEqual({ ...universe, profile_image: '' })

  await mutateAsync({ universeId: 'u1', imageUrl: 'b.png' })
  expect(sentBodies().at(-1)).toEqual({ url: 'b.png', media_type: 'image' })
  // The answer still lists both pictures, so `b.png` is gone from the cache through the local
  // edit, not through what the service sent.
  expect(client.getQueryData(queryKeys.universe('u1'))).toMatchObject({ gallery_images: ['a.png'] })
})

test('nothing of a deleted universe stays cached', async () => {
  client.setQueryData(adaKey, ada)
  client.setQueryData(['scenes', 'u1', 'film'], [])
  client.setQueryData(entityListQueryKey('place', 'other'), [])
  service.mockResolvedValue(new Response(null, { status: 204 }))
  await hook(useDeleteUniverse).mutateAsync('u1')
  // The array must match in length too, so the list of the other universe is the only entry that
  // may remain.
  expect(client.getQueryCache().getAll()).toMatchObject([{ queryKey: entityListQueryKey('place', 'other') }])
})
