/*
 * Orders and carries out the enlarging of a picture that belongs to the caller. `order` checks the
 * sent values, prices the job from the measured source and returns a task; `make` turns the task's
 * storage key into a path and has the picture enlarged. What `make` should know of the request has
 * to be in that task.
 */
import { upscalePicture, wouldBeTooLarge } from '@/cloud/artists/upscale-picture'
import { ownPicture, pathOfOwnFile } from '@/cloud/media/own-files'
import { Refusal } from '@/cloud/records/refusal'
import { sentNumber, sentText } from '@/cloud/records/sent-values'
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/making/models/image-models'
import { estimateUpscalePrice, upscaledSize } from '@/frontend/lib/making/pricing/image-price'
import type { Generator } from '../generations/generator'
import { knownPrice, priceCatalog } from '../pricing/prices'

interface UpscaleTask {
  /** A storage key. */
  picture: string
  factor: number
}

/** Larger ones could be written, but no longer opened to make their thumbnail. */
const mostPixels = 2 ** 28 - 2 ** 15

export const imageUpscaling: Generator<UpscaleTask> = {
  operation: 'image_upscaling',

  async order(call) {
    const { image_url: address, upscale_factor: sentFactor, model = CRYSTAL_UPSCALER_MODEL } = call.body
    // The default above fills in only for a model that is left out; a sent null stays null and is
    // refused.
    if (model !== CRYSTAL_UPSCALER_MODEL) throw new Refusal(422, 'This model can’t upscale pictures.')
    if (!sentText(address)) throw new Refusal(422, 'Choose a source image to upscale.')
    const source = await ownPicture(call, sentText(address))
    const factor = sentNumber(sentFactor, 2)
    const price = knownPrice(estimateUpscalePrice(priceCatalog(call.database), factor, source))
    const { width, height } = upscaledSize(source, factor)
    // The limit counts pixels of the result, not of the source: 16384 × 16382 is exactly
    // 268,402,688 and still passes, one row more doesn't.
    if (width * height > mostPixels) throw wouldBeTooLarge()
    return { model, prompt: '', price, source: source.key, task: { picture: source.key, factor } }
  },

  async make({ picture, factor }, work) {
    const path = await upscalePicture({ picture: pathOfOwnFile(work, picture), factor }, work)
    return { files: [{ path, prefix: 'images' }], answer: (urls) => ({ url: urls[0], urls }) }
  },
}
