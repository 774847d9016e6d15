/*
 * Checks which job is shown and which of its views count as chosen, for selections that fit the
 * jobs and for ones that no longer do.
 */
import { expect, test } from 'vitest'
import { readAtlasJobs } from './set-job'
import { chosenFrames, shownJob } from './set-selection'

const jobs = readAtlasJobs([
  { id: 'new', output: { views: [{ url: '/0.png' }, null, { url: '/2.png' }] } },
  { id: 'old', output: { splat_url: 'https://media.test/splats/atlas/old.spz?v=1' } },
])

test.each([
  ['what somebody chose', { jobId: 'old' }, undefined, 'old'],
  ['the newest without a choice', {}, undefined, 'new'],
  ['the newest when the chosen one is gone', { jobId: 'gone' }, undefined, 'new'],
  ['the one that built the set', {}, '/api/splats/atlas/old.spz', 'old'],
  ['none when the set came from elsewhere', {}, '/api/splats/other.spz', undefined],
])('the shown job is %s', (_case, selection, splat, shown) => {
  expect(shownJob(jobs, selection, splat)?.id).toBe(shown)
})

// View 1 has no picture and view 7 doesn't exist, so [2, 1, 7] leaves [2]. An empty list is a
// choice of none, but frames chosen for another job don't count, and all usable views come back.
test.each([
  [{}, [0, 2]],
  [{ jobId: 'new' }, [0, 2]],
  [{ jobId: 'new', frames: [2, 1, 7] }, [2]],
  [{ jobId: 'new', frames: [] }, []],
  [{ jobId: 'old', frames: [0] }, [0, 2]],
])('of %j, views %j are chosen', (selection, frames) => {
  expect(chosenFrames(jobs[0], selection)).toEqual(frames)
})
