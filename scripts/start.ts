/** Starts what the Studio needs on this machine, then the Studio itself. */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { createInterface } from 'node:readline'
import { hasDisplay } from '@/shell/display'
import { handToRunning } from '@/shell/single-run'
import { applicationFolder, deepLink, userDataFolder } from '@/src/main/invocation'
import { buildStudio } from './build-studio'

/** Runs the local cloud service for as long as this process lives. Gives its address. */
async function startService(): Promise<string> {
  const service = spawn(process.execPath, [...process.execArgv, 'cloud/start.ts'], {
    cwd: applicationFolder,
    stdio: ['ignore', 'pipe', 'inherit'],
    // A Ctrl+C in the terminal must reach the Studio first: it still talks to the service.
    detached: true,
  })
  process.once('exit', () => service.kill())
  // A service that can't start has said why.
  const fail = () => process.exit(1)
  service.once('exit', fail)
  const [address] = (await once(createInterface(service.stdout), 'line')) as [string]
  service.off('exit', fail)
  return address
}

if (await handToRunning(userDataFolder, deepLink)) {
  console.log('Tembrel Studio is open already.')
  process.exit()
}
await buildStudio()

const origin = process.env.TEMBREL_DESKTOP_ORIGIN || (await startService())
process.env.TEMBREL_DESKTOP_ORIGIN = origin
if (!hasDisplay(process.platform, process.env)) {
  console.log(`There is no display for a window. A browser shows the Studio at ${origin}/studio`)
}
await import('@/src/main/main')
