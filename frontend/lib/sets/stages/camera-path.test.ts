/*
 * Pins down how camera paths are played, changed, saved and exported, with one path of three views
 * as the common start. Where a change isn't possible, the tests expect the same object back and
 * not an equal copy.
 */
import { expect, test } from 'vitest'
import {
  addKeyframe,
  type CameraPath,
  exportedPath,
  interpolateCameraPath,
  isWholePath,
  mostKeyframes,
  mostPaths,
  newCameraPath,
  readCameraPath,
  swapWithNext,
  withSavedPath,
} from './camera-path'
import type { CameraPreset } from './stage-camera'

const view = (x: number, fov = 50): CameraPreset => ({
  id: `at ${x}`,
  name: 'Keyframe',
  position: [x, 0, 0],
  target: [x, 0, -1],
  fov,
  aspectRatio: '16:9',
})
/**
 * Three views make two legs of 5 seconds each, though the second is eight times as long. At 7.5
 * seconds the camera is halfway from 1 to 9, so at 5, with its angle halfway from 50 to 30.
 */
const path: CameraPath = { ...newCameraPath(), duration: 10, keyframes: [view(0), view(1), view(9, 30)] }

test.each([
  [-1, 0, 50],
  [2.5, 0.5, 50],
  [5, 1, 50],
  [7.5, 5, 40],
  [10, 9, 30],
  [99, 9, 30],
])('after %d seconds the camera is at %d', (seconds, x, fov) => {
  expect(interpolateCameraPath(path, seconds)).toMatchObject({ position: [x, 0, 0], target: [x, 0, -1], fov })
})

test.each([
  { ...path, keyframes: [view(0)] },
  { ...path, keyframes: [] },
  { ...path, duration: 0 },
  { ...path, duration: Number.NaN },
])('a path that leads nowhere can’t be played', (path) => {
  expect(isWholePath(path)).toBe(false)
  expect(() => interpolateCameraPath(path, 1)).toThrow('A camera path needs two views and a duration.')
})

test('keyframes keep their names when they move, and no more are added than fit', () => {
  let full = path
  for (let count = 0; count < 40; count++) full = addKeyframe(full, view(3))
  expect(full.keyframes).toHaveLength(mostKeyframes)
  const swapped = swapWithNext(addKeyframe(path, view(3)), 2)
  expect(swapped.keyframes.map(({ name }) => name)).toEqual([
    'Keyframe',
    'Keyframe',
    'Keyframe 4',
    'Keyframe',
  ])
  // The last keyframe has no next one to swap with.
  expect(swapWithNext(path, 2)).toBe(path)
})

test('a saved path comes last, and there is room for twenty', () => {
  const paths = Array.from({ length: mostPaths }, newCameraPath)
  const [first] = paths
  if (!first) throw new Error('No path')
  expect(withSavedPath(paths, newCameraPath())).toBe(paths)
  // The path's own entry is taken out before counting, so a full list still takes a new version of
  // it.
  expect(withSavedPath(paths, { ...first, name: ' Walk ' })).toEqual([
    ...paths.slice(1),
    { ...first, name: 'Walk' },
  ])
})

// Each run of other characters becomes one hyphen, so even “…” leaves a name; only an empty one
// needs the fallback.
test.each([
  ['My Path 2', 'my-path-2.json'],
  ['…', '-.json'],
  ['', 'camera-path.json'],
])('the path “%s” is exported as %s', (name, fileName) => {
  const file = exportedPath({ ...path, name }, '/api/splats/row.spz')
  expect(file.fileName).toBe(fileName)
  expect(Object.keys(JSON.parse(file.content))).toEqual([
    'version',
    'source_url',
    'id',
    'name',
    'duration',
    'keyframes',
  ])
  // An export can be read in again; the comparison passes over the extra version and source
  // address.
  expect(readCameraPath(JSON.parse(file.content))).toMatchObject({ ...path, name })
})
