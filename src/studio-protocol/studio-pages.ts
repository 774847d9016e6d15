const publicPages = new Set(['/', '/privacy', '/terms', '/support'])

export const studioPageOrigin = 'tembrel-studio://app'

/** Node gives every address of a private scheme the origin "null", so scheme and host are compared. */
export function isOnStudioHost(url: URL): boolean {
  return url.protocol === 'tembrel-studio:' && url.host === 'app'
}

/** What links and return addresses from outside may name. */
export function isBelowStudio(path: string): boolean {
  return path === '/studio' || path.startsWith('/studio/')
}

/** These paths are routes of the Studio itself: each is answered with its one page. */
export function isStudioPagePath(path: string): boolean {
  return publicPages.has(path) || isBelowStudio(path)
}

export function isStudioPageURL(address: string): boolean {
  if (!URL.canParse(address)) return false
  const url = new URL(address)
  return isOnStudioHost(url) && isStudioPagePath(url.pathname)
}

/** The Studio page that a `tembrel://studio/…` link names, or null when it names none. */
export function studioURLFromDeepLink(address: string): string | null {
  if (!URL.canParse(address)) return null
  const link = new URL(address)
  if (link.protocol !== 'tembrel:' || link.host !== 'studio' || link.username || link.password) return null
  if (/\\|%(?:2f|5c|2e|00)/i.test(link.pathname) || link.pathname.startsWith('//')) return null

  const path = `/studio${link.pathname === '/' ? '' : link.pathname}`
  // The window shows an https address, whose parser may read the path in another way than a private scheme's.
  if (!isBelowStudio(new URL(`https://app${path}`).pathname)) return null
  return `${studioPageOrigin}${path}${link.search}${link.hash}`
}
