/*
 * Checks how a suggestion about a picture becomes models on a stage, by going there and back. A
 * three.js camera projects known points of a small invented set into pixels, the suggestion names
 * those pixels, and the resolver casts rays through them into the same set. What it finds can so
 * be compared with the points that the test began with. This holds only while the camera and the
 * view describe the same position, target, angle and size.
 */
import { PerspectiveCamera, Vector3 } from 'three'
import { expect, test } from 'vitest'
import type { Vector } from '@/frontend/lib/space/vector'
import type { Pixel, Ray, View } from '@/frontend/lib/space/view-ray'
import { applyAiPreview, patchPreview, resolveAiPlacements } from './ai-placements'
import { levelFloorAt } from './ground-plane'
import { readSuggestion, type SuggestedPlacement } from './layout-suggestion'
import { intersectRayWithPlane } from './plane'
import { modelHeight, type StageModel } from './stage-placement'
import { addPlacement, changeFloor } from './staging'

/**
 * The id comes from the length of the name, so two names of the same length would share one.
 */
const model = (entityType: StageModel['entityType'], entityName: string): StageModel => ({
  entityType,
  entityId: `${entityName.length}-id`,
  entityName,
  entryId: 'glb',
  glbUrl: `/api/models/${entityName}.glb`,
})
const tove = model('character', 'Tove')
const lantern = model('item', 'Old lantern')
/**
 * Bell has four letters like Tove and would also get 4-id, hence an id of its own.
 */
const models = [tove, lantern, { ...model('item', 'Bell'), entityId: 'great-bell' }]

const view: View = { position: [0, 1.6, 5], target: [0, 0.8, 0], fov: 50, width: 1280, height: 720 }
const floor = levelFloorAt(0)

/** A floor at height 0, and a table that is two wide and 0.8 high. */
function pickSplat(ray: Ray): Vector | undefined {
  // The top of the table is tried first, and a ray that crosses its height outside the square goes
  // on to the floor. On its way to [0.4, 0, -2.2] a ray passes height 0.8 at z 1.4, beyond the
  // edge at 1, so it lands on the floor.
  const onTable = intersectRayWithPlane(ray, { origin: [0, 0.8, 0], normal: [0, 1, 0] })
  const isTable = onTable && Math.abs(onTable[0]) <= 1 && Math.abs(onTable[2]) <= 1
  return isTable ? onTable : intersectRayWithPlane(ray, floor)
}

const camera = new PerspectiveCamera(view.fov, view.width / view.height)
camera.position.set(...view.position)
camera.lookAt(...view.target)
// Nothing is rendered here, so the matrices that project() reads must be brought up to date by
// hand after the camera has moved.
camera.updateMatrixWorld()

/** Where a point of the set shows in the picture. */
function pixelOf(point: Vector): Pixel {
  // Projected points run from -1 to 1 with y upwards, pixels from the top left corner with y
  // downwards: x 0 becomes 640, and y 1 becomes 0.
  const { x, y } = new Vector3(...point).project(camera)
  return { x: ((x + 1) / 2) * view.width, y: ((1 - y) / 2) * view.height }
}

/**
 * Goes through readSuggestion, so the cases can be as loosely written as a real answer. The
 * changes come last and override the capture.
 */
const resolve = (placements: SuggestedPlacement[], ground = {}, changes = {}) =>
  resolveAiPlacements(readSuggestion({ placements, ground }), {
    view,
    models,
    floor,
    pickSplat,
    updatesFloor: false,
    ...changes,
  })

test.each<[string, Vector]>([
  ['on the table', [0.4, 0.8, 0.2]],
  ['on the floor', [-2, 0, 1]],
  ['on the floor, below the edge of the table', [0.4, 0, -2.2]],
])('a model that is to stand %s stands there, with its feet on it', (_where, place) => {
  const { placements } = resolve([{ entityId: ' old LANTERN', footPixel: pixelOf(place), scale: 5 }])
  const [x = 0, y, z = 0] = placements[0]?.position ?? []
  expect(y).toBeCloseTo(place[1])
  // It stands on the grid.
  expect(Math.hypot(x - place[0], z - place[2])).toBeLessThan(0.08)
  // An item takes the suggested scale within limits: 5 is cut to 3.5, and the base scale starts
  // out the same.
  expect(placements[0]).toMatchObject({
    entityId: lantern.entityId,
    scale: 3.5,
    baseScale: 3.5,
    footOffset: 0,
  })
})

test('who stands on the floor of the set follows the work floor, though that lies a little lower', () => {
  const uneven = levelFloorAt(0.02)
  const pickUneven = (ray: Ray) => intersectRayWithPlane(ray, uneven)
  const preview = resolve(
    [{ entityId: 'Tove', footPixel: pixelOf([-2, 0, 1]) }],
    {},
    { pickSplat: pickUneven },
  )
  const staging = applyAiPreview({ placements: [], groundPlane: floor }, preview)
  expect(changeFloor(staging, levelFloorAt(0.5)).placements[0]?.position[1]).toBeCloseTo(0.5)
})

