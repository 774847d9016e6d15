import type { PixelSize } from '../making/models/image-sizes'
import { upscaledSize } from '../making/pricing/image-price'

/*
 * What stands for results that are yet to be made, so that prices are those of the requests to come. It never leaves
 * the Studio.
 */

const mark = '/awaited/'
/** No text of a person holds it. */
const unwritten = '\uE0F0'

/** Also where it was passed on among others. */
export const isAwaited = (result: string): boolean => result.includes(mark) || result.includes(unwritten)

/** The longest text that a model may write: a token is about four characters. */
export const awaitedText = (tokens: number): string => unwritten.repeat(4 * tokens)

/** Its address tells the size, by which an upscale is paid. One that is an edit may stay as large as its source. */
export const awaitedPicture = (
  nodeId: string,
  place: number,
  { width, height }: PixelSize,
  source = '',
): string => `/images${mark}${width}x${height}/${encodeURIComponent(nodeId)}/${place}/${source}`

export const awaitedUpscale = (source: string, factor: number): string => `/images${mark}${factor}/${source}`

export const awaitedFiles = {
  video: `/videos${mark}clip`,
  audio: `/audios${mark}sound`,
  glb: `/models${mark}model`,
  splat: `/splats${mark}set`,
}

/** How large a picture will be. `measure` tells it of those that are there. */
export function sizeOfPicture(
  url: string,
  measure: (url: string) => PixelSize | undefined,
): PixelSize | undefined {
  const [, factor, enlarged = ''] = /^\/images\/awaited\/([\d.]+)\/(.*)$/s.exec(url) ?? []
  if (factor) {
    const size = sizeOfPicture(enlarged, measure)
    return size && upscaledSize(size, Number(factor))
  }
  const drawn = /^\/images\/awaited\/(\d+)x(\d+)\/[^/]+\/\d+\/(.*)$/s.exec(url)
  if (!drawn) return measure(url)
  const [, width, height, edited] = drawn
  const size = { width: Number(width), height: Number(height) }
  const kept = edited ? sizeOfPicture(edited, measure) : undefined
  return kept && kept.width * kept.height > size.width * size.height ? kept : size
}
