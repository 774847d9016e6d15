/*
 * Turns a request for pictures into a priced, plain task and later has the artists carry it out.
 * `order` settles everything that can be refused or derived: mask, references, size, format, and
 * whether the first picture is changed or all of them take part in a new one. `make` may run much
 * later, so it gets storage keys, looks up their paths and follows `isNew` and `mask` to the right
 * artist. The tokens of the result then give the cost.
 */
import { changePart, requireKnownChange } from '@/cloud/artists/change-part'
import { changePicture } from '@/cloud/artists/change-picture'
import { makePictures, type PictureOrder } from '@/cloud/artists/make-pictures'
import { type PictureFormat, type PictureSize, pictureSize } from '@/cloud/artists/picture-size'
import { isPortrait, readIdea } from '@/cloud/artists/pictures/idea'
import { extendedSize } from '@/cloud/artists/pictures/references/extend-picture'
import { wantedEdit } from '@/cloud/artists/pictures/references/wanted-edit'
import type { Place } from '@/cloud/artists/place'
import { showReferences } from '@/cloud/artists/show-references'
import { ownPicture, pathOfOwnFile } from '@/cloud/media/own-files'
import { ownMask } from '@/cloud/media/own-mask'
import { Refusal } from '@/cloud/records/refusal'
import {
  findSentText,
  sentNumber,
  sentRecord,
  sentSeed,
  sentText,
  sentTexts,
} from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import { withoutMaskInstruction } from '@/frontend/lib/making/masks/mask-instruction'
import { getImageCount, isCurrentImageEditModel } from '@/frontend/lib/making/models/image-models'
import { estimateImageRequest } from '@/frontend/lib/making/pricing/request-prices'
import type { Generator } from '../generations/generator'
import { costOfImageTokens, imageTokens } from '../pricing/image-tokens'
import { knownPrice, priceCatalog } from '../pricing/prices'
import { wishWithReferences } from '../prompts/chosen-references'
import { knownWorld, styleOfWorld } from '../prompts/known-world'
import { withSeenLooks } from '../prompts/seen-looks'
import { castOfPanel, lookOfBook } from './panel-wish'

/** With storage keys in place of paths. */
interface ImageTask extends PictureOrder {
  /**
   * Model and quality serve the cost alone: `make` takes them out before the order goes to an
   * artist.
   */
  model: string
  quality: string
  count: number
  /**
   * The order counts, since a change applies to the first. They can be fewer than the pictures
   * sent, when the cast of a panel takes just some of them.
   */
  references: string[]
  /** The references take part in a new picture. Otherwise the first is changed. */
  isNew?: boolean
  /** Only where it is white may the first reference change. */
  mask?: string
}

/** The shape of a character alone, where none is chosen: their cards and pages show it whole. */
const portrait: PictureSize = { width: 3, height: 4 }

/**
 * `order` runs before the price is held, so a refusal there costs nothing and leaves no entry in
 * the history.
 */