test('a character becomes as tall as it is drawn', () => {
  const footPixel = pixelOf([-2, 0, 1])
  const scaleOf = (height: number) =>
    resolve([{ entityId: 'Tove', footPixel, headPixel: { ...footPixel, y: footPixel.y - height } }])
      .placements[0]?.scale ?? 0
  // The pixels between the feet and a point one model height above them, which is how tall scale 1
  // looks from here.
  const lifeSize = footPixel.y - pixelOf([-2, modelHeight, 1]).y
  expect(scaleOf(lifeSize)).toBeCloseTo(1, 1)
  expect(scaleOf(lifeSize / 2)).toBeCloseTo(0.5, 1)
  expect(scaleOf(10)).toBeGreaterThan(0.12)
})

test.each([
  [{ facing: 'LEFT' }, 'left', 270],
  [{ facing: 'right' }, 'right', 90],
  [{ facing: 'camera', rotationDegrees: -90 }, 'fixed', 270],
  [{ facing: 'camera' }, 'fixed', 0],
])('a model with %j is turned', (suggested, facingMode, degrees) => {
  // The name is found as the id great-bell, once its space has become a hyphen.
  const { placements } = resolve([{ entityId: 'great bell', footPixel: pixelOf([0, 0, 2]), ...suggested }])
  expect(placements[0]?.facingMode).toBe(facingMode)
  // Two degrees are added to both sides so that a turn just short of 360 counts as near 0; the
  // tolerance is 5 degrees. A missing placement gives 9 radians, which fits none of the cases.
  expect((((placements[0]?.rotationY ?? 9) * 180) / Math.PI + 2) % 360).toBeCloseTo(degrees + 2, -1)
})

/**
 * Rays to these five points all pass beside the table, and the points don't lie on one line, so
 * they settle a plane.
 */
const onFloor = [
  [-2, 0, 1],
  [2, 0, 1],
  [-2, 0, 2],
  [2, 0, 2],
  [0, 0, 3],
].map(([x = 0, y = 0, z = 0]) => pixelOf([x, y, z]))
const calibrated = { ...floor, source: 'calibrated' } as const

// A missing confidence counts as 1, and 0.7 is just enough. Asking for the floor overrides low
// confidence and calibration, but not the minimum of three samples. With two, no fit is tried, so
// there is no warning either.
test.each([
  [{ floorSamplePixels: onFloor }, {}, true],
  [{ floorSamplePixels: onFloor, confidence: 0.7 }, {}, true],
  [{ floorSamplePixels: onFloor, confidence: 0.69 }, {}, false],
  [{ floorSamplePixels: onFloor, confidence: 0.69 }, { updatesFloor: true }, true],
  [{ floorSamplePixels: onFloor }, { floor: calibrated }, false],
  [{ floorSamplePixels: onFloor }, { floor: calibrated, updatesFloor: true }, true],
  [{ floorSamplePixels: onFloor.slice(0, 2) }, { updatesFloor: true }, false],
])('the floor of %# is replaced only when that is safe or wanted', (ground, changes, isReplaced) => {
  const { groundPlane, warnings } = resolve([], ground, changes)
  expect([groundPlane !== undefined, warnings]).toEqual([isReplaced, []])
})

test('what can’t be placed is told, and holds up nothing else', () => {
  const manySamples = Array.from({ length: 900 }, (_, index) => ({ x: index, y: 600 }))
  const sky = { x: 640, y: 5 }
  const suggested = [
    { entityId: 'Nobody', footPixel: sky },
    { entityId: 'Tove' },
    { entityId: 'Bell', footPixel: sky },
  ]
  // Nothing of the set can be picked, so the last Tove has only the work floor to stand on. The
  // sky pixel looks above the horizon and misses that too. Markers need a known model and a pixel,
  // which leaves Bell and the last Tove.
  const { placements, previewMarkers, warnings } = resolve(
    [...suggested, { entityId: 'Tove', footPixel: pixelOf([0, 0, 2]) }],
    { floorSamplePixels: [...manySamples, null, { x: 'a' }] },
    { pickSplat: () => undefined },
  )
  expect(placements).toHaveLength(1)
  expect(previewMarkers).toHaveLength(2)
  // The floor is settled before any model, so its warning comes first.
  expect(warnings).toEqual([
    'Fewer than 3 floor ray hits; keeping current ground plane.',
    'Unknown entity in suggestion: Nobody',
    'Could not resolve foot position for Tove.',
    'Could not resolve foot position for Bell.',
  ])
})

test('a preview is one edit, with its floor', () => {
  const { staging } = addPlacement({ placements: [], groundPlane: floor }, tove, [1, 0, 1])
  const preview = resolve([{ entityId: 'Bell', footPixel: pixelOf([0, 0, 2]) }])
  const [bell] = preview.placements
  // A patch that names only the scale changes the base scale with it.
  const larger = patchPreview(preview, bell?.id ?? '', { scale: 2 })
  const applied = applyAiPreview(staging, { ...larger, groundPlane: levelFloorAt(-0.1) })
  expect(applied.placements).toMatchObject([
    { position: [1, -0.1, 1] },
    { id: bell?.id, scale: 2, baseScale: 2 },
  ])
  // Without models the very same staging comes back, so there is no edit to undo.
  expect(applyAiPreview(staging, { ...preview, placements: [] })).toBe(staging)
})
