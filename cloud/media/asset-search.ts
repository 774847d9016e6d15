import type { FoundMediaAsset, MediaSearchAnswer } from '@/frontend/lib/media/media-search-api'
import type { Store } from '../records/store'
import { usesOfAsset } from './asset-detail'
import { assetFromRow, type StoredAsset } from './stored-assets'

/** An asset as it is found in a universe: with the first entity that uses it. */
export function assetWithOwner(store: Store, asset: StoredAsset): FoundMediaAsset & { entity_id?: string } {
  const use = usesOfAsset(store, asset)[0] ?? finalCutOf(store, asset)
  if (!use) return asset.summary
  const { entity_type, entity_id, entity_name } = use
  return { ...asset.summary, entity_type, entity_id, entity_name }
}

/** A finished film stands in no gallery. */
function finalCutOf(store: Store, { url }: StoredAsset) {
  const [found] = store.database
    .sql(
      `SELECT id, data ->> 'name' AS name FROM records
       WHERE user_id = ? AND kind = 'finalCut' AND data ->> 'file_url' = ?`,
    )
    .all(store.userId, url)
  if (!found) return undefined
  return { entity_type: 'finalCut', entity_id: found.id as string, entity_name: found.name as string }
}

/** Why an asset fits, each reason with its kind in front: by the entity that uses it, a tag or its prompt. */
const reasons = `
  SELECT asset, 'entity:' || name AS reason, 1 AS rank FROM (
    SELECT asset, ifnull(json_extract(data, '$.name'), json_extract(data, '$.title')) AS name
    FROM records JOIN media_links ON owner_id = id WHERE (universe_id = @universe OR id = @universe)
  ) WHERE name LIKE @text ESCAPE '!'
  UNION SELECT asset, 'tag:' || tag, 2 FROM media_tags WHERE tag LIKE @text ESCAPE '!'
  UNION SELECT serial, 'prompt:' || @shown, 3 FROM media_assets JOIN generations ON generations.id = generation_id
    WHERE prompt LIKE @text ESCAPE '!'
  UNION SELECT serial, 'name:' || name, 4 FROM media_assets WHERE name LIKE @text ESCAPE '!'
`

/** The database takes no longer pattern than 50,000 bytes. */
const longestSearch = 1000

export function searchAssets(
  store: Store,
  universeId: string,
  text: string,
  limit: number,
): Required<MediaSearchAnswer> {
  const wanted = text.trim().slice(0, longestSearch)
  const rows = store.database
    .sql(
      `WITH reasons AS (${reasons})
       SELECT shown_assets.*, json_group_array(reason ORDER BY rank) AS reasons
       FROM shown_assets JOIN reasons ON asset = serial
       WHERE user_id = @user AND universe_id = @universe AND NOT archived
       GROUP BY serial ORDER BY min(rank), serial DESC LIMIT @limit`,
    )
    .all({
      user: store.userId,
      universe: universeId,
      text: `%${wanted.replace(/[!%_]/g, '!$&')}%`,
      shown: wanted,
      limit,
    })
  return {
    items: rows.map((row) => assetWithOwner(store, assetFromRow(row))),
    match_by: rows.map((row) => ({
      media_id: row.id as string,
      reasons: JSON.parse(row.reasons as string) as string[],
    })),
  }
}

/** The asset's origin and what came of it, then what stands beside it, then what carries its tags. */
export function relatedAssets(store: Store, { serial, id, parentId }: StoredAsset, limit: number) {
  return store.database
    .sql(
      `WITH near AS (
         SELECT serial AS near, 1 AS rank FROM media_assets WHERE id = @parent OR parent_id IN (@id, @parent)
         UNION ALL SELECT asset, 2 FROM media_links WHERE owner_id IN (SELECT owner_id FROM media_links WHERE asset = @serial)
         UNION ALL SELECT asset, 3 FROM media_tags WHERE tag IN (SELECT tag FROM media_tags WHERE asset = @serial)
       )
       SELECT shown_assets.* FROM shown_assets JOIN near ON near = serial
       WHERE user_id = @user AND serial <> @serial AND NOT archived
       GROUP BY serial ORDER BY min(rank), serial DESC LIMIT @limit`,
    )
    .all({ user: store.userId, serial, id, parent: parentId, limit })
    .map((row) => assetFromRow(row).summary)
}
