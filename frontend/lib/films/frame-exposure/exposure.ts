/** The pixels of a picture, as a canvas gives them: red, green, blue and opacity of each. */
type Pixels = Uint8ClampedArray<ArrayBuffer>

/** Enough pixels to tell how bright a picture is. */
const SAMPLES = 16_384

/** The part of full light that one byte of a colour stands for. */
export function srgbToLinear(byte: number): number {
  const value = byte / 255
  return value <= 0.040_45 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4
}

export function linearToSrgb8(light: number): number {
  const value = Math.min(1, Math.max(0, light))
  return Math.round(255 * (value <= 0.003_130_8 ? 12.92 * value : 1.055 * value ** (1 / 2.4) - 0.055))
}

const linearOf = Float64Array.from({ length: 256 }, (_, byte) => srgbToLinear(byte))
const lightOf = (byte = 0) => linearOf[byte] ?? 0

/** How bright the brighter parts of a picture are. Black, white and transparent parts tell nothing. */
export function keyLuminance(pixels: Pixels): number | undefined {
  const stride = 4 * Math.max(1, Math.floor(pixels.length / 4 / SAMPLES))
  const seen: number[] = []
  for (let at = 0; at < pixels.length; at += stride) {
    if ((pixels[at + 3] ?? 0) < 128) continue
    const luminance =
      0.2126 * lightOf(pixels[at]) + 0.7152 * lightOf(pixels[at + 1]) + 0.0722 * lightOf(pixels[at + 2])
    if (luminance > 0.003 && luminance < 0.97) seen.push(luminance)
  }
  return seen.sort((a, b) => a - b)[Math.floor((seen.length - 1) * 0.75)]
}

/** The stops that bring a frame to the brightness of another, at most one either way. */
export function matchExposureEv(frame: Pixels, reference: Pixels): number | undefined {
  const from = keyLuminance(frame)
  const to = keyLuminance(reference)
  if (from === undefined || to === undefined) return undefined
  return Math.min(1, Math.max(-1, Math.log2(to / from)))
}

/** The same picture with more or less light: each stop doubles or halves it, up to two. */
export function applyExposureEv(pixels: Pixels, stops: number): Pixels {
  const exposed = pixels.slice()
  const ev = Number.isFinite(stops) ? Math.min(2, Math.max(-2, stops)) : 0
  if (ev === 0) return exposed

  const gain = 2 ** ev
  const brightened = Uint8Array.from(linearOf, (light) => linearToSrgb8(light * gain))
  for (let at = 0; at < exposed.length; at++) {
    if (at % 4 !== 3) exposed[at] = brightened[exposed[at] ?? 0] ?? 0
  }
  return exposed
}
