/**
 * Tells which media a form may offer for browsing, judged by the entity type, the ids at hand and
 * the members of a collection. The answers come back as functions over one scope, so they are
 * worked out when asked, from the values passed in.
 */
interface BrowsingScope {
  type: string
  entityType?: string
  entityId?: string
  universeId?: string
  projectId?: string
  collectionMembers?: { type?: string }[]
}

const entities = ['character', 'place', 'item']
const works = ['movie', 'book', 'universe']

/** What lies in the inbox or belongs to a person has no page with words about it. */
export const isPersonalEntityType = (entityType?: string) => entityType === 'inbox' || entityType === 'user'

export const collectionHasImages = (members?: { type?: string }[]) =>
  members?.some(({ type }) => type === 'image') ?? false

export const collectionHasVideos = (members?: { type?: string }[]) =>
  members?.some(({ type }) => type === 'video') ?? false

/** Where a form can take pictures, clips and sounds from. */
export function browsingRights(scope: BrowsingScope) {
  const { type, entityType = '', entityId, universeId, projectId, collectionMembers } = scope
  const isEntity = entities.includes(entityType)

  // Looks for videos when the form makes video; for any other type, audio included, it looks for
  // images.
  const canBrowseCollectionMedia = () =>
    (type === 'video' ? collectionHasVideos : collectionHasImages)(collectionMembers)

  return {
    canBrowseCollectionMedia,
    canBrowseEntityImages: () => isEntity && Boolean(entityId && universeId),
    // The inbox and a collection with fitting media qualify without a universe; everything else
    // needs one.
    canBrowseUniverseImages: () =>
      entityType === 'inbox' ||
      canBrowseCollectionMedia() ||
      (Boolean(universeId) && [...entities, ...works, 'scene', 'project'].includes(entityType)),
    // A character, place or item needs its own id as well as the universe; works, projects and
    // scenes do with the universe alone.
    canBrowseEntityAudios: () => {
      if (!universeId) return false
      if ([...works, 'project', 'finalCut', 'scene'].includes(entityType)) return true
      return isEntity && Boolean(entityId)
    },
    canBrowseEntityVideos: () => {
      if (!universeId) return false
      if (isEntity) return Boolean(entityId)
      // Unlike with sounds, a project or final cut needs its project id here.
      if (entityType === 'project' || entityType === 'finalCut') return Boolean(projectId)
      return ['scene', ...works].includes(entityType)
    },
  }
}
