import type { Store, StoredRecord } from '@/cloud/records/store'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { nameOf } from '@/cloud/writing/studio-address'
import { contextReferences, type SceneContext } from '@/frontend/lib/records/scene'
import type { Question } from '../question'
import { whoIsMeant } from './who-is-meant'

const kinds = ['character', 'place', 'item']

/** Whom and what a scene is about: its shots are drawn after their pictures. */
export function castOfScene(
  { told, script = '' }: { told: string; script?: string },
  { universe, mentioned }: Question,
  store: Store,
): SceneContext {
  const inScript = kinds
    .flatMap((kind) => (script && universe ? store.children(kind, universe) : []))
    .filter((record) => speaksOf(script, { kind: record.kind, name: nameOf(record) }))
  const cast = [
    ...new Map(
      [...whoIsMeant(told, { universe, mentioned }, store, kinds), ...inScript].map((one) => [one.id, one]),
    ).values(),
  ]
  const listed = (kind: string) => cast.filter((one) => one.kind === kind).map(referenceTo)
  return contextReferences({
    characters: listed('character'),
    places: listed('place'),
    items: listed('item'),
  })
}

const referenceTo = (record: StoredRecord) => ({ id: record.id, name: nameOf(record) })