export const imageGeneration: Generator<ImageTask> = {
  operation: 'image_generation',

  async order(call) {
    const [model, prompt] = [sentText(call.body.model), sentText(call.body.prompt)]
    const settings = sentRecord(call.body.settings)
    const count = getImageCount(model, sentNumber(settings.num_images, 1))
    const price = knownPrice(estimateImageRequest(priceCatalog(call.database), call.body))
    if (!prompt) throw new Refusal(422, 'Say what the picture should show.')

    const pictures = sentTexts(settings.image_urls)
    // Undefined when the prompt holds no sentence about a mask; the next step relies on that to
    // tell the two ways of sending one apart.
    const wish = withoutMaskInstruction(prompt)
    // Some models take the mask apart, others as the last of the pictures, with a sentence about it.
    const sentMask = findSentText(settings.mask_url) ?? (wish === undefined ? undefined : pictures.pop())
    // `pop` has shortened the list by now. Of [picture, mask] one picture is left, so the mask
    // isn't counted as a further reference, nor loaded as one below.
    if (sentMask) requireKnownChange(wish ?? prompt, pictures.length > 1)
    const references = await Promise.all(pictures.map((address) => ownPicture(call, address)))
    const [source] = references
    if (isCurrentImageEditModel(model) && !source) {
      throw new Refusal(422, 'Select reference images before generating this edit.')
    }
    // Undefined when the order isn't for a new panel with its cast. Otherwise it picks the keys
    // that take part and has words to add to the prompt.
    const cast = castOfPanel(call, references)
    const isAskedFor = settings.shows_references === true || cast !== undefined
    const keys = cast?.keys ?? references.map(({ key }) => key)
    // Asked only where nothing has settled the matter yet. An undefined answer means that the
    // first picture is to be changed.
    const together = isAskedFor || sentMask ? undefined : await wishWithReferences(call, keys, prompt)
    const isNew = isAskedFor || together !== undefined
    const described = together?.prompt ?? `${wish ?? prompt}${cast?.told ?? ''}`
    // Looks are taken from the references only for a new picture; in a change they are passed
    // over.
    const world = await withSeenLooks(knownWorld(call, described), call, isNew ? keys : [])
    const known = [...world, ...(together?.drawn ?? [])]
    const seed = sentSeed(settings.seed)
    const idea = readIdea(prompt, seed, 0, known)
    const isOfCharacter =
      known.some(({ isMain, kind }) => isMain && kind === 'character') ||
      // Somebody who is still being written down has no record yet.
      (call.body.entityType === 'inbox' && call.body.purpose === 'profile' && idea.framing === 'close')
    // Any reference rules this out, because the result then takes its shape from the first one.
    const isUpright = !source && isOfCharacter && isPortrait(idea)
    const isChange = source && !isNew
    const style = isChange ? undefined : styleOfWorld(call)
    const task = {
      model,
      prompt: isChange || idea.style || style ? described : `${described}${lookOfBook(call)}`,
      known,
      mask: sentMask && (await ownMask(call, sentMask)),
      quality: sentText(settings.quality),
      count,
      references: keys,
      isNew,
      style,
      ...(isUpright
        ? pictureSize(settings, portrait)
        : sizeOfResult(settings, wish ?? prompt, sentMask !== undefined, source)),
      ...formatOf(settings),
      seed,
    }
    // The history files a result as a version of its source. A new picture has none, even if
    // references took part in it.
    return { model, prompt, price, task, source: isNew ? undefined : source?.key }
  },

  async make({ model, quality, references, isNew, mask, ...order }, work) {
    const paths = references.map((key) => pathOfOwnFile(work, key))
    const pictures = isNew
      ? await showReferences({ ...order, references: paths }, work)
      : await makeFrom(paths, order, mask && pathOfOwnFile(work, mask), work)
    // Counted from the order and the number of references, not from the files that were made.
    const tokens = imageTokens({ ...order, quality, references: references.length })
    const cost = costOfImageTokens(priceCatalog(work.store.database), model, tokens)
    return {
      files: pictures.map((path) => ({ path, prefix: 'images' })),
      // Without a known cost both members are left out, and the job charges the whole price. A
      // cost above the price is cut down to it.
      answer: (urls) => ({ urls }),
      ...(cost !== undefined && { tokens, cost }),
    }
  },
}

function makeFrom(
  [picture, ...others]: readonly string[],
  order: PictureOrder,
  mask: string | undefined,
  work: Place,
): Promise<string[]> {
  if (!picture) return makePictures(order, work)
  // Comes before the question of transparency, so an order with a mask changes just that part,
  // whatever its background. `order` also serves as the size, since it holds width and height.
  if (mask) return changePart({ ...order, picture, references: others, mask, size: order }, work)
  // A cut-out subject is taken out of the picture, not changed in it.
  if (order.transparent) return makePictures({ ...order, references: [picture, ...others] }, work)
  return changePicture({ ...order, references: [picture, ...others] }, work)
}

/** A picture of which only a part changes stays as large as it is, unless a size or shape is asked for. */
function sizeOfResult(
  settings: Fields,
  wish: string,
  hasMask: boolean,
  source: PictureSize | undefined,
): PictureSize {
  const { image_size: size = 'auto', aspect_ratio: ratio = 'auto' } = settings
  // With a source but no size or shape, the wish decides below. A chosen 16:9 never gets there,
  // not even with a mask.
  if (!source || size !== 'auto' || ratio !== 'auto') return pictureSize(settings, source)
  const wanted = wantedEdit(wish)
  if (hasMask || wanted.edit === 'part' || wanted.edit === 'add') {
    // The caller spreads this into the task, so only the two numbers are copied; the whole source
    // would bring its key along.
    return { width: source.width, height: source.height }
  }
  // A picture that is extended gets its larger size first, from the sides that the wish names; any
  // other change starts from the source's own.
  return pictureSize(settings, wanted.edit === 'extend' ? extendedSize(source, wanted.sides) : source)
}

function formatOf({ output_format: name, background }: Fields): {
  format: PictureFormat
  transparent: boolean
} {
  // “jpg” becomes “jpeg”, and without a name it is PNG, so a transparent background alone is
  // enough.
  const format = name === 'jpg' ? 'jpeg' : (name ?? 'png')
  if (format !== 'png' && format !== 'jpeg' && format !== 'webp') {
    throw new Refusal(422, 'Choose PNG, JPEG or WebP.')
  }
  const transparent = background === 'transparent'
  if (transparent && format !== 'png') throw new Refusal(422, 'Select PNG for a transparent background.')
  return { format, transparent }
}
