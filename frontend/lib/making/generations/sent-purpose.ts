import type { RequestScope } from './generation-request'

/** Puts the results into the gallery of whom they are made for, also when nobody waits for them any more. */
export const sentPlaces = ({ joinsGallery, entityId }: Pick<RequestScope, 'joinsGallery' | 'entityId'>) =>
  joinsGallery && entityId ? { galleries: [entityId] } : undefined

/** The service files what is meant for a gallery under its scene. */
export const sentPurpose = (purpose?: string) => (purpose === 'gallery' ? 'scene' : purpose || 'general')
