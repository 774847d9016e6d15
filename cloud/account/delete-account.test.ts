/*
 * Tests that deleting an account removes each trace of its owner and leaves another person's data
 * as it was. Two people each get data of many sorts and a job that never ends. A search for a
 * user's id through all tables and file paths then gives a list that can be compared before and
 * after. The same search runs on a copy of the database in the data folder, which has to be
 * cleared as well.
 */
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { DatabaseSync } from '@photostructure/sqlite'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { smallPicture, startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
const jobsUnderWay: string[] = []
beforeAll(async () => {
  cloud = await startTestCloud({
    beforeJob({ kind }) {
      jobsUnderWay.push(kind)
      // This promise never settles, so a job that waits for it is still under way when the account
      // is deleted.
      return new Promise(() => {})
    },
  })
})
afterAll(() => cloud.close())

/** All rows that name a person, of every table, and all of their files. */
async function traces(userId: string, database = 'records.sqlite') {
  const file = new DatabaseSync(join(cloud.dataFolder, database), { readOnly: true })
  // The tables are read from the schema, so a table added later is searched without a change here.
  const tables = file.prepare("SELECT name FROM sqlite_schema WHERE type = 'table'").all()
  const rows = tables.flatMap(({ name }) =>
    file
      .prepare(`SELECT * FROM "${name}"`)
      .all()
      .map((row) => `${name}: ${JSON.stringify(row)}`),
  )
  file.close()
  const files = await readdir(cloud.dataFolder, { recursive: true })
  // Sorted, so that two searches can be compared whatever order rows and files come in.
  return [...rows, ...files].filter((text) => text.includes(userId)).sort()
}

/** Somebody with something of every sort. */
async function someone(email: string) {
  const send = await cloud.signIn(email)
  const { userId } = (await send('GET', '/desktop/session')).body
  const universe = (await send('POST', '/universes', { name: 'Arda' })).body.id
  await send('POST', `/universes/${universe}/characters`, { name: 'Tove' })
  await send.upload('/upload', await smallPicture(), { entityType: 'universe', entityId: universe })
  await send.upload('/inbox', await smallPicture())
  await send.upload('/upload-temp', await smallPicture())
  await send.upload('/user/avatar', await smallPicture())
  await send('POST', '/credits/checkout-session', { amount: 5 })
  await send('POST', '/billing/storage/checkout-session', { plan_id: 'pro' })
  await send('POST', '/feedback', { type: 'issue', title: 'Lamp', message: 'It broke.' })
  // This starts the job that `beforeJob` holds up, one for each person.
  const clip = { prompt: 'Rain', model: 'kling-v4', settings: { duration: 30 }, trackProgress: true }
  await send('POST', '/ai/generate-video', clip)
  return { send, userId }
}

test('a deleted account leaves nothing behind, and nothing of anybody else goes with it', async () => {
  const [ada, ben] = [await someone('ada@example.com'), await someone('ben@example.com')]
  // Both jobs must have begun before the deletion, or it would not be tested against running work.
  await expect.poll(() => jobsUnderWay.length).toBe(2)
  const copy = 'records-version-1.sqlite'
  const database = new DatabaseSync(join(cloud.dataFolder, 'records.sqlite'))
  // `VACUUM INTO` writes the whole database, with both people in it, to a second file.
  database.exec(`VACUUM INTO '${join(cloud.dataFolder, copy)}'`)
  database.close()
  const [bens, bensInCopy] = [await traces(ben.userId), await traces(ben.userId, copy)]

  expect((await ada.send('POST', '/user/delete')).status).toBe(204)
  expect(await traces(ada.userId)).toEqual([])
  expect(await traces(ada.userId, copy)).toEqual([])
  // Reads the raw bytes, because SQLite can keep deleted rows in free pages and in the write-ahead
  // log, where no query shows them.
  for (const file of ['records.sqlite', 'records.sqlite-wal']) {
    expect((await readFile(join(cloud.dataFolder, file))).includes(ada.userId)).toBe(false)
  }
  expect((await ada.send('GET', '/universes')).status).toBe(401)

  // Ada was here first, so the platform was hers to run.
  expect((await ben.send('GET', '/desktop/session')).body.isAdmin).toBe(true)
  // The one difference allowed in Ben's rows is that he is now an administrator.
  expect(await traces(ben.userId)).toEqual(bens.map((row) => row.replace('"is_admin":0', '"is_admin":1')))
  // The copy keeps even that as it was, since the new administrator is named in the live database
  // alone.
  expect(await traces(ben.userId, copy)).toEqual(bensInCopy)
})
