import type { Database } from './database'
import { fieldsOfKind } from './linked-fields'
import { normaliseMediaUrl } from './media-address'

type Fields = Record<string, unknown>

/** A model or splat stands in its gallery with more than its address. */
interface Entry3D {
  url: string
  [name: string]: unknown
}

interface Owner {
  id: string
  kind: string
  universeId: string | null
}

/** Replaces the links behind those media fields that differ from what the owner shows. */
export function storeLinkedFields(
  database: Database,
  userId: string,
  owner: Owner,
  fields: Fields,
  shown: Fields = {},
): void {
  for (const field of fieldsOfKind[owner.kind] ?? []) {
    const value = fields[field]
    if (value === undefined || JSON.stringify(value) === JSON.stringify(shown[field])) continue
    database.sql('DELETE FROM media_links WHERE owner_id = ? AND field = ?').run(owner.id, field)
    const held = new Set<string>()
    for (const item of [value].flat()) {
      const entry = item && typeof item === 'object' ? (item as Entry3D) : undefined
      const address = entry ? entry.url : item
      if (typeof address !== 'string' || !address.trim()) continue
      const url = normaliseMediaUrl(address)
      // One file has several addresses; a gallery holds it once.
      if (!held.has(url)) addLink(database, userId, owner, { field, url, entry })
      held.add(url)
    }
  }
}

export function addLink(
  database: Database,
  userId: string,
  owner: Owner,
  { field, url, entry }: { field: string; url: string; entry?: Fields },
): void {
  const asset = database
    .sql('SELECT serial FROM media_assets WHERE user_id = ? AND url = ?')
    .get(userId, url) as { serial: number } | undefined
  database
    .sql(
      `INSERT INTO media_links (owner_id, field, position, url, asset, entry)
       SELECT ?, ?, ifnull(max(position) + 1, 0), ?, ?, ? FROM media_links WHERE owner_id = ? AND field = ?`,
    )
    .run(
      owner.id,
      field,
      url,
      asset?.serial ?? null,
      entry ? JSON.stringify({ ...entry, url }) : null,
      owner.id,
      field,
    )
  if (asset) settleAsset(database, asset, owner)
}

/** A file that was in the inbox now belongs to the universe that uses it. */
export function settleAsset(database: Database, { serial }: { serial: number }, user: Owner): void {
  database
    .sql('UPDATE media_assets SET universe_id = ? WHERE serial = ? AND universe_id IS NULL')
    .run(user.universeId ?? user.id, serial)
}

/** The focal point belongs to the picture that it was set on: a new cover starts without one. */
export function focalPointAfter(changes: Fields, held: Fields): Fields {
  const isNewCover =
    'profile_image' in changes && fileOf(changes.profile_image) !== fileOf(held.profile_image)
  return held.focal_point && isNewCover ? { focal_point: null } : {}
}

const fileOf = (address: unknown) => (typeof address === 'string' ? normaliseMediaUrl(address) : '')
