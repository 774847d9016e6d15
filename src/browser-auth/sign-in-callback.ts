import type { IncomingMessage } from 'node:http'

interface ExpectedCallback {
  port: number
  state: string
  isUsed: boolean
}

type Callback = { code: string } | { status: 400 | 404; text: string }

/**
 * The code that the browser brings back, or the answer to a request that brings none. Any program and
 * any web page on this machine can reach the listener: only the browser that was sent out with our
 * state counts, and only under the listener's own address, since a foreign name can be made to point here.
 */
export function readCallback(
  { method, headers, url = '' }: Pick<IncomingMessage, 'method' | 'headers' | 'url'>,
  { port, state, isUsed }: ExpectedCallback,
): Callback {
  const path = '/desktop/callback?'
  if (method !== 'GET' || headers.host !== `127.0.0.1:${port}` || !url.startsWith(path))
    return { status: 404, text: 'Invalid Tembrel Studio callback.' }

  const answers = new URLSearchParams(url.slice(path.length))
  const code = answers.get('code') ?? ''
  return answers.get('state') === state && /^[\w-]{43}$/.test(code) && !isUsed
    ? { code }
    : { status: 400, text: 'Invalid or already used Tembrel Studio callback.' }
}
