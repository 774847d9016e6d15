/*
 * Brings a stored composition up to date with the scenes of its movie. It collects finished scenes
 * to add and sections of deleted scenes to drop, weaves both into one order and stores the result
 * as a single edit. If there is neither, the record comes back untouched and its version doesn't
 * rise.
 */
import type { Store, StoredRecord } from '../records/store'
import { weave } from './moved-items'
import { keepNeighbours } from './neighbours'
import { furthestStoryboard, sectionOf, shotsByStoryboard } from './read-storyboards'
import { resolveItems } from './resolve-items'
import {
  compositionIn,
  editComposition,
  type StoredComposition,
  type StoredSection,
} from './stored-composition'

/**
 * A film grows while it is made. Scenes that had no storyboard when the composition was made join it once each of
 * their Shots has a clip, and deleted scenes leave it. All else stays as the person has it.
 */
export function keepUpWithScenes(record: StoredRecord, store: Store): StoredRecord {
  const composition = compositionIn(record)
  const scenes = scenesOfMovie(record, store)
  // A scene counts as told once one of its storyboards is listed in the composition. A section
  // that has since been emptied is therefore not filled again.
  const finished = finishedScenes(record, store)
    .filter((scene) => !isTold(scene, composition, store))
    .map((scene) => furthestStoryboard(scene, store))
  // Items are only resolved if the scene of some section is gone.
  const gone = composition.sections.some(({ scene_id: id }) => !scenes.includes(id))
    ? emptiedSections(composition, scenes, store)
    : []
  if (finished.length === 0 && gone.length === 0) return record

  const sections = new Map(
    composition.sections
      .filter((section) => !gone.includes(section))
      .map((section) => [section.scene_id, section]),
  )
  // Keyed by scene, so a finished scene takes the place of its empty section instead of standing
  // twice.
  for (const told of finished) sections.set(told.scene.id, sectionOf(told))
  const order = weave(
    composition.sections.map(({ scene_id: id }) => id),
    scenes,
  )
  // Ids in the order that have no section, such as scenes still unfinished, drop out here.
  const plan = keepNeighbours({ ...composition, sections: order.flatMap((id) => sections.get(id) ?? []) })
  // Storyboards that no longer exist are forgotten, and those of the added scenes are noted, which
  // keeps isTold right on the next call.
  const storyboards = Object.entries(composition.storyboards).filter(([id]) => store.find('storyboard', id))
  return editComposition(
    record,
    { ...plan, storyboards: { ...Object.fromEntries(storyboards), ...shotsByStoryboard(finished) } },
    store,
  )
}

function isTold(scene: StoredRecord, { storyboards }: StoredComposition, store: Store): boolean {
  return store.children('storyboard', scene).some(({ id }) => id in storyboards)
}

/** Those of deleted scenes, unless Shots of other scenes were moved there. */
function emptiedSections(
  composition: StoredComposition,
  scenes: readonly string[],
  store: Store,
): StoredSection[] {
  // Holds the items whose Shot can still be found. One of them is enough to keep the section of a
  // deleted scene; a section without items goes.
  const left = new Set(
    resolveItems(composition, store)
      .filter(({ resolution }) => resolution.reason !== 'shot_not_found')
      .map(({ item }) => item),
  )
  return composition.sections.filter(
    ({ scene_id: id, items }) => !scenes.includes(id) && !items.some((item) => left.has(item)),
  )
}

function scenesOfMovie({ parentId }: StoredRecord, { database }: Store): string[] {
  return database
    .sql("SELECT id FROM records WHERE parent_id = ? AND kind = 'scene' ORDER BY position")
    .all(parentId)
    .map(({ id }) => id as string)
}

/** Of the scenes without items, those with a storyboard in which each Shot has an approved clip. */
function finishedScenes(record: StoredRecord, store: Store): StoredRecord[] {
  const filled = compositionIn(record).sections.flatMap(({ scene_id: id, items }) =>
    items.length > 0 ? [id] : [],
  )
  // The LEFT JOIN keeps a Shot without an approved clip as a row with no take, which
  // count(take.id) skips and count(*) counts. Three Shots with two, one and no approved clips give
  // 4 rows but 3 takes, so the storyboard isn't finished. Storyboards without Shots yield no rows.
  // DISTINCT is needed as several storyboards of a scene may be complete.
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
