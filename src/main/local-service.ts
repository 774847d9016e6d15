import { fork } from 'node:child_process'
import { once } from 'node:events'
import { createInterface } from 'node:readline'
import type { Readable } from 'node:stream'
import { setTimeout as wait } from 'node:timers/promises'

interface LocalService {
  program: string
  /** Where it runs. */
  folder: string
  environment: NodeJS.ProcessEnv
}

const pauseMs = 3000

/**
 * Runs the local cloud service, which ends with this process. Gives its address, or fails with the service's own words
 * when it can't start.
 */
export async function runService(wanted: LocalService): Promise<string> {
  const { program, folder, environment } = wanted
  const service = fork(program, {
    cwd: folder,
    env: environment,
    execArgv: ['--enable-source-maps'],
    stdio: ['ignore', 'pipe', 'pipe', 'ipc'],
    // A Ctrl+C in the terminal must reach the Studio first: it still talks to the service.
    detached: true,
  })
  let address: string | undefined
  let words = ''
  service.stderr?.on('data', (more) => (address ? process.stderr.write(more) : (words += more)))
  const lines = createInterface(service.stdout as Readable)
  const ended = once(service, 'close').then(() => [])
  ;[address] = (await Promise.race([once(lines, 'line'), ended])) as [string?]
  if (!address) throw new Error(words.trim() || 'The local service could not start.')

  process.stderr.write(words)
  const { port } = new URL(address)
  service.once('exit', () => void runAgain({ ...wanted, environment: { ...environment, PORT: port } }))
  return address
}

/** Should the service break, the open Studio finds it at its old address as soon as it can start again. */
async function runAgain(wanted: LocalService): Promise<void> {
  const isRunning = () => runService(wanted).then(Boolean, (failure: Error) => console.error(failure.message))
  while (!(await isRunning())) await wait(pauseMs)
}

/** Ends everything when the service can't start. */
export function endWithoutService(failure: Error): Promise<never> {
  console.error(failure.message)
  process.exitCode = 1
  // An open Studio ends as it does with Ctrl+C.
  if (process.listenerCount('SIGTERM') > 0) process.kill(process.pid, 'SIGTERM')
  else process.exit()
  // Whoever asks for the service must not reach another program at its address.
  return new Promise(() => {})
}
