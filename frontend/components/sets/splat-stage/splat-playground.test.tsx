/*
 * Drives the whole playground through its buttons, fields and keys, with the viewer, the overlay
 * and the frame capture replaced by small fakes. `camera` is the pose that the fake viewer reads
 * and writes, `overlay` holds the props last given to the overlay, and `placed()` gives the
 * placements last told to the host. A fresh stage is rendered before each test, and tests change
 * its props through `rerender`.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { type ComponentProps, type ReactElement, useEffect, useEffectEvent } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { StageOverlay } from '@/frontend/components/media/viewers-3d/stage-overlay'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { levelFloorAt } from '@/frontend/lib/sets/stages/ground-plane'
import { modelsSignature } from '@/frontend/lib/sets/stages/models-status'
import { intersectRayWithPlane } from '@/frontend/lib/sets/stages/plane'
import type { StagePlacement } from '@/frontend/lib/sets/stages/stage-placement'
import { pickFloorPoint } from '@/frontend/lib/sets/stages/work-floor'
import type { View } from '@/frontend/lib/space/view-ray'
// @vitest-environment jsdom
import { wait } from '@/frontend/lib/values/wait'
import { SplatPlayground } from './splat-playground'

/**
 * Four up and four back, looking at the origin, so whatever stands at x = 0 shows at pixel 400 of
 * 800.
 */
const start: View = { position: [0, 4, 4], target: [0, 0, 0], fov: 50, width: 800, height: 600 }
const floor = levelFloorAt(0)
/**
 * Tests assign to it to look around; the stage moves it through `lookFrom`.
 */
let camera: View
/**
 * Nothing is drawn in 3D here, so the selection and the previews are read from these props, and
 * the overlay's reports are made by calling them.
 */
let overlay: Parameters<typeof StageOverlay>[0]

/** A set that is nothing but a floor. */
const view = {
  canvas: document.createElement('canvas'),
  readView: () => camera,
  readPoint: () => camera,
  // Keeping the object is enough, as `lookFrom` puts a new one in its place and leaves the held
  // one as it was.
  holdView: () => {
    const held = camera
    return () => void (camera = held)
  },
  lookFrom: (from: Partial<View>) => void (camera = { ...camera, ...from }),
  pick: (ray: Parameters<typeof intersectRayWithPlane>[0]) => intersectRayWithPlane(ray, floor),
  pixelOf: ({ clientX: x, clientY: y }: MouseEvent) => ({ x, y }),
  takePicture: async (copy: (canvas: HTMLCanvasElement) => unknown) =>
    copy(Object.assign(document.createElement('canvas'), { width: 800, height: 600 })),
  setResting: vi.fn(),
  controls: { enabled: true },
}
// Vitest lifts this call above the imports. `view` may be named here because it is read in an
// effect, long after the module has run.
vi.mock('@/frontend/components/media/viewers-3d/splat-viewer', () => ({
  SplatViewer: ({ onViewerReady }: { onViewerReady: (ready: unknown) => void }) => {
    // Told once for each mount, from an effect, as a parent's state must not be set while its
    // child renders.
    const tell = useEffectEvent(() => onViewerReady(view))
    useEffect(() => tell(), [])
    return null
  },
}))
vi.mock('@/frontend/components/media/viewers-3d/stage-overlay', () => ({
  StageOverlay: (props: typeof overlay) => {
    overlay = props
    return null
  },
}))
// jsdom paints no canvas, so a Blob of fixed text serves as the picture.
vi.mock('@/frontend/components/media/viewers-3d/capture-canvas-frame', () => ({
  captureCanvasFrame: async () => new Blob(['picture']),
}))

const onPlacementsChange = vi.fn<(placements: readonly StagePlacement[]) => void>()
const onSnapshotCaptured = vi.fn()
const onCameraChange = vi.fn()
const onEscape = vi.fn()
/**
 * Empty as well when nothing has been told yet.
 */
const placed = () => onPlacementsChange.mock.lastCall?.[0] ?? []

const tove = { entityType: 'character', entityId: 'tove', entityName: 'Tove', glbUrl: '/tove.glb' } as const
const lantern = { entityType: 'item', entityId: 'l', entityName: 'Lantern', glbUrl: '/lantern.glb' } as const
/**
 * Two entries share one character and differ in `entryId` alone. The library therefore numbers
 * them, as in “Model 1” and “Model 2”, and what is chosen can’t be told by its `entityId`.
 */
