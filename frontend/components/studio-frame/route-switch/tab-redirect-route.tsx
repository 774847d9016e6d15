import type { ComponentType } from 'react'
import { Navigate } from 'react-router'
import { tabHrefWithParams } from '@/frontend/lib/navigation/back-links'
import { useParams, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { type RouteQuery, routeQuery } from './route-query'

type ParentPage = 'universe' | 'movie' | 'book' | 'scene'

/**
 * Keeps an old list address working: it becomes the parent page with that list's tab. `carry` chooses what goes along
 * of the address's other parameters, which are all of them otherwise.
 */
export function tabRedirectRoute(
  page: ParentPage,
  tab: string,
  carry: (query: RouteQuery) => Partial<RouteQuery> = (query) => query,
): ComponentType {
  return function TabRedirect() {
    const href = parentHref(page, useParams())
    return <Navigate to={tabHrefWithParams(href, tab, carry(routeQuery(useSearchParams())))} replace />
  }
}

function parentHref(page: ParentPage, params: Record<string, string | undefined>): string {
  const segment = (name: string) => encodeURIComponent(params[name] ?? '')
  const universe = `/studio/universes/${segment('id')}`
  if (page === 'universe') return universe

  const project = `${universe}/${page === 'book' ? 'books' : 'movies'}/${segment('projectId')}`
  return page === 'scene' ? `${project}/scenes/${segment('sceneId')}` : project
}
