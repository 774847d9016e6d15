/*
 * Turns a typed message into wishes by patterns alone. The text is cut into clauses of one order
 * each, polite words are stripped, and each clause goes to the readers for drawing, creating,
 * naming and changing in turn, until one answers. A clause that none of them takes is judged by
 * the wish before it: it may become lore, part of a picture's description or a wish of its own.
 * With no wish before it, the whole message counts as no order.
 */
import { sentenceEnd } from '@/cloud/artists/talk/sentences'
import { numberOf } from '@/cloud/artists/texts/amounts'
import { asOrder } from './as-order'
import { readNamed } from './kind-described'
import { introducedName, withName } from './name-given'
import { amount, beginsList, creating, capitalised, nameAndLore, readCreation } from './read-creation'
import { anyKind, nobodysStory, type Wish, type WishedKind } from './wish'

/**
 * These word lists are put into larger patterns whose groups are read by position, so a capturing
 * group in here would shift them.
 */
const drawing = 'draw|paint|sketch|illustrate'
const pictures = 'pictures?|images?|frames?|covers?|illustrations?|portraits?|drawings?|paintings?'
const orders = `${creating}|${drawing}|rename|delete|remove|generate|put|give|write|tell|show|connect|tie`

export const beginsOrder = new RegExp(`^(?:${orders})\\s`, 'i')

/**
 * Words of the last group count only with a comma: “No, call it Harbour” loses its “No,”, but a
 * clause that begins “No trees” keeps it.
 */
export const politely =
  /^(?:(?:(?:please|pls|maybe|just|hi|hello|now|then|and|also|next|first|finally|actually|ravo|hey|ok(?:ay)?|(?:can|could|would) (?:you|u)(?: please)?|i (?:want|would like|['’]d like) you to|let['’]?s)[,:]?|(?:no|nope|yes|oh|well|wait|sorry|great|nice|good|perfect),)\s+)+/i

/** "Could you draw her?" is an order. */
export const asked = /^(?:can|could|would) (?:you|u)\b/i

export const politeEnd = /(?:,?\s+(?:please|pls|instead|thanks))+(?=[.!?]*$)/

const thanks =
  /^(?:thanks?|thank you|please|hi|hello|hey|ravo|good (?:morning|afternoon|evening))\b.{0,20}$|^(?:no|nope|yes|oh|well|wait|sorry|great|nice|good|perfect)[.!]*$/i

/** "Her name is Mara. She sings." */
function toldMore(wish: Extract<Wish, { do: 'create' }>, said: string): Wish {
  // Only a wish without a name can take one from a later sentence. For a named one, the same
  // sentence is lore.
  const name = wish.name ? undefined : introducedName(said)
  return name ? withName(wish, name) : { ...wish, lore: [wish.lore, said].filter(Boolean).join(' ') }
}

/** "In Northmoor, create a film called Salt" */
const homeFirst = new RegExp(
  `^((?:in|for) [^,]{1,80}), ((?:${creating}) (?:an? |new )*(?:${anyKind}))\\b`,
  'i',
)

/** The wishes of a message in their order. What else is said after somebody new becomes their lore. */
export function readWishes(message: string): Wish[] {
  const wishes: Wish[] = []
  // Once a heading such as “Create these characters:” has set this, it holds until another
  // heading, so “- Ida: a smith” and “3. Pell” both become characters.
  let listed: WishedKind | undefined
  for (const said of clausesOf(message.replace(homeFirst, '$2 $1'))) {
    const point = listed && /^(?:[-*•–]|\d\d?[.)])\s+(.+)$/s.exec(said)?.[1]
    if (listed && point) {
      wishes.push({ do: 'create', kind: listed, ...nameAndLore(point) })
      continue
    }
    // “Could you delete Milo, please?” becomes “delete Milo?” here. The question mark goes in the
    // next step, which must test said, because order has already lost its “Could you”.
    const order = said.replace(politely, '').replace(politeEnd, '')
    // "Could you create Mara, who sings?"
    const clause = asOrder(asked.test(said) ? order.replace(/\?$/, '') : order)
    if (thanks.test(clause)) continue
    const list = beginsList(clause)
    if (list) {
      listed = list
      continue
    }
    // Drawing comes first, since “Create a picture of Mara” begins like a creation. An empty list
    // is an answer too: it ends the search and adds nothing.
    const read = readDrawing(clause) ?? readCreation(clause) ?? readNamed(clause) ?? readChange(clause)
    if (read) {
      wishes.push(...read)
      continue
    }
    // After a wish of the kind 'other', a plain sentence is dropped: in “Then give her a dog. She
    // sings.” the singing goes nowhere.
    const last = wishes.at(-1)
    if (last && (nobodysStory.test(clause) || clause.endsWith('?')))
      wishes.push({ do: 'other', said: clause })
    else if (last?.do === 'create') wishes[wishes.length - 1] = toldMore(last, said)
    // "Draw Mara. She wears a red coat."
    else if (last?.do === 'draw') last.what = `${last.what}. ${withoutEnd(said)}`
    // A message that only mentions deleting somebody on the way is no order.
    else if (wishes.length === 0) return []
  }
  // "Create three characters", and no more
  return listed && wishes.length === 0 ? [{ do: 'create', kind: listed, name: '', lore: '' }] : wishes
}

