import { spawn } from 'node:child_process'

interface ToolRun {
  /** Files are opened by plain names in here: a quote or colon of a path would change what a filter reads. */
  folder?: string
  signal?: AbortSignal
  /** Seconds of the result that are finished. */
  onTime?: (seconds: number) => void
}

/** A playlist that calls itself a film could have other files of this machine read. */
export const onlyFilms = ['-format_whitelist', 'mov,matroska,avi,mpegts,ogg,mp3,wav,flac,aac']

export const film = (path: string) => [...onlyFilms, '-i', `file:${path}`]

const quiet = ['-v', 'error', '-nostdin', '-y']

/** Runs FFmpeg for the files that it writes. */
export async function ffmpeg(args: readonly string[], { onTime, ...run }: ToolRun = {}): Promise<void> {
  const progress = onTime ? ['-progress', 'pipe:1'] : []
  await runTool('ffmpeg', [...quiet, ...progress, ...args], run, (text) => {
    const time = /out_time_us=(\d+)/.exec(text)?.[1]
    if (time) onTime?.(Number(time) / 1_000_000)
  })
}

/** Runs FFmpeg for what its filters say. */
export function ffmpegOutput(args: readonly string[], run: ToolRun = {}): Promise<string> {
  return readTool('ffmpeg', [...quiet, ...args], run)
}

/** Runs FFprobe for what it says. */
export function ffprobe(args: readonly string[], run: ToolRun = {}): Promise<string> {
  return readTool('ffprobe', ['-v', 'error', ...args], run)
}

async function readTool(program: string, args: readonly string[], run: ToolRun): Promise<string> {
  let output = ''
  await runTool(program, args, run, (text) => (output += text))
  return output
}

function runTool(
  program: string,
  args: readonly string[],
  { folder, signal }: ToolRun,
  onOutput: (text: string) => void,
): Promise<void> {
  return new Promise((resolve, reject) => {
    // FFmpeg ends a film in order when it is asked politely, which takes long and is of no use here.
    const child = spawn(program, args, { cwd: folder, signal, killSignal: 'SIGKILL' })
    let complaint = ''
    child.stdout.setEncoding('utf8').on('data', onOutput)
    child.stderr
      .setEncoding('utf8')
      .on('data', (text: string) => (complaint = (complaint + text).slice(-4096)))
    child.once('error', reject)
    child.once('close', (code) =>
      code === 0 ? resolve() : reject(new Error(complaint.trim() || `${program} did not complete.`)),
    )
  })
}
