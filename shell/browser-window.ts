import { join } from 'node:path'
import { type BridgeOptions, installBridge } from './bridge'
import { startBrowser } from './browser-process'
import { chromiumFlags, type Size, type WindowStart } from './chromium'
import { type DownloadOptions, takeDownloads } from './downloads'
import { guardNavigation, type NavigationRules } from './navigation-guard'
import { asScript, fireAndWait, isReadyToClose } from './page-scripts'
import { grantPermissions, type Permission } from './permissions'
import { bringToFront, keepMinimumSize, setBackground } from './window-frame'
import { createWindowProfile, removeWindowProfile } from './window-profile'

/** What every window has, wherever its pages come from. All addresses are those that the host uses. */
export interface WindowOptions {
  size: Size
  minimumSize: Size
  /** What is seen where a page paints nothing, as "#rrggbb". */
  background: string
  navigation: NavigationRules
  bridge: BridgeOptions
  downloads: DownloadOptions
  /** The window shows another address, by a new page or within the same one. */
  moved?: (address: string) => void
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

/** The site that a window shows, and by which names. */
export interface WindowSite {
  /** Where the browser starts, in its own words. */
  firstAddress: string
  /** Where the site is found when no name server knows it. */
  route?: WindowStart['route']
  origins: string[]
  permissions: Permission[]
  cookies: WindowCookie[]
  toHostAddress: (address: string) => string
  toWindowAddress: (address: string) => string
}

export interface WindowCookie {
  /** The origin that it belongs to. */
  url: string
  name: string
  value: string
  secure: boolean
  httpOnly: boolean
  sameSite: 'Strict' | 'Lax' | 'None'
}

export interface ShellWindow {
  /** What the window shows now. */
  readonly address: string
  load(address: string): Promise<void>
  reload(): Promise<void>
  /** Brings the window before those of other programs. */
  focus(): Promise<void>
  /** Calls the listeners that the page gave to `object.on…`. */
  emit(event: string, value: unknown): void
  setCookies(cookies: WindowCookie[]): Promise<void>
  /** Fires this event in the page, and waits for all that a listener gives to its `waitUntil`. */
  announce(event: string): Promise<void>
  /** False when closing the window would lose what somebody has made in it. */
  isReadyToClose(): Promise<boolean>
  /** Forgets the answers that were kept so as not to ask again. */
  clearCache(): Promise<void>
  close(): Promise<void>
  /** Settles when the window has been closed, by anybody, and has left nothing behind. */
  closed: Promise<void>
}

/** Opens a window that is guarded before any page of its site has run. */
export async function openBrowserWindow(
  site: WindowSite,
  options: WindowOptions,
  platform: WindowPlatform,
): Promise<ShellWindow> {
  const { navigation } = options
  const { toHostAddress, toWindowAddress } = site
  const profileFolder = await createWindowProfile(platform.folder)
  const cleanUp = () => removeWindowProfile(profileFolder)

  const load = async (address: string) => {
    await page.send('Page.navigate', { url: toWindowAddress(address) })
  }
  /** What a page wants to open beside itself opens in its place, or outside. */
  const openBeside = (windowAddress: string) => {
    const address = toHostAddress(windowAddress)
    if (navigation.allows(address)) void load(address)
    else navigation.leave(address)
  }

  const flags = chromiumFlags({
    address: site.firstAddress,
    size: options.size,
    profileFolder,
    isHeadless: platform.isHeadless,
    route: site.route,
  })
  const program = await startBrowser(
    platform.chromium,
    [...flags, ...platform.extraFlags],
    // What is written down of a crash holds the page's memory, so it goes when the window does.
    { ...platform.environment, BREAKPAD_DUMP_LOCATION: join(profileFolder, 'crashes') },
    openBeside,
  ).catch(async (failure: unknown) => {
    await cleanUp()
    throw failure
  })
  const { browser, page, pageId } = program
  const closed = program.ended.then(cleanUp)

  let shown = toHostAddress(site.firstAddress)
  const move = (windowAddress: string) => {
    shown = toHostAddress(windowAddress)
    options.moved?.(shown)
  }
  page.on('Page.frameNavigated', ({ frame }) => {
    if (frame.id === pageId) move(frame.url + (frame.urlFragment ?? ''))
  })
  page.on('Page.navigatedWithinDocument', ({ frameId, url }) => {
    if (frameId === pageId) move(url)
  })
  page.on('Inspector.targetCrashed', options.crashed)
  page.on('Page.windowOpen', ({ url }) => openBeside(url))
  const setCookies = (cookies: WindowCookie[]) => browser.send('Storage.setCookies', { cookies })

  guardNavigation(program, site.origins.map(toHostAddress), toHostAddress, navigation)
  const [bridge] = await Promise.all([
    installBridge(
      page,
      {
        ...options.bridge,
        answer: (call) => options.bridge.answer({ ...call, address: toHostAddress(call.address) }),
      },
      { open: openBeside, resize: () => void keepMinimumSize(browser, pageId, options.minimumSize) },
    ),
    takeDownloads(
      browser,
      { mainFrameId: pageId, folder: join(profileFolder, 'incoming') },
      options.downloads,
    ),
    grantPermissions(browser, site),
    setCookies(site.cookies),
    setBackground(page, options.background),
    page.send('Page.enable'),
    page.send('Inspector.enable'),
  ])

  return {
    get address() {
      return shown
    },
    load,
    reload: () => page.send('Page.reload'),
    focus: () => bringToFront(browser, page, pageId),
    emit: bridge.emit,
    setCookies,
    async announce(event) {
      const expression = asScript(fireAndWait, event)
      // A page that has been left or has crashed has nothing to wait for.
      await page.send('Runtime.evaluate', { expression, awaitPromise: true }).catch(() => {})
    },
    async isReadyToClose() {
      const expression = asScript(isReadyToClose)
      const answer = await page.send('Runtime.evaluate', { expression }).catch(() => null)
      return answer?.result.value !== false
    },
    clearCache: () => page.send('Network.clearBrowserCache'),
    async close() {
      await program.end()
      await closed
    },
    closed,
  }
}
