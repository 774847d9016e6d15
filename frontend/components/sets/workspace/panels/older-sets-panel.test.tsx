// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { OlderSetsPanel } from './older-sets-panel'

type Entry = Record<string, unknown> & { entry_id: string; complete?: boolean }

/** What the service holds, and what becomes of each set that is copied. */
let entries: unknown
/**
 * The bodies of the POST requests, in the order in which they came.
 */
let copied: Entry[]
/**
 * Each POST takes the next one: true or false becomes the set's complete, a string becomes the
 * message of a failed request.
 */
let answers: (boolean | string)[]

beforeEach(() => {
  copied = []
  // Any request that is not a POST reads entries as they stand, so a list read after a run shows
  // what the run changed.
  vi.stubGlobal('fetch', async (_address: string, { method, body }: RequestInit = {}) => {
    if (method !== 'POST') return Response.json({ entries })
    const entry = JSON.parse(body as string) as Entry
    copied.push(entry)
    const answer = answers.shift()
    // Returns before entries is touched, so a set that failed is still missing in the next run.
    if (typeof answer === 'string') return Response.json({ message: answer }, { status: 400 })
    entries = (entries as Entry[]).map((other) =>
      other.entry_id === entry.entry_id ? { ...other, complete: answer } : other,
    )
    return Response.json({ complete: answer })
  })
})
afterEach(cleanup)

/**
 * A new client for each call, so that no list cached by one test reaches the next.
 */
const show = () =>
  render(
    <QueryClientProvider client={new QueryClient()}>
      <OlderSetsPanel />
    </QueryClientProvider>,
  )
/**
 * The button has another text while a run is going on, so this waits for the earlier run to end
 * before it presses.
 */
const preserve = async () => fireEvent.click(await screen.findByText('Preserve older sets'))

/**
 * The panel has no use for extra; the test expects it back in the request, which shows that
 * entries are sent whole.
 */
const set = (id: number, complete: boolean) => ({
  entity_type: 'place',
  entry_id: `${id}`,
  complete,
  extra: id,
})

test('sets are copied one after another, and a new run begins with what is still missing', async () => {
  entries = [set(1, true), set(2, false), set(3, false), set(4, false), set(5, true)]
  // The first run copies 2 and stops at 3, so 4 is not tried. The second gets false for 3 and true
  // for 4. The third has only 3 left. That makes the requests 2, 3, 3, 4, 3.
  answers = [true, 'Out of reach.', false, true, true]
  show()
  fireEvent.click(await screen.findByText('Older saved sets'))
  await preserve()
  await screen.findByText('Out of reach.')
  await screen.findByText('3 of 5 preserved')
  expect(copied).toEqual([set(2, false), set(3, false)])

  await preserve()
  await screen.findByText(/^1 sets preserved; 1 still need an original export\./)
  await preserve()
  await screen.findByText('All 5 older sets are preserved in your library.')
  await screen.findByText('5 of 5 preserved')
  expect(screen.queryByText('Preserve older sets')).toBeNull()
  expect(copied.map(({ entry_id: id }) => id)).toEqual(['2', '3', '3', '4', '3'])
})

test('files can be downloaded, whatever else a service tells of its sets', async () => {
  // The null entry and the null file are passed over without taking a number. Set 2 is the first
  // with files, so it is shown as “Saved set 1”.
  entries = [null, set(1, true), { ...set(2, true), files: ['/worlds/a.spz', null, 'b/panorama'] }]
  show()
  fireEvent.click(await screen.findByText('Older saved sets'))
  const links = screen.getAllByRole<HTMLAnchorElement>('link')
  expect(links.map(({ pathname, textContent }) => [pathname, textContent])).toEqual([
    ['/api/worlds/a.spz', 'SPZ file 1'],
    ['/api/b/panorama', 'B/PANORAMA file 2'],
  ])
  expect(screen.getByText('Saved set 1')).toBeTruthy()
})
