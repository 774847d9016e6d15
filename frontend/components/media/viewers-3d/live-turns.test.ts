/*
 * Plays a queue of 30 tiles against the limit of live ones, with plain objects whose `begin` and
 * `end` keep the set `live` up to date.
 */
import { expect, test } from 'vitest'
import { mostLive, passTurnsOn, type Turn, waitForTurn } from './live-turns'

test('at most twelve tiles are live, and every one gets a picture', () => {
  const live = new Set<Turn>()
  const tiles = Array.from({ length: 30 }, (_, index) => {
    const tile: Turn = {
      hasPicture: index === 29,
      begin: () => live.add(tile),
      end: () => live.delete(tile),
    }
    return { tile, leave: waitForTurn(tile) }
  })
  expect(live.size).toBe(mostLive)

  const drawn = new Set<Turn>()
  // Twelve begin at once. Each one drawn gives its place to a tile without a picture, until 29
  // have been drawn.
  for (let next = [...live]; next.length > 0; next = [...live].filter((tile) => !drawn.has(tile))) {
    for (const tile of next) {
      tile.hasPicture = true
      drawn.add(tile)
      passTurnsOn()
      expect(live.size).toBe(mostLive)
    }
  }
  // The last one brought its own.
  expect(drawn.size).toBe(29)

  for (const { tile, leave } of tiles) {
    // Leaving doesn't call `end`, so the test takes the tile out itself.
    live.delete(tile)
    leave()
  }
  expect(live.size).toBe(0)
})
