// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { AssetDetails } from './asset-details'

/** A service that answers reads at once, and each change when the test says so. */
let changes: { sent: string; answer: (body: object) => void }[] = []
/**
 * Notes by asset id; the two values differ so that a test can tell from the text which asset is on
 * screen.
 */
const stored: Record<string, string> = { gate: 'Rusty', sea: 'Calm' }

beforeEach(() => {
  // Emptied before each test, because the tests address changes by their index from 0.
  changes = []
  vi.stubGlobal('fetch', async (address: string, { method = 'GET', body }: RequestInit = {}) => {
    const id = /media\/(\w+)/.exec(address)?.[1] ?? ''
    // One body serves every read: the empty lists suit the list requests, and the other fields
    // describe the asset whose id stands in the address.
    if (method === 'GET') {
      const metadata = { notes: stored[id] }
      return Response.json({
        items: [],
        tags: [],
        collections: [],
        id,
        canonical_url: `/images/${id}.jpg`,
        metadata,
      })
    }
    // Stays pending until the test calls `answer`, which lets it switch assets while a save is
    // under way. The record joins id and raw body, as in `gate {"tags":["old"]}`.
    const answered = await new Promise<object>((answer) =>
      changes.push({ sent: `${id} ${body as string}`, answer }),
    )
    return Response.json(answered)
  })
})
// The query client is shared by the whole module, so its cache would carry one test's changes into
// the next. The components are unmounted before it is emptied.
afterEach(() => {
  cleanup()
  queryClient.clear()
})

/**
 * The key forces a fresh mount for each id, so switching assets also unmounts the details that
 * were open.
 */
const details = (mediaId: string) => (
  <QueryClientProvider client={queryClient}>
    <AssetDetails key={mediaId} mediaId={mediaId} />
  </QueryClientProvider>
)
const notes = () => screen.getByRole<HTMLTextAreaElement>('textbox', { name: 'Notes' })
const tags = () => screen.queryAllByRole('button', { name: /^Remove tag/ }).map((button) => button.ariaLabel)
const sent = () => changes.map((change) => change.sent)
/**
 * Wrapped in `act` so that React has dealt with the answer before the next expectation.
 */
const answer = (index: number, body: object) => act(async () => changes[index]?.answer(body))

test('a note is sent at once when another asset opens, and the first one waits for it', async () => {
  const { rerender } = render(details('gate'))
  await vi.waitFor(() => expect(notes().value).toBe('Rusty'))
  fireEvent.change(notes(), { target: { value: 'Oiled' } })
  rerender(details('sea'))
  await vi.waitFor(() => expect(notes().value).toBe('Calm'))
  expect(sent()).toEqual(['gate {"notes":"Oiled"}'])

  rerender(details('gate'))
  // The first save is still unanswered, yet the typed text must be back at once instead of the
  // stored `Rusty`.
  expect(notes().value).toBe('Oiled')
  fireEvent.change(notes(), { target: { value: 'Oiled twice' } })
  rerender(details('sea'))
  // The second save starts after the first has ended, or the older text could win.
  expect(sent()).toHaveLength(1)
  await answer(0, {})
  await vi.waitFor(() => expect(sent()[1]).toBe('gate {"notes":"Oiled twice"}'))
  await answer(1, {})
  // Both answers belonged to `gate`, so the open asset keeps its own note.
  expect(notes().value).toBe('Calm')
})

test('a late answer changes its own asset alone', async () => {
  const { rerender } = render(details('gate'))
  await vi.waitFor(() => expect(notes().disabled).toBe(false))
  const field = screen.getByRole('combobox', { name: 'Add tag…' })
  // The comma makes two tags of one entry. They go out as two requests, the second only after the
  // first has been answered.
  fireEvent.change(field, { target: { value: 'old, iron' } })
  fireEvent.keyDown(field, { key: 'Enter' })
  await vi.waitFor(() => expect(sent()).toEqual(['gate {"tags":["old"]}']))
  rerender(details('sea'))
  await answer(0, { tags: ['old'] })
  await vi.waitFor(() => expect(sent()[1]).toBe('gate {"tags":["iron"]}'))
  await answer(1, { tags: ['old', 'iron'] })
  // The answers for `gate` arrived while `sea` was open, and must not show up there.
  expect(tags()).toEqual([])
  rerender(details('gate'))
  // Expected without waiting, so both tags must already be held for `gate` when it opens again.
  expect(tags()).toEqual(['Remove tag old', 'Remove tag iron'])
})

test('a tag that is typed before the details have arrived is sent', async () => {
  render(
    <QueryClientProvider client={queryClient}>
      <AssetDetails mediaId="gate" initialSummary={{ id: 'gate' }} />
    </QueryClientProvider>,
  )
  const field = screen.getByRole('combobox', { name: 'Add tag…' })
  fireEvent.change(field, { target: { value: 'old' } })
  fireEvent.keyDown(field, { key: 'Enter' })
  // The locked notes prove that the details are still on their way, although the tag has been
  // accepted.
  expect(notes().disabled).toBe(true)
  await vi.waitFor(() => expect(sent()).toEqual(['gate {"tags":["old"]}']))
})
