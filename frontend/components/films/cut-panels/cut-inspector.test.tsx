// @vitest-environment jsdom
import { act, cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useEffect } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { locateClip } from '@/frontend/lib/films/cut-editor/edit-timeline'
import { addText } from '@/frontend/lib/films/cut-editor/show-clip'
import { CutInspector } from './cut-inspector'

/**
 * Two seconds long, so a fills 0 to 2 and b follows from 2 to 4; the text track is free after
 * that, which is why the tests add titles at 5.
 */
const title = (id: string, start: number) => ({ id, start, in: 0, out: 2, text: { content: `Title ${id}` } })

beforeEach(() => {
  // Without an added canvas package, jsdom cannot draw, so each canvas here has no context.
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null)
  // The store outlives a single test, so what the last one left has to go first.
  readCutEditor().resetEditorStore()
  const tracks = [
    { id: 'film', kind: 'video', clips: [{ id: 'v', mediaId: 'm', start: 0, in: 0, out: 1.0333 }] },
    { id: 'titles', kind: 'text', clips: [title('a', 0), title('b', 2)] },
  ]
  // Loading the project must not count as an undo step, as one test expects an empty history.
  readCutEditor().setProject(
    { id: 'movie', timeline: { fps: 30, tracks }, media: [] },
    { resetHistory: true },
  )
  // Selected before the render, so that the fields of title a are there when a test begins.
  readCutEditor().selectClip('a')
  render(<CutInspector />)
})
afterEach(cleanup)

/**
 * Reads the store anew at each call, so it gives the clip as the last edit left it, or undefined
 * once it is gone.
 */
const clip = (id: string) => locateClip(readCutEditor().project?.timeline, id)?.clip
const words = () => screen.getByLabelText('Text clip content')
/** As a press on the timeline does it: the field is gone before it can lose the focus. */
const select = (id: string) => act(() => readCutEditor().selectClip(id))

test('an emptied title goes when another clip is selected, which stays', async () => {
  await userEvent.clear(words())
  select('b')
  expect([clip('a'), clip('b')?.text?.content]).toEqual([undefined, 'Title b'])
  expect(readCutEditor().selectedClips).toEqual(['b'])

  // Emptying the words and dropping the clip have to share one step, or a single undo would bring
  // back an empty title.
  act(() => readCutEditor().undo())
  expect(clip('a')?.text?.content, 'one step brings back the words').toBe('Title a')
})

test('a title whose words nobody writes goes, too', () => {
  act(() => addText(5))
  // The playhead ends up 0.2 seconds past the 5 that was asked for.
  expect(readCutEditor().currentTime, 'on its first frame it could not be seen').toBe(5.2)
  const [id = ''] = readCutEditor().selectedClips
  expect(document.activeElement).toBe(words())
  select('b')
  expect([clip(id), clip('b')?.text?.content]).toEqual([undefined, 'Title b'])
})

test('a double-click adds one title, where the first press was', () => {
  act(() => addText(5))
  const { selectedClips } = readCutEditor()
  // The second call gets 5.2, where the first one left the playhead, and still has to find the
  // title just added. An unchanged selection shows that no other title took its place.
  act(() => addText(readCutEditor().currentTime))
  expect(readCutEditor().selectedClips).toEqual(selectedClips)
})

test('whoever steps back through an empty title gets to its words again', async () => {
  act(() => addText(5))
  const [id = ''] = readCutEditor().selectedClips
  await userEvent.type(words(), 'Dawn')
  select('b')
  // Takes back the typing but not the adding, so the new title is there again without words, and
  // its field is shown.
  act(() => readCutEditor().undo())
  expect(words()).toHaveProperty('value', '')
  expect(document.activeElement, 'it is not new').not.toBe(words())
  await userEvent.click(words())
  // Leaving the empty title must not throw away the steps ahead, or the redo below could not bring
  // back 'Dawn'.
  select('b')
  act(() => readCutEditor().redo())
  expect(clip(id)?.text?.content).toBe('Dawn')
})

test('a run of typing is one step', async () => {
  await userEvent.type(words(), ' and more')
  expect(clip('a')?.text?.content).toBe('Title a and more')
  act(() => readCutEditor().undo())
  expect(clip('a')?.text?.content).toBe('Title a')
})

test('a number counts only when somebody typed it, and for the clip where they did', async () => {
  select('v')
  // The field shows 1.033, rounded to three places, while the clip holds 1.0333. Storing the shown
  // text on leaving would shorten the clip and add an undo step though nobody typed.
  await userEvent.click(screen.getByLabelText('Out'))
  await userEvent.tab()
  expect(readCutEditor().historyPast).toEqual([])

  const start = screen.getByLabelText('Start')
  await userEvent.clear(start)
  // The comma is read as a decimal mark. Selecting b takes the field away in the middle of typing,
  // and the 4.5 still has to reach v, while b keeps its start of 2.
  await userEvent.type(start, '4,5')
  select('b')
  expect([clip('v')?.start, clip('b')?.start]).toEqual([4.5, 2])
})

test('what is being typed is stored when the whole page is left', async () => {
  // Removes the inspector rendered before the test, so that the labels below match only the one
  // inside Page.
  cleanup()
  let stored: string | undefined
  function Page() {
    // Reads the name while the page is being unmounted, so the typed text has to be in the store
    // by then and not just some time later.
    useEffect(() => () => void (stored = readCutEditor().project?.timeline.tracks[1]?.name), [])
    return <CutInspector />
  }
  const { unmount } = render(<Page />)
  // The track has no name in the project; the field starts out as 'Text', and the typing is added
  // to that.
  await userEvent.type(screen.getByLabelText('Track name'), ' of old')
  unmount()
  expect(stored).toBe('Text of old')
})

test('the track follows the selected clip, which stays selected', () => {
  // Clip a lies on the titles track, so useInspected sets the track back as long as a is selected.
  act(() => readCutEditor().setSelectedTrackId('film'))
  expect(readCutEditor()).toMatchObject({ selectedTrackId: 'titles', selectedClips: ['a'] })
})
