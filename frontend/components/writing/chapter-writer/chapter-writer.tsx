/*
 * Brings together one chapter's text, title, proposals and surroundings while it is written. The
 * draft is at the centre: proposals read and replace its content, the status reports on it, and a
 * link followed in this window first has unsaved words saved. The caret comes from the caller and
 * is told beforehand when a decision or a move to a neighbouring chapter will change the field.
 * Header, keys and workspace actions are given the same toggleDetails, so its condition holds for
 * all three.
 */
import { type KeyboardEvent, type MouseEvent, useState } from 'react'
import { hasStudioFor } from '@/frontend/components/making/ai-generate/studios'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { useUnsavedScriptNotice } from '@/frontend/components/writing/texts/use-unsaved-script-notice'
import { FrameBody, useWriterFrame } from '@/frontend/components/writing/writer-frame/writer-frame'
import { WriterNavigation } from '@/frontend/components/writing/writer-frame/writer-navigation'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import {
  type OutlineRow,
  outlineNeighbours,
  untitledChapter,
} from '@/frontend/lib/books/chapters/chapter-outline'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { useChapterProseDraft } from '@/frontend/lib/books/chapters/use-chapter-prose-draft'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { staysInWindow, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { chapterWriteHref } from '@/frontend/lib/worlds/projects/books'
import { ChapterPage } from './chapter-page'
import { ChapterWriterDetails } from './chapter-writer-details'
import { ChapterWriterHeader } from './chapter-writer-header'
import { LoadingChapter } from './loading-chapter'
import type { Caret } from './use-caret'
import { type ChapterProposals, useChapterProposals } from './use-chapter-proposals'
import { useChapterTitle } from './use-chapter-title'
import { useFirstPages } from './use-first-pages'
import { useRavoWithChapter } from './use-ravo-with-chapter'
import { useWriterActions } from './use-writer-actions'
import { useWriterKeys } from './use-writer-keys'
import { WriteWithRavo } from './write-with-ravo'
import { WriterStatus } from './writer-status'

interface ChapterWriterProps extends ChapterAddress {
  chapter: Chapter
  /** All chapters of the book. */
  rows: readonly OutlineRow[]
  backHref: string
  /** Missing while the chapters stand beside the text. */
  onToggleChapters?: () => void
  onDelete: () => void
  caret: Caret
}

/** One chapter while it is written. Each begins with a fresh one. */
export function ChapterWriter({ chapter, rows, caret, ...props }: ChapterWriterProps) {
  const { universeId, projectId, chapterId, backHref, onToggleChapters } = props
  const copy = useStudioCopy()
  const router = useRouter()
  const { isFocused, setFocused } = useWriterFrame()
  // Set by the address that a newly created chapter is opened with.
  const startsWithTitle = useSearchParams().get('rename') === '1'
  const draft = useChapterProseDraft(universeId, projectId, chapterId, useUnsavedScriptNotice())
  const offers = useChapterProposals(props, draft)
  // Whoever has decided goes on writing.
  const proposals: ChapterProposals = {
    ...offers,
    // When the field is on the page, toText focuses it at once. When it isn't, the wish is only
    // noted, and the field takes the caret as it attaches. Asking before the proposal is settled
    // covers both cases.
    accept: () => {
      caret.toText()
      return offers.accept()
    },
    // The same order as in accept: the caret is asked for first, then the proposal is put away.
    reject: () => {
      caret.toText()
      offers.reject()
    },
  }
  const title = useChapterTitle({ universeId, projectId, chapterId }, chapter.title)
  const [hasDetails, setDetails] = useState(false)
  const [isRavoOpen, setRavoOpen] = useState(false)

  // The index counts from zero and people count from one, hence index + 1 wherever a number is
  // shown or passed on. With 12 rows and index 2, the navigation reads “Chapter 3 of 12”.
  const { previous, next, index } = outlineNeighbours(rows, chapterId)
  const ravo = useRavoWithChapter({ universeId, projectId, chapterId }, chapter, index + 1)
  useFirstPages({ universeId, projectId, chapterId }, chapter, index + 1, draft)
  const hrefOf = ({ id }: OutlineRow) => chapterWriteHref(universeId, projectId, id)
  const goTo = (row: OutlineRow | null) => {
    // There is no row before the first chapter or after the last, so the keys do nothing there.
    if (!row) return
    // This has to come before the push: it checks whether the field has the focus now, and the
    // field is gone once the next chapter is mounted. Somebody who wasn't in the text isn't put
    // into it.
    caret.toNextText()
    router.push(hrefOf(row))
  }
  /** A text that can't be saved is not left by accident. */
  const leave = async (event: MouseEvent, href: string) => {
    // With nothing unsaved, or with a click that opens elsewhere, the link is left to work by
    // itself and this text stays as it is.
    if (!draft.isDirty || !staysInWindow(event)) return
    // The default has to be stopped before the await, because the browser would have followed the
    // link by the time the save is done.
    event.preventDefault()
    // When saveNow reports failure, nothing is pushed and the person stays with their text.
    if (await draft.saveNow()) router.push(href)
  }
  const leaveField = (event: KeyboardEvent<HTMLTextAreaElement>) => {
    // While the frame is focused or a modal is open, Escape is not used to leave the field, so
    // that one press doesn't do two things.
    const isFree = !isFocused && !document.querySelector('[data-ws-modal="true"]')
    // During composition, as with Japanese input, Escape belongs to the input method and must not
    // take the focus away.
    if (event.key === 'Escape' && !event.nativeEvent.isComposing && isFree) event.currentTarget.blur()
  }

  // Open details always close. Closed ones open only outside focus, so a key pressed while focused
  // can't set a panel that would appear later.
  const toggleDetails = () => setDetails(!hasDetails && !isFocused)
  // All three conditions are needed: a studio for descriptions, an open text, and no proposal
  // awaiting a decision. When one fails, writeWithRavo is undefined, and the header and the
  // actions both receive it that way.
  const canAskRavo = hasStudioFor('description') && draft.isOpen && !proposals.offered
  const writeWithRavo = canAskRavo ? () => setRavoOpen(true) : undefined
  // Runs on every render, so the keys are given the neighbours, proposals and panel state of the
  // chapter as they are now.
  useWriterKeys({
    goToPrevious: () => goTo(previous),
    goToNext: () => goTo(next),
    toggleDetails,
    toggleChapters: onToggleChapters,
    proposals,
  })
  useWriterActions({
    previous,
    next,
    goTo,
    hasDetails,
    toggleDetails,
    writeWithRavo,
    checkContinuity: ravo.checkContinuity,
  })

  // The header and navigation stand whatever state the draft is in; only the body changes between
  // sketch, error and page. A title of nothing but spaces is trimmed to nothing and shown as the
  // untitled label.
  return (
    <>
      <ChapterWriterHeader
        title={title.title.trim() || copy(untitledChapter)}
        status={<WriterStatus draft={draft} title={title} proposals={proposals} />}
        back={{ href: backHref, onClick: (event) => void leave(event, backHref) }}
        tools={{
          onOpenChapters: onToggleChapters,
          onWriteWithRavo: writeWithRavo,
          hasDetails,
          onToggleDetails: toggleDetails,
          onFocus: () => setFocused(true),
        }}
      />
      <FrameBody
        navigation={
          <WriterNavigation
            label={copy('Chapter navigation')}
            place={copy('Chapter {0} of {1}', index + 1, rows.length)}
            previous={previous ? { href: hrefOf(previous), title: previous.title } : undefined}
            next={next ? { href: hrefOf(next), title: next.title } : undefined}
            onFollow={(event, href) => void leave(event, href)}
          />
        }
      >
        {draft.isLoading && <LoadingChapter />}
        {draft.isError && (
          <ErrorStateBlock
            className="min-h-full justify-center"
            title={copy('The chapter’s text couldn’t be loaded')}
            reason={copy('Nothing has been lost. Check your connection and try again.')}
            onRetry={() => void draft.refetch()}
          />
        )}
        {draft.isOpen && (
          <ChapterPage
            number={index + 1}
            title={title}
            startsWithTitle={startsWithTitle}
            subject={ravo.subject}
            draft={draft}
            proposals={proposals}
            caret={caret}
            onTextKeyDown={leaveField}
          />
        )}
      </FrameBody>
      {hasDetails && !isFocused && (
        <ChapterWriterDetails
          universeId={universeId}
          projectId={projectId}
          chapter={chapter}
          draft={draft}
          onCompare={(revision) => {
            // The details give way to the comparison in the text. If the chosen version has the
            // same text as the draft, offerVersion does nothing and the panel just closes.
            setDetails(false)
            proposals.offerVersion(revision)
          }}
          onCheckContinuity={() => {
            // Closed first, so that the details don't stay open next to the continuity check.
            setDetails(false)
            ravo.checkContinuity()
          }}
          onDelete={props.onDelete}
          onClose={() => setDetails(false)}
        />
      )}
      {isRavoOpen && (
        <WriteWithRavo
          universeId={universeId}
          projectId={projectId}
          chapter={chapter}
          text={draft.content}
          onWritten={proposals.offerGenerated}
          onClose={() => setRavoOpen(false)}
        />
      )}
    </>
  )
}
