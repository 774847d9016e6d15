/*
 * Shows a list of characters, a list of items, both or neither, each by its own set of record
 * types. `hasSubjects` asks the item set alone, so it relies on that set also holding the types
 * that have characters.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import {
  SUBJECT_CHARACTER_ENTITY_TYPES,
  SUBJECT_ITEM_ENTITY_TYPES,
} from '@/frontend/lib/making/prompts/subject-references'
import { SubjectListEditor } from './subject-list-editor'

/** Pages of a place show no subjects of their own. */
export const hasSubjects = (entityType = '') => SUBJECT_ITEM_ENTITY_TYPES.has(entityType)

export function SubjectFields() {
  const copy = useStudioCopy()
  const { entityType = '' } = useGenerationContext()
  return (
    <>
      {SUBJECT_CHARACTER_ENTITY_TYPES.has(entityType) && (
        <SubjectListEditor kind="character" title={copy('Characters')} />
      )}
      {SUBJECT_ITEM_ENTITY_TYPES.has(entityType) && <SubjectListEditor kind="item" title={copy('Items')} />}
    </>
  )
}
