import { amountOf, type Unit } from '@/cloud/artists/texts/amounts'
import { asked, beginsOrder, clausesOf, politely, readWishes, storesIt } from './read-wishes'
import { nobodysStory, type Wish } from './wish'

interface Parts {
  /** A text that is to be written, or something that isn't ordered, such as a question. */
  first: string
  isText: boolean
  orders: string[]
  /** What is to be done with a text: it only stands in the chat. */
  left: string[]
}

const joints = /(?<=[.!?…]["”)]*)\s+|\n+|(?:,|;)?\s+(?:and then|and also|then|and)\s+|[,;]\s+/gi
const writing = /^(?:write|draft)\s/i
/** "Keep it short", but neither "When it rains" nor "loses it" */
const ofIt =
  /^(?!(?:how|why|where|when|while|if|because|until|once|since|after|before|so|but|as|can|will|did|had)\b)\p{L}*[^s\P{L}] (?:it\b|(?:this|that)(?= (?:in|into|to|on|under|as)\b|[.!]*$))/iu

const clause = String.raw`.\b(?:who|which|that|where|when|while|how|if)\b`
/** "A girl who must find a key and save the world": what somebody in a story is to do is no order. */
const goal = new RegExp(
  `${clause}[^;.!?]*\\b(?:to (?!the |an? |his |her |its |their )|(?:can|could|will|would|must) )[^;.!?]*$`,
  'i',
)
const story = new RegExp(`(?:${clause}[^,;.!?]*|:[^.!?]*)$`, 'i')
/** "Mara finds a letter and draw it" is an order, or it would be "draws". */
const ofOne = /(?:\b(?:who|which|that)|\p{Lu}[\p{L}’-]*) \p{Ll}+s\b[^,;]*$/u

/** Whether what follows goes on telling. */
function isTold(first: string, joint: string, next: string, isPolite: boolean): boolean {
  if (!joint.trim()) return false
  // "Write a story. They find a safe and open it."
  if (/[.!?…]["”)]*\s/.test(first)) return true
  const isApart = /^[,;]/.test(joint)
  if (goal.test(first)) return !isApart || !/^\p{L}+ (?:her|him|them)\b/iu.test(next)
  const isAsked = next.endsWith('?') && !isPolite
  return isAsked || (!isApart && story.test(first) && !ofOne.test(first))
}

/** "Save it", "draw a picture of it": the text itself, which only stands in the chat. */
const isOfText = (order: string) =>
  ofIt.test(order) || storesIt.test(order) || /\b(?:of|for|about|to) it[.!?]*$/i.test(order)

/** "Write a song about the sea and save it in the lore": an order is no part of the text. */
export function readParts(message: string): Parts | undefined {
  const isText = writing.test(message.replace(politely, ''))
  const unquoted = message.replace(/“[^”\n]*”|"[^"\n]*"/g, (quote) => '_'.repeat(quote.length))
  for (const { index, 0: joint } of unquoted.matchAll(joints)) {
    const first = message.slice(0, index).replace(politely, '')
    const clauses = clausesOf(message.slice(index + joint.length))
    const [next = ''] = clauses
    if (!isText && first.endsWith('?') && !joint.trim()) {
      const further = clauses.findIndex(asksMore)
      return { first, isText, orders: further < 0 ? [] : clauses.slice(further), left: [] }
    }
    if (isTold(first, joint, next, asked.test(next) || asked.test(message)) || !isOrder(next, isText))
      continue
    const isLeft = (words: string) => isText && isOfText(words.replace(politely, ''))
    return {
      first,
      isText,
      orders: clauses.filter((words) => !isLeft(words)),
      left: clauses.filter(isLeft),
    }
  }
  return undefined
}

/** "Who is Mara? I forgot. Make her older.": what is merely said beside a question wants no answer. */
function asksMore(words: string): boolean {
  const order = words.replace(politely, '')
  return words.endsWith('?') || beginsOrder.test(order) || nobodysStory.test(order) || isOrder(words, false)
}

const units: readonly Unit[] = ['word', 'sentence', 'paragraph']

const ofStudio = /^(?:create|generate|rename|delete)\s/i

function isOrder(clause: string, isText: boolean): boolean {
  const order = clause.replace(politely, '')
  // "Make it three sentences" is for the writer.
  if (isText && units.some((unit) => amountOf(order, unit) !== undefined)) return false
  // So is "Add a character who limps".
  const isForWriter = (wish: Wish) => isText && wish.do === 'create' && !wish.name
  return (
    ofStudio.test(order) ||
    readWishes(clause).some((wish) => !isForWriter(wish)) ||
    writing.test(order) ||
    storesIt.test(order) ||
    (isText && ofIt.test(order))
  )
}
