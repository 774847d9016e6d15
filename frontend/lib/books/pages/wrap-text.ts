import type { TextSettings } from '@/frontend/lib/records/page'
import { DISPLAY_FONT_OPTIONS } from '@/frontend/lib/styling/display-font-options'
import { withDirection } from '@/frontend/lib/styling/writing-direction'
import { finiteOr } from '@/frontend/lib/values/document-values'

/** Tells how wide a text is, in pixels of the page. */
export type MeasureText = (text: string) => number

const signs = String.raw`\p{sc=Han}\p{sc=Hira}\p{sc=Kana}`
const opening = '（「『【〈《'
const closing = '、。，！？」』）】〉》'
/** Signs that belong to the one before. */
const bound = 'ーぁぃぅぇぉっゃゅょァィゥェォッャュョ'

/** French sets "!", "?", ";" and ":" apart from their words, and words from the quotation marks around them. */
const staysWithWord = String.raw`(?![!?;:»]\p{P}*(?:\s|$))(?<!(?<![^\s(\[])«\s+)`

/** Where a line may end. */
const lineEnds = new RegExp(
  [
    // Not at a space that is there to hold two words together.
    String.raw`(?<=[^\S\u00A0\u2007\u202F\uFEFF])(?=[\S\u00A0\u2007\u202F\uFEFF])${staysWithWord}`,
    // Within a word only where both parts are long: "forty-one" stays whole.
    String.raw`(?<=\p{L}{4}-|[–—])(?=\p{L}{4})`,
    // Japanese and Chinese have no spaces.
    String.raw`(?<=[${signs}ー${closing}])(?=[\p{L}\p{N}${opening}])(?![${bound}])`,
    String.raw`(?<=[\p{L}\p{N}])(?=[${signs}])(?![${bound}])`,
  ].join('|'),
  'u',
)

/** An emoji may be several letters that are drawn as one. */
const signsOf = new Intl.Segmenter()
const longestPiece = 200

/** A segmenter's time grows with the square of the length, so an endless word goes through it in pieces. */
function* signsIn(word: string): Generator<string> {
  for (let start = 0; start < word.length;) {
    const end = start + longestPiece
    const signs = Array.from(signsOf.segment(word.slice(start, end)), ({ segment }) => segment)
    // The last one may go on in the next piece.
    if (end < word.length && signs.length > 1) signs.pop()
    yield* signs
    start += signs.join('').length
  }
}

/** The lines of a text in a box of this width. Only a word that is wider than the box is broken within. */
export function wrapText(text: string, width: number, measure: MeasureText, wrap = wrapParagraph): string[] {
  return text
    .replaceAll('\t', '    ')
    .split(/\r\n?|\n/)
    .flatMap((paragraph) => wrap(paragraph, width, measure))
}

/** Makes the lines of a paragraph about equally long, so that none of them holds a single word. */
function wrapEvenly(paragraph: string, width: number, measure: MeasureText): string[] {
  const lines = wrapParagraph(paragraph, width, measure)
  if (lines.length < 2) return lines
  let tooNarrow = Math.min(width, widestWord(paragraph, measure))
  let enough = width
  for (let step = 0; step < 6; step++) {
    const between = (tooNarrow + enough) / 2
    if (wrapParagraph(paragraph, between, measure).length > lines.length) tooNarrow = between
    else enough = between
  }
  return wrapParagraph(paragraph, enough, measure)
}

/** What stays on one line, as far as there is room. */
const partsOf = (paragraph: string, width: number, measure: MeasureText) =>
  paragraph
    .split(lineEnds)
    .flatMap((part) =>
      /\S\s+\S/.test(part) && measure(part.trimEnd()) > width ? part.split(/(?<=\s)(?=\S)/) : part,
    )

function wrapParagraph(paragraph: string, width: number, measure: MeasureText): string[] {
  const lines: string[] = []
  let line = ''
  let filled = 0
  const endLine = () => {
    lines.push(line.trimEnd())
    line = ''
    filled = 0
  }

  for (const part of partsOf(paragraph, width, measure)) {
    const word = part.trimEnd()
    const wide = measure(word)
    if (filled + wide > width && line.trim()) endLine()
    if (filled + wide > width) {
      for (const sign of signsIn(word)) {
        if (line && measure(line + sign) > width) endLine()
        line += sign
      }
      line += part.slice(word.length)
      filled = measure(line)
    } else {
      line += part
      // Spaces at the end of a line take no room.
      filled += word === part ? wide : measure(part)
    }
  }
  endLine()
  return lines
}

/** The width below which a word of this text would be broken. */
export const widestWord = (text: string, measure: MeasureText): number =>
  Math.max(...text.split(lineEnds).map((part) => measure(part.trimEnd())))

/** Text as it is set into its box. */
export interface SetText {
  lines: string[]
  fontSize: number
  /** From one line to the next, in pixels. */
  lineHeight: number
  /** How far below the upper edge of the box the first line begins. */
  top: number
}

/** The typefaces of a text layer. One that is named alone brings those that stand in for it. */
export function fontStack({ fontFamily = 'Georgia' }: TextSettings): string {
  return DISPLAY_FONT_OPTIONS.find(({ label }) => label === fontFamily)?.value ?? fontFamily
}

/** The letters of a text layer, as `font` of a canvas takes them. */
export function textFont(settings: TextSettings, fontSize: number): string {
  const { fontStyle = 'normal', fontWeight = '400' } = settings
  return `${fontStyle} ${fontWeight} ${fontSize}px ${fontStack(settings)}`
}

/** Breaks the text of a layer into lines. One that shrinks to fit gets smaller letters, down to two fifths. */
export function setText(
  settings: TextSettings,
  box: { width: number; height: number },
  measureIn: (font: string) => MeasureText,
): SetText {
  const text = typeof settings.text === 'string' ? settings.text : ''
  const wanted = finiteOr(settings.fontSize, 42) || 42
  const spacing = finiteOr(settings.lineHeight, 1.4)
  const setIn = (fontSize: number): SetText => {
    const lineHeight = fontSize * spacing
    const wrap = settings.align === 'center' ? wrapEvenly : wrapParagraph
    const lines = wrapText(text, box.width, measureIn(textFont(settings, fontSize)), (paragraph, ...room) =>
      wrap(paragraph, ...room).map((line) => withDirection(line, paragraph)),
    )
    const free = Math.max(0, box.height - lines.length * lineHeight)
    return { lines, fontSize, lineHeight, top: settings.verticalAlign === 'middle' ? free / 2 : 0 }
  }
  let set = setIn(wanted)
  const isTooHigh = () => set.lines.length * set.lineHeight > box.height + 1
  while (settings.autoFit === true && set.fontSize > wanted * 0.4 && isTooHigh()) {
    set = setIn(Math.max(wanted * 0.4, set.fontSize - Math.max(1, set.fontSize * 0.05)))
  }
  return set
}
