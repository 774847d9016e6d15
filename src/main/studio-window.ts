import type { Dialogs } from '@/shell/dialogs'
import type { DownloadOptions } from '@/shell/downloads'
import type { ShellWindow, WindowPlatform } from '@/shell/browser-window'
import { openWindow } from '@/shell/window'
import { isStudioPageURL } from '@/src/studio-protocol/studio-pages'
import { answerCall, bridgeObjects, type HostOperations } from './host-operations'

const startPage = 'tembrel-studio://app/studio/universes'
const homePage = 'tembrel-studio://app/studio'

interface StudioWindowParts {
  platform: WindowPlatform
  dialogs: Dialogs
  /** Answers every request of the Studio's pages. */
  serve: (request: Request) => Promise<Response>
  operations: HostOperations
  downloads: DownloadOptions
  /** Takes an address that isn't the Studio's where it belongs. */
  handOff: (address: string) => Promise<void>
  closed: () => void
}

/** The one window of the Studio, open or not. */
export interface StudioWindow {
  /** Opens the window or brings it to the front, on this page if one is given. */
  show(address?: string): Promise<void>
  /** Forgets what the window keeps of the service's answers. */
  clearCache(): Promise<void>
  close(): Promise<void>
}

export function studioWindow(parts: StudioWindowParts): StudioWindow {
  const { operations, dialogs } = parts
  let current: Promise<ShellWindow> | null = null

  async function show(address?: string) {
    if (!current) {
      current = open(address ?? startPage)
      await current
      return
    }
    const window = await current
    if (address) await window.load(address)
    await window.focus()
  }

  async function open(address: string) {
    const window = await openWindow(
      {
        scheme: 'tembrel-studio',
        hosts: ['app'],
        address,
        size: { width: 1160, height: 820 },
        minimumSize: { width: 600, height: 550 },
        background: '#151618',
        serve: parts.serve,
        mayUseMicrophone: isStudioPageURL,
        navigation: { allows: isStudioPageURL, leave: (address) => void parts.handOff(address) },
        bridge: {
          objects: bridgeObjects(operations),
          answer: (call) => answerCall(operations, call),
          shortcuts: { 'mod+shift+h': () => void show(homePage) },
        },
        downloads: parts.downloads,
        crashed: () => void recover(),
      },
      parts.platform,
    )
    void window.closed.then(forget)
    return window
  }

  function forget() {
    current = null
    parts.closed()
  }

  async function recover() {
    const wantsReload = await dialogs.ask({
      title: 'Tembrel Studio',
      message: 'Tembrel Studio closed unexpectedly.',
      accept: 'Reload Studio',
      cancel: 'Close',
      isWarning: true,
    })
    // The person may have closed the window meanwhile.
    const window = await current
    await (wantsReload ? window?.reload() : window?.close())
  }

  return {
    show,
    async clearCache() {
      await (await current)?.clearCache()
    },
    async close() {
      await (await current)?.close()
    },
  }
}
