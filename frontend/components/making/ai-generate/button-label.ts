/*
 * Chooses a button's wording from its type, purpose and entity. The label and the entity come back
 * apart, so that the caller can translate both before the entity fills the `{0}`.
 */
import { text } from '@/frontend/lib/language/text'

interface LabelledButton {
  type: string
  entityType?: string
  purpose?: string
  voiceLibraryOnly?: boolean
}

const textLabels = new Map([
  ['name', text('Generate Name')],
  ['description', text('Generate Description')],
  ['title', text('Generate Title')],
  ['content', text('Generate Content')],
])

const entityTextLabels = new Map([
  ['name', text('Generate {0} Name')],
  ['description', text('Generate {0} Description')],
  ['title', text('Generate {0} Title')],
  ['content', text('Generate {0} Content')],
])

/** What a "Generate with AI" button is called, and the entity that its name speaks of. */
export function getAiGenerateButtonLabel(button: LabelledButton): [label: string, entity?: string] {
  const { type, entityType, purpose, voiceLibraryOnly } = button
  const entity = entityLabelForButton(entityType)
  const label = textLabels.get(type)
  // Type `name` with entity `character` gives `['Generate {0} Name', 'Character']`; without an
  // entity it gives `['Generate Name']`.
  if (label) return entity ? [entityTextLabels.get(type) ?? label, entity] : [label]
  if (type === 'image') {
    // Has to precede the next check, which would call each purpose but `profile` a plain image.
    if (purpose === 'gallery_3d') {
      return [entityType === 'place' ? text('Generate Splat') : text('Generate 3D Model')]
    }
    if (purpose !== 'profile') return [text('Generate Image')]
    return entity ? [text('Generate {0} Profile'), entity] : [text('Generate Profile')]
  }
  if (type === 'video') return [text('Generate Video')]
  if (type !== 'audio') return [text('Generate with AI')]
  return [voiceLibraryOnly ? text('Design Voice') : text('Generate Audio')]
}

export function entityLabelForButton(entityType = ''): string | undefined {
  // These two count as no entity, so their buttons get the wording without a placeholder.
  if (!entityType || entityType === 'inbox' || entityType === 'user') return undefined
  return entityType.charAt(0).toUpperCase() + entityType.slice(1)
}
