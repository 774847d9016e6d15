/*
 * Gathers the media of a movie in passes over Takes, linked files, final cuts and extracted
 * sounds. The passes of movieMedia share one map by asset id, and whichever adds a file first
 * decides what it is shown for, so their order is part of the result. The queries below return
 * rows of shown_assets with extra columns on them, which become assets and then timeline entries.
 * Names are told apart at the end, once the whole list is known.
 */
import { assetFromRow, findAssetByUrl, type StoredAsset } from '@/cloud/media/stored-assets'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import type { TimelineMedia, TimelineMediaMetadata } from '@/frontend/lib/films/cut-document/cut-types'
import type { PreviewMediaResult } from '@/frontend/lib/films/cut-document/preview-media'
import type { TakeReview } from '@/frontend/lib/films/shots/shot'
import { shotName } from '../compositions/resolve-items'
import { missingMedia } from './missing-media'
import { previewOf } from './preview-job'

/** What a file is shown for. */
interface Source {
  type: string
  id: string
  /** Says more than the file's name. */
  title?: string
  /**
   * Set for Takes alone, where null stands for a Take without a review. The other passes leave it
   * out.
   */
  review?: TakeReview | null
}

/** All that the Cuts of a movie can use, each file once: for the first of the places that show it. */
export function movieMedia(project: StoredRecord, store: Store): TimelineMedia[] {
  // A Map keeps the order of insertion, so the passes below also set the order of the list and
  // with it the numbering in tellApart.
  const found = new Map<string, TimelineMedia>()
  const add = (asset: StoredAsset, source: Source) => {
    const isPlayable = ['video', 'audio', 'image'].includes(asset.summary.type)
    if (isPlayable && !found.has(asset.id)) found.set(asset.id, timelineMedia(asset, source, project))
  }
  // Takes go first: a file that is both a Take and linked to a scene keeps the name of its Shot
  // and its review, which the later passes don't know.
  for (const row of takesOf(project, store)) {
    const review = JSON.parse(row.review as string) as TakeReview | null
    const title = row.type === 'video' ? shotName(row.label, row.place as number) : undefined
    add(assetFromRow(row), { type: 'scene', id: row.scene as string, title, review })
  }
  for (const row of shownBy(ownersOf(project, store), store)) {
    const kind = row.owner_kind as string
    // Movies and books both count as the project. Other kinds of owner keep their own name as the
    // source type.
    const type = kind === 'movie' || kind === 'book' ? 'project' : kind
    add(assetFromRow(row), { type, id: row.owner_id as string })
  }
  for (const finalCut of store.children('finalCut', project)) {
    const film = findAssetByUrl(store, finalCut.fields.file_url as string)
    if (film) add(film, { type: 'final-cut', id: finalCut.id })
  }
  // Has to follow the other passes, since it looks for sounds taken out of what they found. The
  // keys are copied before anything is added, so sounds of these sounds are not looked for.
  for (const row of extractedFrom([...found.keys()], store)) {
    add(assetFromRow(row), { type: 'extracted', id: row.parent_id as string })
  }
  // Missing media come last and stay outside the numbering.
  return [...tellApart([...found.values()]), ...missingMedia(project, store)]
}

/** By id: what the media of a new Cut are called. */
export const mediaNames = (project: StoredRecord, store: Store) =>
  new Map(movieMedia(project, store).map(({ id, sourceName = '' }) => [id, sourceName]))

/** Numbers what would be called alike, such as several clips of one Shot. */
function tellApart(media: readonly TimelineMedia[]): TimelineMedia[] {
  // Counts the original names. Three entries called “Gate” become “Gate”, “Gate (2)” and “Gate
  // (3)”; the first keeps its name.
  const counts = new Map<string, number>()
  return media.map((entry) => {
    const { sourceName = '' } = entry
    const count = (counts.get(sourceName) ?? 0) + 1
    counts.set(sourceName, count)
    return count > 1 ? { ...entry, sourceName: `${sourceName} (${count})` } : entry
  })
}

