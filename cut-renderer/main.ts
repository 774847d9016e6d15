/** Reads a job on standard input and writes its film. Progress goes to standard output, a failure to standard error. */
import { text } from 'node:stream/consumers'
import { StoppedError } from './media-process'
import { type CutExportJob, renderCut } from './render-cut'
import { loadTitleFonts } from './title-fonts'

const stop = new AbortController()
for (const signal of ['SIGTERM', 'SIGINT', 'SIGHUP'] as const) process.on(signal, () => stop.abort())

async function main(): Promise<void> {
  const job = JSON.parse(await text(process.stdin)) as CutExportJob
  loadTitleFonts()
  await renderCut(job, {
    platform: process.platform,
    signal: stop.signal,
    onProgress: (microseconds) => process.stdout.write(`out_time_us=${microseconds}\n`),
  })
}

// Only a whole film is a success, whatever else may end this program.
process.exitCode = 1
main().then(
  () => (process.exitCode = 0),
  (error: unknown) => {
    if (!(error instanceof StoppedError)) console.error(error instanceof Error ? error.message : error)
  },
)
