import type { BrowserProcess } from './browser-process'

export interface NavigationRules {
  /** Whether the window may show this address. */
  allows: (address: string) => boolean
  /** What becomes of an address that a page asked for and that the window may not show. */
  leave: (address: string) => void
}

export interface DocumentRequest {
  address: string
  isMainFrame: boolean
  /** False for a link that saves its target: it asks for a document too, but shows none. */
  isNavigation: boolean
}

/** No page embeds another one, and none leaves the ground that it was given. */
export function mayLoad(
  { address, isMainFrame, isNavigation }: DocumentRequest,
  ownOrigins: string[],
  allows: NavigationRules['allows'],
): boolean {
  if (!isMainFrame) return false
  return isNavigation ? allows(address) : ownOrigins.some((origin) => address.startsWith(`${origin}/`))
}

/**
 * Stops documents before any connection is made for them, redirects too.
 *
 * A page that arrives while documents are watched sends everything else on a detour as well, which costs
 * some milliseconds each time. So the watch begins when the first page, the host's own choice, has arrived;
 * and it is the browser's, because the page's own would also send the page that is there already on the detour.
 */
export function guardNavigation(
  { browser, page, pageId }: Pick<BrowserProcess, 'browser' | 'page' | 'pageId'>,
  ownOrigins: string[],
  toHostAddress: (address: string) => string,
  { allows, leave }: NavigationRules,
): void {
  browser.on('Fetch.requestPaused', ({ requestId, frameId, request }) => {
    const asked: DocumentRequest = {
      address: toHostAddress(request.url + (request.urlFragment ?? '')),
      isMainFrame: frameId === pageId,
      isNavigation: request.headers['Upgrade-Insecure-Requests'] !== undefined,
    }
    const isAllowed = mayLoad(asked, ownOrigins, allows)
    const answer = isAllowed
      ? browser.send('Fetch.continueRequest', { requestId })
      : browser.send('Fetch.failRequest', { requestId, errorReason: 'Aborted' })
    // The page may be gone by now, and its request with it.
    answer.catch(() => {})
    if (!isAllowed && asked.isMainFrame) leave(asked.address)
  })

  let isWatching = false
  page.on('Page.frameNavigated', ({ frame }) => {
    if (isWatching || frame.id !== pageId) return
    isWatching = true
    const patterns = [
      { urlPattern: '*', resourceType: 'Document' as const, requestStage: 'Request' as const },
    ]
    browser.send('Fetch.enable', { patterns }).catch(() => {})
  })
}
