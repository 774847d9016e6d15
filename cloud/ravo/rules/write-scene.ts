/*
 * Writes the panel script of a scene that is either found or created from the request.
 * `sceneMeant` finds one that exists, and `createScene` makes one when the request tells what
 * happens in it or gives it a name. A scene that already has a script ends the rule with a link.
 * Otherwise the text is drafted and stored under the scene's id, and only then is the cast noted,
 * if the scene has nothing noted yet.
 */
import { headline } from '@/cloud/artists/texts/scene-script'
import { sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { draftText } from '@/cloud/writing/draft-text'
import { readWorld, type WorldRecord } from '@/cloud/writing/read-world'
import { linkTo, nameOf, studioAddress } from '@/cloud/writing/studio-address'
import { normalizeContext } from '@/frontend/lib/records/scene'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { AskBack } from '../ask-back'
import type { Hands } from '../hands'
import type { Question } from '../question'
import type { Rule } from '../rule'
import { homeFor } from '../wishes/home-for'
import { readCreation } from '../wishes/read-creation'
import { politely } from '../wishes/read-wishes'
import { theOnlyOne } from '../wishes/the-only-one'
import { castOfScene } from '../world/cast-of-scene'
import { onlyNames } from '../world/only-names'
import { whoIsMeant } from '../world/who-is-meant'
import { holderOf } from './holder-of'

const writing =
  /^(?:write|draft)\s+(?:me\s+)?(?:(?:the|a)\s+script\s+(?:of|for)\s+)?(.+?)(?:\s+for me)?[.!]*$/is
/** "Write the first scene: Mara comes home" */
const newScene =
  /^(?:(?:an?|another|the|my|our)\s+)?(?:(?:first|next|new|opening)\s+)*scene\b\s*((?:[:,]|called|named|titled|where|in which|about)\s*.+)$/is

/**
 * A scene without any story, such as “the next scene”. If none is found for it, the person is
 * asked what happens, provided there is a movie to put it in.
 */
const untold = /^(?:(?:an?|another|the|my|our)\s+)?(?:(?:first|next|new|opening)\s+)*scene$/i

/** Writes the script of a scene that has none, panel by panel. Without a film, there is only the chat to write into. */
export const writeScene: Rule = async (question, hands) => {
  const { store } = hands.call
  const what = writing.exec(question.text.replace(politely, ''))?.[1] ?? ''
  const { universe } = question
  if (!what || !universe) return undefined
  // “Write the first scene: Mara comes home” leaves “the first scene: Mara comes home” in `what`
  // and “: Mara comes home” here. The lead is kept, because `createScene` tells a story from a
  // name by it.
  const told = newScene.exec(what)?.[1]
  if (told && store.children('movie', universe).length === 0) return undefined
  // A told scene is not looked up, so it is created even if others exist.
  const id = hands.decide(() => (told ? undefined : sceneMeant(what, question, store)?.id))
  const scene = store.find('scene', id ?? '') ?? (told && (await createScene(told, question, hands)))
  if (!scene) {
    if (!untold.test(what) || store.children('movie', universe).length === 0) return undefined
    const [hero] = store.children('character', universe)
    throw new AskBack(
      `What happens in it? Say, for example, “Write a scene where ${hero ? nameOf(hero) : 'somebody'} finds an open door”.`,
    )
  }

  // A script of nothing but blanks counts as none. With any other text the rule ends below, before
  // the tool is called that stores a new one.
  const known = hands.decide(() => {
    const { records } = readWorld(universe, store)
    return records.find((record) => record.id === scene.id)?.script.trim() ?? ''
  })
  const address = `${studioAddress(scene, store)}/write`
  if (known) {
    return {
      content: `${linkTo(scene, store)} has [its script](${address}) already, and I don’t write over it. “Write with Ravo” changes it there.`,
    }
  }
  const story = sentText(scene.fields.description) || nameOf(scene)
  const { content, context } = hands.decide(() => {
    const script = draftText(story, { universe, systemPrompt: inPanels }, store)
    // One entry in any list of the context is enough to leave it as it is: `context` becomes false
    // and the update is skipped.
    const isNoted = Object.values(normalizeContext(scene.fields.context)).flat().length > 0
    return { content: script, context: !isNoted && castOfScene({ told: story, script }, question, store) }
  })
  const holder = holderOf(scene, store)
  await hands.use('write_scene_script', { ...holder, scene_id: scene.id, content }, 'Write the script')
  if (context) await hands.ask('update_scene', { ...holder, id: scene.id, title: nameOf(scene), context })
  const count = parsePanelScript(content).length
  return {
    content: `I wrote [a script of ${count} panels](${address}) for ${linkTo(scene, store)}. Change there what you like; then say “Shape this scene into shots”.`,
  }
}

/**
 * The headings matter beyond the look of the text: the answer counts its panels with
 * `parsePanelScript`, so both must agree on the format.
 */
const inPanels = 'Write blocks of "# Panel N: Title", each with "Duration: Ns".'

/** "It" is the open scene; on the page of a film, the first one that still waits for its script. */
function sceneMeant(what: string, question: Question, store: Store): StoredRecord | undefined {
  const { shown, universe } = question
  if (/^(?:it|this|that|(?:this|that|the) (?:scene|script))$/i.test(what)) {
    if (shown?.kind === 'scene') return shown
    if (!universe || (shown && !['movie', 'universe'].includes(shown.kind))) return undefined
    // On the page of a movie, only its own scenes are in sight. On the page of the universe, or
    // with nothing open, all scenes of the universe are.
    const isInSight = ({ kind, parentId }: WorldRecord) =>
      kind === 'scene' && (shown?.kind !== 'movie' || parentId === shown.id)
    const scenes = readWorld(universe, store).records.filter(isInSight)
    return store.find('scene', scenes.find(({ script }) => !script.trim())?.id ?? '')
  }
  // `spokenOf` is left out, so that a scene from the earlier talk doesn't stand in for one named
  // here.
  const named = whoIsMeant(what, { ...question, spokenOf: undefined }, store, ['scene'])
  if (named.length === 1 && onlyNames(what, named)) return named[0]
  // The result can be of another kind, such as a movie, and then no scene was meant.
  const only = theOnlyOne(what, question, store)
  return only?.kind === 'scene' ? only : undefined
}

/** Named by what happens in it, unless the person gives it a name. */
async function createScene(
  told: string,
  question: Question,
  hands: Hands,
): Promise<StoredRecord | undefined> {
  // “: Mara comes home” becomes “Mara comes home”. It differs from `told`, so it is a story: the
  // name stays empty, the description is “Mara comes home.” and the title comes from `headline`.
  // “called The Door” stays unchanged and is read by `readCreation` as a name.
  const story = told.replace(/^(?:[:,]|where|in which|about)\s*/i, '')
  const [wish] = story === told ? (readCreation(`create a scene ${told}`) ?? []) : []
  const { name, lore } = wish?.do === 'create' ? wish : { name: '', lore: `${story}.` }
  const fields = { title: name || headline(story), description: lore }
  const home = hands.decide(() => homeFor('scene', question, hands.call.store))
  const { id } = await hands.use('create_scene', { ...fields, ...home }, `Create scene “${fields.title}”`)
  return hands.call.store.find('scene', sentText(id))
}
