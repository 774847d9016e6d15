/*
 * Packs a person's files into a zip archive and lets a page follow the work. A request is checked
 * and stored as a row in `media_exports`, which carries everything from then on: packing writes
 * status, progress and address to it, and later looks read them back. Starting and following both
 * end in `followExport`, which expires old archives first and then starts packing if the row is
 * unfinished and its id is not in `underWay`. That set lives in memory, while the row outlasts the
 * process.
 */
import { randomUUID } from 'node:crypto'
import { isRecord } from '@/frontend/lib/api/json-record'
import type { MediaExport } from '@/frontend/lib/generations/ai-generation'
import { generationParameters, matchingGenerations } from '../generations/generation-history'
import { packAssets, type PackedAsset } from '../media/pack-assets'
import type { Call, RouteGroup } from '../records/family'
import type { Fields, Store } from '../records/store'
import { notFound, Refusal } from '../refusal'

/** Archives of a person's files, packed in the background and kept for a day. */
export const mediaExports: RouteGroup = {
  routes: [
    { method: 'POST', path: '/media/exports', runAsync: async (call) => startExport(call) },
    {
      method: 'GET',
      path: '/media/exports/:export',
      runAsync: async (call) => followExport(call, call.params.export ?? ''),
    },
  ],
}

const keptFor = 24 * 60 * 60_000

/** What is being packed now. After a restart, whoever asks for an unfinished archive has it packed anew. */
const underWay = new Set<string>()

function startExport(call: Call): MediaExport {
  const { store, body } = call
  if (!isExportRequest(body)) throw new Refusal(400, 'Choose which files to pack.')
  // Counts before anything is stored, so that an empty choice leaves no row. The number kept is
  // that of this moment: packing runs the query again and may find more or fewer files.
  const assetCount = requestedAssets(store, body).length
  if (assetCount === 0) throw new Refusal(400, 'There are no files to pack.')
  const id = randomUUID()
  store.database
    .sql('INSERT INTO media_exports (id, user_id, request, asset_count) VALUES (?, ?, ?, ?)')
    .run(id, store.userId, JSON.stringify(body), assetCount)
  return followExport(call, id)
}

function isExportRequest({ scope, filters = {} }: Fields): boolean {
  const isScope = scope === 'all' || scope === 'ai_generation_filter'
  // Filters may be left out, but whatever is sent must be text, since it goes on as parameters of
  // the query.
  return isScope && isRecord(filters) && Object.values(filters).every((value) => typeof value === 'string')
}

function followExport(call: Call, id: string): MediaExport {
  const { store } = call
  removeExpired(store)
  const row = store.database
    .sql('SELECT * FROM media_exports WHERE id = ? AND user_id = ?')
    .get(id, store.userId)
  if (!row) throw notFound('archive')
  const isUnfinished = row.status === 'queued' || row.status === 'packing'
  // `pack` runs at once up to its first await, so the id is in `underWay` before this answer goes
  // out and the next look does not start a second packing. Nobody waits for its promise, and the
  // answer below still shows the row as it was read above.
  if (isUnfinished && !underWay.has(id)) void pack(call, id, JSON.parse(row.request as string) as Fields)
  const { user_id: _user, request: _request, url, ...shown } = row
  const name = `Tembrel files ${new Date().toISOString().slice(0, 10)}.zip`
  return {
    ...(shown as unknown as MediaExport),
    ...sentences[row.status as MediaExport['status']],
    ...(url !== null && {
      download_url: `/api/media/download?${new URLSearchParams({ url: url as string, filename: name })}`,
    }),
  }
}

const sentences: Record<MediaExport['status'], Pick<MediaExport, 'message' | 'error'>> = {
  queued: { message: 'Preparing asset archive' },
  packing: { message: 'Packing your files' },
  ready: { message: 'Asset archive ready' },
  failed: { message: 'Asset export failed', error: 'The files could not be packed. Start a new export.' },
  expired: { message: 'This archive has expired', error: 'Start a new export and try again.' },
}

async function pack({ store, media }: Call, id: string, request: Fields): Promise<void> {
  const show = (
    changes: Partial<Record<'status' | 'progress' | 'total_bytes' | 'url' | 'expires_at', unknown>>,
  ) => {
    // Column names come from the literal keys passed below; the values are bound.
    for (const [column, value] of Object.entries(changes)) {
      store.database.sql(`UPDATE media_exports SET ${column} = ? WHERE id = ?`).run(value, id)
    }
  }
  underWay.add(id)
  try {
    const assets = requestedAssets(store, request)
    let shown = -1
    const archive = packAssets(media, store.userId, assets, (packed) => {
      const progress = Math.floor((100 * packed) / assets.length)
      // Writes to the database only when the whole percent changes: of 400 files, the first three
      // give 0 and the fourth gives 1.
      if (progress === shown) return
      shown = progress
      show({ status: 'packing', progress })
    })
    const file = await media.save(archive, { prefix: 'temp', userId: store.userId, extension: 'zip' })
    const expiry = new Date(Date.now() + keptFor).toISOString()
    show({ status: 'ready', progress: 100, total_bytes: file.size, url: `/${file.key}`, expires_at: expiry })
  } catch (error) {
    // A service that is stopping has closed its database. The archive is then packed after the next start.
    if (store.database.isOpen()) {
      console.error(error)
      show({ status: 'failed' })
    }
  } finally {
    underWay.delete(id)
  }
}

function removeExpired({ database, userId }: Store): void {
  // Both statements need the same condition and the same moment. The addresses are copied first,
  // because the update clears `url` and the rows would then no longer match. ISO times in UTC sort
  // correctly as text.
  const isExpired = 'user_id = ? AND expires_at < ? AND url IS NOT NULL'
  const now = new Date().toISOString()
  database
    .sql(`INSERT INTO removed_files SELECT user_id, url FROM media_exports WHERE ${isExpired}`)
    .run(userId, now)
  database.sql(`UPDATE media_exports SET status = 'expired', url = NULL WHERE ${isExpired}`).run(userId, now)
}

/** All files, or what the generations that pass the history's filters have made. */
function requestedAssets(store: Store, { scope, filters = {} }: Fields): PackedAsset[] {
  const { time_filter: timeFilter, type, status } = filters as Record<string, string | undefined>
  const made = `generation_id IN (SELECT id FROM generations WHERE ${matchingGenerations})`
  return store.database
    .sql(
      `SELECT url, name, size, created_at FROM media_assets WHERE user_id = @user
         ${scope === 'ai_generation_filter' ? `AND ${made}` : ''} ORDER BY serial`,
    )
    .all(generationParameters(store, { timeFilter, type, status })) as unknown as PackedAsset[]
}
