import { join } from 'node:path'
import { type BridgeOptions, installBridge } from './bridge'
import { startBrowser } from './browser-process'
import { chromiumFlags, type Size } from './chromium'
import { type DownloadOptions, takeDownloads } from './downloads'
import { guardNavigation, type NavigationRules } from './navigation-guard'
import { runCookie } from './origin-gate'
import { grantPermissions, pageHeaders } from './permissions'
import { toHostAddress, toWindowAddress, windowHost } from './private-address'
import { openPrivateOrigin } from './private-origin'
import { bringToFront, keepMinimumSize, setBackground } from './window-frame'
import { createWindowProfile, removeWindowProfile } from './window-profile'

/** All addresses are those of the private scheme. */
export interface WindowOptions {
  scheme: string
  /** The hosts of the scheme that have pages. */
  hosts: string[]
  /** The first page. */
  address: string
  size: Size
  minimumSize: Size
  /** What is seen where a page paints nothing, as "#rrggbb". */
  background: string
  /** Answers every request for the private scheme. */
  serve: (request: Request) => Promise<Response>
  mayUseMicrophone: (address: string) => boolean
  navigation: NavigationRules
  bridge: BridgeOptions
  downloads: DownloadOptions
  /** The page's process has ended. The window is still there, and can reload. */
  crashed: () => void
}

export interface WindowPlatform {
  chromium: string
  environment: NodeJS.ProcessEnv
  /** Each window gets a private folder in here for as long as it is open. */
  folder: string
  isHeadless: boolean
  extraFlags: string[]
}

export interface ShellWindow {
  load(address: string): Promise<void>
  reload(): Promise<void>
  /** Brings the window before those of other programs. */
  focus(): Promise<void>
  /** Calls the listeners that the page gave to `object.on…`. */
  emit(event: string, value: unknown): void
  /** Forgets the answers that were kept so as not to ask again. */
  clearCache(): Promise<void>
  close(): Promise<void>
  /** Settles when the window has been closed, by anybody, and has left nothing behind. */
  closed: Promise<void>
}

export async function openWindow(options: WindowOptions, platform: WindowPlatform): Promise<ShellWindow> {
  const { scheme, navigation } = options
  const origins = options.hosts.map((host) => `https://${windowHost(scheme, host)}`)
  const toHost = (address: string) => toHostAddress(scheme, address)

  const [profileFolder, server] = await Promise.all([
    createWindowProfile(platform.folder),
    openPrivateOrigin({
      scheme,
      hosts: options.hosts,
      serve: options.serve,
      pageHeaders: (address) => pageHeaders(options.mayUseMicrophone(address)),
    }),
  ])
  async function cleanUp() {
    server.close()
    await removeWindowProfile(profileFolder)
  }

  const load = async (address: string) => {
    await page.send('Page.navigate', { url: toWindowAddress(scheme, address) })
  }
  /** What a page wants to open beside itself opens in its place, or outside. */
  const openBeside = (windowAddress: string) => {
    const address = toHost(windowAddress)
    if (navigation.allows(address)) void load(address)
    else navigation.leave(address)
  }

  const flags = chromiumFlags({
    address: toWindowAddress(scheme, options.address),
    size: options.size,
    profileFolder,
    isHeadless: platform.isHeadless,
    origin: { hosts: windowHost(scheme, '*'), port: server.port, fingerprint: server.fingerprint },
  })
  const program = await startBrowser(
    platform.chromium,
    [...flags, ...platform.extraFlags],
    platform.environment,
    openBeside,
  ).catch(async (failure: unknown) => {
    await cleanUp()
    throw failure
  })
  const { browser, page, pageId, browserContextId } = program

  page.on('Inspector.targetCrashed', options.crashed)
  page.on('Page.windowOpen', ({ url }) => openBeside(url))
  const [bridge] = await Promise.all([
    installBridge(
      page,
      {
        ...options.bridge,
        answer: (call) => options.bridge.answer({ ...call, address: toHost(call.address) }),
      },
      { open: openBeside, resize: () => void keepMinimumSize(browser, pageId, options.minimumSize) },
    ),
    guardNavigation(page, pageId, scheme, toHost, navigation),
    takeDownloads(
      browser,
      { browserContextId, mainFrameId: pageId, folder: join(profileFolder, 'incoming') },
      options.downloads,
    ),
    grantPermissions(browser, browserContextId, origins),
    browser.send('Storage.setCookies', {
      browserContextId,
      cookies: origins.map((origin) => ({
        name: runCookie,
        value: server.secret,
        url: `${origin}/`,
        path: '/',
        secure: true,
        httpOnly: true,
        sameSite: 'Strict' as const,
      })),
    }),
    setBackground(page, options.background),
    page.send('Page.enable'),
    page.send('Inspector.enable'),
  ])
  const closed = program.ended.then(cleanUp)
  server.admit()

  return {
    load,
    reload: () => page.send('Page.reload'),
    focus: () => bringToFront(browser, page, pageId),
    emit: bridge.emit,
    clearCache: () => page.send('Network.clearBrowserCache'),
    async close() {
      await program.end()
      await closed
    },
    closed,
  }
}
