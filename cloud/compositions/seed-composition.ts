/*
 * Creates a movie's main composition from its scenes, or returns the one that exists. For each
 * scene it picks one storyboard, counts Shots and approved clips, and refuses if there are no
 * Shots, or if clips are lacking and no draft is allowed. The chosen storyboards are recorded with
 * their Shots beside the sections.
 */
import { randomUUID } from 'node:crypto'
import type { Store, StoredRecord } from '../records/store'
import { Refusal } from '../refusal'
import { shotName } from './resolve-items'
import { findMainComposition, type StoredComposition, type StoredSection } from './stored-composition'

/**
 * What was found for one scene. Without a storyboard that has Shots, storyboard is missing, shots
 * is empty and clips is 0.
 */
interface Told {
  scene: StoredRecord
  storyboard?: StoredRecord
  shots: StoredRecord[]
  /** How many of the Shots have an approved clip. */
  clips: number
}

/** Makes the film's first plan of its storyboards: a section for each scene, an item for each Shot. */
export function seedComposition(movie: StoredRecord, store: Store, allowDraft: boolean): StoredRecord {
  // Comes before all checks, so asking again neither fails nor makes a second plan.
  const existing = findMainComposition(movie, store)
  if (existing) return existing
  const told = store.children('scene', movie).map((scene) => furthestStoryboard(scene, store))
  const shots = told.reduce((sum, scene) => sum + scene.shots.length, 0)
  const clips = told.reduce((sum, scene) => sum + scene.clips, 0)
  // Must be asked apart from the clips: with 0 Shots, 0 < 0 is false and an empty plan would pass
  // as active.
  if (shots === 0) {
    const message = 'There is no Storyboard to create a composition from.'
    throw new Refusal(404, message, { error: 'source_not_found' })
  }
  // With 5 Shots and 4 clips this refuses, or with allowDraft goes on to make a draft.
  if (clips < shots && !allowDraft) {
    const message = 'Some Shots have no approved Clip yet.'
    throw new Refusal(409, message, { error: 'storyboard_not_approved' })
  }
  // Scenes without Shots get a section too, with no items, but no entry in storyboards.
  const composition: StoredComposition = {
    name: 'Main Edit',
    status: clips < shots ? 'draft' : 'active',
    semantic_version: 1,
    sections: told.map(sectionOf),
    relations: [],
    storyboards: Object.fromEntries(
      told.flatMap(({ storyboard, shots }) =>
        storyboard ? [[storyboard.id, shots.map(({ id }) => id)]] : [],
      ),
    ),
  }
  return store.create('composition', { ...composition }, { parent: movie })
}

/** Of several storyboards, the one with most approved clips tells the scene; of equal ones the newest. */
function furthestStoryboard(scene: StoredRecord, store: Store): Told {
  const tellings = store.children('storyboard', scene).map((storyboard): Told => {
    const shots = store.children('shot', storyboard)
    return { scene, storyboard, shots, clips: shots.filter((shot) => hasApprovedClip(shot, store)).length }
  })
  // The number of clips decides, not the share: 3 of 10 wins over 2 of 2. Storyboards without
  // Shots are left out first, so a new empty one can't win a tie at 0.
  const [furthest] = tellings
    .filter(({ shots }) => shots.length > 0)
    .sort((one, other) => other.clips - one.clips || createdAt(other).localeCompare(createdAt(one)))
  return furthest ?? { scene, shots: [], clips: 0 }
}

const createdAt = ({ storyboard }: Told) => storyboard?.createdAt ?? ''

/**
 * A Shot counts once however many approved clips it has, so clips never exceeds the number of
 * Shots.
 */
const hasApprovedClip = (shot: StoredRecord, store: Store) =>
  store
    .children('take', shot)
    .some(({ fields }) => fields.role === 'clip_candidate' && fields.status === 'approved')

const sectionOf = ({ scene, shots }: Told): StoredSection => ({
  id: randomUUID(),
  scene_id: scene.id,
  label: scene.fields.title as string,
  items: shots.map((shot) => ({
    id: randomUUID(),
    revision: 1,
    shot_id: shot.id,
    label: shotName(shot.fields.label, shot.position),
  })),
})
