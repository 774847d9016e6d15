/*
 * Starts the Studio from the project's folder: it works out the service's origin, then gives
 * `startDesktop` the folders, the request and a way to await the service, all inside `runDesktop`,
 * which ends the process.
 */
import { release } from 'node:os'
import { downloadsFolder } from '@/shell/downloads-folder'
import { readStudioOrigin } from '@/src/studio-origin/read-studio-origin'
import { applicationFolder, deepLink, userDataFolder } from './invocation'
import { runDesktop } from './run-desktop'
import { startDesktop } from './start-desktop'
import { tellAddress } from './tell-address'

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
    // `runDesktop` prints just the message of a failure, not its cause, so the reader's own words
    // and the advice must both be in it.
    throw new Error(`${(failure as Error).message} ${advice}`, { cause: failure })
  }
}

/** `service` gives the address of the cloud service when it can be asked, if that starts together with the Studio. */
export function runStudio(service?: Promise<string>): Promise<never> {
  return runDesktop(async () => {
    // Read inside the callback, so that a bad setting is printed and ends the process with code 1.
    const studioOrigin = configuredOrigin()
    return startDesktop({
      platform: process.platform,
      release: release(),
      environment: process.env,
      studioOrigin,
      async reachService() {
        const address = await service
        tellAddress(studioOrigin, address)
        return address
      },
      folders: {
        application: applicationFolder,
        userData: userDataFolder,
        downloads: downloadsFolder(process.env),
      },
      request: deepLink,
      browserFlags: [],
    })
  })
}
