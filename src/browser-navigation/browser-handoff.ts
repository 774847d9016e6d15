import { desktopNavigation } from './desktop-navigation'
import { startDesktopSocial, type RedirectReader } from './social-connection'

interface Handoff {
  studioOrigin: string
  openBrowser: (address: string) => Promise<void>
  /** Shows a page of the Studio in the Studio window. */
  loadStudioPage: (address: string) => Promise<void> | void
  readRedirect: RedirectReader
  /** Shows a warning; nobody waits for its answer. */
  warn: (message: string, detail: string) => void
}

/** Takes an address that a page may not go to itself where it belongs, or nowhere. Never fails. */
export function browserHandoff(handoff: Handoff): (address: string) => Promise<void> {
  const { studioOrigin, openBrowser, loadStudioPage, readRedirect, warn } = handoff

  return async (address) => {
    const target = desktopNavigation(address, studioOrigin)
    if (!target) return
    try {
      if ('external' in target) await openBrowser(target.external)
      else if ('studio' in target) await loadStudioPage(target.studio)
      else {
        const page = await startDesktopSocial(target.social, studioOrigin, readRedirect, openBrowser)
        if (page) await loadStudioPage(page)
      }
    } catch {
      warn('Tembrel could not open the browser flow.', 'Check your connection and sign-in, then try again.')
    }
  }
}
