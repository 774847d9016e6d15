import type { Store, StoredRecord } from '@/cloud/records/store'
import { weave } from '@/frontend/lib/values/moved-items'
import { joinNewShots, type ShotsOfStoryboards, shotsNow } from './join-new-shots'
import { keepNeighbours } from './neighbours'
import { furthestStoryboard, sectionOf, shotsByStoryboard } from './read-storyboards'
import {
  compositionIn,
  editComposition,
  type StoredComposition,
  type StoredSection,
} from './stored-composition'

/**
 * A film grows while it is made. Scenes that had no storyboard when the composition was made join it once each of
 * their Shots has a clip, and so does every Shot that is added to a scene later. Deleted scenes leave it. All else
 * stays as the person has it.
 */
export function keepUpWithScenes(record: StoredRecord, store: Store): StoredRecord {
  const composition = compositionIn(record)
  const now = shotsNow(composition, store)
  const grown = joinNewShots(followScenes(record, now, store), now, store)
  if (grown === composition) return record
  return editComposition(record, { ...grown, ...keepNeighbours(grown) }, store)
}

function followScenes(record: StoredRecord, now: ShotsOfStoryboards, store: Store): StoredComposition {
  const composition = compositionIn(record)
  const scenes = scenesOfMovie(record, store)
  const emptied = emptiedSections(composition, now)
  const finished = finishedScenes(record, emptied, store)
    .filter((scene) => !isTold(scene, composition, store))
    .map((scene) => furthestStoryboard(scene, store))
  const gone = emptied.filter(({ scene_id: id }) => !scenes.includes(id))
  if (finished.length === 0 && gone.length === 0) return composition

  const sections = new Map(
    composition.sections
      .filter((section) => !gone.includes(section))
      .map((section) => [section.scene_id, section]),
  )
  for (const told of finished) sections.set(told.scene.id, sectionOf(told))
  const order = weave(
    composition.sections.map(({ scene_id: id }) => id),
    scenes,
  )
  const storyboards = Object.entries(composition.storyboards).filter(([id]) => store.find('storyboard', id))
  return {
    ...composition,
    sections: order.flatMap((id) => sections.get(id) ?? []),
    storyboards: { ...Object.fromEntries(storyboards), ...shotsByStoryboard(finished) },
    scenes: weave(composition.scenes, scenes),
  }
}

function isTold(scene: StoredRecord, { storyboards }: StoredComposition, store: Store): boolean {
  return store.children('storyboard', scene).some(({ id }) => id in storyboards)
}

/** Those in which no item has its Shot any more. */
function emptiedSections({ sections }: StoredComposition, now: ShotsOfStoryboards): StoredSection[] {
  const left = new Set(Object.values(now).flat())
  return sections.filter(({ items }) => !items.some(({ shot_id: id }) => left.has(id)))
}

function scenesOfMovie({ parentId }: StoredRecord, { database }: Store): string[] {
  return database
    .sql("SELECT id FROM records WHERE parent_id = ? AND kind = 'scene' ORDER BY position")
    .all(parentId)
    .map(({ id }) => id as string)
}

/** Of the scenes that nothing tells, those with a storyboard in which each Shot has an approved clip. */
function finishedScenes(
  record: StoredRecord,
  emptied: readonly StoredSection[],
  store: Store,
): StoredRecord[] {
  const filled = compositionIn(record).sections.flatMap((section) =>
    emptied.includes(section) ? [] : section.scene_id,
  )
  const rows = store.database
    .sql(
      `SELECT DISTINCT scene FROM (
         SELECT scene.id AS scene FROM records AS scene
           JOIN records AS storyboard ON storyboard.parent_id = scene.id AND storyboard.kind = 'storyboard'
           JOIN records AS shot ON shot.parent_id = storyboard.id AND shot.kind = 'shot'
           LEFT JOIN records AS take ON take.parent_id = shot.id AND take.kind = 'take'
             AND take.data ->> 'role' = 'clip_candidate' AND take.data ->> 'status' = 'approved'
         WHERE scene.parent_id = ? AND scene.kind = 'scene' AND scene.id NOT IN (SELECT value FROM json_each(?))
         GROUP BY storyboard.id HAVING count(take.id) = count(*)
       )`,
    )
    .all(record.parentId, JSON.stringify(filled))
  return rows.flatMap(({ scene }) => store.find('scene', scene as string) ?? [])
}
