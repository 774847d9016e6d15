/*
 * Hands the surrounding editor's engine to its toolbar and menus, and renders them again when its
 * state changes. The engine replaces its state object at each change, which is how React notices
 * one.
 */
import { createContext, useContext, useMemo, useSyncExternalStore } from 'react'
import { editorCommands } from './commands'
import type { TextEditorEngine } from './editor'

export const TextEditorContext = createContext<TextEditorEngine | null>(null)

export function useTextEditor(): TextEditorEngine {
  const editor = useContext(TextEditorContext)
  if (!editor) throw new Error('This must be used within a TextEditor')
  return editor
}

const useEditorState = () => {
  const { subscribe, read } = useTextEditor()
  return useSyncExternalStore(subscribe, read)
}

/** The text of the surrounding editor, for its toolbar. */
export function useTextEditorContent() {
  const { content, isEmpty } = useEditorState()
  return { content, isEmpty }
}

export const useSelection = () => useEditorState().selection

export function useTextEditorHistory() {
  const { undo, redo, canUndo, canRedo } = useTextEditor()
  // Called only to subscribe: `canUndo` and `canRedo` are plain functions and would otherwise go
  // stale.
  useEditorState()
  return { undo, redo, canUndo: canUndo(), canRedo: canRedo() }
}

export function useTextEditorActions() {
  const editor = useTextEditor()
  // The commands stay the same objects until the engine changes.
  return useMemo(() => editorCommands(editor), [editor])
}
