import { spawn } from 'node:child_process'

const keptOutput = 65_536
const keptErrors = 4096

interface RunOptions {
  signal?: AbortSignal
  /** Called with the seconds of media done so far; the output is then not kept. "N/A" arrives as NaN. */
  onProgress?: ((seconds: number) => void) | undefined
  /** Written whole to the program's standard input. */
  input?: string
}

/** Runs a program to its end and gives the end of its output, or fails with the end of its error text. */
export function run(program: string, args: string[], options: RunOptions = {}): Promise<string> {
  const { signal, onProgress, input } = options
  return new Promise((resolve, reject) => {
    const child = spawn(program, args, {
      signal,
      stdio: [input === undefined ? 'ignore' : 'pipe', 'pipe', 'pipe'],
    })
    // A program that ends early closes its input; its exit status says why.
    child.stdin?.on('error', () => {}).end(input)

    let output = ''
    child.stdout?.setEncoding('utf8').on('data', (text: string) => {
      output += text
      if (onProgress) output = reportProgress(output, onProgress)
      else output = output.slice(-keptOutput)
    })
    let errors = ''
    child.stderr?.setEncoding('utf8').on('data', (text: string) => {
      errors = (errors + text).slice(-keptErrors)
    })

    let failure: Error | undefined
    child.on('error', (error) => {
      failure ??= error
      // A program that never started may never close either.
      if (child.pid === undefined) reject(error)
    })
    child.on('close', (status) => {
      if (failure) reject(failure)
      else if (status === 0) resolve(onProgress ? '' : output)
      else reject(new Error(errors || 'The media tool did not complete.'))
    })
  })
}

/** Reports the complete lines and returns the unfinished one. */
function reportProgress(text: string, onProgress: (seconds: number) => void): string {
  const lines = text.split('\n')
  const unfinished = lines.pop() ?? ''
  for (const line of lines) {
    const [name, value] = line.split('=')
    if (name === 'out_time_us') onProgress(Number(value) / 1_000_000)
  }
  return unfinished
}