const catalog = [
  { ...tove, entryId: 'coat' },
  { ...tove, entryId: 'dress' },
  { ...lantern, entryId: 'l' },
]

beforeEach(() => {
  camera = start
  ;({ rerender } = render(stageWith({})))
  // On the window, above React’s root: a key gets here after the stage’s own `onKeyDown` has had
  // it.
  addEventListener('keydown', tellEscape)
})
afterEach(() => {
  removeEventListener('keydown', tellEscape)
  // Goes before the mocks are cleared, because a stage that unmounts can still report its camera,
  // and that call would count in the next test.
  cleanup()
  vi.clearAllMocks()
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})
let rerender: (stage: ReactElement) => void
/**
 * `props` come last, so a test can replace any of the defaults. Rerendering with `{}` takes back
 * what an earlier rerender had set.
 */
const stageWith = (props: Partial<ComponentProps<typeof SplatPlayground>>) => (
  <QueryClientProvider client={queryClient}>
    <SplatPlayground
      url="/row.spz"
      universeId="u"
      catalogOverride={catalog}
      onPlacementsChange={onPlacementsChange}
      onSnapshotCaptured={onSnapshotCaptured}
      onCameraChange={onCameraChange}
      {...props}
    />
  </QueryClientProvider>
)
/**
 * A prevented key was used by the stage. Any other counts, whichever key it is, so the test that
 * counts calls presses nothing but Escape.
 */
const tellEscape = (event: KeyboardEvent) => event.defaultPrevented || onEscape()

const button = (name: string | RegExp) => screen.getByRole('button', { name })
const press = (name: string | RegExp) => fireEvent.click(button(name))
/**
 * Takes the way without a pointer: the button for the work floor puts the model at [0, 0, 0], and
 * leaves it selected with its fields open.
 */
const place = (name: string) => {
  press('Add assets')
  press(`Place ${name}`)
  press(/^Place .* on the work floor$/)
}
const { keyboard, clear, type } = userEvent.setup()

test('a model is placed without a pointer, and each number of it is one step', async () => {
  // The host is first told of what the stage was opened with, here nothing.
  expect(onPlacementsChange.mock.calls).toEqual([[[], expect.anything()]])
  place('Lantern, Item')
  expect(placed()).toMatchObject([{ entityId: 'l', position: [0, 0, 0], rotationY: 0 }])
  // A comma is read as a decimal point, a word or an Escape leaves the old number, 370 degrees
  // wrap to 10, and a scale of 0 is refused where 50 is taken.
  const cases = [
    ['Position X', '2,50{Enter}', '2.5'],
    ['Position Z', 'x{Enter}', '0'],
    ['Position Z', '7{Escape}', '0'],
    ['Rotation in degrees', '370{Enter}', '10'],
    ['Uniform scale', '0{Enter}', '1'],
    ['Uniform scale', '50{Enter}', '50'],
  ] as const
  for (const [name, typed, shown] of cases) {
    const field = screen.getByLabelText<HTMLInputElement>(name)
    await clear(field)
    await type(field, typed)
    expect([name, field.value]).toEqual([name, shown])
  }
  await keyboard('{Escape}')
  // Of the six entries just three changed something: the position to 2.5, the rotation to 10 and
  // the scale to 50. Three steps back give the model as it was placed, and a fourth takes it away.
  for (let step = 0; step < 3; step++) await keyboard('{Control>}z{/Control}')
  expect(placed()).toMatchObject([{ position: [0, 0, 0], rotationY: 0, scale: 1 }])
  press('Undo placement edit')
  expect(placed()).toEqual([])
  expect(button('Undo placement edit').matches(':disabled, [aria-disabled="true"]')).toBe(true)
})

test('a panel goes to the other side when it would hide the selected model', async () => {
  // jsdom lays nothing out, so the boxes are made up: the set fills 800 by 600, and the panel
  // covers 12 to 332, or 468 to 788 once it is marked. With the margin of 24 pixels, 356 to 444 is
  // free on both sides.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    if (this.tagName !== 'SECTION') return new DOMRect(0, 0, 800, 600)
    return new DOMRect(this.hasAttribute('data-right') ? 468 : 12, 60, 320, 500)
  })
  place('Lantern, Item')
  const sides = []
  for (const x of ['-1.5', '0', '1.5']) {
    const field = screen.getByLabelText<HTMLInputElement>('Position X')
    await clear(field)
    await type(field, `${x}{Enter}`)
    sides.push(screen.getByRole('region', { name: 'On set' }).hasAttribute('data-right'))
  }
  // At -1.5 the model lies under the left side, so the panel goes right. At 0 it shows at pixel
  // 400, hidden by neither side, and a tie moves nothing. At 1.5 the right side hides it, and the
  // panel comes back.
  expect(sides).toEqual([true, true, false])
})

