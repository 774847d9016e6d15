import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { DatabaseSync } from '@photostructure/sqlite'
import { expect, test } from 'vitest'
import { newDataFolder, startTestCloud } from '../test-cloud'

/** A folder with a database as it was stored when versions began to be counted. */
async function storedFolder(change = '') {
  const dataFolder = await newDataFolder()
  const file = new DatabaseSync(join(dataFolder, 'records.sqlite'))
  file.exec(readFileSync(new URL('steps/first-stored.sql', import.meta.url), 'utf8') + change)
  file.close()
  return dataFolder
}

test('what an earlier version stored opens whole, with a copy beside it', async () => {
  const cloud = await startTestCloud({ dataFolder: await storedFolder() })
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

  const copy = new DatabaseSync(join(cloud.dataFolder, 'records-version-0.sqlite'))
  expect(copy.prepare("SELECT count(*) AS takes FROM records WHERE kind = 'shotMedia'").get()).toEqual({
    takes: 1,
  })
  copy.close()
  await cloud.close()
})

test('what a newer version stored is refused with a sentence', async () => {
  const dataFolder = await storedFolder('PRAGMA user_version = 1000')
  await expect(startTestCloud({ dataFolder })).rejects.toThrow('stored by a newer version')
})
