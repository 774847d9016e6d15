import { type ChildProcess, spawn, type StdioOptions } from 'node:child_process'
import type { Readable } from 'node:stream'
import { buffer } from 'node:stream/consumers'

const keptErrorText = 4096

export const sampleRate = 48000
/** The form in which sound goes from one media tool to the next. */
export const rawSound = `-f f32le -ar ${sampleRate} -ac 2`

/** Options as they are typed; paths and filter graphs stand beside them. */
export const options = (text: string) => text.split(' ')

/** Something that only ended because something else had failed or the export was cancelled. */
export class StoppedError extends Error {}

export interface MediaProcess {
  child: ChildProcess
  /** Settles when the process is gone and its output is read. */
  finished: Promise<void>
}

/** Starts a media tool; its standard error must be a pipe. The signal ends it at once, since a half-written file is of no use. */
export function startMediaTool(
  program: string,
  args: readonly string[],
  stdio: StdioOptions,
  signal: AbortSignal,
): MediaProcess {
  const child = spawn(program, args, { stdio })
  const stop = () => child.kill('SIGKILL')
  if (signal.aborted) stop()
  signal.addEventListener('abort', stop)

  let errorText = ''
  child.stderr?.setEncoding('utf8').on('data', (part: string) => {
    errorText = (errorText + part).slice(-keptErrorText)
  })
  const finished = new Promise<void>((resolve, reject) => {
    child.once('error', reject)
    child.once('close', (code, killedBy) => {
      signal.removeEventListener('abort', stop)
      if (code === 0) resolve()
      else if (killedBy && signal.aborted) reject(new StoppedError('The export was stopped.'))
      else reject(new Error(errorText.trim() || 'The media tool did not complete.'))
    })
  })
  return { child, finished }
}

/** Runs a media tool for what it says. */
export async function readOutput(
  program: string,
  args: readonly string[],
  signal: AbortSignal,
): Promise<Buffer> {
  const { child, finished } = startMediaTool(program, args, ['ignore', 'pipe', 'pipe'], signal)
  const [output] = await Promise.all([buffer(child.stdout as Readable), finished])
  return output
}

/** Follows the `name=value` lines that the media tool writes about its progress. */
export function followProgress(output: Readable, report: (name: string, value: string) => void): void {
  let unfinished = ''
  output.setEncoding('utf8').on('data', (part: string) => {
    const lines = (unfinished + part).split('\n')
    unfinished = lines.pop() ?? ''
    for (const line of lines) {
      const [name = '', value = ''] = line.split('=')
      report(name, value.trim())
    }
  })
}
