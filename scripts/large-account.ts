/*
 * Writes an account with very many characters and pictures straight into a service's database and
 * media folder. A few originals are painted first, and each asset then links to one of them in
 * turn under names of its own. All records are made in one transaction afterwards, first the
 * pictures without a universe, then each universe with its characters. The ids of the universes
 * and characters go back to the caller.
 */
import { randomUUID } from 'node:crypto'
import { linkSync, mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import sharp from 'sharp'
import { createAsset } from '@/cloud/media/stored-assets'
import { openDatabase } from '@/cloud/records/database'
import { Store } from '@/cloud/records/store'
import { signInUser } from '@/cloud/sessions/users'

/**
 * 5 universes × 1,000 characters × 4 pictures, 5 pictures of the universes and 3,500 in the inbox
 * make 23,505. Each has a small copy, hence 47,010 files.
 */
const universes = 5
const charactersEach = 1000
const picturesEach = 4
const inboxPictures = 3500
const shades = 20

/**
 * Fills a service's data folder with an account of many years: 5 universes, 5,000 characters and 47,000 files, half of
 * them small copies of the others. The files share their content, so that they take little room.
 */
export async function writeLargeAccount(dataFolder: string, person: { name: string; email: string }) {
  const database = openDatabase(dataFolder)
  try {
    const userId = signInUser(database, person).id
    const store = new Store(database, userId)
    // Must be done before the transaction, whose callback doesn't wait for anything. It also makes
    // the folder that the links go into.
    const originals = await paintPictures(join(dataFolder, 'media/images', userId))
    const link = (file: string, extension: string) => {
      const key = `images/${userId}/${randomUUID()}${extension}`
      // The hard link shares the original's content, so thousands of names cost little room. Both
      // must lie on the same file system.
      linkSync(file, join(dataFolder, 'media', key))
      return `/${key}`
    }
    let number = 0
    const addPicture = (universeId?: string) => {
      // Goes round the originals: the first picture takes shade 0, the twentieth shade 19 and the
      // next shade 0 again. As the number has grown by then, the names begin with “Study 1”.
      const { picture, small } = originals[number++ % shades] as { picture: string; small: string }
      return createAsset(store, {
        type: 'image',
        url: link(picture, '.jpg'),
        thumbnailUrl: link(small, '.webp'),
        name: `Study ${number}.jpg`,
        size: 200_000,
        width: 1600,
        height: 1200,
        source: 'uploaded',
        universeId,
      }).url
    }
    return database.transaction(() => {
      // These pictures are given no universe.
      for (let index = 0; index < inboxPictures; index++) addPicture()
      return Array.from({ length: universes }, (_, world) => {
        const universe = store.create('universe', {
          name: `World ${world + 1}`,
          description: 'Lamps. '.repeat(40),
        })
        // The picture needs the id of the universe, so the universe is created first and gets its
        // picture by a change.
        store.change(universe, { profile_image: addPicture(universe.id) })
        const characters = Array.from({ length: charactersEach }, (_, index) => {
          // All four stand in the gallery, and the first is the profile image as well.
          const pictures = Array.from({ length: picturesEach }, () => addPicture(universe.id))
          return store.create(
            'character',
            {
              name: `Character ${index + 1}`,
              description: 'She keeps the lamp of the northern harbour and never speaks of the war. '.repeat(
                30,
              ),
              profile_image: pictures[0],
              gallery_images: pictures,
            },
            { parent: universe },
          ).id
        })
        return { id: universe.id, characters }
      })
    })
  } finally {
    database.close()
  }
}

/** Noise takes as long to read as a photograph does. */
async function paintPictures(folder: string) {
  mkdirSync(folder, { recursive: true })
  return Promise.all(
    Array.from({ length: shades }, async (_, shade) => {
      // The mean brightness runs from 60 to 174 in steps of 6, which gives each original a look of
      // its own.
      const mean = 60 + shade * 6
      const noise = { type: 'gaussian' as const, mean, sigma: 30 }
      const picture = sharp({
        create: { width: 1600, height: 1200, channels: 3, background: '#000', noise },
      })
      // Painted once and kept as lossless PNG, so that the large and the small file show the same
      // noise.
      const pixels = await picture.blur(2).png().toBuffer()
      const files = { picture: join(folder, `${shade}.jpg`), small: join(folder, `${shade}.webp`) }
      writeFileSync(files.picture, await sharp(pixels).jpeg({ quality: 85 }).toBuffer())
      // Only the width is given and sharp keeps the proportions, so the small copy measures 640 ×
      // 480.
      writeFileSync(files.small, await sharp(pixels).resize(640).webp({ quality: 82 }).toBuffer())
      return files
    }),
  )
}
