import { randomUUID } from 'node:crypto'
import { setImmediate as pause } from 'node:timers/promises'
import type { FastifyInstance } from 'fastify'
import type { Database } from '../records/database'
import { fileNamesIn } from '../records/file-uses'
import type { MediaFolder } from '../records/media-folder'

/** By then the Studio has opened, which needs the disk and the service more. */
const delay = 5000

/** Deletes what a service that was killed had taken in without entering it anywhere. */
export function deleteStrayFilesLater(app: FastifyInstance, database: Database, media: MediaFolder): void {
  const startedAt = Date.now()
  const closing = new AbortController()
  let search: Promise<void> | undefined
  const timer = setTimeout(() => {
    search = deleteStrayFiles(database, media, startedAt, closing.signal).catch(console.error)
  }, delay).unref()
  app.addHook('onClose', async () => {
    clearTimeout(timer)
    closing.abort()
    await search
  })
}

/** Spares what has been stored since the start, which may still be on its way into a record. */
export async function deleteStrayFiles(
  database: Database,
  media: MediaFolder,
  startedAt: number,
  closing?: AbortSignal,
): Promise<void> {
  const used = await usedNames(database)
  for await (const key of media.lastingKeys()) {
    if (closing?.aborted) return
    const name = key.slice(key.lastIndexOf('/') + 1).slice(0, nameLength)
    if (used.has(name) || !(await media.isOlder(key, startedAt)) || closing?.aborted) continue
    if (!database.sql(mentions).get({ name })) await media.remove(key, key.split('/')[1] ?? '')
  }
}

const nameLength = randomUUID().length

/** What nearly all files are named in, by parts: nobody else is answered while one is read. */
const textsInParts = [
  `SELECT serial AS place, concat_ws(' ', url, thumbnail_url, metadata) AS text FROM media_assets`,
  `SELECT rowid AS place, data AS text FROM records`,
  `SELECT rowid AS place, data AS text FROM generations`,
]

async function usedNames(database: Database): Promise<ReadonlySet<string>> {
  const names = new Set<string>()
  for (const texts of textsInParts) {
    for (let last = 0; database.isOpen(); await pause()) {
      const part = database.sql(`${texts} WHERE place > ? ORDER BY place LIMIT 200`).all(last) as {
        place: number
        text: string
      }[]
      for (const name of part.flatMap(({ text }) => fileNamesIn(text))) names.add(name)
      if (part.length === 0) break
      last = part.at(-1)?.place ?? 0
    }
  }
  return names
}

/** A name may have moved between two parts, and stand elsewhere altogether: what seems to be stray is looked for anew. */
const mentions = `
  SELECT 1 FROM file_mentions WHERE instr(text, @name)
  UNION ALL SELECT 1 FROM jobs WHERE instr(result, @name) LIMIT 1`
