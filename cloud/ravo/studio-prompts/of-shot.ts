/*
 * Answers the prompts about the open shot in three ways. Suggestions are picked from the technique
 * catalogue and only worded as a reply; a direction that is already named goes to proposeFor with
 * the hands; and the question about matching compares the shot with its neighbours. Each prompt
 * gets its shot from openShot, which asks back when none is open. suggestDirection takes the shot
 * as an argument instead, so a scene can use it for its first shot.
 */
import type { ShotTelling } from '@/cloud/artists/directing/planned-shot'
import { hash } from '@/cloud/artists/random'
import { tellingOfShot } from '@/cloud/films/sequence-plans/shot-telling'
import { type Technique, techniques } from '@/cloud/films/shots/technique-catalogue'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { linkTo, titleInWords } from '@/cloud/writing/studio-address'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { AskBack } from '../ask-back'
import { proposeFor } from '../directing/direct-selected-shot'
import type { Reply } from '../rule'
import { inLines } from '../world/tell-about'
import { type Asked, prompt } from './studio-prompt'

/**
 * The last pattern captures the direction up to “Use the canonical” or, without that, to the end
 * of the message. It arrives as the first of the words.
 */
export const shotPrompts = [
  prompt('What would make this shot stronger?', 'drafted', ({ question, store }) =>
    suggestDirection(openShot(question), store),
  ),
  prompt('Suggest a camera move for this shot', 'drafted', ({ question, store }) =>
    suggestDirection(openShot(question), store, 'camera_movement'),
  ),
  prompt(
    'Help me direct this Shot. Inspect its purpose and cinematic intent, then propose reviewable changes.',
    'drafted',
    ({ question, store }) => suggestDirection(openShot(question), store),
  ),
  prompt('Does this shot match the ones around it?', 'counted', matchesOthers),
  prompt(/^Preview a Slow Push for this Shot/, 'card', ({ question, hands }) =>
    proposeFor(openShot(question), 'Slow push', hands),
  ),
  prompt(
    /^Prepare a review-only directing proposal[\s\S]*?\nProposed direction:\n([\s\S]*?)(?:\n\nUse the canonical|$)/,
    'card',
    ({ question, hands, words: [direction = ''] }) => proposeFor(openShot(question), direction, hands),
  ),
]

function openShot({ shot }: { shot?: StoredRecord }): StoredRecord {
  if (!shot) throw new AskBack('Open a shot first, so that I know which one you mean.')
  return shot
}

/** What a moment calls for, by the words that tell it. */
const fitting: readonly (readonly [RegExp, readonly string[]])[] = [
  [/\b(?:alone|lonely|empty|left|leaves?|gone|small)\b/i, ['pull_back', 'high_angle']],
  [/\b(?:threat|power|above|tower|tall|menac|dark|stands)\w*\b/i, ['low_angle', 'slow_push']],
  [/\b(?:thinks?|counts?|remembers?|looks?|listens?|waits?|says?)\b/i, ['slow_push', 'locked_frame']],
  [/\b(?:runs?|walks?|follows?|climbs?|chases?|turns?)\b/i, ['tracking_follow', 'handheld_urgency']],
  [/\b(?:wrong|strange|dream|dizzy|shadow|mad)\b/i, ['dutch_angle', 'dolly_zoom']],
]

