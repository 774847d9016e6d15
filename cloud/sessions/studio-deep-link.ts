/** The address of a Studio page without its origin; nothing for any other address. */
export function studioPage(next: unknown): string | undefined {
  const base = 'http://studio.invalid'
  if (typeof next !== 'string' || !next.startsWith('/') || !URL.canParse(next, base)) return undefined
  const { origin, pathname, search, hash } = new URL(next, base)
  const isStudioPage = origin === base && /^\/studio(\/[^/]|\/?$)/.test(pathname)
  // The application refuses links with hidden separators.
  if (!isStudioPage || /%(2f|5c|2e|00|25)/i.test(pathname)) return undefined
  return pathname + search + hash
}

/** The deep link that opens a Studio page in the desktop application; nothing for any other address. */
export function studioDeepLink(next: unknown): string | undefined {
  const page = studioPage(next)
  return page && `tembrel://studio${page.slice('/studio'.length)}`
}
