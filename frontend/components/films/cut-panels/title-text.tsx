import { useEffect, useRef, useState } from 'react'
import { Textarea } from '@/frontend/components/ui/textarea'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { isJustMade, locateClip } from '@/frontend/lib/films/cut-editor/edit-timeline'
import { hasJustTravelled } from '@/frontend/lib/films/cut-editor/history'
import { useCutEditRun } from './cut-edit-run'
import { useWhenGone } from './typed-text'

interface TitleTextProps {
  clipId: string
  label: string
  content: string
  rows: number
  disabled?: boolean
  /** A title that is left without words goes. */
  removesEmpty?: boolean
}

/** The words of a title, stored with every key. */
export function TitleText({ clipId, content, label, removesEmpty, ...area }: TitleTextProps) {
  const run = useCutEditRun()
  const isWriting = useRef(false)
  const leave = () => {
    if (!isWriting.current || !removesEmpty) return
    isWriting.current = false
    // Whoever only looks at an earlier state gets to the later one again.
    if (hasJustTravelled(readCutEditor())) return
    const { project, deleteClips, setClipTextContent, clearSelection } = readCutEditor()
    const words = locateClip(project?.timeline, clipId)?.clip.text?.content.trim()
    // Undo then brings back the words, not the empty title.
    run.edit(() => {
      if (words) setClipTextContent(clipId, words)
      else if (deleteClips([clipId]) > 0 && readCutEditor().selectedClips.length === 0) clearSelection()
    })
  }
  useWhenGone(leave)
  const field = useRef<HTMLTextAreaElement>(null)
  // A new title waits for its words. That is told when it is first shown.
  const [isNew] = useState(() => removesEmpty && content === '' && isJustMade(clipId, readCutEditor()))
  useEffect(() => {
    if (isNew) field.current?.focus()
  }, [isNew])
  return (
    <Textarea
      {...area}
      ref={field}
      aria-label={label}
      value={content}
      onPointerDown={run.begins.onPointerDown}
      onFocus={(event) => {
        run.begins.onFocus(event)
        isWriting.current = true
      }}
      onBlur={({ relatedTarget }) => {
        // A title may be moved before it has words.
        if (!(relatedTarget instanceof HTMLElement && relatedTarget.dataset.clip === clipId)) leave()
      }}
      onChange={({ target }) => run.edit(() => readCutEditor().setClipTextContent(clipId, target.value))}
      className="min-h-0 resize-none text-ui-13"
    />
  )
}
