/*
 * Runs the whole sign-in over real HTTP, between a loopback service and a pretend browser.
 * `signingIn` sets up both: the service answers the first probe and the redeeming of the code, and
 * the browser is a function that each test supplies. That function gets a `callback` which visits
 * the app's listener as a returning browser would, with any part of the visit changed. The tests
 * then compare what the visitor was shown with what was stored.
 */
import { createHash } from 'node:crypto'
import { request as httpRequest } from 'node:http'
import { json } from 'node:stream/consumers'
import { expect, test, vi } from 'vitest'
import type { NewCookie } from '@/src/studio-protocol/cloud-session'
import { httpFetch } from '@/src/studio-protocol/http-client'
import { loopbackServer } from '@/src/studio-protocol/loopback-server.fixture'
import { signInOperation } from './sign-in-operation'

/**
 * The listener takes codes of exactly 43 characters, so this one passes and one of 42 is refused.
 */
const code = 'c'.repeat(43)
/**
 * Nobody is signed in yet, but the header says that the service knows desktop sign-in. That pair
 * lets the probe pass.
 */
const signedOut = { status: 401, headers: { 'x-tembrel-desktop-auth': '1' } }
/**
 * The wanted cookie comes second and has equals signs in its value. Only the name and what follows
 * the first semicolon may be cut off, which leaves `ab=c==`.
 */
const issued = {
  status: 204,
  headers: { 'set-cookie': ['other=1; Path=/', 'next-auth.session-token=ab=c==; Max-Age=9'] },
}

interface Answer {
  status: number
  headers?: Record<string, string | string[]>
}

/** The callback that the browser is sent back to, with one part of it changed. */
type Callback = (changes?: {
  code?: string
  state?: string
  host?: string
  method?: string
}) => Promise<string>

/** Signs in at a service that answers like this, with a browser that acts like this. */
async function signingIn(session: Answer, redeem: Answer, browse: (callback: Callback) => Promise<unknown>) {
  let challenge: string | null = null
  const { origin, requests } = await loopbackServer(async (request, response) => {
    const isRedeem = request.url === '/api/desktop/auth/redeem'
    const sent = isRedeem ? ((await json(request)) as { code: string; verifier: string }) : undefined
    // The service checks the proof itself: the verifier's hash has to equal the challenge that the
    // browser was sent out with. Any mismatch is answered with 400, so no test can succeed with a
    // wrong verifier.
    const isOurs = sent && createHash('sha256').update(sent.verifier).digest('base64url') === challenge
    const { status, headers } = isRedeem ? (isOurs && sent.code === code ? redeem : { status: 400 }) : session
    response.writeHead(status, headers).end()
  })
  const stored: NewCookie[] = []
  const onSignedIn = vi.fn()
  const operation = signInOperation({
    cloud: { studioOrigin: origin, cloudFetch: httpFetch, readRecovery: { alternateUntil: 0 } },
    cookies: { set: async (cookie) => void stored.push(cookie) },
    httpFetch,
    onSignedIn,
    openBrowser: async (address) => {
      const { pathname, searchParams } = new URL(address)
      expect(pathname).toBe('/api/desktop/auth/complete')
      challenge = searchParams.get('challenge')
      const port = Number(searchParams.get('port'))
      // Not awaited, so the browser counts as opened before it has come back. Parts that a test
      // leaves out keep their right values, with the state taken from the opened address.
      void browse(({ code: back = code, state = searchParams.get('state'), host, method } = {}) =>
        visit(port, `/desktop/callback?code=${back}&state=${state}`, host, method),
      )
    },
  })
  return { operation, stored, onSignedIn, origin, requests }
}

/** `fetch` would not send another host name. */
function visit(port: number, path: string, host = `127.0.0.1:${port}`, method = 'GET'): Promise<string> {
  return new Promise((resolve, reject) => {
    const request = httpRequest(
      { host: '127.0.0.1', port, path, method, headers: { host } },
      async (response) => {
        const text = await response.setEncoding('utf8').toArray()
        resolve(`${response.statusCode} ${text.join('')}`)
      },
    )
    request.on('error', reject).end()
  })
}

