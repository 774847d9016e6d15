/*
 * Gathers the records that a scene's description and script name, and turns them into the context
 * for its pictures.
 */
import { contextOf, spokenOf } from '@/cloud/films/scenes/scene-cast'
import type { Store } from '@/cloud/records/store'
import type { SceneContext } from '@/frontend/lib/records/scene'
import type { Question } from '../question'
import { whoIsMeant } from './who-is-meant'

/** Whom and what a scene is about: its shots are drawn after their pictures. */
export function castOfScene(
  { told, script = '' }: { told: string; script?: string },
  { universe, mentioned }: Question,
  store: Store,
): SceneContext {
  const inScript = universe ? spokenOf(script, universe, store) : []
  const meant = whoIsMeant(told, { universe, mentioned }, store, ['character', 'place', 'item'])
  // A record found both ways counts once: the Map keeps its first position, but the value from the
  // script.
  return contextOf([...new Map([...meant, ...inScript].map((one) => [one.id, one])).values()])
}
