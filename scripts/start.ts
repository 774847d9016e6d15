/** Starts what the Studio needs on this machine, then the Studio itself. */
import { fork } from 'node:child_process'
import { once } from 'node:events'
import { createInterface } from 'node:readline'
import type { Readable } from 'node:stream'
import { handToRunning } from '@/shell/single-run'
import { applicationFolder, deepLink, userDataFolder } from '@/src/main/invocation'
import { buildLocalMediaPage } from './build-local-media-page'
import { buildStudio } from './build-studio'

/** Runs the local cloud service, which ends with this process. Gives its address, or nothing if it can't start. */
async function startService(): Promise<string | undefined> {
  const service = fork('cloud/start.ts', {
    cwd: applicationFolder,
    stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
    // A Ctrl+C in the terminal must reach the Studio first: it still talks to the service.
    detached: true,
  })
  const lines = createInterface(service.stdout as Readable)
  const [address] = (await Promise.race([once(lines, 'line'), once(lines, 'close')])) as [string?]
  if (address) {
    // Should it break, it starts again where the open Studio looks for it.
    process.env.PORT = new URL(address).port
    service.once('exit', () => void startService())
  }
  return address
}

/** npm doesn't pass on every signal that ends it, and nothing may stay behind. */
function endWithParent(): void {
  const parent = process.ppid
  const watch = () => process.ppid === parent || process.kill(process.pid, 'SIGTERM')
  setInterval(watch, 1000).unref()
}

if (await handToRunning(userDataFolder, deepLink)) {
  console.log('Tembrel Studio is open already.')
  process.exit()
}
endWithParent()
await buildStudio()
const showsLocalMedia = process.env.TEMBREL_DESKTOP_MEDIA_PROTOTYPE === 'true'
if (process.platform === 'darwin' || showsLocalMedia) {
  const { buildRenderProgram } = await import('@/cut-renderer/build-program')
  await buildRenderProgram()
}
if (showsLocalMedia) await buildLocalMediaPage()

const [studioOrigin] = await Promise.all([
  process.env.TEMBREL_DESKTOP_ORIGIN || startService(),
  // Loaded ahead, while the service starts.
  import('@/src/main/start-desktop'),
])
// A service that can't start has said why.
if (!studioOrigin) process.exit(1)
process.env.TEMBREL_DESKTOP_ORIGIN = studioOrigin
await import('@/src/main/main')
