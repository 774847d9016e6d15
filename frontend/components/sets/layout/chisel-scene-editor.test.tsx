// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { cameraLookingAt } from '@/frontend/lib/sets/building/atlas-camera'
import { ChiselSceneEditor } from './chisel-scene-editor'

/**
 * `vi.mock` is lifted above the imports, so what its factory returns has to be lifted as well.
 */
const view = vi.hoisted(() => ({
  show: vi.fn(),
  frame: vi.fn(),
  preview: vi.fn(),
  capture: vi.fn(),
  camera: vi.fn(),
}))
// Each opening yields the same object, which lets the tests set what `capture` answers and count
// its calls.
vi.mock('./view/open-layout-view', () => ({ openLayoutView: () => view }))

/** Takes only what builds on its newest version. */
let held: { id: string; version: number; document?: unknown }
/**
 * While true, each request is refused with 400, reading and saving alike.
 */
let isAway: boolean
const onGenerate = vi.fn()
const onDirtyChange = vi.fn()

// Each test starts with an opened layout that has one room and a direction, neither of them saved
// yet.
beforeEach(async () => {
  held = { id: '', version: 0 }
  isAway = false
  // Stands in for the server with a single stored revision. A PUT must name the version it builds
  // on: the first, with version 0, is kept as `r1` with version 1, and another with version 0
  // would then get 409.
  vi.stubGlobal('fetch', async (_address: string, { method, body }: RequestInit = {}) => {
    if (isAway) return Response.json({ message: 'The service rests.' }, { status: 400 })
    if (method === 'PUT') {
      const { version, document } = JSON.parse(body as string) as typeof held
      if (version !== held.version) return Response.json({ message: 'Changed.' }, { status: 409 })
      held = { id: `r${version + 1}`, version: version + 1, document }
    }
    return Response.json(held)
  })
  // Gives one view and one preview for each camera, so their number tells how many cameras were
  // photographed.
  view.capture.mockImplementation(async (cameras: object[]) => ({
    views: cameras.map((camera) => ({ camera, depth_png: 'data:,', z_min: 0.05, z_max: 200 })),
    previews: cameras.map(() => 'data:,'),
  }))
  // Twenty cameras are offered, more than the sixteen a layout takes, so that the limit is
  // reached.
  render(
    <QueryClientProvider client={queryClient}>
      <ChiselSceneEditor
        scope={{ universe_id: 'u', entity_type: 'place', entity_id: 'p' }}
        cameras={Array.from({ length: 20 }, (_, x) => cameraLookingAt([x, 1, 5], [0, 0, 0], 55))}
        referenceImages={[]}
        onGenerate={onGenerate}
        onDirtyChange={onDirtyChange}
      />
    </QueryClientProvider>,
  )
  // Waits until the stored layout has been opened, since no button for a room exists before that.
  await press('Add room')
  type('Finished scene direction', 'A mill')
})
// The query client is shared by the whole module, so its cache would carry over into the next
// test.
afterEach(() => {
  cleanup()
  queryClient.clear()
  vi.clearAllMocks()
})

/** Some buttons have a twin for small windows. */
const press = async (name: string) => {
  const [button] = await screen.findAllByRole('button', { name })
  // An action locks the buttons while it runs. Waiting here lets a test press one after another
  // without waiting for each action itself.
  await vi.waitFor(() => expect(button?.matches(':disabled, [aria-disabled="true"]')).toBe(false))
  if (button) fireEvent.click(button)
}
/**
 * Sets the whole value with one change event and does not move the focus, unlike the typing in the
 * last test.
 */
const type = (name: string, value: string) =>
  fireEvent.change(screen.getByLabelText(name), { target: { value } })

test('pictures are taken of what was saved, and hold until the next edit', async () => {
  await press('Prepare views')
  await press('Review generation price')
  await vi.waitFor(() => expect(onGenerate).toHaveBeenCalled())
  const request = onGenerate.mock.calls[0]?.[0] as { rendered_views: unknown[] }
  expect(request).toMatchObject({ edit_mode: 'layout', scene_revision: 'r1', prompt: 'A mill' })
  // The layout has two cameras here, and saving before the capture has left nothing unsaved.
  expect([request.rendered_views.length, onDirtyChange.mock.lastCall]).toEqual([2, [false]])
  expect(held.document).toMatchObject({ prompt: 'A mill', objects: [{}, {}, {}, {}] })

  // An edit makes the pictures stale, so the heading for reviewing them goes. Preparing again
  // saves first, which brings the stored version from 1 to 2.
  await press('Use selected result cameras')
  expect(screen.getByText('16/16')).toBeTruthy()
  expect(screen.queryByText('Review camera views')).toBeNull()
  await press('Prepare views')
  await screen.findByText('Review camera views')
  expect(held.version).toBe(2)
})

test('what keeps pictures from being taken is said, and the layout stays as it was', async () => {
  isAway = true
  await press('Prepare views')
  await screen.findByText('The service rests.')
  // Saving comes first, so its failure means that no picture was tried and the edits are still
  // unsaved.
  expect([view.capture.mock.calls.length, onDirtyChange.mock.lastCall]).toEqual([0, [true]])
  isAway = false
  view.capture.mockRejectedValueOnce(new Error('No pictures.'))
  await press('Prepare views')
  await screen.findByText('No pictures.')
  // This time only the capture failed, after the save: version 1 is stored and nothing is unsaved.
  expect([held.version, onDirtyChange.mock.lastCall]).toEqual([1, [false]])
})

test('of two layouts that were changed at once, a person chooses one', async () => {
  // The editor still builds on version 0, so its save is refused. Saving over version 4 then makes
  // version 5.
  held = { id: 'theirs', version: 4, document: { prompt: 'A port' } }
  await press('Save layout')
  await press('Keep my edits and save over it')
  await screen.findByText('Saved · v5')
  expect([held.document, screen.queryByRole('alert')]).toMatchObject([{ prompt: 'A mill' }, null])
})

test('pictures of a layout that somebody else has replaced wait for the same choice', async () => {
  await press('Prepare views')
  // Replaced after the pictures were taken, so only the check in `handOff` can notice it.
  held = { id: 'theirs', version: 4, document: { prompt: 'A port' } }
  await press('Review generation price')
  await press('Keep my edits and save over it')
  expect(onGenerate).not.toHaveBeenCalled()
  // Keeping the own layout leaves the pictures valid, so they are handed over without being
  // prepared again, now under the revision `r5`.
  await press('Review generation price')
  await vi.waitFor(() => expect(onGenerate.mock.lastCall).toMatchObject([{ scene_revision: 'r5' }]))
})

test('letters are keys on the stage and letters in a field, and Escape leads back step by step', async () => {
  await press('Scene objects')
  await press('Back wall')
  const { keyboard, click } = userEvent.setup()
  const name = screen.getByLabelText<HTMLInputElement>('Object name')
  await click(name)
  // The first two letters go into the field. Escape leaves it, so the last one reaches the stage
  // and switches to rotating.
  await keyboard('er{Escape}e')
  expect(name.value).toBe('Back waller')
  expect(screen.getByText('Back waller · Rotate')).toBeTruthy()
  // The second Escape closes the panel but keeps the selection, and the third gives that up too.
  await keyboard('{Escape}')
  expect(screen.queryByLabelText('Object name')).toBeNull()
  await keyboard('{Escape}')
  expect(screen.getByText('Orbit to explore · select to edit')).toBeTruthy()
  // The run of typing is one step.
  await keyboard('{Control>}z{/Control}')
  await press('Scene objects')
  expect(screen.getByRole('button', { name: 'Back wall' })).toBeTruthy()
})
