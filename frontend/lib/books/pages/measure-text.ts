import type { MeasureText } from './wrap-text'

type MeasureIn = (font: string) => MeasureText

let surface: CanvasRenderingContext2D | null | undefined
let current = ''

/** Measures text in these letters as the window sets it. */
export const measureIn: MeasureIn = (font) => {
  if (surface === undefined) {
    surface = document.createElement('canvas').getContext('2d')
    document.fonts.addEventListener('loadingdone', announce)
  }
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
  followers.add(onArrival)
  return () => void followers.delete(onArrival)
}

function announce() {
  current = ''
  measureWithPresent = (font) => measureIn(font)
  for (const follower of followers) follower()
}
