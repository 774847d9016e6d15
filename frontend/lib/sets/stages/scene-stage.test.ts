/*
 * Feeds parseSceneStageData missing, damaged and older data and checks that complete stages come
 * out. Several tests go through firstStage, which wraps one stored stage in a list and returns it
 * as read.
 */
import { expect, test } from 'vitest'
import { parseSceneStageData } from './scene-stage'

const firstStage = (stage: object) => parseSceneStageData({ stages: [stage] }).stages[0]
const glbUrl = '/api/models/tove.glb'

test.each([null, undefined, [], 'stages', { stages: 'x' }, { stages: [] }, {}])(
  'a scene with %j has no stages',
  (stored) => expect(parseSceneStageData(stored)).toEqual({ stages: [] }),
)

test('whatever a list of stages holds, each stage can be worked on', () => {
  // null and 5 are dropped before numbering, so the empty record becomes Stage 1. The unknown
  // field mood is kept.
  const { stages } = parseSceneStageData({ stages: [null, 5, {}, { name: 'Harbour', mood: 'calm' }] })
  expect(stages).toMatchObject([
    {
      id: expect.stringMatching(/./),
      name: 'Stage 1',
      splat: null,
      placements: [],
      groundPlane: { origin: [0, 0, 0], normal: [0, 1, 0], width: 20, depth: 20, source: 'auto' },
      cameraPresets: [],
      shots: [],
      stageMode: 'direct',
    },
    { name: 'Harbour', mood: 'calm' },
  ])
})

test('a scene with a single stage of the older form keeps it', () => {
  const { stages } = parseSceneStageData({ id: 'a', splat: { url: 'splats/row.spz' }, camera: null })
  const url = '/api/splats/row.spz'
  expect(stages).toMatchObject([
    { id: 'a', name: 'Stage 1', splat: { placeId: '', entryId: 'splats/row.spz', url } },
  ])
  // Reading again what was read and stored must change nothing: the id, the raw entryId and the
  // rewritten URL all stay.
  expect(parseSceneStageData(JSON.parse(JSON.stringify({ stages })))).toEqual({ stages })
})

test('models are read as far as they can be shown', () => {
  const stored = [
    { glbUrl: '   ' },
    null,
    { glbUrl, scale: 0, position: ['1', '2', 'x'], facingMode: 'up', rotationY: null, note: 'Keep' },
    { glbUrl, scale: '2', entityType: 'item', position: [1, 2] },
  ]
  // The blank URL and null are dropped. Scale 0 becomes 1, and 'x' becomes 0 on its own axis,
  // while a position of only two numbers is replaced as a whole.
  expect(firstStage({ placements: stored })?.placements).toMatchObject([
    { scale: 1, baseScale: 1, position: [1, 2, 0], facingMode: 'fixed', rotationY: 0, note: 'Keep' },
    {
      scale: 2,
      baseScale: 2,
      position: [0, 0, 0],
      entityType: 'item',
      entityName: 'Untitled',
      entryId: glbUrl,
    },
  ])
})

// Without a saved floor, the height comes from a model's feet (1.2 - 0.2 = 1) or the camera's
// target, else it is 0. A saved floor wins over the camera.
test.each([
  [{ placements: [{ glbUrl, position: [3, 1.2, 0], footOffset: 0.2 }] }, 1],
  [{ camera: { target: [1, 0.5, 2] } }, 0.5],
  [{ groundPlane: { origin: [0, 7, 0] }, camera: { target: [1, 0.5, 2] } }, 7],
  [{ groundPlane: 'none', camera: 'none' }, 0],
])('the floor of %j lies at %d', (stage, height) => {
  expect(firstStage(stage)?.groundPlane.origin[1]).toBeCloseTo(height)
})

test('cameras and pictures that lack fields take the usual ones', () => {
  const stage = firstStage({
    id: 'a',
    camera: { mode: 'orbit', fov: 0 },
    cameraPresets: [
      { fov: 180 },
      'none',
      { fov: '60', aspectRatio: '21:9' },
      { fov: 35, aspectRatio: '1:1' },
    ],
    shots: [{ camera: {} }, { imageUrl: 'images/a.png', objects: [{ glbUrl }] }],
  })
  expect(stage?.camera).toEqual({ position: [0, 1.6, 4], target: [0, 1, 0], mode: 'direct' })
  // Numbers come from the stored list, where 'none' was second, so View 3 follows View 1. Both 180
  // and the text '60' are refused as fov and become 50.
  expect(stage?.cameraPresets).toMatchObject([
    { id: 'camera-1', name: 'View 1', fov: 50, aspectRatio: '16:9' },
    { name: 'View 3', fov: 50, aspectRatio: '16:9' },
    { name: 'View 4', fov: 35, aspectRatio: '1:1' },
  ])
  expect(stage?.activeCameraPresetId).toBe('camera-1')
  // The first picture has no image and is dropped, yet the other keeps its number 2.
  expect(stage?.shots).toMatchObject([
    {
      id: 'shot-2',
      stageId: 'a',
      imageUrl: '/api/images/a.png',
      camera: { mode: 'direct' },
      objects: [{ glbUrl }],
    },
  ])
})
