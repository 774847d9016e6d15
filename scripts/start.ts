/** Starts what the Studio needs on this machine, then the Studio itself. */
import { port } from '@/cloud/port'
import { handToRunning } from '@/shell/single-run'
import { deepLink, userDataFolder } from '@/src/main/invocation'
import { endWithoutService } from '@/src/main/local-service'
import { buildLocalMediaPage } from './build-local-media-page'
import { buildStudio } from './build-studio'
import { startService } from './local-service'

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
const service = process.env.TEMBREL_DESKTOP_ORIGIN ? undefined : startService().catch(endWithoutService)
await buildStudio()
const showsLocalMedia = process.env.TEMBREL_DESKTOP_MEDIA_PROTOTYPE === 'true'
if (process.platform === 'darwin' || showsLocalMedia) {
  const { buildRenderProgram } = await import('@/cut-renderer/build-program')
  await buildRenderProgram()
}
if (showsLocalMedia) await buildLocalMediaPage()

// The window opens while the service still starts, unless only that knows its port.
if (service) {
  const isKnown = port > 0 && port < 65536
  process.env.TEMBREL_DESKTOP_ORIGIN = isKnown ? `http://127.0.0.1:${port}` : new URL(await service).origin
}
const { runStudio } = await import('@/src/main/main')
await runStudio(service)
