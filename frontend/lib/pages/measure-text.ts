import type { MeasureText } from './wrap-text'

type MeasureIn = (font: string) => MeasureText

let surface: CanvasRenderingContext2D | null | undefined
let current = ''

/** Measures text in these letters as the window sets it. */
export const measureIn: MeasureIn = (font) => {
  surface ??= document.createElement('canvas').getContext('2d')
  return (text) => {
    if (surface && current !== font) {
      surface.font = font
      current = font
    }
    return surface?.measureText(text).width ?? 0
  }
}

/** Another function each time a typeface has come: what was measured before is to be set anew. */
let measureWithPresent: MeasureIn = (font) => measureIn(font)
export const currentMeasure = () => measureWithPresent

const followers = new Set<() => void>()

export function followTypefaces(onArrival: () => void): () => void {
  if (followers.size === 0) document.fonts.addEventListener('loadingdone', announce)
  followers.add(onArrival)
  return () => void followers.delete(onArrival)
}

function announce() {
  measureWithPresent = (font) => measureIn(font)
  for (const follower of followers) follower()
}
