import { Refusal } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { findMainComposition } from './main-composition'
import { furthestStoryboard, sectionOf, shotsByStoryboard, type Told } from './read-storyboards'
import type { StoredComposition } from './stored-composition'

interface SeedOptions {
  /** Also while Shots have no approved clips. */
  allowDraft?: boolean
  isForLater?: (told: Told) => boolean
}

/**
 * Makes the film's first plan of its storyboards: a section for each scene, an item for each Shot. Scenes that are left
 * for later join it once they are finished.
 */
export function seedComposition(
  movie: StoredRecord,
  store: Store,
  { allowDraft = false, isForLater = () => false }: SeedOptions = {},
): StoredRecord {
  const existing = findMainComposition(movie, store)
  if (existing) return existing
  const told = store.children('scene', movie).map((scene): Told => {
    const now = furthestStoryboard(scene, store)
    return isForLater(now) ? { scene, shots: [], clips: 0 } : now
  })
  const shots = told.reduce((sum, scene) => sum + scene.shots.length, 0)
  const clips = told.reduce((sum, scene) => sum + scene.clips, 0)
  if (shots === 0) {
    const message = 'There is no Storyboard to create a composition from.'
    throw new Refusal(404, message, { error: 'source_not_found' })
  }
  if (clips < shots && !allowDraft) {
    const message = 'Some Shots have no approved Clip yet.'
    throw new Refusal(409, message, { error: 'storyboard_not_approved' })
  }
  const composition: StoredComposition = {
    name: 'Main Edit',
    status: clips < shots ? 'draft' : 'active',
    semantic_version: 1,
    sections: told.map(sectionOf),
    relations: [],
    storyboards: shotsByStoryboard(told),
    scenes: told.map(({ scene }) => scene.id),
  }
  return store.create('composition', { ...composition }, { parent: movie })
}
