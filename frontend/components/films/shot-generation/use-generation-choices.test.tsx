// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { directShotKeys } from '@/frontend/lib/films/shots/direct-shot-keys'
import { useGenerationChoices } from './use-generation-choices'

// Makes the session count as signed in without a real one.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

test('a choice holds until it is stored, and then gives way to what others store', async () => {
  // Each request succeeds with empty data, so the preferences expected in the cache at the end
  // can't come from the answer.
  vi.stubGlobal('fetch', async () => Response.json({ success: true, data: {}, message: '' }))
  const client = new QueryClient()
  const address = { universeId: 'u', projectId: 'm', shotId: 's' }
  const hook = renderQueryHook(client, () => useGenerationChoices(address))
  const rain = { generation_audio_prompt: 'Rain' }
  await act(async () => hook.current.choose(rain))
  // Saving waits 500 ms, so right after `choose` the patch exists only locally.
  expect(hook.current.local).toEqual(rain)
  // Polls because the local value is emptied only after the delay, the request and the effect that
  // follows the status `saved`.
  await expect.poll(() => hook.current.local).toEqual({})
  expect(client.getQueryData(directShotKeys.generationPreferences('m', 's'))).toEqual(rain)
})
