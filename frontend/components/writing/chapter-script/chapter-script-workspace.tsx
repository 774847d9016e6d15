/*
 * Lets a chapter's script be read and written inside another page. One writer feeds the toolbar,
 * the editor, the storyboard and the reading view, so changing between them keeps the same text.
 * Editing comes before everything else; otherwise a comic gets its storyboard and other books
 * plain reading. Text from Ravo goes into the same writer and then opens the editor.
 */
import { Check, Pencil, Sparkles } from 'lucide-react'
import { useState } from 'react'
import { hasStudioFor } from '@/frontend/components/making/ai-generate/studios'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { OpenedScript } from '@/frontend/components/writing/panel-scripts/opened-script'
import { SceneNameField } from '@/frontend/components/writing/panel-scripts/scene-name-field'
import { proseTitleClass } from '@/frontend/components/writing/texts/prose-class'
import { useSettledText } from '@/frontend/components/writing/texts/use-settled-text'
import { RavoWritingDialog } from '@/frontend/components/writing/writer-frame/ravo-writing-dialog'
import { untitledChapter } from '@/frontend/lib/books/chapters/chapter-outline'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { countWords, formatWordCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SceneContext } from '@/frontend/lib/records/scene'
import { cn } from '@/frontend/lib/styling/cn'
import { ChapterPanelArtView } from './chapter-panel-art-view'
import { ChapterScriptEditor } from './chapter-script-editor'
import { ChapterScriptReading } from './chapter-script-reading'
import { ScriptToolbar } from './script-toolbar'
import { useChapterScriptWriter } from './use-chapter-script-writer'

interface ChapterScriptWorkspaceProps extends ChapterAddress {
  /**
   * Only passed to the writer, whose `isComic` and `hasPanels` then decide what is shown.
   */
  bookFormat?: string | null
  /**
   * Read once, for the first render. Changing it later doesn't switch the view; only the button
   * and Ravo's text do.
   */
  initialView?: 'formatted' | 'edit'
  documentTitle?: string
  /** With them, the assistant can write along. */
  documentContext?: SceneContext
  /** Without it, the title can only be read. */
  onDocumentTitleChange?: (title: string) => void
  /**
   * The title is saved by whoever owns it, as this component keeps no copy. It only reports typing
   * and the end of it.
   */
  onDocumentTitleBlur?: () => void
  /** Its place in the book, from 1. */
  chapterNumber?: number
}

/** The script of a chapter within another page: to be read, with pictures for a comic, and to be written. */
export function ChapterScriptWorkspace(props: ChapterScriptWorkspaceProps) {
  const { universeId, projectId, chapterId, documentContext, chapterNumber = 1 } = props
  const address = { universeId, projectId, chapterId }
  const copy = useStudioCopy()
  // Stands above the choice of view, so the Done button can take the editor away without taking
  // the writer with it.
  const writer = useChapterScriptWriter(address, props.bookFormat)
  const [isEditing, setEditing] = useState(props.initialView === 'edit')
  // Opening the dialog needs `documentContext` twice over: for the button that sets this and for
  // the dialog itself, which goes if the context does.
  const [isRavoOpen, setRavoOpen] = useState(false)
  const { hasPanels, isComic } = writer
  // For showing only: a title of mere spaces becomes the untitled name. While the name can be
  // edited, the field gets the raw title instead, so spaces aren't trimmed during typing and the
  // untitled name stays a placeholder.
  const title = props.documentTitle?.trim() || copy(untitledChapter)
  // Both are needed: editing must be on and somebody must take the new title. The name field
  // appears only with panels, so above prose the title stays a heading even when this is true.
  const isNameEditable = isEditing && props.onDocumentTitleChange !== undefined
  // Counted from the settled text and not straight from the typed one. The count is shown for
  // prose alone, and not at 0: chapter 3 without words says just "Chapter 3", and with panels it
  // says the same however long it is.
  const words = countWords(useSettledText(writer.text))
  return (
    <div className="flex min-h-0 grow flex-col">
      {isEditing && writer.isOpen && <ScriptToolbar writer={writer} />}
      <div className="min-h-0 grow overflow-y-auto">
        <div
          className={cn(
            'mx-auto flex flex-col gap-6 px-4 py-6 sm:px-6',
            hasPanels ? 'max-w-[46rem]' : 'max-w-[42rem]',
            isComic && !isEditing && 'max-w-[68rem]',
          )}
        >
          <div className="flex flex-wrap items-start gap-2">
            <div className="min-w-0 flex-1 basis-64">
              {hasPanels ? (
                <SceneNameField
                  hideLabel={!isNameEditable}
                  label={copy('Chapter name')}
                  subject="chapter name"
                  placeholder={copy(untitledChapter)}
                  value={isNameEditable ? (props.documentTitle ?? '') : title}
                  readOnly={!isNameEditable}
                  onChange={props.onDocumentTitleChange}
                  onBlur={props.onDocumentTitleBlur}
                />
              ) : (
                <h2 className={proseTitleClass}>{title}</h2>
              )}
              <p className="mt-1 text-ui-13 text-ink-2">
                {[copy('Chapter {0}', chapterNumber), !hasPanels && words > 0 && formatWordCount(words, copy)]
                  .filter(Boolean)
                  .join(' · ')}
              </p>
            </div>
            {isEditing && documentContext && hasStudioFor('description') && (
              <StudioButton size="sm" disabled={!writer.isOpen} onClick={() => setRavoOpen(true)}>
                <Sparkles aria-hidden className="text-ravo" /> {copy('Write with Ravo')}
              </StudioButton>
            )}
            <StudioButton size="sm" onClick={() => setEditing(!isEditing)}>
              {isEditing ? <Check aria-hidden /> : <Pencil aria-hidden />}
              {copy(isEditing ? 'Done' : 'Edit script')}
            </StudioButton>
          </div>
          <OpenedScript writing={writer}>
            {isEditing ? (
              <ChapterScriptEditor writer={writer} minHeight={520} />
            ) : isComic ? (
              <ChapterPanelArtView
                {...address}
                chapterTitle={title}
                script={writer}
                onEdit={writer.goOnFromVersion}
              />
            ) : (
              <ChapterScriptReading text={writer.text} hasPanels={hasPanels} />
            )}
          </OpenedScript>
        </div>
      </div>
      {isRavoOpen && documentContext && (
        <RavoWritingDialog
          kind="chapter"
          id={chapterId}
          universeId={universeId}
          entityType="book"
          entityId={projectId}
          title={title}
          references={documentContext}
          text={writer.textForRavo}
          onWritten={async (text) => {
            // Awaited so that the editor opens on the new text. If taking it over fails, the next
            // line doesn't run and the view stays as it was.
            await writer.takeOver(text)
            setEditing(true)
          }}
          onClose={() => setRavoOpen(false)}
        />
      )}
    </div>
  )
}
