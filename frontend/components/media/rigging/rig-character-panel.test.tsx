// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/frontend/lib/cache/query-client'
import type { RigJob } from '@/frontend/lib/media/rig-job'
import { RigCharacterPanel } from './rig-character-panel'

/** Begins one run for each key, and may lose an order or the answer to it. */
let runs: (RigJob & { key: string })[]
/**
 * Both cases throw the same TypeError, but 'order' throws before a run is made and 'answer' after
 * it, so only the second leaves a run behind.
 */
let loses: 'order' | 'answer' | undefined
/**
 * The key of each order in turn, those of lost orders and repeats included.
 */
let keys: string[]

beforeEach(() => {
  runs = []
  keys = []
  loses = undefined
  vi.stubGlobal('fetch', async (address: string, { method = 'GET', body }: RequestInit = {}) => {
    // Answered before the method is looked at, so asking for a price adds no key and begins no
    // run.
    if (address.endsWith('/quote')) {
      return Response.json({
        quote: { user_usd: 0.3, provider_credits: 25, provider_usd: 0.25, markup: 1.2 },
      })
    }
    // The list is kept newest first, so runs[0] stands for the latest run.
    if (method === 'GET') return Response.json(address.endsWith('/rigging') ? runs : runs[0])
    const { idempotency_key: key } = JSON.parse(body as string) as { idempotency_key: string }
    keys.push(key)
    if (loses === 'order') throw new TypeError('Failed to fetch')
    // A key seen before begins no second run; this is what makes sending an order again harmless.
    if (!runs.some((run) => run.key === key)) {
      runs.unshift({ id: key, key, version: runs.length + 1, status: 'rig_running', progress: 60 })
    }
    if (loses === 'answer') throw new TypeError('Failed to fetch')
    return Response.json(runs[0])
  })
  render(
    <QueryClientProvider client={queryClient}>
      <RigCharacterPanel mediaId="tove" />
    </QueryClientProvider>,
  )
})
afterEach(() => {
  cleanup()
  // The client is shared by the tests, so runs and prices left in its cache would show up in the
  // next one.
  queryClient.clear()
})

const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))
const confirm = () => press('Confirm and rig')
const offers = () => screen.queryAllByRole('button').map((button) => button.textContent)

// Two orders were sent, with one distinct key between them, and one run came of it.
test('an order that was lost is sent again with its own key', async () => {
  await press('Check compatibility & price')
  loses = 'order'
  await confirm()
  await screen.findByRole('alert')
  loses = undefined
  await confirm()
  await screen.findByRole('progressbar')
  expect([keys.length, new Set(keys).size, runs.length]).toEqual([2, 1, 1])
})

// The order threw although its run exists, so the panel can learn of the run only by a later GET.
// No button and no alert may be left then.
test('a run whose answer was lost is shown, and its price can’t be confirmed again', async () => {
  await press('Check compatibility & price')
  loses = 'answer'
  await confirm()
  await screen.findByText(/Generating skeleton/)
  expect([offers(), screen.queryByRole('alert')]).toEqual([[], null])
})
