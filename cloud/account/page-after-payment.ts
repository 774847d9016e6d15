import type { Call } from '@/cloud/requests/family'
import { studioPage } from '@/cloud/sessions/studio-deep-link'

/**
 * Where a purchase leads: nobody is paid on this machine, so that is straight back to the Studio. Only the page is
 * taken from the address that was sent, never its origin.
 */
export function addressAfterPayment({ request }: Call, address: unknown, usual: string): string {
  const url = typeof address === 'string' && URL.canParse(address) ? new URL(address) : undefined
  // The desktop application names the page within the address that would lead a browser back to it.
  const isHandedBack = url?.pathname === '/api/desktop/return'
  const page = isHandedBack ? url?.searchParams.get('next') : url && url.pathname + url.search + url.hash
  return `${request.protocol}://${request.host}${studioPage(page) ?? usual}`
}
