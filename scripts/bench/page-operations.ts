/*
 * Times the page editor's store and its drag calculation on a long comic chapter, without drawing
 * anything. The chapter is normalized once. It is then opened from fresh copies, edited through
 * the store's actions, and dragged on by a function that takes a page and a pull. The three
 * results are printed in one line, with a limit for the edit and the drag but none for opening.
 */
import { type Chapter, normalizeChapter } from '@/frontend/lib/books/chapters/chapter'
import { draggedPage } from '@/frontend/lib/books/page-editor/canvas-drag'
import { createPageEditor } from '@/frontend/lib/books/page-editor/page-editor-store'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { createLayer } from '@/frontend/lib/books/pages/create-layer'
import { normalizePage } from '@/frontend/lib/books/pages/normalize-chapter-page'
import { within } from '../limits'
import { usualTime } from '../usual-time'

const runs = 200

/** A page with 20 panels, each of which holds a bubble. */
const fullPage = (pageIndex: number) =>
  normalizePage(
    {
      layers: Array.from({ length: 20 }, (_, index) => {
        // Four columns and five rows, with 40 between panels. Panel 6 stands in column 2 of row 1,
        // at x 1040 and y 660.
        const box = {
          x: 80 + (index % 4) * 480,
          y: 80 + Math.floor(index / 4) * 580,
          width: 440,
          height: 540,
        }
        // Panels take the even numbers and their bubbles the odd ones after them: panel 6 gets 12
        // and its bubble 13.
        const panel = createLayer('placeholder', index * 2, box, { stroke: '#111827', strokeWidth: 8 })
        const bubble = createLayer('bubble', index * 2 + 1, { ...box, height: 120 }, {})
        return [panel, { ...bubble, parentId: panel.id }]
      }).flat(),
    },
    pageIndex,
  )

/** What a person waits for in a chapter of 100 pages with 40 layers each. */
export async function pageOperations(): Promise<void> {
  const pages = Array.from({ length: 100 }, (_, index) => fullPage(index))
  const chapter = normalizeChapter({ title: 'Long', pages } as Chapter)
  // A copy for each opening, made outside the timed work, so that no run profits from an object an
  // earlier one has already been through.
  const stored = Array.from({ length: 20 }, () => structuredClone(chapter))
  const opening = await usualTime(20, (run) => void createPageEditor(stored[run] ?? chapter))

  const { getState, actions } = createPageEditor(chapter)
  const page = activePage(getState())
  // In the order built above, layer 10 is the panel with index 5, not a bubble.
  const layerId = page?.layers[10]?.id
  if (!page || layerId === undefined) throw new Error('The long chapter has no layers.')
  const editing = await usualTime(runs, (run) => {
    actions.handleLayerPatch(layerId, { x: 100 + run })
    // Taking each edit back lets the next run start from the same chapter, so changes don't pile
    // up.
    actions.undo()
  })
  const dragging = await usualTime(runs, (run) => {
    const pull = { from: { x: 0, y: 0 }, to: { x: run, y: run * 2 }, isSnapping: true, isStepped: false }
    // The result is dropped, so each step starts from the unmoved page, as pulls of growing length
    // from one starting point.
    draggedPage(page, { mode: 'move', layerId }, pull)
  })
  console.log(
    `A chapter of 100 pages with 40 layers each, in ms: opened in ${opening.toFixed(0)}; ` +
      `an edit with Undo ${within(2, editing, 2)}, a step of a drag ${within(2, dragging, 2)}`,
  )
}
