/*
 * Fills a street with market stalls and passers-by. The stalls depend on the market touch alone,
 * so a deserted market still has them. People follow only if the idea is not deserted and speaks
 * of a market or a busy place. The caller's half is the distance from the middle of the street to
 * its side, and both the rows of stalls and the spread of the people are measured from it.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light } from '../colour'
import { cast } from '../figures/cast'
import { person } from '../figures/person'
import type { Idea } from '../idea'
import { Mesh } from '../render/mesh'
import { ball, block, face } from '../render/shapes'

/** Stalls and people, where the words speak of them. */
export function addLife(idea: Idea, mesh: Mesh, half: number): void {
  const { random, touches, isDeserted, people: shown, animals } = idea
  const isMarket = touches.includes('market')
  if (isMarket) {
    for (const side of [-1, 1]) {
      for (let z = -2; z > -34; z -= 5.4 + random()) {
        mesh.add(stall(idea), { at: [side * (half - 1.5), 0, z], turn: -side * (Math.PI / 2) })
      }
    }
  }
  if (isDeserted || (!isMarket && !touches.includes('busy'))) return
  // A few make many: in the distance, nobody recognises them.
  const people = [0, 1, 2, 3].map((number) => {
    const look = cast({ callings: ['person'], count: 1, told: '' }, idea, number)
    return person({ ...look, pose: random() > 0.5 ? 'walks' : 'stands' }, false).mesh
  })
  // Nobody walks in front of those whom the picture is about.
  const nearest = shown.length + animals.length > 0 ? -2.5 : 1
  for (let index = 0; index < 22; index++) {
    // People keep within half - 2.5 of the middle: with half at 6.6 that is 4.1, while the stalls
    // have their centres at 5.1.
    const at: Vector = [(random() - 0.5) * (half * 2 - 5), 0, nearest - random() * 40]
    mesh.add(people[index % 4]!, { at, turn: random() * 6.28, scale: 0.92 + random() * 0.14 })
  }
}

const awnings = ['#b8432f', '#2f6a78', '#d09a35', '#4f7a4a']
const wares = ['#c8452f', '#d9a53a', '#7f9a3a', '#8a4f8a', '#d9822f']

/** A table with wares under a striped awning, open along the z axis. */
function stall({ random }: Idea): Mesh {
  const mesh = new Mesh().paint(light('#8a6238'), { pattern: 'planks' })
  block(mesh, [0, 0, 0], [2.6, 0.82, 1])
  // The back posts are taller because the awning slopes from 2.55 at the back to 2.08 at the
  // front.
  for (const x of [-1.3, 1.3])
    for (const z of [-0.6, 0.75]) block(mesh, [x, 0, z], [0.08, z > 0 ? 2.1 : 2.5, 0.08])
  const cloth = light(awnings[Math.floor(random() * awnings.length)]!)
  for (let stripe = 0; stripe < 8; stripe++) {
    mesh.paint(stripe % 2 ? cloth : light('#eee5d2'), { translucent: 0.7 })
    const [left, right] = [-1.45 + stripe * 0.3625, -1.45 + (stripe + 1) * 0.3625]
    face(mesh, [left, 2.55, -0.7], [right, 2.55, -0.7], [right, 2.08, 1.05], [left, 2.08, 1.05])
    face(mesh, [left, 2.08, 1.05], [right, 2.08, 1.05], [right, 1.86, 1.08], [left, 1.86, 1.08])
  }
  for (let crate = 0; crate < 4; crate++) {
    const colour = light(wares[Math.floor(random() * wares.length)]!)
    for (let fruit = 0; fruit < 14; fruit++) {
      mesh.paint(dimmed(colour, 0.8 + random() * 0.4), { gloss: 0.4 })
      // Fourteen balls in rows of four leave two in the last row. Crate 0 starts at x -1.17 and
      // crate 3 ends at 1.17, inside the table's edge at 1.3.
      const [x, z] = [-0.97 + crate * 0.65 + (fruit % 4) * 0.13 - 0.2, -0.25 + Math.floor(fruit / 4) * 0.17]
      ball(mesh, [x, 0.88, z], [0.068, 0.065, 0.068], 8)
    }
  }
  return mesh
}
