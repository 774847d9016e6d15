import { createCanvas } from '@napi-rs/canvas'
import type { MeasureText } from '@/frontend/lib/books/pages/wrap-text'

/** Measures text as a window on the same machine does. Most words of a chapter come more than once. */
export function measureLetters(font: string): MeasureText {
  const surface = createCanvas(1, 1).getContext('2d')
  surface.font = font
  const known = new Map<string, number>()
  return (text) => {
    const width = known.get(text) ?? surface.measureText(text).width
    known.set(text, width)
    return width
  }
}
