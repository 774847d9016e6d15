import { text } from '@/frontend/lib/language/text'
import { Refusal } from '../records/refusal'
import { type Fields, type Store, timeAfter } from '../records/store'
import { requireAsset, type StoredAsset } from './stored-assets'

const roles = new Set(['concept', 'final', 'reference', 'storyboard', 'render'])
const statuses = new Set(['draft', 'selected', 'approved'])

/**
 * Changes how a person has filed an asset. What isn't a mark of its own, as notes and stagings, is kept in its
 * metadata, where null clears it. An archived asset keeps its status for the day that it comes back.
 */
export function changeAsset(store: Store, asset: StoredAsset, changes: Fields): StoredAsset {
  const { favorite = asset.summary.favorite, role = asset.summary.role, status, ...further } = changes
  if (typeof favorite !== 'boolean') throw new Refusal(400, 'A file is either a favorite or not.')
  if (!roles.has(role as string)) throw new Refusal(400, 'Choose one of the roles that a file can have.')
  if (status !== undefined && status !== 'archived' && !statuses.has(status as string)) {
    throw new Refusal(400, 'Choose one of the statuses that a file can have.')
  }
  const isArchived = (status ?? asset.summary.status) === 'archived'
  store.database
    .sql(
      `UPDATE media_assets SET favorite = ?, role = ?, archived = ?, status = ifnull(?, status),
         metadata = ?, updated_at = ? WHERE serial = ?`,
    )
    .run(
      favorite ? 1 : 0,
      role,
      isArchived ? 1 : 0,
      status === 'archived' ? null : (status ?? null),
      JSON.stringify(changedMetadata(asset, further)),
      timeAfter(asset.updatedAt),
      asset.serial,
    )
  return requireAsset(store, asset.id)
}

export function restoreAsset(store: Store, asset: StoredAsset): StoredAsset {
  store.database.sql('UPDATE media_assets SET archived = 0 WHERE serial = ?').run(asset.serial)
  return requireAsset(store, asset.id)
}

/** As much of an address as the service takes: a longer tag couldn’t be named to remove it. */
const longestTag = 100

export function tagAsset(store: Store, asset: StoredAsset, tags: unknown): string[] {
  const wanted = Array.isArray(tags) ? tags.map((tag) => (typeof tag === 'string' ? tag.trim() : '')) : ['']
  if (wanted.includes('')) throw new Refusal(400, 'Write a word for the tag.')
  if (wanted.some(({ length }) => length > longestTag)) {
    throw new Refusal(400, text('This tag is too long. Use at most 100 characters.'))
  }
  for (const tag of wanted) {
    store.database
      .sql(
        `INSERT INTO media_tags (asset, tag, added)
         SELECT ?, ?, ifnull(max(added), 0) + 1 FROM media_tags WHERE asset = ? ON CONFLICT DO NOTHING`,
      )
      .run(asset.serial, tag, asset.serial)
  }
  return requireAsset(store, asset.id).summary.tags
}

export function untagAsset(store: Store, asset: StoredAsset, tag: string): string[] {
  store.database.sql('DELETE FROM media_tags WHERE asset = ? AND tag = ?').run(asset.serial, tag)
  return requireAsset(store, asset.id).summary.tags
}

function changedMetadata({ summary, metadata }: StoredAsset, changes: Fields): Fields {
  // A client may send the whole record back.
  const own = new Set([...Object.keys(summary), 'metadata', 'updated_at', 'links', 'generation', 'variants'])
  const further = Object.entries(changes).filter(([name]) => !own.has(name))
  const changed = { ...metadata, ...Object.fromEntries(further) }
  return Object.fromEntries(Object.entries(changed).filter(([, value]) => value !== null))
}
