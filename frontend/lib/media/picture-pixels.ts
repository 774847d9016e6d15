/** Whether an address surely leads to a PNG, the only kind of stored picture with transparent areas. */
export function isPngSource(address: string): boolean {
  return /^data:image\/png[;,]/i.test(address) || /^[^?#]*\.png(?=$|[?#])/i.test(address)
}

/** Judges by a small copy, so single transparent pixels don't count. What can't be read passes for transparent. */
export function hasTransparentPixels(picture: HTMLImageElement, sampleSize = 64): boolean {
  const width = Math.min(picture.naturalWidth, sampleSize)
  const height = Math.min(picture.naturalHeight, sampleSize)
  if (width === 0 || height === 0) return false
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width, height })
  const surface = canvas.getContext('2d', { willReadFrequently: true })
  if (!surface) return false
  try {
    surface.drawImage(picture, 0, 0, width, height)
    const { data } = surface.getImageData(0, 0, width, height)
    return data.some((value, index) => index % 4 === 3 && value < 250)
  } catch {
    return true
  }
}

const largestPixelArt = 96

/** How large a tiny picture is drawn, or nothing for one that is large enough by itself. */
export function pixelArtDisplaySize(
  width: number,
  height: number,
  box: number,
  maxScale: number,
): { width: number; height: number } | undefined {
  const longest = Math.max(width, height)
  if (!(width > 0 && height > 0 && longest <= largestPixelArt)) return undefined
  const scale = Math.min(maxScale, box / longest)
  return { width: Math.round(width * scale), height: Math.round(height * scale) }
}
