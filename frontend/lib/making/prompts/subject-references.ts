import { createPromptSubject } from './empty-prompts'
import type { PromptSubject } from './structured-prompts'

export type SubjectKind = 'character' | 'item'

/** The records whose pictures can show people, and those whose pictures can show things. */
export const SUBJECT_CHARACTER_ENTITY_TYPES: ReadonlySet<string> = new Set([
  'character',
  'scene',
  'universe',
  'movie',
  'book',
])
export const SUBJECT_ITEM_ENTITY_TYPES: ReadonlySet<string> = new Set([
  'item',
  ...SUBJECT_CHARACTER_ENTITY_TYPES,
])

/** The subjects of one kind, with a picture for each, or none, and whether it is told ("text") or shown ("image"). */
interface ReferencedSubjects {
  subjects: readonly PromptSubject[]
  pictures: readonly string[]
  modes: readonly string[]
}

/** A picture that nobody has a card for brings one, and whoever has a picture is shown. */
export function settleReferences({ subjects, pictures, modes }: ReferencedSubjects) {
  const missing = pictures.findLastIndex(isFilled) + 1 - subjects.length
  const all = [...subjects, ...Array.from({ length: Math.max(0, missing) }, createPromptSubject)]
  return {
    subjects: all,
    modes: all.map((_, index) => (isFilled(pictures[index]) ? 'image' : (modes[index] ?? 'text'))),
  }
}

/** Gaps before the place are filled, too. */
export function putAt(list: readonly string[], index: number, value: string, gap: string): string[] {
  const length = Math.max(list.length, index + 1)
  return Array.from({ length }, (_, place) => (place === index ? value : (list[place] ?? gap)))
}

const isFilled = (address?: string) => Boolean(address?.trim())
