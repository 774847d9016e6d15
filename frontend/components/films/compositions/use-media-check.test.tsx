// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { renderHook, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import type { RenderReadiness } from '@/frontend/lib/films/compositions/composition'
import { useMediaCheck } from './use-media-check'

const unknownLengths = (...refs: string[]): RenderReadiness => ({
  status: 'blocked',
  blockers: refs.map((ref) => ({ code: 'source_duration_unknown', message: '', ref })),
  warnings: [],
  capability_version: '1',
})

test('files of unknown length are measured once by themselves, whatever is read again', async () => {
  const service = vi.fn<typeof fetch>(async () => Response.json({ pending: [{}] }))
  vi.stubGlobal('fetch', service)
  const client = new QueryClient()
  const check = renderHook(
    ({ render, isActive }) =>
      useMediaCheck({ universeId: 'u', projectId: 'm', compositionId: 'c', render, isActive }),
    {
      initialProps: { render: unknownLengths('a', 'b'), isActive: false },
      wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
    },
  )
  expect(service).not.toHaveBeenCalled()
  check.rerender({ render: unknownLengths('a', 'b'), isActive: true })
  await waitFor(() => expect(check.result.current.hasUnread).toBe(true))
  check.rerender({ render: unknownLengths('b', 'a'), isActive: true })
  expect(service).toHaveBeenCalledTimes(1)
  check.rerender({ render: unknownLengths('b'), isActive: true })
  await waitFor(() => expect(service).toHaveBeenCalledTimes(2))
})
