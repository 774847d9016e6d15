/*
 * Builds a hat from clay shapes around the head's middle and turns it into mesh. The branch for
 * the kind fills one shared clay, and the closing `into` call gives that clay a single surface,
 * also picked by kind. A part that needs a different surface has to be a clay of its own, as the
 * visor of the space helmet is. Within a branch the order of adding and carving matters: a carve
 * has to follow the shapes it is meant to cut.
 */
import { dimmed, light } from '../colour'
import { brick, Clay, egg, limb, rippled, turned } from '../render/clay'
import type { Colour, Mesh, Surface } from '../render/mesh'

export type Hat =
  | 'space'
  | 'beanie'
  | 'brim'
  | 'top'
  | 'crown'
  | 'hood'
  | 'helmet'
  | 'cap'
  | 'pointed'
  | 'captain'
  | 'horns'

const felt: Surface = { pattern: 'cloth', gloss: 0.08 }
const gold: Surface = { gloss: 0.8, metal: true }

/** Sits on a head whose middle lies at the origin. */
export function addHat(mesh: Mesh, kind: Hat, colour: Colour, step: number): void {
  const hat = new Clay()
  const band = dimmed(colour, 0.45)
  if (kind === 'beanie') {
    // The sine runs 26 times around the vertical axis, which gives 26 ribs. Keep that a whole
    // number, or the ribs break where `atan2` jumps from π to -π at the back.
    const knit = rippled(
      egg([0, 0.062, -0.012], [0.116, 0.117, 0.122]),
      (x, _y, z) => 0.004 * Math.sin(Math.atan2(x, z) * 26),
      0.005,
    )
    hat.add(knit, colour).carve(brick([0, -0.02, 0], [0.4, 0.13, 0.4], 0.01), 0.01, colour)
    hat.add(
      turned(
        [0, 0, -0.012],
        [
          [0.119, 0.048],
          [0.122, 0.06],
          [0.117, 0.092],
        ],
        1.04,
      ),
      dimmed(colour, 0.85),
      0.01,
    )
  } else if (kind === 'brim' || kind === 'top') {
    // A top hat rises to 0.3 and widens from 0.107 to 0.115; the other one stops at 0.195 and
    // narrows to 0.082.
    const high = kind === 'top' ? 0.3 : 0.195
    hat.add(
      turned(
        [0, 0, -0.012],
        [
          [0.112, 0.075],
          [0.107, 0.12],
          [kind === 'top' ? 0.115 : 0.082, high],
        ],
        1.06,
      ),
      colour,
    )
    hat.add(
      turned(
        [0, 0, -0.012],
        [
          [kind === 'top' ? 0.17 : 0.215, 0.068],
          [kind === 'top' ? 0.17 : 0.215, 0.079],
        ],
        1,
      ),
      colour,
      0.02,
    )
    // The ribbon has to lie just outside the crown. On a straight line from 0.112 to 0.107 the
    // crown is about 0.111 wide at height 0.084, where the ribbon has 0.1145. With a smaller
    // radius it would vanish inside.
    hat.add(
      turned(
        [0, 0, -0.012],
        [
          [0.1145, 0.084],
          [0.1125, 0.11],
        ],
        1.06,
      ),
      band,
      0.003,
    )
  } else if (kind === 'pointed') {
    hat.add(
      turned(
        [0, 0, -0.012],
        [
          [0.225, 0.062],
          [0.225, 0.073],
        ],
        1,
      ),
      colour,
    )
    hat.add(limb([0, 0.065, -0.012], [0.02, 0.28, -0.04], 0.112, 0.055), colour, 0.04)
    // Starts at the point and thickness where the limb before it ends, so the tip bends without a
    // step. Change both together.
    hat.add(limb([0.02, 0.28, -0.04], [0.11, 0.4, -0.07], 0.055, 0.012), colour, 0.03)
    hat.carve(brick([0, 0.0, 0], [0.5, 0.12, 0.5], 0.001), 0.005, colour)
  } else if (kind === 'crown') {
    // A crown keeps this gold whatever `colour` says.
    const gem = light('#f1c04b')
    hat.add(
      turned(
        [0, 0, -0.01],
        [
          [0.118, 0.098],
          [0.124, 0.148],
        ],
        1.04,
      ),
      gem,
    )
    for (let spike = 0; spike < 8; spike++) {
      const angle = (spike / 8) * Math.PI * 2
      const [x, z] = [Math.sin(angle) * 0.123, Math.cos(angle) * 0.127 - 0.01]
      hat.add(limb([x, 0.138, z], [x * 1.06, 0.2, z * 1.06], 0.014, 0.006), gem, 0.012)
      hat.add(egg([x * 1.06, 0.207, z * 1.06], 0.011), gem, 0.004)
    }
    // Comes after the spikes so that it hollows them along with the ring. It reaches from 0.06,
    // below the ring, to 0.27, above the beads that end at 0.218, and leaves a thin wall.
    hat.carve(
      turned(
        [0, 0, -0.01],
        [
          [0.111, 0.06],
          [0.115, 0.27],
        ],
        1.04,
      ),
      0.004,
      gem,
    )
  } else if (kind === 'space') {
    hat.add(egg([0, 0.01, -0.01], [0.172, 0.178, 0.172]), colour)
    hat.add(
      turned(
        [0, 0, 0],
        [
          [0.15, -0.2],
          [0.155, -0.14],
        ],
      ),
      dimmed(colour, 0.7),
      0.02,
    )
    // The visor reaches z = 0.184 and the shell 0.162, so it bulges out in front, while at the
    // sides its 0.142 stays within the shell's 0.172.
    new Clay()
      .add(egg([0, 0.012, 0.046], [0.142, 0.124, 0.138]), light('#b8822c'))
      .into(mesh, step, { gloss: 0.97, metal: true })
  } else if (kind === 'hood') {
    hat.add(egg([0, 0.032, -0.03], [0.137, 0.148, 0.142]), colour)
    hat.add(
      turned(
        [0, 0, -0.02],
        [
          [0.17, -0.2],
          [0.12, -0.1],
          [0.13, 0],
        ],
        0.92,
      ),
      colour,
      0.05,
    )
    hat.carve(egg([0, -0.018, 0.1], [0.094, 0.13, 0.115]), 0.02, dimmed(colour, 0.5))
  } else if (kind === 'horns') {
    for (const side of [-1, 1]) {
      hat.add(limb([side * 0.058, 0.1, 0.04], [side * 0.1, 0.17, 0.03], 0.021, 0.015), colour)
      hat.add(limb([side * 0.1, 0.17, 0.03], [side * 0.092, 0.235, 0.05], 0.015, 0.004), colour, 0.01)
    }
  } else if (kind === 'helmet') {
    hat.add(egg([0, 0.035, -0.012], [0.118, 0.134, 0.126]), colour)
    hat.carve(egg([0, -0.045, 0.13], [0.085, 0.095, 0.09]), 0.01, colour)
    hat.add(limb([0, 0.165, 0.05], [0, 0.13, -0.12], 0.014, 0.012), dimmed(colour, 0.7), 0.015)
  } else {
    // Both 'cap' and 'captain' end here, and so would a new kind without a branch. For a captain
    // `colour` shows just in the dimmed strip above the peak.
    const crown = kind === 'captain' ? light('#e9e6df') : colour
    hat.add(
      turned(
        [0, 0, -0.012],
        [
          [0.113, 0.07],
          [0.116, 0.1],
        ],
        1.05,
      ),
      kind === 'captain' ? light('#16233f') : colour,
    )
    hat.add(
      egg([0, 0.112, -0.014], [kind === 'captain' ? 0.138 : 0.117, 0.05, kind === 'captain' ? 0.138 : 0.124]),
      crown,
      0.02,
    )
    hat.add(limb([-0.045, 0.072, 0.098], [0.045, 0.072, 0.098], 0.012), dimmed(colour, 0.5), 0.02)
    hat.add(
      egg([0, 0.069, 0.13], [0.075, 0.0065, 0.05]),
      kind === 'captain' ? light('#101420') : colour,
      0.015,
    )
    if (kind === 'captain') hat.add(egg([0, 0.094, 0.11], [0.017, 0.014, 0.009]), light('#e8b93f'), 0.004)
  }
  // `gold` holds gloss and metal but no hue, so a helmet keeps its own colour.
  hat.into(
    mesh,
    step,
    kind === 'crown' || kind === 'helmet' ? gold : kind === 'space' ? { gloss: 0.4 } : felt,
  )
}
