import { withAges } from './ages'
import { inflected, type Language, languages, languagesOf } from './languages'

/**
 * A meaning with the words that carry it, as people write them, language by language: English / German / French /
 * Spanish / Italian / Portuguese / Japanese. Endings are understood: "dog" also finds "dogs". A hyphen says that more may
 * stand there: "-haus" finds "Gartenhaus", "Wald-" finds "Waldweg". A full stop says that the word has no endings.
 *
 * Lists without slashes hold beginnings that mean the same in every language: "harbo|hafen|puerto||港". A full stop
 * behind one says that it must end there.
 */
export type Vocabulary<Meaning extends string> = Readonly<Record<Meaning, string>>

export interface Found<Meaning extends string> {
  meaning: Meaning
  /** Where in the text, and where it ends. */
  at: number
  end: number
}

/** Everything of a vocabulary that a plain text speaks of, in its order there. */
export function findAll<Meaning extends string>(
  vocabulary: Vocabulary<Meaning>,
  text: string,
): Found<Meaning>[] {
  const seen = new Set<Meaning>()
  return findEvery(vocabulary, text).filter(({ meaning }) => !seen.has(meaning) && seen.add(meaning))
}

/** Each word of a vocabulary in a plain text, also where a meaning comes again. */
export function findEvery<Meaning extends string>(
  vocabulary: Vocabulary<Meaning>,
  text: string,
): Found<Meaning>[] {
  const sentences = sentencesOf(text)
  return Object.entries<string>(vocabulary)
    .flatMap(([meaning, words]) =>
      sentences.flatMap(({ from, sentence, spoken }) =>
        Array.from(sentence.matchAll(patternOf(words, spoken, 'g')), ({ index, 0: { length } }) => {
          const at = from + index
          return { meaning: meaning as Meaning, at, end: at + length }
        }),
      ),
    )
    .sort((a, b) => a.at - b.at || b.end - a.end)
}

export function findFirst<Meaning extends string>(
  vocabulary: Vocabulary<Meaning>,
  text: string,
): Meaning | undefined {
  return findAll(vocabulary, text)[0]?.meaning
}

/** Each may be in another language: people add "cinematic, golden hour" to whatever they write. */
function sentencesOf(text: string) {
  return Array.from(text.matchAll(/[^.;!?\n。]+/g), ({ index, 0: sentence }) => ({
    from: index,
    sentence,
    spoken: languagesOf(sentence),
  }))
}

const patterns = new Map<string, RegExp>()

/** Finds any of the words, in any of the languages. */
export function patternOf(words: string, spoken: readonly Language[] = languages, flags = ''): RegExp {
  const key = `${flags} ${spoken.join()} ${words}`
  let pattern = patterns.get(key)
  if (!pattern) {
    pattern = new RegExp(words.includes(' / ') ? wholeWords(words, spoken) : beginnings(words), flags)
    patterns.set(key, pattern)
  }
  return pattern
}

function beginnings(words: string): string {
  const [latin = '', japanese] = words.split('||')
  const whole = `(?<![a-z])(?:${latin.replace(/\.(?=[|)]|$)/g, '(?![a-z])')})`
  return japanese ? `${whole}|${japanese}` : whole
}

function wholeWords(words: string, spoken: readonly Language[]): string {
  const known = listed(words).filter(
    // English is read everywhere, apart from short words: "hat" and "man" mean something else in German.
    ({ language, word }) => spoken.includes(language) || (language === 'en' && word.length > 4),
  )
  const latin = known.filter(({ language }) => language !== 'ja').map(({ pattern }) => pattern)
  const japanese = known.filter(({ language }) => language === 'ja').map(({ pattern }) => pattern)
  return [`(?<![a-z])(?:${latin.join('|')})(?![a-z])`, ...japanese].join('|')
}

/** Whether a word that was found isn't the one that the vocabulary lists, but its plural. */
export function isPlural(words: string, found: string): boolean {
  if (/^[^a-z]/.test(found)) return false
  const plain = found.replace(/[\s-]/g, '')
  return !listed(words).some(({ word }) => {
    const own = folded(word).replace(/[\s.]/g, '').replace(/^-|-$/g, '\\w*').replaceAll('-', '')
    return new RegExp(`^${own}$`).test(plain)
  })
}

interface Listed {
  language: Language
  word: string
  pattern: string
}

const lists = new Map<string, Listed[]>()

