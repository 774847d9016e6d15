import { blurred } from './blur'
import type { Colour } from './mesh'
import type { Render } from './scene'

export interface Development {
  exposure: number
  /** Share of bright light that spills over. */
  bloom: number
  /** Metres that are in focus, and how strongly the rest blurs; 0 keeps all sharp. */
  focus: number
  blur: number
  /** Colours towards which shadows and lights lean. */
  shadows: Colour
  lights: Colour
  /** 1 keeps them. */
  saturation: number
  contrast: number
  vignette: number
}

/** Makes a picture for the eye, in bytes of red, green and blue, as a photographic print is made from film. */
export function develop(picture: Render, settings: Development): Uint8Array {
  const { width, height } = picture
  const { exposure, bloom, shadows, lights, saturation, contrast, vignette } = settings
  const colours = settings.blur > 0 ? defocused(picture, settings.focus, settings.blur) : picture.colours
  const spill = bloom > 0 ? spillOf(colours, width, height) : undefined
  const bytes = new Uint8Array(width * height * 3)
  const tone = new Float32Array(3)
  for (let y = 0, index = 0; y < height; y++) {
    for (let x = 0; x < width; x++, index++) {
      const across = (x / width) * 2 - 1
      const down = (y / height) * 2 - 1
      const dim = exposure * (1 - vignette * Math.min(1, (across * across + down * down) * 0.5) ** 1.4)
      for (let part = 0; part < 3; part++) {
        const light = colours[index * 3 + part]! + (spill ? spill(x, y, part) * bloom : 0)
        tone[part] = filmic(Math.max(0, light * dim))
      }
      const grey = tone[0]! * 0.25 + tone[1]! * 0.65 + tone[2]! * 0.1
      for (let part = 0; part < 3; part++) {
        let value = grey + (tone[part]! - grey) * saturation
        value = 0.5 + (value - 0.5) * contrast
        value *= 1 + (shadows[part]! - 1) * (1 - grey) + (lights[part]! - 1) * grey
        bytes[index * 3 + part] = Math.max(0, Math.min(255, value * 255 + 0.5))
      }
    }
  }
  return bytes
}

const steps = 4096
const brightest = 16
/** Bright parts fade out softly instead of turning white at once. Values for a screen, by the square root of light. */
const print = Float32Array.from({ length: steps + 1 }, (_, step) => {
  const light = (step / steps) ** 2 * brightest
  const value = (light * (2.51 * light + 0.03)) / (light * (2.43 * light + 0.59) + 0.14)
  return Math.min(1, value) ** (1 / 2.2)
})

function filmic(light: number): number {
  return print[(Math.sqrt(Math.min(light, brightest) / brightest) * steps) | 0]!
}

/** Light that scatters around bright places, worked out at a quarter of the size. */
function spillOf(
  colours: Float32Array,
  width: number,
  height: number,
): (x: number, y: number, part: number) => number {
  const across = Math.ceil(width / 4)
  const down = Math.ceil(height / 4)
  const bright = new Float32Array(across * down * 3)
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const from = (y * width + x) * 3
      const peak = Math.max(colours[from]!, colours[from + 1]!, colours[from + 2]!)
      if (peak <= 0.9) continue
      const over = (peak - 0.9) / peak / 16
      const to = ((y >> 2) * across + (x >> 2)) * 3
      for (let part = 0; part < 3; part++) bright[to + part]! += Math.min(8, colours[from + part]!) * over
    }
  }
  const near = blurred(bright, across, down, down * 0.012)
  const wide = blurred(bright, across, down, down * 0.07)
  const sum = near.map((value, index) => value * 0.55 + wide[index]! * 0.75)
  return (x, y, part) => {
    const column = Math.max(0, Math.min(across - 1.001, x / 4 - 0.375))
    const row = Math.max(0, Math.min(down - 1.001, y / 4 - 0.375))
    const place = ((row | 0) * across + (column | 0)) * 3 + part
    const right = column % 1
    const low = row % 1
    const above = sum[place]! + (sum[place + 3]! - sum[place]!) * right
    const below = sum[place + across * 3]! + (sum[place + across * 3 + 3]! - sum[place + across * 3]!) * right
    return above + (below - above) * low
  }
}

/** What is out of focus blurs, without the sharp things in front of it running into it. */
function defocused(
  { colours, depth, subject, width, height }: Render,
  focus: number,
  strength: number,
): Float32Array {
  const amount = new Float32Array(depth.length)
  for (let index = 0; index < amount.length; index++) {
    const far = depth[index]!
    const off = far === Infinity ? 1 : Math.abs(1 - focus / far)
    amount[index] = Math.max(0, Math.min(1, (off - 0.07) * 1.35)) * strength * (1 - subject[index]!)
  }
  const stages = [0.006, 0.014, 0.028].map((share) => ({ radius: height * share, level: share / 0.028 }))
  let result = colours
  let before = 0
  for (const { radius, level } of stages) {
    const weights = amount.map(
      (value) => 0.0001 + Math.max(0, Math.min(1, (value - before * 0.6) / (level * 0.5))),
    )
    const soft = blurred(colours, width, height, radius, weights)
    const next = new Float32Array(colours.length)
    for (let index = 0; index < amount.length; index++) {
      const share = Math.max(0, Math.min(1, (amount[index]! - before) / (level - before)))
      for (let part = 0; part < 3; part++) {
        const place = index * 3 + part
        next[place] = result[place]! + (soft[place]! - result[place]!) * share
      }
    }
    result = next
    before = level
  }
  return result
}
