/*
 * Checks the line about a movie's contents and the choice of the scene to go on with, including
 * empty lists, equal times and unreadable dates.
 */
import { expect, test } from 'vitest'
import { normalizeScene, type Scene } from '@/frontend/lib/records/scene'
import { latestUpdatedScene, movieStandingLine } from './movie-overview-model'

test('a movie tells what it has, and is silent about the rest', () => {
  expect(movieStandingLine({ scenes: 2, cuts: 0, finalCuts: 1 })).toBe('2 scenes · 1 final cut')
  expect(movieStandingLine({ scenes: 0, cuts: 0, finalCuts: 0 })).toBe('')
})

const scene = (id: string, updated_at?: string) => normalizeScene({ id, updated_at } as Scene)

// "c" and "d" share a time, so the earlier one wins. "soon" can't be parsed and counts like no
// date.
test('work goes on with the scene that was changed last, else with the first', () => {
  const [undated, older, newer] = [scene('a'), scene('b', '2026-01-01'), scene('c', '2026-01-02')]
  expect(latestUpdatedScene([undated, newer, older, scene('d', '2026-01-02')])).toBe(newer)
  expect(latestUpdatedScene([undated, scene('e', 'soon')])).toBe(undated)
  expect(latestUpdatedScene([])).toBeUndefined()
})
