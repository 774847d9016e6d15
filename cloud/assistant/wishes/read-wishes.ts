/*
 * Reads a message as an ordered list of wishes, by patterns alone. clausesOf cuts it into clauses,
 * politeness is stripped, and each clause is tried as a drawing, a creation and a change. What
 * fits none of them becomes lore, an 'other' wish or nothing, depending on the wish before it. A
 * created name may be empty, which callers have to handle.
 */
import { capital } from '@/cloud/making/texts/capital'

/** One thing that a message tells Ravo to do. */
export type Wish =
  | { do: 'create'; kind: WishedKind; name: string; lore: string; format?: string }
  | { do: 'rename'; whom: string; name: string }
  | { do: 'delete'; whom: string }
  | { do: 'draw'; what: string; count: number }
  /** An order among others that is none of these. */
  | { do: 'other'; said: string }

export type WishedKind = 'universe' | 'character' | 'place' | 'item' | 'movie' | 'book' | 'scene' | 'chapter'

/**
 * The patterns are also joined into larger expressions whose groups are read by position, so they
 * must not contain capturing groups.
 */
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

const anyKind = kinds.map(([, words]) => words).join('|')

const create = 'create|add|make|invent'
const drawing = 'draw|paint|sketch|illustrate'
const pictures = 'pictures?|images?|illustrations?|portraits?|drawings?|paintings?'
const orders = `${create}|${drawing}|rename|delete|remove|generate`

/**
 * Repeats, so "Ok, please could you draw Mara" is reduced to "draw Mara".
 */
export const politely =
  /^(?:(?:please|now|then|and|also|next|first|finally|ravo|hey|ok(?:ay)?|(?:can|could|would) you(?: please)?|i (?:want|would like|['’]d like) you to|let['’]?s)[,:]?\s+)+/i

/** "New character: Lin" */
const anew = new RegExp(`^(?:a )?new (?=(?:${anyKind})\\b)`, 'i')

/** Nobody's story begins so. */
const order =
  /^(?:make|turn|change|set|use|write|rewrite|give|put|move|show|tell|find|open|play|publish|export|translate|connect|shape|plan|suggest|describe|generate|tighten) /i

/** The wishes of a message in their order. What else is said after somebody new becomes their lore. */
export function readWishes(message: string): Wish[] {
  const wishes: Wish[] = []
  for (const said of clausesOf(message)) {
    const clause = said.replace(politely, '').replace(anew, 'create ')
    const read = readDrawing(clause) ?? readCreation(clause) ?? readChange(clause)
    if (read) {
      wishes.push(...read)
      continue
    }
    const last = wishes.at(-1)
    // "Create a character called Mara. She fears water." adds the second sentence to Mara's lore,
    // while "Publish it." in its place becomes an 'other' wish. After a rename, deletion or
    // drawing, plain remarks are dropped.
    if (last && order.test(clause)) wishes.push({ do: 'other', said: clause })
    else if (last?.do === 'create') last.lore = [last.lore, said].filter(Boolean).join(' ')
    // A message that only mentions deleting somebody on the way is no order.
    else if (wishes.length === 0) return []
  }
  return wishes
}

/** Sentences, and the orders that one sentence holds. Full stops within quotes end none. */
function clausesOf(message: string): string[] {
  const quotes: string[] = []
  // Quotes are swapped for numbered marks before splitting and put back afterwards, so “Wait. Then
  // run” stays one title.
  const bare = message.slice(0, longestMessage).replace(/“[^”\n]*”|"[^"\n]*"/g, (quote) => {
    quotes.push(quote)
    return `\uE000${quotes.length - 1}\uE000`
  })
  // Splits only where an order word follows: "called Mara and draw her" becomes two clauses, but
  // "salt and sand" stays together.
  const next = new RegExp(
    `(?:,|;)?\\s+(?:and then|then|and)\\s+(?=(?:please )?(?:${orders})\\b)|,\\s+(?=(?:${orders})\\b)`,
    'i',
  )
  return bare
    .split(/(?<=[.!?;])\s+|\n+/)
    .flatMap((sentence) => sentence.split(next))
    .map((clause) => clause.replace(/\uE000(\d+)\uE000/g, (_, index) => quotes[Number(index)] ?? '').trim())
    .filter(Boolean)
}

