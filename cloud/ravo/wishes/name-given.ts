import { sentenceEnd } from '@/cloud/artists/talk/sentences'
import { loreOf, nameAndLore } from './read-creation'
import { nobodysStory, type Wish } from './wish'

const introduced =
  /^(?:(?:let['’]s )?(?:call|name) (?:it|him|her|them)|(?:it|he|she)(?:['’]s| is) (?:called|named)|(?:his|her|its|the) name is)\s+/i
/** "Her name is Mara." */
export const introducedName = (text: string) =>
  introduced.test(text) ? text.replace(introduced, '') : undefined

const particles = /^(?:the|an?|of|and|in|at|on|from|to|for|de|la|von|van|der)$/i
const noName =
  /^(?:no|nope|never mind|nothing|not|forget|cancel|stop|wait|i|you|your|any\w*|some\w*|whatever|later|yes|ok(?:ay)?|thanks?|thank|help|hello|hi)\b(?! \p{Lu})/u

/** "You choose", "Never mind" */
export const leavesOpen = (text: string) => noName.test(text.charAt(0).toLowerCase() + text.slice(1))

/**
 * What somebody answers to "What is she called?": a name, perhaps with more. Gives nothing for an answer that is none,
 * such as "List my places".
 */
export function nameGiven(text: string): string | undefined {
  const called = introducedName(text)
  if (called) return called
  if (leavesOpen(text) || nobodysStory.test(text)) return undefined
  const [name = ''] = text.split(/[,:;]|\s[–—-]\s|[.!](?=\s|$)/)
  const words = name.split(/\s+/).filter((word) => word && !particles.test(word))
  const isTitle = words.every((word) => /^[\p{Lu}\p{N}“"]/u.test(word))
  return isTitle || words.length <= 2 ? text : undefined
}

/** "Create a character who sings" – "What is she called?" – "Mara, a smith." */
export function withName(wish: Wish, said: string): Wish {
  if (wish.do !== 'create' || wish.name) return wish
  const [first = '', ...others] = said.split(sentenceEnd)
  const { name, lore } = nameAndLore(first)
  return {
    ...wish,
    name,
    lore: [wish.lore && loreOf(name, wish.lore), lore, ...others].filter(Boolean).join(' '),
  }
}
