import { hasTitle, namesOf } from '@/cloud/artists/talk/names'
import type { WorldRecord } from './read-world'

type Named = Pick<WorldRecord, 'kind' | 'name'>

const article = /^(?:the|der|die|das|le|la|el|il|o|a) /i

/** "Tove Aldern" is Tove where somebody speaks of her, but "Frau Ohm" and "The Keeper" stay whole. */
export const shortName = ({ kind, name }: Named): string =>
  kind === 'character' && !hasTitle(name) && !article.test(name) ? (name.split(/\s+/)[0] ?? name) : name

/** Whether a text speaks of a record. Films write those who speak in capitals. */
export const speaksOf = (text: string, record: Named): boolean => firstMention(text, record) !== undefined

/** Within a word. Japanese words follow each other without a blank. */
const letter = /(?![\p{sc=Han}\p{sc=Hira}\p{sc=Kana}])\p{L}/u

/** Where a text speaks of a record first. */
export function firstMention(text: string, record: Named): number | undefined {
  const name = shortName(record).replace(article, '')
  // "Grandmother Ilse" is also Ilse.
  const given = record.kind === 'character' && hasTitle(record.name) ? namesOf(record.name).at(-1) : undefined
  const places = [name, given ?? name]
    .flatMap((spoken) => [spoken, spoken.toUpperCase()])
    .map((spoken) => wordIn(text, spoken))
    .filter((at) => at >= 0)
  return places.length > 0 ? Math.min(...places) : undefined
}

/** "Adam greets Ada" speaks of her only at its end. */
function wordIn(text: string, word: string): number {
  let at = word ? text.indexOf(word) : -1
  while (at >= 0 && letter.test(text.charAt(at - 1) + text.charAt(at + word.length))) {
    at = text.indexOf(word, at + 1)
  }
  return at
}
