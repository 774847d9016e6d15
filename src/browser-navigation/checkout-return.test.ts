import { expect, test } from 'vitest'
import { checkoutRequestBody } from './checkout-return'

const studioOrigin = 'https://studio.test'
const cloud = {
  studioOrigin,
  toHostAddress: (address: string) => address.replace('https://app.window.localhost', 'tembrel-studio://app'),
}
const path = '/api/credits/checkout-session'
const post = (body: unknown) =>
  new Request(`tembrel-studio://app${path}`, { method: 'POST', body: JSON.stringify(body) })
const back = (next: string) => `${studioOrigin}/api/desktop/return?next=${encodeURIComponent(next)}`

test.each([
  ['/studio/universes?tab=all', '/studio/universes?tab=all'],
  ['https://studio.test/studio/profile#plan', '/studio/profile#plan'],
  ['tembrel-studio://app/studio', '/studio'],
  ['https://app.window.localhost/studio/universes', '/studio/universes'],
  ['https://example.org/studio', null],
  ['//example.org/studio', null],
  ['tembrel-studio://workspace/studio', null],
  ['/api/user', null],
  ['/studio/../api/user', null],
  ['/studio/..%2fapi', null],
  [undefined, null],
  [7, null],
])('a purchase that returns to %s leads to %s', async (address, next) => {
  const sent = await checkoutRequestBody(post({ success_url: address, pack: 'small' }), path, cloud)
  expect(JSON.parse(sent as string)).toEqual({
    pack: 'small',
    success_url: back(next ?? '/studio/ai-generations?credits=success'),
    cancel_url: back('/studio/ai-generations?credits=cancel'),
  })
})

test('only an object can be a checkout', async () => {
  for (const body of [[], null, 7])
    await expect(checkoutRequestBody(post(body), path, cloud)).rejects.toThrow('Invalid checkout request.')
})
