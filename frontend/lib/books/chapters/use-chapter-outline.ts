/*
 * Joins three sources for one book, its chapters, their scripts and the dismissed proposals, into
 * the rows of an outline. The chapters come first, since their ids decide which scripts are read.
 */
import { useMemo } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useDismissedProposals } from '@/frontend/lib/writing/texts/use-dismissed-proposals'
import { buildChapterOutlineRows } from './chapter-outline'
import { useChapterScripts } from './use-chapter-scripts'
import { useProjectChapters } from './use-project-chapters'

/** The chapters of a book, and how far the writing of each has come. */
export function useChapterOutline(universeId: string, projectId: string) {
  const copy = useStudioCopy()
  const { chapters, ...reading } = useProjectChapters(universeId, projectId, true, 'book')
  const ids = chapters.map(({ id }) => id)
  const { scripts, ...scriptReading } = useChapterScripts(universeId, projectId, ids)
  const { dismissed } = useDismissedProposals()
  const rows = useMemo(
    () => buildChapterOutlineRows(chapters, scripts, dismissed, copy),
    [chapters, scripts, dismissed, copy],
  )
  // The state of the scripts stays under its own name, so that it can't overwrite that of the
  // chapters, which is spread here.
  return { chapters, rows, scriptReading, ...reading }
}
