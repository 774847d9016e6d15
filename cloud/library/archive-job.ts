/*
 * Gathers the files that a request asks for, packs them into one ZIP and saves it under the temp
 * prefix, giving its address, size and expiry as the job's result. The files are looked up when
 * the job runs, not when it was ordered, so the request carries a scope and filters but no list.
 */
import type { MediaExportRequest } from '@/frontend/lib/making/generations/ai-generation'
import type { JobKind } from '../jobs/job-kind'
import { generationParameters, matchingGenerations } from '../making/generations/generation-history'
import { packAssets, type PackedAsset } from '../media/pack-assets'
import type { Store } from '../records/store'
import { temporaryFor } from '../records/temporary-files'

export interface ArchiveTask extends MediaExportRequest {
  assetCount: number
}

/** Packs a person's files into one ZIP. */
export const archiveJob: JobKind<ArchiveTask> = {
  kind: 'media_export',
  async run(request, { store, media, save, onProgress }) {
    const assets = requestedAssets(store, request)
    // The share is of files, not bytes: 5 of 20 packed tells 0.25.
    const archive = packAssets(media, store.userId, assets, (packed) => onProgress(packed / assets.length))
    const { key, size } = await save(archive, { prefix: 'temp', extension: 'zip' })
    const expiry = new Date(Date.now() + temporaryFor).toISOString()
    return { record: () => ({ url: `/${key}`, total_bytes: size, expires_at: expiry }) }
  },
}

/** All files, or what the generations that pass the history's filters have made. */
export function requestedAssets(store: Store, { scope, filters = {} }: MediaExportRequest): PackedAsset[] {
  const { time_filter: timeFilter, type, status } = filters
  // Applied only for the scope ai_generation_filter; with another scope the filters don't narrow
  // the files.
  const made = `generation_id IN (SELECT id FROM generations WHERE ${matchingGenerations})`
  return store.database
    .sql(
      `SELECT url, name, size, created_at FROM media_assets WHERE user_id = @user
         ${scope === 'ai_generation_filter' ? `AND ${made}` : ''} ORDER BY serial`,
    )
    .all(generationParameters(store, { timeFilter, type, status })) as unknown as PackedAsset[]
}
