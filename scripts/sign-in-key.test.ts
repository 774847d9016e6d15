/*
 * Fetches addresses of a running test cloud and compares what each gives a visitor: the bare login
 * and sign-in pages are refused, while the cloud's own address and the one provenAddress returns
 * show the form.
 */
import { expect, test } from 'vitest'
import { startTestCloud } from '@/cloud/test-cloud'
import { provenAddress } from '@/src/main/proven-address'

async function read(address: string) {
  const answer = await fetch(address)
  // Pairs the status with whether the body holds a form: a refusal reads [403, false], a sign-in
  // page [200, true].
  return [answer.status, (await answer.text()).includes('<form')]
}

test('where no list tells whose a browser is, the service’s own address lets it in, and so does the Studio', async () => {
  const cloud = await startTestCloud({ connectionLists: { areWhole: false, read: async () => '' } })
  const refused = [403, false]
  const asked = { challenge: 'c'.repeat(43), state: 's'.repeat(43), port: '4444' }
  const signIn = `${cloud.origin}/api/desktop/auth/complete?${new URLSearchParams(asked)}`
  expect([await read(`${cloud.origin}/login`), await read(signIn)]).toEqual([refused, refused])
  expect(await read(cloud.address)).toEqual([200, true])

  const proven = await provenAddress(signIn, Promise.resolve(cloud.address))
  expect(await read(proven)).toEqual([200, true])
  // Others can read what a browser was started with.
  expect(await read(`${cloud.origin}/login${new URL(proven).search}`)).toEqual(refused)
  await cloud.close()
})
