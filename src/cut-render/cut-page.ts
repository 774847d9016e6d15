export interface CutPage {
  universeId: string
  movieId: string
  cutId: string
}

/** An id, perhaps behind a readable name: "the-long-night-1f0c…". */
const segment = '(?:[^/]+-)?([\\da-f]{8}(?:-[\\da-f]{4}){3}-[\\da-f]{12})'
const cutRoute = new RegExp(`^/studio/universes/${segment}/movies/${segment}/cuts/${segment}/?$`, 'i')

/** The Cut that a page of the Studio shows, or null when it shows none. */
export function cutPageOf(address: string): CutPage | null {
  const path = URL.canParse(address) ? new URL(address).pathname : ''
  const [, universeId, movieId, cutId] = cutRoute.exec(path) ?? []
  return universeId && movieId && cutId ? { universeId, movieId, cutId } : null
}
