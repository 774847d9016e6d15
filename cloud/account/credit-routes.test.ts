/*
 * Tests buying credits through the routes of a running test service: what is booked, what is
 * refused and where the buyer is sent afterwards. One service is shared by all tests, so purchases
 * pile up for a person who signs in again. The tests that compare balances therefore use addresses
 * or an order in which nothing was bought before.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
beforeAll(async () => {
  cloud = await startTestCloud()
})
afterAll(() => cloud.close())

test('a purchase adds its credits to what everyone starts with, and only its buyer sees it', async () => {
  const [ada, ben] = [await cloud.signIn(), await cloud.signIn('ben@example.com')]
  // The first request that this user ever sends.
  expect((await ada('POST', '/credits/checkout-session', { amount: 12.5 })).status).toBe(200)
  // Everyone starts with 20, so 20 + 12.50 makes 32.50.
  expect((await ada('GET', '/credits/balance')).body).toEqual({ balance: 32.5 })
  const { body } = await ada('GET', '/credits/purchases?timeFilter=day')
  expect(body.purchases).toMatchObject([{ amount: 12.5, credits_granted: 12.5, payment_provider: 'local' }])
  expect((await ben('GET', '/credits/purchases')).body).toEqual({ purchases: [] })
})

// The two numbers lie just outside the limits of 1 and 10,000. The text and the list would pass
// for 20 if the route converted them instead of checking their type.
test.each([0.99, 10_001, '20', null, [20]])(
  '%j is no amount, and nothing is booked for it',
  async (amount) => {
    const cay = await cloud.signIn('cay@example.com')
    expect((await cay('POST', '/credits/checkout-session', { amount })).status).toBe(400)
    expect((await cay('GET', '/credits/balance')).body).toEqual({ balance: 20 })
  },
)

const usual = '/studio/ai-generations?credits=success'

// `{own}` stands for the service's origin, which is not known until `beforeAll` has run, after
// this table is built. In the fourth case `next` decodes to `//evil.example/studio`, which a
// browser would read as another host, so the usual page is expected.
test.each([
  [
    '{own}/api/desktop/return?next=%2Fstudio%2Fprofile%3Fcredits%3Dsuccess',
    '/studio/profile?credits=success',
  ],
  ['{own}/studio/profile?next=1&credits=success', '/studio/profile?next=1&credits=success'],
  ['https://evil.example/studio?credits=success', '/studio?credits=success'],
  ['{own}/api/desktop/return?next=%2F%2Fevil.example%2Fstudio', usual],
  ['{own}/logout', usual],
  [undefined, usual],
])('who pays with the way back %s comes to %s', async (address, page) => {
  const ada = await cloud.signIn()
  const success_url = address?.replace('{own}', cloud.origin)
  const { body } = await ada('POST', '/credits/checkout-session', { amount: 5, success_url })
  expect(body).toEqual({ url: cloud.origin + page })
})
