/*
 * Turns the saved text of a chapter into laid out pages, as long as nobody has changed those pages
 * by hand. A settled save starts a timer, and the timer calls layOut, which checks the chapter
 * once more and sends the text to the mutation. Leaving the chapter takes the same path after a
 * last save. The ref lastTried is shared by both paths, so the same text and title are not sent
 * twice in a row.
 */
import { useEffect, useEffectEvent, useRef } from 'react'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import type { ChapterProseDraft } from '@/frontend/lib/books/chapters/use-chapter-prose-draft'
import { chapterScriptKey } from '@/frontend/lib/books/chapters/use-chapter-script'
import { hasUntouchedPages, useLayOutFirstPages } from '@/frontend/lib/books/chapters/use-lay-out-first-pages'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { saveScriptDraft } from '@/frontend/lib/writing/scripts/use-script-draft'

/** Pages that are there already follow the text when its writer rests. */
const rest = 10_000

/** Lays out what is being written, until somebody works on the pages themselves. */
export function useFirstPages(
  { universeId, projectId, chapterId }: ChapterAddress,
  chapter: Chapter,
  number: number,
  { content: text, isDirty, saveState, savedInSession }: ChapterProseDraft,
) {
  const { project: book } = useProject(universeId, projectId, 'book')
  const { mutate } = useLayOutFirstPages()
  const lastTried = useRef('')
  const title = chapterTitle(chapter)
  const { pages } = chapter

  // Stays empty while the text is blank or the book is absent or unnamed, and an empty version
  // stops every layout. Text "Rain" with title "One" gives "Rain:One", so a new title alone also
  // counts as a change.
  const version = text.trim() && book?.name.trim() ? [text, title].join(':') : ''

  const layOut = useEffectEvent(() => {
    const isWrittenNow = isDirty || savedInSession || pages.length > 0
    // An effect event reads the latest render, so these checks see the chapter as it is when the
    // timer fires. A chapter without pages that was neither edited nor saved in this session is
    // left alone.
    if (!version || version === lastTried.current || !isWrittenNow || !hasUntouchedPages(chapter)) return
    // Noted before the request goes out, so a version that fails is not sent again until the text
    // or title changes.
    lastTried.current = version
    const presetId = book?.book_design?.pagePresetId ?? pages[0]?.preset ?? 'book-6x9'
    mutate({ universeId, projectId, chapterId, text, title, number, presetId })
  })

  const isSaved = !isDirty && saveState === 'saved'
  const isLaidOut = pages.length > 1
  useEffect(() => {
    if (!isSaved || !version) return undefined
    // With at most one page the layout starts at once. From two pages on it waits ten seconds, and
    // each new version clears the timer and starts the wait again.
    const timer = setTimeout(() => layOut(), isLaidOut ? rest : 0)
    return () => clearTimeout(timer)
  }, [isSaved, version, isLaidOut])

  // Whoever leaves takes the last words along.
  useEffect(
    () => () => {
      const script = chapterScriptKey(universeId, projectId, chapterId)
      // Pages are laid out only once the draft is reported as stored, so they don't run ahead of
      // the saved text.
      void saveScriptDraft(script).then((isStored) => isStored && layOut())
    },
    [universeId, projectId, chapterId],
  )
}
