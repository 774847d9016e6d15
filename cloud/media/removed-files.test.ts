/*
 * Lets many requests finish while 500 files wait in the removal list, then checks that the list
 * empties and that `remove` was called once for each file. The counting folder deletes nothing: it
 * notes the key and waits 5 ms, so that other requests are answered while a sweep is still busy.
 */
import { rm } from 'node:fs/promises'
import Fastify from 'fastify'
import { expect, test } from 'vitest'
import { wait } from '@/frontend/lib/values/wait'
import { openDatabase } from '../records/database'
import { MediaFolder } from '../records/media-folder'
import { newDataFolder } from '../test-cloud'
import { deleteRemovedFiles } from './removed-files'

test('however many requests are answered, each removed file is deleted once', async () => {
  const folder = await newDataFolder()
  const database = openDatabase(folder)
  const deleted: string[] = []
  class CountingFolder extends MediaFolder {
    override async remove(key: string) {
      deleted.push(key)
      await wait(5)
    }
  }
  const app = Fastify()
  deleteRemovedFiles(app, database, new CountingFolder(folder))
  app.post('/', async () => 'saved')
  await app.ready()
  const files = Array.from({ length: 500 }, (_, number) => `images/u/${number}.png`)
  // The sweep cuts the first slash off again: `/images/u/7.png` reaches `remove` as
  // `images/u/7.png`, which makes both lists comparable.
  for (const file of files) database.sql('INSERT INTO removed_files VALUES (?, ?)').run('u', `/${file}`)

  // A GET would begin no sweep.
  await Promise.all(files.slice(0, 20).map(() => app.inject({ method: 'POST', url: '/' })))
  await expect
    .poll(() => database.sql('SELECT count(*) AS left FROM removed_files').get())
    .toEqual({ left: 0 })
  expect(deleted.toSorted()).toEqual(files.toSorted())
  await app.close()
  database.close()
  await rm(folder, { recursive: true })
})
