/*
 * Turns scenes and their storyboards into the parts a composition is built of. For each scene one
 * storyboard is chosen, and the result is mapped to a section with its items and to the record of
 * which Shots it had. Seeding and later growth both go through here, so they choose and build
 * alike.
 */
import { randomUUID } from 'node:crypto'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { shotName } from './resolve-items'
import type { StoredComposition, StoredItem, StoredSection } from './stored-composition'

/** A scene as one of its storyboards tells it. */
export interface Told {
  scene: StoredRecord
  storyboard?: StoredRecord
  shots: StoredRecord[]
  /** How many of the Shots have an approved clip. */
  clips: number
}

/** Of several storyboards, the one with most approved clips tells the scene; of equal ones the newest. */
export function furthestStoryboard(scene: StoredRecord, store: Store): Told {
  const tellings = store.children('storyboard', scene).map((storyboard): Told => {
    const shots = store.children('shot', storyboard)
    return { scene, storyboard, shots, clips: shots.filter((shot) => hasApprovedClip(shot, store)).length }
  })
  // Storyboards without Shots never compete. With 2, 5 and 5 approved clips, the newer of the two
  // with 5 wins, even if the first has more Shots.
  const [furthest] = tellings
    .filter(({ shots }) => shots.length > 0)
    .sort((one, other) => other.clips - one.clips || createdAt(other).localeCompare(createdAt(one)))
  // A scene with nothing to tell still yields a Told, which becomes a section without items and
  // adds no storyboard.
  return furthest ?? { scene, shots: [], clips: 0 }
}

const createdAt = ({ storyboard }: Told) => storyboard?.createdAt ?? ''

export const hasApprovedClip = (shot: StoredRecord, store: Store) =>
  store
    .children('take', shot)
    .some(({ fields }) => fields.role === 'clip_candidate' && fields.status === 'approved')

export const sectionOf = ({ scene, shots }: Told): StoredSection => ({
  id: randomUUID(),
  scene_id: scene.id,
  label: scene.fields.title as string,
  items: shots.map(itemOf),
})

/**
 * Each call makes a new id, so two items of the same Shot stay distinct.
 */
export const itemOf = ({ id, fields, position }: StoredRecord): StoredItem => ({
  id: randomUUID(),
  revision: 1,
  shot_id: id,
  label: shotName(fields.label, position),
})

export const shotsByStoryboard = (told: readonly Told[]): StoredComposition['storyboards'] =>
  Object.fromEntries(
    told.flatMap(({ storyboard, shots }) => (storyboard ? [[storyboard.id, shots.map(({ id }) => id)]] : [])),
  )
