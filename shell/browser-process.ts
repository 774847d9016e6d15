import { spawn } from 'node:child_process'
import type { Readable, Writable } from 'node:stream'
import { DevTools, type DevToolsSession } from './devtools'

export interface BrowserProcess {
  browser: DevToolsSession
  page: DevToolsSession
  /** Also the id of the page's main frame. */
  pageId: string
  /** Settles when the program has ended. */
  ended: Promise<void>
  end: () => Promise<void>
}

const endLimitMs = 4000

/**
 * Starts a browser that shows one page. `refusedPage` is told the address of any further page that somehow
 * came to be: it is closed at once.
 */
export async function startBrowser(
  program: string,
  flags: string[],
  environment: NodeJS.ProcessEnv,
  refusedPage: (address: string) => void,
): Promise<BrowserProcess> {
  const child = spawn(program, flags, {
    env: environment,
    // The protocol runs over the two last pipes. When this program ends in any way, they close, and the browser with them.
    stdio: ['ignore', 'ignore', 'pipe', 'pipe', 'pipe'],
    // A Ctrl+C in the terminal is for the host, which then closes its windows.
    detached: true,
  })
  let lastWords = ''
  child.stderr?.on('data', (text: Buffer) => (lastWords = (lastWords + String(text)).slice(-2000)))

  const devTools = new DevTools(child.stdio[3] as Writable, child.stdio[4] as Readable)
  const { browser } = devTools
  const ended = new Promise<void>((resolve) => {
    child.once('exit', () => resolve())
    child.once('error', () => resolve())
  })

  async function end() {
    browser.send('Browser.close').catch(() => {})
    const timer = setTimeout(() => child.kill('SIGKILL'), endLimitMs)
    await ended
    clearTimeout(timer)
  }

  const first = new Promise<Omit<BrowserProcess, 'browser' | 'ended' | 'end'>>((resolve, reject) => {
    let pageId: string | undefined
    browser.on('Target.attachedToTarget', ({ sessionId, targetInfo }) => {
      const page = devTools.page(sessionId)
      if (pageId === undefined) {
        pageId = targetInfo.targetId
        resolve({ page, pageId })
      } else {
        refusedPage(targetInfo.url)
        browser.send('Target.closeTarget', { targetId: targetInfo.targetId }).catch(() => {})
      }
      // A page that waits would also hold the one that opened it.
      page.send('Runtime.runIfWaitingForDebugger').catch(() => {})
    })
    browser.on('Target.detachedFromTarget', ({ targetId }) => {
      if (targetId === pageId) void end()
    })
    // Its last words arrive after it has ended.
    child.once('close', () => reject(new Error(`The window could not be opened.\n${lastWords}`.trim())))
  })
  browser
    .send('Target.setAutoAttach', {
      autoAttach: true,
      waitForDebuggerOnStart: true,
      flatten: true,
      filter: [{ type: 'page' }, { exclude: true }],
    })
    // A program that has ended already says why through `first`.
    .catch(() => {})
  return { browser, ...(await first), ended, end }
}
