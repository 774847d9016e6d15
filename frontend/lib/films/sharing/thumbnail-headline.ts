import { withDirection } from '@/frontend/lib/styling/writing-direction'

/** Words that stand on a thumbnail. */
export interface ThumbnailHeadline {
  /** May hold line breaks. */
  content: string
  fontFamily: string
  /** In pixels, on a thumbnail that is 480 pixels wide. */
  fontSize: number
  bold: boolean
  italic: boolean
  color: string
  /** The middle of the text, in percent of the thumbnail. */
  x: number
  y: number
}

export const emptyHeadline: ThumbnailHeadline = {
  content: '',
  fontFamily: 'Arial, Helvetica, sans-serif',
  fontSize: 48,
  bold: false,
  italic: false,
  color: '#ffffff',
  x: 50,
  y: 50,
}

export const headlineLineHeight = 1.2

/** The width on which sizes are chosen. */
const referenceWidth = 480

/** How long something is on a thumbnail of another width: letters and their shadow grow with it. */
export const lengthOnThumbnail = (pixels: number, thumbnailWidth: number) =>
  (pixels / referenceWidth) * thumbnailWidth

export const headlineShadow = { color: 'rgb(0 0 0 / 60%)', down: 3, blur: 6 }

const within = (percent: number) => Math.max(0, Math.min(100, percent))

export function moveHeadline(headline: ThumbnailHeadline, x: number, y: number): ThumbnailHeadline {
  return { ...headline, x: within(x), y: within(y) }
}

/** Breaks a text into lines that fit. A single word that doesn't stands alone. */
export function wrapHeadline(content: string, widest: number, widthOf: (line: string) => number): string[] {
  return content.split('\n').flatMap((paragraph) => {
    const lines: string[] = []
    for (const word of paragraph.split(/\s+/).filter(Boolean)) {
      const line = lines.at(-1)
      const longer = `${line} ${word}`
      if (line !== undefined && widthOf(longer) <= widest) lines[lines.length - 1] = longer
      else lines.push(word)
    }
    return lines.map((line) => withDirection(line, paragraph))
  })
}
