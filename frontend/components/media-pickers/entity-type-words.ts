import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { entityTypeLabels } from './entity-choice-button'

const labels: Partial<Record<string, string>> = {
  ...entityTypeLabels,
  project: text('Project'),
  finalCut: text('Final Cut'),
}

const unnamed: Partial<Record<string, string>> = {
  scene: text('Untitled Scene'),
  finalCut: text('Untitled Final Cut'),
  universe: text('Unnamed Universe'),
  character: text('Unnamed Character'),
  place: text('Unnamed Place'),
  item: text('Unnamed Item'),
  movie: text('Unnamed Movie'),
  book: text('Unnamed Book'),
  project: text('Unnamed Project'),
}

/** What a kind of entity is called, in English. One that only the service knows is named by its word. */
export const entityTypeLabel = (type: string): string =>
  labels[type] ?? type.charAt(0).toUpperCase() + type.slice(1)

export function entityDisplayTitle(name: string | null | undefined, type: string, copy: StudioCopy): string {
  return name?.trim() || copy(unnamed[type] ?? `Unnamed ${entityTypeLabel(type)}`)
}
