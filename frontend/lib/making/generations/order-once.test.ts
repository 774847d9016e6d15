/*
 * Plays a service in memory that orders reach or miss, and checks how many of them are made.
 * `order` sets the fates, presses with `orderGeneration` and moves the fake clock; `send` uses up
 * the fates and fills `made`, from which the stubbed `fetch` answers whether a key is known.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { RequestError } from '@/frontend/lib/api/request-error'
import { orderGeneration } from './order-once'

/** What becomes of the next orders on their way. The last one holds for all that follow. */
type Fate = 'answered' | 'refused' | 'answer lost' | 'never arrived'
let fates: Fate[]
/** What the service has made, by key, and with which keys it was asked. */
let made: Map<string, number>
let keys: string[]

beforeEach(() => {
  vi.useFakeTimers()
  made = new Map()
  keys = []
  vi.stubGlobal('fetch', async (path: string) => {
    const key = path.split('/').at(-1) ?? ''
    return new Response(null, { status: made.has(key) ? 200 : 404 })
  })
  return () => vi.useRealTimers()
})

async function send(key: string): Promise<number> {
  keys.push(key)
  // The last fate stays in the list, so an order that is sent again after its answer was lost
  // meets the next one, and later presses repeat the last.
  const fate = (fates.length > 1 ? fates.shift() : fates[0]) ?? 'answered'
  if (fate === 'refused') throw new RequestError('Insufficient credits', { status: 402 })
  if (fate !== 'never arrived' && !made.has(key)) made.set(key, made.size + 1)
  if (fate !== 'answered') throw new RequestError('Couldn’t connect to Tembrel.', { status: 502 })
  return made.get(key) ?? 0
}

/** Presses the same button several times, and tells what came of it. */
async function order(presses: number, ...next: Fate[]) {
  fates = [...next]
  const results = []
  for (let press = 0; press < presses; press++) {
    // The fates double as the order's name, so the cases don't share a key left unanswered. The
    // failure is caught at once, since it can come while the clock still moves.
    const result = orderGeneration(next, send).catch(({ message }: Error) => message)
    // Longer than the four looks together: 500 + 4000 + 10,000 + 12,000 = 26,500 ms.
    await vi.advanceTimersByTimeAsync(30_000)
    results.push(await result)
  }
  return { results, keys: new Set(keys).size, made: made.size }
}

const lost = 'Couldn’t connect to Tembrel.'

test.each<[string, number, Fate[], Awaited<ReturnType<typeof order>>]>([
  ['two of a kind are two orders', 2, ['answered'], { results: [1, 2], keys: 2, made: 2 }],
  ['a lost answer is given again', 2, ['answer lost', 'answered'], { results: [1, 2], keys: 2, made: 2 }],
  [
    'what never arrived can be sent again',
    2,
    ['never arrived', 'answered'],
    { results: [lost, 1], keys: 1, made: 1 },
  ],
  [
    'a refusal ends an order',
    2,
    ['refused', 'answered'],
    { results: ['Insufficient credits', 1], keys: 2, made: 1 },
  ],
])('%s', async (_name, presses, next, outcome) => {
  expect(await order(presses, ...next)).toEqual(outcome)
})

test('whoever is lost for long and presses again pays once', async () => {
  const service = fetch
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  const away = await order(1, 'answer lost', 'refused')
  vi.stubGlobal('fetch', service)
  fates = ['answered']
  expect(away.results).toEqual([lost])
  // The same order finds its unanswered key, so `made` gives back 1 instead of counting a second.
  expect(await orderGeneration(['answer lost', 'refused'], send)).toBe(1)
  expect(made.size).toBe(1)
})
