import { downloadsFolder } from '@/shell/downloads-folder'
import { readStudioOrigin } from '@/src/studio-origin/read-studio-origin'
import { applicationFolder, deepLink, userDataFolder } from './invocation'
import { startDesktop } from './start-desktop'

function configuredOrigin(): string {
  try {
    return readStudioOrigin({
      packaged: false,
      resourcesFolder: applicationFolder,
      developmentOrigin: process.env.TEMBREL_DESKTOP_ORIGIN,
    })
  } catch (failure) {
    const advice =
      'Set TEMBREL_DESKTOP_ORIGIN to an https address, or to http://127.0.0.1 with a port, and no path.'
    throw new Error(`${(failure as Error).message} ${advice}`, { cause: failure })
  }
}

try {
  const desktop = await startDesktop({
    platform: process.platform,
    environment: process.env,
    studioOrigin: configuredOrigin(),
    folders: {
      application: applicationFolder,
      userData: userDataFolder,
      downloads: downloadsFolder(process.env),
    },
    deepLink,
    browserFlags: [],
  })
  if (!desktop) console.log('Tembrel Studio is open already.')
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) {
    process.on(signal, () => void desktop?.quit())
  }
  await desktop?.ended
  process.exit()
} catch (failure) {
  console.error(failure instanceof Error ? failure.message : failure)
  process.exit(1)
}
