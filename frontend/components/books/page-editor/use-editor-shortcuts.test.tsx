// @vitest-environment jsdom
import { act, fireEvent, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { type Chapter, normalizeChapter } from '@/frontend/lib/books/chapters/chapter'
import { createPageEditor } from '@/frontend/lib/books/page-editor/page-editor-store'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { PageEditorContext } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useEditorShortcuts } from './use-editor-shortcuts'

const press = (key: string, event = {}) => fireEvent.keyDown(document.body, { key, ...event })

test('keys mean the layers where these are seen, and held down an arrow makes one step', () => {
  // The hook's keys rest unless the studio is wide, and jsdom brings no matchMedia of its own, so
  // each query is answered here with a match.
  vi.stubGlobal('matchMedia', () => ({ matches: true, addEventListener() {}, removeEventListener() {} }))
  const panel = { id: 'panel', type: 'placeholder', x: 100 }
  const chapter = normalizeChapter({ pages: [{ layers: [panel] }] } as unknown as Chapter)
  const editor = createPageEditor(chapter)
  const { getState, actions } = editor
  renderHook(useEditorShortcuts, {
    wrapper: ({ children }) => <PageEditorContext value={editor}>{children}</PageEditorContext>,
  })
  const x = () => activePage(getState())?.layers[0]?.x

  actions.selectLayer('panel')
  press('ArrowRight')
  press('ArrowRight', { repeat: true })
  press('ArrowRight', { shiftKey: true })
  // 100 + 1 + 1 + 10: a repeated press moves the panel too, and Shift makes the step ten pixels
  // long.
  expect(x()).toBe(112)
  press('z', { ctrlKey: true })
  // The first undo takes back the ten pixels alone. The second takes back the press together with
  // its repeat, 102 to 100, because those two made one step.
  expect(x()).toBe(102)
  press('z', { ctrlKey: true })
  expect(x()).toBe(100)

  const line = document.body.appendChild(document.createElement('p'))
  line.append('A line of the script')
  getSelection()?.selectAllChildren(line)
  // While text is marked, the copy belongs to the browser, so no layer is taken.
  press('c', { ctrlKey: true })
  expect(getState().copiedLayers).toBeUndefined()
  // Selecting the panel again empties the marked text, and the same keys then copy the layer.
  act(() => actions.selectLayer('panel'))
  press('c', { ctrlKey: true })
  expect(getState().copiedLayers).toBeDefined()

  act(() => actions.show({ isSummaryOpen: true }))
  press('Delete')
  press('ArrowRight')
  act(() => actions.show({ isSummaryOpen: false, isPreviewOpen: true }))
  press('Delete')
  // Neither Delete nor the arrow reached the panel, first under the open summary and then under
  // the preview.
  expect(x()).toBe(100)
  act(() => actions.show({ isPreviewOpen: false }))
  press('Delete')
  expect(x()).toBeUndefined()
})