function timelineMedia(asset: StoredAsset, source: Source, project: StoredRecord): TimelineMedia {
  const { id, url, name, size, summary, parentId } = asset
  const preview = previewOf(asset)
  // Wherever else it is filed, only as such can it be deleted in the editor.
  const isSoundOfFilm = summary.source === 'extracted' && summary.type === 'audio'
  // The length stored with the asset wins over the one measured for its preview, and 0 stands for
  // a length that neither knows.
  return {
    id,
    assetId: id,
    type: summary.type as TimelineMedia['type'],
    url,
    duration: summary.duration ?? preview?.duration ?? 0,
    size,
    sourceType: isSoundOfFilm ? 'extracted' : source.type,
    sourceId: isSoundOfFilm ? (parentId ?? source.id) : source.id,
    sourceName: source.title ?? name,
    universeId: project.universeId ?? undefined,
    projectId: project.id,
    createdAt: summary.created_at,
    updatedAt: summary.created_at,
    metadata: {
      ...(summary.thumbnail_url && { thumbnailUrl: summary.thumbnail_url }),
      ...(source.review && {
        takeReview: {
          decision: source.review.decision,
          source_range: source.review.source_range ?? undefined,
        },
      }),
      ...(preview && previewMetadata(preview)),
    },
  }
}

/**
 * Takes the length out, as the entry itself carries it, and renames the status. The version goes
 * along only where there are keyframes.
 */
function previewMetadata({
  status,
  duration: _duration,
  ...made
}: PreviewMediaResult): TimelineMediaMetadata {
  return { ...made, preprocessingStatus: status, ...(made.keyframes && { keyframeVersion: 2 }) }
}

function takesOf(project: StoredRecord, { database, userId }: Store): Fields[] {
  // A Take without a review comes back as the text “null”, which movieMedia parses to null. Takes
  // whose asset is missing, archived or another user's drop out through the joins and conditions.
  return database
    .sql(
      `SELECT shown_assets.*, scene.id AS scene, shot.position AS place, shot.data ->> 'label' AS label,
         ifnull(take.data -> '$.quality_review', 'null') AS review
       FROM records AS scene
         JOIN records AS board ON board.parent_id = scene.id AND board.kind = 'storyboard'
         JOIN records AS shot ON shot.parent_id = board.id AND shot.kind = 'shot'
         JOIN records AS take ON take.parent_id = shot.id AND take.kind = 'take'
         JOIN shown_assets ON shown_assets.id = take.data ->> 'media_asset_id'
       WHERE scene.parent_id = ? AND scene.kind = 'scene' AND shown_assets.user_id = ? AND NOT archived
       ORDER BY scene.position, board.position, shot.position, take.position`,
    )
    .all(project.id, userId)
}

/** The movie, its scenes, whoever and whatever appears in it, and its universe. */
function ownersOf(project: StoredRecord, store: Store): string[] {
  const scenes = store.children('scene', project)
  // The context of a movie or scene holds lists under various keys. Values that are no lists are
  // skipped, and empty entries fall out with the filter below.
  const cast = [project, ...scenes].flatMap(({ fields }) => {
    const lists = Object.values((fields.context ?? {}) as Record<string, unknown>)
    return lists.flatMap((list) => (Array.isArray(list) ? (list as ({ id?: string } | null)[]) : []))
  })
  const ids = [project.id, ...scenes.map(({ id }) => id), ...cast.map((entity) => entity?.id)]
  // The order counts: a file linked to both movie and universe is shown for the movie, which
  // stands first. The filter drops a universe or entity without an id.
  return [...new Set([...ids, project.universeId])].filter((id) => typeof id === 'string')
}

function shownBy(owners: readonly string[], { database, userId }: Store): Fields[] {
  // The key of json_each is the index in the list, so rows come in the order of the owners. CROSS
  // JOIN keeps SQLite from reordering the tables, so it starts from these few owners.
  return database
    .sql(
      `SELECT shown_assets.*, owner.id AS owner_id, owner.kind AS owner_kind FROM json_each(?) AS wanted
         CROSS JOIN records AS owner ON owner.id = wanted.value
         CROSS JOIN media_links ON owner_id = owner.id
         CROSS JOIN shown_assets ON serial = asset
       WHERE shown_assets.user_id = ? AND NOT archived ORDER BY wanted.key, field, media_links.position`,
    )
    .all(JSON.stringify(owners), userId)
}

function extractedFrom(films: readonly string[], { database, userId }: Store): Fields[] {
  return database
    .sql(
      `SELECT * FROM shown_assets WHERE user_id = ? AND source = 'extracted' AND type = 'audio' AND NOT archived
         AND parent_id IN (SELECT value FROM json_each(?)) ORDER BY serial`,
    )
    .all(userId, JSON.stringify(films))
}
