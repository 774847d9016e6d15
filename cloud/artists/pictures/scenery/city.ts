/*
 * Builds a street that runs away from the viewer along negative z, with road and pavements first,
 * then towers, signs and lamp posts on both sides, and a far skyline. The inner `tower` function
 * puts up each building and asks `lampBehind` about each window. Shapes go into one mesh, and
 * places that cast light are gathered in `lamps`. All parts draw from the same `random`, so an
 * added, removed or moved draw changes whatever is built after it.
 */
import { dimmed, light, mixed } from '../colour'
import type { Lamp } from '../render/light'
import { Mesh, type Surface } from '../render/mesh'
import { block, box, ground } from '../render/shapes'
import type { Hour } from '../words/light'
import { lampAt, lampBehind, lampPost } from './houses'
import { isDark } from './lighting'
import type { Scenery } from './world'

const glass: Surface = { gloss: 0.85 }
const bright: Surface = { glow: 1.5, sheltered: true }
const neon: Surface = { glow: 4.5, sheltered: true }
const neonColours = ['#ff2d78', '#27d6ff', '#8a4dff', '#ffb02e', '#2dffb0', '#ff4b2e']

/** A street between high buildings; at night their windows and signs light it. */
export const city: Scenery = (idea) => {
  const { random } = idea
  const dark = isDark(idea)
  const glowing = idea.moods.includes('neon') || idea.touches.includes('future')
  const mesh = new Mesh()
  const lamps: Lamp[] = []
  mesh.paint(light('#3b3d42'), { gloss: glowing ? 0.75 : 0.25 })
  ground(mesh, [-160, 160, -380, 26], 8, () => 0)
  mesh.paint(light('#77777a'), { pattern: 'stones', gloss: glowing ? 0.6 : 0.2 })
  for (const side of [-1, 1]) box(mesh, [side * 5.2, 0, -380], [side * 9.5, 0.16, 26])
  mesh.paint(light('#d9d4c4'), {})
  for (let z = 14; z > -160; z -= 7) box(mesh, [-0.09, 0.004, z - 3], [0.09, 0.012, z])

  const tower = (x: number, z: number, width: number, depth: number, high: number, side: number) => {
    const wall = dimmed(
      light(['#6f7780', '#8b8378', '#59626e', '#9b8f82', '#4c5058'][Math.floor(random() * 5)]!),
      glowing ? 0.5 : 1,
    )
    mesh.paint(wall, { gloss: 0.3 })
    block(mesh, [x, 0, z], [width, high, depth])
    if (random() > 0.5) block(mesh, [x, high, z], [width * 0.6, high * 0.13, depth * 0.6])
    const near = z > -130
    // Far towers get taller storeys and wider window spacing, which keeps the number of boxes
    // down.
    const [storey, pitch] = near ? [3.1, 2] : [4.4, 3.2]
    // Takes an hour instead of using `dark`, because `lampBehind` asks it about two hours: the one
    // at which the place was built and the one shown.
    const lit = (hour: Hour) => (!isDark({ hour }) ? 0.04 : idea.style === 'noir' ? 0.09 : 0.34)
    const warm = light(random() > 0.5 ? '#ffc983' : '#cfe2ff')
    const pane = (from: readonly [number, number, number], to: readonly [number, number, number]) => {
      const lamp = lampBehind(idea, lit, (chance) =>
        mixed(warm, light(neonColours[Math.floor(chance() * 6)]!), glowing && chance() > 0.75 ? 0.8 : 0),
      )
      if (lamp) mesh.paint(lamp, bright)
      else mesh.paint(light('#27313c'), glass)
      box(mesh, from, to)
    }
    // The last row must start 1.5 below the top. A tower 20 high has rows at 3.6, 6.7, 9.8, 12.9
    // and 16.
    for (let y = 3.6; y < high - 1.5; y += storey) {
      for (let along = -depth / 2 + 0.9; along < depth / 2 - 0.8; along += pitch) {
        const face = x - (side * width) / 2
        pane(
          [face - side * 0.05, y, z + along - pitch * 0.33],
          [face + side * 0.1, y + storey * 0.58, z + along + pitch * 0.33],
        )
      }
      // Besides the street side, only the wall towards positive z gets windows, since the viewer
      // stands at z = 13 and looks down the street.
      for (let across = -width / 2 + 0.9; across < width / 2 - 0.8; across += pitch) {
        pane(
          [x + across - pitch * 0.33, y, z + depth / 2 - 0.1],
          [x + across + pitch * 0.33, y + storey * 0.58, z + depth / 2 + 0.05],
        )
      }
    }
  }
  for (const side of [-1, 1]) {
    // The step is missing here because `z` moves on by the random depth at the end of the body.
    for (let z = 18; z > -230;) {
      const depth = 13 + random() * 9
      const width = 15 + random() * 6
      // Half the width is added to 9.5, so every front stands on the outer edge of the pavement
      // however wide the tower is.
      tower(
        side * (9.5 + width / 2),
        z - depth / 2,
        width,
        depth,
        20 + random() ** 1.7 * 60 + Math.max(0, -z * 0.12),
        side,
      )
      if ((glowing || dark) && z > -110) {
        const colour = light(neonColours[Math.floor(random() * 6)]!)
        const [y, high, zs] = [4.2 + random() * 3, 2 + random() * 5, z - 2 - random() * 6]
        mesh.paint(colour, neon)
        box(mesh, [side * 9.45, y, zs - 0.14], [side * (8.2 - random() * 0.5), y + high, zs + 0.14])
        // Dark bars reach 0.04 in front of the sign's face, which breaks the glowing slab into
        // something like lettering.
        mesh.paint(dimmed(colour, 0.25), { gloss: 0.5 })
        for (let bar = y + 0.5; bar < y + high - 0.3; bar += 0.9)
          box(mesh, [side * 9.2, bar, zs + 0.1], [side * 8.5, bar + 0.4, zs + 0.18])
        // Signs further off still glow but cast no light, which keeps the list of lamps short.
        if (z > -50) lamps.push({ at: [side * 7.4, y + high / 2, zs], colour: dimmed(colour, 1.5), reach: 6 })
        mesh.paint(light(neonColours[Math.floor(random() * 6)]!), neon)
        box(mesh, [side * 9.42, 3.1, z - depth + 2], [side * 9.3, 3.25, z - 1])
      }
      z -= depth + (random() > 0.7 ? 5 : 0.3)
    }
    for (let z = 8; z > -110; z -= 17) {
      mesh.add(lampPost(dark), { at: [side * 5.7, 0.16, z], scale: 1.35 })
      // In a neon street the posts stay out of the list and the signs do the lighting. The lamp's
      // height is scaled by 1.35 like the post itself.
      if (dark && !glowing)
        lamps.push({ at: [side * 5.7, lampAt * 1.35, z], colour: light('#ffc07a'), reach: 5 })
    }
  }
  for (let index = 0; index < 26; index++) {
    const z = -250 - random() * 110
    tower((random() - 0.5) * 220, z, 16 + random() * 14, 16, 50 + random() ** 2 * 120, 1)
  }
  return {
    mesh,
    // Must agree with the pavement boxes above, which begin at 5.2 and are 0.16 high.
    floor: (x) => (Math.abs(x) > 5.2 ? 0.16 : 0),
    lamps,
    view: { eye: [(random() - 0.5) * 5, 1.9 + random() * 2.5, 13], target: [0, 9, -50], angle: 0.94 },
    landmark: { at: [1.5, 0, -34], room: 7 },
  }
}
