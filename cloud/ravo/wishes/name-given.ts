import { tellingWords } from '@/cloud/artists/talk/languages'
import { sentenceEnd } from '@/cloud/artists/talk/sentences'
import { loreOf, nameAndLore } from './read-creation'
import { isWork, nobodysStory, type Wish } from './wish'

const introduced =
  /^(?:(?:let['’]s |i(?:['’]d| would)? )?(?:call|name) (?:it|him|her|them)|(?:it|he|she)(?:['’]s| is) (?:called|named)|(?:his|her|its|the|their) name(?:['’]s| is))\s+/i
/** "Her name is Mara." */
export const introducedName = (text: string) =>
  introduced.test(text) ? text.replace(introduced, '') : undefined

/** What stands before the first capital says nothing of a name: "She's Vera", "Perhaps we go with Vera". */
const beforeName =
  /^[\p{L}’', ]{0,40}?(?:['’]s|\b(?:is|be|yes|no|use|maybe|perhaps|think|say|with|(?:call|name)\s\w+)),?\s(?=(?:the\s)?[“"\p{Lu}])/u
const naming = tellingWords('call name use maybe perhaps think say let go sure well', '', 'en')

function withoutIntroduction(text: string): string {
  const [lead = ''] = beforeName.exec(text.charAt(0).toLowerCase() + text.slice(1)) ?? []
  return [...tellingWords(lead, '', 'en')].every((word) => naming.has(word)) ? text.slice(lead.length) : text
}

const particles = /^(?:the|an?|of|and|in|at|on|from|to|for|de|la|von|van|der)$/i
const noName =
  /^(?:no|nope|never mind|nothing|not|forget|cancel|stop|wait|i|you|your|any\w*|some\w*|whatever|who knows|same|later|after|surprise|yes|ok(?:ay)?|thanks?|thank|help|hello|hi)\b(?! \p{Lu})/u
const question = /^(?:who|what|where|when|why|how|which|is|are|do|does|can|go(?! with)|h*m+)\b/i
const pronoun = /^(?:s?he|it|they|we|this|that)\b/i
const description = /^(?:an?|some\w*|with|(?:s?he|it|they)(?:['’]\w+)?) /i

/** "You choose", "Never mind" */
export const leavesOpen = (text: string) => noName.test(text.charAt(0).toLowerCase() + text.slice(1))

/**
 * What somebody answers to "What is she called?": a name, perhaps with more. Gives nothing for an answer that is none,
 * such as "List my places" or "A fisherman".
 */
export function nameGiven(text: string, isTitle = false): string | undefined {
  if (nobodysStory.test(`${text} `) || question.test(text)) return undefined
  // "A girl named Tilda"
  const [, told, own] = /^(an? .+?),? (?:called|named) (\p{Lu}.*)$/iu.exec(text) ?? []
  if (told && own) return `${own}, ${told}`
  const called = introducedName(text) ?? (isTitle ? text : withoutIntroduction(text))
  // "Name him after my grandfather"
  if (called !== text) return /^\p{Ll}/u.test(called) && leavesOpen(called) ? undefined : called
  if (leavesOpen(text) || (!isTitle && pronoun.test(text))) return undefined
  const { name } = nameAndLore(text, isTitle)
  const words = name.split(/\s+/).filter((word) => word && !particles.test(word))
  if (words.every((word) => /^[\p{Lu}\p{N}“"]/u.test(word))) return text
  // In a hurry, people write a name in small letters, but none of the words that every sentence has.
  const isPlain =
    isTitle || (words.length <= 2 && tellingWords(words.join(' '), '', 'en').size === words.length)
  return isPlain && !description.test(text) ? text : undefined
}

/** "A fisherman" tells of somebody who has no name yet. */
export const isDescription = (text: string) => description.test(text) && !leavesOpen(text)

/** Nothing but a title: "Alone in the dark, about a miner" */
const title = /^[^“",:;(]+?(?=[,:;(]|\s[–—]\s|\sabout\s|[.!]*$)/

/** "Create a character who sings" – "What is she called?" – "Mara, a smith." */
export function withName(wish: Wish, said: string): Wish {
  if (wish.do !== 'create' || wish.name) return wish
  const [first = '', ...others] = said.split(sentenceEnd)
  const { name, lore } = nameAndLore(isWork(wish.kind) ? first.replace(title, '“$&”') : first)
  return {
    ...wish,
    name,
    lore: [wish.lore && loreOf(name, wish.lore), lore, ...others].filter(Boolean).join(' '),
  }
}
