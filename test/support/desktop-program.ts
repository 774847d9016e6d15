/** The desktop as people start it, with folders of its own and a second way in for the test. */
import { release } from 'node:os'
import { startService } from '@/scripts/local-service'
import type { HostSystem } from '@/src/cut-render/local-export'
import type { DesktopOptions } from '@/src/main/start-desktop'

const given = JSON.parse(process.argv[2] ?? '') as Pick<DesktopOptions, 'studioOrigin' | 'folders'> &
  Partial<HostSystem> & {
    deepLink: string
    /** Starts the local service as well, at the `studioOrigin`. */
    startsService?: boolean
  }

const { TEMBREL_TEST_MICROPHONE: microphone } = process.env
const service = given.startsService ? startService() : undefined
const [{ runDesktop }, { startDesktop }] = await Promise.all([
  import('@/src/main/run-desktop'),
  import('@/src/main/start-desktop'),
])
await runDesktop(() =>
  startDesktop({
    platform: process.platform,
    release: release(),
    environment: process.env,
    reachService: async () => service,
    request: given.deepLink,
    browserFlags: [
      '--headless',
      '--remote-debugging-port=0',
      '--use-fake-device-for-media-stream',
      // What the microphone hears, once.
      ...(microphone ? [`--use-file-for-fake-audio-capture=${microphone}%noloop`] : []),
    ],
    ...given,
  }),
)
