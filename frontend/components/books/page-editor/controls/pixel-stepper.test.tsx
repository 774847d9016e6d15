// @vitest-environment jsdom
import { act, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { createPageEditor } from '@/frontend/lib/books/page-editor/page-editor-store'
import { PageEditorContext, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { createPage } from '@/frontend/lib/books/pages/create-page'
import { normalizeLayer } from '@/frontend/lib/books/pages/normalize-chapter-page'
import { PixelStepper } from './pixel-stepper'

/**
 * Writes to whichever layer is selected when the edit arrives. The shown value stays 5, so the
 * test reads results from the store and not from the field.
 */
function Place() {
  const { updateSelectedLayer } = usePageEditorActions()
  return <PixelStepper label="X" value={5} onChange={(x) => updateSelectedLayer({ x })} />
}

test('a place that is still being typed belongs to the layer that was selected, whatever is pressed next', async () => {
  // Both start at 5, so a change that lands on the wrong layer shows.
  const layers = ['one', 'other'].map((id) => normalizeLayer({ id, x: 5 }))
  const editor = createPageEditor({
    title: '',
    description: '',
    context: { characters: [], places: [], items: [] },
    pages: [{ ...createPage(), layers }],
  })
  const { selectLayer, undo } = editor.actions
  const places = () => editor.getState().document.pages[0]?.layers.map(({ x }) => x)
  selectLayer('one')
  render(
    <PageEditorContext value={editor}>
      <Place />
    </PageEditorContext>,
  )
  const field = screen.getByRole('textbox', { name: 'X in pixels' })
  // The selection covers the one character '5', so the field ends up with '70' and not '570'.
  await userEvent.type(field, '70', { initialSelectionStart: 0, initialSelectionEnd: 1 })
  // Nothing is stored yet, as the field still has the focus.
  expect(places()).toEqual([5, 5])
  act(() => selectLayer('other'))
  // The held text must be stored before the selection moves. Were it stored after, this would be
  // [5, 70].
  expect(places()).toEqual([70, 5])
  // Leaves new text held when undo is called. It must not become a step of its own, or undo would
  // take that back and leave the 70.
  await userEvent.type(field, 'x')
  act(undo)
  expect(places()).toEqual([5, 5])
})
