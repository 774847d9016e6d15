import { sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { firstMention, speaksOf } from '@/cloud/writing/speaks-of'
import { contextReferences, normalizeContext, type SceneContext } from '@/frontend/lib/records/scene'
import { sortedBy } from '@/frontend/lib/values/document-values'
import { scriptForShots } from './scene-script'

const kinds = ['character', 'place', 'item'] as const

/** Those of a universe of whom a text speaks. */
export const spokenOf = (text: string, universe: Pick<StoredRecord, 'id'>, store: Store): StoredRecord[] =>
  kinds
    .flatMap((kind) => store.children(kind, universe))
    .filter((record) => nameOf(record) && speaksOf(text, named(record)))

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
 * plays in one place: the first that the script names, else the first of `places`.
 */
export function noteCast(scene: StoredRecord, store: Store, places: readonly StoredRecord[] = []): void {
  const isNoted = Object.values(normalizeContext(scene.fields.context)).flat().length > 0
  if (isNoted || !scene.universeId) return
  const { text } = scriptForShots(scene, store)
  const spoken = spokenOf(text, { id: scene.universeId }, store)
  const cast = [...sortedBy(spoken, (one) => firstMention(text, named(one)) ?? 0), ...places]
  const [place] = cast.filter(({ kind }) => kind === 'place')
  const context = contextOf(cast.filter((one) => one.kind !== 'place' || one === place))
  store.change(scene, { context })
}

const named = (record: StoredRecord) => ({ kind: record.kind, name: nameOf(record) })
const nameOf = ({ fields }: StoredRecord) => sentText(fields.name)
