/*
 * Carries one sign-in through the system browser, from opening a listener on this machine to
 * handing over the issued cookies. The browser leaves with a challenge, a state and the listener's
 * port, and the callback that returns with the same state brings a code. That code is redeemed
 * together with the verifier. One signal limits the whole trip and a shorter one the redeeming,
 * and the listener is closed however the trip ends.
 */
import { createHash, randomBytes } from 'node:crypto'
import { once } from 'node:events'
import { createServer, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { finished } from 'node:stream/promises'
import type { CloudFetch } from '@/src/studio-protocol/cloud-session'
import { limitedSignal } from '@/src/tasks/time-limit'
import { readCallback } from './sign-in-callback'

const lifetimeMs = 300_000
const redeemLimitMs = 12_000

export interface BrowserRoundTrip {
  studioOrigin: string
  openBrowser(address: string): Promise<void>
  /** Keeps the session that the service issued in these `Set-Cookie` headers. */
  installCookie(setCookies: string[]): Promise<void>
  httpFetch: CloudFetch
  signal: AbortSignal
}

/**
 * Signs in with the system browser: it brings back a code, which is worth nothing without the verifier
 * that never leaves this process (RFC 7636, S256).
 */
export async function signInThroughBrowser(trip: BrowserRoundTrip): Promise<void> {
  // 32 random bytes make 43 characters in base64url.
  const verifier = randomBytes(32).toString('base64url')
  const state = randomBytes(32).toString('base64url')
  const lifetime = limitedSignal(trip.signal, lifetimeMs)
  const listener = createServer({ headersTimeout: 10_000, requestTimeout: 10_000 })
  try {
    // Port 0 lets the system pick a free one, and the loopback address keeps other machines out.
    await once(listener.listen(0, '127.0.0.1'), 'listening')
    const { port } = listener.address() as AddressInfo

    // A signal that has already aborted doesn't fire its event again. Without this check, a cancel
    // during the wait above would go unnoticed and the promise below would hang.
    if (lifetime.signal.aborted) throw new Error('Desktop sign-in was canceled.')

    await new Promise<void>((resolve, reject) => {
      lifetime.signal.addEventListener('abort', () =>
        reject(new Error('Desktop sign-in expired or was canceled.')),
      )

      let isUsed = false
      listener.on('request', async (request, response) => {
        const callback = readCallback(request, { port, state, isUsed })
        if ('status' in callback) {
          await answer(response, callback.status, callback.text)
          return
        }
        // Set before anything is awaited, so a second callback that arrives during the redeeming
        // is refused. It stays set after a failure, because that ends the attempt.
        isUsed = true
        try {
          await redeem(trip, callback.code, verifier, lifetime.signal)
          await answer(response, 200, 'Tembrel Studio is connected. You can return to the app.')
          resolve()
        } catch {
          await answer(response, 400, 'Tembrel Studio could not connect. Restart sign-in from the app.')
          reject(new Error('Tembrel could not complete desktop sign-in.'))
        }
      })

      const challenge = createHash('sha256').update(verifier).digest('base64url')
      const query = new URLSearchParams({ challenge, state, port: String(port) })
      // Opened last, when the request handler is in place for the answer. A browser that can't be
      // opened ends the trip at once instead of leaving it to run out its five minutes.
      trip.openBrowser(`${trip.studioOrigin}/api/desktop/auth/complete?${query}`).catch(reject)
    })
  } finally {
    lifetime.stopTimer()
    listener.close()
    listener.closeAllConnections()
  }
}

async function redeem(
  trip: BrowserRoundTrip,
  code: string,
  verifier: string,
  lifetime: AbortSignal,
): Promise<void> {
  // Ends after 12 seconds or with the whole trip, whichever comes first.
  const { signal, stopTimer } = limitedSignal(lifetime, redeemLimitMs)
  try {
    const reply = await trip.httpFetch(`${trip.studioOrigin}/api/desktop/auth/redeem`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ code, verifier }),
      redirect: 'error',
      signal,
    })
    // Only the status and the cookies matter, so the body is dropped unread.
    await reply.body?.cancel()
    if (reply.status !== 204) throw new Error('The code was refused.')
    // The person may have canceled while the reply came in. No session may be kept for an attempt
    // that has ended.
    signal.throwIfAborted()
    await trip.installCookie(reply.headers.getSetCookie())
  } finally {
    stopTimer()
  }
}

/** Ends once the text is on its way, so that closing the listener doesn't cut it off. */
async function answer(response: ServerResponse, status: number, text: string): Promise<void> {
  response.writeHead(status, { 'content-type': 'text/plain; charset=utf-8', 'cache-control': 'no-store' })
  response.end(text)
  // A visitor who hangs up early makes this fail. The failure is swallowed, since it would
  // otherwise turn a sign-in whose session is already stored into a failed one.
  await finished(response).catch(() => {})
}
