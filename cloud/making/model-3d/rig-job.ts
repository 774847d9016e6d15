import { createReadStream, existsSync } from 'node:fs'
import { join } from 'node:path'
import { draw } from '@/cloud/artists/artists'
import type { JobKind, Work } from '@/cloud/jobs/job-kind'
import { changeAsset } from '@/cloud/media/asset-changes'
import { usesOfAsset } from '@/cloud/media/asset-detail'
import { describeFile } from '@/cloud/media/describe-file'
import { addToGallery } from '@/cloud/media/entity-media'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { createAsset, findAsset } from '@/cloud/media/stored-assets'
import { storageKey } from '@/cloud/records/media-address'
import { notFound } from '@/cloud/records/refusal'
import { recordSpending } from '../generations/generation-history'

/** Where the price of a skeleton stands in the catalogue. */
export const riggingPrice = 'tripo/v3.5/rig-model'

export interface RigTask {
  /** The asset whose model gets a skeleton, and its storage key. */
  modelId: string
  model: string
  universeId?: string
  /** Counts the runs of this model. */
  version: number
  /** One confirmed price is paid once. */
  requestKey: string
  providerCredits: number
}

/** What a run has come to: a rigged model, or the reason why this one can't have a skeleton. */
export interface RigResult {
  mediaId?: string
  anatomy?: string
  problem?: string
}

export const rigJob: JobKind<RigTask> = {
  kind: 'character_rigging',
  isWanted: ({ modelId }, store) => findAsset(store, modelId) !== undefined,
  async run({ modelId, model, version }, work) {
    const path = join(work.folder, 'rigged.glb')
    const order = { model: pathOfOwnFile(work, model), path }
    const rig = await draw('rigModel', order, work.signal, work.onProgress)
    // Nothing is charged for a model that can't be rigged.
    if ('problem' in rig) return { cost: 0, record: () => ({ ...rig }) }
    const file = await work.save(createReadStream(path), { prefix: 'models', extension: 'glb' })
    const described = await describeFile(file, { path, thumbnailOf: thumbnailOf(modelId, work) }, work.save)
    return {
      record() {
        const { store } = work
        const source = findAsset(store, modelId)
        // It may have gone with its universe meanwhile, and nobody would find what was made of it.
        if (!source) throw notFound('file')
        const made = createAsset(store, {
          ...described,
          name: `${source.name.replace(/\.\w+$/, '')}, rigged ${version}.glb`,
          source: 'generated',
          universeId: source.universeId ?? undefined,
          parentId: source.id,
        })
        changeAsset(store, made, { rigged: true })
        for (const { entity_type, entity_id, link_kind } of usesOfAsset(store, source)) {
          const entity = link_kind === 'owned' && store.find(entity_type, entity_id)
          if (entity) addToGallery(store, entity, 'model_3d', made.url)
        }
        recordSpending(store, work.jobId, {
          operation: 'model3d_generation',
          model: riggingPrice,
          prompt: source.name,
          result_url: made.url,
          universe_id: source.universeId ?? undefined,
        })
        return { mediaId: made.id, anatomy: rig.anatomy }
      },
    }
  },
}

/** It looks like the model of which it was made, whose picture may stand in a gallery alone. */
function thumbnailOf(modelId: string, { store, media }: Work): string | undefined {
  const model = findAsset(store, modelId)
  const shown = store.database
    .sql(
      `SELECT entry ->> 'thumbnail_url' AS picture FROM media_links
       WHERE asset = ? AND entry ->> 'thumbnail_url' IS NOT NULL`,
    )
    .get(model?.serial ?? null)
  const key = storageKey(model?.summary.thumbnail_url ?? (shown?.picture as string | undefined) ?? '')
  const path = key && media.pathOf(key, store.userId)
  // A gallery may name one that was deleted since.
  return path && existsSync(path) ? path : undefined
}
