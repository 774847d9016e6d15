import { isAbsolute, join } from 'node:path'

export interface MediaTools {
  ffmpeg: string
  ffprobe: string
}

export interface ExportTools extends MediaTools {
  /** The program that turns a saved Cut into a film. */
  renderer: string
}

/** Where a run from the project's folder finds its tools. */
export function findMediaTools(
  platform: NodeJS.Platform,
  environment: NodeJS.ProcessEnv,
  applicationFolder: string,
): ExportTools {
  const tool = (name: string, configured = '') => {
    if (isAbsolute(configured)) return configured
    // Programs that are started from a Mac's dock see no search path of the person's own.
    return platform === 'darwin' ? join('/opt/homebrew/bin', name) : name
  }
  return {
    ffmpeg: tool('ffmpeg', environment.TEMBREL_FFMPEG_PATH),
    ffprobe: tool('ffprobe', environment.TEMBREL_FFPROBE_PATH),
    renderer:
      environment.TEMBREL_DESKTOP_RENDER_PATH || join(applicationFolder, 'out', 'tembrel-desktop-render'),
  }
}

/** An installed copy brings its own tools. */
export function packagedMediaTools(resourcesFolder: string): ExportTools {
  const tool = (name: string) => join(resourcesFolder, 'media', name)
  return { ffmpeg: tool('ffmpeg'), ffprobe: tool('ffprobe'), renderer: tool('tembrel-desktop-render') }
}
