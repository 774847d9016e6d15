import { createReadStream } from 'node:fs'
import type { JobKind, Work } from '@/cloud/jobs/job-kind'
import { describeFile } from '@/cloud/media/describe-file'
import { createAsset, findAssetByUrl } from '@/cloud/media/stored-assets'
import { changeGeneration } from './generation-history'
import type { Generator, MadeFile, Order } from './generator'
import { resultName } from './result-name'
import { placeResults, type ResultPlaces } from './result-places'

export interface GenerationTask<Task = unknown> extends Order<Task> {
  /** The results belong to it; without one, they lie in the inbox. */
  universeId?: string
  places?: ResultPlaces
}

/** The job that makes what was ordered and files it in the library and the history, where it has the same id. */
export const generationJob = <Task>(generator: Generator<Task>): JobKind<GenerationTask<Task>> => ({
  kind: generator.jobKind ?? generator.operation,
  isWanted: ({ task }, store) => generator.isWanted?.(task, store) ?? true,

  async run({ task, model, prompt, price, source, universeId, places }, work) {
    const { store, jobId } = work
    const { files, answer, tokens, cost: fullCost = price } = await generator.make(task, work)
    const described = await Promise.all(files.map((file) => storeFile(file, work)))
    const cost = Math.min(fullCost, price)
    const total = tokens && tokens.input + tokens.output

    const record = () => {
      // Both may have been deleted while the work went on.
      const universe = universeId ? store.find('universe', universeId) : undefined
      const parent = source ? findAssetByUrl(store, source) : undefined
      const origin = { source: 'generated', generationId: jobId, universeId: universe?.id }
      // A 3D model that comes of another one is its rigged version; of a picture, it is the first of its kind.
      const parentOf = ({ type }: { type: string }) => (type === 'model_3d' ? undefined : parent?.id)
      const urls = described.map(
        (file) =>
          createAsset(store, {
            ...file,
            ...origin,
            parentId: parentOf(file),
            name: resultName(file.url, prompt || parent?.name),
          }).url,
      )
      if (places) placeResults(places, urls, store)
      const timestamp = new Date().toISOString()
      changeGeneration(store, jobId, {
        status: 'completed',
        result_url: urls[0],
        result_urls: urls,
        cost,
        prompt_token_count: tokens?.input,
        output_token_count: tokens?.output,
        total_token_count: total,
        completed_at: timestamp,
      })
      const usage = {
        model,
        cost,
        promptTokenCount: tokens?.input,
        candidatesTokenCount: tokens?.output,
        totalTokenCount: total,
        timestamp,
      }
      return { status: 'completed', ...answer(urls), usage }
    }
    return { cost, record }
  },

  giveUp(_task, { id, status, failure }, store) {
    changeGeneration(store, id, {
      status: status === 'canceled' ? status : 'failed',
      failure,
      cost: 0,
      completed_at: new Date().toISOString(),
    })
  },
})

async function storeFile({ path, prefix, thumbnailOf }: MadeFile, { save }: Work) {
  const file = await save(createReadStream(path), { prefix, extension: path })
  return describeFile(file, { path, thumbnailOf }, save)
}
