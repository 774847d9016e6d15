import { useCallback } from 'react'
import { usePathname, useRouter, useSearchParams } from '../navigation/navigation'
import { normalizeProjectTab, projectMediaTab, projectTabForKind } from '../navigation/tabs'

/** The tab of a movie's or a book's page. The address holds it, so that reloading and going back show it again. */
export function useProjectTabs(defaultTab = 'overview', shelf: 'movie' | 'paper' = 'movie') {
  const router = useRouter()
  const path = usePathname()
  const query = useSearchParams()
  const resolvedTab = normalizeProjectTab(query.get('tab'), defaultTab)
  const handleSwitchTab = useCallback(
    (tab: string) => {
      const next = new URLSearchParams(query)
      if (tab === defaultTab) next.delete('tab')
      else next.set('tab', tab)
      router.push(next.size > 0 ? `${path}?${next}` : path, { scroll: false })
    },
    [router, path, query, defaultTab],
  )
  return {
    activeTab: projectTabForKind(resolvedTab, shelf),
    mediaSubTab: projectMediaTab(resolvedTab),
    /** As the address names it. */
    resolvedTab,
    handleSwitchTab,
  }
}
