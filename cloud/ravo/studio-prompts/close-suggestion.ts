import { sharedWords, tellingWords } from '@/cloud/artists/talk/languages'

const inWords = (text: string) => tellingWords(text, '', 'en')

const question = /^(?:who|what|where|when|why|how|which|is|are|does|do|did|has|have)\b/i
const asksForAdvice = /^(?:suggest|propose|recommend|show|tell|give|find|list|describe|check|summari[sz]e)\b/i
const isAsking = (text: string) => question.test(text) || asksForAdvice.test(text)

/** Words that say how somebody asks, or what is open anyway. */
const usual = inWords(
  `suggest propose recommend show tell give find list describe check write draft idea help need wait change new different across another short brief summary paragraph sentence slow wrong around other character
    person someone world universe place item movie film story scene sequence script shot edit chapter book page panel selected here one`,
)

/** What people say in place of a suggestion's own words. */
const otherWords: readonly (readonly [said: RegExp, word: string])[] = [
  [/n['’]t\b/gi, ' not'],
  [/\b(?:lacks?|misse?s?|without|(?:has|have) no|still needs?)\b/gi, 'missing'],
  [/\b(?:better|strong)\b/gi, 'stronger'],
  [/\banother scene\b/gi, 'next scene'],
  [/\bearlier\b/gi, 'before'],
  [/\bunused\b/gi, 'not used'],
  [/\btalks?\b/gi, 'speaks'],
  [/\bmovements?\b/gi, 'move'],
  [/\b(?:fits?|suits?)\b/gi, 'match'],
  [/\bapprove\b/gi, 'approval'],
  [/\bsummari[sz]e\b/gi, 'summary'],
]

const keysOf = (text: string) =>
  new Set(
    [...inWords(otherWords.reduce((words, [said, word]) => words.replace(said, word), text))].filter(
      (word) => !usual.has(word),
    ),
  )

const firstWord = (text: string) => /^\p{L}+/u.exec(text)?.[0].toLowerCase()

/** The suggestion that a message puts in slightly other words: "Where would a cut help?" It may add one word of its own. */
export function closeSuggestion(text: string, suggestions: readonly string[]): string | undefined {
  if (text.length > 120) return undefined
  const said = keysOf(text)
  const close = suggestions.flatMap((suggestion) => {
    const keys = keysOf(suggestion)
    const shared = sharedWords(said, keys).length
    const isHalf = shared * 2 === keys.size && firstWord(text) === firstWord(suggestion)
    const isClose = (isHalf || shared * 2 > keys.size) && said.size - shared <= (shared > 1 ? 1 : 0)
    // Nobody who asks something gives an order, nor the other way round.
    const isAlike = isAsking(suggestion) ? isAsking(text) : !question.test(text)
    return isClose && isAlike && shared > 0 ? { suggestion, shared } : []
  })
  return close.toSorted((one, other) => other.shared - one.shared)[0]?.suggestion
}
