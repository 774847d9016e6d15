import { browsingRights, collectionHasImages } from '@/frontend/lib/making/generations/browsing-rights'

type Form = Parameters<typeof browsingRights>[0]

/** Where a form takes its pictures from. Nothing where there are none to choose from. */
export function imageSourceOf(form: Form): 'inbox' | 'collection' | 'universe' | undefined {
  const { type, entityType, universeId, collectionMembers } = form
  if (entityType === 'inbox') return 'inbox'
  if (collectionHasImages(collectionMembers)) return 'collection'
  const isOffered = type === 'text' || browsingRights(form).canBrowseUniverseImages()
  return universeId && isOffered ? 'universe' : undefined
}

const withOwnVideos = ['character', 'place', 'item', 'scene', 'project', 'finalCut'] as const

/** Whose clips a form offers: those of its own entity where that has any of its own, else all of the universe. */
export function videoSourceOf(form: Form): (typeof withOwnVideos)[number] | 'universe' | undefined {
  const { type, entityType = '', entityId, projectId } = form
  if (!browsingRights(form).canBrowseEntityVideos()) return undefined
  const owner = withOwnVideos.find((kind) => kind === entityType)
  const ownId = owner === 'project' || owner === 'finalCut' ? projectId : entityId
  // A sound can be made for any clip.
  return owner && ownId && type !== 'audio' ? owner : 'universe'
}

/** Whose sounds a form offers, likewise. */
export function soundSourceOf(form: Form): 'entity' | 'universe' | undefined {
  const { entityType = '', entityId } = form
  if (!browsingRights(form).canBrowseEntityAudios()) return undefined
  return entityId && ['character', 'place', 'item', 'scene'].includes(entityType) ? 'entity' : 'universe'
}
