import { randomUUID } from 'node:crypto'
import { sceneOfShot, siblingsOf } from '@/cloud/films/shots/stored-shots'
import { mostPictures, type WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import { sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { nameOf } from '@/cloud/writing/studio-address'
import type { Question } from '../question'

const ofShot = /^(?:this|it|the|its)(?: (?:first |next |new )?(?:shot|frame|still|picture|image))?$/i

const ofAll = /^(?:all|every|each|the)(?: (?:of|the|its|my|missing))* (?:shots?|frames)(?: (?:of|in) .+)?$/i

/** "Draw this shot", "draw all shots": next Frames, made by all that is stored of a shot, as its own page makes them. */
export function framesOfShot(
  { what, count }: { what: string; count: number },
  question: Pick<Question, 'shot' | 'shown' | 'spokenOf'>,
  store: Store,
): WaitingPicture[] | undefined {
  const { shot } = question
  if (shot && ofShot.test(what)) return Array.from({ length: count }, () => frameOf(shot, store))
  if (!ofAll.test(what)) return undefined
  const shots = shotsInSight(question, store)
  const bare = shots.filter((one) => store.children('take', one).length === 0)
  const drawn = (bare.length > 0 ? bare : shots).slice(0, mostPictures)
  return drawn.length > 0 ? drawn.map((one) => frameOf(one, store)) : undefined
}

/** Those of the open sequence, or of the scene that is open or was spoken of. */
function shotsInSight(
  { shot, shown, spokenOf }: Pick<Question, 'shot' | 'shown' | 'spokenOf'>,
  store: Store,
): StoredRecord[] {
  if (shot) return siblingsOf(shot, store)
  const scene = [shown, spokenOf].find((record) => record?.kind === 'scene')
  const [sequence] = scene ? store.children('storyboard', scene) : []
  return sequence ? store.children('shot', sequence) : []
}

function frameOf(shot: StoredRecord, store: Store): WaitingPicture {
  const { id: sceneId, universeId, parentId } = sceneOfShot(shot, store)
  const ids = { universe_id: sentText(universeId), project_id: sentText(parentId), shot_id: shot.id }
  return {
    id: randomUUID(),
    prompt: nameOf(shot),
    references: [],
    shot: ids,
    owner: { universeId: ids.universe_id, entityType: 'scene', entityId: sceneId },
    places: { galleries: [] },
  }
}
