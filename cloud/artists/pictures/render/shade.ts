/*
 * Works out the colour of one point of a picture at a time. `shader` unpacks the scene once and
 * returns a function that casts a line of sight, finds where it meets the given triangle, blends
 * the corners' normals and colours there, and writes the light into `out`. Sky ends early; water
 * and other surfaces then take separate ways, and distant air is laid over both. The returned
 * function shares the buffer `air` between calls, so a call must finish before the next begins.
 */
import type { Camera } from './camera'
import { clouded, noise } from './noise'
import { shades } from './patterns'
import type { Render, Scene } from './scene'
import type { Sunlight } from './shadow'
import { paintSky } from './sky'

/** Works out the light that comes from a point of the picture, where the triangle with that number is seen. */
type Shader = (id: number, x: number, y: number, open: number, out: Float32Array) => void

/** Prepares for the points of one picture. */
export function shader(
  { mesh, light, waterLevel, bare, snow = 0, wet = 0 }: Scene,
  camera: Camera,
  sunlight: Sunlight,
  width: number,
  height: number,
  mirror?: Render,
): Shader {
  const { eye, right, up, forward, reach } = camera
  const { corners, points, normals, colours, surfaceOf, surfaces } = mesh
  const sky = paintSky(light)
  const air = new Float32Array(3)
  const { direction, sun, zenith, horizon, bounce, lamps, hazeColour } = light
  // Metres that one pixel covers at a distance of one metre.
  const pixel = (2 * reach) / height

  return (id, px, py, open, out) => {
    // `reach` spans half the picture's height one metre ahead; the width follows from the
    // proportions.
    const sx = ((px / width) * 2 - 1) * reach * (width / height)
    const sy = (1 - (py / height) * 2) * reach
    let dx = forward[0] + right[0] * sx + up[0] * sy
    let dy = forward[1] + right[1] * sx + up[1] * sy
    let dz = forward[2] + right[2] * sx + up[2] * sy
    const stretch = Math.sqrt(dx * dx + dy * dy + dz * dz)
    dx /= stretch
    dy /= stretch
    dz /= stretch
    if (id === 0) {
      if (bare) {
        out.fill(0)
        return
      }
      sky(dx, dy, dz, out)
      // The more air lies before it, the less of the sky is seen: near the horizon, none.
      const mist = Math.exp(-Math.max(0, dy) * light.haze * 0.11)
      if (mist > 0.003) {
        // Goes into its own buffer, because `out` still holds the sky it is mixed with. The height
        // is kept just above the horizon.
        sky(dx, Math.max(0.02, dy), dz, air, false)
        for (let part = 0; part < 3; part++) {
          const veil = air[part]! * 0.6 + hazeColour[part]! * 0.4
          out[part] = out[part]! * (1 - mist) + veil * mist
        }
      }
      return
    }

    const a = corners[id * 3 - 3]! * 3
    const b = corners[id * 3 - 2]! * 3
    const c = corners[id * 3 - 1]! * 3
    const ax = points[a]!
    const ay = points[a + 1]!
    const az = points[a + 2]!
    const ux = points[b]! - ax
    const uy = points[b + 1]! - ay
    const uz = points[b + 2]! - az
    const vx = points[c]! - ax
    const vy = points[c + 1]! - ay
    const vz = points[c + 2]! - az
    // Where the line of sight meets the triangle.
    const hx = dy * vz - dz * vy
    // These are the cross product of the line of sight and the triangle's second side, as in the
    // Möller–Trumbore method. The shares of the corners b and c follow from it without working out
    // the plane first.
    const hy = dz * vx - dx * vz
    const hz = dx * vy - dy * vx
    const ex = eye[0] - ax
    const ey = eye[1] - ay
    const ez = eye[2] - az
    // When the triangle is seen exactly edge-on the divisor is 0; the tiny number keeps the shares
    // from becoming NaN.
    const scale = 1 / (ux * hx + uy * hy + uz * hz || 1e-12)
    const qx = ey * uz - ez * uy
    const qy = ez * ux - ex * uz
    const qz = ex * uy - ey * ux
    // Rounding can put the meeting point just outside the triangle. Limiting c to what b leaves
    // keeps the three shares from 0 to 1 and their sum at 1, so colours and normals are never
    // drawn out beyond the corners.
    const shareB = Math.max(0, Math.min(1, (ex * hx + ey * hy + ez * hz) * scale))
    const shareC = Math.max(0, Math.min(1 - shareB, (dx * qx + dy * qy + dz * qz) * scale))
    const shareA = 1 - shareB - shareC
    const x = ax + ux * shareB + vx * shareC
    const y = ay + uy * shareB + vy * shareC
    const z = az + uz * shareB + vz * shareC
    const far = Math.sqrt((x - eye[0]) ** 2 + (y - eye[1]) ** 2 + (z - eye[2]) ** 2)

    // `surfaceOf` counts triangles from 0, their numbers from 1.
    const surface = surfaces[surfaceOf[id - 1]!]!
    let nx = normals[a]! * shareA + normals[b]! * shareB + normals[c]! * shareC
    let ny = normals[a + 1]! * shareA + normals[b + 1]! * shareB + normals[c + 1]! * shareC
    let nz = normals[a + 2]! * shareA + normals[b + 2]! * shareB + normals[c + 2]! * shareC
    let length = Math.sqrt(nx * nx + ny * ny + nz * nz) || 1
    // Triangles have no back: whatever is seen faces the viewer.
    if (nx * dx + ny * dy + nz * dz > 0) length = -length
    nx /= length
    ny /= length
    nz /= length
    let red = colours[a]! * shareA + colours[b]! * shareB + colours[c]! * shareC
    let green = colours[a + 1]! * shareA + colours[b + 1]! * shareB + colours[c + 1]! * shareC
    let blue = colours[a + 2]! * shareA + colours[b + 2]! * shareB + colours[c + 2]! * shareC

    const dither = noise(px * 3.71 + 0.5, py * 5.13 + 0.5)
    // Asks 3 cm off the surface, so that it doesn't throw a shadow on itself. The noise differs
    // from pixel to pixel.
    const sunny = sunlight(x + nx * 0.03, y + ny * 0.03, z + nz * 0.03, dither)

    if (surface.water !== undefined) {
      const calm = 1 / (1 + far * 0.012)
      const waves = surface.water
      const here = wave(x, z)
      // The slope is the difference in height over 6 cm, scaled by the surface's own wave height.
      const slopeX = (wave(x + 0.06, z) - here) * waves * 2.2
      const slopeZ = (wave(x, z + 0.06) - here) * waves * 2.2
      const steep = Math.max(0.02, -dy)
      // Seen from straight above, only 0.06 of the light is mirrored; at the flattest angle
      // allowed, about 0.93.
      const fresnel = 0.06 + 0.94 * (1 - steep) ** 4
      out[0] = red * (zenith[0] * 0.5 + sun[0] * 0.25 * sunny)
      out[1] = green * (zenith[1] * 0.5 + sun[1] * 0.25 * sunny)
      out[2] = blue * (zenith[2] * 0.5 + sun[2] * 0.25 * sunny)
      if (mirror) {
        // The same relative place in the reflection, whose size may differ, pushed aside by the
        // slope of the waves. Places beyond its edge take the nearest point on it.
        const column = ((px + slopeX * height * 0.5 * (0.25 + steep)) / width) * mirror.width
        const row = ((py + slopeZ * height * 0.9 * (0.2 + steep)) / height) * mirror.height
        const at =
          Math.max(0, Math.min(mirror.height - 1, row | 0)) * mirror.width +
          Math.max(0, Math.min(mirror.width - 1, column | 0))
        for (let part = 0; part < 3; part++) {
          out[part] = out[part]! * (1 - fresnel) + Math.min(6, mirror.colours[at * 3 + part]!) * fresnel
        }
      }
      // The sun's path on the waves.
      const gx = -slopeX * 1.6
      const gy = 1
      const gz = -slopeZ * 1.6
      const norm = 1 / Math.sqrt(gx * gx + 1 + gz * gz)
      // Mirrors the line of sight at the wave. `norm` counts twice because the wave's normal isn't
      // brought to length 1.
      const turned = 2 * (dx * gx + dy * gy + dz * gz) * norm * norm
      const spark = Math.max(
        0,
        (dx - turned * gx) * direction[0] +
          (dy - turned * gy) * direction[1] +
          (dz - turned * gz) * direction[2],
      )
      // A narrow glitter on top of a broad sheen: together 2.56 when the mirrored ray meets the
      // sun exactly, but only about 0.19 at a `spark` of 0.98.
      const path = (spark ** 160 * 2.4 + spark ** 24 * 0.16) * sunny
      for (let part = 0; part < 3; part++) out[part]! += sun[part]! * path * (0.4 + 0.6 * calm)
    } else {
      if (surface.pattern) {
        // Walls that face along x are measured along z, others along x, so that the pattern isn't
        // squeezed. What lies flat uses x and z.
        const along = Math.abs(nx) > Math.abs(nz) ? z : x
        const flat = Math.abs(ny) > 0.75
        const footprint = far * pixel
        // Fades patterns out before their detail is finer than a pixel and flickers: full up to
        // about 2 cm for each pixel, gone from about 11 cm. Rock and grass are coarse enough to
        // stay.
        const clear = surface.pattern === 'rock' || surface.pattern === 'grass' ? 1 : 1.25 - footprint / 0.09
        if (clear > 0) {
          const tone = shades[surface.pattern](flat ? x : along, flat ? z : y, x, y, z)
          const shown = 1 + (tone - 1) * Math.min(1, clear)
          red *= shown
          green *= shown
          blue *= shown
        }
      }
      // Snow replaces the colour before wetness darkens it, and both come before `base` is taken,
      // so lamps light the snowy, wet colour too.
      const lying = snow > 0 && !surface.sheltered && !surface.glow ? snowOn(snow, ny, x, z) : 0
      red += (0.86 - red) * lying
      green += (0.89 - green) * lying
      blue += (0.95 - blue) * lying
      const damp = surface.sheltered ? 0 : wet
      const soaked = 1 - damp * 0.38
      red *= soaked
      green *= soaked
      blue *= soaked

      const facing = nx * direction[0] + ny * direction[1] + nz * direction[2]
      const through = surface.translucent ?? 0
      // Without translucency this is the plain cosine, 0 for what faces away. With 1 and a facing
      // of -0.2, the softened front gives 0.11 and the light from behind another 0.11.
      const lit =
        Math.max(0, facing + through * 0.35) / (1 + through * 0.35) + Math.max(0, -facing) * through * 0.55
      const direct = lit * sunny
      // From 0 for what faces down, lit by the ground, to 1 for what faces up, lit by the sky.
      const above = 0.5 + 0.5 * ny
      // Water stays on what lies flat, and runs off walls.
      const gloss = Math.max(surface.gloss ?? 0.12, damp * (0.2 + 0.55 * Math.max(0, ny)))
      const facingViewer = Math.max(0, -(nx * dx + ny * dy + nz * dz))
      const rim = (1 - facingViewer) ** 4
      // From 8, a wide soft highlight, to 228, a small sharp one.
      const polish = 8 + gloss * gloss * 220
      // Halfway between the light and the viewer.
      const hx = direction[0] - dx
      const hy = direction[1] - dy
      const hz = direction[2] - dz
      const halfway = (nx * hx + ny * hy + nz * hz) / Math.sqrt(hx * hx + hy * hy + hz * hz)
      const shine = Math.max(0, halfway) ** polish * gloss * (0.25 + gloss) * sunny * 2
      const metal = surface.metal ? 1 : 0
      // Polished things mirror the sky, wet ground the horizon.
      const skyward = dy - 2 * (nx * dx + ny * dy + nz * dz) * ny
      const mirrorShare = (0.04 + 0.96 * rim) * gloss * 0.75 + metal * 0.5
      const base = [red, green, blue]
      for (let part = 0; part < 3; part++) {
        // Openness dims only light that comes from all around; the sun's share already has its
        // shadow in `sunny`.
        const ambient =
          (bounce[part]! * (1 - above) + (zenith[part]! * 0.55 + horizon[part]! * 0.45) * above) * open
        const mirroredSky =
          skyward > 0 ? horizon[part]! + (zenith[part]! - horizon[part]!) * skyward : bounce[part]! * 0.6
        const diffuse = base[part]! * (ambient + sun[part]! * direct) * (1 - metal * 0.6)
        // Metal colours what it mirrors, other things leave it as it is.
        const tint = metal ? base[part]! * 1.6 : 1
        out[part] =
          diffuse +
          (mirroredSky * mirrorShare * (0.35 + 0.65 * open) +
            sun[part]! * shine +
            horizon[part]! * rim * 0.1 * open) *
            tint
        if (surface.glow) out[part]! += base[part]! * surface.glow
      }
      // The reflection was drawn for the height of the water, so it fits only ground within 0.25 m
      // of it that lies nearly flat.
      if (mirror && damp > 0 && ny > 0.9 && Math.abs(y - (waterLevel ?? 0)) < 0.25) {
        const puddle = Math.max(0, Math.min(1, (clouded(x * 0.5, z * 0.5, 2, 3) - 0.3) * 3))
        const streak = (noise(x * 9, z * 4) - 0.5) * height * 0.012
        const column = Math.max(0, Math.min(mirror.width - 1, ((px + streak) / width) * mirror.width)) | 0
        const share = (0.1 + 0.75 * (1 - facingViewer) ** 2.5) * (0.35 + 0.65 * puddle) * damp
        // Takes away the share that the seven rows below give back, a seventh each, so the ground
        // doesn't simply grow brighter.
        for (let part = 0; part < 3; part++) out[part]! *= 1 - share
        // Rough wet stone draws lights out into long, soft streaks.
        for (let step = -3; step <= 3; step++) {
          const down = ((py + streak * 3 + step * height * 0.011) / height) * mirror.height
          const row = Math.max(0, Math.min(mirror.height - 1, down)) | 0
          const place = (row * mirror.width + column) * 3
          for (let part = 0; part < 3; part++)
            out[part]! += (Math.min(5, mirror.colours[place + part]!) * share) / 7
        }
      }
      for (const { at, colour, reach: range } of lamps) {
        const wx = at[0] - x
        const wy = at[1] - y
        const wz = at[2] - z
        const square = wx * wx + wy * wy + wz * wz
        // `fade` reaches 0 at exactly six times the reach, so leaving out lamps beyond it shows no
        // edge. At the reach itself it is about 0.19.
        if (square > range * range * 36) continue
        const distance = Math.sqrt(square)
        const towards = (nx * wx + ny * wy + nz * wz) / distance
        const fade =
          (1 / (1 + (square * 4) / (range * range))) * Math.max(0, 1 - square / (range * range * 36))
        // Lamps throw no shadows; openness stands in for them. The fixed 0.15 also lights sides
        // that face away.
        const strength = (Math.max(0, towards) * 0.85 + 0.15 + through * 0.2) * fade * (0.4 + 0.6 * open)
        // What is only wet would show a sun on every wall.
        const glint = (surface.gloss ?? 0) > 0.3 ? Math.max(0, towards) ** 30 * gloss * fade * 1.5 : 0
        for (let part = 0; part < 3; part++) out[part]! += colour[part]! * (base[part]! * strength + glint)
      }
    }

    // Air lies thicker near the ground, and brighter towards the sun.
    const hidden =
      1 -
      Math.exp(
        -((far / light.haze) ** 1.25) *
          Math.exp(-Math.max(0, (y - (waterLevel ?? 0)) * 0.0035 * Math.min(1, light.haze / 200))),
      )
    // Laid on last, so that lamps and reflections fade with distance as well. Where the air would
    // hide less than 0.3 percent, the costly look at the sky is spared.
    if (hidden > 0.003) {
      sky(dx, Math.max(0.02, dy), dz, air, false)
      for (let part = 0; part < 3; part++) {
        const veil = air[part]! * 0.6 + hazeColour[part]! * 0.4
        out[part] = out[part]! * (1 - hidden) + veil * hidden
      }
    }
  }
}

/** Height of the water's surface at a place. */
function wave(x: number, z: number): number {
  // Changes nearly three times as fast along z as along x, which draws the waves out along x. The
  // sum can reach 1.35, but only differences between places are used.
  return clouded(x * 0.55, z * 1.5, 3, 3) + 0.35 * noise(x * 3.3, z * 6.5, 1)
}

/**
 * How much snow covers a place, from 0 to 1, by how far it faces up. With full snow it begins at
 * an upward share between 0.25 and 0.41, with 0.2 only between 0.65 and 0.81; the noise makes that
 * border ragged.
 */
function snowOn(snow: number, up: number, x: number, z: number): number {
  const edge = 0.75 - snow * 0.5 + 0.16 * noise(x * 2.3, z * 2.3)
  // The cover grows from none to full within a seventh of the upward share, and stays thinner
  // while `snow` is below about 0.77.
  return Math.max(0, Math.min(1, (up - edge) * 7)) * Math.min(1, snow * 1.3)
}
