import type { Random } from '../random'
import { sharedWords, tellingWords } from '../talk/languages'
import { capital } from './capital'
import type { Wish } from './instruction'
import { phrasebooks } from './phrases/all-phrasebooks'
import { joined } from './sentences'
import { type Cast, tellerOf } from './teller'

interface NarrationOrder {
  wish: Wish
  cast: Cast
  text: string
  paragraphs: number
  random: Random
}

/** Tells what was asked for, and what may happen around it, in the tense of the text so far. */
export function narrated({ wish, cast, text, paragraphs, random }: NarrationOrder): string {
  const { topic, events, language, isAddition } = wish
  const book = phrasebooks[language]
  const teller = tellerOf({ ...cast, topic }, random, [text, ...events].join('\n'))
  const isPast = (text.match(book.isPast)?.length ?? 0) * 12 > text.split(/\s+|。/).length
  const about = isAddition ? [book.notices] : book.about
  const first = !topic
    ? []
    : clause.test(topic)
      ? [`${capital(topic)}:`, ...teller.tell(book.details, 3)]
      : teller.tell(about)
  const told = [...events, ...first]
  const each = Math.max(1, Math.ceil(told.length / paragraphs))
  const around = teller.tell(fresh(isPast ? book.past : book.present, text), Math.min(12, paragraphs * 2 + 1))
  return Array.from({ length: paragraphs }, (_, index) => {
    const own = told.slice(index * each, (index + 1) * each)
    const share = Math.ceil(around.length / (paragraphs - index))
    return joined([...own, ...around.splice(0, share), ...(index === 0 ? teller.tell(book.details) : [])])
  })
    .filter(Boolean)
    .join('\n\n')
}

/** "What a lamp remembers" stands behind no "about". */
const clause =
  /^(?:what|how|why|who|was|wie|warum|wer|lo que|cómo|ce qu[ei]|comment|quello che|come|o que|como) /iu

/** Where it rains already, it doesn't begin to. */
function fresh(lines: readonly string[], text: string): readonly string[] {
  const words = tellingWords(text.slice(-600))
  const others = lines.filter((line) => sharedWords(tellingWords(line), words).length === 0)
  return others.length > 1 ? others : lines
}

/** Verses without rhymes: what is seen and heard around a topic. */
export function poemOf({ wish, cast, random }: Omit<NarrationOrder, 'text' | 'paragraphs'>): string {
  const book = phrasebooks[wish.language]
  const teller = tellerOf({ ...cast, topic: wish.topic }, random)
  const first = teller.tell(book.details, 3)
  const last = teller.tell(book.details, 3)
  const about = wish.topic ? teller.tell(book.about) : []
  return [
    [...wish.events, ...first],
    [...last, ...about],
  ]
    .map((verse) => verse.join('\n'))
    .join('\n\n')
}

/**
 * Two people in turn; none of them says what the other one has said.
 * @param isPlain Chapters show asterisks as they are.
 */
export function talkBetween(
  { wish, cast, random }: Omit<NarrationOrder, 'text' | 'paragraphs'>,
  isPlain = false,
): string {
  const bold = (name: string) => (isPlain ? `${name}:` : `**${name}:**`)
  const { language, topic, events } = wish
  const book = phrasebooks[language]
  const about = topicOfTalk(topic ?? '')
  const teller = tellerOf({ ...cast, topic: about }, random)
  const first = about ? teller.tell([book.talkOf]) : []
  // Whoever answers does so to the question before.
  const from = Math.floor((random() * (book.talk.length - 6)) / 2) * 2
  const said = [...first, ...book.talk.slice(from), ...book.talk.slice(0, from)].slice(0, 8)
  const [one = '', other = ''] = cast.people
  const talk = said.map((line, index) => `${bold(index % 2 ? other : one)} ${line}`)
  return [...events, ...talk].join('\n\n')
}

/** Of "Tove and Milo about the lamp", the lamp. */
const topicOfTalk = (topic: string) =>
  /(?:about|over|über|sobre|acerca de|sur|à propos de|su|sull[ao]|sul) (.+)$/iu.exec(topic)?.[1]
