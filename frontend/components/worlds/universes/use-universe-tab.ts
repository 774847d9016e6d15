import { useCallback } from 'react'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { normalizeUniverseTab } from '@/frontend/lib/navigation/tabs'

/** `recent` tells whether the search begins with the newest pictures. */
export type NavigateTab = (tab: string, options?: { recent?: boolean }) => void

/** The tab of a universe's page. The address holds it, so that reloading and coming back show it again. */
export function useUniverseTab() {
  const router = useRouter()
  const path = usePathname()
  const query = useSearchParams()
  const onNavigateTab = useCallback<NavigateTab>(
    (tab, { recent } = {}) => router.replace(tabAddress(path, query, tab, recent), { scroll: false }),
    [router, path, query],
  )
  return {
    activeTab: normalizeUniverseTab(query.get('tab')),
    isRecent: query.get('filter') !== 'off',
    onNavigateTab,
  }
}

export function tabAddress(path: string, query: URLSearchParams, tab: string, recent?: boolean): string {
  const next = new URLSearchParams(query)
  next.delete('tab')
  next.delete('filter')
  if (tab !== 'overview') next.set('tab', tab)
  if (tab === 'search') next.set('filter', (recent ?? query.get('filter') !== 'off') ? 'recent' : 'off')
  return next.size > 0 ? `${path}?${next}` : path
}
