import { useEffect } from 'react'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import {
  contextualWikiHref,
  sanitizeWikiReturnPath,
} from '@/frontend/lib/studio-frame/guides/contextual-wiki'

const returnKey = 'tembrel-wiki-return-href'

/** The way from a page to its article in the wiki, and back from the wiki to that page. */
export function useWikiVisit() {
  const path = usePathname()
  const search = useSearchParams()
  const { push } = useRouter()
  const isOnWiki = `${path}/`.startsWith('/studio/wiki/')
  const location = search.size > 0 ? `${path}?${search}` : path

  useEffect(() => {
    if (!isOnWiki && location.startsWith('/studio')) keepReturnPage(location)
  }, [isOnWiki, location])

  return {
    isOnWiki,
    goOrReturn: () =>
      push(
        isOnWiki
          ? sanitizeWikiReturnPath(sessionStorage.getItem(returnKey))
          : contextualWikiHref(path, search),
      ),
  }
}

function keepReturnPage(location: string) {
  try {
    sessionStorage.setItem(returnKey, location)
  } catch {
    // Without storage the wiki leads back to the Studio's home.
  }
}
