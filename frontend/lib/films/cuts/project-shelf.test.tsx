// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useProjectChapters } from '@/frontend/lib/books/chapters/use-project-chapters'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { useScenes } from '@/frontend/lib/films/scenes/use-scenes'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { useCuts } from './use-cuts'
import { useFinalCuts } from './use-final-cuts'

// Signed in throughout, because the hooks send nothing otherwise.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

/**
 * useProject takes no enabled flag. This gives it the same parameters as the others, so that one
 * table can run them all.
 */
const useProjectItself = (universeId: string, projectId: string, _enabled: boolean, shelf?: Shelf) =>
  useProject(universeId, projectId, shelf)

test.each([
  ['', useProjectItself],
  ['/scenes', useScenes],
  ['/cuts', useCuts],
  ['/final-cuts', useFinalCuts],
  ['/chapters', useProjectChapters],
])('%s of a project is asked for under its shelf', async (path, useData) => {
  const asked: string[] = []
  vi.stubGlobal('fetch', async (address: string) => {
    // Only the path matters here, so the query string is cut off.
    asked.push(address.replace(/\?.*/, ''))
    return Response.json([])
  })
  // A new client each time, or a cached answer could keep the next request from being sent.
  const open = (page: string, shelf?: Shelf) =>
    renderQueryHook(new QueryClient(), () => useData('u', 'p', true, shelf), page)

  // This page address names no project, so the shelf that was passed decides.
  open('/studio/ravo', 'book')
  await waitFor(() => expect(asked).toContain(`/api/universes/u/books/p${path}`))
  // The next case expects the same address and would otherwise pass on the request of this one.
  asked.length = 0
  // No shelf is passed here; it is taken from the page, which shows this very project.
  open('/studio/universes/u/books/p/')
  await waitFor(() => expect(asked).toContain(`/api/universes/u/books/p${path}`))
  asked.length = 0
  // The page shows another project, so its shelf says nothing about this one and the passed shelf
  // counts.
  open('/studio/universes/u/books/other/', 'movie')
  await waitFor(() => expect(asked).toContain(`/api/universes/u/movies/p${path}`))
})
