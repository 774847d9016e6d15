/*
 * Sends one batch that mixes a good read with a missing record, a write and two paths that are not
 * for records, and expects an answer for each in the order sent. A refused entry must not spoil
 * its neighbours.
 */
import { expect, test } from 'vitest'
import { startTestCloud } from './test-cloud'

test('a batch answers each read as if it had been sent alone', async () => {
  const cloud = await startTestCloud()
  const send = await cloud.signIn()
  const universe = (await send('POST', '/universes', { name: 'Arda' })).body

  const { body } = await send('POST', '/batch', [
    { id: 'all', path: 'universes?_t=1', method: 'GET', headers: { 'cache-control': 'no-cache' } },
    { id: 'gone', path: 'universes/missing' },
    { id: 'write', path: `universes/${universe.id}`, method: 'DELETE' },
    { id: 'outside', path: '../login' },
    { id: 'file', path: './images/a.png' },
  ])
  // An entry without a method counts as a read, so "gone" gets as far as the 404.
  expect(body).toEqual([
    { id: 'all', status: 200, body: [universe] },
    expect.objectContaining({ id: 'gone', status: 404, error: 'The universe could not be found.' }),
    expect.objectContaining({ id: 'write', status: 400 }),
    expect.objectContaining({ id: 'outside', status: 400 }),
    expect.objectContaining({ id: 'file', status: 400 }),
  ])
  expect((await send('POST', '/batch', { id: 'all' })).status).toBe(400)

  const signedOut = await fetch(`${cloud.origin}/api/batch`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify([{ path: 'universes' }]),
  })
  // The batch hands on the cookie it came with; here there is none, so the entry itself is
  // answered with 401.
  expect(await signedOut.json()).toMatchObject([{ status: 401 }])
  await cloud.close()
})
