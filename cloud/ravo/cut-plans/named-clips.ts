import type { TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'

const places: readonly (readonly [words: RegExp, at: number])[] = [
  [/\b(?:first|1st) (?:clip|shot|one)\b|\bopening\b|\bbeginning\b/i, 0],
  [/\b(?:second|2nd) (?:clip|shot|one)\b/i, 1],
  [/\b(?:third|3rd) (?:clip|shot|one)\b/i, 2],
  [/\b(?:fourth|4th) (?:clip|shot|one)\b/i, 3],
  [/\b(?:fifth|5th) (?:clip|shot|one)\b/i, 4],
  [/\b(?:last|final) (?:clip|shot|one)\b|\bending\b|\bend\b/i, -1],
]

/** "Trim the second clip", "the opening drags". The clips come in their order. */
export function namedClips(
  said: string,
  clips: readonly TimelineClip[],
  nameOf: (clip: TimelineClip) => string,
): TimelineClip[] {
  const words = said.toLowerCase()
  const named = clips.filter((clip) => {
    const name = nameOf(clip).toLowerCase()
    return name !== '' && [name, name.replace(/\.\w{2,4}$/, '')].some((one) => words.includes(one))
  })
  if (named.length > 0) return named
  const numbers = [...said.matchAll(/\b(?:clip|shot) #?(\d{1,4})\b/gi)].map(
    ([, number]) => Number(number) - 1,
  )
  const placed = places.flatMap(([pattern, at]) => (pattern.test(said) ? at : []))
  return [...numbers, ...placed].flatMap((at) => clips.at(at) ?? [])
}
