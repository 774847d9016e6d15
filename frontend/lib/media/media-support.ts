type LinkedMedia = 'image' | 'video' | 'audio'

const every: LinkedMedia[] = ['image', 'video', 'audio']
const seen: LinkedMedia[] = ['image', 'video']

const supported: Record<string, LinkedMedia[] | undefined> = {
  character: every,
  place: seen,
  item: seen,
  scene: every,
  movie: every,
  book: every,
  project: every,
  universe: every,
  inbox: every,
  user: every,
}

/** Whether a medium can be kept with a kind of record. 3D media aren't asked about here. */
export function entitySupportsMediaType(entityType: string, mediaType: string): boolean {
  return supported[entityType]?.some((medium) => medium === mediaType) ?? false
}
