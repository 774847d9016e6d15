import { namesOf } from './names'
import { isDoneByOthers, plainVerb } from './verbs'

export type Gender = 'female' | 'male' | 'nonbinary'

/** "Her" is both the one who is told something and the owner of a coat. */
const pronouns = {
  female: { subject: 'she', object: 'her', owner: 'her', own: 'hers', self: 'herself' },
  male: { subject: 'he', object: 'him', owner: 'his', own: 'his', self: 'himself' },
  nonbinary: { subject: 'they', object: 'them', owner: 'their', own: 'theirs', self: 'themsel(?:f|ves)' },
} satisfies Record<Gender, object>

const adverb = '(?: (?:never|always|still|also|only|often|once|now|just|rarely|sometimes|really|already))?'

const afterObject =
  /^(?: (?:and|or|but|in|on|at|to|for|with|when|where|about|as|because|if|that|so|until|before|after|again|alone|into|from|by|is|was|out|up|down|off|away|back|home|there|here|than|like|how|what|who|why|which|not|the|a|an)(?!\p{L})| ?[^\p{L} ]|$)/u

/** After "and", a word that may be a thing does something only with an object or a direction behind it: "and lamps" doesn't. */
const secondVerb = new RegExp(
  `(?<=(?<!\\p{L})I(?!\\p{L}).*(?:[ ,](?:and|but|or|then)|,)${adverb} )\\p{Ll}+(?:['’]t|s)(?!\\p{L})`,
  'gu',
)
const object =
  /^ (?:(?:the|an?|my|me|your|his|her|their|our|its?|them|him|every|each|no|what\p{Ll}*|who|where|how|aloud|away|home|back|up|down|out|on|to|when|if|until|because)(?!\p{L})|\p{Ll}+, and )/u

/** Turns an English sentence about somebody into one that they say: "She knows her town" into "I know my town". */
export function inFirstPerson(sentence: string, name: string, gender?: Gender): string {
  const names = namesOf(name).map(escaped)
  const named = names.length > 0 ? withoutName(sentence, names.join('|')) : sentence
  const told = gender ? withoutPronouns(named, gender) : named
  const whole =
    told === sentence && !told.startsWith('I ')
      ? told
      : told.replace(secondVerb, (verb, at: number) =>
          isDoneByOthers(verb) || object.test(told.slice(at + verb.length)) ? plainVerb(verb) : verb,
        )
  // What others only claim or quote of them, they simply say.
  return whole
    .replace(/^I say that /, '')
    .replace(/^["“](.+?)[,.]?["”],? I (?:say|said)\.$/, '$1.')
    .replace(/^\p{Ll}/u, (letter) => letter.toUpperCase())
}

/** Words that say what somebody is like. */
const qualities =
  'tall|short|small|thin|slim|lean|stocky|strong|old|young|quiet|shy|loud|proud|brave|bold|clever|smart|kind|gentle|stubborn|lonely|restless|patient|impatient|curious|honest|loyal|bald|blind|deaf|mute|rich|poor|afraid|allergic|good|bad|terrible'
const lead = '(?:(?:Very|Too|Quite|Always|Never|Still|Often|Rarely) )?'
const isLike = new RegExp(
  `^${lead}(?:${qualities})(?=[,.]| (?:and|but|with|at|to|of|in|for)(?!\\p{L}))`,
  'iu',
)
const was = /^(?:Born|Raised|Orphaned|Trained|Abandoned|Adopted|Named|Exiled|Banished)(?= )/
const did =
  /^(?:Grew|Lost|Had|Was|Left|Became|Came|Went|Wrote|Found|Fought|Spent|Taught|Won|Ran|Killed|Served|Studied|Worked|Lived|Moved|Married|Learned|Escaped|Survived)(?= (?:up|away|home|in|on|at|as|the|an?|his|her|their|my|to|from|for|by|with|out|both|all|once|every\p{L}*|\p{Lu}|\d))/u

/** Lists name no subject: "Drinks too much coffee", "Always shaves before a shift", "Grew up on a barge". */
export function withSubjectOfLists(sentence: string): string {
  const small = sentence.replace(/^\p{Lu}/u, (letter) => letter.toLowerCase())
  if (isLike.test(sentence)) return `I am ${small}`
  if (was.test(sentence)) return `I was ${small}`
  if (did.test(sentence)) return `I ${small}`
  const [, when = '', does = ''] =
    /^((?:never|always|often|rarely|sometimes|still|secretly) )?([\p{Ll}'’]+)/u.exec(small) ?? []
  const isHabit =
    /^(?:can|cannot|can['’]t|will|won['’]t)$/.test(does) ||
    (when && does.endsWith('s')) ||
    // "Dreams are her enemies."
    (isDoneByOthers(does) && !/^\S+ (?:are|were|have|had|of|never|always)(?!\p{L})/u.test(small))
  return isHabit ? `I ${when}${plainVerb(does)}${small.slice(when.length + does.length)}` : sentence
}

/** "The Voss family" is more than one of them. */
const noFamily = '(?<![Tt]he )'

function withoutName(sentence: string, name: string): string {
  const does = `${adverb} (?:\\p{Ll}+s|\\p{Ll}+ed|\\p{Ll}+['’]t|will|can|had)(?!\\p{L})`
  // Whoever is named within a sentence, with nothing behind it that they do, is its object.
  const asObject = new RegExp(`(?<=\\p{L} )${noFamily}(?:${name})(?!\\p{L}|${does})`, 'gu')
  return withSubject(sentence.replace(word(`(?:${name})['’]s`), 'my').replace(asObject, 'me'), name)
}

function withoutPronouns(sentence: string, gender: Gender): string {
  const { subject, object, owner, own, self } = pronouns[gender]
  // Behind a pronoun it is a verb, behind a name mostly "of".
  const shortened = word(`(${subject})['’](?:s|re)( (?:been|got|had|done|gone|lost|made|seen|become))?`)
  const others = sentence
    .replace(shortened, (_, who: string, done?: string) => who + (done ? ` has${done}` : ' is'))
    .replace(word(self), 'myself')
    .replace(word(own === owner ? '(?!)' : own), 'mine')
    .replace(word(`${object}|${owner}`), (found, at: number, whole: string) => {
      const isObject =
        object === owner ? afterObject.test(whole.slice(at + found.length)) : found.toLowerCase() === object
      return isObject ? 'me' : 'my'
    })
  return withSubject(others, `${subject}|${subject.replace(/^./, (letter) => letter.toUpperCase())}`)
}

/** Says "I" for the subject, with what I do behind it. */
function withSubject(sentence: string, subject: string): string {
  const pattern = new RegExp(
    `(?<!\\p{L})${noFamily}(?:${subject})(?!\\p{L}|['’])(${adverb} )?(\\p{Ll}+(?:['’]t)?)?`,
    'gu',
  )
  return sentence
    .replace(word(`(?:${subject})(?=['’](?:d|ll))`), 'I')
    .replace(pattern, (_, between = '', verb = '') => `I${between}${plainVerb(verb)}`)
}

const word = (text: string) => new RegExp(`(?<!\\p{L})(?:${text})(?!\\p{L})`, 'giu')

const escaped = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, String.raw`\$&`)
