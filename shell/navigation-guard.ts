import type { DevToolsSession } from './devtools'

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

/** Stops documents before any connection is made for them, redirects too. */
export async function guardNavigation(
  page: DevToolsSession,
  mainFrameId: string,
  ownOrigins: string[],
  toHostAddress: (address: string) => string,
  { allows, leave }: NavigationRules,
): Promise<void> {
  page.on('Fetch.requestPaused', ({ requestId, frameId, request }) => {
    const asked: DocumentRequest = {
      address: toHostAddress(request.url),
      isMainFrame: frameId === mainFrameId,
      isNavigation: request.headers['Upgrade-Insecure-Requests'] !== undefined,
    }
    const isAllowed = mayLoad(asked, ownOrigins, allows)
    const answer = isAllowed
      ? page.send('Fetch.continueRequest', { requestId })
      : page.send('Fetch.failRequest', { requestId, errorReason: 'Aborted' })
    // The page may be gone by now, and its request with it.
    answer.catch(() => {})
    if (!isAllowed && asked.isMainFrame) leave(asked.address)
  })
  await page.send('Fetch.enable', {
    patterns: [{ urlPattern: '*', resourceType: 'Document', requestStage: 'Request' }],
  })
}
