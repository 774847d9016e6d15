/**
 * A meaning with the beginnings of the words that carry it, in the Studio's languages: "harbo|hafen|puerto".
 * A full stop behind one says that it must end there: "sea.". Japanese stands behind two bars, since it knows no spaces.
 */
export type Vocabulary<Meaning extends string> = Readonly<Record<Meaning, string>>

export interface Found<Meaning extends string> {
  meaning: Meaning
  /** Where in the text. */
  at: number
}

const patterns = new Map<string, RegExp>()

/** Everything of a vocabulary that a plain text speaks of, in its order there. */
export function findAll<Meaning extends string>(
  vocabulary: Vocabulary<Meaning>,
  text: string,
): Found<Meaning>[] {
  return Object.entries<string>(vocabulary)
    .map(([meaning, words]) => ({ meaning: meaning as Meaning, at: text.search(patternOf(words)) }))
    .filter(({ at }) => at >= 0)
    .sort((a, b) => a.at - b.at)
}

export function findFirst<Meaning extends string>(
  vocabulary: Vocabulary<Meaning>,
  text: string,
): Meaning | undefined {
  return findAll(vocabulary, text)[0]?.meaning
}

/** Finds any of the words. */
export function patternOf(words: string): RegExp {
  let pattern = patterns.get(words)
  if (!pattern) {
    const [latin = '', japanese] = words.split('||')
    const whole = `(?<![a-z])(?:${latin.replace(/\.(?=[|)]|$)/g, '(?![a-z])')})`
    pattern = new RegExp(japanese ? `${whole}|${japanese}` : whole)
    patterns.set(words, pattern)
  }
  return pattern
}

/** Small letters without accents, and without what is said not to be there: "no text", "ohne Menschen". */
export function plainText(text: string): string {
  return text
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .normalize('NFC')
    .toLowerCase()
    .replace(/depth of field|field of view|book cover/g, ' ')
    .replace(/(comic|picture|story) ?book/g, '$1')
    .replace(/(?<![a-z])(no|without|not|ohne|keine?|sans|sin|senza|sem)\s+[a-z]+/g, ' ')
}
