import cv from '@techstark/opencv-js'
import sharp from 'sharp'
import type { Mask } from '@/frontend/lib/making/masks/mask'
import { freeing } from './open-cv'

/** Longest side of a finished mask. */
const side = 1600

/**
 * The mask as a PNG whose transparency it is, larger than what it was found on: along its edge it follows the picture's
 * own light and dark, so hair ends softly and a cup sharply.
 */
export async function softMask(picture: string, mask: Mask): Promise<Buffer> {
  const { data, info } = await sharp(picture)
    .autoOrient()
    .flatten({ background: '#808080' })
    .resize(side, side, { fit: 'inside', withoutEnlargement: true })
    .toColourspace('b-w')
    .raw()
    .toBuffer({ resolveWithObject: true })
  const { width, height } = info
  const strengths = followEdges(data, { width, height }, mask)
  return sharp({ create: { width, height, channels: 3, background: '#fff' } })
    .joinChannel(strengths, { raw: { width, height, channels: 1 } })
    .png()
    .toBuffer()
}

/**
 * Around each pixel, strength is taken for a straight function of brightness: the one that fits the mask there best. Where
 * the picture is even, that gives the mask back.
 */
function followEdges(grey: Uint8Array, { width, height }: { width: number; height: number }, mask: Mask) {
  return freeing((keep) => {
    const mat = () => keep(new cv.Mat())
    const reach = 2 * Math.ceil(Math.max(width, height) / 320) + 1
    const around = new cv.Size(reach, reach)
    const mean = (of: cv.Mat) => {
      const result = mat()
      cv.blur(of, result, around)
      return result
    }
    const product = (one: cv.Mat, other: cv.Mat) => {
      const result = mat()
      cv.multiply(one, other, result)
      return result
    }
    const difference = (one: cv.Mat, other: cv.Mat) => {
      const result = mat()
      cv.subtract(one, other, result)
      return result
    }

    const [bytes, light] = [keep(new cv.Mat(height, width, cv.CV_8UC1)), mat()]
    bytes.data.set(grey)
    bytes.convertTo(light, cv.CV_32F, 1 / 255)
    const [found, rough, strength] = [keep(new cv.Mat(mask.height, mask.width, cv.CV_8UC1)), mat(), mat()]
    found.data.set(mask.strengths)
    cv.resize(found, rough, new cv.Size(width, height), 0, 0, cv.INTER_LINEAR)
    rough.convertTo(strength, cv.CV_32F, 1 / 255)

    const [meanLight, meanStrength] = [mean(light), mean(strength)]
    const together = difference(mean(product(light, strength)), product(meanLight, meanStrength))
    const spread = difference(mean(product(light, light)), product(meanLight, meanLight))
    // Below that, differences of brightness are grain.
    const grain = keep(new cv.Mat(height, width, cv.CV_32F, new cv.Scalar(0.0008)))
    const [slope, sure] = [mat(), mat()]
    cv.add(spread, grain, sure)
    cv.divide(together, sure, slope)
    const start = difference(meanStrength, product(slope, meanLight))
    const [sum, result] = [mat(), mat()]
    cv.add(product(mean(slope), light), mean(start), sum)
    // A little steeper, or all that is sure would shimmer.
    sum.convertTo(result, cv.CV_8U, 255 * 1.3, -255 * 0.15)
    return Buffer.from(result.data)
  })
}
