// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { type Chapter, normalizeChapter } from '@/frontend/lib/books/chapters/chapter'
import { createPageEditor } from '@/frontend/lib/books/page-editor/page-editor-store'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { PageEditorContext, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import type { LayerOf } from '@/frontend/lib/records/page'
import { useHeldWords } from './use-held-words'

// Uses a real editor store, because undo and the held words meet there through holdWords.
test('Undo takes back what is being typed, and the field shows it', () => {
  const text = { id: 'text', type: 'text', settings: { text: 'A lamp' } }
  const editor = createPageEditor(normalizeChapter({ pages: [{ layers: [text] }] } as unknown as Chapter))
  const wrapper = ({ children }: { children: React.ReactNode }) => (
    <PageEditorContext value={editor}>{children}</PageEditorContext>
  )
  // The layer is read from the store at each render, so what undo and redo do to it reaches the
  // hook as new settings.
  const { result, unmount } = renderHook(
    () => useHeldWords(usePageEditor((state) => activePage(state)?.layers[0]) as LayerOf<'text'>),
    { wrapper },
  )
  const { undo, redo } = editor.actions
  act(() => result.current.write('A lamp is'))
  // The words are still only held, as their timer has not run out. Undo has to have them handed
  // over first, or there would be no step to take back and the field would go on showing 'A lamp
  // is'.
  act(undo)
  expect(result.current.words).toBe('A lamp')
  act(redo)
  expect(result.current.words).toBe('A lamp is')

  act(() => result.current.write('A lamp is late'))
  // Leaving before the timer runs out must lose nothing: the cleanup of the hook's effect hands
  // the words over.
  unmount()
  expect(activePage(editor.getState())?.layers[0]?.settings.text).toBe('A lamp is late')
})