const longestMessage = 8000

const numbers = ['one', 'two', 'three', 'four', 'five', 'six', 'seven', 'eight']
/**
 * "3" and "three" both give 3. Words without a number, such as "another", and a missing word or
 * "0" give 1.
 */
const numberOf = (word = '') => Number(word) || numbers.indexOf(word.toLowerCase()) + 1 || 1
const amount = `\\d|${numbers.join('|')}|an?|another|the|some|new`

const drawn = new RegExp(`^(?:${drawing})\\s+(?:me\\s+)?(.+)$`, 'is')
/** What is open, then. */
const drawnAlone = new RegExp(
  `^(?:${drawing}|(?:${create}|generate)(?: me)?(?: an?| new)* (?:${pictures}))[.!]*$`,
  'i',
)
const ordered = new RegExp(
  `^(?:${create}|generate|${drawing})\\s+(?:me\\s+)?((?:${amount})\\s+)?(?:new\\s+)?(?:${pictures})\\s+(?:of|for|showing|with)\\s+(.+)$`,
  'is',
)

function readDrawing(clause: string): Wish[] | undefined {
  const [, count, shown] = ordered.exec(clause) ?? []
  // ordered has to come before drawn, which would take all of "three pictures of Mara" as the
  // thing to draw.
  const what = shown ?? drawn.exec(clause)?.[1] ?? (drawnAlone.test(clause) ? 'this' : undefined)
  if (!what) return undefined
  // The count belongs to the first subject: "Draw two pictures of Mara and one of Lin" asks for
  // two of Mara and one of Lin.
  const [first = '', ...others] = what.split(
    new RegExp(`,?\\s+and\\s+(?:one|another|an?\\s+(?:${pictures}))\\s+of\\s+`, 'i'),
  )
  return [
    { do: 'draw', what: withoutEnd(first), count: numberOf(count?.trim()) },
    ...others.map((what): Wish => ({ do: 'draw', what: withoutEnd(what), count: 1 })),
  ]
}

/** "A comic chapter" is a chapter. */
const adjectives = `(?:comic|manga|movie|film|book)(?= (?:${anyKind})\\b)`
/**
 * The words excluded after the kind keep "make a character sheet" or "make a world map" from
 * creating a record.
 */
const created = new RegExp(
  `^(?:${create})\\s+(?:me\\s+)?(?:(?:${amount})\\s+)*(?:(?:${adjectives})\\s+)?(${anyKind})\\b(?!\\s+(?:sheets?|lists?|arcs?|profiles?|maps?|of)\\b)[:,]?\\s*(?:(?:to|in|for) (?:this|the|my) (?:${anyKind})\\s+(?=called|named|titled))?(?:(?:called|named|with the names?|titled)\\b:?\\s*)?(.*)$`,
  'is',
)
/** In a list, "the character Ida" is the next one, but "a person who sings" tells of the last. */
const another = new RegExp(
  `,?\\s+and\\s+(?=(?:an?|another|the)\\s+(?:new\\s+)?(?:${anyKind})\\b)|,\\s+(?=(?:another|the)\\s+(?:${anyKind})\\s+(?!who|which|that|with|of|in)|an?\\s+(?:${anyKind})\\s+(?:called|named|["“]))`,
  'i',
)

function readCreation(clause: string): Wish[] | undefined {
  const [, noun = '', rest = ''] = created.exec(clause) ?? []
  if (!noun) return undefined
  // Each further part goes through readCreation again with "create" before it, so "a place called
  // The Salt Stair" gets its own kind, name and lore.
  const [own = '', ...others] = rest.split(another)
  const kind = kindNamed(noun) ?? 'character'
  // A comic is a book with the format "comic". In "comic chapter" the noun is "chapter", so no
  // format is set.
  const format = /^(?:comic|manga)/i.exec(noun)?.[0].toLowerCase()
  const isList = /s$/i.test(noun) || /^people$/i.test(noun)
  // "Characters Mara, Lin and Ida" are three wishes. After a singular noun a comma begins the
  // lore, so nothing is split.
  const named = isList ? own.split(/,\s*(?:and\s+)?|\s+and\s+/).filter(Boolean) : [own]
  return [
    ...named.map((words): Wish => ({ do: 'create', kind, ...nameAndLore(words), ...(format && { format }) })),
    ...others.flatMap((words) => readCreation(`create ${words}`) ?? []),
  ]
}

