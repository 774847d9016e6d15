import { createHmac } from 'node:crypto'

/**
 * Lets the browser in where a service on this machine asks whose it is: then its own address holds a key. Anybody can
 * read with what a browser is started, so it is given a proof for this one sign-in, and never the key.
 */
export async function provenAddress(address: string, service?: Promise<string | undefined>): Promise<string> {
  const url = new URL(address)
  const challenge = url.searchParams.get('challenge')
  if (!challenge) return address
  const started = new URL((await service) ?? address)
  const key = started.searchParams.get('key')
  if (!key || started.origin !== url.origin) return address
  url.searchParams.set('key', createHmac('sha256', key).update(challenge).digest('base64url'))
  return url.href
}
