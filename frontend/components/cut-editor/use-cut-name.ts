import { useRef, useState } from 'react'
import { useCutEditorStore } from '@/frontend/lib/cut-editor/cut-editor-store'

/** The name of the open Cut, and its renaming in place. */
export function useCutName() {
  const name = useCutEditorStore((editor) => editor.cutName)
  const renameCut = useCutEditorStore((editor) => editor.renameCut)
  const [draft, setDraft] = useState<string>()
  const [saving, setSaving] = useState(false)
  /** Known before the next drawing: a second Enter may come at once. */
  const isUnderWay = useRef(false)

  const save = async () => {
    const typed = draft?.trim()
    if (!typed || isUnderWay.current) return
    if (typed === name) {
      setDraft(undefined)
      return
    }
    isUnderWay.current = true
    setSaving(true)
    try {
      await renameCut(typed)
      setDraft(undefined)
    } catch (error) {
      // The name stays in its field, to be saved again.
      console.error('Failed to update cut name:', error)
    }
    isUnderWay.current = false
    setSaving(false)
  }
  return {
    title: name,
    draft: draft ?? name,
    editing: draft !== undefined,
    saving,
    onDraftChange: setDraft,
    onStart: () => setDraft(name),
    onSave: () => void save(),
    onCancel: () => setDraft(undefined),
  }
}
