import type { Colour } from './render/mesh'

/** Light of a colour as it is written for screens: "#f0a030". */
export function light(hex: string): Colour {
  const part = (from: number) => (Number.parseInt(hex.slice(from, from + 2), 16) / 255) ** 2.2
  return [part(1), part(3), part(5)]
}

export const mixed = (a: Colour, b: Colour, share: number): Colour => [
  a[0] + (b[0] - a[0]) * share,
  a[1] + (b[1] - a[1]) * share,
  a[2] + (b[2] - a[2]) * share,
]

export const dimmed = (colour: Colour, by: number): Colour => [colour[0] * by, colour[1] * by, colour[2] * by]
