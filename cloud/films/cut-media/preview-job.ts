import { createReadStream } from 'node:fs'
import { measureFilm } from '@/cloud/artists/describe-media'
import { makeProxy } from '@/cloud/artists/make-proxy'
import { takeWaveform } from '@/cloud/artists/take-waveform'
import type { JobKind } from '@/cloud/jobs/job-kind'
import { changeAsset } from '@/cloud/media/asset-changes'
import { keyframesJob } from '@/cloud/media/extracts/keyframes-job'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { findAssetByUrl, type StoredAsset } from '@/cloud/media/stored-assets'
import { Refusal } from '@/cloud/records/refusal'
import type { Store } from '@/cloud/records/store'
import type { PreviewMediaResult } from '@/frontend/lib/films/cut-document/preview-media'

export interface PreviewTask {
  /** The storage key of a film or a sound. */
  clip: string
  universeId?: string
}

const levels = 512

/** Makes once what editing a file needs. Its asset keeps the results, for every Cut. */
export const previewJob: JobKind<PreviewTask> = {
  kind: 'preview_media',
  atOnce: 1,
  async run({ clip }, work) {
    const { store, save } = work
    const path = pathOfOwnFile(work, clip)
    const { duration, width, hasSound } = await measureFilm(path)
    if (!duration) throw new Refusal(422, 'This file can’t be played.')
    const isFilm = width !== undefined && !clip.startsWith('audios/')
    const proxy = isFilm ? await makeProxy({ clip: path, seconds: duration }, work) : undefined
    const strip =
      isFilm && !findAssetByUrl(store, clip)?.metadata.keyframes
        ? await keyframesJob.run({ clip, interval: 1 }, work)
        : undefined
    const waveform = hasSound ? await takeWaveform(path, levels, work) : undefined
    const file = proxy && (await save(createReadStream(proxy), { prefix: 'videos', extension: proxy }))
    return {
      record() {
        strip?.record()
        keepPreview(store, clip, {
          status: 'ready',
          duration,
          hasAudio: hasSound,
          ...(file && { proxyUrl: `/${file.key}` }),
          ...(waveform && { waveform }),
        })
        return {}
      },
    }
  },
  /** Without this, an open Cut would ask for it again and again. */
  giveUp: ({ clip }, _job, store) => keepPreview(store, clip, { status: 'failed', failedAt: Date.now() }),
}

interface StoredPreview extends PreviewMediaResult {
  failedAt?: number
}

/** A full disk, for one, may have room again by then. */
const retryAfter = 60 * 60_000

function keepPreview(store: Store, clip: string, preview: StoredPreview): void {
  const asset = findAssetByUrl(store, clip)
  if (asset) changeAsset(store, asset, { preview })
}

/** What was made of a file, if it was. */
export function previewOf({ metadata }: StoredAsset): PreviewMediaResult | undefined {
  const { failedAt, ...preview } = (metadata.preview ?? {}) as Partial<StoredPreview>
  const { status } = preview
  if (!status || (failedAt && Date.now() - failedAt > retryAfter)) return undefined
  const keyframes = metadata.keyframes as string[] | undefined
  return { ...preview, status, ...(keyframes && { keyframes }) }
}
