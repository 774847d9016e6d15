import type { StudioCopy } from '@/frontend/lib/language/translator'
import { promptEntityTypeLabel } from './prompt-entity-types'
import type { AnyTemplate } from './template-prompts'

/** All of a template that a search looks through, in lower case. Made once for each list: searching then only compares. */
export function searchedWords({ title, category, entityType, content, tags }: AnyTemplate, copy: StudioCopy) {
  const label = promptEntityTypeLabel(entityType)
  // What is searched for is one line, so it never matches across two of these.
  return [title, category, label, copy(label), content, ...Object.values(tags ?? {})].join('\n').toLowerCase()
}
