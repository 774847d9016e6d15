/*
 * Builds the memory scope that an image or text request carries. Each builder first chooses a task
 * from the entity type and from the purpose or text type. Both then go through `memoryScope`,
 * which turns the entity's id into the field that fits its type. Without a universe there is no
 * scope at all.
 */
import type { GenerationMemoryScope, TextGenerationType } from './generation-request'

interface Scope {
  universeId?: string
  projectId?: string
  entityId?: string
  entityType?: string
}

const idFields = new Map([
  ['character', 'characterIds'],
  ['place', 'placeIds'],
  ['item', 'itemIds'],
])

/**
 * These win over the purpose: a character's gallery picture still gets
 * `character_reference_image`.
 */
const ownTasks = new Map([
  ['character', 'character_reference_image'],
  ['place', 'place_reference_image'],
  ['item', 'item_reference_image'],
  ['scene', 'scene_image_generation'],
])

function imageTask(entityType = '', purpose = '') {
  const task = ownTasks.get(entityType)
  if (task) return task
  if (entityType === 'book' && ['gallery', 'scene'].includes(purpose)) return 'chapter_panel_image'
  return entityType !== 'book' && purpose === 'gallery'
    ? 'gallery_image_generation'
    : 'generic_image_generation'
}

export function buildImageMemoryScope(
  scope: Scope & { purpose?: string },
): GenerationMemoryScope | undefined {
  return memoryScope(imageTask(scope.entityType, scope.purpose), scope)
}

export function buildTextMemoryScope({
  textType,
  ...scope
}: Scope & { textType: TextGenerationType }): GenerationMemoryScope | undefined {
  if (scope.entityType !== 'book' && textType !== 'content') return memoryScope('ravo_generation_help', scope)
  // The entity id is taken out, so a chapter's text is scoped by universe and project alone.
  return memoryScope('chapter_text_generation', { ...scope, entityId: undefined })
}

function memoryScope(task: string, { universeId, projectId, entityId, entityType = '' }: Scope) {
  if (!universeId) return undefined
  // A type without a field here, such as `book`, has its id left out; a scene's goes into
  // `sceneId` below.
  const idField = idFields.get(entityType)
  return {
    enabled: true as const,
    actor: { type: 'editor' as const },
    task,
    scope: {
      universeId,
      ...(projectId && { projectId }),
      ...(entityId && idField && { [idField]: [entityId] }),
      ...(entityId && entityType === 'scene' && { sceneId: entityId }),
    },
  }
}
