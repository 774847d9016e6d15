import { hasHiddenSeparator } from '@/src/studio-protocol/allowed-requests'
import type { StudioCloud } from '@/src/studio-protocol/studio-cloud'
import { isBelowStudio, isOnStudioHost } from '@/src/studio-protocol/studio-pages'

/** The return addresses that each request hands to the payment provider, with their defaults. */
const checkoutReturns = new Map<string, Record<string, string>>([
  [
    '/api/billing/storage/checkout-session',
    { success_url: '/studio/profile?checkout=success', cancel_url: '/studio/profile?checkout=cancel' },
  ],
  [
    '/api/credits/checkout-session',
    {
      success_url: '/studio/ai-generations?credits=success',
      cancel_url: '/studio/ai-generations?credits=cancel',
    },
  ],
  ['/api/billing/storage/portal', { return_url: '/studio/profile?portal=return' }],
])

export function isBillingHandoff(method: string, path: string): boolean {
  return method === 'POST' && checkoutReturns.has(path)
}

/**
 * The body to forward. The payment provider sends the browser back to the service, which leads it on
 * to a page of the Studio: an outside address named by the page is replaced.
 */
export async function checkoutRequestBody(
  request: Request,
  path: string,
  { studioOrigin, toHostAddress = (address) => address }: Pick<StudioCloud, 'studioOrigin' | 'toHostAddress'>,
): Promise<string | ReadableStream<Uint8Array> | null> {
  const returns = checkoutReturns.get(path)
  if (request.method !== 'POST' || !returns) return request.body

  const body: unknown = await request.json()
  if (typeof body !== 'object' || body === null || Array.isArray(body))
    throw new Error('Invalid checkout request.')

  const fields = { ...(body as Record<string, unknown>) }
  for (const [field, fallback] of Object.entries(returns)) {
    const wanted = fields[field]
    const named = typeof wanted === 'string' ? studioReturn(toHostAddress(wanted), studioOrigin) : null
    const next = named ?? fallback
    fields[field] = `${studioOrigin}/api/desktop/return?${new URLSearchParams({ next })}`
  }
  return JSON.stringify(fields)
}

/** The Studio page that a return address names, or null. */
function studioReturn(address: string, studioOrigin: string): string | null {
  if (!URL.canParse(address, studioOrigin)) return null
  const url = new URL(address, studioOrigin)
  const isStudio = url.origin === studioOrigin || isOnStudioHost(url)
  if (!isStudio || !isBelowStudio(url.pathname) || hasHiddenSeparator(url.pathname)) return null
  return url.pathname + url.search + url.hash
}
