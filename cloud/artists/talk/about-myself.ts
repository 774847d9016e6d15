/*
 * Answers a common question from the fields of a character's record, in the first person. The
 * question picks the field, whose text is split into sentences. The first one is kept if it
 * already reads as a sentence, and otherwise put into a phrase for its subject and language.
 * English phrases adapt their grammar to the value, while other languages set it unchanged into a
 * fixed pattern. A field without a usable value adds nothing, so the answer may be an empty list.
 */
import type { LanguageCode } from '@/frontend/lib/language/languages'
import type { Character } from '@/frontend/lib/records/entity-records'
import { languageOf } from './languages'
import { ofThemselves } from './memory'
import type { CommonQuestion } from './questions'
import { sentencesOf } from './sentences'
import { isDoing } from './verbs'

/** What the forms of a character hold about what everybody is asked, as whole sentences that they say. */
export function aboutMyself(character: Character, asked: CommonQuestion, question: LanguageCode): string[] {
  // The description's language decides below whether hair, eyes and clothes get phrases of their
  // own, which only English has.
  const { current_state, motivation, fear, occupation, age_range, visual_identity: looks } = character
  const told = languageOf(character.description ?? '')
  const say = (subject: Subject, value: unknown): string[] => {
    const [first, ...others] = sentencesOf(value)
    // Placeholders such as “unknown” or “??” count as no answer.
    if (!first || /^(?:unknown|n\/a|none|\?+)\.?$/i.test(first)) return []
    // A value without letters, like “34”, shows no language, so it is told in that of the
    // question.
    const isNumber = !/\p{L}/u.test(first)
    const language = isNumber ? question : languageOf(first, character.description ?? '')
    const own = ofThemselves(character, first)
    const said = isSentence(own, character.name) ? own : inWords(subject, own, language)
    // Only the first sentence may need a phrase around it. Those after it are passed on as
    // sentences already.
    return [said, ...others.map((sentence) => ofThemselves(character, sentence))]
  }
  switch (asked) {
    case 'mood':
      return say('mood', current_state)
    case 'wish':
      return say('wish', motivation)
    case 'fear':
      return say('fear', fear)
    case 'work':
      return say('work', occupation)
    case 'age':
      return say('age', age_range)
    case 'looks':
      return [
        ...say('looks', looks?.physical_description),
        ...say(told === 'en' ? 'hair' : 'looks', looks?.hair),
        ...say(told === 'en' ? 'eyes' : 'looks', looks?.eyes),
        ...say(told === 'en' ? 'clothes' : 'looks', looks?.clothing),
      ]
    default:
      return []
  }
}

type Subject = 'mood' | 'wish' | 'fear' | 'work' | 'age' | 'looks' | 'hair' | 'eyes' | 'clothes'

/**
 * The opening word must end there: “Iron will” doesn't count as beginning with “I”.
 */