/** The words of all languages, the longest first, so that what is found ends where the word does. */
function listed(words: string): Listed[] {
  let list = lists.get(words)
  if (!list) {
    list = words.split(' / ').flatMap((own, index) => {
      const language = languages[index] ?? 'ja'
      return own.split(', ').map((word) => {
        const pattern = language === 'ja' ? word : folded(wholeWord(word, language))
        return { language, word, pattern }
      })
    })
    list.sort((a, b) => b.word.length - a.word.length)
    lists.set(words, list)
  }
  return list
}

function wholeWord(word: string, language: Language): string {
  const [, before, core = '', behind] = /^(-?)(.*?)(-?)$/.exec(word) ?? []
  const ending = core.endsWith('.') ? core.slice(0, -1) : behind ? core : inflected(core, language)
  const middle = ending.replace(/[ -]/g, '[\\s-]?')
  return `${before && '[a-z]*'}${middle}${behind && '[a-z]*'}`
}

/** Small letters without accents. */
export function folded(text: string): string {
  return text
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .normalize('NFC')
    .toLowerCase()
    .replaceAll('ß', 'ss')
    .replaceAll('œ', 'oe')
    .replaceAll('’', "'")
}

const article = '(?:(?:an?|any|the|other|eine?[nmr]?|une?|una|uma?|hay|de) )?'
/** In Portuguese, "no" is "in the": as a denial it begins a phrase. */
const denial =
  '(?:(?<=(?:^|[,.;:(\\n]|(?<![a-z])(?:and|but|with|has|are|is))\\s*)no|(?<![a-z])(?:without|not|ohne|keine?[nmr]?|sans|sin|senza|sem))'
const denied = new RegExp(`${denial} ${article}[a-z'-]+(?: (?:or|nor|oder|ou|ni|o) ${article}[a-z'-]+)*`, 'g')

/** "Eine junge Frau" is no boy, though he is a "Junge". */
const young = /(?:(?<!\p{L})j|(?<=^|[.!?:\n] ?)J)unge[mnrs]?(?= (?:\p{Ll}+e[nrs]? )?\p{Lu}\p{Ll})/gu

/** "Wine red" is no wine, and "jet black" no plane. */
const shades =
  /(?<![a-z])(?:wine|salmon|strawberry|chocolate|coffee|pumpkin|banana|raven|jet|fox|apple|lemon|cherry|honey|coal|ink|candy)[ -](?=(?:red|pink|black|brown|blonde?|orange|yellow|green|gold|golden)(?![a-z]))/g

/** "In the style of a picture book" speaks of the picture. Whoever reads or holds one has a book. */
const books = String.raw`(?:(?:picture|story)[ -]?books?|bilderb(?:uch|ucher)[a-z]*(?:-[a-z]+)?|livres? d'images|libros? ilustrados?|libri? illustrat[oi]|livros? ilustrados?)(?![a-z])`
const pictureBook = new RegExp(
  // The book comes first: looking back from every letter would take long.
  String.raw`(?=${books})(?<!(?:read|hold|lies|lest|halt|lit |tient|lee |legge|tiene|le )[^.;,\n]*)${books}|絵本`,
  'g',
)

/** "Comic style" and "A fox, comic" speak of the picture, too. */
const comic = '(?:comic ?books?|comics?|bandes? dessinees?|fumett[oi])'
const comicLook = new RegExp(
  [
    `(?<![a-z])${comic}(?=[ -](?:style|look|art|drawing|illustration|panel)(?![a-z]))`,
    `(?<=(?:^|[,.;\\n]) *)${comic}(?= *(?:$|[,.;\\n]))`,
    `(?<=(?:style|stil|estilo|stile)(?: of| eines| de| di| do| d'un)?(?: an?| une?| una| uma?)? )${comic}(?![a-z])`,
  ].join('|'),
  'g',
)

/** Small letters without accents, and without what is said not to be there: "no text", "ohne Menschen". */
export function plainText(text: string): string {
  return withAges(folded(text.replace(young, 'jung')))
    .replace(/depth of field|field of view|book cover|bags under|god rays/g, ' ')
    .replace(pictureBook, 'storybook')
    .replace(comicLook, 'graphic novel')
    .replace(/comic ?book/g, 'comic')
    .replace(shades, ' ')
    .replace(/ (?:aus glas|(?:made )?of glass|en verre|de vidrio|di vetro|de vidro)(?![a-z])/g, ' ')
    .replace(/sea[ -]green/g, 'teal')
    .replace(denied, ' ')
}
