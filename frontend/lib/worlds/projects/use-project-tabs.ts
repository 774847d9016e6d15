import { useCallback } from 'react'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { normalizeProjectTab, projectMediaTab, projectTabForKind } from '@/frontend/lib/navigation/tabs'

/** The media tab holds these. Which of them is open doesn't stand in the address. */
const mediaTabs = ['images', 'videos', 'audios']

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
  const activeTab = projectTabForKind(resolvedTab, shelf)
  const mediaTab = projectMediaTab(resolvedTab)
  return {
    /** What the page's tabs take. */
    tabProps: {
      value: activeTab === 'media' ? (mediaTab === 'audio' ? 'audios' : mediaTab) : activeTab,
      onValueChange(tab: string) {
        if (!mediaTabs.includes(tab)) handleSwitchTab(tab)
      },
    },
    handleSwitchTab,
  }
}
