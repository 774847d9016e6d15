import { randomBytes } from 'node:crypto'
import type { DevToolsSession } from './devtools'
import { asScript, type BridgeMessage, offerBridge, type PageReport, watchPage } from './page-scripts'

export interface BridgeCall {
  /** The object and its method, as in "printer.print". */
  method: string
  argument: unknown
  /** What the calling page's address is at this moment. */
  address: string
}

export interface BridgeOptions {
  /** Objects that every page gets, with the names of their methods. */
  objects: Record<string, string[]>
  /** Answers a call of the main frame. A failure reaches the page with its sentence. */
  answer: (call: BridgeCall) => Promise<unknown>
  /** Key combinations such as "mod+shift+h", where "mod" is Control or Command. */
  shortcuts: Record<string, () => void>
}

export interface Bridge {
  /** Calls the listeners that the page gave to `object.on…`. */
  emit: (event: string, value: unknown) => void
}

interface PageEvents {
  open: (address: string) => void
  resize: () => void
}

const world = 'host'
const binding = 'tellHost'

/** Combinations that would open parts of a browser. */
const browserShortcuts = [
  ...['t', 'n', 'o', 's', 'p', 'u', 'h', 'j', 'd', 'g', 'k', 'l', 'e'].map((key) => `mod+${key}`),
  ...['t', 'n', 'i', 'j', 'c', 'b', 'o', 'm', 'a', 'delete'].map((key) => `mod+shift+${key}`),
  'shift+escape',
  'f1',
  'f12',
]

/** Gives pages their way to the host, and the host its view of what pages try. */
export async function installBridge(
  page: DevToolsSession,
  { objects, answer, shortcuts }: BridgeOptions,
  events: PageEvents,
): Promise<Bridge> {
  const channel = randomBytes(12).toString('hex')
  let logged = 0

  /** Without a context the message goes to the page that is shown now. */
  async function tellPage(message: BridgeMessage, contextId?: number) {
    const detail = JSON.stringify(JSON.stringify(message))
    const expression = `document.dispatchEvent(new CustomEvent('${channel}-answer', { detail: ${detail} }))`
    // A page that has been left takes no answer.
    await page.send('Runtime.evaluate', { expression, contextId }).catch(() => {})
  }

  async function takeCall(contextId: number, { id, method, argument }: PageReport & { kind: 'call' }) {
    try {
      const address = await addressOfMainFrame(page, contextId)
      await tellPage({ id, value: await answer({ method, argument, address }) }, contextId)
    } catch (failure) {
      await tellPage({ id, error: failure instanceof Error ? failure.message : String(failure) }, contextId)
    }
  }

  page.on('Runtime.bindingCalled', ({ name, payload, executionContextId }) => {
    if (name !== binding) return
    const report = JSON.parse(payload) as PageReport
    if (report.kind === 'call') void takeCall(executionContextId, report)
    if (report.kind === 'open') events.open(report.address)
    if (report.kind === 'resize') events.resize()
    if (report.kind === 'shortcut') shortcuts[report.keys]?.()
  })
  // The protocol keeps everything that pages log, for an inspector that nobody opens.
  page.on('Runtime.consoleAPICalled', () => {
    logged += 1
    if (logged % 100 === 0) page.send('Runtime.discardConsoleEntries').catch(() => {})
  })

  const watch = { channel, binding, browserShortcuts, shortcuts: Object.keys(shortcuts) }
  await Promise.all([
    page.send('Runtime.enable'),
    page.send('Runtime.addBinding', { name: binding, executionContextName: world }),
    page.send('Page.addScriptToEvaluateOnNewDocument', {
      source: asScript(watchPage, watch),
      worldName: world,
    }),
    page.send('Page.addScriptToEvaluateOnNewDocument', { source: asScript(offerBridge, channel, objects) }),
  ])

  return {
    emit: (event, value) => void tellPage({ event, value }),
  }
}

/** Asked in the world that the page can't reach, so the page can't answer for itself. */
async function addressOfMainFrame(page: DevToolsSession, contextId: number): Promise<string> {
  const { result } = await page.send('Runtime.evaluate', {
    contextId,
    expression: 'self === top ? location.href : ""',
  })
  return String(result.value)
}
