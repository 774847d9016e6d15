// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '../cache/render-query-hook'
import { showChangedAsset } from './show-changed-asset'
import { useMediaAsset } from './use-media-asset'

test('a slow answer doesn’t take back what was changed while it was on its way', async () => {
  const stored = { id: 'gate', canonical_url: '/images/gate.png', favorite: false }
  const answers: (() => void)[] = []
  vi.stubGlobal('fetch', () => {
    const answer = Response.json(stored)
    return new Promise((resolve) => answers.push(() => resolve(answer)))
  })
  const client = new QueryClient()
  client.setQueryData(['media-asset', 'gate'], { ...stored })
  const asset = renderQueryHook(client, () => useMediaAsset('gate'))
  await vi.waitFor(() => expect(answers).toHaveLength(1))

  stored.favorite = true
  showChangedAsset(client, { id: 'gate', favorite: true })
  answers[0]?.()
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  expect(asset.current.data?.favorite).toBe(true)
  answers[1]?.()
  await vi.waitFor(() => expect(asset.current.isFetching).toBe(false))
  expect(asset.current.data?.favorite).toBe(true)
})
