import { trimLineEnds } from './text-lines'

const tokens = /@entity:(\w+):([0-9a-f-]+)(?::[0-9a-f-]*)?/g
/** A letter that a name may not touch. Words of some scripts follow each other without a blank. */
export const inWord = String.raw`(?![\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}])[\p{L}\p{N}_]`

interface Named {
  id: string
  name: string
}

/** Takes a text apart where it names the records that its tokens refer to. */
export function splitEntityReferences<Entity extends Named>(
  text: string,
  resolve: (type: string, id: string) => Entity | undefined,
): (string | Entity)[] {
  const found = [...text.matchAll(tokens)]
  if (found.length === 0) return [text]
  const resolved = found.flatMap(([, type = '', id = '']) => resolve(type, id) ?? [])
  const referenced = [...new Map(resolved.map((entity) => [entity.id, entity])).values()].sort(
    (a, b) => b.name.length - a.name.length,
  )
  const shown = trimLineEnds(text.replace(tokens, '')).trim()

  const marks: { start: number; end: number; entity: Entity }[] = []
  // By character: comparing each place with all others would take seconds where a name stands on every line.
  const taken = new Uint8Array(shown.length)
  for (const entity of referenced) {
    for (const { index: start, 0: name } of entity.name ? shown.matchAll(wholeName(entity.name)) : []) {
      const end = start + name.length
      if (taken.subarray(start, end).includes(1)) continue
      taken.fill(1, start, end)
      marks.push({ start, end, entity })
    }
  }
  marks.sort((a, b) => a.start - b.start)

  const parts: (string | Entity)[] = []
  let from = 0
  for (const { start, end, entity } of marks) {
    if (start > from) parts.push(shown.slice(from, start))
    parts.push(entity)
    from = end
  }
  if (shown.slice(from).trim()) parts.push(shown.slice(from))
  const named = new Set(marks.map(({ entity }) => entity.id))
  return [...parts, ...referenced.filter(({ id }) => !named.has(id))]
}

function wholeName(name: string) {
  const letters = name.replace(/[.*+?^${}()|[\]\\]/g, String.raw`\$&`)
  return new RegExp(`(?<!${inWord})@?${letters}(?!${inWord})`, 'giu')
}
