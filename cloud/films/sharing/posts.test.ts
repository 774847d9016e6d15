/*
 * Runs publishing from end to end against a test cloud: posting, watching, refusing, disconnecting
 * and signing in. The cloud, its two users and one uploaded film are made once and shared by the
 * tests, so posts and final cuts pile up from test to test. Whatever a test changes for everyone,
 * such as a disconnected channel, it has to put back before it ends.
 */
import { readFile, rm } from 'node:fs/promises'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { smallPicture, startTestCloud, type TestCloud } from '@/cloud/test-cloud'

let cloud: TestCloud
let ada: Awaited<ReturnType<TestCloud['signIn']>>
let ben: typeof ada
let movie: string
let film: string
beforeAll(async () => {
  cloud = await startTestCloud()
  ada = await cloud.signIn()
  ben = await cloud.signIn('ben@example.com')
  const universeId = (await ada('POST', '/universes', { name: 'Arda' })).body.id
  const entityId = (await ada('POST', `/universes/${universeId}/movies`, { name: 'Film' })).body.id
  movie = `/universes/${universeId}/movies/${entityId}`
  // A real video is uploaded, since publishing refuses a file whose stored type isn't video.
  const file = await readFile(join(import.meta.dirname, '../../../test/media/someone-waits.mp4'))
  const upload = await ada.upload(
    '/upload',
    new File([new Uint8Array(file)], 'a.mp4', { type: 'video/mp4' }),
    {
      entityType: 'final_cut',
      entityId,
      universeId,
    },
  )
  film = upload.body.url
})
afterAll(() => cloud.close())

/**
 * Posts with the sender's own account unless `fields` says otherwise; they are spread last, so
 * they win. It needs a connected channel: with an empty account list, `account.id` would throw
 * before anything is sent.
 */
const post = async (send: typeof ada, fields: object = {}) => {
  const [account] = (await send('GET', '/social/accounts')).body
  return send('POST', '/social/post', {
    connection_id: account.id,
    platform: 'youtube',
    video_url: `https://studio.tembrel.example/api${film}`,
    title: 'Film',
    privacy: 'public',
    ...fields,
  })
}
const signInGoingOnTo = async (next: string) => {
  const body = new URLSearchParams({ name: 'Ada', email: 'ada@example.com', next })
  // The redirect isn't followed, because its `location` header is what the tests compare.
  const answer = await fetch(`${cloud.origin}/login`, { method: 'POST', body, redirect: 'manual' })
  return answer.headers.get('location')
}

/**
 * Without a cookie this is a visitor who isn't signed in.
 */
const open = async (address: string, cookie = '') => {
  const answer = await fetch(address, { headers: { cookie } })
  return { status: answer.status, text: await answer.text() }
}

test('a published film outlives its final cut and the picture that was sent with it', async () => {
  const finalCut = await ada('POST', `${movie}/final-cuts`, { name: 'Film', file_url: film })
  const picture = (await ada.upload('/upload-temp', await smallPicture())).body
  const { body } = await post(ada, {
    title: '<b>Film</b>',
    description: '"><script>',
    hashtags: ['one'],
    thumbnail_url: picture.url,
  })
  const { post_url: address, share_id } = body.youtube
  // The share is recorded by a second request: publishing itself makes the post and leaves the
  // final cut alone.
  const shared = await ada('POST', `${movie}/final-cuts/${finalCut.body.id}/share`, {
    platform: 'youtube',
    share_url: address,
    share_id,
  })
  expect(shared.body.social_shares).toMatchObject([{ platform: 'youtube', status: 'published', share_id }])

  await ada('DELETE', `${movie}/final-cuts/${finalCut.body.id}`)
  // Removing the picture that was sent shows that the thumbnail is served from the post's own
  // copy.
  await rm(join(cloud.dataFolder, 'media', picture.url))
  // After a restart, the page can only come from what was stored.
  await cloud.restart()
  const here = address.replace(/^http:..[^/]+/, cloud.origin)
  const { status, text } = await open(here)
  expect(status).toBe(200)
  expect(text).toContain('<h1>&lt;b&gt;Film&lt;/b&gt;</h1>')
  // The description tries to close an attribute and open a script. It has to arrive as escaped
  // text.
  expect(text).not.toContain('<script>')
  expect((await open(`${here}/film`)).status).toBe(200)
  expect((await open(`${here}/thumbnail`)).status).toBe(200)
})

