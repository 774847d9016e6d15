import { rmSync } from 'node:fs'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { findChromium, writableFolder } from '@/shell/chromium'
import { desktopDialogs } from '@/shell/desktop-dialogs'
import { hasDisplay } from '@/shell/display'
import { startSingleRun } from '@/shell/single-run'
import { openOutside } from '@/shell/system-browser'
import { signInOperation } from '@/src/browser-auth/sign-in-operation'
import type { HostSystem } from '@/src/cut-render/local-export'
import { findMediaTools, packagedMediaTools } from '@/src/media/media-tools'
import { isOnThisMachine } from '@/src/studio-origin/read-studio-origin'
import { httpFetch } from '@/src/studio-protocol/http-client'
import { studioURLFromDeepLink } from '@/src/studio-protocol/studio-pages'
import { taskSlot } from '@/src/tasks/task-slot'
import { connectCloud } from './cloud-connection'
import { desktopUpdates, type InstalledCopy, updateRequest } from './desktop-updates'
import type { DesktopFolders, Host } from './host'
import { localMediaContent } from './local-media-content'
import { mainWindow } from './main-window'
import { provenAddress } from './proven-address'
import { saveDownloads } from './save-downloads'
import { saveWork } from './save-work'
import { studioContent } from './studio-content'

export interface DesktopOptions extends HostSystem {
  environment: NodeJS.ProcessEnv
  /** Where the cloud service lives. */
  studioOrigin: string
  /**
   * Settles when the service can be asked, with the address that it tells if it was started for this run. What this
   * starts has no other run beside it.
   */
  reachService: () => Promise<string | undefined>
  folders: DesktopFolders
  /** A `tembrel://` address to open, `--check-for-updates`, or nothing. */
  request: string
  /** Tells that this isn't a run from the project's folder. */
  installed?: InstalledCopy
  browserFlags: string[]
}

export interface Desktop {
  quit(): Promise<void>
  /** Settles when the Studio has ended, in whatever way. */
  ended: Promise<void>
}

const quitLimitMs = 10_000

/** Shows the Studio. Gives null when it runs already: then the running one comes to the front. */
export async function startDesktop(options: DesktopOptions): Promise<Desktop | null> {
  const { platform, release, environment, studioOrigin, folders, installed } = options
  const chromium = findChromium(platform, environment.PATH)
  const showsLocalMedia = !installed && environment.TEMBREL_DESKTOP_MEDIA_PROTOTYPE === 'true'

  const open = (link: string) => window.show((!showsLocalMedia && studioURLFromDeepLink(link)) || undefined)
  const answer = (request: string) => (request === updateRequest ? updates.check() : void open(request))
  const run = await startSingleRun(folders.userData, options.request, answer)
  if (!run) return null

  const windowFolder = writableFolder(chromium, folders.windows ?? join(folders.userData, 'windows'))
  // What a run left that was cut off. Without a pause: a second start may already be asking for the window.
  rmSync(windowFolder, { recursive: true, force: true })

  const openDialogs = new AbortController()
  const dialogs = desktopDialogs(platform, environment, openDialogs.signal)
  const downloads = saveDownloads(dialogs, folders.downloads)
  const windowPlatform = {
    chromium,
    environment,
    folder: windowFolder,
    isHeadless: !hasDisplay(platform, environment),
    extraFlags: [
      ...options.browserFlags,
      // Live voice finds a service on this machine also without any network.
      ...(isOnThisMachine(new URL(studioOrigin)) ? ['--allow-loopback-in-peer-connection'] : []),
    ],
  }
  const window = mainWindow({
    platform: windowPlatform,
    dialogs,
    content: () => content,
    downloads,
    closed: () => content.hasOtherWindow() || void quit(),
  })

  const service = options.reachService()
  const openBrowser = async (address: string) =>
    openOutside(await provenAddress(address, service), platform, environment)
  const { session, cloud } = connectCloud(studioOrigin, folders.userData, environment, service)
  const signIn = signInOperation({
    cloud,
    cookies: session.cookies,
    httpFetch,
    openBrowser,
    onSignedIn: () => void content.signedIn(),
  })
  const jobs = taskSlot()
  const host: Host = {
    system: { platform, release },
    folders,
    tools: installed
      ? packagedMediaTools(installed.resources)
      : findMediaTools(platform, environment, folders.application),
    session,
    cloud,
    signIn,
    jobs,
    window,
    windowPlatform,
    downloads,
    dialogs,
    openBrowser,
  }
  const updates = desktopUpdates(installed, host, () => void quit())
  const content = showsLocalMedia ? localMediaContent(host, () => void quit()) : studioContent(host)

  let finish!: () => void
  const ended = new Promise<void>((resolve) => (finish = resolve))
  let quitting: Promise<void> | null = null
  const quit = () => (quitting ??= end().finally(finish))

  async function end() {
    openDialogs.abort()
    // Before anything that may take its time: whoever switches the machine off doesn't wait for long.
    updates.install()
    await saveWork(window)
    // What is aborted still has to remove its files, but a hanging task must not keep the Studio open.
    const settled = Promise.all([signIn.cancel(), jobs.cancel()])
    await Promise.race([settled, wait(quitLimitMs, undefined, { ref: false })])
    await content.end()
    await window.close()
    await run?.end()
    updates.startAgain()
  }

  try {
    await open(options.request)
  } catch (failure) {
    await run.end()
    throw failure
  }
  if (options.request === updateRequest) updates.check()
  return { quit, ended }
}
