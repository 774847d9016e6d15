import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'

export type ShownPart = 'pages' | 'script'

/** A chapter is seen as its pages or as its script. The address holds which, so that it can be returned to. */
export function useEditorView({ side }: PagesAddress) {
  const router = useRouter()
  const pathname = usePathname()
  const query = useSearchParams()
  const view: ShownPart = !side && query.get('mode') === 'script' ? 'script' : 'pages'
  function showView(next: ShownPart) {
    const nextQuery = new URLSearchParams(query)
    if (next === 'script') nextQuery.set('mode', next)
    else nextQuery.delete('mode')
    router.replace(`${pathname}${nextQuery.size > 0 ? `?${nextQuery}` : ''}`, { scroll: false })
  }
  return { view, showView }
}
