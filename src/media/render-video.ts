import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { encoderArguments } from './encoder-arguments'
import type { MediaTools } from './media-tools'
import { probeVideo } from './probe-video'
import { expectFreeName, publishFile } from './publish-file'
import { run } from './run-program'

export interface VideoJob {
  tools: MediaTools
  platform: NodeJS.Platform
  input: string
  /** Where an export goes. Without it a small preview is made, in a temporary folder. */
  output?: string | undefined
  /** In seconds; without an end, to the end of the source. */
  start?: number | undefined
  end?: number | undefined
  signal: AbortSignal
  /** Called with 0 to 1. */
  onProgress: (progress: number) => void
}

export interface RenderedVideo {
  path: string
  /** Removes a preview with its folder. An export stays. */
  cleanup: () => Promise<void>
}

/** Encodes a part of a local video and checks the result. A file that already has the output's name is kept. */
export async function renderVideo(job: VideoJob): Promise<RenderedVideo> {
  const { tools, platform, input, output, start = 0, signal, onProgress } = job
  if (output !== undefined) await expectFreeName(output)
  const source = await probeVideo(tools.ffprobe, input, signal)
  const duration = (job.end ?? source.duration) - start
  if (!(start >= 0 && duration >= 0.1 && start + duration <= source.duration + 0.01))
    throw new Error('Choose a range inside the source video that lasts at least 0.1 seconds.')

  const folder = await mkdtemp(join(output ? dirname(output) : tmpdir(), '.tembrel-render-'))
  const cleanup = () => rm(folder, { recursive: true, force: true })
  const isPreview = output === undefined
  let isKept = false
  try {
    const encoded = join(folder, 'video.mp4')
    await run(
      tools.ffmpeg,
      encoderArguments({ input, output: encoded, start, duration, isPreview }, platform),
      {
        signal,
        onProgress: (seconds) => {
          // Complete only once the file is published.
          if (!Number.isNaN(seconds)) onProgress(Math.min(0.98, Math.max(0, seconds / duration)))
        },
      },
    )

    const result = await probeVideo(tools.ffprobe, encoded, signal)
    if (Math.abs(result.duration - duration) > 0.25 || result.hasAudio !== source.hasAudio)
      throw new Error('The MP4 failed duration or audio verification.')
    signal.throwIfAborted()

    if (!isPreview) await publishFile(encoded, output)
    isKept = isPreview
    onProgress(1)
    return isPreview ? { path: encoded, cleanup } : { path: output, cleanup: () => Promise.resolve() }
  } finally {
    if (!isKept) await cleanup()
  }
}
