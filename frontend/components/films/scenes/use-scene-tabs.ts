import { useCallback } from 'react'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { normalizeSceneTab, sceneMediaTab, sceneTabSection } from '@/frontend/lib/navigation/tabs'

/** The tab of a scene's page. The address holds it, so that reloading and going back show it again. */
export function useSceneTabs(defaultTab = 'script') {
  const router = useRouter()
  const path = usePathname()
  const query = useSearchParams()
  const handleSwitchTab = useCallback(
    (tab: string) => router.push(sceneTabAddress(path, query, tab, defaultTab), { scroll: false }),
    [router, path, query, defaultTab],
  )
  const resolvedTab = normalizeSceneTab(query.get('tab'), query.get('focus'), defaultTab)
  return {
    activeTab: sceneTabSection(resolvedTab),
    mediaSubTab: sceneMediaTab(resolvedTab),
    /** As the address names it. */
    resolvedTab,
    handleSwitchTab,
  }
}

export function sceneTabAddress(path: string, query: URLSearchParams, tab: string, defaultTab = 'script') {
  const next = new URLSearchParams(query)
  next.set('tab', tab)
  // Without a tab, the address shows what brought the person here.
  const isShownWithout = tab === defaultTab && normalizeSceneTab('', query.get('focus'), defaultTab) === tab
  if (isShownWithout) next.delete('tab')
  return next.size > 0 ? `${path}?${next}` : path
}
