/*
 * Lists the sections and items of a composition with their present titles, each section right
 * before its own items, so the list runs in the order of the film.
 */
import type { Store, StoredRecord } from '@/cloud/records/store'
import { namesOfScenes } from '../compositions/composition-view'
import { resolveItems } from '../compositions/resolve-items'
import { compositionIn } from '../compositions/stored-composition'
import type { Named } from './name-marks'

/** Everything that people can speak of, as it is called now. */
export function namesIn(record: StoredRecord, store: Store): Named[] {
  const composition = compositionIn(record)
  const scenes = namesOfScenes(record, store)
  // An item without a resolved title gets an empty one, which markNames passes over.
  const items = new Map(resolveItems(composition, store).map(({ item, title }) => [item.id, title]))
  return composition.sections.flatMap(({ id, scene_id: scene, label, items: inSection }) => [
    { id, title: scenes.get(scene) ?? label, kind: 'section' as const },
    ...inSection.map((item) => ({ id: item.id, title: items.get(item.id) ?? '', kind: 'item' as const })),
  ])
}
