import type { Character } from '@/frontend/lib/records/entity-records'
import { type Gender, inFirstPerson, withSubjectOfLists } from './first-person'
import { languageOf } from './languages'
import type { Secrets } from './secrets'
import { paragraphsOf } from './sentences'
import { isDoneByOthers, plainVerb } from './verbs'

/** Where a character lives, and whom they know there. */
export interface Surroundings {
  /** What is told of their universe. */
  story: string
  acquaintances: readonly Acquaintance[]
  /** Places and things that they have to do with. */
  belongings?: readonly Belonging[]
}

export interface Belonging {
  /** "Lives in", as the character's side of it is called. */
  tie: string
  name: string
  note: string
}

export interface Acquaintance {
  name: string
  gender?: string
  /** What they are to the character: "Rival". Empty where it isn't said of a person. */
  role: string
  note: string
}

export interface Memory {
  text: string
  of: 'self' | 'acquaintance' | 'home' | 'belonging' | 'world'
  /** Told of them by somebody else, in words that they can't say themselves. */
  isHearsay: boolean
  /** Goes on from the one before. */
  goesOn: boolean
}

/** All that a character may tell, in its order, as they would say it. */
export function memoriesOf(character: Character, world: Surroundings, secrets: Secrets): Memory[] {
  const told = [character.description, character.ai_profile?.memory_notes].flatMap((story) => {
    const isHearsay = languageOf(story ?? '') !== 'en' && !speaksOfItself(story ?? '')
    return openly(story, secrets).map(({ text, goesOn }): Memory => ({
      text: isHearsay ? text : ofThemselves(character, text),
      of: 'self',
      isHearsay,
      goesOn,
    }))
  })
  const others = world.acquaintances.flatMap((other): Memory[] => {
    // Where the note says too much, who they are may still be said.
    const text = [other, { ...other, note: '' }]
      .map((known) => about(known, character))
      .find((known) => known && !secrets.isNear(known))
    return text ? [{ text, of: 'acquaintance', isHearsay: false, goesOn: false }] : []
  })
  const belongings = (world.belongings ?? []).flatMap((thing): Memory[] => {
    const text = [thing, { ...thing, note: '' }]
      .map((known) => tied(known, character))
      .find((known) => known && !secrets.isNear(known))
    const of = /^(?:lives|from|born|works)/i.test(thing.tie) ? 'home' : 'belonging'
    return text ? [{ text, of, isHearsay: false, goesOn: false }] : []
  })
  const surroundings = openly(world.story, secrets).map(({ text, goesOn }): Memory => ({
    text: languageOf(world.story) === 'en' ? inFirstPerson(text, character.name) : text,
    of: 'world',
    isHearsay: false,
    goesOn,
  }))
  return [...told, ...others, ...belongings, ...surroundings]
}

/** The sentences of a story without its secrets, nor what goes on about them: "He has told no one." */
function openly(story: unknown, { isNear, isTold }: Secrets) {
  const isOpen = (text: string | undefined, before: string | undefined) =>
    text !== undefined && !isNear(text) && !(before && isTold(before))
  return paragraphsOf(story).flatMap((sentences) =>
    sentences
      .map((text, at) => ({ text, goesOn: isOpen(sentences[at - 1], sentences[at - 2]) }))
      .filter(({ text }, at) => isOpen(text, sentences[at - 1])),
  )
}

/** Turns what an English story tells of a character into what they say of themselves. */
export function ofThemselves({ name, gender, description }: Character, sentence: string): string {
  const story = description ?? ''
  if (languageOf(sentence, story) !== 'en' || speaksOfItself(story)) return sentence
  const count = (word: RegExp) => story.match(word)?.length ?? 0
  const [she, he] = [count(/\b(she|her)\b/gi), count(/\b(he|him|his)\b/gi)]
  const own = genderOf(gender) ?? (she > he ? 'female' : he > she ? 'male' : undefined)
  return inFirstPerson(withSubjectOfLists(sentence), name, own)
}

/** "Ich fahre seit vierzig Jahren": some write their characters' stories as the characters would tell them. */
const speaksOfItself = (story: string) =>
  ({
    en: /(?<!\p{L})I(?!\p{L})/u,
    de: /(?<!\p{L})ich(?!\p{L})/iu,
    es: /(?<!\p{L})(yo|mi|mis|soy)(?!\p{L})/iu,
    fr: /(?<!\p{L})(je(?!\p{L})|j['’])/iu,
    it: /(?<!\p{L})(io|mio|mia|sono nat[oa])(?!\p{L})/iu,
    pt: /(?<!\p{L})(eu|meu|minha|sou)(?!\p{L})/iu,
    ja: /私|僕|俺/,
  })[languageOf(story)].test(story.replace(/["“„«「][^"”“»」]*["”“»」]/g, ''))

function about({ name, gender, role, note }: Acquaintance, character: Character): string {
  const isEnglish = languageOf(note, character.description ?? '') === 'en'
  // "She" may be either of two women, and then stays as it is.
  const told = isEnglish
    ? inFirstPerson(
        note,
        character.name,
        gender === character.gender ? undefined : genderOf(character.gender),
      )
    : note
  const who = isEnglish && role ? `${name} is my ${role.toLowerCase()}.` : told && `${name}:`
  return [who, told].filter(Boolean).join(' ')
}

/** "I am from the Violet Side. I call it home." Only what English says of somebody becomes a sentence. */
function tied({ tie, name, note }: Belonging, character: Character): string {
  const isEnglish = languageOf(note, character.description ?? '') === 'en'
  const told = isEnglish ? ofThemselves(character, note) : note
  const [first = ''] = tie.toLowerCase().split(' ')
  const does = isDoneByOthers(first) || ['owns', 'wields', 'uses', 'rules', 'guards', 'seeks'].includes(first)
  const said = does
    ? `I ${plainVerb(first)}${tie.slice(first.length)}`
    : /^created$/i.test(tie)
      ? 'I created'
      : /^(?:from|bound to|member of|born in|exiled to)$/i.test(tie)
        ? `I ${/^(?:born|exiled)/i.test(tie) ? 'was' : 'am'} ${tie.toLowerCase().replace('member', 'a member')}`
        : ''
  const whole = isEnglish && said ? `${said} ${name.replace(/^The /, 'the ')}.` : told && `${name}:`
  return [whole, told].filter(Boolean).join(' ')
}

const genderOf = (gender: string | undefined): Gender | undefined =>
  gender === 'female' || gender === 'male' || gender === 'nonbinary' ? gender : undefined
