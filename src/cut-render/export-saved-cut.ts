import { access, mkdtemp, rm } from 'node:fs/promises'
import { dirname, isAbsolute, join } from 'node:path'
import type { ExportTools } from '@/src/media/media-tools'
import { probeVideo } from '@/src/media/probe-video'
import { expectFreeName, publishFile } from '@/src/media/publish-file'
import { run } from '@/src/media/run-program'
import type { DownloadSource } from './download-cut-source'
import { fetchSources, type SourceBinding } from './fetch-sources'
import { listCutSources } from './list-cut-sources'
import type { SavedCut } from './saved-cut'

interface CutExport {
  cut: SavedCut
  binding: SourceBinding | undefined
  output: string
  studioOrigin: string
  download: DownloadSource
  tools: ExportTools
  signal: AbortSignal
  /** Called with 0 to 1. */
  onProgress: (progress: number) => void
}

/** What the renderer reads on its standard input. */
interface CutExportJob {
  cut: SavedCut
  /** Local files by media id. */
  sources: Record<string, string>
  ffmpeg: string
  ffprobe: string
  output: string
}

const downloadShare = 0.2
const renderShare = 0.75

/** Makes a film of a saved Cut. A file that already has the output's name is kept, and nothing else stays behind. */
export async function exportSavedCut(options: CutExport): Promise<void> {
  const { cut, output, tools, signal, onProgress } = options
  const { sources, duration } = listCutSources(cut)
  await expectFreeName(output)
  // Nobody should wait for gigabytes of sources to learn that a program is missing.
  await Promise.all(
    [tools.renderer, tools.ffmpeg, tools.ffprobe].filter(isAbsolute).map((tool) => access(tool)),
  )
  const folder = await mkdtemp(join(dirname(output), '.tembrel-cut-'))
  try {
    const files = await fetchSources(sources, {
      ...options,
      folder,
      onProgress: (progress) => onProgress(downloadShare * progress),
    })

    const film = join(folder, 'video.mp4')
    const { ffmpeg, ffprobe } = tools
    const job: CutExportJob = { cut, sources: files, ffmpeg, ffprobe, output: film }
    await run(tools.renderer, [], {
      signal,
      input: JSON.stringify(job),
      onProgress(seconds) {
        const done = Math.min(1, Math.max(0, seconds / duration))
        if (!Number.isNaN(done)) onProgress(downloadShare + renderShare * done)
      },
    })

    const { duration: rendered } = await probeVideo(ffprobe, film, signal)
    if (Math.abs(rendered - duration) > Math.max(1 / frameRate(cut), 0.05))
      throw new Error('The rendered MP4 duration does not match the Cut.')
    signal.throwIfAborted()
    await publishFile(film, output)
    onProgress(1)
  } finally {
    await rm(folder, { recursive: true, force: true })
  }
}

function frameRate({ data }: SavedCut): number {
  const { timeline } = data as { timeline: { fps?: unknown } }
  return Number(timeline.fps) || 30
}
