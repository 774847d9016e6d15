/*
 * Reads a chat message as one change to a Cut, or as none, by trying patterns on its first 400
 * characters.
 */
import { politely } from '../wishes/read-wishes'

/** What Ravo can change of a Cut. */
export type CutWish =
  | { do: 'entrance'; motion: 'none' | 'rise' | 'slide' }
  | { do: 'tighten' }
  | { do: 'restore' }

/**
 * Orders that begin like this are about something else, even if they speak of a title.
 */
const others = /^(?:create|add|rename|draw|paint|write)\b/i

/**
 * The first row that fits decides, so "undo the title slide" restores and does not slide, and
 * "keep the title still" is tried before any motion.
 */
const rows: readonly (readonly [RegExp, CutWish])[] = [
  [/^(?:restore|undo|revert|go back|bring back)\b/i, { do: 'restore' }],
  [
    /\b(?:no|without (?:an |its )?|remove (?:the |its )?|drop (?:the |its )?)\s*entrance\b|\btitle\b.*\bstill\b/i,
    entering('none'),
  ],
  [
    /\b(?:title|entrance|text|it)\b.*\bslid|\bslid(?:e|ing)\b.*\b(?:title|entrance|text|it)\b/i,
    entering('slide'),
  ],
  [
    /\b(?:title|entrance|text|it)\b.*\bris|\bris(?:e|ing)\b.*\b(?:title|entrance|text|it)\b/i,
    entering('rise'),
  ],
  [
    /^(?:tighten|trim|shorten)\b|\b(?:tighter|shorter|snappier|faster pace|pick up the pace|speed (?:it|this) up)\b/i,
    { do: 'tighten' },
  ],
]

function entering(motion: 'none' | 'rise' | 'slide'): CutWish {
  return { do: 'entrance', motion }
}

/** A question about the Cut wishes for nothing, unless it asks politely. */
export function readCutWish(message: string): CutWish | undefined {
  const order = message.slice(0, 400).replace(politely, '')
  // If `politely` took something away, the two texts differ, and a question mark no longer rules
  // the wish out.
  const isQuestion = order === message && message.endsWith('?')
  if (isQuestion || others.test(order)) return undefined
  return rows.find(([words]) => words.test(order))?.[1]
}
