import { sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { contextReferences, normalizeContext, type SceneContext } from '@/frontend/lib/records/scene'
import { scriptForShots } from './scene-script'

const kinds = ['character', 'place', 'item'] as const

/** Those of a universe of whom a text speaks. */
export const spokenOf = (text: string, universe: Pick<StoredRecord, 'id'>, store: Store): StoredRecord[] =>
  kinds
    .flatMap((kind) => store.children(kind, universe))
    .filter((record) => nameOf(record) && speaksOf(text, { kind: record.kind, name: nameOf(record) }))

/** What a scene notes of whom and what it shows. */
export function contextOf(cast: readonly StoredRecord[]): SceneContext {
  const listed = (kind: string) =>
    cast.filter((one) => one.kind === kind).map((one) => ({ id: one.id, name: nameOf(one) }))
  return contextReferences({
    characters: listed('character'),
    places: listed('place'),
    items: listed('item'),
  })
}

/**
 * Notes of whom a scene's script speaks, unless somebody has noted anybody: its Shots show them as they are known. It
 * plays in one place, which is the first of `places` where the script names none.
 */
export function noteCast(scene: StoredRecord, store: Store, places: readonly StoredRecord[] = []): void {
  const isNoted = Object.values(normalizeContext(scene.fields.context)).flat().length > 0
  if (isNoted || !scene.universeId) return
  const cast = [...spokenOf(scriptForShots(scene, store).text, { id: scene.universeId }, store), ...places]
  const [place] = cast.filter(({ kind }) => kind === 'place')
  const context = contextOf(cast.filter((one) => one.kind !== 'place' || one === place))
  store.change(scene, { context })
}

const nameOf = ({ fields }: StoredRecord) => sentText(fields.name)
