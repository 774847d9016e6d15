/*
 * Tests when a request may take the host's own connection and which headers it then carries. A
 * fake cloud session supplies the cookies and the proxy answer, and a fake client records the
 * headers of each call instead of using the network. An empty record therefore proves that nothing
 * was sent.
 */
import { expect, test } from 'vitest'
import type { CloudFetch, StoredCookie } from './cloud-session'
import { directStudio } from './direct-studio'

const studioOrigin = 'https://studio.example'
const address = `${studioOrigin}/api/universes`
/**
 * Meets every condition for a credential; each row of the cookie table below breaks just one of
 * them. Its name has to be the one `sessionCookieName` gives for this origin, or the lookup finds
 * nothing.
 */
const session: StoredCookie = {
  name: '__Secure-next-auth.session-token',
  value: 'abc==',
  domain: 'studio.example',
  hostOnly: true,
  secure: true,
  httpOnly: true,
}

function direct(cookies: StoredCookie[], proxy = 'DIRECT', origin = studioOrigin) {
  const sentHeaders: Record<string, string>[] = []
  const httpFetch: CloudFetch = async (_, options) => {
    sentHeaders.push(Object.fromEntries(new Headers(options?.headers)))
    return new Response()
  }
  const cloud = {
    resolveProxy: () => Promise.resolve(proxy),
    cookies: {
      get: ({ name }: { name: string }) => Promise.resolve(cookies.filter((cookie) => cookie.name === name)),
      set: () => Promise.resolve(),
    },
  }
  return { ...directStudio(origin, cloud, httpFetch), sentHeaders }
}

test('the session travels with a direct request, bytes of a range unencoded', async () => {
  const { preparePostFetch, retryCloudRead, sentHeaders } = direct([session])
  // Without a route this resolves to null and the optional call sends nothing, which the
  // comparison below notices as a missing first entry.
  await (
    await preparePostFetch(address)
  )?.(address, { method: 'POST' })
  await retryCloudRead(address, { headers: { range: 'bytes=0-' } })
  // The comparison is exact, so it also shows that the POST, having no range, gets no
  // `accept-encoding`.
  expect(sentHeaders).toEqual([
    { cookie: '__Secure-next-auth.session-token=abc==' },
    {
      cookie: '__Secure-next-auth.session-token=abc==',
      range: 'bytes=0-',
      'accept-encoding': 'identity',
    },
  ])
})

test.each([
  ['no cookie', []],
  ['a cookie of the whole domain', [{ ...session, hostOnly: false }]],
  ['a cookie of another host', [{ ...session, domain: 'example' }]],
  ['a cookie that pages could read', [{ ...session, httpOnly: false }]],
  ['an insecure cookie', [{ ...session, secure: false }]],
])('with %s a read goes without a credential, a job start over the cloud session', async (_, cookies) => {
  const { preparePostFetch, retryCloudRead, sentHeaders } = direct(cookies)
  // Null leaves the caller to start the job over the cloud session, whereas a read may still go
  // directly without a cookie.
  expect(await preparePostFetch(address)).toBeNull()
  await retryCloudRead(address)
  expect(sentHeaders).toEqual([{}])
})

test.each([
  ['behind a proxy', address, 'PROXY proxy.example:8080', studioOrigin],
  ['to another host', 'https://other.example/api/universes', 'DIRECT', studioOrigin],
  ['to an http service', 'http://localhost/api/universes', 'DIRECT', 'http://localhost'],
])('there is no direct route %s', async (_, target, proxy, origin) => {
  const { preparePostFetch, retryCloudRead, sentHeaders } = direct([session], proxy, origin)
  expect(await preparePostFetch(target)).toBeNull()
  await expect(retryCloudRead(target)).rejects.toThrow('The Studio connection could not be retried directly.')
  expect(sentHeaders).toEqual([])
})
