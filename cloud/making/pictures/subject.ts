import { animal } from './figures/animals'
import { cast } from './figures/cast'
import { type Figure, person } from './figures/person'
import { makeThing } from './figures/things'
import type { Idea } from './idea'
import { type Colour, Mesh } from './render/mesh'
import type { Vector } from './render/vector'
import { framingOf } from './view'
import { colourOf } from './words/colours'
import type { Animal } from './words/subjects'

/** Who or what a picture is about. */
export interface Subject extends Pick<Figure, 'mesh' | 'eyes' | 'height'> {
  kind: 'person' | 'animal' | 'thing'
  at: Vector
  turn: number
  /** Metres above the ground. */
  lift: number
}

export function subjectOf(idea: Idea): Subject | undefined {
  const { roles, animals, things, random } = idea
  const [role] = roles
  const [beast] = animals
  const [thing] = things
  if (role) {
    const fine = framingOf(idea, { kind: 'person' }) !== 'wide'
    const look = cast(idea, role)
    if (thing) look.gesture = 'holds'
    const figure = person(look, fine)
    const mesh = new Mesh().add(figure.mesh)
    if (thing) {
      const [x, y, z] = figure.hand
      const drop = { lantern: 0.36, umbrella: 0.12, sword: 0.1, staff: 0.95 }[thing as string] ?? 0.02
      mesh.add(makeThing[thing](undefined, random), {
        at: [x, y - drop, z + 0.02],
        scale: thing === 'staff' || thing === 'sword' || thing === 'umbrella' ? 1 : 0.8,
      })
    }
    if (beast) mesh.add(animal(beast).mesh, { at: [0.85 + animal(beast).height * 0.3, 0, 0.15] })
    return {
      ...figure,
      mesh,
      kind: 'person',
      at: [0, 0, 0],
      turn: idea.angle === 'behind' ? Math.PI : idea.angle === 'side' ? 1.35 : (random() - 0.5) * 0.5,
      lift: 0,
    }
  }
  if (beast) {
    const figure = animal(beast, coatOf(idea, beast))
    const swims = beast === 'whale' || beast === 'fish'
    return {
      ...figure,
      kind: 'animal',
      at: [0, 0, 0],
      turn: (random() - 0.5) * 0.5,
      lift: swims ? figure.height * 0.1 : 0,
    }
  }
  if (thing && idea.landmarks.length === 0 && (idea.settings.length === 0 || idea.framing === 'close')) {
    const mesh = new Mesh()
    mesh.add(makeThing[thing](idea.colours[0] ? colourOf(idea.colours[0]) : undefined, random), {
      turn: 0.35,
    })
    const top = Math.max(
      ...mesh.points.subarray(0, mesh.pointCount * 3).filter((_, index) => index % 3 === 1),
    )
    return { mesh, eyes: top * 0.55, height: top, kind: 'thing', at: [0, 0, 0], turn: 0, lift: 0 }
  }
  return undefined
}

/** "A red fox" has the colour that foxes have. */
function coatOf({ colours, text }: Idea, beast: Animal): Colour | undefined {
  const [colour] = colours
  const usual = { fox: /red|orange/, bear: /brown/, elephant: /grey/, lion: /gold|yellow/ }[beast as string]
  return colour && !usual?.test(colour) && !/eyes|sky|background/.test(text.slice(0, 90))
    ? colourOf(colour)
    : undefined
}
