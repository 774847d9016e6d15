import { useQuery, useQueryClient } from '@tanstack/react-query'
import { createContext, use, useEffect, useEffectEvent, useMemo, useSyncExternalStore } from 'react'
import { useOpenWork } from '@/frontend/lib/autosave/open-work'
import { entityQuery } from '@/frontend/lib/records/entity-queries'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { showTitleInBreadcrumbs } from '../chapters/chapter-cache'
import { useChapter } from '../chapters/use-chapter'
import { beginPageWork, type PageWork } from './page-work'
import type { PagesAddress } from './pages-address'
import { pagesOnService, storedChapter, storedCover } from './pages-on-service'
import { pageWorkKey } from './save-pages'

/**
 * Opens the pages of a chapter, or a cover, for as long as they are shown. What was last done to them is saved also when
 * their page was left long ago; whoever comes back before that goes on from there.
 */
export function useOpenPages(address: PagesAddress, tellFailure?: (failure: unknown) => void) {
  const work = useOpenWork(pageWorkKey(address), () => beginPageWork(pagesOnService(address)), tellFailure)
  const editor = useSyncExternalStore(work.subscribe, work.readEditor)
  const { stored, isCurrent, hasFailed, refetch } = useStoredPages(address)

  const client = useQueryClient()
  const showTitle = useEffectEvent((title: string) => {
    if (!address.side) showTitleInBreadcrumbs(client, address, title)
  })

  useEffect(() => {
    if (!isCurrent || !stored) return
    work.receive(stored)
    showTitle(stored.document.title)
  }, [work, stored, isCurrent])

  // Meanwhile, the pages may have been changed in another window.
  const readAgain = useEffectEvent(() => void refetch())
  useEffect(() => {
    addEventListener('focus', readAgain)
    return () => removeEventListener('focus', readAgain)
  }, [])

  return { work, editor, hasFailed: !editor && hasFailed, retry: () => void refetch() }
}

function useStoredPages({ universeId, projectId, chapterId, side }: PagesAddress) {
  const { isSignedIn } = useSessionGate()
  const chapter = useChapter(universeId, projectId, chapterId)
  const book = useQuery({
    ...entityQuery('book', universeId, projectId),
    refetchOnMount: 'always',
    enabled: isSignedIn && side !== undefined,
  })
  const reading = side ? book : chapter
  const stored = useMemo(() => {
    if (side) return book.data && storedCover(book.data, side)
    return chapter.data && storedChapter(chapter.data)
  }, [side, book.data, chapter.data])
  // What the cache holds may be old, and what is still being read may be older than the last save.
  const isCurrent = reading.isFetchedAfterMount && !reading.isFetching && !reading.isError
  return {
    stored,
    isCurrent,
    hasFailed: reading.isError || (isCurrent && !stored),
    refetch: reading.refetch,
  }
}

export const OpenPagesContext = createContext<PageWork | undefined>(undefined)

/** Whether the open pages are stored, for everything in the workspace. */
export function usePagesSaving() {
  const work = use(OpenPagesContext)
  if (!work) throw new Error('No pages are open here.')
  const status = useSyncExternalStore(work.subscribe, () => work.read().status)
  const { flush, keepOwnPages, takeStoredPages } = work
  return { status, flush, keepOwnPages, takeStoredPages }
}
