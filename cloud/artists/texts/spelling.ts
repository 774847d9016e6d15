/*
 * Mends and rewords text with regular expressions and small word lists, and keeps nothing between
 * calls. Three functions work apart from each other: one corrects, one swaps weak phrases for
 * strong words, one splits long sentences. Correcting and simplifying use their English lists only
 * when the language is "en", while strengthening takes no language and looks for English words in
 * whatever it gets.
 */
import type { LanguageCode } from '@/frontend/lib/language/languages'
import { capital } from './capital'

/** What hands in a hurry write in English. */
const typos = new Map(
  `teh:the adn:and recieve:receive recieved:received definately:definitely seperate:separate untill:until alot:a_lot dont:don’t cant:can’t wont:won’t im:I’m ive:I’ve
  doesnt:doesn’t didnt:didn’t isnt:isn’t wasnt:wasn’t couldnt:couldn’t wouldnt:wouldn’t havent:haven’t hasnt:hasn’t thats:that’s theres:there’s youre:you’re theyre:they’re
  wich:which becuase:because beleive:believe wierd:weird freind:friend thier:their tommorow:tomorrow tomorow:tomorrow occured:occurred suprise:surprise neccessary:necessary
  whats:what’s shes:she’s hes:he’s i:I i'm:I’m i'll:I’ll i've:I’ve i'd:I’d i’m:I’m i’ll:I’ll i’ve:I’ve i’d:I’d`
    .split(/\s+/)
    .map((pair) => pair.split(':') as [string, string]),
)

/** Blanks, doubled words, capitals and full stops; in English also the usual typing errors. */
export function corrected(text: string, language: LanguageCode): string {
  // Line breaks survive, since only blanks and tabs are merged. French keeps its blank before ; :
  // ! and ?. "The the" becomes "The", but "that that" stays, as it can be right.
  const spaced = text
    .trim()
    .replace(/[ \t]+/g, ' ')
    .replace(language === 'fr' ? / ([,.])/g : / ([,.;:!?])/g, '$1')
    .replace(/([,;])(?=\p{L})/gu, '$1 ')
    .replace(/(?<!\p{L})(\p{L}{2,}) \1(?!\p{L})/giu, (found, word: string) =>
      /^(?:that|had|die|der|das|vous|nous)$/i.test(word) ? found : word,
    )
  const words =
    language === 'en'
      ? spaced
          .replace(/(?<![\p{L}’'])\p{L}+(?:['’]\p{L}+)?(?![\p{L}’'])/gu, (word) => {
            // The lists are split at blanks, so an underscore holds the place of one: "alot" gives
            // "a_lot", then "a lot".
            const right = typos.get(word.toLowerCase())?.replace('_', ' ')
            return right ? (/^\p{Lu}/u.test(word) ? capital(right) : right) : word
          })
          .replace(/\bits (?=(?:an?|the|not|been)\b)/g, 'it’s ')
          .replace(/\b(could|should|would|must) of\b/gi, '$1 have')
          .replace(/\b(a) (?=[aeio]\p{Ll})/giu, (found, a: string) =>
            /^one?\b/.test(found) ? found : `${a}n `,
          )
      : spaced
  // Two small letters must stand before the mark, so "e.g. this" starts no new sentence. A full
  // stop is added only to text with a blank in it: a single word stays a bare label.
  return words
    .replace(
      /((?:^|\n)|(?<=\p{Ll}{2})[.!?] )(\p{Ll})/gu,
      (_, before: string, letter: string) => before + letter.toUpperCase(),
    )
    .replace(/(?<=\p{L}{2})$/u, words.includes(' ') ? '.' : '')
}

const stronger = new Map(
  `small:tiny big:huge old:ancient dark:pitch-dark cold:icy hot:scorching quiet:silent loud:deafening tired:exhausted sad:heartbroken happy:overjoyed angry:furious
  afraid:terrified hungry:starving beautiful:gorgeous good:excellent bad:awful fast:swift slow:sluggish bright:dazzling wet:soaked`
    .split(/\s+/)
    .map((pair) => pair.split(':') as [string, string]),
)

/** One strong word for "very" and a weak one. */
export const strengthened = (text: string): string =>
  text.replace(/\bvery (\p{Ll}+)/gu, (found, word: string) => stronger.get(word) ?? found)

/**
 * Small letters only, so "Numerous" at the start of a sentence stays. Each form has its own entry
 * to keep the tense.
 */
const plainer: readonly (readonly [RegExp, string])[] = [
  [/\bcommences\b/g, 'begins'],
  [/\bcommenced\b/g, 'began'],
  [/\butilizes\b/g, 'uses'],
  [/\butilized\b/g, 'used'],
  [/\bpossesses\b/g, 'has'],
  [/\bpossessed\b/g, 'had'],
  [/\bresides\b/g, 'lives'],
  [/\bresided\b/g, 'lived'],
  [/\bapproximately\b/g, 'about'],
  [/\bnumerous\b/g, 'many'],
  [/\bin order to\b/g, 'to'],
  [/\bdue to the fact that\b/g, 'because'],
  [/\bnevertheless\b/g, 'still'],
  [/\battempted to\b/g, 'tried to'],
]

/** Plainer words, and a sentence for every thought. */
export function simplified(text: string, language: LanguageCode): string {
  const plain =
    language === 'en' ? plainer.reduce((all, [word, other]) => all.replace(word, other), text) : text
  // The last step depends on the one before: "he ran, and she hid" becomes "he ran. she hid", and
  // only then gets its capital S. "Bread, and wine" stays whole, because no pronoun or name with a
  // verb follows.
  return plain
    .replace(/ \([^()]*\)/g, '')
    .replace(/ ?(?:;| [–—]) (\p{L})/gu, (_, letter: string) => `. ${letter.toUpperCase()}`)
    .replace(/, (?:and|but) (?=(?:he|she|they|it|nobody|everybody|\p{Lu}\p{Ll}+) \p{Ll}+)/gu, '. ')
    .replace(/\. (\p{Ll})/gu, (_, letter: string) => `. ${letter.toUpperCase()}`)
}
