/*
 * Checks how a built set is traced through its source jobs to the layout it came from, and how a
 * job's id is read from its file address.
 */
import { expect, test } from 'vitest'
import { jobIdFromSplatUrl, jobSourceHistory, layoutLinkState } from './job-lineage'
import type { AtlasJob } from './set-job'

const job = (id: string, source_job_id?: string, scene_revision?: string): AtlasJob => ({
  id,
  task: 'atlasGenerate',
  status: 'completed',
  created_at: '',
  quote_usd: 1,
  source_job_id,
  scene_revision,
})

/**
 * The first three form a chain that ends at layout r1; the last two name each other and would loop
 * forever if followed blindly.
 */
const jobs = [
  job('set', 'more'),
  job('more', 'views'),
  job('views', undefined, 'r1'),
  job('a', 'b'),
  job('b', 'a'),
]

test.each([
  ['set', 'r1', false, 'current'],
  ['set', 'r1', true, 'changed'],
  ['set', 'r2', false, 'changed'],
  ['set', undefined, false, 'unlinked'],
  ['a', 'r1', false, 'unlinked'],
  ['gone', 'r1', false, 'unlinked'],
  [undefined, 'r1', false, 'unlinked'],
] as const)('set %s and layout %s, edited: %s, are %s', (id, revision, isEdited, link) => {
  expect(layoutLinkState(jobs, id, revision, isEdited)).toBe(link)
})

test('the sources of a job that isn’t listed are read, up to the layout', async () => {
  // "older" has a layout, so the history stops there although "oldest" could be read.
  const stored = [job('old', 'older'), job('older', 'oldest', 'r0'), job('oldest')]
  const readJob = async (id: string) => stored.find((job) => job.id === id)
  const history = await jobSourceHistory(job('new', 'old'), [], readJob)
  expect(history.map(({ id }) => id)).toEqual(['new', 'old', 'older'])
  // The given job is another object than the listed "a", so the loop can only be noticed by id.
  expect(await jobSourceHistory(job('a', 'b'), jobs, readJob)).toHaveLength(2)
})

// A query may follow the extension, but no further extension; the id keeps its case.
test.each([
  ['/api/splats/atlas/ab12-cd34.spz?v=3', 'ab12-cd34'],
  ['/api/splats/u1/splats/atlas/AB12.spz', 'AB12'],
  ['/api/splats/atlas/ab12.spz.bak', undefined],
  ['/api/splats/other/ab12.spz', undefined],
])('the file %s belongs to job %s', (address, id) => expect(jobIdFromSplatUrl(address)).toBe(id))
