import type { Known } from './known'
import { numberWords, yearsOf } from './words/ages'
import { nameNear } from './words/colour-near'
import { findFirst, plainText } from './words/find-words'
import { isSmallWord } from './words/languages'
import { featureWords, garmentWords, hatWords } from './words/looks'
import { nounsOf } from './words/nouns'

const is = 'is|ist|est|es|e|a|ha|tiene|tem'
const number = `\\d{1,3}|${numberWords}`
const age = new RegExp(
  `^[^,]{1,40}?(?: (?:${is}) |は)(?<age>${number})(?=years|$|,| (?:years?|jahre|and|und|et|y|e)(?![a-z]))|^(?<alone>${number})(?=years|$|,)`,
)

/** "A clockmaker of seventy who winds the clock", but not "a captain of twelve ships". */
const ofAge = new RegExp(`^ of (${number})(?=$|,| (?:who|with|in|from|and)(?![a-z]))`)

/** "He has a white beard and a blue waistcoat." */
const having = /^(?:s?he|they|er|sie|ella|el|elle|il|lei|lui|ela|ele) (?:has|have|hat|a|tiene|ha|tem) /

/** "Krümel is a small brown dog", or "A small brown dog with long ears". */
const nature =
  /^(?:[^,]{1,40}? (?:is|ist|est|es|e) )?((?:an?|the|eine?|der|die|das|une?|una|uma?|le|la|el|il|o) [^,]+)|^[^,、]{1,40}は([^、]+)(?:です|だ)/

const wearing =
  /(?<![a-z])(?:wears?|wearing|dressed|tragt|porte|lleva|viste|indossa|porta|veste|usa)(?![a-z])|着|履|かぶ|をした|をつけ/

/** What a character's lore says of their looks, where nothing is noted of them: many write nothing else. */
export function withToldFacts(known: Known): Known {
  if (known.kind !== 'character') return known
  const sentences = plainText(known.told)
    .split(/[.!?。\n]+/)
    .map((sentence) => sentence.trim())
    .filter(Boolean)
  const [first = ''] = sentences
  const being = beingIn(first)
  const beard = sentences
    .filter((sentence) => sentence === first || having.test(sentence))
    .map((sentence) => nameNear(sentence, featureWords.beard))
    .find(Boolean)
  return {
    ...known,
    age: known.age || ageIn(first, being?.phrase),
    species: known.species || (being?.kind === 'animal' ? being.phrase : ''),
    occupation: known.occupation || (being?.kind === 'role' ? being.phrase : ''),
    hair: known.hair || (being?.kind === 'animal' ? being.phrase : (beard ?? '')),
    clothes: known.clothes || sentences.filter(isAboutClothes).join('. '),
  }
}

function ageIn(sentence: string, being = ''): string {
  const { age: told, alone = '' } = age.exec(sentence)?.groups ?? {}
  const [, behind] = (being && ofAge.exec(sentence.slice(sentence.indexOf(being) + being.length))) || []
  return String(yearsOf(told ?? behind ?? alone) ?? '')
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

const { scarf, trousers, cape, apron, tie, gloves, shoes } = featureWords
const worn = [garmentWords, hatWords, { scarf, trousers, cape, apron, tie, gloves, shoes }]
const namesClothes = (text: string) => worn.some((words) => findFirst<string>(words, text) !== undefined)

/** "In a red apron", right behind whoever has it on, and behind their age. */
const dressedIn =
  /^(?: (?:of|aged) [a-z\d]+)? ?(?:(?:always|immer|toujours|siempre|sempre) )?(?:in|with|mit|en|avec|con|com|de)(?: [a-z'-]+){1,7}/

/** "She wears a blue coat", "Fourteen, barefoot, a blue coat", or "A potter in a red apron". */
function isAboutClothes(sentence: string): boolean {
  const being = beingIn(sentence)?.phrase
  const behind = being ? sentence.slice(sentence.indexOf(being) + being.length) : sentence
  return (
    (namesClothes(sentence) &&
      (wearing.test(sentence) ||
        ((sentence.includes(',') || having.test(sentence)) &&
          Object.values(garmentWords).some((words) => nameNear(sentence, words))))) ||
    namesClothes(dressedIn.exec(behind)?.[0] ?? '')
  )
}
