import { mayShareWords, sharedWords, tellingWords } from './languages'
import type { Memory } from './memory'
import { isNumber, wantsNumber } from './questions'

const nothing: ReadonlySet<string> = new Set()

/** The memories that share words with a question, those with the rarest words first. What is far behind is left out. */
export function nearest<Told extends Pick<Memory, 'text' | 'of'>>(
  memories: readonly Told[],
  question: string,
  wanted: ReadonlySet<string>,
): Told[] {
  const mayShare = mayShareWords(wanted)
  const words = memories.map(({ text }) => (mayShare(text) ? tellingWords(text) : nothing))
  // A word that stands only within others, as "lamp" in "lamplight", is in none of them, and not infinitely rare.
  const rarities = new Map(
    [...wanted].map((word) => {
      const holders = words.filter((others) => others.has(word)).length
      return [word, Math.log(1 + memories.length / Math.max(1, holders))]
    }),
  )
  const found = memories
    .map((memory, index) => {
      const shared = sharedWords(wanted, words[index] ?? nothing)
      const isCounted = wantsNumber(question) && isNumber(memory.text)
      const nearness = shared.reduce((sum, word) => sum + (rarities.get(word) ?? 0), 0)
      return { memory, nearness: nearness * (isCounted ? 2 : 1) * (memory.of === 'world' ? 0.9 : 1) }
    })
    .filter(({ nearness }) => nearness > 0)
    .sort((a, b) => b.nearness - a.nearness)
  const least = (found[0]?.nearness ?? 0) / 2
  return found.filter(({ nearness }) => nearness > least).map(({ memory }) => memory)
}
