import { Refusal } from '../records/refusal'

interface Sender {
  method: string
  protocol: string
  host: string | undefined
  origin: string | undefined
}

/**
 * Refuses what another web page sends through the visitor's browser. The host is checked as well:
 * a foreign name that was made to lead to this machine would count as an origin of its own.
 */
export function checkOrigin({ method, protocol, host = '', origin }: Sender): void {
  const name = host.replace(/:\d+$/, '')
  if (!['127.0.0.1', 'localhost', '[::1]'].includes(name)) {
    throw new Refusal(421, 'The service answers only under the address of this computer.')
  }
  const changes = method !== 'GET' && method !== 'HEAD'
  if (changes && origin !== undefined && origin !== `${protocol}://${host}`) {
    throw new Refusal(403, 'Another site can’t change anything here.')
  }
}

/** Refuses a link that leads here from a foreign page, where following it changes something. */
export function expectOwnLink({ 'sec-fetch-site': site = 'none' }: Record<string, unknown>): void {
  if (site !== 'same-origin' && site !== 'none') {
    throw new Refusal(403, 'Another site can’t change anything here.')
  }
}
