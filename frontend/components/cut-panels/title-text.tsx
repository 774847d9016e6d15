/*
 * Edits the words of a title clip straight in the editor's store, grouping each run of typing into
 * one undo step. On leaving, a title that may not stay empty is trimmed or deleted.
 */
import { useRef } from 'react'
import { Textarea } from '@/frontend/components/ui/textarea'
import { readCutEditor } from '@/frontend/lib/cut-editor/cut-editor-store'
import { locateClip } from '@/frontend/lib/cut-editor/edit-timeline'
import { useEditRun } from './edit-run'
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
  const run = useEditRun()
  // Lets `leave` act once per visit: blur and removal from the page may both call it, and the
  // second call finds false.
  const isWriting = useRef(false)
  const leave = () => {
    if (!isWriting.current || !removesEmpty) return
    isWriting.current = false
    const { project, deleteClips, setClipTextContent, clearSelection } = readCutEditor()
    // Read from the store at this moment, since `content` may be older than the last key.
    const words = locateClip(project?.timeline, clipId)?.clip.text?.content.trim()
    // Undo then brings back the words, not the empty title.
    run.edit(() => {
      // "  Dawn " is stored as "Dawn"; blanks alone delete the clip. The selection is cleared only
      // if a clip went and none is left selected.
      if (words) setClipTextContent(clipId, words)
      else if (deleteClips([clipId]) > 0 && readCutEditor().selectedClips.length === 0) clearSelection()
    })
  }
  useWhenGone(leave)
  return (
    <Textarea
      {...area}
      aria-label={label}
      value={content}
      onPointerDown={run.begins.onPointerDown}
      onFocus={() => {
        run.begins.onFocus()
        isWriting.current = true
      }}
      onBlur={leave}
      onChange={({ target }) => run.edit(() => readCutEditor().setClipTextContent(clipId, target.value))}
      className="min-h-0 resize-none text-ui-13"
    />
  )
}
