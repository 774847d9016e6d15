import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'
import type { SceneContext, SceneReference } from '@/frontend/lib/records/scene'

type Kind = keyof SceneContext

type Pictures = Pick<EntityMediaRecord, 'profile_image' | 'reference_image' | 'gallery_images'>
type NamedEntity = Pictures & { id: string; name: string }

/** Stands for an entity in lists, also where nobody has chosen a picture. */
export const shownPicture = ({ reference_image, profile_image, gallery_images }: Partial<Pictures>) =>
  [reference_image, profile_image, gallery_images?.find(Boolean)].find(Boolean)

/** What a scene or chapter keeps of an entity that it refers to. */
export const toReference = ({ id, name, profile_image }: SceneReference): SceneReference => ({
  id,
  name,
  profile_image,
})

/** What a scene or chapter keeps of all that it refers to. */
export const toReferences = ({ characters, places, items }: SceneContext): SceneContext => ({
  characters: characters.map(toReference),
  places: places.map(toReference),
  items: items.map(toReference),
})

export function addReference(context: SceneContext, kind: Kind, entity: SceneReference): SceneContext {
  const references = context[kind]
  return references.some(({ id }) => id === entity.id)
    ? context
    : { ...context, [kind]: [...references, entity] }
}

export function removeReference(context: SceneContext, kind: Kind, id: string): SceneContext {
  return { ...context, [kind]: context[kind].filter((reference) => reference.id !== id) }
}

/** The references under the names and pictures of today. What was deleted stays as it was. */
export function refreshContextReferences(
  context: SceneContext,
  characters: readonly NamedEntity[],
  places: readonly NamedEntity[],
  items: readonly NamedEntity[],
): SceneContext {
  return {
    characters: refresh(context.characters, characters),
    places: refresh(context.places, places),
    items: refresh(context.items, items),
  }
}

function refresh(references: readonly SceneReference[], entities: readonly NamedEntity[]): SceneReference[] {
  const known = new Map(entities.map((entity) => [entity.id, entity]))
  return references.map((reference) => {
    const entity = known.get(reference.id)
    if (!entity) return reference
    const { id, name } = entity
    return { id, name, profile_image: shownPicture(entity) || reference.profile_image }
  })
}
