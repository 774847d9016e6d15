// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { useTempUpload } from './media-operations'

// `useTempUpload` asks for a signed-in person before it sends anything, so the session is replaced
// by an authenticated one.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

test('whoever gives a file that can’t be used hears why', async () => {
  // The reason stands under `error`, the field named in `saidIn`; the hook's fallback text
  // wouldn't match.
  vi.stubGlobal('fetch', async () => Response.json({ error: 'Save it as JPEG.' }, { status: 415 }))
  const { current: upload } = renderQueryHook(new QueryClient(), useTempUpload)
  await expect(upload.mutateAsync({ blob: new Blob(), filename: 'lamp.heic' })).rejects.toThrow(
    'Save it as JPEG.',
  )
})
