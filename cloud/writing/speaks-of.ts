import { hasTitle, namesOf } from '@/cloud/artists/talk/names'
import type { WorldRecord } from './read-world'

type Named = Pick<WorldRecord, 'kind' | 'name'>

const article = /^(?:the|der|die|das|le|la|el|il|o|a) /i

/** "Tove Aldern" is Tove where somebody speaks of her, but "Frau Ohm" and "The Keeper" stay whole. */
export const shortName = ({ kind, name }: Named): string =>
  kind === 'character' && !hasTitle(name) && !article.test(name) ? (name.split(/\s+/)[0] ?? name) : name

/** Whether a text speaks of a record. Films write those who speak in capitals. */
export const speaksOf = (text: string, record: Named): boolean => firstMention(text, record) !== undefined

/** Where a text speaks of a record first. */
export function firstMention(text: string, record: Named): number | undefined {
  const name = shortName(record).replace(article, '')
  // "Grandmother Ilse" is also Ilse.
  const given = record.kind === 'character' && hasTitle(record.name) ? namesOf(record.name).at(-1) : undefined
  const places = [name, given ?? name]
    .flatMap((spoken) => [spoken, spoken.toUpperCase()])
    .map((spoken) => ({ at: text.indexOf(spoken), end: text.indexOf(spoken) + spoken.length }))
    .filter(({ at, end }) => at >= 0 && !/\p{L}/u.test(text.charAt(at - 1) + text.charAt(end)))
  return places.length > 0 ? Math.min(...places.map(({ at }) => at)) : undefined
}
