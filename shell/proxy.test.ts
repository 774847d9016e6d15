/*
 * Checks which proxy an address gets from an environment passed in as a plain object, so the
 * variables of the machine that runs the tests play no part.
 */
import { expect, it } from 'vitest'
import { proxyFor } from './proxy'

const proxies = { HTTPS_PROXY: 'http://secure.proxy:3128', http_proxy: 'plain.proxy:3128' }

it.each<[string, string | undefined, string | null]>([
  ['https://studio.example/', undefined, 'http://secure.proxy:3128'],
  ['http://studio.example/', undefined, 'http://plain.proxy:3128'],
  ['http://127.0.0.1:4000/', undefined, null],
  ['https://app.localhost/', undefined, null],
  ['http://[::1]:4000/', undefined, null],
  ['https://studio.example/', '*', null],
  ['https://studio.example/', 'other.example, studio.example', null],
  ['https://api.studio.example/', '.studio.example', null],
  ['https://api.studio.example/', '*.example', null],
  ['https://mystudio.example/', 'studio.example', 'http://secure.proxy:3128'],
  ['https://studio.example/', 'studio.example:443', null],
  ['https://studio.example:8443/', 'studio.example:443', 'http://secure.proxy:3128'],
])('%s with the exceptions %s takes %s', (address, no_proxy, proxy) => {
  expect(proxyFor(address, { ...proxies, no_proxy })).toBe(proxy)
})

it('goes directly where no proxy is set', () => {
  // An empty variable counts as unset.
  expect(proxyFor('https://studio.example/', { HTTPS_PROXY: '' })).toBeNull()
})
