import { createWriteStream } from 'node:fs'
import { join } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { limitedSignal } from '@/src/tasks/time-limit'
import type { DownloadSource } from './download-cut-source'
import type { CutSource } from './list-cut-sources'
import { sourceRequest } from './source-request'

const totalLimit = 8 * 1024 ** 3
const sourceLimitMs = 20 * 60_000

/** A local file that stands for one source of a Cut. */
export interface SourceBinding {
  mediaId: unknown
  path: string
}

interface Fetching {
  folder: string
  studioOrigin: string
  download: DownloadSource
  binding: SourceBinding | undefined
  signal: AbortSignal
  /** Called with 0 to 1. */
  onProgress: (progress: number) => void
}

/** Brings every source into the folder, one after the other. Gives the files by media id. */
export async function fetchSources(
  sources: CutSource[],
  { folder, studioOrigin, download, binding, signal, onProgress }: Fetching,
): Promise<Record<string, string>> {
  const files: Record<string, string> = {}
  let total = 0

  async function fetchSource(source: CutSource, index: number): Promise<string> {
    const { address, extension } = sourceRequest(source, studioOrigin)
    // What the sender calls the file never becomes a name on this disk.
    const path = join(folder, `source-${index}${extension}`)
    const transfer = limitedSignal(signal, sourceLimitMs)
    try {
      const { stream, length } = await download(address, transfer.signal)
      let received = 0
      await pipeline(
        stream,
        async function* count(chunks: AsyncIterable<Uint8Array>) {
          for await (const chunk of chunks) {
            received += chunk.length
            total += chunk.length
            if (total > totalLimit) throw new Error('This Cut exceeds the 8 GiB download limit.')
            if (length) onProgress((index + Math.min(1, received / length)) / sources.length)
            yield chunk
          }
        },
        createWriteStream(path, { flags: 'wx' }),
        { signal: transfer.signal },
      )
      if (received === 0 || (length !== null && received !== length))
        throw new Error('An incomplete source was downloaded. Retry the export.')
    } finally {
      transfer.stopTimer()
    }
    return path
  }

  for (const [index, source] of sources.entries()) {
    const isBound = binding !== undefined && source.id === binding.mediaId
    files[String(source.id)] = isBound ? binding.path : await fetchSource(source, index)
    onProgress((index + 1) / sources.length)
  }
  return files
}
