/*
 * Checks in which order queued models are begun when one is moved forward and another fails.
 */
import { expect, test } from 'vitest'
import { prepareInTurn, prepareNext } from './preparation-queue'

test('models are prepared one by one, the one that somebody opens next, also after one that fails', async () => {
  const begun: string[] = []
  const prepare = (address: string) =>
    prepareInTurn(address, async () => {
      begun.push(address)
      await Promise.resolve()
      if (address === 'broken') throw new Error('It holds no model.')
      return begun.length
    })
  const all = Promise.allSettled(['broken', 'lamp', 'boat', 'opened'].map(prepare))
  prepareNext('opened')
  const results = (await all).map((result) => ('value' in result ? result.value : undefined))
  expect(begun).toEqual(['broken', 'opened', 'lamp', 'boat'])
  // Results keep the order of asking, and each number tells when that model was begun: 'opened'
  // came second, so the last result is 2.
  expect(results).toEqual([undefined, 3, 4, 2])
})
