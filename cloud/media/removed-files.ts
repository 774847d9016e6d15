import type { FastifyInstance } from 'fastify'
import type { Database } from '../records/database'
import { fileNamesIn, keepUnmentioned } from '../records/file-uses'
import type { MediaFolder } from '../records/media-folder'

/**
 * Deletes the files of assets that are gone, whatever took them: a click, or the end of their universe. The
 * database lists them, so that a file outlives a transaction that fails, but not a crash.
 */
export function deleteRemovedFiles(app: FastifyInstance, database: Database, media: MediaFolder): void {
  let sweeping: Promise<void> | undefined
  const closing = new AbortController()
  const sweep = async () => {
    while (!closing.signal.aborted && (await deleteNextFiles(database, media)));
  }
  // Several sweeps at once would each go through all of the files.
  const beginSweep = () => {
    sweeping ??= sweep()
      .catch(console.error)
      .finally(() => (sweeping = undefined))
  }
  app.addHook('onReady', async () => beginSweep())
  app.addHook('onResponse', async ({ method }) => {
    if (method !== 'GET' && !closing.signal.aborted) beginSweep()
  })
  app.addHook('onClose', async () => {
    closing.abort()
    await sweeping
  })
}

const atOnce = 100

/** Says whether there were any. A film whose final cut is gone is still an asset; it goes unless something uses it. */
async function deleteNextFiles(database: Database, media: MediaFolder): Promise<boolean> {
  const files = database
    .sql(
      `SELECT removed_files.rowid AS row, user_id, url, serial FROM removed_files
         LEFT JOIN media_assets USING (user_id, url) ORDER BY row LIMIT ?`,
    )
    .all(atOnce) as unknown as { row: number; user_id: string; url: string; serial: number | null }[]
  const removed = files.filter(({ serial }) => serial === null)
  await Promise.all(removed.map(({ url, user_id: userId }) => media.remove(url.slice(1), userId)))

  const films = files.filter(({ serial }) => serial !== null)
  const unused = new Map(films.map(({ url, serial }) => [nameOf(url), serial]))
  database.transaction(() => {
    if (films.length > 0) keepUnmentioned(unused, database.sql('SELECT text FROM file_mentions').iterate())
    for (const serial of unused.values())
      database.sql('DELETE FROM media_assets WHERE serial = ?').run(serial)
    for (const { row } of files) database.sql('DELETE FROM removed_files WHERE rowid = ?').run(row)
  })
  return files.length > 0
}

const nameOf = (address: string) => fileNamesIn(address.slice(address.lastIndexOf('/')))[0] ?? address
