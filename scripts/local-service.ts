import { fork } from 'node:child_process'
import { once } from 'node:events'
import { createInterface } from 'node:readline'
import type { Readable } from 'node:stream'
import { setTimeout as wait } from 'node:timers/promises'
import { applicationFolder } from '@/src/main/invocation'
import { buildService, builtService } from './build-service'

const pauseMs = 3000

/**
 * Runs the local cloud service, which ends with this process. Gives its address, or nothing if it can't start; then it
 * has said why.
 */
export async function startService(): Promise<string | undefined> {
  try {
    await buildService()
  } catch (failure) {
    console.error(`The local service could not be built: ${(failure as Error).message}`)
    return undefined
  }
  return runService()
}

async function runService(): Promise<string | undefined> {
  const service = fork(builtService, {
    cwd: applicationFolder,
    execArgv: ['--enable-source-maps'],
    stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
    // A Ctrl+C in the terminal must reach the Studio first: it still talks to the service.
    detached: true,
  })
  const lines = createInterface(service.stdout as Readable)
  const [address] = (await Promise.race([once(lines, 'line'), once(lines, 'close')])) as [string?]
  if (address) {
    process.env.PORT = new URL(address).port
    service.once('exit', () => void startAgain())
  }
  return address
}

/** Should the service break, the open Studio finds it at its old address as soon as it can start again. */
async function startAgain(): Promise<void> {
  while (!(await runService())) await wait(pauseMs)
}
