/*
 * Answers the prompts about a scene, either by counting what the store holds or by letting the
 * hands make, plan or measure something. The work builds up in steps: a script, then a sequence
 * with shots, then a plan or a measurement. A handler that finds an earlier step undone mostly
 * replies with the sentence to say next; planning without any sequence goes straight to making the
 * shots. The handlers find their sequence through shared lookups, so the open shot decides which
 * one is meant where a scene has several.
 */
import { approvedScript } from '@/cloud/films/scenes/scene-script'
import { sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import type { WorldRecord } from '@/cloud/writing/read-world'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { ofKind } from '@/cloud/writing/story-facts'
import { linkTo } from '@/cloud/writing/studio-address'
import { newSequenceName } from '@/frontend/lib/films/storyboards/sequence-names'
import { formatSecondsTenth } from '@/frontend/lib/films/storyboards/sequence-timing'
import { normalizeContext } from '@/frontend/lib/records/scene'
import { AskBack } from '../ask-back'
import { analysePacing } from '../directing/analyse-pacing'
import { inWords } from '../in-words'
import { holderOf } from '../rules/holder-of'
import { inLines } from '../world/tell-about'
import { suggestDirection } from './of-shot'
import { type Asked, prompt, promptsAbout } from './studio-prompt'

export const scenePrompts = promptsAbout(
  ['scene'],
  [
    prompt('Shape this scene into shots', 'drafted', shapeIntoShots),
    prompt('What is missing from this scene?', 'counted', whatIsMissing),
    prompt('Suggest a stronger opening shot', 'drafted', openingShot),
    prompt('Plan the sequence from the script', 'drafted', planSequence),
    prompt('Where is the pacing off?', 'card', analyseSequence),
    prompt('Which shots are missing coverage?', 'counted', missingCoverage),
  ],
)

const sequencesOf = ({ about, store }: Asked) => store.children('storyboard', about)

/** The sequence that is open; on the page of a scene, its first one. */
function openSequence(asked: Asked): StoredRecord | undefined {
  const { question, store } = asked
  // A shot's parent is its sequence. The result is undefined when the scene has no sequence
  // either, so each caller checks it before reading shots.
  return store.find('storyboard', question.shot?.parentId ?? '') ?? sequencesOf(asked)[0]
}

const noScript = ({ about, store }: Asked) => ({
  content: `${linkTo(about, store)} has no script yet. Write it first, panel by panel; then I make shots of it.`,
})

async function shapeIntoShots(asked: Asked) {
  const { about, hands, store } = asked
  if (!about.script.trim()) return noScript(asked)
  // A sequence without shots doesn't count as telling the scene. If there are only such ones, a
  // new sequence is made.
  const known = sequencesOf(asked).find((sequence) => store.children('shot', sequence).length > 0)
  // An empty id means “make one”. The same id picks the intro further down, so the reply says
  // whether the shots were there before or are new.
  const id = hands.decide(() => known?.id ?? '')
  const holder = holderOf(about, store)
  const made = id
    ? { id }
    : await hands.use(
        'create_storyboard',
        { ...holder, scene_id: about.id, name: newSequenceName(0) },
        'Make shots of the script',
      )
  // The id is looked up again in both cases, because the shots are read from the stored sequence
  // and not from what the hands return.
  const sequence = store.find('storyboard', sentText(made.id))
  if (!sequence) throw new AskBack('The sequence is gone already.')
  const shots = store.children('shot', sequence)
  const lines = shots.map(
    ({ fields }, at) =>
      `${at + 1}. ${sentText(fields.label) || 'Untitled'}, ${formatSecondsTenth(Number(fields.duration))}`,
  )
  const intro = id
    ? `${linkTo(sequence, store)} tells this scene already:`
    : `I made ${shots.length === 1 ? 'one shot' : `${shots.length} shots`} of the script, in ${linkTo(sequence, store)}:`
  return { content: `${intro}\n\n${lines.slice(0, 12).join('\n')}` }
}

function whatIsMissing(asked: Asked) {
  const { about, world, store } = asked
  // The context holds references in groups. They are flattened into one list, and an id that no
  // record of the world has drops out, because an empty array adds nothing in flatMap.
  const listed = Object.values(normalizeContext(about.fields.context))
    .flat()
    .flatMap(({ id }) => world.records.find((record) => record.id === id) ?? [])
  // With an empty script nothing is called absent. Otherwise each record of the scene would be
  // listed, on top of the line that says there is no script.
  const absent = about.script ? listed.filter((record) => !isNamedIn(about.script, record)) : []
  // The look into listed compares objects and not ids, so it counts on ofKind handing out the very
  // records that world.records holds.
  const unlisted = ofKind(world, 'character').filter(
    (one) => isNamedIn(about.script, one) && !listed.includes(one),
  )
  const shots = sequencesOf(asked).flatMap((sequence) => store.children('shot', sequence))
  const unfilmed = shots.filter((shot) => !hasClip(shot, asked))
  // Links six records at most, while the count beside them stays whole: with 8 of 10 shots
  // unfilmed, the line says “8 of 10” and links six.
  const links = (records: readonly (WorldRecord | StoredRecord)[]) =>
    inWords(records.slice(0, 6).map((one) => linkTo(one, store)))
  // A line that doesn't apply turns into a falsy value and is filtered out. If none is left, the
  // reply says that nothing is missing.
  const lines = [
    !about.script.trim() && 'A script: nothing is written yet.',
    absent.length > 0 && `Belongs to the scene, but not in the script: ${links(absent)}.`,
    unlisted.length > 0 && `In the script, but not among who belongs to the scene: ${links(unlisted)}.`,
    about.script.trim() && shots.length === 0 && 'Shots: say “Shape this scene into shots”.',
    unfilmed.length > 0 &&
      `${unfilmed.length} of ${shots.length} shots ${unfilmed.length === 1 ? 'has' : 'have'} no clip: ${links(unfilmed)}.`,
  ].filter((line): line is string => Boolean(line))
  return {
    content:
      lines.length > 0
        ? inLines(lines)
        : `Nothing that I could count: ${linkTo(about, store)} has its script, its people, its shots and their clips.`,
  }
}

/** "The lamp" is The Hundredth Lamp, as long as a scene has only one. */
const isNamedIn = (script: string, record: WorldRecord) =>
  speaksOf(script, record) ||
  (record.kind !== 'character' &&
    script.toLowerCase().includes((record.name.split(/\s+/).at(-1) ?? '').toLowerCase()))

/**
 * A candidate is enough, it needn't be chosen; only a rejected one doesn't count. Both
 * whatIsMissing and missingCoverage ask here, so their numbers agree.
 */
const hasClip = (shot: StoredRecord, { store }: Asked) =>
  store
    .children('take', shot)
    .some(({ fields }) => fields.role === 'clip_candidate' && fields.status !== 'rejected')

function openingShot(asked: Asked) {
  const sequence = openSequence(asked)
  const [shot] = sequence ? asked.store.children('shot', sequence) : []
  // No sequence and an empty sequence end up here alike. The script decides which step is named:
  // making shots, or writing first.
  if (!shot)
    return asked.about.script.trim()
      ? { content: 'The scene has no shots yet. Say “Shape this scene into shots” first.' }
      : noScript(asked)
  return suggestDirection(shot, asked.store)
}

async function planSequence(asked: Asked) {
  const { about, hands, store } = asked
  const sequence = openSequence(asked)
  // This makes the shots and ends there. The plan itself takes a second request, once there is a
  // sequence to plan.
  if (!sequence) return shapeIntoShots(asked)
  const scene = store.find('scene', about.id)
  // Checked before the hands are used, so that no plan is begun for a script that nobody has
  // approved.
  if (scene && !approvedScript(scene, store)) {
    return {
      content: `A plan follows the approved script, and ${linkTo(about, store)} has none yet. Approve a version of it, and ask me again.`,
    }
  }
  await hands.use(
    'plan_sequence',
    { ...holderOf(about, store), storyboard_id: sequence.id },
    'Plan the sequence',
  )
  return {
    content: `The plan for ${linkTo(sequence, store)} is ready. Open “Review Sequence plan” there; nothing changes before you apply it.`,
  }
}

async function analyseSequence(asked: Asked) {
  const { hands, store } = asked
  const sequence = openSequence(asked)
  if (!sequence || store.children('shot', sequence).length === 0) return noShots
  const step = { type: 'get', entity: 'ravo_sequence_analysis', label: 'Measure the sequence' }
  // The measuring is handed over as a function, for the step to run. Its numbers travel as the
  // data of the step; the reply only says that it was done.
  await hands.step(step, () => ({ message: 'Measured the sequence', data: analysePacing(sequence, store) }))
  return { content: `I measured ${linkTo(sequence, store)}. Nothing was changed.` }
}

const noShots = { content: 'There are no shots here yet. Say “Shape this scene into shots” first.' }

function missingCoverage(asked: Asked) {
  const { store } = asked
  const sequence = openSequence(asked)
  const shots = sequence ? store.children('shot', sequence) : []
  const without = shots.filter((shot) => !hasClip(shot, asked))
  // This has to come before the next check: without shots the list of those without a clip is
  // empty too, and the reply would claim that every shot has one.
  if (!sequence || shots.length === 0) return noShots
  if (without.length === 0) return { content: `Every shot of ${linkTo(sequence, store)} has a clip.` }
  // The number is the place in the whole sequence, not in this list. If the second and fifth shots
  // have no clip, they are called Shot 2 and Shot 5.
  const lines = without.map((shot) => `Shot ${shots.indexOf(shot) + 1}: ${linkTo(shot, store)}`)
  return {
    content: `${without.length} of ${shots.length} shots ${without.length === 1 ? 'has' : 'have'} no clip yet:\n\n${inLines(lines)}`,
  }
}
