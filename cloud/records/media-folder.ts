import { randomUUID } from 'node:crypto'
import { createWriteStream, mkdirSync } from 'node:fs'
import { mkdir, opendir, readdir, rename, rm, stat } from 'node:fs/promises'
import { dirname, join, resolve, sep } from 'node:path'
import type { Readable } from 'node:stream'
import { pipeline } from 'node:stream/promises'

export const mediaPrefixes = [
  'images',
  'videos',
  'audios',
  'models',
  'splats',
  'voices',
  'inbox',
  'temp',
] as const
export type MediaPrefix = (typeof mediaPrefixes)[number]

export interface StoredFile {
  /** Its storage key: `images/<user>/<id>.png`. */
  key: string
  size: number
}

interface FilePlace {
  prefix: MediaPrefix
  extension: string
  /** Its path among the person's files, where the address is to tell something: `splats/atlas/<job>`. */
  name?: string
}

export type SaveFile = (content: Readable, place: FilePlace) => Promise<StoredFile>

const unfinishedEnding = '.part'
const isKey = /^\w+\/[^/]+\/(?:\w+\/)*[\da-f-]{36}(\.[^/]+)?$/

/** Files by storage key. The second segment of a key is the user who owns the file. */
export class MediaFolder {
  readonly folder: string

  constructor(folder: string) {
    this.folder = resolve(folder)
    mkdirSync(this.folder, { recursive: true, mode: 0o700 })
  }

  /** Writes a stream to a new file. One that breaks off leaves nothing behind. */
  async save(
    content: Readable,
    {
      prefix,
      userId,
      extension,
      name = randomUUID(),
      signal,
    }: FilePlace & { userId: string; signal?: AbortSignal },
  ): Promise<StoredFile> {
    const key = `${prefix}/${userId}/${name}${cleanExtension(extension)}`
    const path = join(this.folder, key)
    const unfinished = path + unfinishedEnding
    await mkdir(dirname(path), { recursive: true })
    try {
      await pipeline(content, createWriteStream(unfinished), { signal })
      await rename(unfinished, path)
    } catch (error) {
      await rm(unfinished, { force: true })
      throw error
    }
    return { key, size: (await stat(path)).size }
  }

  /** Gives a stored file another ending, by which browsers take it for what it is. */
  async renameEnding({ key, size }: StoredFile, extension: string): Promise<StoredFile> {
    const renamed = key.replace(/(\.\w+)?$/, cleanExtension(extension))
    await rename(join(this.folder, key), join(this.folder, renamed))
    return { key: renamed, size }
  }

  /** The file on disk of a user's key; nothing for whatever else is asked for. */
  pathOf(key: string, userId: string): string | undefined {
    if (key.includes('\0')) return undefined
    const path = resolve(this.folder, key)
    const [prefix = '', owner] = key.split('/')
    const owned = mediaPrefixes.includes(prefix as MediaPrefix) && owner === userId
    return owned && path.startsWith(join(this.folder, prefix, userId) + sep) ? path : undefined
  }

  /** The keys of all files but those kept for a day, and of whatever a stopped service had begun to write. */
  async *lastingKeys(): AsyncGenerator<string> {
    for (const prefix of mediaPrefixes) {
      const folder = join(this.folder, prefix)
      for (const owner of await readdir(folder, { withFileTypes: true }).catch(() => [])) {
        if (!owner.isDirectory()) continue
        for await (const key of this.keysBelow(`${prefix}/${owner.name}`)) {
          if (key.endsWith(unfinishedEnding) || (prefix !== 'temp' && isKey.test(key))) yield key
        }
      }
    }
  }

  private async *keysBelow(folder: string): AsyncGenerator<string> {
    // Tens of thousands at once would hold everything else up.
    for await (const entry of await opendir(join(this.folder, folder), { bufferSize: 1000 })) {
      const key = `${folder}/${entry.name}`
      if (entry.isDirectory()) yield* this.keysBelow(key)
      else yield key
    }
  }

  /** Whether a file was there before a time, and still is. */
  async isOlder(key: string, time: number): Promise<boolean> {
    const file = await stat(join(this.folder, key)).catch(() => undefined)
    return file !== undefined && file.mtimeMs < time
  }

  /** Removes what was stored under a prefix before a time. */
  async removeOlder(prefix: MediaPrefix, time: number): Promise<void> {
    const folder = join(this.folder, prefix)
    const files = await readdir(folder, { recursive: true, withFileTypes: true }).catch(() => [])
    for (const file of files) {
      const path = join(file.parentPath, file.name)
      if (file.isFile() && (await stat(path)).mtimeMs < time) await rm(path, { force: true })
    }
  }

  async remove(key: string, userId: string): Promise<void> {
    const path = this.pathOf(key, userId)
    if (path) await rm(path, { force: true })
  }

  /** Removes all that a user has stored. */
  async removeAll(userId: string): Promise<void> {
    await Promise.all(
      mediaPrefixes.map((prefix) => rm(join(this.folder, prefix, userId), { recursive: true, force: true })),
    )
  }
}

/** ".png" of ".PNG", "photo.png" or "png"; nothing of what no file type is called. */
function cleanExtension(name: string): string {
  const extension = name.slice(name.lastIndexOf('.') + 1).toLowerCase()
  return /^[a-z0-9]{1,8}$/.test(extension) ? `.${extension}` : ''
}
