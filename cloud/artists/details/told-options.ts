import type { LanguageCode } from '@/frontend/lib/language/languages'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { FormOption } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { sentencesOf } from '../talk/sentences'

/** The words of the form in the languages that a text may be written in. */
export type FormLanguages = ReadonlyMap<LanguageCode, StudioCopy>

/** Lore speaks of light, of short days and of a lead on a dog: only a label makes an option of these. */
const ordinaryWords = new Set(['custom', 'general', 'lead', 'light', 'long', 'medium', 'short'])

/** What people write in place of "female" and "male". */
const otherWords: Record<string, Record<LanguageCode, string>> = {
  female: {
    en: 'woman girl she',
    de: 'frau mädchen sie',
    fr: 'femme fille elle',
    es: 'mujer chica niña ella',
    it: 'donna ragazza bambina lei',
    pt: 'mulher menina ela',
    ja: '女 彼女',
  },
  male: {
    en: 'man boy he',
    de: 'mann herr er',
    fr: 'homme garçon il',
    es: 'hombre chico niño él',
    it: 'uomo ragazzo bambino lui',
    pt: 'homem menino ele',
    ja: '男 少年 彼',
  },
}

const pronouns =
  'he|she|it|they|this|er|sie|es|das|il|elle|ce|c’est|él|ella|lui|lei|questo|ele|ela|isto|彼女|彼|これ|それ|ここ'
/** Spanish, Italian and Portuguese sentences begin with these, without a pronoun. */
const beginnings = 'era|fue|está|è|fu|é|foi'
const says = new RegExp(
  String.raw`(?<!\p{L})(?:is|was|are|were|remains|became|has been|ist|war|sind|waren|bleibt|wurde|est|était|sont|reste|es|son|sono|são|${beginnings})(?!\p{L})|(?:です|でした|だ|だった|である|いる|いた)[。.]`,
  'iu',
)

/**
 * The sentences that say what something is: the first, and those that begin with its name or with "It was …".
 * The others may well speak of somebody else's late husband.
 */
export function tellingSentences(name: string, lore: string): string {
  const names = name.split(/\s+/).filter((word) => /^[\p{L}\p{N}-]{3,}$/u.test(word))
  const subject = new RegExp(
    String.raw`^(?:${[pronouns, beginnings, ...names].join('|')})(?!\p{Script=Latin})`,
    'iu',
  )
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
export function toldOption(
  options: readonly FormOption[],
  text: string,
  languages: FormLanguages,
): string | undefined {
  return namedOption(
    options.filter(({ value }) => !ordinaryWords.has(value)),
    text,
    languages,
  )
}

/** The option that a text names first, though not what is known already: "a street of the town". */
export function namedOption(
  options: readonly FormOption[],
  text: string,
  languages: FormLanguages,
): string | undefined {
  const found = options
    .map((option) => ({ value: option.value, at: text.search(wordsOf(option, languages)) }))
    .filter(({ at }) => at >= 0)
  return found.sort((a, b) => a.at - b.at)[0]?.value
}

/** "Seine Frau" is somebody else, and what "non è distrutta" stands. */
const others = 'not|never|no longer|nicht|nie|keine?|seine?|pas|jamais|sa|no|nunca|su|non|mai|sua|não'

function wordsOf({ value, label }: FormOption, languages: FormLanguages): RegExp {
  const shown = [...languages].flatMap(([language, copy]) => [
    // "Abandonado" is the form's word, and a mill is "abandonada".
    copy(label).replace(/[ao]$/, '[aeio]'),
    ...(otherWords[value]?.[language].split(' ') ?? []),
  ])
  const names = [value, label, ...shown].map((name) => name.replace(/[^\p{L}\p{N}[\]]+/gu, '[-_ ]'))
  return new RegExp(
    String.raw`(?<!\p{Script=Latin}|\S the |(?<!\p{L})(?:${others})(?: \p{L}{1,4})? )(?:${names.join('|')})(?:e[mnrs]?|[ns])?(?!\p{Script=Latin})`,
    'iu',
  )
}
