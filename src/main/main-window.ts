/*
 * Turns a `WindowContent` into the program's main window. `soleWindow` calls `open` when there is
 * no window yet and `closed` once it has gone. `open` hands the content's page, operations and
 * messages to the shell, and `recover` answers a crash by reloading or closing that same window.
 */
import type { WindowPlatform } from '@/shell/browser-window'
import type { Dialogs } from '@/shell/dialogs'
import type { DownloadOptions } from '@/shell/downloads'
import { openWindow } from '@/shell/window'
import { answerCall, bridgeObjects } from './host-operations'
import { type SoleWindow, soleWindow } from './sole-window'
import type { WindowContent } from './window-content'

interface MainWindowParts {
  platform: WindowPlatform
  dialogs: Dialogs
  /** Asked once the window opens, since the content works with the window. */
  content: () => WindowContent
  downloads: DownloadOptions
  closed: () => void
}

export function mainWindow({ platform, dialogs, content, downloads, closed }: MainWindowParts): SoleWindow {
  const window = soleWindow(open, closed)

  function open(address?: string) {
    // Asked at each opening, not when `mainWindow` is called: the desktop creates the window first
    // and the content, which needs it, later.
    const { operations, isOwnPage, ...shown } = content()
    return openWindow(
      {
        scheme: 'tembrel-studio',
        hosts: [shown.host],
        address: address ?? shown.startPage,
        size: { width: 1160, height: 820 },
        minimumSize: { width: 600, height: 550 },
        background: '#151618',
        serve: shown.serve,
        // Both must hold: a content that declines the microphone does so for its own pages too.
        mayUseMicrophone: (page) => shown.mayUseMicrophone && isOwnPage(page),
        navigation: { allows: isOwnPage, leave: (outside) => void shown.handOff(outside) },
        bridge: {
          objects: bridgeObjects([...Object.keys(operations), ...shown.messages]),
          answer: (call) => answerCall(operations, isOwnPage, call),
          shortcuts: shown.shortcuts,
        },
        downloads,
        crashed: () => void recover(),
      },
      platform,
    )
  }

  async function recover() {
    // Declining closes the window, which also runs `closed` and so may quit the program.
    const wantsReload = await dialogs.ask({
      title: 'Tembrel Studio',
      message: 'Tembrel Studio closed unexpectedly.',
      accept: 'Reload Studio',
      cancel: 'Close',
      isWarning: true,
    })
    // The person may have closed the window meanwhile.
    await (wantsReload ? window.opened?.reload() : window.close())
  }

  return window
}
