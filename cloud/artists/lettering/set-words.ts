/*
 * Breaks the words of one dialogue line in up to four proportions and works out the bubble each
 * needs. letterPanel asks for these at each letter size, hands the bubble sizes to placeBubbles
 * and uses the chosen index to get back to the settings.
 */
import { type MeasureText, setText, textFont, widestWord } from '@/frontend/lib/books/pages/wrap-text'
import type { BubbleSettings, TextSettings } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'
import type { DialogueLine } from '@/frontend/lib/writing/texts/dialogue-lines'

interface Kind {
  name: string
  look: BubbleSettings
  /** The part of its box that the body of a bubble fills, in fractions. */
  body: { left: number; top: number; right: number; bottom: number }
}

const speech: Kind = {
  name: 'Speech bubble',
  look: { shape: 'speechBubble', cornerRadius: 0.36, tailWidth: 0.06 },
  body: { left: 0, top: 0, right: 1, bottom: 0.82 },
}
const caption: Kind = {
  name: 'Caption',
  look: { shape: 'captionBubble', fill: '#fff6d8' },
  body: { left: 0.04, top: 0.07, right: 0.96, bottom: 0.85 },
}
export const kindOf = ({ kind }: DialogueLine) => (kind === 'speech' ? speech : caption)

const lineHeight = 1.2

export interface SetWords {
  settings: TextSettings
  /** Of the words alone. */
  width: number
  height: number
  /** With the bubble around them. */
  bubble: { width: number; height: number }
}

/** Narrower or wider, always in lines of about the same length. */
export function waysToSet(
  line: DialogueLine,
  fontSize: number,
  most: number,
  measureIn: (font: string) => MeasureText,
): SetWords[] {
  const settings: TextSettings = {
    text: line.text,
    fontFamily: "'Comic Neue', 'Chalkboard SE', cursive",
    fontSize,
    fontWeight: '700',
    fontStyle: line.kind === 'speech' ? 'normal' : 'italic',
    color: '#111827',
    align: 'center',
    verticalAlign: 'middle',
    lineHeight,
    autoFit: true,
  }
  const measure = measureIn(textFont(settings, fontSize))
  const { left, top, right, bottom } = kindOf(line).body
  const [besides, above] = [fontSize * 0.75, fontSize * 0.5]
  // The bubble's width solved backwards: a caption with 400 of room and letters of 20 leaves 400 *
  // 0.92 - 30 = 338.
  const widest = most * (right - left) - 2 * besides
  const length = measure(line.text)
  // Width by height, the preferred one first, since costOf adds 0.15 for each later size.
  const ways = [2.4, 4.5, 1.3, 8].map((shape) => {
    // Length times line height is the area of the words: 1000 long at size 20 gives 24000, so
    // shape 2.4 wants a width of 240.
    const wanted = Math.sqrt(length * fontSize * lineHeight * shape)
    const width = clamp(Math.max(wanted, widestWord(line.text, measure)) * 1.04, 0, widest)
    // The height isn't known yet, so fitting is off here, though the returned settings keep it on.
    const { lines } = setText({ ...settings, autoFit: false }, { width, height: 0 }, measureIn)
    // Another window measures a little differently, and is to break the same lines.
    const own = Math.max(...lines.map(measure)) * 1.03 + 2
    const height = lines.length * fontSize * lineHeight
    return {
      settings,
      width: own,
      height,
      bubble: {
        width: (own + 2 * besides) / (right - left),
        height: (height + 2 * above) / (bottom - top),
      },
    }
  })
  // The added 3% and 2 can push a bubble past the room. With no way left, placeBubbles finds
  // nothing at this letter size.
  return ways.filter(({ bubble }) => bubble.width <= most)
}
