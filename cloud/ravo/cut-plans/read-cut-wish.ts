import { politely } from '../wishes/read-wishes'

/** What Ravo can change of a Cut. */
export type CutWish =
  | { do: 'entrance'; motion: 'none' | 'rise' | 'slide' }
  | { do: 'tighten' }
  | { do: 'restore' }

/** What is made, written or called otherwise is no edit: "Change the title to Rising tide". */
const others =
  /^(?:create|add|rename|draw|paint|write)\b|^(?:change|set|call|name)\b(?!.*\bto (?:rise|slide|stand|fly)\b).*\bto\b/i
const quoted = /["“][^"”]*["”]/g

/** Of all that one can bring back, only the edit is meant. */
const formerEdit =
  /^(?:restore|undo|revert|go back|bring back)(?:,? (?:that|this|it|all|of|the|my|your|to|as|how|was|were|before|again|please|previous|last|old|earlier|former|original|cut|film|edits?|changes?|version|state|trims?|tightening|entrance))*[.!]*$/i

/** What else can be too long than the film. */
const otherLengths =
  /\b(?:titles?|text|music|song|sounds?|voices?|names?|descriptions?|lines?|words?|subtitles?|script|lore|story|chapters?|transitions?|fades?)\b/i

const title = '(?:titles?|entrance|text|(?<=^(?:make|let) )it)'
const titleThat = (moves: string) =>
  new RegExp(`\\b${title}\\b.*\\b${moves}\\b|\\b${moves}\\b.*\\b${title}\\b`, 'i')

const rows: readonly (readonly [RegExp, CutWish])[] = [
  [formerEdit, { do: 'restore' }],
  [/\b(?:no|without|remove|drop)(?: an?| the| its)? (?:title )?(?:entrance|animation)\b/i, entering('none')],
  [titleThat('(?:still|static)'), entering('none')],
  [titleThat('(?:slid(?:es?|ing)|fl(?:y|ies) in)'), entering('slide')],
  [titleThat('(?:ris(?:es?|ing)|from below|animate)'), entering('rise')],
  [
    /^(?:tighten|trim|shorten)\b|^(?:make|cut) .*\b(?:tighter|shorter|snappier)\b|^(?:tighter|shorter|faster)\b|\b(?:drags|too long|too slow|faster pace|pick up the pace|speed (?:it|this) up)\b/i,
    { do: 'tighten' },
  ],
]

function entering(motion: 'none' | 'rise' | 'slide'): CutWish {
  return { do: 'entrance', motion }
}

/** A question about the Cut wishes for nothing, unless it asks politely. */
export function readCutWish(message: string): CutWish | undefined {
  const order = message.slice(0, 400).replace(politely, '')
  const isQuestion = order === message && message.endsWith('?')
  if (isQuestion || others.test(order)) return undefined
  const said = order.replace(quoted, '')
  const wish = rows.find(([words]) => words.test(said))?.[1]
  return wish?.do === 'tighten' && otherLengths.test(said) ? undefined : wish
}
