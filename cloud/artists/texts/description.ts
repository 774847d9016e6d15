/*
 * Writes two short paragraphs about a person, place, item or world. The subject is settled first,
 * because the names given to the teller, the choice of place and the wording of phrases all depend
 * on it. What the wish or a matching record tells comes next, and stock sentences from the
 * phrasebook fill up the rest. One teller serves the whole description, so its calls build on each
 * other in order.
 */
import type { Random } from '../random'
import { languageOf } from '../talk/languages'
import type { WorldCast } from './cast'
import type { Wish } from './instruction'
import { type EntityKind, type KnownWorld, mentionedIn } from './known-world'
import { phrasebooks } from './phrases/all-phrasebooks'
import { inSentences, joined } from './sentences'
import { newName, tellerOf } from './teller'

export interface DescriptionOrder {
  wish: Wish
  kind: EntityKind
  world: KnownWorld
  cast: WorldCast
  /** What is written already. */
  text: string
  gender?: string
  random: Random
}

/** Describes somebody or something: what was asked for first, and then what may be said of any such. */
export function described({ wish, kind, world, cast, text, gender, random }: DescriptionOrder): string {
  const { topic = '', events, language } = wish
  const book = phrasebooks[language]
  const known = recordNamed(topic, world)?.record
  const isPerson = kind === 'character'
  const [named] = isPerson ? mentionedIn([text, ...events].join('\n'), world.people, true) : []
  const taken = new Set(world.people.flatMap((one) => one.name.split(' ')))
  // The nearest source wins: the record the topic names, the subject of the world, a person named
  // in the text or events, and only then a new name for a character. Other kinds may end up with
  // an empty hero, which said() handles.
  const hero =
    known?.name ??
    world.about?.name ??
    named?.name ??
    (isPerson ? newName(book, random, gender ?? genderOfArticle(topic || events[0]), taken) : '')
  // Only people with a record are passed on; names that were merely guessed or made up for the
  // cast are left out.
  const others = [...cast.people, ...cast.others].filter(
    (one) => one !== hero && world.people.some(({ name }) => name === one),
  )
  const place = cast.place === hero ? undefined : cast.place
  const teller = tellerOf({ people: [isPerson ? hero : '', ...others], place, topic }, random, text)
  /** "A retired pirate queen" says who somebody is; "She lost her ship." is a sentence already. */
  const said = (phrase: string) => {
    // Without a hero there is nothing to put into the "is" sentence, so the phrase stands alone
    // and gets a full stop if it has none.
    if (!hero || kind === 'universe')
      return teller.fill(phrase.replace(/([^.!?。])$/, language === 'ja' ? '$1。' : '$1.'))
    // The replacements are functions so that a "$" in a name or topic is taken literally. small()
    // has to run before nominative(), which looks for a lowercase "einen": "Einen alten Kapitän"
    // becomes "ein alter Kapitän".
    const whole = book.is.replace('{name}', () => hero).replace('{topic}', () => nominative(small(phrase)))
    teller.introduce(hero)
    return whole
  }

  // A record gives up to three sentences of its story, in the wish's language and not yet in the
  // text. An unrecorded topic becomes a sentence of its own only if it starts with an indefinite
  // article or is Japanese; otherwise the phrasebook's "about" lines are used.
  const first = known
    ? inSentences(known.story.replace(/\s+/g, ' '))
        .filter((sentence) => languageOf(sentence, topic) === language && !text.includes(sentence))
        .slice(0, 3)
    : topic && !wish.isAddition && (some.test(topic) || language === 'ja')
      ? [said(topic)]
      : topic
        ? teller.tell(book.about)
        : []
  if (known) teller.introduce(known.name)
  const told = [
    ...first,
    ...events.map((event) => (isPhrase(event) ? said(event.replace(/[.。]$/, '')) : event)),
  ]
  // One sentence told asks for three more, two or more ask for two. The first two join the opening
  // paragraph, and any others start the second, before the ties.
  const more = teller.tell(book[kind], Math.max(2, 4 - told.length))
  return [joined([...told, ...more.slice(0, 2)]), joined([...more.slice(2), ...teller.tell(book.ties)])]
    .filter(Boolean)
    .join('\n\n')
}

/** The record that a topic is the name of. "Tove’s mother" is somebody else. */
export function recordNamed(topic = '', { people, places, items }: KnownWorld) {
  const found = [
    ...mentionedIn(topic, people, true).map((record) => ({ record, kind: 'character' as const })),
    ...mentionedIn(topic, places).map((record) => ({ record, kind: 'place' as const })),
    ...mentionedIn(topic, items).map((record) => ({ record, kind: 'item' as const })),
  ]
  // Up to five characters may surround the name: "Tove" allows a topic of nine, and "Tove’s
  // mother" has thirteen. People are searched before places and items.
  return found.find(({ record }) => topic.length < record.name.length + 6)
}

const some = /^(?:an?|eine?[nrs]?|un[oa]?|une|uma?|un['’]) /iu

/**
 * Only the part before the first comma or linking word is searched for a verb, with a space added
 * so that a verb at its end is found too. "A storm hits the town" is a sentence, "A ship that
 * sank" a phrase.
 */
const isPhrase = (event: string) =>
  some.test(event) &&
  !/ (?:is|was|has|\p{Ll}+(?:ss|[^s]s)(?= (?:the|an?|in|at|on|to|his|her|their|from|by|with|for|up|down|out|home))|\p{Ll}+ed(?= (?:the|an?|in|at|on|to|his|her|their|from|by|with|for|up|down|out|home))|ist|war|es|est|è|é|hat|tiene|a|ha|tem) /u.test(
    `${event.split(/,| (?:who|that|which|whose|with|of|der|die|que|qui|che) /)[0]} `,
  )

/** German says whom it describes in another case than who somebody is. */
const nominative = (phrase: string) =>
  phrase.replace(/^einen (\p{Ll}+)en /u, 'ein $1er ').replace(/^einen /, 'ein ')

const small = (phrase: string) => phrase.replace(/^\p{Lu}/u, (letter) => letter.toLowerCase())

/** Other languages than English tell it with the article. */
const genderOfArticle = (phrase = '') =>
  /^(?:eine|una|une|uma) /i.test(phrase)
    ? 'female'
    : /^(?:einen?|uno?|um) /i.test(phrase)
      ? 'male'
      : undefined
