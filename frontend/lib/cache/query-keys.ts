/**
 * A key names the data first, then each parameter in a fixed order. Keys match by prefix, so the
 * order of parameters is part of the scheme.
 */
export function generateQueryKey(
  name: string,
  parameters: Record<string, string | number | boolean | undefined> = {},
) {
  // `('project', { universeId: 'u1', projectId: 'p1' })` gives `['project', 'universeId:u1',
  // 'projectId:p1']`. An undefined value leaves `universeId:` with nothing behind it, so the key
  // keeps its length and positions; `0` and `false` are kept as text.
  return [name, ...Object.entries(parameters).map(([parameter, value]) => `${parameter}:${value ?? ''}`)]
}

type Id = string | undefined

const listOf = (name: string) => (universeId: Id) => generateQueryKey(name, { universeId })

export const queryKeys = {
  universes: () => generateQueryKey('universes'),
  // The parameter is called `id` here, so the key holds `id:u1`. A search for `universeId:u1`
  // doesn't find it.
  universe: (id: Id) => generateQueryKey('universe', { id }),

  characters: listOf('characters'),
  places: listOf('places'),
  items: listOf('items'),
  projects: listOf('projects'),
  movies: listOf('movies'),
  books: listOf('books'),

  // A record and its list differ in the first word, `character` and `characters`. Neither is a
  // prefix of the other, so refreshing one leaves the other alone.
  character: (universeId: Id, characterId: Id) => generateQueryKey('character', { universeId, characterId }),
  place: (universeId: Id, placeId: Id) => generateQueryKey('place', { universeId, placeId }),
  item: (universeId: Id, itemId: Id) => generateQueryKey('item', { universeId, itemId }),
  project: (universeId: Id, projectId: Id) => generateQueryKey('project', { universeId, projectId }),
  movie: (universeId: Id, movieId: Id) => generateQueryKey('movie', { universeId, movieId }),
  book: (universeId: Id, bookId: Id) => generateQueryKey('book', { universeId, bookId }),

  scenes: (universeId: Id, projectId: Id) => generateQueryKey('scenes', { universeId, projectId }),
  scene: (universeId: Id, projectId: Id, sceneId: Id) =>
    generateQueryKey('scene', { universeId, projectId, sceneId }),
  chapters: (universeId: Id, projectId: Id) => generateQueryKey('chapters', { universeId, projectId }),
  chapter: (universeId: Id, projectId: Id, chapterId: Id) =>
    generateQueryKey('chapter', { universeId, projectId, chapterId }),
  chapterLayoutTemplates: (universeId: Id, projectId: Id) =>
    generateQueryKey('chapterLayoutTemplates', { universeId, projectId }),

  allCharacters: () => ['allCharacters'],
  allPlaces: () => ['all-places'],
  allItems: () => ['all-items'],
  allProjects: () => ['all-projects'],
  allMovies: () => ['all-movies'],
  allBooks: () => ['all-books'],
  allEntities: (kind: string) => ['all-entities', kind],

  // `['latest']` is a prefix of every `['latest', kind]` and reaches them all at once. The first
  // words of this key and the next two also decide what is persisted across a reload, so renaming
  // one here alone would end that.
  latest: (kind?: string) => (kind ? ['latest', kind] : ['latest']),
  // The id stands bare, without `universeId:` before it, so code that looks for the named form
  // passes over these two keys.
  universeImages: (universeId: string) => ['universeImages', universeId],
  universeAudios: (universeId: string) => ['universeAudios', universeId],
}
