// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { queryKeyForEntity } from '@/frontend/lib/cache/entity-keys'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { useLinkMediaToEntity } from './use-link-media-to-entity'

// Runs through an allowed picture, a 3D model and a refused sound against the same place, then
// looks at the cached entity.
test('an entity takes only media that it can hold, and any 3D model', async () => {
  const service = vi.fn<typeof fetch>(async () => new Response(null, { status: 204 }))
  vi.stubGlobal('fetch', service)
  const client = new QueryClient()
  const key = queryKeyForEntity('place', 'u', 'pier') ?? []
  // The entity starts with one picture and no 3D gallery, so the test also covers a list that has
  // to be created.
  client.setQueryData(key, { id: 'pier', gallery_images: ['/images/a.png'] })
  const target = { entityType: 'place', entityId: 'pier', universeId: 'u' }
  // The default type applies to linkUrl, as a bare address doesn't tell what it leads to.
  const link = renderQueryHook(client, () => useLinkMediaToEntity(target, 'image'))

  await act(() => expect(link.current.linkUrl('/images/b.png')).resolves.toBe('image'))
  const splat = { type: 'splat_3d', canonical_url: '/splats/pier.spz' } as MediaAsset
  await act(() => link.current.linkAsset(splat))
  // Forgets the requests of the two links that worked, so the check below speaks for the sound
  // alone.
  service.mockClear()
  const sound = { type: 'audio', canonical_url: '/audios/sea.mp3' } as MediaAsset
  await act(() => expect(link.current.linkAsset(sound)).rejects.toThrow('place does not support audio media'))
  expect(service).not.toHaveBeenCalled()
  // The new picture joins behind the old one, the splat is stored with its kind and address, and
  // the refused sound leaves no trace.
  expect(client.getQueryData(key)).toMatchObject({
    gallery_images: ['/images/a.png', '/images/b.png'],
    gallery_3d: [{ kind: 'splat', url: '/splats/pier.spz' }],
  })
})
