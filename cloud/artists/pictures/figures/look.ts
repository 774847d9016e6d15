import type { Colour } from '../render/mesh'
import { garmentWords, hairWords, hatWords } from '../words/looks'
import type { Person } from './person'

/** What somebody keeps from one picture to the next, unlike their pose and their mood. */
export type Look = Pick<
  Person,
  | 'age'
  | 'build'
  | 'skin'
  | 'hair'
  | 'beard'
  | 'glasses'
  | 'hat'
  | 'garment'
  | 'cloth'
  | 'trousers'
  | 'scarf'
  | 'cape'
  | 'apron'
  | 'tie'
  | 'gloves'
  | 'shoes'
  | 'eyes'
>

/** What shows of it on a picture that wasn't drawn here. */
export type Tints = Partial<Record<'skin' | 'hair' | 'cloth' | 'trousers', Colour>>

export const lookOf = (person: Person): Look => ({
  age: person.age,
  build: person.build,
  skin: person.skin,
  hair: person.hair,
  beard: person.beard,
  glasses: person.glasses,
  hat: person.hat,
  garment: person.garment,
  cloth: person.cloth,
  trousers: person.trousers,
  scarf: person.scarf,
  cape: person.cape,
  apron: person.apron,
  tie: person.tie,
  gloves: person.gloves,
  shoes: person.shoes,
  eyes: person.eyes,
})

const isColour = (value: unknown): value is Colour =>
  Array.isArray(value) && value.length === 3 && value.every((part) => Number.isFinite(part))

/** The look that a file tells. Somebody else's file may tell anything, and then tells none. */
export function readLook(told: string): Look | undefined {
  try {
    const look = JSON.parse(told) as Look
    const { age, build, skin, hair, beard, hat, garment, cloth, trousers, eyes } = look
    const accessories = [look.scarf, look.cape, look.apron, look.tie, look.gloves, look.shoes]
    const isWhole =
      ['child', 'adult', 'old'].includes(age) &&
      Number.isFinite(build) &&
      [skin, hair.colour, cloth, trousers, eyes].every(isColour) &&
      [hat?.colour, ...accessories].every((colour) => colour === undefined || isColour(colour)) &&
      Object.hasOwn(hairWords, hair.style) &&
      Object.hasOwn(garmentWords, garment) &&
      (!hat || Object.hasOwn(hatWords, hat.kind)) &&
      (!beard || ['short', 'long', 'moustache'].includes(beard))
    return isWhole ? look : undefined
  } catch {
    return undefined
  }
}
