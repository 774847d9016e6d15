/*
 * Runs a real test server and speaks to it over HTTP: desktop sign-in with a code and its
 * verifier, the login page, and the return links to the Studio. All but one of the tests share one
 * cloud and its accounts, so their order matters. The helpers send forms or JSON and leave
 * redirects unfollowed where the answer itself is examined.
 */
import { createHash } from 'node:crypto'
import { afterAll, beforeAll, describe, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
beforeAll(async () => {
  cloud = await startTestCloud()
})
afterAll(() => cloud.close())

/**
 * isSecret takes exactly 43 characters of the base64url alphabet, so a repeated letter passes. The
 * challenge is hashed here independently, in the form that redeemCode compares.
 */
const verifier = 'v'.repeat(43)
const challenge = createHash('sha256').update(verifier).digest('base64url')
const state = 's'.repeat(43)
const cookieName = 'next-auth.session-token'

/**
 * If fetch followed the redirect, the 303 with its location and cookie would be lost to the test.
 */
const submit = (path: string, form: Record<string, string>, headers: Record<string, string> = {}) =>
  fetch(cloud.origin + path, { method: 'POST', body: new URLSearchParams(form), headers, redirect: 'manual' })

const redeem = (code: string | null, secret = verifier) =>
  fetch(`${cloud.origin}/api/desktop/auth/redeem`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ code, verifier: secret }),
  })

/**
 * Plays the browser's part: it completes the sign-in form and reads the code from the callback
 * address, which must lead to the given port of this machine and bring the state back unchanged.
 */
async function codeFromBrowser(): Promise<string | null> {
  const form = { name: 'Ada', email: 'ada@example.com', challenge, state, port: '4444' }
  const answer = await submit('/api/desktop/auth/complete', form)
  const callback = new URL(answer.headers.get('location') ?? '')
  expect([callback.origin, callback.pathname, callback.searchParams.get('state')]).toEqual([
    'http://127.0.0.1:4444',
    '/desktop/callback',
    state,
  ])
  return callback.searchParams.get('code')
}

test('the application redeems its code once, for a session', async () => {
  const code = await codeFromBrowser()
  expect(code).toMatch(/^[\w-]{43}$/)

  const answer = await redeem(code)
  expect(answer.status).toBe(204)
  // Only name=value goes back in a cookie header, so the attributes after the first semicolon are
  // cut off.
  const cookie = answer.headers.getSetCookie()[0]?.split(';')[0] ?? ''
  expect(cookie).toMatch(new RegExp(`^${cookieName}=[\\w-]{43}$`))
  // The first attempt deleted the code's row, so the same code and verifier now find nothing.
  expect((await redeem(code)).status).toBe(400)

  const session = await fetch(`${cloud.origin}/api/desktop/session`, { headers: { cookie } })
  // Ada is an administrator because nobody signed in to this cloud before her. A test placed ahead
  // of this one that signs in somebody else would change that.
  expect(await session.json()).toMatchObject({
    user: { name: 'Ada', email: 'ada@example.com', image: null },
    isAdmin: true,
  })
})

// The wrong verifier has the right form but another hash. redeemCode deletes the row before it
// compares, so the right verifier comes too late afterwards.
test('a code is lost to whoever tries it without its verifier', async () => {
  const code = await codeFromBrowser()
  expect((await redeem(code, 'w'.repeat(43))).status).toBe(400)
  expect((await redeem(code)).status).toBe(400)
})

// The cookie is well formed but belongs to no session, so this also shows that the offers
// accompany a refusal.
test('without a session the answer offers desktop sign-in', async () => {
  const answer = await fetch(`${cloud.origin}/api/desktop/session`, {
    headers: { cookie: `${cookieName}=${'x'.repeat(43)}` },
  })
  expect([answer.status, answer.headers.get('x-tembrel-desktop-auth')]).toEqual([401, '1'])
})

