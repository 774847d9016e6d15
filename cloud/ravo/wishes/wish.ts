/** One thing that a message tells Ravo to do. */
export type Wish =
  | { do: 'create'; kind: WishedKind; name: string; lore: string; format?: string; universeId?: string }
  | { do: 'rename'; whom: string; name: string }
  | { do: 'delete'; whom: string }
  | { do: 'draw'; what: string; count: number; isCover?: true }
  /** An order among others that is none of these. */
  | { do: 'other'; said: string }

export type WishedKind = 'universe' | 'character' | 'place' | 'item' | 'movie' | 'book' | 'scene' | 'chapter'

const kinds: readonly (readonly [WishedKind, string])[] = [
  ['character', 'characters?|persons?|people|figures?'],
  ['place', 'places?|locations?'],
  ['item', 'items?|objects?|props?'],
  ['universe', 'universes?|worlds?'],
  ['movie', 'movies?|films?'],
  ['book', 'books?|novels?|comics?|mangas?'],
  ['scene', 'scenes?'],
  ['chapter', 'chapters?'],
]
/** "Film" is a movie. */
export const kindNamed = (noun: string): WishedKind | undefined =>
  kinds.find(([, words]) => new RegExp(`^(?:${words})$`, 'i').test(noun))?.[0]

/** What scenes and chapters lie in. All else lies in its universe. */
export const projectKindOf = (kind: string): 'movie' | 'book' | undefined =>
  kind === 'scene' ? 'movie' : kind === 'chapter' ? 'book' : undefined

/** What has a title, which may be a whole sentence. */
export const isWork = (kind: WishedKind) => ['movie', 'book', 'scene', 'chapter'].includes(kind)

/** "An item", but "a universe". */
export const article = (kind: string) => (kind === 'item' ? 'an' : 'a')

/** Every word for a kind, for use in a pattern. */
export const anyKind = kinds.map(([, words]) => words).join('|')

/** Nobody's story begins so; "one sentence each" asks for stories. */
export const nobodysStory =
  /^(?:(?:an?|one|two|three|\d+) (?:short |long )?(?:words?|sentences?|lines?|paragraphs?) (?:for |about )?each\b|(?:don['’]t|do not|never mind|make|turn|change|set|use|write|rewrite|give|put|move|show|list|tell|find|open|play|publish|export|translate|connect|shape|plan|suggest|describe|generate|tighten|undo|revert|restore|repeat|continue|start|stop|skip|save|send|explain|check|help) )/i
