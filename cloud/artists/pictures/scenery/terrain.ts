/*
 * Supplies the ground, water and stone that the outdoor scenes share. Ranges and water lay wide
 * surfaces into the caller's mesh, while a rock is a single ball pushed out of shape. Surfaces and
 * colours are set inside, so callers have to paint again before they draw anything else.
 */
import type { Random } from '@/cloud/artists/random'
import { dimmed, light, mixed } from '../colour'
import type { Colour, Mesh, Surface } from '../render/mesh'
import { clouded, noise, ridged } from '../render/noise'
import { ball, ground } from '../render/shapes'
import type { Weather } from '../words/light'

const rocky: Surface = { pattern: 'rock', gloss: 0.08 }
export const grassy: Surface = { pattern: 'grass', gloss: 0.04 }
/**
 * Storm turns the default of 0.1 into 0.32 and fog into 0.05.
 */
export const waterSurface = (weather: Weather, waves = 0.1): Surface => ({
  water: waves * (weather === 'storm' ? 3.2 : weather === 'rain' ? 1.7 : weather === 'fog' ? 0.5 : 1),
})

const deepWater = light('#12333a')

/** Water as far as one can see. */
export function water(mesh: Mesh, level: number, surface: Surface, colour = deepWater): void {
  mesh.paint(colour, surface)
  // The plane itself stays flat; waves exist only as a value of the surface.
  ground(mesh, [-2500, 2500, -3500, 60], 4, () => level)
}

/** Mountains at the end of the view: `high` metres, from that far away on. */
export function ranges(
  mesh: Mesh,
  random: Random,
  {
    from,
    high,
    rough = 1,
    colour,
    snow = 0.55,
  }: { from: number; high: number; rough?: number; colour: Colour; snow?: number },
): void {
  const shift = random() * 100
  // This is 1.5 / high, so higher mountains are also wider and slopes stay about as steep. A
  // height of 330 gives about 0.0045.
  const size = 2.4 / high / 1.6
  const [rock, white] = [light('#77706c'), light('#f1f3f7')]
  mesh.paint(colour, rocky)
  ground(
    mesh,
    [-from * 1.9, from * 1.9, -from * 2.3, -from * 0.85],
    150,
    (x, z) => {
      // Runs from 0 at 0.85 * from to 1 at 1.4 * from, and is smoothed below, so the mountains
      // rise gently out of the plain. The final - 4 keeps their front edge under the ground.
      const near = Math.max(0, Math.min(1, (-z - from * 0.85) / (from * 0.55)))
      const crest = ridged(x * size + shift, z * size + shift * 0.7, 6)
      const soft = clouded(x * size * 0.8 + shift, z * size * 0.8, 0, 4)
      return near * near * (3 - 2 * near) * high * (crest * rough + soft * (1.25 - rough * 0.55)) * 0.95 - 4
    },
    (x, y, z, up) => {
      const edge = noise(x * 0.05, z * 0.05) * 0.2
      const bare = Math.max(0, Math.min(1, (y / high - 0.2 + (0.8 - up) * 0.8 + edge) * 2.2)) * rough
      // Snow begins at the share snow of the height, is full about 0.14 higher and leaves steep
      // faces bare. With high at 330 and snow at 0.42 it starts near 139, shifted a little by
      // edge. Zero means none at all.
      const covered = snow > 0 && up > 0.55 ? Math.max(0, Math.min(1, (y / high - snow + edge) * 7)) : 0
      return mixed(mixed(colour, rock, bare), white, covered)
    },
  )
}

export function rock(
  mesh: Mesh,
  random: Random,
  at: readonly [number, number, number],
  size: number,
  colour = light('#7c7570'),
): void {
  // Remembers where the new points begin, so that the loop moves the ball's points and none drawn
  // earlier.
  const first = mesh.pointCount
  mesh.paint(dimmed(colour, 0.8 + random() * 0.4), rocky)
  ball(mesh, [0, 0, 0], [1, 0.72 + random() * 0.3, 0.85 + random() * 0.3], 18)
  const shift = random() * 50
  for (let index = first; index < mesh.pointCount; index++) {
    const place = index * 3
    const [x, y, z] = [mesh.points[place]!, mesh.points[place + 1]!, mesh.points[place + 2]!]
    // Noise is read at the unit ball, before size and place come in, so a rock keeps its shape
    // whatever its size.
    const bump = 0.62 + 0.85 * clouded(x * 1.3 + shift, y * 1.3 + shift, z * 1.3, 3)
    mesh.points[place] = at[0] + x * bump * size
    mesh.points[place + 1] = at[1] + y * bump * size
    mesh.points[place + 2] = at[2] + z * bump * size
  }
}