describe('the login page', () => {
  test('signs a browser in, and signing out ends the session', async () => {
    const answer = await submit('/login', { name: 'Bo', email: 'bo@example.com' })
    expect([answer.status, answer.headers.get('location')]).toEqual([303, '/studio/universes'])
    const cookie = answer.headers.getSetCookie()[0]?.split(';')[0] ?? ''
    const session = () => fetch(`${cloud.origin}/api/desktop/session`, { headers: { cookie } })
    expect((await session()).status).toBe(200)
    await submit('/logout', {}, { cookie })
    expect((await session()).status).toBe(401)
  })

  // The name would close an attribute and open a script element if the page repeated it without
  // escaping.
  test('shows what is wrong, and keeps what was entered as text', async () => {
    const answer = await submit('/login', { name: '"><script>', email: 'nobody' })
    expect(answer.status).toBe(422)
    const page = await answer.text()
    expect(page).toContain('Enter an email address')
    expect(page).not.toContain('<script>')
  })

  // Dutch is preferred but the page comes in German: de-AT is matched by its language and ranks
  // above English, 0.9 against 0.8.
  test('speaks the language of the browser, also when it refuses', async () => {
    const headers = { 'accept-language': 'nl, de-AT;q=0.9, en;q=0.8' }
    const page = await fetch(`${cloud.origin}/login`, { headers })
    expect(await page.text()).toMatch(/<html lang="de">[^]*<button>Anmelden</)
    const refusal = await submit('/login', { name: '', email: 'ada@example.com' }, headers)
    expect(await refusal.text()).toContain('Bitte einen Namen mit höchstens 80 Zeichen eingeben.')
  })

  // Values of the wrong type get 400, unlike the 422 for a text that is no email address. A
  // parameter given twice arrives as a list, not as a text.
  test('takes only texts', async () => {
    const headers = { 'content-type': 'application/json' }
    const body = JSON.stringify({ name: 7, email: ['ada@example.com'], next: {} })
    expect((await fetch(`${cloud.origin}/login`, { method: 'POST', headers, body })).status).toBe(400)
    expect((await fetch(`${cloud.origin}/login?next=a&next=b`)).status).toBe(400)
  })

  // Each case breaks one value: a challenge that isn't 43 characters long, a port that would turn
  // evil.example into the host of the callback address, and a port above 65535.
  test.each([
    { challenge: 'short', state, port: '4444' },
    { challenge, state, port: '4444@evil.example' },
    { challenge, state, port: '70000' },
  ])('refuses the incomplete request %j', async (query) => {
    const answer = await fetch(`${cloud.origin}/api/desktop/auth/complete?${new URLSearchParams(query)}`)
    expect(answer.status).toBe(400)
  })

  // A browser sets the origin header itself, while fetch in Node lets the test choose it. The
  // empty cookie list shows that no session began.
  test('takes no form from another site', async () => {
    const answer = await submit(
      '/login',
      { name: 'Eve', email: 'eve@example.com' },
      { origin: 'https://evil.example' },
    )
    expect([answer.status, answer.headers.getSetCookie()]).toEqual([403, []])
  })
})

test('another account of this machine finds no form, and neither signs in nor redeems a code', async () => {
  // The connection lists claim to be whole yet are empty, so the test's own connections don't
  // appear in them.
  const guarded = await startTestCloud({ connectionLists: { areWhole: true, read: async () => '' } })
  const send = (path: string, form?: Record<string, string>) =>
    fetch(guarded.origin + path, form && { method: 'POST', body: new URLSearchParams(form) })
  const answers = await Promise.all([
    send('/login'),
    send(`/api/desktop/auth/complete?${new URLSearchParams({ challenge, state, port: '4444' })}`),
    send('/login', { name: 'Eve', email: 'eve@example.com' }),
    send('/api/desktop/auth/redeem', { code: 'c'.repeat(43), verifier }),
  ])
  // The code was never issued, which alone would give 400. The 403 shows that the caller is
  // checked before the code.
  for (const answer of answers) {
    expect(answer.status).toBe(403)
    expect(await answer.text()).toContain('Only the account of this computer that runs the service')
  }
  await guarded.close()
})

// Parsing resolves both /studio/../api/user and its %2e%2e variant to paths outside /studio. An
// encoded slash stays in the path and is refused there, a doubled slash fails the pattern, and
// //evil.example/studio has another origin. A refusal has no location header, hence null.
test.each([
  ['/studio/profile?checkout=success', 'tembrel://studio/profile?checkout=success'],
  ['/studio', 'tembrel://studio'],
  ['/studio/../api/user', null],
  ['/studio/%2e%2e/api', null],
  ['/studio/a%2fb', null],
  ['/studio//evil.example', null],
  ['//evil.example/studio', null],
  ['https://evil.example/studio', null],
])('the return address %s leads to %s', async (next, link) => {
  // URLSearchParams encodes the percent signs once more, so that the route receives %2f as written
  // here and not as a slash.
  const query = new URLSearchParams({ next })
  const answer = await fetch(`${cloud.origin}/api/desktop/return?${query}`, { redirect: 'manual' })
  expect(answer.headers.get('location')).toBe(link)
})
