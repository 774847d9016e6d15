import type { Database } from '../records/database'
import { normaliseMediaUrl } from './media-address'

/**
 * An entity's galleries, profile media and reference picture are links to media, one row each. Its record holds
 * none of them: they are laid over it whenever it is read, so a deleted file is gone from every place at once.
 */

const singleFields = ['profile_image', 'profile_video', 'profile_audio', 'reference_image']
const galleryFields = ['gallery_images', 'gallery_videos', 'gallery_audios', 'gallery_3d']
const storyboardFields = ['storyboard_urls', 'storyboard_videos']

const entityKinds = ['universe', 'character', 'place', 'item', 'movie', 'book']
const fieldsOfKind: Record<string, readonly string[]> = {
  ...Object.fromEntries(entityKinds.map((kind) => [kind, [...singleFields, ...galleryFields]])),
  scene: [...singleFields, ...galleryFields, ...storyboardFields],
}

export const linkedKinds = Object.keys(fieldsOfKind)

type Fields = Record<string, unknown>

/** A model or splat stands in its gallery with more than its address. */
interface Entry3D {
  url: string
  [name: string]: unknown
}

/** The records with their media fields, in `linked`. */
export const linkedRecords = `
  CREATE TEMP VIEW linked_records AS SELECT *, CASE
      WHEN kind = 'scene' THEN ${linksAsJson('scene')}
      WHEN kind IN (${entityKinds.map((kind) => `'${kind}'`).join()}) THEN ${linksAsJson('universe')}
    END AS linked FROM records;
`

/** One pass over an entity's links, in their order, gives all of its media fields. */
function linksAsJson(kind: string): string {
  const members = (fieldsOfKind[kind] ?? []).map((field) => {
    const isField = `FILTER (WHERE field = '${field}')`
    if (singleFields.includes(field)) return `'${field}', ifnull(max(url) ${isField}, '')`
    return `'${field}', json_group_array(${field === 'gallery_3d' ? 'json(entry)' : 'url'}) ${isField}`
  })
  return `(SELECT json_object(${members.join()}) FROM (
    SELECT field, url, entry FROM media_links WHERE owner_id = records.id ORDER BY field, position
  ))`
}

/** What of a record's fields is stored in the record itself. */
export function withoutLinkedFields(kind: string, fields: Fields): Fields {
  const linked = fieldsOfKind[kind]
  if (!linked) return fields
  return Object.fromEntries(Object.entries(fields).filter(([field]) => !linked.includes(field)))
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
