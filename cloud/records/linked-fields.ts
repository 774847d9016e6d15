/**
 * An entity's galleries, profile media and reference picture are links to media, one row each. Its record holds
 * none of them: they are laid over it whenever it is read, so a deleted file is gone from every place at once.
 */

const singleFields = ['profile_image', 'profile_video', 'profile_audio', 'reference_image']
const galleryFields = ['gallery_images', 'gallery_videos', 'gallery_audios', 'gallery_3d']
const storyboardFields = ['storyboard_urls', 'storyboard_videos']

const entityKinds = ['universe', 'character', 'place', 'item', 'movie', 'book']
export const fieldsOfKind: Record<string, readonly string[]> = {
  ...Object.fromEntries(entityKinds.map((kind) => [kind, [...singleFields, ...galleryFields]])),
  scene: [...singleFields, ...galleryFields, ...storyboardFields],
}

export const linkedKinds = Object.keys(fieldsOfKind)

type Fields = Record<string, unknown>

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
