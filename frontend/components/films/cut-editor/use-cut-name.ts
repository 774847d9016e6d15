import { useRef, useState } from 'react'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import type { SaveTarget } from '@/frontend/lib/films/cut-editor/save-cut-copy'

/** The name of the open Cut, and its renaming in place. A half-written name waits for whoever left it. */
export function useCutName({ universeId, projectId, cutId }: SaveTarget) {
  const name = useCutEditorStore((editor) => editor.cutName)
  const renameCut = useCutEditorStore((editor) => editor.renameCut)
  const [written, keep] = useKeptWords<{ name: string }>(`${universeId}/${projectId}/${cutId}/name`)
  const [isOpen, setIsOpen] = useState(written !== undefined)
  const [saving, setSaving] = useState(false)
  /** Known before the next drawing: a second Enter may come at once. */
  const isUnderWay = useRef(false)
  const draft = written?.name ?? name

  const close = () => {
    keep(undefined)
    setIsOpen(false)
  }
  const save = async () => {
    const typed = draft.trim()
    if (!typed || isUnderWay.current) return
    if (typed === name) {
      close()
      return
    }
    isUnderWay.current = true
    setSaving(true)
    try {
      await renameCut(typed)
      close()
    } catch (error) {
      // The name stays in its field, to be saved again.
      console.error('Failed to update cut name:', error)
    }
    isUnderWay.current = false
    setSaving(false)
  }
  return {
    title: name,
    draft,
    editing: isOpen,
    saving,
    onDraftChange: (next: string) => keep(next === name ? undefined : { name: next }),
    onStart: () => setIsOpen(true),
    onSave: () => void save(),
    onCancel: close,
  }
}
