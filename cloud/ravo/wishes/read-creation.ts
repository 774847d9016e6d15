import { capital } from '@/cloud/artists/texts/capital'
import { anyKind, isWork, kindNamed, type Wish, type WishedKind } from './wish'

export const creating = 'create|add|make|invent'
export const amount = '\\d+|one|two|three|four|five|six|seven|eight|an?|another|the|some|new'

/** "A comic chapter" is a chapter. */
const adjectives = `(?:comic|manga|movie|film|book)(?= (?:${anyKind})\\b)`
const home = `(?:to|in|for|of) (?:(?:this|the|my) (?:${anyKind})|me|us)\\b`
const introduction = `(?:(?:to|in|for|of) [^,.:;]{1,60}? (?=called|named|titled))?(?:called|named|with the names?|titled)\\b:?|:`
const determiners = `(?:(?:${amount}|these|those|its|my|our|following|second|third|next|first|last|final|opening|main|other|side)\\s+)*`
const created = new RegExp(
  `^(?:${creating})\\s+(?:me\\s+)?${determiners}(?:${adjectives}\\s+)?(${anyKind})\\b,?\\s*(${introduction})?\\s*(.*)$`,
  'is',
)
/** "A horror film called Rain" */
const described = new RegExp(
  `^(?:${creating})\\s+(?:me\\s+)?${determiners}([\\p{L}’' -]{2,40}?)\\s+(${anyKind}),?\\s+(?:called|named|titled)\\b:?\\s*(.+)$`,
  'isu',
)
/** "Create these characters:", and a line for each */
const list = new RegExp(`^(?:${creating})\\s+(?:me\\s+)?${determiners}(${anyKind})\\s*:?$`, 'i')

export function beginsList(clause: string): WishedKind | undefined {
  const [, noun = ''] = list.exec(clause) ?? []
  return /(?:s|people)$/i.test(noun) ? kindNamed(noun) : undefined
}

/** "Make the scene longer" changes what is there. */
const changed = new RegExp(`^make\\s+(?:the|my)\\s(?!.*\\b(?:called|named|titled)\\b)`, 'i')
const parts = '(?:scenes?|chapters?)\\b'
/** In a list, "the character Ida" is the next one, but "a person who sings" tells of the last. */
const another = new RegExp(
  [
    // What lies in a film is one of its own: "Quarry with a scene called Noon".
    `,?\\s+(?:with|including|containing|plus)\\s+(?=(?:(?:${amount}|its|first)\\s+)*(?:${parts}|(?:${anyKind})\\s+(?:called|named|titled|["“])))`,
    `,?\\s+and\\s+(?=(?:${amount}|its)\\s+${parts}|(?:an?|another|the|its)\\s+(?:(?:new|first|last)\\s+)?(?:${anyKind})\\b)`,
    `,\\s+(?=(?:another|the)\\s+(?:${anyKind})\\s+(?!who|which|that|with|of|in)|an?\\s+(?:${anyKind})\\s+(?:called|named|["“]))`,
  ].join('|'),
  'i',
)

/** "Quarry and a poster for it" asks for two things. */
const nameAndMore =
  /^((?:[Tt]he )?\p{Lu}[^\s,:;.]*(?: (?:(?:of|in|the) )*\p{Lu}[^\s,:;.]*)*) and ((?:an?|one|two|three|his|her|its|some) \p{Ll}.*)$/su

