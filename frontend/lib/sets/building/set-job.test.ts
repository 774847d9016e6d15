/*
 * Reads damaged job records through readAtlasJobs, checks what survives, and then has jobWords
 * describe jobs with missing parts. An entry that is no record or has no id is dropped, while a
 * damaged view or field only falls back to an empty value.
 */
import { expect, test } from 'vitest'
import { cameraLookingAt } from './atlas-camera'
import { jobWords } from './job-words'
import { readAtlasJobs } from './set-job'

test('jobs of another service are listed as far as they can be shown, and views keep their numbers', () => {
  const camera = cameraLookingAt([0, 1, 4], [0, 1, 0], 55)
  const withoutLens = { ...camera, intrinsics: { ...camera.intrinsics, fy: 0 } }
  const [job, ...others] = readAtlasJobs([
    null,
    { status: 'running' },
    {
      id: 'a',
      task: 'atlasGenerate',
      quote_usd: '0.4',
      source_frames: [0, null, 2],
      output: {
        views: [
          null,
          { url: '/a.png', media_id: 'm', camera, has_linear_depth: true },
          { url: '/b.png', media_id: 'n', camera: withoutLens, has_linear_depth: true },
        ],
      },
    },
    { id: 'b', task: 'relight', output: null, source_frames: 'all' },
  ])
  expect(job).toMatchObject({ id: 'a', quote_usd: 0.4, source_frames: [0, 2] })
  // The null view becomes an empty one instead of being left out, so /a.png stays view 1, the
  // number by which another job's source_frames would name it. An fy of 0 costs the last view its
  // camera, and with it has_linear_depth.
  expect(job?.output?.views).toEqual([
    { url: '', media_id: '', camera: undefined, has_linear_depth: false },
    { url: '/a.png', media_id: 'm', camera, has_linear_depth: true },
    { url: '/b.png', media_id: 'n', camera: undefined, has_linear_depth: false },
  ])
  expect(others).toMatchObject([{ id: 'b', quote_usd: 0 }])
  const built = { task: 'posedImages2Splats', status: 'completed' } as const
  expect(jobWords({ ...built, output: { splat_url: '/a.spz' } }).status).toBe('Ready')
  expect(jobWords({ ...built, output: {} }).status).toBe('Deleted')
  expect(others.map(jobWords)).toEqual([{ task: 'relight', status: '', money: 'Held' }])
})
