import { inDigits, meantBy } from '@/cloud/artists/directing/named-shots'
import { folded } from '@/cloud/artists/pictures/words/find-words'
import { mostPictures, type WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import { AskBack } from '../ask-back'
import type { Question } from '../question'

/** A Shot of a Sequence or a panel of a page. */
export interface DrawnPart {
  label: string
  told: string
  hasPicture: boolean
  /** Missing where nothing is written that could be drawn. */
  draw?: () => WaitingPicture
}

export interface Sight {
  kind: 'Shot' | 'panel'
  /** In their order: they are known by their numbers. */
  parts: readonly DrawnPart[]
  open?: DrawnPart
}

const itself =
  /^(?:(?:(?:this|that|the|its|same|selected|open) )+(?:shot|panel)|(?:(?:this|that|the|its|another|same|first|next|new|one|more) )+(?:frame|still|picture|image)|(?:this|that|it|another|one more)(?: one)?)(?![a-z])/
const several =
  /^(?:(?:(?:all|every|each|this|that|these|the|my|its|any|missing|empty)(?: [a-z\d]+){0,3} )?(?:shots?|panels?|pages?|frames|stills)(?![a-z])(?: ?#?\d+(?:(?:,| and|, and| &)(?: shots?| panels?)? \d+)*)?|(?:(?:all|every|the|these|my|its|of|missing|empty|other) )*(?:pictures|images|art)$)/
/** "The last two", "all but shot 1", "of the lamp" */
const choosing = /^(?: (?:but|except|apart from|of) .+)?$/
/** "With rain", "darker", ". It should be night" */
const otherwise =
  /^(?:[,.] ?.+| (?:with|without|in|at|on|from|like|as|by|during|under|when|while|where|but|so) .+| \w+er)$/
const ofAll =
  /^(?:(?:all|every|each|missing|empty)(?: (?:of|the|its|my|missing|empty))* \w+|(?:(?:the|my|its|missing|empty) )*(?:\w+s|art))$/

/** Which of the parts some words mean. Gives nothing for other words, and refuses what can't be drawn so. */
export function chosenParts(
  what: string,
  { kind, parts, open }: Sight,
  question: Question,
): readonly DrawnPart[] | undefined {
  const said = inDigits(folded(what))
  const [pointed] = (open && !isSomethingElse(said, question) && itself.exec(said)) || []
  if (open && pointed === said) return [open]
  const [named = pointed] = several.exec(said) ?? []
  if (named === undefined) return undefined
  const rest = said.slice(named.length)
  const isChoice = choosing.test(rest)
  if (!isChoice && otherwise.test(rest)) {
    const isAsTyped = what.toLowerCase().endsWith(rest)
    throw writtenFirst(kind, isAsTyped ? what.slice(-rest.length) : rest)
  }
  if (!isChoice && !rest.startsWith(' and ')) return undefined
  const meant = isChoice && !/\bpages?\b/.test(named) ? partsMeant(said, parts, open) : []
  if (meant.length > 0) return meant
  const noun = `${kind.toLowerCase()}s`
  throw new AskBack(
    `Which ${noun} do you mean? Say “Draw all ${noun}” or, for example, “Draw ${noun} 1 and 2”.`,
  )
}

/** "It" may be what the message has just made, or a picture that was sent along. */
const isSomethingElse = (said: string, { hasJustNamed, pictures }: Question) =>
  (hasJustNamed || pictures.length > 0) && /^(?:this|that|it)\b(?! (?:shot|panel))/.test(said)

export const writtenFirst = (kind: Sight['kind'], change: string) =>
  new AskBack(
    `A ${kind} is drawn as it is written. Write “${change.replace(/^[,.\s]+/, '')}” into it first; then I can draw it.`,
  )

function partsMeant(said: string, parts: readonly DrawnPart[], open?: DrawnPart): readonly DrawnPart[] {
  const at = open ? parts.indexOf(open) : -1
  if (/ next (?:shot|panel)$/.test(said)) return parts.slice(at + 1, at + 2)
  if (/ (?:other|remaining) /.test(said)) return withoutPicture(parts.filter((part) => part !== open))
  if (ofAll.test(said)) return withoutPicture(parts, /\b(?:missing|empty)\b/.test(said))
  const { ids } = meantBy(
    said,
    parts.map(({ label, told }, index) => ({ proposal_shot_id: `${index}`, label, direction: told })),
  )
  return parts.filter((_part, index) => ids.includes(`${index}`))
}

/** Whoever names no single ones wants those that have no picture yet. */
export function withoutPicture(parts: readonly DrawnPart[], isOnly = false): readonly DrawnPart[] {
  const bare = parts.filter(({ hasPicture }) => !hasPicture)
  if (isOnly && bare.length === 0) throw new AskBack('No picture is missing here.')
  return bare.length > 0 ? bare : parts
}

export function drawParts(parts: readonly DrawnPart[], count: number): WaitingPicture[] {
  const written = parts.flatMap(({ draw }) => (draw ? Array.from({ length: count }, draw) : []))
  if (written.length > mostPictures) {
    throw new AskBack(
      `These are ${written.length} pictures, and I draw up to ${mostPictures} at once. Name some of them, as in “1 to ${mostPictures}”.`,
    )
  }
  if (written.length === 0) throw new AskBack('I can only draw what is written, and there is nothing yet.')
  return written
}
