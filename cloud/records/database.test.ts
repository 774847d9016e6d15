/*
 * Opens databases through the current code and checks what comes out. The first two tests load a
 * stored schema with plain SQLite, bypassing `openDatabase`, then start a whole test service on
 * that folder, so the steps run on data that was already there. The last one opens an empty folder
 * and looks only at the schema.
 */
import { readFileSync } from 'node:fs'
import { rm } from 'node:fs/promises'
import { join } from 'node:path'
import { DatabaseSync } from '@photostructure/sqlite'
import { expect, test } from 'vitest'
import { newDataFolder, startTestCloud } from '../test-cloud'
import { openDatabase } from './database'

/** A folder with a database as it was stored when versions began to be counted. */
async function storedFolder(change = '') {
  const dataFolder = await newDataFolder()
  const file = new DatabaseSync(join(dataFolder, 'records.sqlite'))
  // The change is appended to the script, so it runs after the tables and rows exist.
  file.exec(readFileSync(new URL('steps/first-stored.sql', import.meta.url), 'utf8') + change)
  file.close()
  return dataFolder
}

test('what an earlier version stored opens whole, with a copy beside it', async () => {
  // The cut names the file before the service opens the database. The triggers that note mentions
  // don't exist at that point, so the asset's `mentioned_by` can't come from them.
  const useInCut = `UPDATE records SET data = json_set(data, '$.data.media', json_array('30c95cff-496d-4c3a-84b8-c185aabf0064'))
    WHERE kind = 'cut'`
  const cloud = await startTestCloud({ dataFolder: await storedFolder(useInCut) })
  const send = await cloud.signIn()
  const [universe] = (await send('GET', '/universes')).body
  expect(universe).toMatchObject({
    profile_image: '/images/a.png',
    gallery_images: ['/images/a.png', '/images/b.png'],
  })
  const characters = (await send('GET', `/universes/${universe.id}/characters`)).body
  expect(characters[0]).toMatchObject({
    name: 'Tove',
    reference_image: '/images/c.png',
    gallery_3d: [{ url: '/models/t.glb', preview: 'x' }],
  })

  const [movie] = (await send('GET', `/universes/${universe.id}/movies`)).body
  const moviePath = `/universes/${universe.id}/movies/${movie.id}`
  const [scene] = (await send('GET', `${moviePath}/scenes`)).body
  const [{ id: board }] = (await send('GET', `${moviePath}/scenes/${scene.id}/storyboards`)).body.data.items
  const [shot] = (await send('GET', `${moviePath}/storyboards/${board}`)).body.data.shots
  const asset = (await send('GET', `/media/${shot.media[0].media_asset_id}`)).body
  expect(asset).toMatchObject({ canonical_url: movie.gallery_images[0], tags: ['dusk', 'lamps'] })
  expect(asset.mentioned_by).toMatchObject([{ name: 'Rough' }])

  // The copy carries the version it was taken at, here 0, and must still hold the take under its
  // old kind.
  const copy = new DatabaseSync(join(cloud.dataFolder, 'records-version-0.sqlite'))
  expect(copy.prepare("SELECT count(*) AS takes FROM records WHERE kind = 'shotMedia'").get()).toEqual({
    takes: 1,
  })
  copy.close()
  await cloud.close()
})

test('what a newer version stored is refused with a sentence', async () => {
  // 1000 lies far beyond the thirteen steps that the code knows.
  const dataFolder = await storedFolder('PRAGMA user_version = 1000')
  await expect(startTestCloud({ dataFolder })).rejects.toThrow('stored by a newer version')
})

test('whatever goes with a record or a file is found by an index', async () => {
  const folder = await newDataFolder()
  const database = openDatabase(folder)
  // Lists each column that refers to `records` or `media_assets` without leading a full index. An
  // index on (a, b) serves a but not b, and a partial one may miss rows. Without such an index,
  // SQLite scans the whole table whenever a parent row is deleted.
  const searched = database
    .sql(
      `SELECT name, "from" AS field FROM sqlite_schema, pragma_foreign_key_list(name) AS reference
       WHERE type = 'table' AND reference."table" IN ('records', 'media_assets') AND NOT EXISTS (
         SELECT 1 FROM pragma_index_list(sqlite_schema.name) AS found, pragma_index_info(found.name) AS first
         WHERE first.seqno = 0 AND first.name = reference."from" AND found.partial = 0
       )`,
    )
    .all()
  database.close()
  await rm(folder, { recursive: true })
  expect(searched).toEqual([])
})
