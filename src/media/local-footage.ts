import { randomUUID } from 'node:crypto'
import { realpath } from 'node:fs/promises'
import { basename, parse } from 'node:path'
import { expectMp4Name } from './expect-mp4-name'
import { fileIdentity, type LocalOriginal } from './local-original'
import { probeVideo, type VideoProbe } from './probe-video'
import { previewAddress } from './serve-local-media'
import { localMedia, type MediaSurroundings } from './use-media'

interface FootageSurroundings extends Omit<MediaSurroundings, 'currentOriginal'> {
  /** Asks the person for a video: its path, or null. */
  chooseVideo: () => Promise<string | null>
  /** Asks where to save a film of this name: a path, or null. */
  chooseOutput: (name: string) => Promise<string | null>
}

export interface OpenedFootage extends VideoProbe {
  id: string
  name: string
}

/** The one camera file that a person has opened, and what can be made of it. */
export interface LocalFootage {
  readonly original: LocalOriginal | null
  pick(): Promise<OpenedFootage | null>
  /** Builds a preview unless there is one, and gives its address. */
  proxy(id: unknown): Promise<string>
  /** Saves a part as a film of its own. False when the person chose no place. */
  exportRange(range: unknown): Promise<boolean>
  /** Forgets the file and removes its preview. */
  clearMedia(): Promise<void>
}

export function localFootage({ chooseVideo, chooseOutput, ...media }: FootageSurroundings): LocalFootage {
  const { jobs, tools } = media
  let original: LocalOriginal | null = null
  const encoder = localMedia({ ...media, currentOriginal: () => original })

  const expectNoJob = () => {
    if (jobs.isTaken) throw new Error('An encoding job is active.')
  }

  async function clearMedia() {
    const preview = original?.preview
    original = null
    await preview?.cleanup()
  }

  return {
    get original() {
      return original
    },
    clearMedia,

    async pick() {
      expectNoJob()
      const chosen = await chooseVideo()
      if (chosen === null) return null
      expectNoJob()
      const opened = await openOriginal(chosen, tools.ffprobe)
      expectNoJob()
      await clearMedia()
      original = opened
      const { id, name, metadata } = opened
      return { id, name, ...metadata }
    },

    async proxy(id) {
      const source = original
      if (source?.preview && source.id === id) return previewAddress(source.id)
      const preview = await encoder.useMedia(id, 'proxy')
      if (!source || original !== source) {
        await preview.cleanup()
        throw new Error('The source changed. Generate a proxy again.')
      }
      source.preview = preview
      return previewAddress(source.id)
    },

    async exportRange(range) {
      const { id, start, end } = (range ?? {}) as { id?: unknown; start: number; end: number }
      const isRange = Number.isFinite(start) && Number.isFinite(end)
      if (jobs.isTaken || !original || id !== original.id || !isRange)
        throw new Error('Select a source and valid range.')

      const output = await chooseOutput(`${parse(original.name).name}-tembrel.mp4`)
      if (output === null) return false
      expectMp4Name(output)
      await encoder.useMedia(id, 'export', { output, start, end })
      return true
    },
  }
}

async function openOriginal(chosen: string, ffprobe: string): Promise<LocalOriginal> {
  // A file that is gone by now is refused below.
  const path = await realpath(chosen).catch(() => chosen)
  if (!/\.(mp4|mov)$/i.test(path)) throw new Error('Choose an MP4 or MOV.')
  try {
    return {
      id: randomUUID(),
      path,
      name: basename(path),
      identity: await fileIdentity(path),
      metadata: await probeVideo(ffprobe, path),
      preview: null,
    }
  } catch (error) {
    throw new Error('Choose a readable H.264 or HEVC video and make sure FFprobe is installed.', {
      cause: error,
    })
  }
}