test('the session of a redeemed code is kept for twelve hours, for the service alone', async () => {
  let shown = ''
  const { operation, stored, onSignedIn, origin } = await signingIn(signedOut, issued, async (callback) => {
    shown = await callback()
  })
  await operation.signIn()
  // The sign-in can end a moment before the visitor has read the reply, hence the wait.
  await vi.waitFor(() => expect(shown).toBe('200 Tembrel Studio is connected. You can return to the app.'))
  expect(onSignedIn).toHaveBeenCalledOnce()
  const { expirationDate, ...cookie } = stored[0] as NewCookie
  // Twelve hours are 43,200 seconds. The precision of -1 allows just under 5 seconds either way,
  // enough for the rounding down and the time the test takes.
  expect(expirationDate - Date.now() / 1000).toBeCloseTo(43_200, -1)
  // The plain cookie name and `secure: false` belong together: both follow from an origin that
  // doesn't start with `https:`.
  expect(cookie).toEqual({
    url: origin,
    name: 'next-auth.session-token',
    value: 'ab=c==',
    httpOnly: true,
    secure: false,
    sameSite: 'lax',
    path: '/',
  })
})

test('strangers at the listener are refused while it goes on waiting', async () => {
  const answers: string[] = []
  const { operation, requests } = await signingIn(signedOut, issued, async (callback) => {
    // These four come one after the other, and each has a single wrong part. None of them may use
    // up the attempt, or the right callback after them would fail.
    answers.push(await callback({ state: 's'.repeat(43) }))
    answers.push(await callback({ code: 'c'.repeat(42) }))
    answers.push(await callback({ host: 'localhost' }))
    answers.push(await callback({ method: 'POST' }))
    // Two right callbacks at once: the first to arrive claims the attempt before its code is
    // redeemed, so the other is refused and the service sees one redeem request.
    answers.push(...(await Promise.all([callback(), callback()])))
  })
  await operation.signIn()
  const used = '400 Invalid or already used Tembrel Studio callback.'
  const foreign = '404 Invalid Tembrel Studio callback.'
  const connected = '200 Tembrel Studio is connected. You can return to the app.'
  await vi.waitFor(() => expect(answers).toEqual([used, used, foreign, foreign, connected, used]))
  expect(requests.filter(({ url }) => url === '/api/desktop/auth/redeem')).toHaveLength(1)
})

// Each reply fails at a different step. A redirect makes the fetch itself fail, a 200 is not the
// 204 that is asked for even with the right cookie, and a 204 without the session cookie fails
// when the session is looked for.
test.each([
  ['a refused code', { status: 400 }],
  ['a redirect', { status: 302, headers: { location: '/login' } }],
  ['another success', { ...issued, status: 200 }],
  ['other cookies only', { status: 204, headers: { 'set-cookie': 'other=1' } }],
])('%s ends the sign-in', async (_, redeem) => {
  let shown = ''
  const { operation, stored } = await signingIn(signedOut, redeem, async (callback) => {
    shown = await callback()
  })
  await expect(operation.signIn()).rejects.toThrow('Tembrel could not complete desktop sign-in.')
  await vi.waitFor(() =>
    expect(shown).toBe('400 Tembrel Studio could not connect. Restart sign-in from the app.'),
  )
  expect(stored).toEqual([])
  // A failed attempt has to free its place, or the person could not start another.
  expect(operation.isPending).toBe(false)
})

// The 502 needs no header because it is judged first. A 401 or a redirect without the header means
// that the server has no desktop sign-in, while a 500 with it is a passing trouble.
test.each([
  [{ status: 502 }, 'Tembrel couldn’t reach the sign-in server. Check your connection and retry.'],
  [{ status: 401 }, /^Desktop sign-in is unavailable on this server/],
  [{ status: 302, headers: { location: '/login' } }, /^Desktop sign-in is unavailable on this server/],
  [{ ...signedOut, status: 500 }, 'Desktop sign-in is temporarily unavailable.'],
])('a service that answers %o opens no browser', async (session, message) => {
  const browse = vi.fn()
  const { operation } = await signingIn(session, issued, browse)
  await expect(operation.signIn()).rejects.toThrow(message)
  expect(browse).not.toHaveBeenCalled()
})

test('asked again, the sign-in that waits opens its page once more, and cancelling closes its listener', async () => {
  let comeBack: Callback | undefined
  // This browser only remembers the callback and never comes back, which keeps the attempt
  // waiting.
  const browse = vi.fn(async (callback: Callback) => void (comeBack = callback))
  const { operation } = await signingIn(signedOut, issued, browse)
  const canceled = 'Desktop sign-in expired or was canceled.'
  // The expectation is attached before the cancelling, so that the rejection finds a handler when
  // it comes.
  const waiting = expect(operation.signIn()).rejects.toThrow(canceled)
  await vi.waitFor(() => expect(comeBack).toBeDefined())
  const again = expect(operation.signIn()).rejects.toThrow(canceled)
  await vi.waitFor(() => expect(browse).toHaveBeenCalledTimes(2))
  await operation.cancel()
  await Promise.all([waiting, again])
  // Cancelling waits for the listener to close, so a late browser finds nothing on that port.
  await expect(comeBack?.()).rejects.toThrow('ECONNREFUSED')
})
