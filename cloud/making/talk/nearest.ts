import { sharedWords, tellingWords } from './languages'
import type { Memory } from './memory'
import { isNumber, wantsNumber } from './questions'

/** The memories that share words with a question, those with the rarest words first. What is far behind is left out. */
export function nearest<Told extends Pick<Memory, 'text' | 'of'>>(
  memories: readonly Told[],
  question: string,
  wanted: ReadonlySet<string>,
): Told[] {
  const words = memories.map(({ text }) => tellingWords(text))
  // A word that stands only within others, as "lamp" in "lamplight", is in none of them, and not infinitely rare.
  const rarity = (word: string) =>
    Math.log(1 + memories.length / Math.max(1, words.filter((others) => others.has(word)).length))
  const found = memories
    .map((memory, index) => {
      const shared = sharedWords(wanted, words[index] ?? new Set())
      const isCounted = wantsNumber(question) && isNumber(memory.text)
      const nearness = shared.reduce((sum, word) => sum + rarity(word), 0)
      return { memory, nearness: nearness * (isCounted ? 2 : 1) * (memory.of === 'world' ? 0.9 : 1) }
    })
    .filter(({ nearness }) => nearness > 0)
    .sort((a, b) => b.nearness - a.nearness)
  const least = (found[0]?.nearness ?? 0) / 2
  return found.filter(({ nearness }) => nearness > least).map(({ memory }) => memory)
}
