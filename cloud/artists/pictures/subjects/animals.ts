/*
 * Turns the animals named in the words into members for a row. For each one, beasts works out the
 * stance from pose, seat and kind, asks coatOf for a colour and hands both to animal, which makes
 * the mesh.
 */
import { animal } from '../animals/all-animals'
import { light } from '../colour'
import type { Idea } from '../idea'
import type { Colour } from '../render/mesh'
import { colourOf } from '../words/colours'
import type { Animal } from '../words/subjects'
import type { Member } from './row'

const coats: Partial<Record<Animal, readonly string[]>> = {
  cat: ['#c0783a', '#4a4a50', '#d9d2c6', '#6a4f38', '#2a292c'],
  dog: ['#b07c46', '#3a3230', '#d8c6a6', '#7a5638'],
  horse: ['#6f432a', '#2f2622', '#cfc6b8', '#a06a3a'],
  rabbit: ['#a08a70', '#e5ded2', '#6f6660'],
}

/** "A red fox" has the colour that foxes have. */
const usualColours: Partial<Record<Animal, RegExp>> = {
  fox: /red|orange/,
  bear: /brown/,
  elephant: /grey/,
  lion: /gold|yellow/,
  fish: /gold/,
}

export function coatOf(idea: Idea, kind: Animal): Colour | undefined {
  const colour = idea.named[kind]?.colour
  if (colour) return usualColours[kind]?.test(colour) ? undefined : colourOf(colour)
  const usual = coats[kind]
  // Kinds without a list return undefined and use up no random number.
  return usual && light(usual[Math.floor(idea.random() * usual.length)]!)
}

const flying = new Set<Animal>(['bird', 'raven', 'owl'])

/** As many as the words say, each with a coat of its own. */
export function beasts(idea: Idea, kind: Animal, most: number): Member[] {
  const { count = 1, pose } = idea.named[kind] ?? {}
  const flies = pose === 'flies' && flying.has(kind)
  // Lying goes before everything else; after that a seat makes every kind sit, and monkeys sit
  // even without one.
  const stance =
    pose === 'sleeps' || pose === 'lies'
      ? 'lies'
      : pose === 'sits' || idea.seat || kind === 'monkey'
        ? 'sits'
        : 'stands'
  // The coat is chosen inside the loop, so two cats may differ. Flying birds are offset by 0,
  // 0.72, 1.44, 0.36 and 1.08, then from the start again.
  return Array.from({ length: Math.min(count, most) }, (_, number) => {
    const manner = { own: coatOf(idea, kind), flies, stance, asleep: pose === 'sleeps' } as const
    const { mesh, height } = animal(kind, manner)
    // Birds fly at different heights, one behind the other.
    return { mesh, height, at: flies ? ((number * 7) % 5) * 0.36 : 0 }
  })
}

export const isFlying = (idea: Idea, kind: Animal): boolean =>
  idea.named[kind]?.pose === 'flies' && (flying.has(kind) || kind === 'dragon')
