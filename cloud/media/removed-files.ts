import type { FastifyInstance } from 'fastify'
import type { Database } from '../records/database'
import type { MediaFolder } from './media-folder'

/**
 * Deletes the files of assets that are gone, whatever took them: a click, or the end of their universe. The
 * database lists them, so that a file outlives a transaction that fails, but not a crash.
 */
export function deleteRemovedFiles(app: FastifyInstance, database: Database, media: MediaFolder): void {
  const sweep = async () => {
    const files = database.sql('SELECT rowid, user_id, url FROM removed_files').all()
    for (const { rowid, user_id: userId, url } of files) {
      await media.remove((url as string).slice(1), userId as string)
      database.sql('DELETE FROM removed_files WHERE rowid = ?').run(rowid)
    }
  }
  app.addHook('onReady', async () => {
    await media.removeUnfinished()
    await sweep()
  })
  app.addHook('onResponse', async ({ method }) => {
    if (method !== 'GET' && database.isOpen()) await sweep()
  })
}
