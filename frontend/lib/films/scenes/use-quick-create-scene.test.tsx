// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act } from '@testing-library/react'
import { useLocation } from 'react-router'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { useQuickCreateScene } from './use-quick-create-scene'

vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

const movie = { universeId: 'u', projectId: 'm', universeSlug: 'u', projectSlug: 'm' }

test.each([
  ['opens', '', '/studio/universes/u/movies/m/scenes/new'],
  ['leaves alone who has opened something else on the page', '#else', '/studio'],
])('a new scene %s', async (_case, opened, page) => {
  window.history.replaceState(null, '', '/')
  vi.stubGlobal('fetch', async () => {
    window.history.replaceState(null, '', `/${opened}`)
    return Response.json({ id: 'new', title: 'Untitled Scene' })
  })
  const hook = renderQueryHook(new QueryClient(), () => ({
    ...useQuickCreateScene(movie, () => undefined),
    page: useLocation().pathname,
  }))
  await act(() => hook.current.quickCreateScene())
  await vi.waitFor(() => expect(hook.current.isCreatingScene).toBe(false))
  expect(hook.current.page).toBe(page)
})
