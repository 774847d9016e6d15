import { randomUUID } from 'node:crypto'
import { inDigits, meantBy } from '@/cloud/artists/directing/named-shots'
import { plainText } from '@/cloud/artists/pictures/words/find-words'
import { tellingOfShot } from '@/cloud/films/sequence-plans/shot-telling'
import { referencesOf } from '@/cloud/films/shots/shot-request'
import { sceneOfShot, shownShot, siblingsOf } from '@/cloud/films/shots/stored-shots'
import { mostPictures, type WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import { sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { linkTo, nameOf } from '@/cloud/writing/studio-address'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { toReferenceImages } from '@/frontend/lib/making/generations/frame-references'
import { AskBack } from '../ask-back'
import type { Question } from '../question'
import { theOnlyOne } from '../wishes/the-only-one'
import { whoIsMeant } from '../world/who-is-meant'
import { toldOtherwise, writtenFirst } from './told-otherwise'

const ofShot =
  /^(?:(?:this|it|the|its)(?: (?:shot|(?:first |next |new )?(?:frame|still|picture|image)))?|another(?: (?:one|frame|still|picture|image))?)$/i

const ofAll =
  /^(?:(?:all|every|each)(?: (?:of|the|its|my|missing))* (?:shots?|frames)|the (?:missing )?(?:shots|frames))$/

const some = String.raw`(?:(?:all|every|each|this|the|my|its)(?: [a-z\d]+){0,3} )?(?:shots?|frames)(?: #?\d+(?:(?:,| and|, and) \d+)*)?`
/** "The other shots", "shots 2 and 3", "all shots but the last" */
const ofSome = new RegExp(`^${some}(?: (?:of|in|but|except|apart from) .+)?$`)
/** "This shot with rain" */
const otherwise = new RegExp(
  `^(?:this|it|this (?:frame|still|picture|image)|${some})(${toldOtherwise})$`,
  'i',
)

/** A scene's script has panels, and its shots have pictures. */
const alsoShot =
  /^((?:(?:all|every|each|this|the|missing|other|next|first|last) )*)(?:panel|picture(?=s)|image(?=s))(?=s?(?: \d+)?$)/i
const ofSight = /^(?:this|the) (?:scene|sequence|film|movie)$/i

/** "Draw this shot", "draw all shots": next Frames, made by all that is stored of a shot, as its own page makes them. */
export function framesOfShot(
  { what: words, count }: { what: string; count: number },
  question: Question,
  store: Store,
): WaitingPicture[] | undefined {
  const { shot, hasJustNamed, pictures } = question
  const isOther = /^(?:this|it)\b(?! shot)/i.test(words) && (!shot || hasJustNamed || pictures.length > 0)
  if (isOther) return undefined
  const what = shotsInSight(question, store).length > 0 ? words.replace(alsoShot, '$1shot') : words
  if (shot && ofShot.test(what)) return Array.from({ length: count }, () => frameOf(shot, store))
  const [, change] = otherwise.exec(what) ?? []
  if (!change && !ofSome.test(inDigits(plainText(what)))) return undefined
  const [ofScene = '', name = ''] = / (?:of|in) (.+)$/i.exec(what) ?? []
  const scene = sceneNamed(name, question, store)
  const isOfScene = scene || ofSight.test(name)
  if (change && !isOfScene) throw writtenFirst('Shot', change)
  const said = inDigits(plainText(isOfScene ? what.slice(0, -ofScene.length) : what))
  const shots = scene ? shotsOfScene(scene, store) : shotsInSight(question, store)
  if (shots.length === 0) {
    if (scene) {
      throw new AskBack(
        `${linkTo(scene, store)} has no shots yet. Open it and say “Shape this scene into shots”.`,
      )
    }
    if (/ (?:of|in) /.test(said) || !/shot|frame/i.test(what)) return undefined
    throw new AskBack('I see no shots here. Open a scene that has some, and ask me again.')
  }
  const meant = shotsMeant(said, shots, shot, store)
  if (meant.length === 0) {
    throw new AskBack('Which shots do you mean? Say “Draw all shots” or, for example, “Draw shots 1 and 2”.')
  }
  return meant.slice(0, mostPictures).map((one) => frameOf(one, store))
}

const isFrame = ({ fields }: StoredRecord) => fields.role === 'illustration_candidate'

/** Whoever names no single ones wants those that have no picture yet. */
function shotsMeant(
  said: string,
  shots: readonly StoredRecord[],
  open: StoredRecord | undefined,
  store: Store,
): readonly StoredRecord[] {
  const at = shots.findIndex(({ id }) => id === open?.id)
  if (said.endsWith(' next shot')) return shots.slice(at + 1, at + 2)
  const isOthers = / (?:other|remaining) /.test(said)
  if (isOthers || ofAll.test(said)) {
    const wanted = isOthers ? shots.filter((_one, index) => index !== at) : shots
    const bare = wanted.filter((one) => !store.children('take', one).some(isFrame))
    if (bare.length === 0 && / missing /.test(said)) throw new AskBack('All shots have a Frame already.')
    return bare.length > 0 ? bare : wanted
  }
  const { ids } = meantBy(
    said,
    shots.map((one) => ({ ...tellingOfShot(one), proposal_shot_id: one.id })),
  )
  return shots.filter(({ id }) => ids.includes(id))
}

/** Those of the open sequence, or of the scene that is open or was spoken of. */
function shotsInSight(
  { shot, shown, spokenOf }: Pick<Question, 'shot' | 'shown' | 'spokenOf'>,
  store: Store,
): StoredRecord[] {
  if (shot) return siblingsOf(shot, store)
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
  return whoIsMeant(name, { ...question, shown: undefined, spokenOf: undefined }, store, ['scene'])[0]
}

function frameOf(shot: StoredRecord, store: Store): WaitingPicture {
  const scene = sceneOfShot(shot, store)
  const { id: sceneId, universeId, parentId } = scene
  const references = referencesOf(shownShot(shot, store) as unknown as Shot, scene, store)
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
