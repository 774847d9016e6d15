import { useEffect, useEffectEvent } from 'react'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'

/** Obeys an address that asks for something by its `focus`: opens the tab where that stands, and lets the page act. */
export function useAskedTab(focus: string, tab: string, act?: () => void) {
  const router = useRouter()
  const path = usePathname()
  const query = useSearchParams()
  const isAsked = query.get('focus') === focus
  const obey = useEffectEvent(() => {
    const next = new URLSearchParams(query)
    next.delete('focus')
    next.set('tab', tab)
    // Whoever comes back to this address asks for nothing more.
    router.replace(`${path}?${next}`)
    act?.()
  })
  useEffect(() => {
    if (isAsked) obey()
  }, [isAsked])
}
