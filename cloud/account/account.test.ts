/*
 * Runs a person's own account through its routes on a cloud started for the tests. One cloud
 * serves the whole file and is closed at the end, so sign-ins and records outlast a single test.
 * Each test signs in as ada again, and they touch different parts of the account: picture,
 * settings, credits and tickets.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { smallPicture, startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
beforeAll(async () => {
  cloud = await startTestCloud()
})
afterAll(() => cloud.close())

test('a picture of their own is shown everywhere, and taking it back removes the file', async () => {
  const ada = await cloud.signIn()
  const { body: profile } = await ada.upload('/user/avatar', await smallPicture())
  expect(profile).toMatchObject({
    avatar: expect.stringMatching(/^\/images\/.+\.png$/),
    custom_picture: true,
  })
  // The address the upload answered with must come back from the profile and from the desktop
  // session, and the file must be served there.
  expect((await ada('GET', '/user/me')).body).toEqual(profile)
  expect((await ada('GET', '/desktop/session')).body.user.image).toBe(profile.avatar)
  expect((await ada('GET', profile.avatar ?? '')).status).toBe(200)

  // Name and type both claim a PNG while the content is plain text, so a 415 shows that the claim
  // alone isn't enough.
  const text = new File(['no picture'], 'me.png', { type: 'image/png' })
  expect(await ada.upload('/user/avatar', text)).toMatchObject({ status: 415 })
  expect((await ada('DELETE', '/user/avatar')).body).toEqual({ avatar: null, custom_picture: false })
  expect((await ada('GET', profile.avatar ?? '')).status).toBe(404)
})

test('dismissed guides add up, and a change leaves the other settings alone', async () => {
  const ada = await cloud.signIn()
  await ada('PUT', '/user/studio-guides', { dismissed_guide_ids: ['home'] })
  await ada('PUT', '/user/studio-guides', { enabled: false })
  // 'home' is sent a second time and still appears once, in its first place. `enabled` isn't sent
  // here and stays false from the call before.
  const { body } = await ada('PUT', '/user/studio-guides', { dismissed_guide_ids: ['wiki', 'home'] })
  expect(body).toEqual({ enabled: false, dismissed_guide_ids: ['home', 'wiki'] })

  await ada('PUT', '/user/focal-point', { focal_point: { x: 10, y: 20 } })
  expect((await ada('GET', '/user/focal-point')).body).toEqual({ focal_point: { x: 10, y: 20 } })
  expect((await ada('GET', '/user/studio-guides')).body).toEqual(body)
})

test('everyone starts with credits and sees only their own tickets, the latest first', async () => {
  const [ada, ben] = [await cloud.signIn(), await cloud.signIn('ben@example.com')]
  // Asking twice shows that reading the balance doesn't hand out the starting credits again.
  expect((await ada('GET', '/credits/balance')).body).toEqual({ balance: 20 })
  expect((await ada('GET', '/credits/balance')).body).toEqual({ balance: 20 })

  for (const title of ['first', 'second', 'third']) {
    await ada('POST', '/feedback', { type: 'issue', title, message: 'It broke.', status: 'closed' })
  }
  // With two to a page, 'third' and 'second' fill page 1 and 'first' is left for page 2, while the
  // total still counts all three. The status 'closed' that was sent is ignored: the ticket is
  // open.
  const { body } = await ada('GET', '/feedback?page=2&pageSize=2')
  expect(body).toMatchObject({ tickets: [{ title: 'first', status: 'open' }], total_count: 3 })
  expect((await ben('GET', '/feedback')).body).toEqual({ tickets: [], total_count: 0 })
  expect((await ben('POST', '/feedback', { type: 'issue', title: ' ', message: 'x' })).status).toBe(400)
})
