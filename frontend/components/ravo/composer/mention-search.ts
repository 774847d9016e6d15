import type { MentionEntity } from '@/frontend/lib/ravo/chat/use-entity-directory'
import { inWord } from '@/frontend/lib/ravo/texts/entity-references'
import { type ComposerText, createChip, isChip, joinPieces } from './composer-text'

const longestQuery = 64
const endOfQuery = /[\n\r.,!?;:]| {2}/
const mostRows = 24

/** What somebody has typed behind an “@” to find a record, up to the caret. */
export function mentionQuery(wordsBeforeCaret: string): string | undefined {
  const at = wordsBeforeCaret.lastIndexOf('@')
  const typed = wordsBeforeCaret.slice(at)
  return at < 0 || typed.length > longestQuery || endOfQuery.test(typed) ? undefined : typed.slice(1)
}

const kinds: readonly MentionEntity['type'][] = [
  'character',
  'place',
  'item',
  'scene',
  'movie',
  'book',
  'universe',
]

/** The records that a query may mean, kind by kind. Those whose names begin with it come first. */
export function suggestMentions(
  entities: readonly MentionEntity[],
  query: string,
  mentioned: readonly MentionEntity[],
): MentionEntity[] {
  const wanted = query.toLocaleLowerCase()
  const isMentioned = ({ id, type }: MentionEntity) =>
    mentioned.some((other) => other.id === id && other.type === type)
  return entities
    .map((entity) => ({ entity, at: entity.name.toLocaleLowerCase().indexOf(wanted) }))
    .filter(({ entity, at }) => at >= 0 && !isMentioned(entity))
    .toSorted(
      (one, other) =>
        kinds.indexOf(one.entity.type) - kinds.indexOf(other.entity.type) ||
        Number(one.at > 0) - Number(other.at > 0) ||
        one.entity.name.localeCompare(other.entity.name),
    )
    .slice(0, mostRows)
    .map(({ entity }) => entity)
}

/** Makes chips of the names that were typed by hand: “@Anna”, but not “@Annabel”. */
export const linkTypedMentions = (text: ComposerText, entities: readonly MentionEntity[]): ComposerText =>
  text.some((piece) => !isChip(piece) && piece.includes('@'))
    ? joinPieces(text.flatMap((piece) => (isChip(piece) ? piece : linkNames(piece, entities))))
    : text

function linkNames(words: string, entities: readonly MentionEntity[]): ComposerText {
  const [before = '', ...rest] = words.split('@')
  return [
    before,
    ...rest.flatMap((part) => {
      const entity = namedAtStart(part, entities)
      // Whoever goes on writing behind the last chip begins a new word.
      return entity ? [createChip(entity), part.slice(entity.name.length) || ' '] : `@${part}`
    }),
  ]
}

const wordGoesOn = new RegExp(`^${inWord}`, 'u')

/** The record whose name some words begin with: of “Ann” and “Anna” the longer one. */
export function namedAtStart(words: string, entities: readonly MentionEntity[]): MentionEntity | undefined {
  let longest: MentionEntity | undefined
  for (const entity of entities) {
    const { length } = entity.name
    const isNamed =
      length > (longest?.name.length ?? 0) &&
      words.slice(0, length).toLowerCase() === entity.name.toLowerCase() &&
      !wordGoesOn.test(words.slice(length))
    if (isNamed) longest = entity
  }
  return longest
}
