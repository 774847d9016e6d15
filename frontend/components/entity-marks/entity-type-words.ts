/*
 * Names kinds of record in English, and names single records that may have no name of their own.
 * For an unlisted kind, findEntityTypeLabel answers undefined, while entityTypeLabel and
 * entityTypeWord hand back the kind itself. Only entityDisplayTitle takes the reader's copy
 * function; the others leave translating to the caller.
 */
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'

interface TypeWords {
  label: string
  /** Within a sentence. */
  word: string
  unnamed?: string
}

const words: Partial<Record<string, TypeWords>> = {
  universe: { label: text('Universe'), word: text('universe'), unnamed: text('Unnamed Universe') },
  character: { label: text('Character'), word: text('character'), unnamed: text('Unnamed Character') },
  place: { label: text('Place'), word: text('place'), unnamed: text('Unnamed Place') },
  item: { label: text('Item'), word: text('item'), unnamed: text('Unnamed Item') },
  scene: { label: text('Scene'), word: text('scene'), unnamed: text('Untitled Scene') },
  movie: { label: text('Movie'), word: text('movie'), unnamed: text('Unnamed Movie') },
  book: { label: text('Book'), word: text('book'), unnamed: text('Unnamed Book') },
  project: { label: text('Project'), word: text('project'), unnamed: text('Unnamed Project') },
  finalCut: { label: text('Final Cut'), word: text('final cut'), unnamed: text('Untitled Final Cut') },
  inbox: { label: text('Inbox'), word: text('inbox') },
  user: { label: text('User'), word: text('user') },
}

/** What a kind of record is called, in English. */
export const findEntityTypeLabel = (type: string): string | undefined => words[type]?.label

/** One that only the service knows is named by its word. */
export const entityTypeLabel = (type: string): string => findEntityTypeLabel(type) ?? type

export const entityTypeWord = (type: string): string => words[type]?.word ?? type

export function entityDisplayTitle(name: string | null | undefined, type: string, copy: StudioCopy): string {
  // The || also passes over a name of blanks, which trim empties; ?? would keep it. A real name
  // comes back trimmed and doesn't go through copy. Without one, 'scene' gives "Untitled Scene"
  // and 'inbox' gives "Unnamed Inbox".
  return name?.trim() || copy(words[type]?.unnamed ?? `Unnamed ${entityTypeLabel(type)}`)
}
