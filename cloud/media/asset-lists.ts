/*
 * Lists assets by page, collects their tags and counts them by type, for an entity, a universe or
 * the inbox. All three queries share one filter condition and one set of named parameters, so a
 * new filter has to be added to both. Tags and counts also share the condition for the place,
 * while the paged list builds its own to keep to the order of time.
 */
import type { EntityMediaCounts } from '@/frontend/lib/media/media-asset'
import type { Store } from '../records/store'
import { assetFromRow, type StoredAsset } from './stored-assets'

/** Where a list looks: at what an entity uses, at all of a universe, or at the inbox. */
export type AssetPlace = { entityId: string } | { universeId: string | null }

export interface AssetFilters {
  type?: string
  favorite?: boolean
  /** Without one, archived assets are left out. */
  status?: string
  role?: string
  /** An asset must carry all of them. */
  tags?: string[]
}

interface AssetPageRequest extends AssetFilters {
  newestFirst?: boolean
  cursor?: string
  limit: number
}

/**
 * A parameter that is null switches its filter off. Archived assets appear just when that status
 * is asked for; “draft” finds drafts that aren't archived. The tag condition looks for a wanted
 * tag that the asset lacks, so an empty list lets everything pass.
 */
const fitting = `(@type IS NULL OR type = @type)
  AND (@favorite IS NULL OR favorite = @favorite)
  AND archived = (@status IS 'archived') AND (@status IS NULL OR @status = 'archived' OR status = @status)
  AND (@role IS NULL OR role = @role)
  AND NOT EXISTS (
    SELECT 1 FROM json_each(@tags) WHERE value NOT IN (SELECT lower(tag) FROM media_tags WHERE asset = serial)
  )`

export function listAssets(
  store: Store,
  place: AssetPlace,
  { newestFirst = false, cursor, limit, ...filters }: AssetPageRequest,
): { assets: StoredAsset[]; next_cursor: string } {
  // The cursor is the serial of the last asset shown and is itself excluded. Without one, the
  // start lies beyond the end from which the list begins.
  const [further, order, start] = newestFirst ? ['<', 'DESC', Number.MAX_SAFE_INTEGER] : ['>', 'ASC', 0]
  // Both ways the index gives the assets in the order of time, so that a page costs the same anywhere.
  const [source, time] =
    'entityId' in place
      ? ['media_links CROSS JOIN shown_assets ON serial = asset WHERE owner_id = @place', 'asset']
      : ['shown_assets WHERE universe_id IS @place', 'serial']
  // One row more than the limit is read to learn whether another page follows: with a limit of 50,
  // a 51st row sets the cursor to the serial of the 50th. Grouping shows an asset once even if the
  // entity uses it in several fields.
  const rows = store.database
    .sql(
      `SELECT shown_assets.* FROM ${source} AND user_id = @user AND ${time} ${further} @cursor AND ${fitting}
       GROUP BY ${time} ORDER BY ${time} ${order} LIMIT @limit`,
    )
    .all({ ...parameters(store, place, filters), cursor: Number(cursor) || start, limit: limit + 1 })
  const assets = rows.slice(0, limit).map(assetFromRow)
  return { assets, next_cursor: rows.length > limit ? String(assets.at(-1)?.serial) : '' }
}

export function tagsOfAssets(store: Store, place: AssetPlace, type?: string): string[] {
  return store.database
    .sql(
      `SELECT DISTINCT tag FROM media_tags JOIN media_assets ON serial = asset
       WHERE ${within(place)} AND ${fitting} ORDER BY tag`,
    )
    .all(parameters(store, place, { type }))
    .map(({ tag }) => tag as string)
}

export function countAssets(store: Store, place: AssetPlace): EntityMediaCounts {
  // Types without assets yield no row, so the zeros must be there beforehand.
  const counts: EntityMediaCounts = { image: 0, video: 0, audio: 0, model_3d: 0, splat_3d: 0 }
  const rows = store.database
    .sql(
      `SELECT type, count(*) AS count FROM media_assets WHERE ${within(place)} AND ${fitting} GROUP BY type`,
    )
    .all(parameters(store, place, {}))
  for (const { type, count } of rows) counts[type as keyof EntityMediaCounts] = count as number
  return counts
}

/**
 * IS also matches null with null, which finds the assets of the inbox; with = they would be
 * missed.
 */
const within = (place: AssetPlace) =>
  'entityId' in place
    ? 'user_id = @user AND serial IN (SELECT asset FROM media_links WHERE owner_id = @place)'
    : 'user_id = @user AND universe_id IS @place'

/**
 * Empty text turns into null, as if the filter weren't set. A favorite of false does so too and
 * therefore doesn't restrict the list. Tags are put in lower case to match the comparison in the
 * query.
 */
function parameters({ userId }: Store, place: AssetPlace, filters: AssetFilters) {
  const { type, favorite, status, role, tags = [] } = filters
  return {
    user: userId,
    place: 'entityId' in place ? place.entityId : place.universeId,
    type: type || null,
    favorite: favorite ? 1 : null,
    status: status || null,
    role: role || null,
    tags: JSON.stringify(tags.map((tag) => tag.toLowerCase())),
  }
}
