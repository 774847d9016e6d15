/*
 * Builds furniture to fit whoever sits or lies on it and reports how high they rest. One function
 * picks the build by the kind of seat: chair and sofa stretch one small model, while bench and bed
 * are put together from blocks and clay. The width needed drives the length, and the height
 * returned must agree with the surface drawn.
 */
import { light } from '../colour'
import { seatHeight } from '../figures/person'
import { brick, Clay } from '../render/clay'
import { type Colour, Mesh } from '../render/mesh'
import { block } from '../render/shapes'
import { belongings } from '../things/belongings'
import { wood } from '../things/materials'
import type { Seat } from '../words/poses'

/** A seat with room for whoever is that wide, and the height at which they sit or lie. */
export function seatFor(seat: Seat, wide: number, colour?: Colour, scale = 1): { mesh: Mesh; top: number } {
  const mesh = new Mesh()
  const top = seatHeight * scale
  if (seat === 'chair' || seat === 'sofa') {
    // Made for a doll, the chair is a quarter of a metre high.
    const size = top / 0.245
    // The model's cushion is 0.3 wide and its arms reach 0.38 from side to side. The sofa
    // therefore measures its room over the arms, the chair over the cushion alone, and neither
    // gets narrower than its height asks for.
    const across = seat === 'sofa' ? Math.max(size * 2.6, (wide + 0.35) / 0.38) : Math.max(size, wide / 0.3)
    mesh.add(belongings.chair(colour ?? light('#8a3a34')), {
      scale: [across, size, size * 1.25],
      at: [0, 0, -0.06],
    })
    return { mesh, top }
  }
  const long = Math.max(1.5, wide + 0.3)
  if (seat === 'bench') {
    mesh.paint(colour ?? light('#7d5535'), wood)
    for (const z of [-0.17, 0, 0.17]) block(mesh, [0, top - 0.04, z], [long, 0.04, 0.15])
    for (const y of [0.18, 0.36]) block(mesh, [0, top + y, -0.29], [long, 0.11, 0.035])
    mesh.paint(light('#33353a'), { gloss: 0.5 })
    for (const side of [-1, 1]) {
      block(mesh, [side * (long / 2 - 0.15), 0, 0.12], [0.05, top - 0.04, 0.05])
      // The back legs run 0.5 above the seat to carry both rails, the upper of which ends at 0.47.
      block(mesh, [side * (long / 2 - 0.15), 0, -0.29], [0.05, top + 0.5, 0.05])
    }
    return { mesh, top }
  }
  // Whatever is neither chair, sofa nor bench ends here and gets a bed, whose measures don't
  // follow scale.
  mesh.paint(light('#6b4426'), wood)
  block(mesh, [0, 0.1, 0], [long + 0.1, 0.16, 1.02])
  block(mesh, [-long / 2 - 0.06, 0, 0], [0.07, 0.95, 1.06])
  block(mesh, [long / 2 + 0.06, 0, 0], [0.07, 0.55, 1.06])
  new Clay()
    .add(brick([0, 0.32, 0], [long, 0.18, 0.96], 0.06), light('#ece5d8'))
    .into(mesh, 0.02, { pattern: 'cloth' })
  // The mattress reaches 0.32 + 0.09 = 0.41, so whoever lies at 0.4 sinks in a little.
  return { mesh, top: 0.4 }
}
