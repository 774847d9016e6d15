/*
 * Prices and makes a preview of a picture in which one masked object is changed. `order` turns the
 * request into a task of two storage keys, a prompt and a seed, and refuses whatever can't be
 * drawn or costs more than the sender allows. `make` swaps the keys for paths and returns a single
 * PNG.
 */
import { changePart, requireKnownChange } from '@/cloud/artists/change-part'
import { ownPicture, pathOfOwnFile } from '@/cloud/media/own-files'
import { ownMask } from '@/cloud/media/own-mask'
import { Refusal } from '@/cloud/records/refusal'
import { sentNumber, sentSeed, sentText } from '@/cloud/records/sent-values'
import { text } from '@/frontend/lib/language/text'
import { NANO_BANANA_EDIT_MODEL } from '@/frontend/lib/making/models/nano-banana'
import type { Generator } from '../generations/generator'
import { costOfImageTokens, imageTokens } from '../pricing/image-tokens'
import { knownPrice, priceCatalog } from '../pricing/prices'

interface ObjectTask {
  /** Storage keys. */
  picture: string
  mask: string
  prompt: string
  seed: number
}

/** Changes or removes one object of a picture. What is made is only looked at, until the person saves a version. */
export const objectEditing: Generator<ObjectTask> = {
  operation: 'object_edit',

  async order(call) {
    const { sourceUrl, mask: sentMask, maxCost } = call.body
    const prompt = sentText(call.body.prompt)
    if (!prompt) throw new Refusal(422, 'Say what should change.')
    if (!sentText(sourceUrl) || !sentText(sentMask)) throw new Refusal(422, 'Choose an object first.')
    requireKnownChange(prompt)
    const { key: picture, width, height } = await ownPicture(call, sentText(sourceUrl))
    // The size of the source serves the price alone and isn't kept in the task. The two references
    // are the picture and its mask.
    const work = { prompt, width, height, quality: '', count: 1, references: 2 }
    const price = knownPrice(
      costOfImageTokens(priceCatalog(call.database), NANO_BANANA_EDIT_MODEL, imageTokens(work)),
    )
    // Infinity is the fallback, so without a maximum this comparison never refuses. A price equal
    // to the maximum passes.
    if (price > sentNumber(maxCost, Infinity)) {
      throw new Refusal(422, text('This preview would cost more than your maximum. Raise it to go on.'))
    }
    const mask = await ownMask(call, sentText(sentMask))
    // The sender has no say in the seed. It is settled here and stored, so `make` works with the
    // value of the order.
    const task = { picture, mask, prompt, seed: sentSeed(undefined) }
    return { model: NANO_BANANA_EDIT_MODEL, prompt, price, source: picture, task }
  },

  async make({ picture, mask, ...order }, work) {
    const files = { picture: pathOfOwnFile(work, picture), mask: pathOfOwnFile(work, mask) }
    // `order` holds what is left of the task, prompt and seed; `files` puts paths where the keys
    // were.
    const [path = ''] = await changePart({ ...order, ...files, format: 'png' }, work)
    return { files: [{ path, prefix: 'images' }], answer: (urls) => ({ urls }) }
  },
}
