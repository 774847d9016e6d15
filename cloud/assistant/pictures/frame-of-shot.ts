/*
 * Makes the waiting pictures for a wish that means the open shot itself, and returns `undefined`
 * for others, so that `wantedPictures` can go on to its next reading.
 */
import { randomUUID } from 'node:crypto'
import type { Store } from '@/cloud/records/store'
import { sceneOfShot } from '@/cloud/storyboards/stored-shots'
import { sentText } from '@/cloud/records/sent-values'
import type { Question } from '../question'
import { nameOf } from '../studio-address'
import type { WaitingPicture } from './waiting-picture'

/**
 * Has to fit the whole wish: "it" and "the next frame" do, "the shot of a well" does not.
 */
const ofShot = /^(?:this|it|the|its)(?: (?:first |next |new )?(?:shot|frame|still|picture|image))?$/i

/** "Draw this shot": its next Frames, made by all that is stored of it, as its own page makes them. */
export function framesOfShot(
  { what, count }: { what: string; count: number },
  { shot }: Pick<Question, 'shot'>,
  store: Store,
): WaitingPicture[] | undefined {
  if (!shot || !ofShot.test(what)) return undefined
  const { id: sceneId, universeId, parentId } = sceneOfShot(shot, store)
  const ids = { universe_id: sentText(universeId), project_id: sentText(parentId), shot_id: shot.id }
  // Each picture gets an id of its own, while they share the ids of the shot. A count of 3 gives
  // three entries alike but for their id.
  return Array.from({ length: count }, () => ({
    id: randomUUID(),
    prompt: nameOf(shot),
    references: [],
    shot: ids,
    owner: { universeId: ids.universe_id, entityType: 'scene', entityId: sceneId },
    places: { galleries: [] },
  }))
}
