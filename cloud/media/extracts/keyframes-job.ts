import { createReadStream } from 'node:fs'
import { measureFilm } from '@/cloud/artists/describe-media'
import { takeKeyframes } from '@/cloud/artists/take-from-film'
import type { JobKind } from '@/cloud/jobs/job-kind'
import { changeAsset } from '@/cloud/media/asset-changes'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { findAssetByUrl } from '@/cloud/media/stored-assets'

interface KeyframesTask {
  /** The film's storage key. */
  clip: string
  /** In seconds. */
  interval: number
}

/** A strip shows about twelve at a time; a long film must not become thousands of files. */
const most = 60

/** Small pictures along a film. Its asset alone names them, so that they last as long as it does. */
export const keyframesJob: JobKind<KeyframesTask> = {
  kind: 'keyframes',
  async run({ clip, interval }, work) {
    const { store, save } = work
    const path = pathOfOwnFile(work, clip)
    const { duration = 0 } = await measureFilm(path)
    const frames = await takeKeyframes({ clip: path, interval: Math.max(interval, duration / most) }, work)
    const prefix = findAssetByUrl(store, clip) ? 'images' : 'temp'
    const urls: string[] = []
    for (const frame of frames) {
      urls.push(`/${(await save(createReadStream(frame.path), { prefix, extension: frame.path })).key}`)
    }
    return {
      record() {
        const asset = findAssetByUrl(store, clip)
        if (!asset) return { keyframes: urls }
        changeAsset(store, asset, { keyframes: urls })
        return {}
      },
    }
  },
}
