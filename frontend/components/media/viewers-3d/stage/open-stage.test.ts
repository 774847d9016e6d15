// @vitest-environment jsdom
import { BoxGeometry, Group, Mesh, PerspectiveCamera, Scene } from 'three'
import { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { levelFloorAt } from '@/frontend/lib/sets/stages/ground-plane'
import { newPlacement, type StagePlacement } from '@/frontend/lib/sets/stages/stage-placement'
import { SplatNavigationController } from '../splat-navigation'
import type { SplatView } from '../splat-view'
import { openStage } from './open-stage'
import type { ShownStage } from './shown-stage'

/**
 * `vi.mock` is lifted above the imports, so the function it hands out has to be hoisted too.
 */
const loadModel = vi.hoisted(() => vi.fn())
vi.mock('../load-model', () => ({ loadModel }))

const placed = (id: string, x: number, glbUrl = 'box'): StagePlacement => ({
  ...newPlacement({ entityType: 'item', entityId: id, entityName: id, entryId: id, glbUrl }, [x, 0, 0]),
  id,
})
const [lamp, barrel] = [placed('lamp', 0), placed('barrel', 2)]
const shown: ShownStage = {
  placements: [lamp, barrel],
  stageMode: 'direct',
  transformMode: 'move',
  groundPlane: levelFloorAt(0),
  snapToGrid: true,
}

let told: unknown[][]
let end: AbortController
let view: SplatView
let show: (changes?: Partial<ShownStage>) => void

/** Looks from 5 metres above the floor straight ahead and 45° down, on a page of 1000 by 1000 pixels. */
beforeEach(async () => {
  // The stub never calls back, so the stage's idle `pick` doesn't run. The view below has no such
  // method.
  vi.stubGlobal('requestIdleCallback', vi.fn())
  vi.stubGlobal('cancelIdleCallback', vi.fn())
  loadModel.mockReset()
  loadModel.mockImplementation((url: string) =>
    url === 'broken'
      ? Promise.reject(new Error('Gone'))
      : Promise.resolve(new Group().add(new Mesh(new BoxGeometry(1, 1, 1)))),
  )
  const canvas = document.createElement('canvas')
  document.body.replaceChildren(canvas)
  // jsdom lays nothing out and would report a size of zero. With 1000 by 1000 pixels, a pixel at x
  // = 500 lies in the middle of the picture.
  canvas.getBoundingClientRect = () => new DOMRect(0, 0, 1000, 1000)
  Object.defineProperty(canvas, 'clientHeight', { value: 1000 })
  Object.assign(canvas, { setPointerCapture() {} })
  const camera = new PerspectiveCamera(50, 1, 0.01, 100)
  // The controls look at the origin by default, so `update` turns the camera from (0, 5, 5)
  // towards it, which is 45° down.
  camera.position.set(0, 5, 5)
  const controls = new OrbitControls(camera)
  controls.update()
  const navigation = new SplatNavigationController(camera, controls, document.body)
  const [scene, guides] = [new Scene(), new Scene()]
  view = {
    canvas,
    camera,
    controls,
    navigation,
    scene,
    guides,
    redraw: vi.fn(),
  } as Partial<SplatView> as SplatView
  told = []
  end = new AbortController()
  // Notes each report as its name followed by its arguments, so that tests can check the order as
  // well as the content.
  const tell =
    (name: string) =>
    (...what: unknown[]) =>
      void told.push([name, ...what])
  const stage = openStage(view, end.signal, () => ({
    onSelectPlacement: tell('select'),
    onDeselectPlacement: tell('deselect'),
    onMovePlacement: tell('move'),
    onPatchPlacement: tell('patch'),
    onOverlayPointerDown: tell('point'),
    onModelsStatusChange: ({ status }) => told.push([status]),
    onModelFailed: ({ id }) => told.push(['failed', id]),
  }))
  show = (changes) => stage.show({ ...shown, ...changes })
  show()
  // Loading ends asynchronously. Only then are there meshes to hit, and the reports made until
  // here are forgotten so that each test starts with an empty list.
  await vi.waitFor(() => expect(told.at(-1)).toEqual(['ready']))
  told = []
  draw()
})
// Takes the stage's listeners away, also those of an unfinished drag on the window, which outlives
// each test.
afterEach(() => end.abort())

/**
 * Stands in for the renderer: it places the models and then brings their world matrices up to
 * date. Without it, a ray would meet them where they stood before.
 */
function draw() {
  view.prepareDrawing?.()
  view.scene.updateMatrixWorld()
  view.guides.updateMatrixWorld()
}

/**
 * Events have to bubble, for they are sent to the canvas while a drag listens on the window. The
 * button is 0 by default, which is the one that a press needs.
 */
function point(type: string, x: number, y: number, more: PointerEventInit = {}) {
  const place = { clientX: x, clientY: y, pointerId: 1, isPrimary: true, bubbles: true, ...more }
  view.canvas.dispatchEvent(new PointerEvent(type, place))
}

/**
 * A little above the middle of the picture, where the lamp's box is seen rather than the floor at
 * its feet.
 */
const [lampX, lampY] = [500, 430]

// Two pixels are fewer than the three that make a drag, so the model is selected and not moved.
// The click that follows deselects nothing, because its press met a model.
test('a click selects a model, and one beside all of them none', () => {
  point('pointerdown', lampX, lampY)
  point('pointermove', lampX + 2, lampY)
  point('pointerup', lampX + 2, lampY)
  point('click', lampX + 2, lampY)
  expect(told).toEqual([['select', 'lamp']])
  point('pointerdown', 100, 900)
  point('pointerup', 100, 900)
  point('click', 100, 900)
  expect(told.slice(1)).toEqual([['deselect']])
})

/** Takes hold of the lamp and carries it to the right. */
function carry(more: PointerEventInit = {}) {
  // Leaves the pointer pressed, so that each test decides how the drag ends.
  point('pointerdown', lampX, lampY)
  point('pointermove', lampX + 150, lampY, more)
}

test.each<[string, Partial<ShownStage>, PointerEventInit, unknown[]]>([
  ['goes to the nearest point of the grid', {}, {}, ['move', 'lamp', [0.8, 0, 0]]],
  ['stays where it was let go with Shift', {}, { shiftKey: true }, ['move', 'lamp', [0.775, 0, 0]]],
  ['turns', { transformMode: 'rotate' }, {}, ['patch', 'lamp', { rotationY: 1.5, facingMode: 'fixed' }]],
])('a model that is dragged %s', (_, changes, more, expected) => {
  show(changes)
  carry(more)
  point('pointerup', lampX + 150, lampY, more)
  // Compares numbers to within 0.005, also inside arrays, and leaves everything else exact. The
  // same 150 pixels give 0.775 when free and 0.8 on the grid; as a turn they give 150 × 0.01 = 1.5
  // radians.
  const near = (value: unknown): unknown =>
    typeof value === 'number' ? expect.closeTo(value, 2) : Array.isArray(value) ? value.map(near) : value
  expect(told[0]).toEqual(['select', 'lamp'])
  expect(told[1]).toEqual(near(expected))
})

test.each<[string, () => void]>([
  ['the window loses the focus', () => window.dispatchEvent(new Event('blur'))],
  ['the pointer is taken away', () => point('pointercancel', lampX, lampY)],
  ['the model is removed', () => show({ placements: [barrel] })],
  ['the model has been changed', () => show({ placements: [{ ...lamp, scale: 2 }, barrel] })],
  ['somebody begins to look around', () => show({ stageMode: 'navigate' })],
])('a drag moves nothing when %s', (_, happen) => {
  carry()
  // Climbs from the first mesh, the lamp's, to the place that the stage moves. It is looked up
  // before anything happens, since a removed model can't be found in the scene afterwards.
  const place = view.scene.getObjectByProperty('type', 'Mesh')?.parent?.parent?.parent
  draw()
  expect(place?.position.x).toBeGreaterThan(0.5)
  happen()
  point('pointerup', lampX + 300, lampY)
  draw()
  // Another list of placements may report its status again, which is of no interest here. The late
  // `pointerup` must add nothing to the selection.
  expect(told.filter(([name]) => name !== 'ready')).toEqual([['select', 'lamp']])
  // A removed place has no parent and is no longer arranged, so only one that is still in the
  // scene has to be back at 0.
  if (place?.parent) expect(place.position.x).toBe(0)
})

test('an arm at the feet moves a model by a small step', () => {
  show({ selectedPlacementId: 'lamp' })
  draw()
  // The arm lies 0.58 to the right of the feet. Projecting gives -1 to 1 with y upwards, which
  // becomes 0 to 1000 pixels with y downwards.
  const right = view.guides.localToWorld(view.camera.position.clone().set(0.58, 0, 0)).project(view.camera)
  point('pointerdown', (right.x + 1) * 500, (1 - right.y) * 500)
  // The press alone makes the step. Nothing is selected, for the arm belongs to the model that
  // already is.
  expect(told).toEqual([['move', 'lamp', [0.02, 0, 0]]])
})

test('only what has another file loads, and a failed file is tried again', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const [lost] = [placed('lost', 1, 'broken')]
  show({ placements: [{ ...lamp, entityName: 'A lamp' }, barrel] })
  // Lamp and barrel share one file, hence a single load for both. A new name doesn't add another.
  expect(loadModel).toHaveBeenCalledTimes(1)
  show({ placements: [lamp, lost] })
  await vi.waitFor(() => expect(told.at(-1)).toEqual(['failed']))
  expect(told).toContainEqual(['failed', 'lost'])
  show({ placements: [lamp] })
  // The status follows at once, without any load, when the failed model leaves the list.
  expect(told.at(-1)).toEqual(['ready'])
  show({ placements: [lamp, lost] })
  expect(loadModel).toHaveBeenCalledTimes(3)
})

test('while the floor is calibrated, the pointer picks its points', () => {
  show({ calibrationActive: true })
  point('pointerdown', lampX, lampY)
  point('pointerup', lampX, lampY)
  point('click', lampX, lampY)
  // The press is reported as page coordinates. It neither selects the lamp beneath it nor lets the
  // click deselect.
  expect(told).toEqual([['point', lampX, lampY]])
})

test('what hasn’t changed is not drawn again', () => {
  vi.mocked(view.redraw).mockClear()
  // Passes a new object whose fields are the same, so this holds only while fields are compared
  // and not the object itself.
  show()
  expect(view.redraw).not.toHaveBeenCalled()
})
