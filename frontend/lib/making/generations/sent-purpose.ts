/** The service files what is meant for a gallery under its scene. */
export const sentPurpose = (purpose?: string) => (purpose === 'gallery' ? 'scene' : purpose || 'general')
