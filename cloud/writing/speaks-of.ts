import type { WorldRecord } from './read-world'

type Named = Pick<WorldRecord, 'kind' | 'name'>

/** "Tove Aldern" is Tove where somebody speaks of her. */
export const shortName = ({ kind, name }: Named): string =>
  kind === 'character' && !/^(?:the|dr|mr|mrs|ms|sir|lady|lord|captain)\b/i.test(name)
    ? (name.split(/\s+/)[0] ?? name)
    : name

/** Whether a text speaks of a record. Films write those who speak in capitals. */
export function speaksOf(text: string, record: Named): boolean {
  const name = shortName(record).replace(/^The /, '')
  return [name, name.toUpperCase()].some((spoken) => {
    const at = text.indexOf(spoken)
    return at >= 0 && !/\p{L}/u.test(text.charAt(at - 1) + text.charAt(at + spoken.length))
  })
}
