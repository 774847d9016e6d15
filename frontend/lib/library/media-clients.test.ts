/*
 * Pins the requests that the media, search, tag and collection clients send: method, address and
 * body. `fetch` is replaced before each test, so nothing reaches a network, and the first recorded
 * call is compared with the expected one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { mediaAssetApi } from '../media/media-asset-api'
import { mediaSearchApi } from '../media/media-search-api'
import { universeTagsApi } from '../media/universe-tags-api'
import { collectionsApi } from './collections/collections-api'

const fetchMock = vi.fn<typeof fetch>()

// Resetting clears earlier calls, on which `calls[0]` and `not.toHaveBeenCalled` depend. Each call
// gets a new response, since a body can be read only once.
beforeEach(() => {
  fetchMock.mockReset().mockImplementation(async () => Response.json({}))
  vi.stubGlobal('fetch', fetchMock)
})

const entity = { entityType: 'place', entityId: 'p' }

// `favorite: false` is sent, while an empty tag list and a limit of 0 are left out.
test.each([
  [
    () => mediaAssetApi.list({ ...entity, type: 'image', favorite: false, tags: [], limit: 0 }),
    ['GET', '/api/media?entity_type=place&entity_id=p&type=image&favorite=false'],
  ],
  [
    () => mediaAssetApi.listForUniverse({ universeId: 'u', tags: ['a', 'b'] }),
    ['GET', '/api/media?universe_id=u&tags=a%2Cb'],
  ],
  [
    () => mediaAssetApi.clearCover('m', 'place', 'p'),
    ['DELETE', '/api/media/m/cover', '{"entity_type":"place","entity_id":"p"}'],
  ],
  [() => mediaAssetApi.removeTag('m', 'sci/fi 100%'), ['DELETE', '/api/media/m/tags/sci%2Ffi%20100%25']],
  [() => mediaAssetApi.related('m'), ['GET', '/api/media/m/related?limit=12']],
  [() => mediaSearchApi.inUniverse('u', 'a&b'), ['GET', '/api/universes/u/media/search?q=a%26b&limit=60']],
  [() => universeTagsApi.list('u'), ['GET', '/api/universes/u/tags']],
  [() => collectionsApi.addMedia('c', 'm'), ['POST', '/api/collections/c/media', '{"media_id":"m"}']],
])('case %#: sends the request', async (call, request) => {
  await call()
  const [address, init] = fetchMock.mock.calls[0] ?? []
  // Without a body the third entry drops out, so such cases list only two.
  expect([init?.method, address, init?.body].filter(Boolean)).toEqual(request)
})

// Encoding leaves dots as they are, and a `..` segment would climb from the tags to the asset's
// own address. One bad tag refuses the whole list.
test.each(['.', '..', 'a/..', '..\\b'])('the tag %s never reaches an address', async (tag) => {
  await expect(mediaAssetApi.removeTag('m', tag)).rejects.toThrow('A tag can’t')
  await expect(mediaAssetApi.addTags('m', ['fine', tag])).rejects.toThrow('A tag can’t')
  expect(fetchMock).not.toHaveBeenCalled()
})
