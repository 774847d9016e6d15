/*
 * Builds the link back to the book from the address of the editor. A backTab counts only if it is
 * one of the book's tabs listed here; otherwise from=scripts leads to the script, and all else to
 * the chapters.
 */
import { isBackTab, tabHref } from '@/frontend/lib/navigation/back-links'
import { useParams, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { bookHref } from '@/frontend/lib/worlds/projects/books'

const bookTabs = new Set(['overview', 'chapters', 'script'])

/** The tab of the book from which the editor was opened. */
export function useWayBack(): string {
  const { id = '', projectId = '' } = useParams()
  const query = useSearchParams()
  const backTab = query.get('backTab')
  const otherwise = query.get('from') === 'scripts' ? 'script' : 'chapters'
  return tabHref(bookHref(id, projectId), isBackTab(backTab) && bookTabs.has(backTab) ? backTab : otherwise)
}
