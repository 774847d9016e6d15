import { type QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { renderHook } from '@testing-library/react'
import type { ReactNode } from 'react'
import { MemoryRouter } from 'react-router'

/** Runs a hook for a test, with a cache of its own, as the Studio's page at `page` would. */
export function renderQueryHook<Result>(client: QueryClient, use: () => Result, page = '/studio') {
  return renderHook(use, {
    wrapper: ({ children }: { children: ReactNode }) => (
      <QueryClientProvider client={client}>
        <MemoryRouter initialEntries={[page]}>{children}</MemoryRouter>
      </QueryClientProvider>
    ),
  }).result
}
