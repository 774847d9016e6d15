/*
 * Turns words about shots into pictures that wait to be drawn. The shots come from a scene that
 * the words name, or else from what is open or was spoken of. Each becomes a DrawnPart,
 * chosenParts picks among them, and drawParts calls draw on the chosen ones; only then does
 * frameOf gather prompt, references and owner. With no shots in reach the result is undefined, and
 * wantedPictures goes on to the panels of a comic.
 */
import { randomUUID } from 'node:crypto'
import { tellingOfShot } from '@/cloud/films/sequence-plans/shot-telling'
import { referencesOf } from '@/cloud/films/shots/shot-request'
import { sceneOfShot, shownShot, shownTake, siblingsOf } from '@/cloud/films/shots/stored-shots'
import type { WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import { sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { linkTo, nameOf } from '@/cloud/writing/studio-address'
import type { Shot, ShotMedia } from '@/frontend/lib/films/shots/shot'
import { hasFrame } from '@/frontend/lib/films/takes/representative-media'
import { toReferenceImages } from '@/frontend/lib/making/generations/frame-references'
import { AskBack } from '../ask-back'
import type { Question } from '../question'
import { theOnlyOne } from '../wishes/the-only-one'
import { whoIsMeant } from '../world/who-is-meant'
import { chosenParts, type DrawnPart, drawParts } from './chosen-parts'

const ofSight = /^(?:this|the) (?:scene|sequence|film|movie)$/i

/** "Draw this shot", "draw all shots": next Frames, made by all that is stored of a shot, as its own page makes them. */
export function framesOfShot(
  { what, count }: { what: string; count: number },
  question: Question,
  store: Store,
): WaitingPicture[] | undefined {
  // “All shots of the first scene” gives “ of the first scene” and “the first scene”. Without the
  // word shot or frame, both stay empty.
  const [ofScene = '', name = ''] =
    (/\b(?:shots?|frames?)\b/i.test(what) && / (?:of|in) (.+)$/i.exec(what)) || []
  const scene = sceneNamed(name, question, store)
  const shots = scene ? shotsOfScene(scene, store) : shotsInSight(question, store)
  if (scene && shots.length === 0) {
    throw new AskBack(
      `${linkTo(scene, store)} has no shots yet. Open it and say “Shape this scene into shots”.`,
    )
  }
  if (shots.length === 0) return undefined
  const parts = shots.map((shot): DrawnPart => {
    const { label, direction, purpose } = tellingOfShot(shot)
    const media = store.children('take', shot).map(shownTake) as unknown as ShotMedia[]
    return {
      label,
      told: `${purpose} ${direction}`,
      hasPicture: hasFrame({ media }),
      draw: () => frameOf(shot, store),
    }
  })
  // Where no listed shot is open, findIndex gives -1 and parts[-1] is undefined, so no part counts
  // as open.
  const open = parts[shots.findIndex(({ id }) => id === question.shot?.id)]
  // Both conditions need a name, so the cut never has length 0, which would leave no words at all.
  // Where no scene answers to the end of “shot 2 in the rain”, it stays, and chosenParts asks for
  // it to be written first.
  const said = scene || ofSight.test(name) ? what.slice(0, -ofScene.length) : what
  const chosen = chosenParts(said, { kind: 'Shot', parts, open }, question)
  return chosen && drawParts(chosen, count)
}

/** Those of the open sequence, or of the scene that is open or was spoken of. */
function shotsInSight(
  { shot, shown, spokenOf }: Pick<Question, 'shot' | 'shown' | 'spokenOf'>,
  store: Store,
): StoredRecord[] {
  if (shot) return siblingsOf(shot, store)
  // An open scene wins over one that was only spoken of.
  const scene = [shown, spokenOf].find((record) => record?.kind === 'scene')
  return scene ? shotsOfScene(scene, store) : []
}

function shotsOfScene(scene: StoredRecord, store: Store): StoredRecord[] {
  const [sequence] = store.children('storyboard', scene)
  return sequence ? store.children('shot', sequence) : []
}

/** "The first scene" or "The Crossing", whichever is open. */
function sceneNamed(name: string, question: Question, store: Store): StoredRecord | undefined {
  if (!name || ofSight.test(name)) return undefined
  const counted = theOnlyOne(name, question, store)
  if (counted?.kind === 'scene') return counted
  // Without shown and spokenOf, the search has to go by the name and not by what is open.
  return whoIsMeant(name, { ...question, shown: undefined, spokenOf: undefined }, store, ['scene'])[0]
}

function frameOf(shot: StoredRecord, store: Store): WaitingPicture {
  const scene = sceneOfShot(shot, store)
  const { id: sceneId, universeId, parentId } = scene
  const references = referencesOf(shownShot(shot, store) as unknown as Shot, scene, store)
  // The shot_id is what whereTheyGo finds these pictures by, as they name no gallery.
  const ids = { universe_id: sentText(universeId), project_id: sentText(parentId), shot_id: shot.id }
  return {
    id: randomUUID(),
    prompt: nameOf(shot),
    references: toReferenceImages(references).map(({ imageUrl }) => imageUrl),
    shot: ids,
    owner: { universeId: ids.universe_id, entityType: 'scene', entityId: sceneId },
    places: { galleries: [] },
  }
}