/** Somebody or something new. What follows a kind without any sign of a name is none: "Add scene numbers". */
export function readCreation(clause: string): Wish[] | undefined {
  if (changed.test(clause)) return undefined
  const [, noun = '', introduced, rest = ''] = created.exec(clause) ?? []
  if (!noun) return readDescribed(clause)
  if (!introduced && !/^(?:[\p{Lu}\p{N}“"]|[.!?]*$)/u.test(rest) && !telling.test(rest)) return undefined
  const [own = '', ...others] = rest.split(another)
  const kind = kindNamed(noun) ?? 'character'
  const format = /^(?:comic|manga)/i.exec(noun)?.[0].toLowerCase()
  const isList = /s$/i.test(noun) || /^people$/i.test(noun)
  const [, first = own, extra] = (!isList && nameAndMore.exec(own)) || []
  if (extra) others.unshift(extra)
  const named = isList ? readList(own) : [nameAndLore(first, isWork(kind))]
  return [
    ...named.map((one): Wish => ({ do: 'create', kind, ...one, ...(format && { format }) })),
    ...others.flatMap((words) => {
      const read = readCreation(`create ${words}`) ?? []
      return read.length > 0 ? read : { do: 'other' as const, said: words }
    }),
  ]
}

function readDescribed(clause: string): Wish[] | undefined {
  const [, how = '', noun = '', rest = ''] = described.exec(clause) ?? []
  const [first, ...others] = (noun && readCreation(`create a ${noun} called ${rest}`)) || []
  if (first?.do !== 'create') return undefined
  const lore = inSentence(`${/^[aeiou]/i.test(how) ? 'an' : 'a'} ${how} ${noun}`)
  const format = /\bgraphic$/i.test(how) ? 'comic' : first.format
  return [
    { ...first, ...(format && { format }), lore: [lore, first.lore].filter(Boolean).join(' ') },
    ...others,
  ]
}

/** "Ana, a smith, and Bo, who sings": each has a story. "Mara, Oren and Pell, three smiths": all have the same. */
function readList(words: string): { name: string; lore: string }[] {
  const parts = words.split(/,\s*(?:and\s+)?|\s+and\s+/).filter(Boolean)
  const people: { name: string; lore: string; told: string[] }[] = []
  for (const part of parts) {
    if (/^[\p{Lu}\p{N}“"]/u.test(part)) people.push({ ...nameAndLore(part), told: [] })
    else people.at(-1)?.told.push(part)
  }
  if (people.length === 0) return parts.map((part) => nameAndLore(part))
  const hasOwn = people.slice(0, -1).some(({ told }) => told.length > 0)
  const ofAll = inSentence((people.at(-1)?.told ?? []).join(', ').replace(/^who /, 'They '))
  return people.map(({ name, lore, told }) => ({
    name,
    lore: [lore, hasOwn ? told.length > 0 && loreOf(name, told.join(', ')) : ofAll].filter(Boolean).join(' '),
  }))
}

/** Where a name ends and the telling begins. */
const tells = 'who|which|that|is|where|whose|set(?= in)|and (?:he|she|it|they)'
const joins = 'with|in|for|from|as|to|about'
const endOfName = new RegExp(`(?=,|:|;|\\s[–—-]\\s|\\s\\(|\\s(?:${tells}|${joins})\\s|[.!?]*$)`, 'i')
/** Titles go on: "Letters from the Tide", "Alone in the Dark". */
const endOfTitle = new RegExp(
  `(?=,|:|;|\\s[–—-]\\s|\\s\\(|\\s(?:${tells})\\s|\\s(?:${joins})\\s(?!(?:the |an? |my )?\\p{Lu})|[.!?]*$)`,
  'u',
)

/** "Mara, a smith who fears water" */
export function nameAndLore(words: string, isTitle = false): { name: string; lore: string } {
  const [, about = '', called] = /^(.+?),? (?:called|named) (.+)$/s.exec(words) ?? []
  if (called && telling.test(words)) return withLore(nameAndLore(called, isTitle), about)
  if (telling.test(words)) return { name: '', lore: withEnd(withoutHome(words)) }
  const [quote, quoted] = /^[“"]([^”"]+)[”"]/.exec(words) ?? []
  const end = (isTitle ? endOfTitle : endOfName).exec(words)?.index ?? words.length
  const name = (quoted ?? words.slice(0, end)).trim().slice(0, 200)
  const told = words.slice(quote ? quote.length : end).replace(/^[\s,.!?:;–—-]+(?:and )?/, '')
  const own = quoted ? name : capitalised(name)
  return { name: own, lore: told && loreOf(own, withoutHome(told)) }
}

/** "Create a character with red hair called Ida" */
const withLore = ({ name, lore }: { name: string; lore: string }, told: string) => ({
  name,
  lore: [loreOf(name, withoutHome(told)), lore].filter(Boolean).join(' '),
})

/** In small letters: a film may be called "Who Killed Mara?" */
const telling = new RegExp(`^(?:(?:who|which|that|with|in|for|from|where|whose|about)\\s|${home})`)

/** "In the movie Ferry" says where it is to lie, and nothing of its story. */
const ofHome = new RegExp(
  `^(?:${home}|(?:in|for|to) ["“])[^,]*?(?:,\\s*|(?=\\s(?:who|which|that|where)\\s)|$)`,
  'is',
)
const withoutHome = (told: string) => told.replace(ofHome, '').trim()

/** Whoever types in a hurry still means a name. */
export const capitalised = (name: string) =>
  /\p{Lu}/u.test(name) ? name : name.replace(/(?<=^|\s)\p{Ll}/gu, (letter) => letter.toUpperCase())

/** What is said of somebody new, as a sentence of their lore: "who fears water" becomes "Mara fears water." */
export function loreOf(name: string, told: string): string {
  const text = told
    .replace(/^\((.*)\)[.!]?$/s, '$1')
    .replace(/^(?:is|who is|which is|that is) /i, '')
    .replace(/^(?:who|which|that) /i, `${name} `)
    .replace(/^with /i, `${name} has `)
    .replace(/^(?:where|in which) /i, '')
    .replace(/^about /i, 'A story about ')
  return inSentence(text)
}

const withEnd = (text: string) => (text && !/[.!?…]$/.test(text) ? `${text}.` : text)
const inSentence = (text: string) => capital(withEnd(text))
