import type { Known } from './known'
import { nameNear } from './words/colour-near'
import { findFirst, plainText } from './words/find-words'
import { isSmallWord } from './words/languages'
import { featureWords, garmentWords, hatWords } from './words/looks'
import { nounsOf } from './words/nouns'

/** Three to seventeen, in the languages whose letters people read. Smaller ones are articles as well. */
const numbers = [
  'three|drei|trois|tres|tre',
  'four|vier|quatre|cuatro|quattro|quatro',
  'five|funf|cinq|cinco|cinque',
  'six|sechs|seis|sei',
  'seven|sieben|sept|siete|sette|sete',
  'eight|acht|huit|ocho|otto|oito',
  'nine|neun|neuf|nueve|nove',
  'ten|zehn|dix|diez|dieci|dez',
  'eleven|elf|onze|once|undici',
  'twelve|zwolf|douze|doce|dodici|doze',
  'thirteen|dreizehn|treize|trece|tredici|treze',
  'fourteen|vierzehn|quatorze|catorce|quattordici|catorze',
  'fifteen|funfzehn|quinze|quince|quindici',
  'sixteen|sechzehn|seize|dieciseis|sedici|dezesseis',
  'seventeen|siebzehn|dix-sept|diecisiete|diciassette|dezessete',
]

const is = 'is|ist|est|es|e|a|ha|tiene|tem'
const age = new RegExp(
  `^[^,]{1,40}? (?:${is}) (?<age>\\d{1,3}|${numbers.join('|')})(?= (?:years?|jahre|ans|anos|anni|and|und|et|y|e)(?![a-z])|[ -]year|$|,)|(?<years>\\d{1,3})歳|^(?<alone>\\d{1,3}|${numbers.join('|')})(?=$|,)`,
)

/** "Krümel is a small brown dog", or "A small brown dog with long ears". */
const nature =
  /^(?:[^,]{1,40}? (?:is|ist|est|es|e) )?((?:an?|the|eine?|der|die|das|une?|una|uma?|le|la|el|il|o) [^,]+)|^[^,、]{1,40}は([^、]+)(?:です|だ)/

const wearing =
  /(?<![a-z])(?:wears?|wearing|dressed|tragt|porte|lleva|viste|indossa|porta|veste|usa)(?![a-z])|着|履|かぶ/

/** What a character's lore says of their looks, where nothing is noted of them: many write nothing else. */
export function withToldFacts(known: Known): Known {
  if (known.kind !== 'character') return known
  const sentences = plainText(known.told)
    .split(/[.!?。\n]+/)
    .map((sentence) => sentence.trim())
    .filter(Boolean)
  const [first = ''] = sentences
  const being = beingIn(first)
  return {
    ...known,
    age: known.age || ageIn(first),
    species: known.species || (being?.kind === 'animal' ? being.phrase : ''),
    occupation: known.occupation || (being?.kind === 'role' ? being.phrase : ''),
    hair: known.hair || (being?.kind === 'animal' ? being.phrase : ''),
    clothes: known.clothes || sentences.filter(isAboutClothes).join('. '),
  }
}

function ageIn(sentence: string): string {
  const found = age.exec(sentence)?.groups
  const written = found?.age ?? found?.years ?? found?.alone ?? ''
  const index = numbers.findIndex((words) => words.split('|').includes(written))
  return index < 0 ? written : String(index + 3)
}

function beingIn(sentence: string) {
  const [, latin, japanese] = nature.exec(sentence) ?? []
  const phrase = latin ?? japanese ?? ''
  const [noun] = nounsOf(phrase)
  if (noun?.kind !== 'animal' && noun?.kind !== 'role') return undefined
  // "A dog trainer" is no dog, and "a dog barks" tells of something else.
  const [, next] = /^ ([a-z]+)/.exec(phrase.slice(noun.end)) ?? []
  const isWhole = !next || isSmallWord(next) || /^(?:une?|una|uma?|le|la|el|il|o) /.test(phrase)
  return isWhole ? { kind: noun.kind, phrase: phrase.slice(0, noun.end) } : undefined
}

/** "She wears a blue coat", or "Fourteen, barefoot, a blue coat". */
const isAboutClothes = (sentence: string) =>
  (wearing.test(sentence) ||
    (sentence.includes(',') && Object.values(garmentWords).some((words) => nameNear(sentence, words)))) &&
  [garmentWords, hatWords, { scarf: featureWords.scarf, trousers: featureWords.trousers }].some(
    (words) => findFirst<string>(words, sentence) !== undefined,
  )
