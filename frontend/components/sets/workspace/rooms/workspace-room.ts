/** What a workspace shows. In that of a scene, "references" holds the results, too, and there are no others but the layout. */
export type SetRoom = 'layout' | 'picture' | 'video' | 'references' | 'versions'

/** What "picture" shows: the set itself, or the pictures on the way to it. */
export type PictureView = 'splat' | 'views'

export interface ShownRoom {
  room: SetRoom
  view: PictureView
}

interface Beginning {
  isPlace: boolean
  hasSplat: boolean
  hasPicture: boolean
}

export function firstRoom({ isPlace, hasSplat, hasPicture }: Beginning): ShownRoom {
  if (!isPlace) return { room: 'references', view: 'views' }
  if (hasSplat) return { room: 'picture', view: 'splat' }
  return { room: hasPicture ? 'references' : 'layout', view: 'views' }
}
