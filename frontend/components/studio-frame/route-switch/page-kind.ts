/*
 * Tells from the path alone what kind of thing a page shows, by the number of its segments and the
 * name of its section.
 */
import { reservedStudioSegments } from '@/frontend/lib/navigation/route-ids'

export type StudioPageKind =
  | 'universe'
  | 'project'
  | 'entity-character'
  | 'entity-place'
  | 'entity-item'
  | 'scene'

const sectionKinds = new Map<string | undefined, StudioPageKind>([
  ['movies', 'project'],
  ['books', 'project'],
  ['characters', 'entity-character'],
  ['places', 'entity-place'],
  ['items', 'entity-item'],
])

export function studioPageKind(path: string): StudioPageKind | undefined {
  const segments = path.split('/').filter(Boolean)
  const [studio, universes, , section, , scenes] = segments
  if (studio !== 'studio' || universes !== 'universes') return undefined
  // A reserved word in last place is no id, however well the length fits.
  if (reservedStudioSegments.has(segments.at(-1) ?? '')) return undefined

  if (segments.length === 3) return 'universe'
  if (segments.length === 5) return sectionKinds.get(section)
  // '/studio/universes/u/movies/m/scenes/s' has seven segments and is a scene; with 'books' in
  // place of 'movies' it is nothing.
  return segments.length === 7 && section === 'movies' && scenes === 'scenes' ? 'scene' : undefined
}
