/*
 * Grows trees, bushes and grass out of chance and simple triangles. Broad trees and bushes share
 * one helper that fills an egg-shaped clump with leaves; firs, bare trees and grass have their own
 * ways. The tree and bush functions return a new mesh, which the scenes place many times, whereas
 * grass draws straight into the mesh it is given. Normals are chosen by hand rather than taken
 * from the triangles, so that many small faces are lit as one body.
 */
import type { Random } from '@/cloud/artists/random'
import { plus, times, unit, type Vector } from '@/frontend/lib/space/vector'
import { dimmed, light, mixed } from '../colour'
import { type Colour, Mesh, type Surface } from '../render/mesh'
import { tube } from '../render/shapes'

const leaf: Surface = { translucent: 0.6, gloss: 0.1 }
const bark: Surface = { pattern: 'bark' }

/**
 * A broad tree divides the count among its clumps, while a bush or fir spends it in one go.
 */
export interface Leaves {
  colour: Colour
  /** How many; fewer do for a tree in the distance. */
  count: number
}

/** Leaves are single triangles that take the light of the whole crown: so it looks soft instead of noisy. */
function foliage(
  mesh: Mesh,
  random: Random,
  middle: Vector,
  radii: Vector,
  { colour, count }: Leaves,
  size: number,
  crown: Vector = middle,
): void {
  mesh.paint(colour, leaf)
  for (let index = 0; index < count; index++) {
    const way = unit([random() * 2 - 1, random() * 2 - 1, random() * 2 - 1])
    // Leaves lie between 0.72 and 1.04 of the radius, a shell around an empty middle, so none are
    // spent where they would not be seen.
    const out = 0.72 + 0.32 * random()
    const at: Vector = [
      middle[0] + way[0] * radii[0] * out,
      middle[1] + way[1] * radii[1] * out,
      middle[2] + way[2] * radii[2] * out,
    ]
    // The direction from the whole crown weighs more than the one from this clump, so neighbouring
    // clumps shade into each other.
    const normal = unit(
      plus(times(way, 0.55), times(unit([at[0] - crown[0], at[1] - crown[1], at[2] - crown[2]]), 0.8)),
    )
    // Lower and inner leaves lie in the shade of the others.
    const shade = (0.55 + 0.45 * out) * (0.72 + 0.28 * way[1]) * (0.82 + 0.36 * random())
    const own = dimmed(colour, shade)
    // Each call draws its own random shift, so the three corners differ and the leaf gets a random
    // shape and tilt.
    const corner = () =>
      mesh.point(
        at[0] + (random() - 0.5) * size * 2,
        at[1] + (random() - 0.5) * size * 1.5,
        at[2] + (random() - 0.5) * size * 2,
        normal[0],
        normal[1],
        normal[2],
        own,
      )
    mesh.triangle(corner(), corner(), corner())
  }
}

/** A broad tree about 8 m high. */
export function leafyTree(random: Random, leaves: Leaves, trunkColour = light('#5d4a3a')): Mesh {
  const mesh = new Mesh()
  const top: Vector = [(random() - 0.5) * 0.8, 3.6 + random(), (random() - 0.5) * 0.8]
  mesh.paint(trunkColour, bark)
  // The trunk starts 0.3 below the ground, so no gap shows on a slope.
  tube(
    mesh,
    [[0, -0.3, 0], [0.04, 0.3, 0], [top[0] * 0.4, 1.8, top[2] * 0.4], top],
    [0.42, 0.25, 0.2, 0.12],
    9,
  )
  // The crown's middle lies 1 above the end of the trunk; boughs spread around it and all clumps
  // take their light from it.
  const crown: Vector = [top[0], top[1] + 1, top[2]]
  const boughs = 6 + Math.floor(random() * 3)
  for (let bough = 0; bough < boughs; bough++) {
    const angle = (bough / boughs) * 6.28 + random()
    const out = 1 + random() * 1.1
    const end: Vector = [
      crown[0] + Math.cos(angle) * out,
      crown[1] - 0.7 + random() * 2.2,
      crown[2] + Math.sin(angle) * out,
    ]
    // Foliage has set the leaf paint, so bark must be set again for each bough.
    mesh.paint(trunkColour, bark)
    tube(mesh, [[top[0] * 0.8, 2.6 + random() * 0.8, top[2] * 0.8], end], [0.09, 0.03], 5)
    const size = 0.95 + random() * 0.5
    // One share of the leaves is kept for the clump on top: with 7000 leaves and 6 boughs, each of
    // the seven clumps gets 1000.
    foliage(
      mesh,
      random,
      end,
      [size * 1.15, size * 0.85, size * 1.15],
      { ...leaves, count: leaves.count / (boughs + 1) },
      0.15,
      crown,
    )
  }
  foliage(
    mesh,
    random,
    [crown[0], crown[1] + 1, crown[2]],
    [1.35, 1, 1.35],
    { ...leaves, count: leaves.count / (boughs + 1) },
    0.15,
    crown,
  )
  return mesh
}

