/*
 * Joins the name, the script, the details and Ravo on one page for writing a chapter. Name and
 * script are saved separately, each with its own status, but the header shows one status and one
 * retry for both. Whether the details are open is held by the parent; focus mode comes from the
 * surrounding frame. Editor, details and Ravo share one writer, so they work on the same text.
 */
import { useRef, useState } from 'react'
import { useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { useChapterTitle } from '@/frontend/components/writing/chapter-writer/use-chapter-title'
import { WriteWithRavo } from '@/frontend/components/writing/chapter-writer/write-with-ravo'
import { OpenedScript } from '@/frontend/components/writing/panel-scripts/opened-script'
import { SceneNameField } from '@/frontend/components/writing/panel-scripts/scene-name-field'
import { ScriptWorkspaceFrame } from '@/frontend/components/writing/panel-scripts/script-workspace-frame'
import { FrameBody, useWriterFrame } from '@/frontend/components/writing/writer-frame/writer-frame'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { untitledChapter } from '@/frontend/lib/books/chapters/chapter-outline'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { mostUrgent } from '@/frontend/lib/writing/scripts/script-status'
import { ChapterScriptDetails } from './chapter-script-details'
import { ChapterScriptEditor } from './chapter-script-editor'
import { ChapterScriptHeader } from './chapter-script-header'
import { useChapterScriptWriter } from './use-chapter-script-writer'

interface ChapterScriptWriterProps extends ChapterAddress {
  /**
   * Its title is where the name field starts, and its pages are counted in the details.
   */
  chapter: Chapter
  /** Its place in the book, from 1. */
  number: number
  bookFormat?: string | null
  backHref: string
  /**
   * Held by the parent. This component only asks for a change through `onDetailsChange`.
   */
  hasDetails: boolean
  /** Whether the details stand beside the script. */
  areDetailsDocked: boolean
  onDetailsChange: (isOpen: boolean) => void
  /** Missing while the chapters stand beside the script. */
  onOpenChapters?: () => void
  onDelete: () => void
}

/** One chapter of a comic while it is written. Each begins with a fresh one. */
export function ChapterScriptWriter({ chapter, number, ...props }: ChapterScriptWriterProps) {
  const { universeId, projectId, chapterId, hasDetails, onDetailsChange } = props
  const copy = useStudioCopy()
  const { isFocused, setFocused } = useWriterFrame()
  const address = { universeId, projectId, chapterId }
  const writer = useChapterScriptWriter(address, props.bookFormat)
  const title = useChapterTitle(address, chapter.title)
  const [isRavoOpen, setRavoOpen] = useState(false)
  // Wraps the script so that Enter in the name field can move on to the first textarea or button
  // in it, whichever editor is shown.
  const script = useRef<HTMLDivElement>(null)

  // A script that can't be read is neither loading nor saved, but its chapter can be renamed.
  const titleStatus = title.status === 'saved' ? undefined : title.status
  // Otherwise the more urgent of the two wins, so a saved title can't hide a script that isn't
  // saved yet.
  const status = writer.isUnreadable ? titleStatus : mostUrgent(title.status, writer.status)
  // Shared by the shortcut and the header's button, so both do the same.
  const toggleDetails = () => onDetailsChange(!hasDetails)
  useShortcuts([{ combo: 'i', run: toggleDetails, description: 'Details' }])

  return (
    <>
      <ChapterScriptHeader
        title={title.title.trim() || copy(untitledChapter)}
        status={status}
        onSaveAgain={() => {
          // The one status doesn't tell whether the name or the script is behind it, so saving
          // again flushes both. Neither waits for the other.
          void title.flush()
          void writer.flush()
        }}
        backHref={props.backHref}
        tools={{
          hasDetails,
          onToggleDetails: toggleDetails,
          onOpenChapters: props.onOpenChapters,
          onWriteWithRavo: writer.isOpen ? () => setRavoOpen(true) : undefined,
          // Focus mode hides the details without changing `hasDetails`, so they come back when it
          // ends.
          onFocus: () => setFocused(true),
        }}
      />
      <FrameBody>
        <ScriptWorkspaceFrame
          className="mx-auto max-w-3xl"
          nameField={
            <>
              <SceneNameField
                prominent
                hideLabel
                label={copy('Chapter name')}
                subject="chapter name"
                placeholder={copy(untitledChapter)}
                // Whoever has just made a chapter names it first.
                autoFocus={!title.title}
                value={title.title}
                onChange={title.write}
                onFocus={title.onFocus}
                onBlur={title.onBlur}
                onEscape={title.cancel}
                onEnter={() => script.current?.querySelector<HTMLElement>('textarea, button')?.focus()}
              />
              <p className="mt-1 text-ui-13 text-ink-2">{copy('Chapter {0}', number)}</p>
            </>
          }
        >
          <div ref={script}>
            <OpenedScript writing={writer}>
              <ChapterScriptEditor writer={writer} minHeight={280} />
            </OpenedScript>
          </div>
        </ScriptWorkspaceFrame>
      </FrameBody>
      {hasDetails && !isFocused && (
        <ChapterScriptDetails
          universeId={universeId}
          projectId={projectId}
          chapter={chapter}
          writer={writer}
          isDocked={props.areDetailsDocked}
          onDelete={() => {
            // The details belong to the chapter about to go, so they are closed before the
            // deletion is passed on.
            onDetailsChange(false)
            props.onDelete()
          }}
          onClose={() => onDetailsChange(false)}
        />
      )}
      {isRavoOpen && (
        <WriteWithRavo
          universeId={universeId}
          projectId={projectId}
          chapter={chapter}
          text={writer.textForRavo}
          onWritten={writer.takeOver}
          onClose={() => setRavoOpen(false)}
        />
      )}
    </>
  )
}
