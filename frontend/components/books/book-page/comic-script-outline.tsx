/*
 * Turns the chapters of a comic into rows for the shared outline tab. The scripts are read
 * separately from the chapters, and a hook joins the two into rows with a status, figures and a
 * text to search. The tab knows rows by their id alone, so what it reports about a row is
 * translated back into a chapter here.
 */
import { useMemo } from 'react'
import { ScriptOutlineTab } from '@/frontend/components/worlds/project-pages/script-outline-tab'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { chapterScriptText, chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import { useChapterScripts } from '@/frontend/lib/books/chapters/use-chapter-scripts'
import type { Reading } from '@/frontend/lib/cache/reading'
import { sceneScriptStatus } from '@/frontend/lib/films/scenes/scene-outline'
import { formatPageCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Project } from '@/frontend/lib/records/entity-records'
import { chapterScriptHref } from '@/frontend/lib/worlds/projects/books'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'

interface ComicScriptOutlineProps {
  book: Project
  /** In their order. */
  chapters: readonly Chapter[]
  reading: Reading
  onAddChapter: () => void
  isAddingChapter: boolean
  onDeleteChapter: (chapter: Chapter) => void
  /**
   * Takes places in the list, not ids, so it relies on the chapters being in the order shown.
   */
  moveChapter: (from: number, to: number) => Promise<void>
}

/** The chapters of a comic as an outline of their panel scripts. */
export function ComicScriptOutline({ book, chapters, reading, ...props }: ComicScriptOutlineProps) {
  // Two readings reach the tab: that of the chapters comes from the parent, that of their scripts
  // from here.
  const { rows, scripts } = useChapterRows(book, chapters)
  return (
    <ScriptOutlineTab
      kind="chapter"
      rows={rows}
      reading={reading}
      scripts={scripts}
      onCreate={props.onAddChapter}
      isCreating={props.isAddingChapter}
      onDelete={(id) => {
        // The tab reports only an id. If the chapter is no longer in the list, the request is
        // dropped.
        const chapter = chapters.find((one) => one.id === id)
        if (chapter) props.onDeleteChapter(chapter)
      }}
      moveOne={props.moveChapter}
    />
  )
}

/** How far the script of each chapter has come. Until that was read, it isn't told. */
function useChapterRows({ universe_id: universeId, id: projectId }: Project, chapters: readonly Chapter[]) {
  const copy = useStudioCopy()
  const ids = chapters.map(({ id }) => id)
  // The scripts themselves are taken out under another name, and the remainder is the state of
  // reading them.
  const { scripts: written, ...scripts } = useChapterScripts(universeId, projectId, ids)
  // Parsing every script is repeated only when one of the listed values changes. A chapter list
  // that is a new array on each rendering would defeat this.
  const rows = useMemo(
    () =>
      chapters.map((chapter, index) => {
        // Null when no script is at hand for this chapter. The row is still built, but its status
        // stays blank rather than claiming that nothing was written.
        const script = written.get(chapter.id) ?? null
        const scriptText = chapterScriptText(script)
        const panels = parsePanelScript(scriptText).length
        const { id, title, description, pages } = chapter
        // Empty figures are filtered out: 2 panels and 3 pages give two entries, and a chapter
        // with neither gives an empty list. A script of nothing but spaces doesn't count as
        // started. The text to search is in lower case, so a search term has to be lowered too,
        // and it holds the stored title rather than the one displayed.
        return {
          id,
          number: index + 1,
          title: chapterTitle(chapter, copy),
          href: chapterScriptHref(universeId, projectId, id),
          status: script ? sceneScriptStatus(scriptText, script) : '',
          stats: [
            panels > 0 ? copy(panels === 1 ? '{0} panel' : '{0} panels', panels) : '',
            pages.length > 0 ? formatPageCount(pages.length, copy) : '',
          ].filter(Boolean),
          started: scriptText.trim() !== '',
          searchText: `${title} ${description} ${scriptText}`.toLowerCase(),
        }
      }),
    [universeId, projectId, chapters, written, copy],
  )
  return { rows, scripts }
}
