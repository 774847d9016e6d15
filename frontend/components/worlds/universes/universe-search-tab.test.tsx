// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import type { UniverseOverview } from './universe-contents'
import { UniverseMediaSearchTab } from './universe-search-tab'

// Unmounts the tab after each case, so that text left by one row can't be found in the next.
afterEach(cleanup)

/**
 * The empty isLoading and error objects read as undefined for any list, which counts as loaded and
 * without failure.
 */
const overview = {
  universe: { id: 'u', name: 'Emberlane' },
  characters: [],
  places: [],
  items: [],
  projects: [],
  isLoading: {},
  error: {},
  refetch: {},
} as unknown as UniverseOverview

// Each row gives a name, the fields laid over the base, and the messages expected. A loading list
// expects neither, because placeholder tiles come before both.
test.each([
  ['nothing there', {}, { empty: true, unread: false }],
  ['a list on its way', { isLoading: { places: true } }, { empty: false, unread: false }],
  ['an unread list', { error: { places: new Error('Offline') } }, { empty: false, unread: true }],
])('tells %s from the others', (_name, state, shown) => {
  render(
    <QueryClientProvider client={new QueryClient()}>
      <UniverseMediaSearchTab
        universeId="u"
        overview={{ ...overview, ...state } as UniverseOverview}
        isRecent
        onRecentChange={vi.fn()}
        onPreviewMedia={vi.fn()}
      />
    </QueryClientProvider>,
  )
  // queryByText gives null for a missing text where getByText would throw, so both answers can be
  // compared at once.
  expect({
    empty: screen.queryByText(/No recent media/) !== null,
    unread: screen.queryByText(/couldn’t load/) !== null,
  }).toEqual(shown)
})
