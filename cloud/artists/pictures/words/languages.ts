/** The languages of a vocabulary, in the order in which it lists their words. */
export const languages = ['en', 'de', 'fr', 'es', 'it', 'pt', 'ja'] as const

export type Language = (typeof languages)[number]

/** Small words that tell a language, but no picture. */
const smallWords: Partial<Record<Language, string>> = {
  en: 'a an the of in on at with and or as his her its their is are was by from to under over near behind who that wearing it she he up out into for grade inside outside beside between above below along across around through before after during beyond onto upon within toward towards against',
  de: 'ein eine einen einem einer eines der die das den dem des und oder mit im in am an auf vor unter uber bei von vom zu zum ist sind er sie es hat wir nicht auch neben hinter durch gegen zwischen nach',
  fr: 'un une le la les des du de d l et ou dans sur avec sous au aux en est sont il elle qui son sa ses pres devant derriere vers entre pendant contre',
  es: 'un una unos unas el la los las del de y o en con sobre al bajo que esta estan su sus junto por detras hacia entre durante contra',
  it: 'un una uno il lo la l i gli le di del della dei delle e o in nel nella con su sul sulla sotto al alla che sono suo sua dietro accanto verso tra fra durante contro',
  pt: 'um uma uns umas o a os as do da das de e ou em no na nos nas com sobre ao sob que esta estao seu sua num numa entre durante contra',
}

const told = Object.entries(smallWords).map(([language, words]) => ({
  language: language as Language,
  words: new Set(words.split(' ')),
}))

const small = new Set(told.flatMap(({ words }) => [...words]))

/** Articles, prepositions and the like, in any language: where they stand, one part of a sentence ends. */
export const isSmallWord = (word: string): boolean => small.has(word)

/** Those that a plain sentence may be written in; all when it doesn't tell. */
export function languagesOf(sentence: string): readonly Language[] {
  const words = sentence.match(/[a-z]+/g) ?? []
  const counts = told.map(({ words: own }) => words.filter((word) => own.has(word)).length)
  const most = Math.max(...counts)
  if (most === 0) return languages
  return [...told.filter((_, index) => counts[index] === most).map(({ language }) => language), 'ja']
}

/** How nouns and adjectives end in the plural and in other cases. The first row that fits a word replaces its end. */
const inflections: Partial<Record<Language, readonly (readonly [RegExp, string])[]>> = {
  en: [
    [/(?<=[^aeo])y$/, '(?:y|ies)'],
    [/(?<=[sxzo]|[cs]h)$/, '(?:es|s)?'],
    [/$/, 's?'],
  ],
  de: [
    [/(?<=[A-ZÄÖÜ].*)in$/, 'in(?:nen)?'],
    [/(?<=[A-ZÄÖÜ].*)$/, '(?:e[ns]?|n|s)?'],
    [/$/, '(?:e[mnrs]?)?'],
  ],
  fr: [
    [/al$/, '(?:al|aux)'],
    [/$/, '[sx]?'],
  ],
  es: [
    [/(?<=[aeoáéó])$/, 's?'],
    [/z$/, '(?:z|ces)'],
    [/$/, '(?:es)?'],
  ],
  it: [
    [/o$/, '(?:o|h?i)'],
    [/a$/, '(?:a|h?e)'],
    [/e$/, '[ei]'],
  ],
  pt: [
    [/ão$/, '(?:ãos?|ões|ães)'],
    [/m$/, '(?:m|ns)'],
    [/(?<=[rsz])$/, '(?:es)?'],
    [/$/, 's?'],
  ],
}

/** A pattern for a word, as its language writes it, with the endings that it may have. */
export function inflected(word: string, language: Language): string {
  const [end, endings] = inflections[language]?.find(([end]) => end.test(word)) ?? [/$/, '']
  return word.replace(end, endings)
}
