/*
 * Follows a splat's address to its job, from there to the job that supplied the pictures, and
 * checks the camera that comes out. The tests answer readJob themselves, so no request is made.
 */
import { expect, test } from 'vitest'
import { cameraLookingAt } from './atlas-camera'
import { readAtlasJob } from './set-job'
import { findStartCamera } from './start-camera'

const job = (fields: object) => readAtlasJob({ id: 'set', ...fields })
const views = [{}, { url: 'b.png', camera: cameraLookingAt([1, 2, 3], [1, 2, -7], 40) }]
const source = job({ id: 'views', output: { views } })

test('a built set opens as in the first picture that it was made from', async () => {
  const set = job({ source_job_id: 'views', source_frames: [1, 0] })
  const camera = await findStartCamera('/api/splats/u/splats/atlas/AB12-cd34.spz?x=1', (id) =>
    Promise.resolve(id === 'AB12-cd34' ? set : source),
  )
  // source_frames begins with 1, so view 1 counts and not view 0, which has no camera. It looks
  // from z = 3 towards -7, and the target is set 3 ahead: 3 - 3 = 0.
  expect(camera?.position).toEqual([1, 2, 3])
  expect(camera?.target[2]).toBeCloseTo(0)
  expect(camera?.fov).toBeCloseTo(40)
})

test.each([
  ['another splat', '/api/splats/row.spz', () => Promise.resolve(source)],
  ['a set without a source', '/splats/atlas/ab.spz', () => Promise.resolve(job({}))],
  ['a picture without a camera', '/splats/atlas/ab.spz', () => Promise.resolve(job({ source_job_id: 'ab' }))],
  ['a service that fails', '/splats/atlas/ab.spz', () => Promise.reject(new Error('Gone'))],
])('%s has no such picture', async (_, url, readJob) => {
  expect(await findStartCamera(url, readJob)).toBeUndefined()
})