// Three things are open at once: a task over the library, and the model that was placed first,
// which stays selected meanwhile.
test('each Escape leads back one step, and the last is left to whatever holds the stage', async () => {
  place('Lantern, Item')
  press('Add assets')
  press('Place Lantern, Item')
  // In the order in which Escape ends them. The library shows again after the first, since giving
  // up a placement leads back to it.
  const steps = [
    () => screen.queryByRole('button', { name: 'Place Lantern on the work floor' }),
    () => screen.queryByRole('region', { name: 'Asset library' }),
    () => overlay.selectedPlacementId ?? null,
  ]
  for (const shown of steps) {
    expect(shown()).not.toBeNull()
    await keyboard('{Escape}')
    expect(shown()).toBeNull()
  }
  // All three keys were used by the stage, so none has reached the window unprevented.
  expect(onEscape).not.toHaveBeenCalled()
  await keyboard('{Escape}')
  expect(onEscape).toHaveBeenCalledOnce()
})

test('Escape leads from the rigging of a character back to where it began', async () => {
  // Whatever is asked gets this answer, which knows Tove’s model by its address.
  vi.stubGlobal('fetch', async () => Response.json({ resolved: { [tove.glbUrl]: { id: 'model' } } }))
  place('Tove, Character · Model 1')
  // `fireEvent.click` wouldn’t move the focus to the button, and where the focus returns to is the
  // point of this test.
  await userEvent.click(button('Rig character'))
  await screen.findByRole('region', { name: 'Rig Tove' })
  await keyboard('{Escape}')
  expect(document.activeElement).toBe(button('Rig character'))
})

test('a hidden stage draws nothing and hears no key', async () => {
  place('Lantern, Item')
  rerender(stageWith({ active: false }))
  expect(view.setResting).toHaveBeenLastCalledWith(true)
  await keyboard('{Escape}{Control>}z{/Control}')
  // The keys went past the stage to the window.
  expect(onEscape).toHaveBeenCalled()
  rerender(stageWith({}))
  // An Undo would have emptied the set, and an Escape would have ended the selection.
  expect([placed().length, overlay.selectedPlacementId]).toEqual([1, placed()[0]?.id])
})

test('what AI suggests lies where its picture showed it, though people have looked around since', async () => {
  // jsdom has no 2D context and no `scrollIntoView`, so each gets a version that does nothing.
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue({ drawImage() {} } as never)
  vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL').mockReturnValue('data:,')
  HTMLElement.prototype.scrollIntoView = async () => {}
  const footPixel = { x: 300, y: 450 }
  const asked: { assetsToPlace: object[]; viewport: object }[] = []
  vi.stubGlobal('fetch', async (_address: string, { body }: RequestInit) => {
    asked.push(JSON.parse(body as string) as (typeof asked)[0])
    // Somebody looks elsewhere before the answer is there.
    camera = { ...start, position: [9, 4, 0] }
    const placements = [{ entityId: 'tove', footPixel }]
    // The first answer places nothing, which has to end in a message; the second places Tove.
    return Response.json({ suggestion: { placements: asked.length > 1 ? placements : [] } })
  })
  press('AI placement')
  press('Select Tove, Character · Model 1 for AI placement')
  // Takes the place of Model 1, as both are the same character: the button below still counts 1,
  // and the preview shows the dress.
  press('Select Tove, Character · Model 2 for AI placement')
  fireEvent.change(screen.getByLabelText('Placement directions'), { target: { value: 'Here' } })
  press('Preview placement · 1')
  await screen.findByText(/^Couldn’t place the models/)
  // The first request has moved the camera, and the second is to start from the known pose.
  camera = start
  press('Preview placement · 1')
  await screen.findByRole('region', { name: 'Placement preview' })
  expect(asked[1]).toMatchObject({ assetsToPlace: [{ entityId: 'tove' }], viewport: { width: 800 } })
  expect(overlay.aiPreviewPlacements).toMatchObject([{ entryId: 'dress' }])
  // Worked out from `start`, not from `camera`, which has moved again by now. A precision of 0
  // allows for a difference below half a unit.
  const seen = pickFloorPoint(start, footPixel, floor)?.map((value) => expect.closeTo(value, 0) as number)
  expect(overlay.aiPreviewPlacements?.[0]?.position).toEqual(seen)

  const side = screen.getByRole<HTMLInputElement>('slider', { name: 'Side' })
  const range = () => [side.min, side.max].map(Number)
  const before = range()
  // While the slider is held its range stands still, or the thumb would run from the pointer. Once
  // it is let go, the range is laid around the new value: that was the old maximum, 1.25 from the
  // middle, so both ends move by 1.25.
  fireEvent.pointerDown(side)
  fireEvent.change(side, { target: { value: side.max } })
  expect(range()).toEqual(before)
  fireEvent.pointerUp(side)
  expect(range()).toEqual(before.map((end) => expect.closeTo(end + 1.25, 1)))

  // A preview is no placement until it is applied, and then it is one step for Undo.
  expect(placed()).toEqual([])
  press('Apply')
  expect(placed()).toMatchObject([{ entityId: 'tove' }])
  press('Undo placement edit')
  expect(placed()).toEqual([])
})

