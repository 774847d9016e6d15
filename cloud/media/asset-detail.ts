/*
 * Gathers what is known of a single asset: its summary, its collections, the entities that use it,
 * the documents that mention it and how it was generated. Uses come from links and from storyboard
 * takes, while mentions are found by the asset's id or file name. The generation is read first,
 * because the canonical form takes its cost from there. Everything here reads and nothing writes.
 */
import type { CanonicalGeneration, MediaAsset, MediaAssetLink } from '@/frontend/lib/media/media-asset'
import { fileNamesIn } from '../records/file-uses'
import type { Store } from '../records/store'
import type { StoredAsset } from './stored-assets'

/** All that is known of an asset. Lists hold only its summary. */
export function assetDetail(store: Store, asset: StoredAsset): MediaAsset {
  const { summary, metadata, parentId, generationId, serial, url } = asset
  const { width, height, duration } = summary
  const generation = generationOf(store, generationId)
  return {
    ...summary,
    metadata,
    updated_at: asset.updatedAt,
    parent_media_id: parentId,
    collection_ids: store.database
      .sql('SELECT collection_id FROM collection_items WHERE asset = ?')
      .all(serial)
      .map((row) => row.collection_id as string),
    links: usesOfAsset(store, asset),
    mentioned_by: mentionsOf(store, asset),
    generation,
    canonical_generation: canonicalOf(store, asset, generation),
    variants: [{ kind: 'original', url, width, height, duration }],
  }
}

/** Takes lie two steps below their scene. */
const uses = `
  SELECT owner_id AS owner, field FROM media_links WHERE asset = @serial
  UNION SELECT storyboard.parent_id, 'storyboard_takes' FROM records AS take
    JOIN records AS shot ON shot.id = take.parent_id JOIN records AS storyboard ON storyboard.id = shot.parent_id
    WHERE take.kind = 'take' AND take.data ->> 'media_asset_id' = @id`

/** Who uses an asset, and as what: the same entity may stand here several times. */
export function usesOfAsset(store: Store, { serial, id }: StoredAsset): MediaAssetLink[] {
  // The oldest entity comes first, and callers that want a single owner take the first entry, so
  // the order matters. The left join keeps entities that have no profile image.
  return store.database
    .sql(
      `SELECT kind, id, uses.field, json_extract(data, '$.name', '$.title') AS names, cover.url AS picture
       FROM (${uses}) AS uses JOIN records ON id = owner
         LEFT JOIN media_links AS cover ON cover.owner_id = id AND cover.field = 'profile_image'
       ORDER BY created_at, uses.field`,
    )
    .all({ serial, id })
    .map(({ kind, id, field, names, picture }) => {
      // Asked for two paths, json_extract returns one JSON array, with null for what is missing: a
      // record with just a title gives [null, "Harbour"], and the title is used.
      const [name, title] = JSON.parse(names as string) as (string | null)[]
      return {
        entity_type: kind as MediaAssetLink['entity_type'],
        entity_id: id as string,
        entity_name: name ?? title ?? '',
        ...(picture !== null && { entity_image: picture as string }),
        ...kindOfUse(field as string),
      }
    })
}

const nameOf = (record: string) => `ifnull(${record}.data ->> 'name', ${record}.data ->> 'title')`

/**
 * Cuts, pages and whatever else names the file within its own document. Layouts are called after their place or scene,
 * and what stands on a set is kept with the set.
 */
function mentionsOf(store: Store, { id, url }: StoredAsset) {
  // INDEXED BY makes the statement fail if that index is gone or can't be used, instead of quietly
  // scanning the records; renaming the index means changing this query too. The second half looks
  // through the metadata of splat assets, where the asset itself is left out so that it isn't
  // listed as its own user.
  return store.database
    .sql(
      `SELECT used.id, CASE used.kind WHEN 'setLayout' THEN ${nameOf('owner')} ELSE ${nameOf('used')} END AS name
         FROM records AS used INDEXED BY record_names
           LEFT JOIN records AS owner INDEXED BY record_names ON owner.id = used.parent_id
         WHERE used.id IN (SELECT record_id FROM record_mentions WHERE name IN (@id, @file))
           AND used.user_id = @user AND name <> ''
       UNION ALL SELECT id, name FROM media_assets
         WHERE user_id = @user AND type = 'splat_3d' AND id <> @id
           AND (instr(metadata, @id) OR instr(metadata, @file))`,
    )
    .all({ user: store.userId, id, file: fileNamesIn(url).at(-1) }) as { id: string; name: string }[]
}

/**
 * Maps the field in which an asset is linked to the kind that clients know. The made-up field
 * “storyboard_takes” from the query above falls under the storyboard prefix. A profile sound
 * counts as a profile link but carries no usage, and a field that isn't named here means plain
 * ownership.
 */
function kindOfUse(field: string): Pick<MediaAssetLink, 'link_kind' | 'profile_usage'> {
  if (field === 'reference_image') return { link_kind: 'reference_image' }
  if (field.startsWith('storyboard_')) return { link_kind: 'storyboard' }
  if (field === 'profile_image') return { link_kind: 'profile', profile_usage: 'image' }
  if (field === 'profile_video') return { link_kind: 'profile', profile_usage: 'video' }
  return { link_kind: field === 'profile_audio' ? 'profile' : 'owned' }
}

function generationOf(store: Store, id: string | null): MediaAsset['generation'] {
  // An asset without a generation passes null, which equals nothing in SQL, so no row is found and
  // the answer is null.
  const row = store.database
    .sql('SELECT model, operation, cost, prompt FROM generations WHERE id = ? AND user_id = ?')
    .get(id, store.userId)
  return (row as unknown as MediaAsset['generation']) ?? null
}

/** The job that made a take remembers what it was made by. */
function canonicalOf(
  store: Store,
  { id, generationId }: StoredAsset,
  generation: MediaAsset['generation'],
): CanonicalGeneration | undefined {
  // The job is looked up by the generation's id, so both must share it. The -> operator returns
  // JSON text, which is why the record is parsed below.
  const row = store.database
    .sql(`SELECT task -> '$.task.record' AS record FROM jobs WHERE id = ? AND user_id = ?`)
    .get(generationId, store.userId)
  if (!row?.record) return undefined
  const record = JSON.parse(row.record as string) as Omit<CanonicalGeneration, 'result_id' | 'actual_cost'>
  // The record from the job lacks the result and the cost. Both are added here, with a cost of 0
  // where no generation was found.
  return { ...record, result_id: id, actual_cost: generation?.cost ?? 0 }
}
