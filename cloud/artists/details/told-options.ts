import type { FormOption } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { sentencesOf } from '../talk/sentences'

/** Lore speaks of light, of short days and of a lead on a dog: only a label makes an option of these. */
const ordinaryWords = new Set(['custom', 'general', 'lead', 'light', 'long', 'medium', 'short'])

const otherWords: Record<string, string> = {
  female: 'woman|girl|she',
  male: 'man|boy|he',
}

/**
 * The sentences that say what something is: the first, and those that begin with its name or with "It was …".
 * The others may well speak of somebody else's late husband.
 */
export function tellingSentences(name: string, lore: string): string {
  const names = name.split(/\s+/).filter((word) => /^[\p{L}\p{N}-]{3,}$/u.test(word))
  const subject = new RegExp(
    String.raw`^(?:${['he', 'she', 'it', 'they', 'this', ...names].join('|')})(?!\p{L})`,
    'iu',
  )
  const says = /\b(?:is|was|are|were|remains|became|has been)\b/i
  return sentencesOf(lore)
    .flatMap((sentence, index) => {
      if (index === 0) return [sentence]
      const [word = ''] = subject.exec(sentence) ?? []
      // Of what somebody does, the pronoun alone says who they are.
      return word && says.test(sentence) ? [sentence] : [word]
    })
    .join('\n')
}

/** The option that lore tells in passing. */
export function toldOption(options: readonly FormOption[], text: string): string | undefined {
  return namedOption(
    options.filter(({ value }) => !ordinaryWords.has(value)),
    text,
  )
}

/**
 * The option that a text names first, though not what is known already: "a street of the town".
 * @param shown The words of the form for an option, in every language.
 */
export function namedOption(
  options: readonly FormOption[],
  text: string,
  shown: (label: string) => readonly string[] = () => [],
): string | undefined {
  const found = options
    .map(({ value, label }) => ({ value, at: text.search(wordsOf(value, [label, ...shown(label)])) }))
    .filter(({ at }) => at >= 0)
  return found.sort((a, b) => a.at - b.at)[0]?.value
}

function wordsOf(value: string, labels: readonly string[]): RegExp {
  const names = [value, ...labels].map((name) => name.replace(/[^\p{L}\p{N}]+/gu, '[-_ ]'))
  return new RegExp(
    String.raw`(?<!\p{L}|\S the |\b(?:not|never|no longer)(?: an?)? )(?:${[...names, otherWords[value]].filter(Boolean).join('|')})s?(?!\p{L})`,
    'iu',
  )
}
