/*
 * Checks where connecting a social account leads: to the provider in the browser, to a page of the
 * Studio, or to a warning. `connect` lets a loopback service answer with a chosen redirect, which
 * the real `getProviderRedirect` reads, and the three spies show what came of it.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { httpFetch } from '@/src/studio-protocol/http-client'
import { loopbackServer } from '@/src/studio-protocol/loopback-server.fixture'
import { browserHandoff } from './browser-handoff'
import { getProviderRedirect } from './social-connection'

const openBrowser = vi.fn(() => Promise.resolve())
const loadStudioPage = vi.fn()
const warn = vi.fn()
// The spies are shared, so calls left over from one test would spoil the exact counts of the next.
beforeEach(() => vi.clearAllMocks())

const google = 'https://accounts.google.com/o/oauth2/auth?client_id=1'
const tiktok = 'https://www.tiktok.com/v2/auth/authorize'

/** Starts a connection whose first request the service answers with this redirect. */
async function connect(provider: string, location: string | null) {
  const { origin, requests } = await loopbackServer((_, response) => {
    // Without a location the service answers a plain 200, the case of a reply that leads nowhere.
    response.writeHead(location ? 302 : 200, location ? { location } : {}).end()
  })
  const handOff = browserHandoff({
    studioOrigin: origin,
    openBrowser,
    loadStudioPage,
    readRedirect: getProviderRedirect(httpFetch),
    warn,
  })
  await handOff(`tembrel-studio://app/api/social/${provider}/auth`)
  // One request, marked as coming from the desktop, is all the service sees: the redirect is read
  // and not followed.
  expect(requests.map(({ url }) => url)).toEqual([`/api/social/${provider}/auth?client=desktop`])
}

test.each([
  ['youtube', google],
  ['tiktok', tiktok],
])('connecting %s opens the provider', async (provider, page) => {
  await connect(provider, page)
  expect(openBrowser).toHaveBeenCalledExactlyOnceWith(page)
  expect(warn).not.toHaveBeenCalled()
})

test('an account that is connected already leads to a page of the Studio', async () => {
  await connect('youtube', '/studio/profile?connected=youtube')
  // The service redirects with a bare path, and the window gets it as an address of the app's own
  // scheme.
  expect(loadStudioPage).toHaveBeenCalledWith('tembrel-studio://app/studio/profile?connected=youtube')
})

// The first two swap the providers: an address that is right for one must not open for the other.
// The rest are a foreign site, the app's own address and no redirect at all.
test.each([
  ['youtube', tiktok],
  ['tiktok', google],
  ['youtube', 'https://example.org/'],
  ['youtube', 'tembrel-studio://app/api/social/youtube/auth'],
  ['youtube', null],
])('connecting %s by way of %s warns and opens nothing', async (provider, location) => {
  await connect(provider, location)
  expect(openBrowser).not.toHaveBeenCalled()
  expect(warn).toHaveBeenCalledExactlyOnceWith(
    'Tembrel could not open the browser flow.',
    'Check your connection and sign-in, then try again.',
  )
})
