import { namesOf } from './names'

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

/** After "and", only a word with an object or a direction behind it does something: "and draws what", not "and lamps". */
const secondVerb = new RegExp(
  `((?:[ ,](?:and|but|or|then)|,)${adverb} )(is|has|does|loves|hates|likes|keeps|knows|wants|eats|speaks|believes|thinks|refuses|avoids|prefers|enjoys|isn['’]t|hasn['’]t|doesn['’]t|\\p{Ll}+s(?= (?:the|an?|my|me|your|his|her|their|our|its?|them|him|every|each|no|what\\p{Ll}*|who|where|how|aloud|away|home|back|up|down|out|on|to|when|if|until|because)(?!\\p{L})| \\p{Ll}+, and ))(?!\\p{L})`,
  'gu',
)

/** Turns an English sentence about somebody into one that they say: "She knows her town" into "I know my town". */
export function inFirstPerson(sentence: string, name: string, gender?: Gender): string {
  const names = namesOf(name).map(escaped)
  const named = names.length > 0 ? withoutName(sentence, names.join('|')) : sentence
  const told = gender ? withoutPronouns(named, gender) : named
  const whole =
    told === sentence && !told.startsWith('I ')
      ? told
      : told.replace(secondVerb, (_, before, verb) => before + plainVerb(verb))
  // What others only claim or quote of them, they simply say.
  return whole
    .replace(/^I say that /, '')
    .replace(/^["“](.+?)[,.]?["”],? I (?:say|said)\.$/, '$1.')
    .replace(/^\p{Ll}/u, (letter) => letter.toUpperCase())
}

const habits =
  /^(?:Is|Has|Does|Loves|Hates|Likes|Dislikes|Wears|Carries|Speaks|Drinks|Eats|Knows|Keeps|Wants|Needs|Lives|Works|Believes|Thinks|Fears|Collects|Plays|Sings|Talks|Sleeps|Hides|Trusts|Tells|Makes|Takes|Smokes|Owns|Dreams|Prefers|Enjoys|Avoids|Refuses|Draws|Counts|Pays|Signs|Casts|Can|Cannot|Can['’]t|Will|Won['’]t)(?!\p{L})/u

/** Lists name no subject: "Drinks too much coffee", "Always shaves before a shift". */
export const withSubjectOfLists = (sentence: string) =>
  sentence
    .replace(/^(Never|Always|Often|Rarely) (\p{Ll}+s)(?!\p{L})/u, (_, when, does) =>
      ['I', when.toLowerCase(), plainVerb(does)].join(' '),
    )
    .replace(habits, (does) => `I ${plainVerb(does.toLowerCase())}`)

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

const verbs: Record<string, string> = {
  is: 'am',
  has: 'have',
  does: 'do',
  goes: 'go',
  was: 'was',
  are: 'am',
  were: 'was',
  "isn't": 'am not',
  "aren't": 'am not',
  "weren't": "wasn't",
  "hasn't": "haven't",
  "doesn't": "don't",
}

function plainVerb(verb: string): string {
  const known = verbs[verb.replace('’', "'")]
  if (known) return verb.includes('’') ? known.replace("'", '’') : known
  if (verb.endsWith('ies') && verb.length > 4) return `${verb.slice(0, -3)}y`
  return verb.replace(/(?<=sh|ch|ss|x|zz)es$|(?<=[^su])s$/, '')
}

const word = (text: string) => new RegExp(`(?<!\\p{L})(?:${text})(?!\\p{L})`, 'giu')

const escaped = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, String.raw`\$&`)