const isSentence = (text: string, name: string) =>
  /^(?:I|my|we|he|she|they|it|there|nobody|everybody|everyone|ich|je|j['’]|io|eu|yo|no|sono|soy|sou)(?!\p{L})/iu.test(
    text,
  ) || text.startsWith(name)

/** In other languages than English words are never bent: each stands behind what it is about. */
const announced: Record<Exclude<LanguageCode, 'en'>, Partial<Record<Subject | 'years', string>>> = {
  de: {
    mood: 'Wie es mir geht? {0}.',
    wish: 'Was ich will? {0}.',
    fear: 'Was mir Angst macht? {0}.',
    work: 'Was ich mache? {0}.',
    age: 'Mein Alter? {0}.',
    years: 'Ich bin {0}.',
    looks: 'Was man an mir sieht? {0}.',
  },
  es: {
    mood: '¿Cómo estoy? {0}.',
    wish: '¿Qué quiero? {0}.',
    fear: '¿Qué me da miedo? {0}.',
    work: '¿A qué me dedico? {0}.',
    age: '¿Mi edad? {0}.',
    years: 'Tengo {0} años.',
    looks: '¿Cómo soy por fuera? {0}.',
  },
  fr: {
    mood: 'Comment je vais ? {0}.',
    wish: 'Ce que je veux ? {0}.',
    fear: 'Ce qui me fait peur ? {0}.',
    work: 'Ce que je fais ? {0}.',
    age: 'Mon âge ? {0}.',
    years: 'J’ai {0} ans.',
    looks: 'À quoi je ressemble ? {0}.',
  },
  it: {
    mood: 'Come sto? {0}.',
    wish: 'Che cosa voglio? {0}.',
    fear: 'Che cosa mi fa paura? {0}.',
    work: 'Che cosa faccio? {0}.',
    age: 'La mia età? {0}.',
    years: 'Ho {0} anni.',
    looks: 'Che aspetto ho? {0}.',
  },
  pt: {
    mood: 'Como estou? {0}.',
    wish: 'O que eu quero? {0}.',
    fear: 'Do que tenho medo? {0}.',
    work: 'O que eu faço? {0}.',
    age: 'Minha idade? {0}.',
    years: 'Tenho {0} anos.',
    looks: 'Como eu sou? {0}.',
  },
  ja: {
    mood: '今の気分は、{0}です。',
    wish: '望みは、{0}です。',
    fear: '怖いのは、{0}です。',
    work: '仕事は、{0}です。',
    age: '年齢は、{0}です。',
    years: '{0}歳です。',
    looks: '見た目は、{0}です。',
  },
}

function inWords(subject: Subject, sentence: string, language: LanguageCode): string {
  // The phrases bring their own full stop.
  const value = sentence.replace(/[.。]$/, '')
  if (language === 'en') return english[subject](small(value))
  const phrases = announced[language]
  const isYears = subject === 'age' && /^\d+$/.test(value)
  // The value is given through a function, since `replace` would read signs like `$&` in a plain
  // string as patterns. Subjects without a phrase in that language, such as hair, are said as they
  // are.
  return (phrases[isYears ? 'years' : subject] ?? '{0}.').replace('{0}', () => value)
}

/** "The moment", within a sentence. A name keeps its capital where it is seen to be one. */
const small = (text: string) =>
  /^\p{Lu}(?:\p{Lu}|[\p{L}'’]* \p{Lu})/u.test(text) &&
  !/^(?:The|An?|My|Our|That|To|Being|When|If) /.test(text)
    ? text
    : text.replace(/^\p{Lu}/u, (letter) => letter.toLowerCase())

/**
 * The values arrive without a final full stop, and mostly with a small first letter, since they
 * land within a sentence.
 */
const english: Record<Subject, (value: string) => string> = {
  age: (value) => {
    const years = value.replace(/ (?:years?(?: old)?|yrs?)$/, '')
    if (/^\d\d?$/.test(years)) return `I’m ${numberInWords(Number(years))}.`
    if (/^(?:about |around |maybe )?(?:(?:early|mid|late)[- ])?(?:teens|\d0s|\p{L}+ties)$/u.test(years))
      return `I’m in my ${years}.`
    const [, from, to] = /^(\d+) ?[-–] ?(\d+)$/.exec(years) ?? []
    if (from && to) return `I’m somewhere between ${from} and ${to}.`
    return `I’m ${/ ?(?:adult|child|kid|teenager|man|woman|boy|girl)$/.test(years) ? withArticle(years) : years}.`
  },
  // “baker” gets an article, while “retired” and “between jobs” stand without one.
  work: (value) =>
    /^(?:the|an?|my|in|at|on|between|out) |^\S+ed$|s$/.test(value)
      ? `I’m ${value}.`
      : `I’m ${withArticle(value)}.`,
  wish: (value) => {
    const [first = '', second = ''] = value.split(' ')
    const isAct =
      /^(?:the|an?|my|his|her|their|every|all|enough|it|them|him)$/.test(second) ||
      (isDoing(first) && !/^(?:for|of|and|or|from|on|against|)$/.test(second))
    return `I want ${isAct && !value.startsWith('to ') ? 'to ' : ''}${value}.`
  },
  // “heights” needs “of”, but “that he leaves” follows “afraid” directly.
  fear: (value) => `I’m afraid ${/^(?:that|to) /.test(value) ? '' : 'of '}${value}.`,
  mood: (value) => `I’m ${value}.`,
  looks: (value) => `I’m ${value}.`,
  // “short braids” are something one has, whereas “red” only describes the hair.
  hair: (value) =>
    /\b(?:hair|braids?|curls|locks|bun|ponytail)\b/.test(value)
      ? `I have ${value}.`
      : value === 'bald'
        ? 'I’m bald.'
        : `My hair is ${value}.`,
  eyes: (value) => (/\beyes?\b/.test(value) ? `I have ${value}.` : `My eyes are ${value}.`),
  // The leading article gives way to “my”, and the last comma to “and”: “a red coat, black boots”
  // becomes “my red coat and black boots”.
  clothes: (value) =>
    `You’d know me by my ${value.replace(/^(?:an?|the|my) /, '').replace(/, (?!and )([^,]+)$/, ' and $1')}.`,
}

/**
 * Some words with u take “a”: “a union leader”, but “an undertaker”.
 */
const withArticle = (noun: string) => `${/^(?:[aeio]|u(?!n[ai]|s|ti))/.test(noun) ? 'an' : 'a'} ${noun}`

const ones =
  'zero one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen eighteen nineteen'.split(
    ' ',
  )
const tens = 'twenty thirty forty fifty sixty seventy eighty ninety'.split(' ')

/**
 * Meant for 0 to 99, which the two-digit check in `age` ensures. The tens begin at twenty, hence
 * the minus 2: 34 takes `tens[1]` and `ones[4]`, “thirty-four”.
 */
function numberInWords(number: number): string {
  if (number < 20) return ones[number] ?? String(number)
  const ten = tens[Math.floor(number / 10) - 2] ?? ''
  return number % 10 ? `${ten}-${ones[number % 10]}` : ten
}
