/*
 * Rewords a text with fixed word lists and sentence moves, without asking a model. Key words in
 * the instruction pick the way, tried in order: shorter, longer, spelling, then plainer or richer
 * words, so "short but vivid" shortens. All results pass through `tidy`, which lets the steps
 * before it leave double blanks or lower-case beginnings behind. Chance comes only from the
 * `random` of the facts.
 */
import { capital, type Facts, pick } from './request'

/** Fillers that a text reads better without. */
const fillers = /\b(very|really|quite|just|actually|basically|somewhat|rather|simply|in order)\s+/gi

const plainer: readonly (readonly [RegExp, string])[] = [
  [/\bcommence[sd]?\b/g, 'begins'],
  [/\butilize[sd]?\b/g, 'uses'],
  [/\bhowever\b/gi, 'but'],
  [/\bin addition\b/gi, 'also'],
  [/\bwalked\b/g, 'went'],
  [/\bpossesses\b/g, 'has'],
  [/\bobserves\b/g, 'sees'],
  [/\bresides\b/g, 'lives'],
]

/**
 * Each pair works on what the pairs above it have left. No replacement holds a later word as a
 * whole: "dark" turns into "lightless", which `\blight\b` passes over.
 */
const richer: readonly (readonly [RegExp, string])[] = [
  [/\bwalks\b/g, 'makes her way'],
  [/\bsays\b/g, 'murmurs'],
  [/\blooks\b/g, 'gazes'],
  [/\bbig\b/g, 'towering'],
  [/\bold\b/g, 'time-worn'],
  [/\bdark\b/g, 'lightless'],
  [/\bquiet\b/g, 'hushed'],
  [/\bwalked\b/g, 'wandered'],
  [/\bsaw\b/g, 'caught sight of'],
  [/\bwent\b/g, 'drew on'],
  [/\blight\b/g, 'glow'],
  [/\bhouse\b/g, 'house at the bend'],
  [/\bsmall\b/g, 'slight'],
  [/\bcold\b/g, 'biting'],
]

const details = [
  'The air smells of rain and lamp oil.',
  'Somewhere close by, a shutter knocks against its frame.',
  'For a moment nobody moves.',
  'The light catches on the edge of things and stays there.',
  'What is left unsaid weighs more than the rest.',
] as const

/** Says the same in other words, as far as the instruction asks for it. */
export function reworded(text: string, instruction: string, { random }: Facts): string {
  const wish = instruction.toLowerCase()
  // Blanks stay with the sentence before them, so joining restores the text. A text of nothing but
  // marks has no match and counts as one sentence.
  const sentences = text.match(/[^.!?\n]+[.!?]*["”]?\s*/g) ?? [text]
  if (/short|concise|trim|cut|summar|brief/.test(wish)) {
    const kept = sentences.slice(0, Math.max(1, Math.ceil(sentences.length / 2))).join('')
    return tidy(kept.replace(fillers, ''))
  }
  if (/long|expand|detail|elaborate|vivid|extend|describe/.test(wish)) {
    // Only sentences with an even index get a detail. Steps of two through five details repeat
    // none before the sixth: from 1 come 1, 3, 0, 2, 4.
    const from = Math.floor(random() * details.length)
    return tidy(
      sentences
        .map((sentence, index) =>
          index % 2 ? sentence : `${sentence.trim()} ${details[(from + index) % details.length]} `,
        )
        .join(''),
    )
  }
  if (/grammar|spell|correct|proofread|fix/.test(wish)) return tidy(text)
  const changes = /simpl|plain|clear|easy/.test(wish) ? plainer : richer
  const changed = changes.reduce(
    (result, [word, other]) => result.replace(word, other),
    text.replace(fillers, ''),
  )
  if (changed !== text) return tidy(changed)
  // Nothing to exchange: the last thought comes first.
  if (sentences.length > 1) return tidy([...sentences.slice(-1), ' ', ...sentences.slice(0, -1)].join(''))
  return tidy(
    `${pick(random, ['Now', 'Here', 'Once more'])}, ${text.slice(0, 1).toLowerCase()}${text.slice(1)}`,
  )
}

/** One blank between words, capitals at the start of sentences, a full stop at the end. */
function tidy(text: string): string {
  const spaced = text
    .trim()
    .replace(/[ \t]+/g, ' ')
    .replace(/ ([,.;:!?])/g, '$1')
  const capitals = spaced.replace(
    /(^|[.!?]\s+)(\p{Ll})/gu,
    (_, before: string, letter: string) => before + capital(letter),
  )
  // A single word, such as a name, gets no full stop.
  return /[\p{L}\p{N}]$/u.test(capitals) && capitals.includes(' ') ? `${capitals}.` : capitals
}
