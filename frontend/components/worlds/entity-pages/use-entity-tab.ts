import { useCallback } from 'react'
import { overviewTabHref, withoutRelationalGraph } from '@/frontend/lib/navigation/back-links'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { normalizeEntityTab, normalizeSilentEntityTab } from '@/frontend/lib/navigation/tabs'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'

/** The tab of an entity's page. The address holds it, so that reloading and going back show it again. */
export function useEntityTab(defaultTab = 'overview') {
  const router = useRouter()
  const path = usePathname()
  const query = useSearchParams()
  const setActiveTab = useCallback(
    /** `without` names what else leaves the address, since it says nothing of that tab. */
    (tab: string, without = '') => {
      const next = new URLSearchParams(query)
      next.delete('tab')
      next.delete(without)
      if (tab !== defaultTab) next.set('tab', tab)
      router.push(next.size > 0 ? `${path}?${next}` : path, { scroll: false })
    },
    [router, path, query, defaultTab],
  )
  return {
    activeTab: normalizeEntityTab(query.get('tab'), defaultTab),
    setActiveTab,
    handleSwitchTab: setActiveTab,
  }
}

/** The same where the page has the tabs of one kind: only characters talk. */
export function useTabOfKind(kind: ConnectedKind) {
  const { activeTab, setActiveTab } = useEntityTab()
  return { activeTab: kind === 'character' ? activeTab : normalizeSilentEntityTab(activeTab), setActiveTab }
}

/** The overview of the open page: the way back from what is opened there. */
export function useCurrentUrl(): string {
  const path = usePathname()
  const query = useSearchParams()
  return overviewTabHref(path, query.toString())
}

/** The open page as it is, with its tab: the way back for what lies beyond its overview. */
export function useOpenTabUrl(): string {
  const path = usePathname()
  const query = useSearchParams()
  return withoutRelationalGraph(query.size > 0 ? `${path}?${query}` : path)
}
