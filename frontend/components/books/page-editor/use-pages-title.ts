/*
 * Names a cover by its side and a chapter by its trimmed title, which chapterTitle puts into
 * words. The title is read for covers too, because hooks can't be skipped.
 */
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** What the open chapter or cover is called. */
export function usePagesTitle({ side }: PagesAddress): string {
  const copy = useStudioCopy()
  const title = usePageEditor(({ document }) => document.title.trim())
  if (side) return copy(side === 'front_cover' ? 'Front cover' : 'Back cover')
  return chapterTitle({ title }, copy)
}
