import type { Vector } from '@/frontend/lib/space/vector'

/** How light meets a surface. Patterns are laid over its colour when it is drawn. */
export interface Surface {
  /** From 0, as chalk, to 1, as polished metal. */
  gloss?: number
  metal?: boolean
  /** Shines by itself, this much brighter than a white wall in the sun. */
  glow?: number
  /** Light comes through: leaves, skin, wax. */
  translucent?: number
  pattern?:
    | 'stones'
    | 'cobbles'
    | 'planks'
    | 'tiles'
    | 'bricks'
    | 'rock'
    | 'sand'
    | 'grass'
    | 'cloth'
    | 'bark'
    | 'snow'
  /** Mirrors what stands behind it, in waves this high. */
  water?: number
  /** Stays free of snow and rain. */
  sheltered?: boolean
}

export type Colour = readonly [red: number, green: number, blue: number]

/** Where a part stands in the whole. */
export interface Placement {
  at?: Vector
  /** Radians around the upright axis. */
  turn?: number
  /** Radians around the axis that points to the viewer. */
  lean?: number
  scale?: number | Vector
  /** Multiplies the colours. */
  tint?: Colour
}

const plain: Surface = {}

/** Triangles with colours and normals, which grow as shapes are added. */
export class Mesh {
  points = new Float32Array(3 * 256)
  normals = new Float32Array(3 * 256)
  colours = new Float32Array(3 * 256)
  corners = new Uint32Array(3 * 256)
  /** Index in `surfaces`, one for each triangle. */
  surfaceOf = new Uint8Array(256)
  surfaces: Surface[] = [plain]
  pointCount = 0
  triangleCount = 0
  private colour: Colour = [0.8, 0.8, 0.8]
  private surface = 0

  /** What is added from now on has this colour and surface. */
  paint(colour: Colour, surface: Surface = plain): this {
    this.colour = colour
    this.surface = this.indexOf(surface)
    return this
  }

  point(x: number, y: number, z: number, nx: number, ny: number, nz: number, colour = this.colour): number {
    const index = this.pointCount++
    if (index * 3 >= this.points.length) {
      this.points = doubled(this.points)
      this.normals = doubled(this.normals)
      this.colours = doubled(this.colours)
    }
    const place = index * 3
    this.points[place] = x
    this.points[place + 1] = y
    this.points[place + 2] = z
    this.normals[place] = nx
    this.normals[place + 1] = ny
    this.normals[place + 2] = nz
    this.colours[place] = colour[0]
    this.colours[place + 1] = colour[1]
    this.colours[place + 2] = colour[2]
    return index
  }

  triangle(a: number, b: number, c: number, surface = this.surface): void {
    const index = this.triangleCount++
    if (index >= this.surfaceOf.length) {
      this.corners = doubled(this.corners)
      this.surfaceOf = doubled(this.surfaceOf)
    }
    this.corners[index * 3] = a
    this.corners[index * 3 + 1] = b
    this.corners[index * 3 + 2] = c
    this.surfaceOf[index] = surface
  }

  /** Puts a copy of another mesh in its place. */
  add(part: Mesh, { at = [0, 0, 0], turn = 0, lean = 0, scale = 1, tint = [1, 1, 1] }: Placement = {}): this {
    const [sx, sy, sz] = typeof scale === 'number' ? [scale, scale, scale] : scale
    const cosTurn = Math.cos(turn)
    const sinTurn = Math.sin(turn)
    const cosLean = Math.cos(lean)
    const sinLean = Math.sin(lean)
    const first = this.pointCount
    const { points, normals, colours } = part
    for (let place = 0; place < part.pointCount * 3; place += 3) {
      const px = points[place]! * sx
      const py = points[place + 1]! * sy
      const pz = points[place + 2]! * sz
      let nx = normals[place]! / sx
      let ny = normals[place + 1]! / sy
      let nz = normals[place + 2]! / sz
      // Much faster than `Math.hypot`, and this runs for every point of a scene.
      const length = Math.sqrt(nx * nx + ny * ny + nz * nz) || 1
      nx /= length
      ny /= length
      nz /= length
      const lx = px * cosLean - py * sinLean
      const ly = px * sinLean + py * cosLean
      const mx = nx * cosLean - ny * sinLean
      const my = nx * sinLean + ny * cosLean
      this.point(
        lx * cosTurn + pz * sinTurn + at[0],
        ly + at[1],
        pz * cosTurn - lx * sinTurn + at[2],
        mx * cosTurn + nz * sinTurn,
        my,
        nz * cosTurn - mx * sinTurn,
        [colours[place]! * tint[0], colours[place + 1]! * tint[1], colours[place + 2]! * tint[2]],
      )
    }
    const surfaces = part.surfaces.map((surface) => this.indexOf(surface))
    for (let index = 0; index < part.triangleCount; index++) {
      const corner = index * 3
      this.triangle(
        first + part.corners[corner]!,
        first + part.corners[corner + 1]!,
        first + part.corners[corner + 2]!,
        surfaces[part.surfaceOf[index]!],
      )
    }
    return this
  }

  private indexOf(surface: Surface): number {
    const known = this.surfaces.indexOf(surface)
    return known >= 0 ? known : this.surfaces.push(surface) - 1
  }
}

/** The same numbers with as much room again. */
function doubled<Numbers extends Float32Array | Uint32Array | Uint8Array>(numbers: Numbers): Numbers {
  const larger = new (numbers.constructor as new (length: number) => Numbers)(numbers.length * 2)
  larger.set(numbers)
  return larger
}