/**
 * The verb may not end in s, so “save it in the lore” fits, but “saves it in the lore” is a
 * statement and doesn't.
 */
const storing =
  '[a-z]*[^s\\W] (?:it|them|him|her|(?:this|that|the)(?: [a-z]+)?) (?:in|into|to|on|under|as)\\b[^.;!?]*\\b(?:lore|descriptions?|notes?|gallery|library|scripts?|pages?|chapters?|scenes?|books?|films?|movies?|universe)\\b'
/** "Save it in the lore" */
export const storesIt = new RegExp(`^${storing}`, 'i')

/**
 * The order word is only looked at, not consumed, so it stays at the head of the next clause.
 * “Oren and Pell” isn't cut, because Pell is no order.
 */
const next = new RegExp(
  `(?:,|;)?\\s+(?:and then|then|and)\\s+(?=(?:please )?(?:(?:${orders})\\b|${storing}))|,\\s+(?=(?:${orders})\\b)`,
  'gi',
)
/** "Mara, who loves to sing and paint": what somebody likes to do is no order. */
const likes = /\b(?:who|which|that|with)\b[^,;]*\b(?:to|can|could|will|would|must)\s[^,;]*$/i

/** The orders that one sentence holds. */
function ordersIn(sentence: string): string[] {
  const parts: string[] = []
  let begin = 0
  for (const { index, 0: joint } of sentence.matchAll(next)) {
    // For “who loves to walk and paint”, begin stays where it is and the text remains whole.
    // Looking back 200 characters at most keeps the work per joint small in a long sentence.
    if (likes.test(sentence.slice(Math.max(begin, index - 200), index))) continue
    parts.push(sentence.slice(begin, index))
    begin = index + joint.length
  }
  return [...parts, sentence.slice(begin)]
}

/** Sentences with one order each. Full stops within quotes end none. */
export function clausesOf(message: string): string[] {
  // Quotes are swapped for numbered marks before any cutting and put back last, so an “and draw”
  // inside a title can't split it either.
  const quotes: string[] = []
  const bare = message.slice(0, longestMessage).replace(/“[^”\n]*”|"[^"\n]*"/g, (quote) => {
    quotes.push(quote)
    return `\uE000${quotes.length - 1}\uE000`
  })
  return bare
    .split(/(?<=;)\s+|\n+/)
    .flatMap((line) => line.split(sentenceEnd))
    .flatMap(ordersIn)
    .map((clause) => clause.replace(/\uE000(\d+)\uE000/g, (_, index) => quotes[Number(index)] ?? '').trim())
    .filter(Boolean)
}

const longestMessage = 8000