test('what is sent once more because its answer was lost is published once, with its last words', async () => {
  const order = { idempotency_key: 'k' }
  const first = await post(ada, order)
  const again = await post(ada, { ...order, title: 'Mended' })
  expect(again.body.youtube.share_id).toBe(first.body.youtube.share_id)
  // The address from the first answer shows the second title, so the same record was changed.
  expect((await open(first.body.youtube.post_url)).text).toContain('<h1>Mended</h1>')
  // Without a key there is nothing to match, and the same film is published anew.
  expect((await post(ada)).body.youtube.share_id).not.toBe(first.body.youtube.share_id)
})

test('only who published it can watch a private film', async () => {
  const { body } = await post(ada, { privacy: 'private' })
  const address: string = body.youtube.post_url
  for (const page of [address, `${address}/film`]) {
    expect((await open(page, ada.cookie)).status).toBe(200)
    // Ben is signed in but isn't the owner, so he is refused like a visitor without a session. The
    // page and the file refuse in different ways, hence a bound in place of one status.
    for (const cookie of ['', ben.cookie]) expect((await open(page, cookie)).status).toBeGreaterThan(400)
  }
})

// The table holds functions because it is built before `beforeAll` has run, when `ada`, `ben` and
// `film` are still unset.
test.each([
  ['another’s film', () => post(ben), 422],
  [
    'another’s account',
    async () => post(ada, { connection_id: (await ben('GET', '/social/accounts')).body[0].id }),
    403,
  ],
  ['a file from elsewhere', () => post(ada, { video_url: 'https://other.example/videos/a.mp4' }), 422],
  ['no title', () => post(ada, { title: ' ' }), 400],
  ['nobody in particular', () => post(ada, { privacy: 'friends' }), 400],
])('%s can’t be posted', async (_what, send, status) => {
  expect((await send()).status).toBe(status)
})

test('a disconnected channel takes its share links along, and is there again once connected', async () => {
  const url = (await post(ada)).body.youtube.post_url
  const finalCut = await ada('POST', `${movie}/final-cuts`, { name: 'Film', file_url: film })
  // The second platform is there to show that disconnecting drops the YouTube link and no other.
  for (const platform of ['youtube', 'tiktok']) {
    await ada('POST', `${movie}/final-cuts/${finalCut.body.id}/share`, { platform, share_url: url })
  }
  const [account] = (await ada('GET', '/social/accounts')).body
  const disconnect = (send: typeof ada) => send('POST', `/social/accounts/${account.id}/disconnect`)
  // Accounts carry their user's id, so Ada's account doesn't exist for Ben.
  expect((await disconnect(ben)).status).toBe(404)
  expect((await disconnect(ada)).body).toEqual({ revoked: true })

  expect((await ada('GET', '/social/accounts')).body).toEqual([])
  // Sent directly, since `post` couldn't find an account any more. The missing title doesn't
  // matter: the account is checked first, so the answer is 403 and not 400.
  expect((await ada('POST', '/social/post', { connection_id: account.id, platform: 'youtube' })).status).toBe(
    403,
  )
  const { body } = await ada('GET', `${movie}/final-cuts/${finalCut.body.id}`)
  expect(body.social_shares).toMatchObject([{ platform: 'tiktok' }])
  expect((await open(url)).status).toBe(200)

  // Connecting is a plain link that changes something, so the server goes by `sec-fetch-site` to
  // tell where it was followed from.
  const connect = (site: string) =>
    fetch(`${cloud.origin}/api/social/youtube/auth?client=desktop`, {
      headers: { cookie: ada.cookie, 'sec-fetch-site': site },
      redirect: 'manual',
    })
  expect((await connect('cross-site')).status).toBe(403)
  const answer = await connect('same-origin')
  expect(answer.headers.get('location')).toBe('/studio/profile?social_connected=youtube#connections')
  // The id is the same as before, because it is the user's own. This also leaves the channel
  // connected for later tests.
  expect((await ada('GET', '/social/accounts')).body).toMatchObject([{ id: account.id }])
})

test('signing in leads back to a private film, and to no other site', async () => {
  // No post needs to have this id; only the way back is tested.
  const page = '/posts/0f4d3c1e-5f5e-4c53-9a4e-6f4d1f0e7a11'
  expect(await signInGoingOnTo(page)).toBe(page)
  // It starts with a slash like a local path, but browsers read `//other.example` as another host.
  expect(await signInGoingOnTo('//other.example/posts')).toBe('/studio/universes')
})
