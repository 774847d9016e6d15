/** The desktop as people start it, with folders of its own and a second way in for the test. */
import { release } from 'node:os'
import type { HostSystem } from '@/src/cut-render/local-export'
import { runDesktop } from '@/src/main/run-desktop'
import { type DesktopOptions, startDesktop } from '@/src/main/start-desktop'

const given = JSON.parse(process.argv[2] ?? '') as Pick<
  DesktopOptions,
  'studioOrigin' | 'folders' | 'deepLink'
> &
  Partial<HostSystem>

await runDesktop(() =>
  startDesktop({
    platform: process.platform,
    release: release(),
    environment: process.env,
    browserFlags: ['--headless', '--remote-debugging-port=0', '--use-fake-device-for-media-stream'],
    ...given,
  }),
)
