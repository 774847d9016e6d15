// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useCutClipDrag } from './use-cut-clip-drag'

/**
 * Two tracks with one clip each, so that both clips can be selected together though only one of
 * them is ever pressed.
 */
const timeline = normalizeTimeline({
  tracks: ['film', 'music'].map((id) => ({
    id,
    kind: 'video',
    clips: [{ id: `${id} clip`, start: 0, in: 0, out: 4 }],
  })),
})

/**
 * `begin` looks for the `data-timeline` element around the pressed one and gives up without it,
 * hence the wrapper.
 */
function Clip() {
  const { begin } = useCutClipDrag(timeline)
  return (
    <div data-timeline>
      <button type="button" onPointerDown={(event) => begin(event, 'move', 'film clip')} />
    </div>
  )
}

/**
 * Selects both clips anew, then presses and lets go without moving, so no drag ever starts. The
 * release is fired at the window, because the hook listens there.
 */
function press(keys = {}) {
  readCutEditor().selectClip('music clip')
  readCutEditor().selectClip('film clip', true)
  fireEvent.pointerDown(screen.getByRole('button'), keys)
  fireEvent.pointerUp(window)
  return readCutEditor().selectedClips
}

afterEach(cleanup)

// With Shift held the hook leaves the selection as it was, so both clips remain.
test('a press on one of several selected clips leaves it selected alone, so that Delete spares the others', () => {
  readCutEditor().setProject({ id: 'movie', timeline, media: [] }, { resetHistory: true })
  render(<Clip />)
  expect(press()).toEqual(['film clip'])
  expect(press({ shiftKey: true })).toHaveLength(2)
})
