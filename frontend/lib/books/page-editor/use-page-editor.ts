import { createContext, use } from 'react'
import { useStore } from 'zustand'
import type { PageEditorActions, PageEditorState } from './page-editor-state'
import type { PageEditor } from './page-editor-store'

/** The workspace gives the open document to everything in it: `<PageEditorContext value={editor}>`. */
export const PageEditorContext = createContext<PageEditor | undefined>(undefined)

/** For what an event needs to know at its moment, and for actions: reading it draws nothing again. */
export function useOpenPageEditor(): PageEditor {
  const editor = use(PageEditorContext)
  if (!editor) throw new Error('No pages are open here.')
  return editor
}

/** What a selector makes itself, such as a filtered list, needs `useShallow` around it. */
export const usePageEditor = <Part>(selector: (state: PageEditorState) => Part): Part =>
  useStore(useOpenPageEditor(), selector)

export const usePageEditorActions = (): PageEditorActions => useOpenPageEditor().actions
