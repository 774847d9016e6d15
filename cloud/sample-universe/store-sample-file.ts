import { randomUUID } from 'node:crypto'
import { createReadStream } from 'node:fs'
import { Readable } from 'node:stream'
import { typeOfFolder } from '../media/describe-file'
import { createAsset } from '../media/stored-assets'
import type { MediaFolder, MediaPrefix } from '../records/media-folder'
import type { Store } from '../records/store'
import { lampBell, lampBellSeconds } from './lamp-bell'
import { lostRoom } from './lost-room'
import measures from './measures.json'
import { lampBellFile } from './sample-media'
import type { SampleFile } from './sample-world'

interface Measures {
  /** Of the content that was measured. */
  hash?: string
  width?: number
  height?: number
  duration?: number
}

const measuresOf: Record<string, Measures> = { ...measures, [lampBellFile]: { duration: lampBellSeconds } }

const folders: Record<string, MediaPrefix> = {
  webp: 'images',
  mp4: 'videos',
  mp3: 'audios',
  wav: 'audios',
  glb: 'models',
  spz: 'splats',
}
const folderOf = (name: string) => folders[name.split('.')[1] ?? ''] ?? 'images'

const read = (path: string) => createReadStream(new URL(path, import.meta.url))

export const typeOfSample = (name: string) => typeOfFolder[folderOf(name)] ?? 'image'

/**
 * Puts a file of the sample into a person's inbox. What an upload would find out about it lies beside it, written by
 * `scripts/measure-sample.ts`: for all files that takes seconds, and whoever signs in would wait for them.
 */
export async function storeSampleFile(store: Store, media: MediaFolder, name: string): Promise<SampleFile> {
  // The address of a set names the job that built it.
  const place = name === lostRoom.set ? { name: `splats/atlas/${randomUUID()}` } : {}
  const save = (content: Readable, prefix: MediaPrefix, extension: string) =>
    media.save(content, { ...place, prefix, userId: store.userId, extension })
  const { width, height, duration } = measuresOf[name] ?? {}

  const content = name === lampBellFile ? Readable.from([lampBell()]) : read(`media/${name}`)
  const { key, size } = await save(content, folderOf(name), name)
  const thumbnail = width && (await save(read(`thumbnails/${name}.webp`), 'images', 'webp'))
  const { id, url, summary } = createAsset(store, {
    type: typeOfSample(name),
    url: `/${key}`,
    thumbnailUrl: thumbnail ? `/${thumbnail.key}` : undefined,
    name,
    size,
    source: 'uploaded',
    width,
    height,
    duration,
  })
  return { media_id: id, url, thumbnail_url: summary.thumbnail_url, size }
}
