import { formatMentionToken } from '@/frontend/lib/ravo/chat/mention-tokens'
import type { MentionEntity } from '@/frontend/lib/ravo/chat/use-entity-directory'

/** A record that is mentioned in a message. */
export interface Chip {
  /** Later chips have higher ones. */
  number: number
  entity: MentionEntity
}

/**
 * What stands in the composer. Its places are counted from 0: each character takes one, and so does a chip. No two texts
 * lie side by side, and none is empty.
 */
export type ComposerText = readonly (string | Chip)[]

let lastChip = 0

export function createChip(entity: MentionEntity): Chip {
  lastChip += 1
  return { number: lastChip, entity }
}

export const isChip = (piece: string | Chip | undefined): piece is Chip => typeof piece === 'object'

export const chipsIn = (text: ComposerText): Chip[] => text.filter(isChip)

const pieceLength = (piece: string | Chip) => (isChip(piece) ? 1 : piece.length)

export const textLength = (text: ComposerText): number =>
  text.reduce((sum, piece) => sum + pieceLength(piece), 0)

/** What can be read. */
export const wordsOf = (text: ComposerText): string =>
  text.map((piece) => (isChip(piece) ? `@${piece.entity.name}` : piece)).join('')

/** The message as it is sent: its words, then a token for each chip. */
export function composerValue(text: ComposerText): string {
  const tokens = chipsIn(text)
    .toSorted((one, other) => one.number - other.number)
    .map(({ entity }) => formatMentionToken(entity))
  return [wordsOf(text), ...tokens].join(' ')
}

export function joinPieces(pieces: ComposerText): ComposerText {
  const joined: (string | Chip)[] = []
  for (const piece of pieces) {
    const last = joined.at(-1)
    if (typeof piece === 'string' && typeof last === 'string') joined[joined.length - 1] = last + piece
    else if (piece !== '') joined.push(piece)
  }
  return joined
}

export function between(text: ComposerText, start: number, end = Infinity): ComposerText {
  let place = 0
  return text.flatMap((piece) => {
    const from = place
    place += pieceLength(piece)
    if (isChip(piece)) return from >= start && from < end ? piece : []
    return piece.slice(Math.max(0, start - from), Math.max(0, end - from))
  })
}

export const replaceBetween = (
  text: ComposerText,
  start: number,
  end: number,
  pieces: ComposerText,
): ComposerText => joinPieces([...between(text, 0, start), ...pieces, ...between(text, end)])

/** What was written without a chip in between, up to a place. */
export function wordsBefore(text: ComposerText, place: number): string {
  const last = joinPieces(between(text, 0, place)).at(-1)
  return isChip(last) ? '' : (last ?? '')
}

/** The character or chip that lies at a place. */
export const pieceAt = (text: ComposerText, place: number): string | Chip | undefined =>
  joinPieces(between(text, place, place + 1))[0]

/** Takes a chip out, and one of the spaces between which it stood. */
export function withoutChip(text: ComposerText, chip: Chip): { text: ComposerText; place: number } {
  const index = text.indexOf(chip)
  const place = textLength(text.slice(0, index))
  const [before, behind] = [text[index - 1], text[index + 1]]
  const isDoubled =
    typeof before === 'string' && typeof behind === 'string' && before.endsWith(' ') && behind.startsWith(' ')
  return { text: replaceBetween(text, place, place + (isDoubled ? 2 : 1), []), place }
}