test('a picture waits for the models, and names the view from which it was taken', async () => {
  place('Lantern, Item')
  press('Save current view')
  press('Save frame')
  expect(onSnapshotCaptured).not.toHaveBeenCalled()
  // The status names the models it speaks of by their signature, so it has to be made from what is
  // placed now.
  act(() => overlay.onModelsStatusChange?.({ signature: modelsSignature(placed()), status: 'ready' }))
  press('Save frame')
  await vi.waitFor(() => expect(onSnapshotCaptured).toHaveBeenCalledOnce())
  // A tenth of a unit is enough to have left the saved view, so the second picture names none.
  camera = { ...camera, position: [0, 4, 4.1] }
  // The button is disabled while the first picture is still being taken, and a press then would be
  // lost.
  await vi.waitFor(() => expect(button('Save frame').matches(':disabled')).toBe(false))
  press('Save frame')
  await vi.waitFor(() => expect(onSnapshotCaptured).toHaveBeenCalledTimes(2))
  const told = onSnapshotCaptured.mock.calls.map(([, , meta]) => meta as { cameraPresetId?: string })
  expect(told).toMatchObject([
    { cameraPresetId: expect.stringMatching('^cam-') as string, objects: [{ entityId: 'l' }] },
    { cameraPresetId: undefined },
  ])
})

test('whoever looks around and leaves at once has left the set as they last saw it', () => {
  const position = [1, 4, 4] as const
  camera = { ...start, position }
  // Unmounts without any wait, so the report has to come from the leaving itself.
  cleanup()
  expect(onCameraChange).toHaveBeenLastCalledWith(expect.objectContaining({ position }))
})

test('while the camera follows a path, what it sees is no view that somebody chose', async () => {
  place('Lantern, Item')
  rerender(stageWith({ cameraPathMode: true }))
  // Work on a path ends the selection and the arranging, before any preview runs.
  expect([overlay.stageMode, overlay.selectedPlacementId]).toEqual(['navigate', undefined])
  const stop = { position: [5, 4, 4], target: [0, 0, 0], fov: 50, aspectRatio: '16:9' } as const
  // Both stops are the same, so the camera stands at [5, 4, 4] for the whole path, and can be
  // compared exactly.
  const keyframes = ['a', 'b'].map((id) => ({ ...stop, id, name: id }))
  onCameraChange.mockClear()
  rerender(stageWith({ cameraPathPreview: { id: 'p', name: 'Pan', duration: 9, keyframes } }))
  await vi.waitFor(() => expect(camera.position).toEqual(stop.position))
  // A report may come with a delay, so some time has to pass before its absence means anything.
  await wait(600)
  rerender(stageWith({}))
  expect([camera.position, onCameraChange.mock.calls]).toEqual([start.position, []])
})

const keep = (placements: StagePlacement[]) => rerender(stageWith({ kept: { placements, presets: [] } }))

test('what others arrange meanwhile takes the place of what is shown, and Undo doesn’t take it back', () => {
  place('Lantern, Item')
  // A new array with the same placements is no change by others, so the steps for Undo stay.
  keep([...placed()])
  expect(button('Undo placement edit')).toHaveProperty('disabled', false)
  // Now a position differs: the stage takes it over and drops its steps, as going back would undo
  // somebody else’s work.
  const moved = placed().map((lamp) => ({ ...lamp, position: [1.5, 0, 0] as const }))
  keep(moved)
  expect(screen.getByLabelText<HTMLInputElement>('Position X').value).toBe('1.5')
  expect(button('Undo placement edit')).toHaveProperty('disabled', true)
  expect(placed()).toEqual(moved)
})