/** Three directions, worded so that the chat offers them for review. */
export function suggestDirection(shot: StoredRecord, store: Store, kind?: string): Reply {
  const {
    notes = '',
    label = '',
    movement_intent: movement,
    camera_intent: camera,
  } = shot.fields as unknown as Shot
  // Leaves out what the shot already does, by the key of its movement path or its angle. Each
  // comparison first makes sure that the technique has such a part; otherwise a technique without
  // an angle would equal a shot without one and be dropped.
  const isUsed = ({ direction }: Technique) =>
    (direction.movement && direction.movement.path?.key === movement?.path?.key) ||
    (direction.angle && direction.angle.key === camera?.angle?.key)
  // Only camera techniques for the direct layer are offered. A kind narrows them further, as the
  // prompt for a camera move does.
  const possible = techniques.filter(
    (one) =>
      one.applicable_layers.includes('direct') &&
      one.kind.startsWith('camera_') &&
      (!kind || one.kind === kind) &&
      !isUsed(one),
  )
  // Label and notes are tested together, and several rows may fit. “Ren walks alone” without notes
  // fits the first and the fourth row, so it wants pull_back, high_angle, tracking_follow and
  // handheld_urgency, in that order.
  const wanted = fitting.flatMap(([words, slugs]) => (words.test(`${label}. ${notes}`) ? slugs : []))
  // The shot's id decides where the rest of the list begins, so shots that fit no words needn't
  // all get the same three. With 7 techniques and a hash of 16 it begins at index 2 and wraps
  // around. The maximum avoids a remainder by zero when nothing is possible.
  const begin = hash(shot.id) % Math.max(1, possible.length)
  const others = [...possible.slice(begin), ...possible.slice(0, begin)]
  // What the words call for comes first, and the turned list fills up to three. The set keeps the
  // first place of a technique, so one that was wanted isn't offered again when the list reaches
  // it.
  const chosen = [
    ...new Set([...wanted.flatMap((slug) => possible.find((one) => one.slug === slug) ?? []), ...others]),
  ].slice(0, 3)
  // Shots are counted from one, by their place among the children of the same parent.
  const number = store.children('shot', { id: shot.parentId ?? '' }).findIndex(({ id }) => id === shot.id) + 1
  const lines = chosen.map(({ name, common_effects: [effect] }) => `**${name}:** ${effect?.statement ?? ''}`)
  const names = chosen.map(({ name }) => name.toLowerCase())
  const title = titleInWords(shot)
  return {
    content: `For Shot ${number}: “${title}”\n\n${inLines(lines)}\n\nChoose a direction: ${names.slice(0, -1).join(', ')}, or ${names.at(-1)}.`,
  }
}

const lengthOf = ({ intended_duration: seconds }: ShotTelling) => seconds ?? 0

function matchesOthers({ question, store }: Asked) {
  const shot = openShot(question)
  const shots = store.children('shot', { id: shot.parentId ?? '' })
  const at = shots.findIndex(({ id }) => id === shot.id)
  // The first and the last shot have one neighbour each: reading past an end of the array gives
  // undefined, which the filter removes.
  const neighbours = [shots[at - 1], shots[at + 1]].filter((one): one is StoredRecord => Boolean(one))
  if (neighbours.length === 0)
    return { content: 'It is the only shot of its sequence, so there is nothing to match yet.' }
  const own = tellingOfShot(shot)
  // Each neighbour is compared on its own. Equal framing is reported, but so is different light,
  // and either only where both shots have it set. For length, 9 s beside 4 s is reported and 8 s
  // isn't, as it must be more than double; a shot that is much shorter than its neighbour goes
  // unmentioned.
  const lines = neighbours.flatMap((other) => {
    const theirs = tellingOfShot(other)
    const name = linkTo(other, store)
    return [
      own.framing &&
        own.framing === theirs.framing &&
        `${name} is framed the same. Side by side they look like one shot with a jump; change one of them.`,
      own.lighting &&
        theirs.lighting &&
        own.lighting !== theirs.lighting &&
        `The light differs from ${name}: here “${own.lighting}”, there “${theirs.lighting}”.`,
      lengthOf(own) > lengthOf(theirs) * 2 &&
        `It lasts ${lengthOf(own)} s, more than twice as long as ${name} with ${lengthOf(theirs)} s.`,
    ].filter((line): line is string => Boolean(line))
  })
  return {
    content:
      lines.length > 0
        ? inLines(lines)
        : `Yes: framing, light and length go together with ${neighbours.map((one) => linkTo(one, store)).join(' and ')}, as far as they are set.`,
  }
}
