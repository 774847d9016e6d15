/*
 * Answers two questions about the prose of one chapter by measuring its script. The first finds
 * the longest stretch without speech and the longest sentence; the second lists words that could
 * go, each shown before and after, and leaves the script as it is. Both get their chapter from
 * `chapterOf`, which the comic answers use as well, so a change to its choice reaches them too.
 */
import { sentencesOf } from '@/cloud/artists/talk/sentences'
import type { WorldRecord } from '@/cloud/writing/read-world'
import { linkTo } from '@/cloud/writing/studio-address'
import { toldOf } from '@/cloud/writing/told-of-world'
import { countWords } from '@/frontend/lib/language/counts'
import { inLines } from '../world/tell-about'
import { partsOf } from './next-steps'
import { type Asked, prompt, promptsAbout } from './studio-prompt'

export const prosePrompts = promptsAbout(
  ['book', 'chapter'],
  [
    prompt('Where does this chapter lose momentum?', 'counted', slowestPart),
    prompt('Tighten this without changing its voice', 'drafted', tightened),
  ],
)

/** The open chapter; of a book, the last one with words. */
export const chapterOf = (asked: Asked): WorldRecord | undefined =>
  asked.about.kind === 'chapter' ? asked.about : partsOf(asked).findLast(({ script }) => script.trim())

/**
 * One quotation mark anywhere makes the whole paragraph count as spoken.
 */
const isSpoken = (text: string) => /[“"„«]/.test(text)

/** The longest stretch in which nobody speaks, and the longest sentence. */
function slowestPart(asked: Asked) {
  const { about, store } = asked
  const chapter = chapterOf(asked)
  // Blank lines part the paragraphs, and headings that start with `#` are left out of every count
  // below.
  const paragraphs = (chapter?.script ?? '')
    .split(/\n\s*\n/)
    .filter((text) => text.trim() && !text.startsWith('#'))
  if (!chapter || paragraphs.length < 2)
    return { content: `There is too little written in ${linkTo(chapter ?? about, store)} to lose momentum.` }
  // A spoken paragraph opens a new, empty stretch and isn't added to it; silent ones join the
  // latest. Speech, silence, silence, speech, silence gives one stretch of two paragraphs and one
  // of one. The first paragraph opens a stretch in any case, so there is one to add to.
  const stretches = paragraphs.reduce<string[][]>((found, text) => {
    if (isSpoken(text) || found.length === 0) found.push([])
    if (!isSpoken(text)) found.at(-1)?.push(text)
    return found
  }, [])
  const longest =
    stretches.toSorted((one, other) => countWords(other.join(' ')) - countWords(one.join(' ')))[0] ?? []
  // The longest by characters; its words are counted only for the answer.
  const sentence =
    paragraphs.flatMap(sentencesOf).toSorted((one, other) => other.length - one.length)[0] ?? ''
  const words = countWords(longest.join(' '))
  // If somebody speaks in every paragraph, all stretches are empty, and the first line is dropped.
  const lines = [
    words > 0 &&
      `The longest stretch in which nobody speaks has ${words} of ${countWords(paragraphs.join(' '))} words. It begins with “${opening(longest[0])}”.`,
    `The longest sentence has ${countWords(sentence)} words: “${opening(sentence)}”.`,
  ].filter((line): line is string => Boolean(line))
  return { content: `In ${linkTo(chapter, store)}:\n\n${inLines(lines)}` }
}

const opening = (text = '') => {
  const words = text.trim().split(/\s+/)
  // Up to nine words are shown whole. From ten on, the first eight and an ellipsis stand for the
  // sentence.
  return words.length > 9 ? `${words.slice(0, 8).join(' ')} …` : words.join(' ')
}

/** Words that a sentence hardly misses. */
const fillers =
  /(?<=\s)(?:very|really|quite|rather|somewhat|actually|basically|simply|suddenly|totally|completely|just) (?=\p{Ll})|(?<=\s)in order (?=to )/giu

function tightened(asked: Asked) {
  const { store, about } = asked
  const chapter = chapterOf(asked)
  if (!chapter?.script.trim())
    return { content: `Nothing is written in ${linkTo(chapter ?? about, store)} yet.` }
  // The copy has its fields emptied, so that the sentences come from the script and not from the
  // chapter's other details.
  const changed = toldOf({ ...chapter, fields: {} }).flatMap(({ text }) => {
    // A filler goes only after white space and before a lowercase letter, which leaves the first
    // word of the text alone: “She was very tired.” becomes “She was tired.” Of “in order to” only
    // “to” stays. Sentences that don't change are not listed.
    const shorter = text.replace(fillers, '')
    return shorter === text ? [] : [`“${text}” → “${shorter}”`]
  })
  if (changed.length === 0) {
    return {
      content: `I found no word in ${linkTo(chapter, store)} that its sentences wouldn’t miss. What is left to cut is yours to choose: whole sentences, not words.`,
    }
  }
  // Shows five sentences at most, in the order of the text.
  return {
    content: `These words of ${linkTo(chapter, store)} can go, and its voice stays:\n\n${inLines(changed.slice(0, 5))}`,
  }
}
