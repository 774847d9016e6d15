import { rm } from 'node:fs/promises'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { findChromium } from '@/shell/chromium'
import { desktopDialogs } from '@/shell/desktop-dialogs'
import { hasDisplay } from '@/shell/display'
import { startSingleRun } from '@/shell/single-run'
import { openOutside } from '@/shell/system-browser'
import { signInOperation } from '@/src/browser-auth/sign-in-operation'
import { browserHandoff } from '@/src/browser-navigation/browser-handoff'
import { getProviderRedirect } from '@/src/browser-navigation/social-connection'
import { loadBuildFile } from '@/src/studio-protocol/build-files'
import { httpFetch } from '@/src/studio-protocol/http-client'
import { serveStudio } from '@/src/studio-protocol/serve-studio'
import { studioURLFromDeepLink } from '@/src/studio-protocol/studio-pages'
import { connectCloud } from './cloud-connection'
import { saveDownloads } from './save-downloads'
import { studioOperations } from './studio-operations'
import { studioWindow } from './studio-window'

export interface DesktopOptions {
  platform: NodeJS.Platform
  environment: NodeJS.ProcessEnv
  /** Where the cloud service lives. */
  studioOrigin: string
  folders: {
    /** Holds the built Studio. */
    application: string
    /** Holds what survives a run. */
    userData: string
    /** Where saving a download starts. */
    downloads: string
  }
  /** A `tembrel://` address to open, or nothing. */
  deepLink: string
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
  const { platform, environment, studioOrigin, folders } = options
  const chromium = findChromium(platform, environment.PATH)

  const open = (link: string) => window.show(studioURLFromDeepLink(link) ?? undefined)
  const run = await startSingleRun(folders.userData, options.deepLink, (link) => void open(link))
  if (!run) return null

  const windowFolder = join(folders.userData, 'windows')
  // What a run left that was cut off.
  await rm(windowFolder, { recursive: true, force: true })

  const openDialogs = new AbortController()
  const dialogs = desktopDialogs(platform, environment, openDialogs.signal)
  const openBrowser = (address: string) => openOutside(address, platform, environment)
  const { session, cloud } = connectCloud(studioOrigin, folders.userData, environment)
  const signIn = signInOperation({
    cloud,
    cookies: session.cookies,
    httpFetch,
    openBrowser,
    onSignedIn: () => void window.show(),
  })

  const window = studioWindow({
    platform: {
      chromium,
      environment,
      folder: windowFolder,
      isHeadless: !hasDisplay(platform, environment),
      extraFlags: options.browserFlags,
    },
    dialogs,
    serve: (request) =>
      serveStudio(request, {
        ...cloud,
        buildFolder: join(folders.application, 'studio-build'),
        loadFile: loadBuildFile,
      }),
    operations: studioOperations({
      userDataFolder: folders.userData,
      session,
      signIn,
      openWebLogin: () => openBrowser(`${studioOrigin}/login`),
      clearWindowCache: () => window.clearCache(),
    }),
    downloads: saveDownloads(dialogs, folders.downloads),
    handOff: browserHandoff({
      studioOrigin,
      openBrowser,
      loadStudioPage: (address) => window.show(address),
      readRedirect: getProviderRedirect(session.fetch),
      warn: (message, detail) =>
        void dialogs.tell({ title: 'Tembrel Studio', message, detail, isWarning: true }),
    }),
    closed: () => void quit(),
  })

  let finish!: () => void
  const ended = new Promise<void>((resolve) => (finish = resolve))
  let quitting: Promise<void> | null = null
  const quit = () => (quitting ??= end().finally(finish))

  async function end() {
    openDialogs.abort()
    // What is aborted still has to remove its files, but a hanging task must not keep the Studio open.
    await Promise.race([signIn.cancel(), wait(quitLimitMs, undefined, { ref: false })])
    await window.close()
    await run?.end()
  }

  try {
    await open(options.deepLink)
  } catch (failure) {
    await run.end()
    throw failure
  }
  return { quit, ended }
}
