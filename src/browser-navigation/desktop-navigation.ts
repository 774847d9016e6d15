import { browserHosts, mediaHost, supportMail } from '@/settings/addresses'
import { isBelowStudio, isOnStudioHost, studioPageOrigin } from '@/src/studio-protocol/studio-pages'

export type DesktopNavigationTarget =
  /** An outside page for the system browser. */
  | { external: string }
  /** The start of a social account's connection, on the Studio origin. */
  | { social: string }
  /** A page of the Studio itself. */
  | { studio: string }

const openableHosts = new Set(Object.values(browserHosts))
const socialStarts = new Set(['/api/social/youtube/auth', '/api/social/tiktok/auth'])

/** Where an address that a page asked for may lead, or null when it leads nowhere. */
export function desktopNavigation(address: string, studioOrigin: string): DesktopNavigationTarget | null {
  if (!URL.canParse(address)) return null
  const url = new URL(address)
  if (url.username || url.password) return null

  if (isSupportMail(url)) return { external: url.href }

  const isOnStudioOrigin = url.origin === studioOrigin
  const isOnService = isOnStudioHost(url) || isOnStudioOrigin || url.origin === `https://${mediaHost}`
  if (isOnService && socialStarts.has(url.pathname) && !url.search && !url.hash)
    return { social: `${studioOrigin}${url.pathname}?client=desktop` }

  if (isOnStudioOrigin && isBelowStudio(url.pathname))
    return { studio: `${studioPageOrigin}${url.pathname}${url.search}${url.hash}` }

  // `host` names a port, `hostname` doesn't.
  if (url.protocol === 'https:' && openableHosts.has(url.host)) return { external: url.href }
  return null
}

/** Other fields of a mail link could attach files or add recipients in some mail programs. */
function isSupportMail(url: URL): boolean {
  return (
    url.protocol === 'mailto:' &&
    url.pathname === supportMail &&
    !url.hash &&
    [...url.searchParams.keys()].every((name) => name === 'subject')
  )
}