/** "Draw Mara", "make her portrait" */
const drawn = new RegExp(
  `^(?:(?:${drawing}):?|(?:${creating}|generate)(?= (?:his|her|its|their) (?:${pictures})\\b))\\s+(?:me\\s+)?(.+)$`,
  'is',
)
/** What is open, then. */
const drawnAlone = new RegExp(
  `^(?:${drawing}|(?:${creating}|generate)(?: me)?(?: an?| the| this| its| first| next| new)* (?:${pictures})|(?:${drawing})(?: me)?(?: an?| the| its| first| next| new)+ (?:${pictures})(?<!s))[.!]*$`,
  'i',
)
/** A further picture of the same: "Draw this shot again" */
const again = /^((?:\S+ ){0,4}\S+?),? (?:again|once more|anew)(?![\p{L}’'])/iu
/**
 * For “Draw three pictures of Mara in the rain”, the groups hold “three ” and “Mara in the rain”.
 * The count keeps its space, hence the trim before numberOf.
 */
const ordered = new RegExp(
  `^(?:${creating}|generate|${drawing})\\s+(?:me\\s+)?((?:${amount})\\s+)?(?:new\\s+)?(?:${pictures})\\s+(?:of|for|showing|with)\\s+(.+)$`,
  'is',
)

const allFrames = new RegExp(
  `^(?:${creating}|generate)\\s+((?:all|every|each)\\s.{0,40}\\bframes?)[.!]*$`,
  'i',
)
const cover = /^\w+ (?:me )?(?:(?:an?|the|this|its|new) )*covers?\b/i

function readDrawing(clause: string): Wish[] | undefined {
  const order = clause.replace(again, '$1')
  const [, count, shown] = ordered.exec(order) ?? []
  // drawnAlone is asked before drawn, which would take “Draw a picture” as an order to draw “a
  // picture”.
  const what =
    shown ?? (drawnAlone.test(order) ? 'this' : (drawn.exec(order)?.[1] ?? allFrames.exec(order)?.[1]))
  if (!what) return undefined
  // “Mara and one of Oren” gives two wishes. The count and the cover mark belong to the first
  // alone.
  const [first = '', ...others] = what.split(
    new RegExp(`,?\\s+and\\s+(?:one|another|an?\\s+(?:${pictures}))\\s+of\\s+`, 'i'),
  )
  return [
    {
      do: 'draw',
      what: withoutEnd(first),
      count: numberOf(count?.trim() ?? '') ?? 1,
      ...(cover.test(clause) && { isCover: true }),
    },
    ...others.map((what): Wish => ({ do: 'draw', what: withoutEnd(what), count: 1 })),
  ]
}

/**
 * The first match wins, so the bare “rename Mara” must stay last: it fits the fuller forms too.
 * Its empty group yields the name ''.
 */
const renamed = [
  /^rename\s+(.+?)(?:\s+back)?\s+(?:to|into|as)\s+(.+)$/is,
  /^(?:change|set)\s+the\s+(?:name|title)\s+of\s+(.+?)\s+to\s+(.+)$/is,
  /^(?:change|set)\s+(.+?)(?:['’]s?)?\s+(?:name|title)\s+to\s+(.+)$/is,
  /^(.+?)\s+(?:should be|is now)\s+(?:called|named)\s+(.+)$/is,
  // "Call her mother" gives nobody a name.
  /^(?:[Cc]all|[Nn]ame)\s+(this(?:\s+\w+)?|him|her|it|them)\s+([\p{Lu}\p{N}“"].*)$/su,
  /^rename\s+(.+)()$/is,
]
const deleted = /^(?:delete|remove|erase)\s+(.+)$/is

function readChange(clause: string): Wish[] | undefined {
  for (const pattern of renamed) {
    const [, whom, name = ''] = pattern.exec(clause) ?? []
    if (whom) return [{ do: 'rename', whom: withoutEnd(whom), name: newName(withoutEnd(name)) }]
  }
  const [, whom] = deleted.exec(clause) ?? []
  return whom ? [{ do: 'delete', whom: withoutEnd(whom) }] : undefined
}

/** Quotes keep a name as it is written. */
const newName = (said: string) => (/^[“"]/.test(said) ? said.replace(/^[“"]|[”"]$/g, '') : capitalised(said))

const withoutEnd = (words: string) => words.trim().replace(/[.!?]+$/, '')
