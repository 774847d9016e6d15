import { replaceBrowserUrl } from '@/frontend/components/ui/replace-browser-url'

/** Removes what only this visit was told, so that nobody who comes back to the page is told again. */
export function takeFromAddress(names: readonly string[]) {
  // The router still knows the query as it was when the page opened.
  const { pathname, search, hash } = window.location
  const query = new URLSearchParams(search)
  for (const name of names) query.delete(name)
  replaceBrowserUrl(pathname + (query.size > 0 ? `?${query}` : '') + hash)
}
