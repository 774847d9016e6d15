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

const position = `(?<![a-z])(?:${ends}|${ordinals.join('|')})`
const sparing =
  /(?<!\p{L})(?:but|except|without|keep|leave|aber|außer|ohne|mais|sauf|sans|pero|salvo|sin|ma|tranne|senza|mas|exceto|sem) (.*)/isu
const several = new RegExp(`${position}.*[ -]${position}(?![a-z]* person)|[a-z] \\d+(?:\\D| [a-z]{1,3} )\\d`)

/** "The first and the last paragraph", "paragraphs 2 to 4", "shorter, but keep the ending" */
export function namesSeveral(wish: string): boolean {
  const [, spared = ''] = sparing.exec(wish) ?? []
  return several.test(plainText(wish)) || partNamed(spared) !== undefined
}

const wholes =
  'te[xs]t|stor[iy]|s[cz]en|escen|chapter|chapitre|[ck]apit|lore|script|whole|entire|ganze|ton|mood|stimmung|e?st[iy]l|l[ae]ng|lingua|sprach|pros[ae]|writing|wording|flow|geschicht|histo|sentences|paragraphs|satze|absatze|frases|phrases|frasi'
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
