import { useQueries } from '@tanstack/react-query'
import { useEffect, useMemo } from 'react'
import { tabCrumb } from '@/frontend/components/studio-frame/route-switch/tab-crumb'
import { recordRecentWork } from '@/frontend/components/studio-frame/studio-layout/recent-work'
import { readIfAllowed } from '@/frontend/lib/api/record-request'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePathname, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { type Breadcrumb, buildBreadcrumbs, readBreadcrumbEntity } from './breadcrumb-list'
import { parseBreadcrumbPath } from './breadcrumb-path'

/** Where the person is, with the names of the records in the address. */
export function useStudioBreadcrumbs(): { items: Breadcrumb[] } {
  const copy = useStudioCopy()
  const path = usePathname()
  const search = useSearchParams()
  const segments = useMemo(() => parseBreadcrumbPath(path), [path])
  const { entityAt, isLoading } = useEntityNames(
    segments.flatMap((segment) => (segment.kind === 'dynamic' && segment.apiPath) || []),
  )
  const { items, recentWork } = buildBreadcrumbs(segments, entityAt, copy)
  // Until all names are there, a record further up would count as the one worked on.
  useRecordedWork(isLoading ? undefined : recentWork)

  const tab = tabCrumb(path, search.get('tab'), search.get('focus'))
  return { items: tab ? [...items, { ...tab, label: copy(tab.label), isCategory: true }] : items }
}

function useEntityNames(apiPaths: readonly string[]) {
  const isSignedIn = useDesktopSession().status === 'authenticated'
  const queries = useQueries({
    queries: apiPaths.map((apiPath) => ({
      queryKey: ['breadcrumb-entity', apiPath],
      async queryFn() {
        const entity = await readIfAllowed(apiPath)
        return entity === null ? null : readBreadcrumbEntity(entity)
      },
      enabled: isSignedIn,
      staleTime: 0,
      gcTime: 30 * 60_000,
      retry: 1,
    })),
  })
  return {
    entityAt: (apiPath: string) => queries[apiPaths.indexOf(apiPath)]?.data,
    isLoading: queries.some((query) => query.isLoading),
  }
}

function useRecordedWork(work: ReturnType<typeof buildBreadcrumbs>['recentWork']) {
  const { kind, id, label, href } = work ?? {}
  useEffect(() => {
    if (kind && id && label && href) recordRecentWork({ kind, id, label, href })
  }, [kind, id, label, href])
}