/** A fir about 10 m high. */
export function fir(random: Random, { colour, count }: Leaves): Mesh {
  const mesh = new Mesh()
  const height = 8.5 + random() * 3
  mesh.paint(light('#4b3a2e'), bark)
  tube(
    mesh,
    [
      [0, -0.3, 0],
      [0, height * 0.5, 0],
      [0, height, 0],
    ],
    [0.24, 0.13, 0.02],
    7,
  )
  mesh.paint(colour, leaf)
  const tiers = 13
  for (let index = 0; index < count; index++) {
    // The exponent above 1 draws needles towards the bottom, where the tree is widest.
    const rise = random() ** 1.25
    const tier = Math.floor(rise * tiers)
    // Runs from 0 at the bottom of a tier to 1 at its top, which makes the tier wide below and
    // narrow above.
    const inTier = rise * tiers - tier
    // Each tier hangs out over the one below.
    const spread = (1 - rise) ** 0.85 * 2.1 * (0.62 + 0.5 * (1 - inTier))
    const angle = random() * 6.283
    // The square root spreads needles evenly over the disc instead of crowding them at the trunk.
    // The sine cuts seven lobes into the edge and turns them from tier to tier.
    const out = Math.sqrt(random()) * spread * (0.86 + 0.25 * Math.sin(angle * 7 + tier * 2))
    // The further out, the lower: at 2 from the trunk a needle hangs 0.6 down.
    const y = 1 + rise * (height - 1) - out * 0.3
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
    const own = dimmed(colour, (0.45 + 0.6 * (out / (spread + 0.01))) * (0.8 + 0.4 * random()))
    const normal = unit([cos, 0.55, sin])
    const long = 0.26 + 0.1 * random()
    // Turns a place given as distance from the trunk, height and sideways shift into the needle's
    // own direction.
    const at = (away: number, drop: number, side: number) =>
      mesh.point(
        cos * away - sin * side,
        y + drop,
        sin * away + cos * side,
        normal[0],
        normal[1],
        normal[2],
        own,
      )
    // The wide end points to the trunk and the tip outwards, 0.17 lower.
    mesh.triangle(
      at(out - long * 0.3, 0.05, -0.07),
      at(out - long * 0.3, 0.05, 0.07),
      at(out + long, -0.12, 0),
    )
  }
  return mesh
}

/** Only branches. */
export function bareTree(random: Random, colour = light('#4a4039')): Mesh {
  const mesh = new Mesh().paint(colour, bark)
  const grow = (from: Vector, way: Vector, length: number, radius: number, left: number) => {
    const bend = unit(plus(way, [(random() - 0.5) * 0.5, 0.12, (random() - 0.5) * 0.5]))
    const middle = plus(from, times(way, length * 0.5))
    const end = plus(middle, times(bend, length * 0.5))
    // A branch ends at 0.62 of its radius and the next starts at 0.6, so the joints fit. Thin
    // twigs get four sides instead of eight, since they are by far the most numerous.
    tube(mesh, [from, middle, end], [radius, radius * 0.8, radius * 0.62], left > 2 ? 8 : 4)
    // Left counts down from 5, so six generations grow. With two or three forks each, that makes
    // between 63 and 364 tubes.
    if (left === 0) return
    const forks = 2 + Number(random() > 0.55)
    for (let fork = 0; fork < forks; fork++) {
      const angle = (fork / forks) * 6.28 + random() * 2
      const aside: Vector = [Math.cos(angle) * 0.75, 0.25, Math.sin(angle) * 0.75]
      grow(end, unit(plus(bend, aside)), length * (0.62 + random() * 0.18), radius * 0.6, left - 1)
    }
  }
  grow([0, -0.2, 0], [0, 1, 0], 2.6, 0.24, 5)
  return mesh
}

/** A low bush, a metre wide. */
export function bush(random: Random, leaves: Leaves): Mesh {
  const mesh = new Mesh()
  foliage(mesh, random, [0, 0.35, 0], [0.6, 0.45, 0.6], leaves, 0.07)
  return mesh
}

/** Blades around a place, thicker where the viewer is near. */
export function grass(
  mesh: Mesh,
  random: Random,
  place: () => readonly [x: number, z: number],
  floor: (x: number, z: number) => number,
  colour: Colour,
  count: number,
  tall = 0.28,
  bloom?: readonly Colour[],
): void {
  mesh.paint(colour, leaf)
  const tip = mixed(colour, [1, 0.95, 0.55], 0.18)
  for (let index = 0; index < count; index++) {
    // Place decides where blades grow and how densely; it is asked once for each blade.
    const [x, z] = place()
    const y = floor(x, z)
    // Around the subject it is trodden down, so that nothing small disappears in it.
    const trodden = Math.abs(x) < 0.3 && z > -0.1 ? 0.08 : Math.abs(x) < 1.4 && z > -0.8 ? 0.3 : 1
    const high = tall * (0.45 + random() * 0.8) * trodden
    const angle = random() * 6.283
    // Half the width of the blade, turned at random; its two feet stand 0.02 below the floor.
    const [dx, dz] = [Math.cos(angle) * 0.014, Math.sin(angle) * 0.014]
    const [bendX, bendZ] = [(random() - 0.35) * high * 0.7, (random() - 0.5) * high * 0.6]
    const shade = 0.75 + random() * 0.4
    const foot = dimmed(colour, shade * 0.6)
    const a = mesh.point(x - dx, y - 0.02, z - dz, 0, 1, 0.25, foot)
    const b = mesh.point(x + dx, y - 0.02, z + dz, 0, 1, 0.25, foot)
    mesh.triangle(a, b, mesh.point(x + bendX, y + high, z + bendZ, 0, 1, 0.25, dimmed(tip, shade)))
    // About 7 in 100 blades carry a flower, and none where the grass is trodden down.
    if (bloom && trodden === 1 && random() > 0.93) {
      const petal = bloom[Math.floor(random() * bloom.length)]!
      for (let side = 0; side < 5; side++) {
        // Five turns of 1.257 make a full circle. A petal spans 1.1 of that, which leaves a small
        // gap to the next.
        const turn = side * 1.257
        const at = (radius: number, shift: number) =>
          mesh.point(
            x + bendX + Math.cos(turn + shift) * radius,
            y + high + radius * 0.3,
            z + bendZ + Math.sin(turn + shift) * radius,
            0,
            1,
            0.1,
            petal,
          )
        mesh.triangle(at(0, 0), at(0.034, -0.55), at(0.034, 0.55))
      }
    }
  }
}
