/*
 * Turns a request for a 3D model into a priced task, and later that task into a file. `order`
 * checks what was sent and reduces pictures to storage keys and the owner to its type and id.
 * `make` turns the keys into paths, has the model made and hands back the file with an `answer`
 * that takes its address. The two share nothing but the task, so whatever `make` needs must be put
 * there.
 */
import { makeModel, type ModelOrder } from '@/cloud/artists/make-model'
import { addToGallery, findEntity } from '@/cloud/media/entity-media'
import { ownPicture, pathOfOwnFile } from '@/cloud/media/own-files'
import { Refusal } from '@/cloud/records/refusal'
import { sentNumber, sentRecord, sentSeed, sentText } from '@/cloud/records/sent-values'
import { is3dModel, PIXAL3D_MODEL } from '@/frontend/lib/making/models/models-3d'
import { estimateModel3dRequest } from '@/frontend/lib/making/pricing/request-prices'
import type { Generator } from '../generations/generator'
import { knownPrice, priceCatalog } from '../pricing/prices'

/** With storage keys in place of paths. */
interface ModelTask extends ModelOrder {
  /** Whose gallery shows the model; without one, it lies in the inbox. */
  entity?: { type: string; id: string }
}

export const model3dGeneration: Generator<ModelTask> = {
  operation: 'model3d_generation',

  async order(call) {
    const { imageUrl, entityType, entityId, universeId } = call.body
    const model = sentText(call.body.model) || PIXAL3D_MODEL
    const settings = sentRecord(call.body.settings)
    if (!is3dModel(model)) throw new Refusal(422, 'This model makes no 3D models.')
    if (!sentText(imageUrl)) {
      throw new Refusal(422, 'Choose or paste a source image before generating a 3D model.')
    }
    // The owner is looked up before any picture is fetched. For the inbox it stays undefined, and
    // no gallery is touched later.
    const entity =
      entityType === 'inbox' ? undefined : findEntity(call.store, entityType, entityId, universeId)
    const price = knownPrice(estimateModel3dRequest(priceCatalog(call.database), call.body))
    // Reads for instance `back_image_url` for the side "back". A side without an address stays
    // undefined, so only the main picture is required.
    const viewOf = async (side: string) => {
      const address = sentText(settings[`${side}_image_url`])
      return address ? (await ownPicture(call, address)).key : undefined
    }
    const picture = (await ownPicture(call, sentText(imageUrl))).key
    // `decimation_target` counts only when `face_count` is null or left out. A number of 0, which
    // is also the fallback, becomes undefined and so means "not set".
    const task = {
      picture,
      back: await viewOf('back'),
      left: await viewOf('left'),
      right: await viewOf('right'),
      faces: sentNumber(settings.face_count ?? settings.decimation_target, 0) || undefined,
      textureSize: sentNumber(settings.texture_size, 0) || undefined,
      bare: settings.generate_type === 'Geometry',
      seed: sentSeed(settings.seed),
      entity: entity && { type: entity.kind, id: entity.id },
    }
    return { model, prompt: '', price, source: picture, task }
  },

  // `entity` is taken out here so that it doesn't reach makeModel. The views and the picture must
  // be spread after `order`, because their paths replace the keys of the same names.
  async make({ entity, ...order }, work) {
    const { store } = work
    const pathOf = (key: string | undefined) => (key === undefined ? undefined : pathOfOwnFile(work, key))
    const picture = pathOfOwnFile(work, order.picture)
    const views = { back: pathOf(order.back), left: pathOf(order.left), right: pathOf(order.right) }
    const path = await makeModel({ ...order, ...views, picture }, work)
    return {
      files: [{ path, prefix: 'models', thumbnailOf: picture }],
      answer([url = '']) {
        // Looked up again, since the owner may have been deleted while the model was made. Then
        // the address is still returned, but no gallery gets an entry.
        const owner = entity && store.find(entity.type, entity.id)
        if (owner) addToGallery(store, owner, 'model_3d', url)
        return { url }
      },
    }
  },
}
