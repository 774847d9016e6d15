import { plainText } from '../pictures/words/find-words'
import { numberOf, ordinals, units } from './amounts'
import { inSentences } from './sentences'

/** The paragraphs or sentences of a text that a wish names, from the first of them on. */
export interface NamedPart {
  unit: 'paragraph' | 'sentence'
  /** Negative ones count from the end. */
  place: number
  count: number
}

/** A stretch of a text. */
interface Stretch {
  from: number
  to: number
}

const ends = 'last|final|letzt|derni|ultim|最後'
const unit = `(?:(?<paragraph>${units.paragraph})|${units.sentence})(?![a-z])`
const inOrder = new RegExp(
  `(?<![a-z])(?:(?<last>${ends})|(?<ordinal>${ordinals.join('|')}))[a-z]*(?: |の)(?:(?<count>[a-z\\d]+) )?${unit}`,
)
const numbered = new RegExp(`(?<![a-z])${unit} #?(?<number>[a-z\\d]+)`)
const edges =
  /(?<![a-z])(?:(?<first>beginning|opening|anfang|beginn|debut|principio|inizio|inicio)|(?<!in the )end(?:ing)?|ende|schluss|el final|la fin|il finale|la fine|o fim)(?![a-z])/

/** "The last two paragraphs", "paragraph 2"; the ending is the last paragraph. */
export function partNamed(wish: string): NamedPart | undefined {
  const plain = plainText(wish)
  const named = inOrder.exec(plain)?.groups ?? numbered.exec(plain)?.groups
  const { paragraph, last, ordinal, number = '' } = named ?? {}
  const count = numberOf(named?.count ?? '') ?? 1
  const place = last
    ? -count
    : ordinal
      ? ordinals.findIndex((words) => new RegExp(`^(?:${words})`).test(ordinal))
      : (numberOf(number) ?? 0) - 1
  if (named && (last || place >= 0)) return { unit: paragraph ? 'paragraph' : 'sentence', place, count }
  const edge = edges.exec(plain)?.groups
  return edge && { unit: 'paragraph', place: edge.first ? 0 : -1, count: 1 }
}

const wholes =
  'text|story|stories|scene|chapter|lore|script|whole|entire|tone|mood|style|geschicht|szene|kapitel|ganze|stimmung|stil|histori|escena|capitul|estil|ton|histoire|chapitre|stori|scen|capitol|sentences|paragraphs|satze|absatze|frases|phrases|frasi'
const partOfAll = new RegExp(
  `^(?:please |bitte )?[a-z]+ (?:the|den|die|das|el|los|las?|les?|il|lo|gli) (?!(?:[a-z]+ )?(?:${wholes}))[a-z]`,
)

/** "Shorten the dialogue" speaks of something in a text, and nobody can tell where it begins. */
export const speaksOfSome = (wish: string) => partOfAll.test(plainText(wish))

/** Where it stands; nothing in a text that has no such part. */
export function findPart(text: string, { unit, place, count }: NamedPart): Stretch | undefined {
  const all = unit === 'paragraph' ? paragraphsIn(text) : paragraphsIn(text).flatMap(sentencesWithin(text))
  const found = place < 0 && all.length < count ? [] : all.slice(place).slice(0, count)
  const [first, last] = [found[0], found.at(-1)]
  return first && last && { from: first.from, to: last.to }
}

/** Each line break ends one: word processors leave no empty lines between them. */
const paragraphsIn = (text: string): Stretch[] =>
  Array.from(text.matchAll(/\S.*/g), ({ index, 0: line }) => ({
    from: index,
    to: index + line.trimEnd().length,
  }))

const sentencesWithin = (text: string) => (paragraph: Stretch) => {
  let { from } = paragraph
  return inSentences(text.slice(from, paragraph.to)).map((sentence) => {
    from = text.indexOf(sentence, from)
    const found = { from, to: from + sentence.length }
    from = found.to
    return found
  })
}
