// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cameraLookingAt } from '@/frontend/lib/sets/building/atlas-camera'
import type { AtlasJobView } from '@/frontend/lib/sets/building/set-job'
import { noMarks } from '@/frontend/lib/sets/building/view-edit'
import { type SetWork, SetWorkProvider } from '../set-work'
import { ViewEditPanel } from './view-edit-panel'

/**
 * Moves the camera sideways by `x` while it looks at the same point, so views made with different
 * numbers are taken from different places.
 */
const viewAt = (x: number): AtlasJobView => ({
  url: `/${x}.png`,
  media_id: `m${x}`,
  camera: cameraLookingAt([x, 1, 5], [0, 1, 0], 55),
  has_linear_depth: true,
})

const onGenerate = vi.fn()

/**
 * Stands in for the real set work with just the fields the panel reads. `isLocked` is missing and
 * therefore counts as false.
 */
function Panel({ views }: { views: AtlasJobView[] }) {
  const [choices, setChoices] = useState<Partial<SetWork['choices']>>({ marks: noMarks })
  const [editPrompt, describeEdit] = useState('')
  // Frames start at 3 so that they differ from the positions in the list. Code that mixed up the
  // two would send 0 and 1 instead of 3 and 4.
  const frames = views.map((_, index) => index + 3)
  const work = { views, frames, choices, choose: setChoices, editPrompt, describeEdit, askPrice: onGenerate }
  return (
    <SetWorkProvider value={work as unknown as SetWork}>
      <ViewEditPanel jobId="job" />
    </SetWorkProvider>
  )
}

beforeEach(() => {
  // Half as large on the screen as the picture is, with its corner at 100, 50.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(100, 50, 640, 360))
  // jsdom does not implement pointer capture, so a stub takes its place.
  Object.assign(Element.prototype, { setPointerCapture: vi.fn() })
})
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
  // The mock is shared by all tests here; calls left over would show up as the last call of the
  // next one.
  onGenerate.mockClear()
})

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name })
const press = (name: string) => fireEvent.click(button(name))
const describe = (value: string) =>
  fireEvent.change(screen.getByLabelText('Describe the scene edit'), { target: { value } })
/**
 * Presses at the first point, moves through all of them and lets go at the last. With a single
 * point this is a click without any movement.
 */
function drag(picture: string, ...points: [number, number][]) {
  const area = screen.getByAltText(picture)
  const at = (place: number) => {
    const [clientX, clientY] = points.at(place) ?? []
    return { clientX, clientY, button: 0, bubbles: true }
  }
  fireEvent.pointerDown(area, at(0))
  points.forEach((_, place) => fireEvent.pointerMove(area, at(place)))
  fireEvent.pointerUp(area, at(-1))
  // Whoever only passes by draws nothing.
  fireEvent.pointerMove(area, { clientX: 400, clientY: 200 })
}

test('a part of each view is marked, in the pixels of the pictures', () => {
  render(<Panel views={[viewAt(0), viewAt(1)]} />)
  describe(' A red door ')
  press('Select whole view 1')
  // A click without movement marks no area, so the second view is still unmarked and the price
  // cannot be asked for.
  drag('Edit view 2', [200, 100])
  expect(button('Review edit price').disabled).toBe(true)
  // Screen points lose the corner (100, 50) and are doubled. The start (200, 100) becomes (200,
  // 100) in the picture; the end (80, 900) becomes (-40, 1700) and is held at (0, 720). That
  // leaves x 0, y 100, width 200 and height 620.
  drag('Edit view 2', [200, 100], [110, 70], [80, 900])
  press('Keep geometry')
  press('Review edit price')
  const source = { task: 'atlasChisel', source_job_id: 'job', source_frames: [3, 4] }
  expect(onGenerate).toHaveBeenLastCalledWith({
    ...source,
    edit_mode: 'masked',
    edit_regions: [
      [0, 0, 1280, 720],
      [0, 100, 200, 620],
    ],
    keep_geometry: true,
    return_depth: true,
    prompt: ' A red door ',
  })
  // A restyle is sent without regions and with `keep_geometry` false, although both had been set
  // for the masked edit.
  press('Restyle scene')
  press('Review edit price')
  expect(onGenerate).toHaveBeenLastCalledWith({
    ...source,
    edit_mode: 'restyle',
    keep_geometry: false,
    return_depth: true,
    prompt: ' A red door ',
  })
  // The marks outlive the change of mode, so nothing has to be drawn again.
  press('Edit regions')
  expect(button('Review edit price').disabled).toBe(false)
})

test('what needs depth waits for it, and views of one place give only pictures', () => {
  render(<Panel views={[{ ...viewAt(0), has_linear_depth: false }]} />)
  expect([button('Restyle scene').disabled, screen.queryByText('Keep geometry')]).toEqual([true, null])
  press('Select whole view 1')
  // Spaces alone are no description, even with the view marked.
  describe('  ')
  expect(button('Review edit price').disabled).toBe(true)
  describe('Snow')
  press('Review edit price')
  // One view without depth gives pictures only: no depth comes back and no geometry is kept.
  expect(onGenerate.mock.lastCall).toMatchObject([{ return_depth: false, keep_geometry: false }])
})
