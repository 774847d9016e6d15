// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { forgetRecentWork, readRecentWork, recordRecentWork, useRecentWork } from './recent-work'

const storageKey = 'tembrel-recent-work'
/**
 * `as const` keeps the kind a literal, which the entry type asks for. The time is missing because
 * recording adds it.
 */
const scene = (id: string) => ({ kind: 'scene', id, label: `Scene ${id}`, href: `/studio/${id}` }) as const

beforeEach(() => localStorage.clear())

test('the latest work stands first, once, and the ninth pushes the oldest out', () => {
  // After eight entries, 1 comes again and moves to the front without making the list longer. Then
  // 9 makes it nine, and 2, by now the oldest, drops out.
  for (const id of ['1', '2', '3', '4', '5', '6', '7', '8', '1', '9']) recordRecentWork(scene(id))
  expect(readRecentWork().map(({ id }) => id)).toEqual(['9', '1', '8', '7', '6', '5', '4', '3'])
})

test('what was deleted leaves with all that lay in it', () => {
  recordRecentWork({ ...scene('1'), href: '/studio/universes/u/movies/film/scenes/1' })
  recordRecentWork({ kind: 'movie', id: 'film', label: 'Film', href: '/studio/universes/u/movies/film' })
  recordRecentWork(scene('other'))
  // The scene has another id, but its address runs through the film, so it goes too.
  forgetRecentWork('film')
  expect(readRecentWork().map(({ id }) => id)).toEqual(['other'])
})

// In turn: JSON that isn't a list, text that isn't JSON, and a list with no complete entry.
test.each(['{"id":"1"}', 'no list', '[null, {"kind":"scene"}]'])('%s reads as an empty list', (stored) => {
  localStorage.setItem(storageKey, stored)
  expect(readRecentWork()).toEqual([])
})

test('work in this window and in others shows at once', () => {
  const { result } = renderHook(useRecentWork)
  act(() => recordRecentWork(scene('here')))
  expect(result.current).toMatchObject([{ id: 'here' }])

  localStorage.setItem(storageKey, JSON.stringify([{ ...scene('elsewhere'), ts: 1 }]))
  // A window gets no storage event for its own writes, so the test sends the one that another
  // window's write would cause.
  act(() => void window.dispatchEvent(new StorageEvent('storage', { key: storageKey })))
  expect(result.current).toMatchObject([{ id: 'elsewhere' }])
})
