import { createCanvas } from '@napi-rs/canvas'
import type { PlannedLayer } from '@/frontend/lib/films/cut-document/overlay-plan'

/** No typeface has it, so it looks like all that are missing. */
const missing = '\u{10FFFF}'
const pixels = 32
const context = createCanvas(2 * pixels, 2 * pixels).getContext('2d')
const known = new Map<string, string>()

/** A box stands for what no typeface has, such as an emoji. The preview leaves its place blank, and so does the film. */
export function withoutMissingLetters(layer: PlannedLayer): PlannedLayer {
  if (layer.kind !== 'text') return layer
  const font = layer.font.replace(/[\d.]+px/, `${pixels}px`)
  return {
    ...layer,
    lines: layer.lines.map((line) => Array.from(line, (letter) => shown(letter, font)).join('')),
  }
}

function shown(letter: string, font: string): string {
  const key = `${font} ${letter}`
  const found = known.get(key) ?? (isMissing(letter, font) ? blankFor(letter) : letter)
  known.set(key, found)
  return found
}

function isMissing(letter: string, font: string): boolean {
  const box = drawn(missing, font)
  return box.some((value) => value > 0) && box.equals(drawn(letter, font))
}

function drawn(letter: string, font: string): Buffer {
  const { width, height } = context.canvas
  context.font = font
  context.clearRect(0, 0, width, height)
  context.fillText(letter, pixels / 2, 1.5 * pixels)
  return Buffer.from(context.getImageData(0, 0, width, height).data)
}

const widthOf = (text: string) => context.measureText(text).width

const blankFor = (letter: string) => ' '.repeat(Math.round(widthOf(letter) / widthOf(' ')))
