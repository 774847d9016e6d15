/*
 * Builds the text from the entity's own details first and then, depending on the type of entity,
 * appends its relationships. A universe gets relationships without a focus, while a character,
 * place or item gets those around itself. Other types get the plain prompt.
 */
import { buildGalleryGenerationPrompt } from '@/frontend/components/media/tiles/gallery-prompt'
import { useRelationshipContext } from '@/frontend/lib/worlds/relationships/use-relationship-context'
import type { MediaGalleryProps } from './gallery-props'

/** What the gallery tells a model of its entity, and of who is what to it. */
export function useGalleryContext({
  mediaType,
  entityType,
  entityId,
  entityName = '',
  entityDescription = '',
  universeId,
  universeName = '',
  customContext,
  entityContextSource,
}: MediaGalleryProps): string {
  // Called before the early returns below, as hooks must run in the same order at every render.
  const { formatRelationshipContext, appendRelationshipContext } = useRelationshipContext(universeId)
  const prompt = buildGalleryGenerationPrompt({
    entityType,
    name: entityName,
    description: entityDescription,
    universeName,
    mediaType,
    customContext,
    entity: entityContextSource,
  })
  // A custom context has already gone into the prompt, and no relationships are added to it.
  if (customContext) return prompt
  if (entityType === 'universe') {
    return appendRelationshipContext(prompt, formatRelationshipContext({ heading: 'UNIVERSE RELATIONSHIPS' }))
  }
  if (!['character', 'place', 'item'].includes(entityType)) return prompt
  // The focus narrows the relationships to this entity; videos and sounds set no limit of lines.
  const relationships = formatRelationshipContext({
    focus: { type: entityType, id: entityId },
    heading: 'RELEVANT RELATIONSHIPS',
    // A picture has room for a few at most.
    maxLines: mediaType === 'image' ? 6 : undefined,
  })
  return appendRelationshipContext(prompt, relationships)
}
