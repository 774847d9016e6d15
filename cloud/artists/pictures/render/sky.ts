/*
 * Prepares what stays the same for one light, then returns a function that is called for each
 * direction. That function paints from back to front into the caller's array: gradient and glow,
 * stars, moon or sun, and clouds mixed over them all. The order matters, because each layer reads
 * what the former ones left there.
 */
import { hash } from '@/cloud/artists/random'
import { cross, dot, unit, type Vector } from '@/frontend/lib/space/vector'
import type { Light } from './light'
import { clouded, noise } from './noise'

type Numbers = Float32Array

/** A function that writes the sky's colour in a direction of length 1 into the first three numbers. */
export function paintSky(
  light: Light,
): (x: number, y: number, z: number, into: Numbers, detail?: boolean) => void {
  const { direction, sun, zenith, horizon, glow, clouds, cloudColour, cloudShade, stars, disc } = light
  // Whole numbers make the noise flat, which is twice as fast.
  const shift = hash(`sky${light.seed}`) % 1000
  const moonRight = unit(cross(direction, [0, 1, 0]))
  const moonUp = cross(moonRight, direction)
  return (x, y, z, into, detail = true) => {
    // Below the horizon everything counts as height 0 and keeps the horizon's colour.
    const height = Math.max(0, y)
    // Climbs fast at first: at height 0.2 it is already about 0.51.
    const rise = 1 - (1 - Math.min(1, height)) ** 3.2
    const towards = Math.max(0, x * direction[0] + y * direction[1] + z * direction[2])
    // The glow lies flat along the horizon when the sun is low.
    const halo = towards ** 5 * 0.55 * (1 - rise * 0.75) + towards ** 40 * 0.5
    for (let part = 0; part < 3; part++) {
      into[part] = horizon[part]! + (zenith[part]! - horizon[part]!) * rise + glow[part]! * halo
    }
    // Without detail, only the gradient and the glow are written.
    if (!detail) return

    if (stars > 0 && height > 0.02) {
      // Directions that share a cell share one chance, and so at most one star.
      const cell: Vector = [Math.floor(x * 170), Math.floor(y * 170), Math.floor(z * 170)]
      const chance = noise(cell[0] * 7.31 + 0.5, cell[1] * 3.17 + 0.5, cell[2] * 5.71)
      if (chance > 0.93) {
        const away = Math.hypot(x * 170 - cell[0] - 0.5, y * 170 - cell[1] - 0.5, z * 170 - cell[2] - 0.5)
        // Reaches 0 at about 0.45 from the middle of the cell, so no star is cut off at its
        // border.
        const round = Math.max(0, 1 - away * 2.2)
        const bright = ((chance - 0.93) / 0.07) ** 2 * round * stars * Math.min(1, height * 5) * 5
        for (let part = 0; part < 3; part++) into[part]! += bright * (part === 2 ? 1 : 0.88)
      }
    }
    // A little wider than the disc itself, this also rules out the opposite side of the sky, where
    // `far` would be small too.
    if (disc === 'moon' && towards > 0.9985) {
      const across = dot([x, y, z], moonRight) / 0.042
      const up = dot([x, y, z], moonUp) / 0.042
      const far = across * across + up * up
      if (far < 1) {
        const craters = 0.72 + 0.4 * clouded(across * 1.7 + 5, up * 1.7)
        // Solid up to `far` of 8/9, then fading into the sky.
        const edge = Math.min(1, (1 - far) * 9)
        for (let part = 0; part < 3; part++) {
          into[part] = into[part]! * (1 - edge) + edge * craters * (2.1 - part * 0.12)
        }
      }
    }
    if (disc === 'sun' && towards > 0.9986) {
      const edge = Math.min(1, (towards - 0.9986) * 2400)
      for (let part = 0; part < 3; part++) into[part]! += sun[part]! * 5 * edge
    }
    if (clouds <= 0 || height < 0.012) return

    // Clouds lie on a sheet above the ground, so they crowd towards the horizon.
    const reach = 1 / (height + 0.09)
    // The added 0.09 keeps the sheet from stretching without end at the horizon.
    const u = x * reach * 0.85 + shift
    const v = z * reach * 1.25 + shift
    const broad = clouded(u * 0.35, v * 0.35, 9, 3) * 0.4
    const billow = clouded(u, v, 0, 5) * 0.75 + broad
    // More clouds lower the threshold: 0.82 for almost none, 0.32 for 1.
    const edge = 0.82 - clouds * 0.5
    const cover = Math.max(0, Math.min(1, (billow - edge) / 0.16)) * Math.min(1, (height - 0.012) * 14)
    if (cover <= 0) return
    const su = direction[0] * 0.12
    const sv = direction[2] * 0.12
    // A second look slightly towards the light: where the cloud is denser there, this place lies
    // in shade.
    const behind = clouded(u + su, v + sv, 0, 4) * 0.75 + broad
    const lit = Math.max(0, Math.min(1, 0.62 + (billow - behind) * 3 - (billow - edge) * 0.9))
    const lining = towards ** 9 * (1 - cover) * 1.2
    // Eases in and stops at 0.94, so some sky shines through; a cover of 0.5 gives 0.47.
    const thick = cover * cover * (3 - 2 * cover) * 0.94
    for (let part = 0; part < 3; part++) {
      const colour = cloudShade[part]! + (cloudColour[part]! - cloudShade[part]!) * lit + glow[part]! * lining
      into[part] = into[part]! * (1 - thick) + colour * thick
    }
  }
}
