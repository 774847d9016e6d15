/*
 * Writes a user's account straight into a service's database and media folder, without the service
 * running. One picture and one clip are made first, and every asset then gets its own file names
 * as hard links to these two. The records follow from the top down, since each needs its parent:
 * universe, film, scene, storyboard, Shot and Take. While the Shots are made, the clips are
 * gathered into a list, from which each film's Cut is built at the end.
 */
import { execFileSync } from 'node:child_process'
import { randomUUID } from 'node:crypto'
import { linkSync, mkdirSync } from 'node:fs'
import { join } from 'node:path'
import sharp from 'sharp'
import { families } from '@/cloud/all-families'
import { changeAsset } from '@/cloud/media/asset-changes'
import { createAsset } from '@/cloud/media/stored-assets'
import { openDatabase } from '@/cloud/records/database'
import { type Fields, Store, type StoredRecord } from '@/cloud/records/store'
import { signInUser } from '@/cloud/sessions/users'

/**
 * 8 films × 12 scenes × 20 Shots make 1,920 Shots. With 3 frames and 5 clips each, that comes to
 * 15,360 Takes.
 */
const films = 8
const scenesEach = 12
const shotsEach = 20
const takesEach = { illustration_candidate: 3, clip_candidate: 5 }
const seconds = 4

/**
 * Fills a service's data folder with half a year of work: 8 films of 240 Shots and 15,000 Takes. The files share their
 * content, so that they take little room. Gives the addresses of the films and of a Cut of each.
 */
export async function writeFilmAccount(dataFolder: string, person: { name: string; email: string }) {
  const database = openDatabase(dataFolder)
  try {
    const userId = signInUser(database, person).id
    const store = new Store(database, userId)
    // Media lie in a folder of their own for each user, below the prefix that their addresses
    // begin with.
    const folder = (prefix: string) => join(dataFolder, 'media', prefix, userId)
    for (const prefix of ['images', 'videos']) mkdirSync(folder(prefix), { recursive: true })
    const picture = join(folder('images'), 'picture.webp')
    const clip = join(folder('videos'), 'clip.mp4')
    const colour = `testsrc2=size=320x180:duration=${seconds}`
    // Needs ffmpeg on the PATH, and a folder that has no clip.mp4 yet, as ffmpeg isn't told to
    // overwrite. Size, length and missing sound agree with what addTake records.
    execFileSync('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', colour, '-pix_fmt', 'yuv420p', clip])
    await sharp({ create: { width: 320, height: 180, channels: 3, background: 'teal' } }).toFile(picture)

    /** As if somebody had sent it. */
    const make = (kind: string, fields: Fields, parent?: StoredRecord) => {
      const family = families.find((family) => 'kind' in family && family.kind === kind)
      // The family's defaults come first, so that the given fields win over them. A kind without a
      // family gets the given fields alone.
      return store.create(
        kind,
        { ...(family && 'defaults' in family && family.defaults), ...fields },
        { parent },
      )
    }
    // A hard link is a further name for the same content, so it takes hardly any room, but it must
    // lie on the same file system as the original. A frame needs 2 names and a clip 4, which makes
    // 26 for a Shot.
    const link = (file: string, prefix: string, extension: string) => {
      const name = `${randomUUID()}.${extension}`
      linkSync(file, join(folder(prefix), name))
      return `/${prefix}/${userId}/${name}`
    }
    // Makes the asset and the Take that refers to it by id, and gives back the asset for the Cut's
    // list.
    const addTake = (shot: StoredRecord, role: keyof typeof takesEach, number: number) => {
      const isClip = role === 'clip_candidate'
      const thumbnailUrl = link(picture, 'images', 'webp')
      let asset = createAsset(store, {
        type: isClip ? 'video' : 'image',
        url: isClip ? link(clip, 'videos', 'mp4') : link(picture, 'images', 'webp'),
        thumbnailUrl,
        name: `${shot.fields.label as string} ${isClip ? 'clip' : 'frame'} ${number}`,
        size: 200_000,
        width: 320,
        height: 180,
        source: 'generated',
        universeId: shot.universeId ?? undefined,
        ...(isClip && { duration: seconds }),
      })
      if (isClip) {
        const proxyUrl = link(clip, 'videos', 'mp4')
        const preview = { status: 'ready', duration: seconds, hasAudio: false, proxyUrl }
        // The changed asset replaces the first one, so that the caller's list gets the metadata as
        // they stand with preview and keyframes.
        asset = changeAsset(store, asset, { preview, keyframes: [link(picture, 'images', 'webp')] })
      }
      // Numbers begin anew for each role, so every Shot has one approved frame and one approved
      // clip.
      const status = number === 1 ? 'approved' : 'candidate'
      make('take', { media_asset_id: asset.id, role, status, quality_review: null }, shot)
      return asset
    }

    // All records are written in one transaction, and its callback has no await in it. So the
    // picture and the clip must be ready before.
    return database.transaction(() => {
      // By then, nobody needs the guides.
      make('accountSettings', { enabled: false, dismissed_guide_ids: [], focal_point: null })
      const universe = make('universe', { name: 'World' })
      return Array.from({ length: films }, (_, film) => {
        const movie = make('movie', { name: `Film ${film + 1}` }, universe)
        const media: (Fields & { id: string })[] = []
        for (let part = 1; part <= scenesEach; part++) {
          const scene = make('scene', { title: `Scene ${part}`, script }, movie)
          const board = make('storyboard', { name: 'Sequence' }, scene)
          for (let number = 1; number <= shotsEach; number++) {
            const label = `Shot ${part}.${number}`
            const shot = make('shot', { label, notes: script, duration: 3 }, board)
            for (const [role, count] of Object.entries(takesEach)) {
              for (let take = 1; take <= count; take++) {
                const { id, url, metadata } = addTake(shot, role as keyof typeof takesEach, take)
                // Frames are stored as Takes too, but only clips go into the Cut's list: 240 Shots
                // × 5 make 1,200 entries for a film.
                if (role !== 'clip_candidate') continue
                const source = { sourceType: 'scene', sourceId: scene.id, sourceName: label }
                media.push({ id, assetId: id, type: 'video', url, duration: seconds, metadata, ...source })
              }
            }
          }
        }
        // A Cut keeps a list of all that it could play.
        const clips = media
          .filter((_, place) => place % takesEach.clip_candidate === 0)
          .map(({ id: mediaId }, place) => {
            // Clips follow each other without a gap: the third, at place 2, starts at second 6.
            // Every fifth entry is the first clip of a Shot, so 240 clips of 3 seconds fill 12
            // minutes. Each leaves the last of its 4 seconds unused.
            const times = { start: place * 3, in: 0, out: 3, duration: 3 }
            return { id: randomUUID(), mediaId, ...times }
          })
        const timeline = { fps: 30, tracks: [{ id: 'pictures', kind: 'video', clips }] }
        const cut = make('cut', { name: 'First cut', data: { timeline, media } }, movie)
        const address = `/universes/${universe.id}/movies/${movie.id}`
        return { movie: address, cut: `${address}/cuts/${cut.id}` }
      })
    })
  } finally {
    database.close()
  }
}

/**
 * Serves both as the scenes' script and as the Shots' notes, so that the records have some length.
 */
const script = 'She keeps the lamp of the northern harbour and never speaks of the war. '.repeat(10)
