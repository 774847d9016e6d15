/*
 * Serves the boards on which a person gathers media. A board's files are rows of collection_items,
 * which tie its id to the serial of an asset; requireAsset finds that serial from the id that is
 * sent. Replies that show a board go through shownCollection, which adds the number of its files
 * and a preview read by membersOf, the query that also lists them in full.
 */
import type { Collection } from '@/frontend/lib/library/collections/collections-api'
import { assetFromRow, requireAsset } from '../media/stored-assets'
import { notFound } from '../records/refusal'
import type { Fields, Store, StoredRecord } from '../records/store'
import { type Call, type Family, type FieldRules, shownRecord } from '../requests/family'
import { newRecordFields } from '../requests/sent-fields'

const fieldRules: FieldRules<Collection> = {
  required: { name: 'Give the collection a name.' },
  defaults: { name: '', description: '' },
}

/** A person's boards of media: general ones, and those of a universe. */
export const collections: Family<Collection> = {
  kind: 'collection',
  path: '/collections',
  offers: ['change', 'remove'],
  ...fieldRules,
  show: (collection, { store }) => shownCollection(store, collection),
  routes: [
    { method: 'GET', path: '/collections', run: list },
    { method: 'POST', path: '/collections', run: create },
    {
      method: 'GET',
      path: '/collections/:collection',
      // Ordering by rowid lists the files in the order they were put on the board.
      run: ({ store, record }) => ({
        collection: shownCollection(store, record),
        members: membersOf(store, record, 'collection_items.rowid').map((member) => member.summary),
      }),
    },
    { method: 'POST', path: '/collections/:collection/media', run: addMember },
    { method: 'DELETE', path: '/collections/:collection/media/:asset', run: removeMember },
  ],
}

/** A universe's pictures also go onto general boards, so both are listed for it. */
function list({ store, query }: Call) {
  // Without universe_id all pass. With one, boards of that universe and boards of none pass, and
  // those of other universes drop out.
  const all = store
    .all('collection')
    .filter(({ universeId }) => !query.universe_id || !universeId || universeId === query.universe_id)
  const newestFirst = all.sort((one, other) => other.createdAt.localeCompare(one.createdAt))
  return { collections: newestFirst.map((collection) => shownCollection(store, collection)) }
}

function create({ store, body, reply }: Call) {
  const { universe_id: universeId } = body
  const universe = typeof universeId === 'string' ? store.find('universe', universeId) : undefined
  // An id that isn't a string, such as 5, finds no universe and is refused too, rather than making
  // a general board.
  if (universeId && !universe) throw notFound('universe')
  reply.code(201)
  return shownCollection(
    store,
    store.create('collection', newRecordFields(body, fieldRules), { parent: universe }),
  )
}

/**
 * A conflict with a row already there is no error: the board is returned as for a new file.
 */
function addMember({ store, record, body }: Call) {
  const { serial } = requireAsset(store, body.media_id)
  store.database
    .sql('INSERT INTO collection_items (collection_id, asset) VALUES (?, ?) ON CONFLICT DO NOTHING')
    .run(record.id, serial)
  return shownCollection(store, store.change(record, {}))
}

function removeMember({ store, record, params }: Call) {
  const { serial } = requireAsset(store, params.asset)
  const { changes } = store.database
    .sql('DELETE FROM collection_items WHERE collection_id = ? AND asset = ?')
    .run(record.id, serial)
  // The file was found, but it wasn't on this board.
  if (changes === 0) throw notFound('file')
  store.change(record, {})
}

function shownCollection(store: Store, collection: StoredRecord): Fields {
  const count = store.database
    .sql('SELECT count(*) AS count FROM collection_items WHERE collection_id = ?')
    .get(collection.id)
  // A card shows a few pictures, else the posters of films.
  const preview = membersOf(store, collection, "type <> 'image', type <> 'video', collection_items.rowid", 4)
  return {
    ...shownRecord(collection),
    universe_id: collection.universeId,
    member_count: count?.count,
    preview_media: preview.map(({ summary: { id, type, thumbnail_url, canonical_url } }) => ({
      id,
      type,
      thumbnail_url,
      canonical_url,
    })),
  }
}

/**
 * The order goes into the SQL as it stands, so it must be fixed text from this file. A comparison
 * such as type <> 'image' is 0 for pictures and 1 for others, so pictures sort first: of 2
 * pictures and 3 videos, a limit of 4 gives both pictures and 2 videos. A limit of -1 means none.
 */
function membersOf(store: Store, { id }: StoredRecord, order: string, limit = -1) {
  return store.database
    .sql(
      `SELECT shown_assets.* FROM collection_items JOIN shown_assets ON serial = asset
       WHERE collection_id = ? ORDER BY ${order} LIMIT ?`,
    )
    .all(id, limit)
    .map(assetFromRow)
}
