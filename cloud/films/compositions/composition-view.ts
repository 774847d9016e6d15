/*
 * Builds what a client sees of a composition: its sections with their items, the relations, the
 * readiness and whether the storyboards have drifted away from it. Items are resolved once, and
 * the tree, the relations and the counts share that result. Drift is judged apart from it, by
 * comparing the scenes and shots the composition has noted with those that exist now.
 */
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { CompositionView } from '@/frontend/lib/films/compositions/composition'
import { movedItems } from '@/frontend/lib/values/moved-items'
import { countCheckpoints } from './compile-records'
import { findMissingTakes } from './composition-findings'
import { viewRelations } from './composition-relations'
import { shotsNow } from './join-new-shots'
import { type ResolvedItem, resolveItems } from './resolve-items'
import { compositionIn, itemsOf, type StoredComposition } from './stored-composition'

/** The plan with what each item shows now. */
export function viewComposition(record: StoredRecord, store: Store): CompositionView {
  const composition = compositionIn(record)
  const items = resolveItems(composition, store)
  const relations = viewRelations(composition.relations, items)
  const scenes = namesOfScenes(record, store)
  const drifted = haveScenesMoved(composition, [...scenes.keys()]) || hasDrifted(composition, store)
  const blockers = findMissingTakes(items)
  const resolved = items.filter(({ source }) => source).length
  // Drift or an unsatisfied relation turns a fully resolved plan into needs_review, but doesn't
  // block it. A deleted Shot isn't among the blockers either; it shows in the counts.
  const isWhole = resolved === items.length && !drifted && relations.every(({ satisfied }) => satisfied)
  const checkpoints = countCheckpoints(record, store)
  return {
    composition: {
      id: record.id,
      name: composition.name,
      status: composition.status,
      semantic_version: composition.semantic_version,
    },
    tree: viewSections(composition, items, scenes),
    relations,
    readiness: {
      status: blockers.length > 0 ? 'blocked' : isWhole ? 'ready' : 'needs_review',
      counts: { items: items.length, resolved, missing: items.length - resolved, ambiguous: 0 },
      blockers,
    },
    storyboard_drift: { drifted },
    ...(checkpoints > 0 && { last_checkpoint: { checkpoint_number: checkpoints } }),
  }
}

function viewSections(
  { sections }: StoredComposition,
  items: readonly ResolvedItem[],
  scenes: ReadonlyMap<string, string>,
): CompositionView['tree'] {
  const byId = new Map(items.map((resolved) => [resolved.item.id, resolved]))
  // The scene's present title wins over the stored label, so a renamed scene shows its new name.
  return sections.map(({ id, scene_id, label, items }) => ({
    kind: 'group',
    id,
    group_kind: 'scene',
    label: scenes.get(scene_id) ?? label,
    children: items.map((item) => {
      // Without a resolved counterpart the item falls back on its own label and has no resolution.
      // The ids of its storyboard are given just when one is known.
      const { title = item.label, storyboard, resolution } = byId.get(item.id) ?? {}
      return {
        kind: 'item',
        id: item.id,
        label: title,
        node_revision: item.revision,
        source_kind: 'shot',
        source: {
          shot_label: title,
          ...(storyboard && { scene_id, storyboard_id: storyboard, shot_id: item.shot_id }),
        },
        binding_mode: item.pinned ? 'pinned' : 'follow_approved',
        take_role: 'clip_candidate',
        lane: 'picture',
        resolution,
      }
    }),
  }))
}

/** In the order of the movie. */
export function namesOfScenes({ parentId }: StoredRecord, { database }: Store): Map<string, string> {
  // Scenes lie under the same parent as the composition, hence parentId. The map keeps the order
  // of the rows, and the drift check reads its keys as the scene order.
  const rows = database
    .sql(
      "SELECT id, data ->> 'title' AS title FROM records WHERE parent_id = ? AND kind = 'scene' ORDER BY position",
    )
    .all(parentId) as { id: string; title: string }[]
  return new Map(rows.map(({ id, title }) => [id, title]))
}

/** Whether scenes were moved since, unless the film has their new order. */
function haveScenesMoved({ scenes, sections }: StoredComposition, now: readonly string[]): boolean {
  // Scenes without items are left out of the comparison, so moving an empty one is no drift.
  const playing = sections.filter(({ items }) => items.length > 0).map(({ scene_id: id }) => id)
  const order = now.filter((id) => playing.includes(id))
  // Both must differ. With Dawn moved behind Dusk, a film that plays Dawn, Dusk has drifted; once
  // it plays Dusk, Dawn it hasn't, though the noted order is still the old one.
  return movedItems(scenes, order).length > 0 && movedItems(playing, order).length > 0
}

/** Whether storyboards were changed since, unless the film was brought in line with them. */
function hasDrifted(composition: StoredComposition, store: Store): boolean {
  const now = shotsNow(composition, store)
  return Object.entries(composition.storyboards).some(([id, before]) => {
    // A storyboard that is gone counts as one without Shots.
    const shots = now[id] ?? []
    if (shots.join() === before.join()) return false
    // Joins old and present Shots, so that a deleted one still playing is noticed. If Gate, Lamp
    // became Gate, Key, Lamp, a film playing Gate, Lamp has drifted until Key plays between them.
    const told = new Set([...before, ...shots])
    const playing = itemsOf(composition).flatMap(({ shot_id: shot }) => (told.has(shot) ? shot : []))
    return shots.join() !== playing.join()
  })
}
