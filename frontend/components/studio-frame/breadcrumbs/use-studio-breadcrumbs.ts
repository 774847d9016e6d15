/*
 * Turns the current address into crumbs and remembers what the person works on. The address is
 * parsed into segments, useEntityNames asks the API for the records among them, and
 * buildBreadcrumbs joins the two on each render, so fallback labels stand until the names arrive.
 * The deepest named record goes on to the recent work once no query is loading.
 */
import { useQueries } from '@tanstack/react-query'
import { useEffect, useMemo } from 'react'
import { tabCrumb } from '@/frontend/components/studio-frame/route-switch/tab-crumb'
import { exchange } from '@/frontend/lib/api/exchange'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePathname, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { forgetRecentWork, recordRecentWork } from '@/frontend/lib/navigation/recent-work'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { type Breadcrumb, buildBreadcrumbs, readBreadcrumbEntity } from './breadcrumb-list'
import { type BreadcrumbSegment, parseBreadcrumbPath } from './breadcrumb-path'

/** Where the person is, with the names of the records in the address. */
export function useStudioBreadcrumbs(): { items: Breadcrumb[] } {
  const copy = useStudioCopy()
  const path = usePathname()
  const search = useSearchParams()
  const segments = useMemo(() => parseBreadcrumbPath(path), [path])
  const { entityAt, isLoading } = useEntityNames(segments)
  const { items, recentWork } = buildBreadcrumbs(segments, entityAt, copy)
  // Until all names are there, a record further up would count as the one worked on.
  useRecordedWork(isLoading ? undefined : recentWork)

  const tab = tabCrumb(path, search.get('tab'), search.get('focus'))
  // An open tab isn't part of the path, so its crumb is added last, after those of the segments.
  return { items: tab ? [...items, { ...tab, label: copy(tab.label), isCategory: true }] : items }
}

function useEntityNames(segments: readonly BreadcrumbSegment[]) {
  const isSignedIn = useDesktopSession().status === 'authenticated'
  // Queries run in the order of this list, not of the segments, since static ones and those
  // without an API address drop out.
  const named = segments.flatMap((segment) =>
    segment.kind === 'dynamic' && segment.apiPath ? { ...segment, apiPath: segment.apiPath } : [],
  )
  const queries = useQueries({
    queries: named.map(({ apiPath, entityId }) => ({
      queryKey: ['breadcrumb-entity', apiPath],
      async queryFn() {
        const answer = await exchange(apiPath)
        if (answer.status === 404) forgetDeleted(entityId)
        // A refusal becomes null, which is a result and not an error, so the one retry is left for
        // requests that throw.
        return answer.ok ? readBreadcrumbEntity(await answer.json()) : null
      },
      enabled: isSignedIn,
      staleTime: 0,
      gcTime: 30 * 60_000,
      retry: 1,
    })),
  })
  return {
    // An address that isn't in the list gives index -1 and thus undefined, like a name that hasn't
    // arrived.
    entityAt: (apiPath: string) => queries[named.findIndex((each) => each.apiPath === apiPath)]?.data,
    isLoading: queries.some((query) => query.isLoading),
  }
}

/** It was deleted elsewhere. The lists that still show it are read again when they next open. */
function forgetDeleted(id: string) {
  forgetRecentWork(id)
  // Marks only queries that nobody is watching, and sends no request now. The mounted query that
  // met the 404 isn't asked again by this.
  void queryClient.invalidateQueries({ type: 'inactive', refetchType: 'none' })
}

function useRecordedWork(work: ReturnType<typeof buildBreadcrumbs>['recentWork']) {
  const { kind, id, label, href } = work ?? {}
  // Depends on the four values and not on the object, so a new object with the same values isn't
  // recorded again.
  useEffect(() => {
    if (kind && id && label && href) recordRecentWork({ kind, id, label, href })
  }, [kind, id, label, href])
}
