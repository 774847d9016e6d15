/*
 * Runs saveOrder against a stubbed fetch that keeps the places in memory, and checks sortByOrder
 * by itself. Before each test the service holds a, b, c and d at places 0 to 3, refuses nothing
 * and has no requests logged. The tests then compare the logged requests, the places left at the
 * end, or both.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { wait } from '@/frontend/lib/values/wait'
import { saveOrder } from './save-order'
import { assignOrderByPosition, moveListItem, sortByOrder } from './story-order'

const path = '/api/universes/u/movies/m/scenes'
const scenes = assignOrderByPosition(['a', 'b', 'c', 'd'].map((id) => ({ id, order: 0 })))
const moved = (from: number, to: number) => assignOrderByPosition(moveListItem(scenes, from, to))

/** What the service holds, and how it answers. */
let places: Record<string, number>
let refused: string | undefined
let requests: string[]

beforeEach(() => {
  places = Object.fromEntries(scenes.map(({ id, order }) => [id, order]))
  refused = undefined
  requests = []
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
    // The id is the last piece but one, so this counts on one more slash or question mark after it
    // in the address.
    const id = address.split(/[/?]/).at(-2) ?? ''
    requests.push(`${init.method} ${id} ${init.body as string}`)
    // The scenes of one order are answered in any order, and late.
    await wait(id === 'a' ? 4 : 1)
    if (id === refused) return Response.json({ message: 'No.' }, { status: 400 })
    places[id] = (JSON.parse(init.body as string) as { order: number }).order
    return Response.json({})
  })
})
afterEach(() => vi.unstubAllGlobals())

test('only the scenes that moved are sent, and nothing of them but their place', async () => {
  await saveOrder(path, scenes, moved(0, 1))
  expect(requests).toEqual(['PATCH b {"order":0}', 'PATCH a {"order":1}'])
})

test('the steps of one drag end in the order that was asked for last', async () => {
  // The first step sends b to 0 and a to 1. By the time both are answered, the last step is
  // wanted, which differs from what is held only in c and a.
  const steps = [moved(0, 1), moved(0, 2), moved(0, 3), moved(0, 2)]
  await Promise.all(steps.map((step) => saveOrder(path, scenes, step)))
  expect(places).toEqual({ b: 0, c: 1, a: 2, d: 3 })
  // The first step, then what the last one adds to it.
  expect(requests).toHaveLength(2 + 2)
})

test('after a refusal the next order mends what was left', async () => {
  refused = 'a'
  await expect(saveOrder(path, scenes, moved(0, 1))).rejects.toThrow('No.')
  refused = undefined
  // Here b has reached 0 while the refused a is still at 0, so only b has to move, to 1.
  const stored = scenes.map(({ id }) => ({ id, order: places[id] ?? 0 }))
  await saveOrder(path, stored, scenes)
  expect(places).toEqual({ a: 0, b: 1, c: 2, d: 3 })
})

test('scenes without a place come first, and of two in one place the older', () => {
  const list = [
    { id: 'second', order: 1, created_at: '2026-02-01' },
    { id: 'first', order: 1, created_at: '2026-01-01' },
    { id: 'unplaced' },
  ]
  expect(sortByOrder(list).map(({ id }) => id)).toEqual(['unplaced', 'first', 'second'])
})