/** "Mara, a smith who fears water" */
function nameAndLore(words: string): { name: string; lore: string } {
  // Words that begin by describing hold no name: "who fears water" is kept whole as lore, ready
  // for loreOf once the name is known.
  if (telling.test(words)) return { name: '', lore: /[.!?…]$/.test(words) ? words : `${words}.` }
  const [quote, quoted] = /^[“"]([^”"]+)[”"]/.exec(words) ?? []
  // An unquoted name ends at the first comma, dash, bracket or linking word, so a title such as
  // “Lost in Fog” needs quotes to stay whole.
  const name =
    quoted ??
    /^.*?(?=,|:|;|\s[–—-]\s|\s\(|\s(?:who|which|that|with|in|for|from|as|is|where|whose)\s|[.!?]*$)/s.exec(
      words,
    )?.[0]
  const told = words.slice((quote ?? name ?? '').length).replace(/^[\s,.!?:;–—-]+/, '')
  const own = capitalised((name ?? '').trim().slice(0, 200))
  // In "Mara in my world", the rest tells where she belongs and is not lore.
  const isPlace = /^(?:in|for|to) (?:this|the|my|“|")/i.test(told)
  return { name: own, lore: told && !isPlace ? loreOf(own, told) : '' }
}

const telling = /^(?:who|which|that|with|in|for|from|where|whose|about)\s/i

/** Whoever types in a hurry still means a name. */
const capitalised = (name: string) =>
  /\p{Lu}/u.test(name) ? name : name.replace(/(?<=^|\s)\p{Ll}/gu, (letter) => letter.toUpperCase())

/** What is said of somebody new, as a sentence of their lore: "who fears water" becomes "Mara fears water." */
export function loreOf(name: string, told: string): string {
  // "who is" must go before "who" is replaced by the name: "who is a smith" becomes "A smith.",
  // and "with a scar" becomes "Mara has a scar."
  const text = told
    .replace(/^(?:is|who is|which is|that is) /i, '')
    .replace(/^(?:who|which|that) /i, `${name} `)
    .replace(/^with /i, `${name} has `)
    .replace(/^(?:where|in which) /i, '')
    .replace(/^about /i, 'A story about ')
  return inSentence(text)
}

const inSentence = (text: string) => (text && !/[.!?…]$/.test(text) ? `${capital(text)}.` : capital(text))

/**
 * Each pattern gives the old name first and the new one second. The first "to" divides them:
 * "rename Road to Dusk to Dawn" calls Road "Dusk to Dawn".
 */
const renamed = [
  /^rename\s+(.+?)\s+(?:to|into|as)\s+(.+)$/is,
  /^(?:change|set)\s+the\s+(?:name|title)\s+of\s+(.+?)\s+to\s+(.+)$/is,
  /^(?:call|name)\s+(this(?:\s+\w+)?|him|her|it|them)\s+(.+)$/is,
]
const deleted = /^(?:delete|remove|erase)\s+(.+)$/is

function readChange(clause: string): Wish[] | undefined {
  for (const pattern of renamed) {
    const [, whom, name] = pattern.exec(clause) ?? []
    // The end is trimmed first, as a full stop after the closing quote would otherwise keep that
    // quote in the name.
    if (whom && name) return [{ do: 'rename', whom, name: withoutEnd(name).replace(/^[“"]|[”"]$/g, '') }]
  }
  const [, whom] = deleted.exec(clause) ?? []
  return whom ? [{ do: 'delete', whom: withoutEnd(whom) }] : undefined
}

/**
 * End marks go before "please", so "Lin, please!" leaves "Lin".
 */
const withoutEnd = (words: string) =>
  words
    .trim()
    .replace(/[.!?]+$/, '')
    .replace(/,?\s+please$/i, '')
