import { Agent, fetch } from 'undici'
import type { CloudFetch } from './cloud-session'

// A video start may answer after ten minutes; the usual limit for headers is five.
const dispatcher = new Agent({ headersTimeout: 0, bodyTimeout: 0 })

/** The host's own requests: no cookies, no proxy, no cache. */
export const httpFetch: CloudFetch = async (address, options) => {
  const reply = await fetch(address, { ...(options as RequestInit), dispatcher } as Parameters<
    typeof fetch
  >[1])
  return reply as unknown as Response
}
