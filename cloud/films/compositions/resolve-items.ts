/*
 * Works out what each item of a composition shows at the moment of reading. The items' Shots with
 * their approved Takes come from one query and the pinned files from another; both land in maps,
 * from which each item is then resolved without further queries. An item ends up either resolved,
 * with the file it plays, or missing, with a reason. Nothing is stored, so a newly approved Take
 * shows at the next read.
 */
import type { Store } from '@/cloud/records/store'
import type { ItemResolution } from '@/frontend/lib/films/compositions/composition'
import { itemsOf, type StoredComposition, type StoredItem } from './stored-composition'

/** What an item is called and shows now. */
export interface ResolvedItem {
  item: StoredItem
  title: string
  /** Where its Shot lies, while that exists. */
  storyboard?: string
  resolution: ItemResolution
  /** Missing unless it is resolved. */
  source?: ItemSource
}

/** The file that an item plays. */
export interface ItemSource {
  asset: string
  type: 'image' | 'video'
  url: string
  thumbnail: string | null
  /** In seconds. Nothing when nobody could measure it. */
  duration: number | null
  width: number | null
  height: number | null
}

interface FoundFile extends ItemSource {
  archived: number
}

interface FoundShot {
  title: string
  storyboard: string
  /** How long the Shot is planned to be, for a still that stands for it. */
  planned: number
  /** The approved Takes by their role. */
  takes: Map<string, { take: string; file: FoundFile }>
}

const fileColumns = `asset.id AS asset, asset.type, asset.url, asset.thumbnail_url AS thumbnail, asset.duration,
  asset.width, asset.height, asset.archived`

/**
 * A label of blanks counts as none. Positions start at 0, so an unnamed Shot at position 2 is
 * called "Shot 3".
 */
export const shotName = (label: unknown, position: number): string =>
  typeof label === 'string' && label.trim() !== '' ? label.trim() : `Shot ${position + 1}`

/** In play order. All Shots are found at once: a long film has hundreds. */
export function resolveItems(composition: StoredComposition, store: Store): ResolvedItem[] {
  const items = itemsOf(composition)
  const shots = findShots(
    items.map(({ shot_id: id }) => id),
    store,
  )
  // Pinned files are looked up by their own ids, because a pinned Take need not be among the
  // approved ones that findShots returns.
  const pinned = findFiles(
    items.flatMap((item) => item.pinned?.asset_id ?? []),
    store,
  )
  return items.map((item) => {
    const shot = shots.get(item.shot_id)
    const title = shot?.title ?? item.label
    const storyboard = shot?.storyboard
    // The order of frameRoles decides, not that of the rows: an approved start_frame is used only
    // if there is no illustration_candidate.
    const frame = shot && frameRoles.map((role) => shot.takes.get(role)?.file).find((file) => file)
    const evidence = frame && { frame_evidence: { asset_url: frame.url, media_asset_id: frame.asset } }
    // Even a missing item carries its frame if there is one, so a picture can stand in for the
    // clip.
    const missing = (reason: string) => ({
      item,
      title,
      storyboard,
      resolution: { state: 'missing' as const, reason, ...evidence },
    })
    // This comes before the pin is looked at, so a pinned item is missing too once its Shot is
    // gone.
    if (!shot) return missing('shot_not_found')

    const approved = shot.takes.get('clip_candidate')
    const take = item.pinned?.take_id ?? approved?.take
    // A pin is binding: if its file can't be found, the item is missing and doesn't fall back to
    // the approved clip.
    const file = item.pinned ? pinned.get(item.pinned.asset_id) : approved?.file
    if (!file) return missing(item.pinned ? 'asset_missing' : 'no_approved_take')
    if (file.archived) return missing('asset_archived')
    // The archived flag serves only the check above and is kept out of the source that callers
    // get.
    const { archived: _isHere, ...source } = file
    // A still has no playing time of its own, so its source takes the planned length of the Shot.
    return {
      item,
      title,
      storyboard,
      resolution: {
        state: 'resolved',
        asset_url: file.url,
        asset_type: file.type,
        media_asset_id: file.asset,
        shot_media_id: take,
        ...evidence,
      },
      source: file.type === 'image' ? { ...source, duration: shot.planned } : source,
    }
  })
}

/** The approved frames that tell most of a Shot, the best first. */
const frameRoles = ['illustration_candidate', 'start_frame', 'end_frame', 'poster_frame']

interface ShotRow extends FoundFile {
  shot: string
  storyboard: string
  label: string | null
  position: number
  planned: number
  take: string | null
  role: string
}

function findShots(ids: readonly string[], { database, userId }: Store): Map<string, FoundShot> {
  // Gives a row for each approved Take, and one row with a null take for a Shot that has none. A
  // Shot used by two items comes back twice, which the map below absorbs.
  const rows = database
    .sql(
      `SELECT shot.id AS shot, shot.parent_id AS storyboard, shot.position, shot.data ->> 'label' AS label, shot.data ->> 'duration' AS planned,
         take.id AS take, take.data ->> 'role' AS role, ${fileColumns}
       FROM json_each(?) AS wanted
         JOIN records AS shot ON shot.id = wanted.value AND shot.kind = 'shot' AND +shot.user_id = ?
         LEFT JOIN records AS take ON take.parent_id = shot.id AND take.kind = 'take'
           AND take.data ->> 'status' = 'approved'
         LEFT JOIN media_assets AS asset ON asset.id = take.data ->> 'media_asset_id'`,
    )
    .all(JSON.stringify(ids), userId) as unknown as ShotRow[]
  const shots = new Map<string, FoundShot>()
  // What isn't named here falls into file, so a column added to the query must be named too unless
  // it belongs to the file.
  for (const { shot, storyboard, label, position, planned, take, role, ...file } of rows) {
    const found = shots.get(shot) ?? {
      title: shotName(label, position),
      storyboard,
      planned,
      takes: new Map(),
    }
    // A Shot without approved Takes still enters the map, with no roles. That is how resolveItems
    // tells "no_approved_take" from "shot_not_found".
    if (take) found.takes.set(role, { take, file })
    shots.set(shot, found)
  }
  return shots
}

function findFiles(ids: readonly string[], { database, userId }: Store): Map<string, FoundFile> {
  // Ids that don't exist or belong to another user are simply absent, and the item is then
  // reported as "asset_missing".
  const rows = database
    .sql(
      `SELECT ${fileColumns} FROM media_assets AS asset
       WHERE asset.id IN (SELECT value FROM json_each(?)) AND +asset.user_id = ?`,
    )
    .all(JSON.stringify(ids), userId) as unknown as FoundFile[]
  return new Map(rows.map((file) => [file.asset, file]))
}
