import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { WebSocket } from 'undici'
import { chromiumFlags, findChromium } from '@/shell/chromium'

/** An ordinary browser, set up like the window but for the host behind it. */
export function startBrowser(address: string, profileFolder: string): ChildProcess {
  const size = { width: 1160, height: 820 }
  const flags = chromiumFlags({ address, size, profileFolder, isHeadless: true })
  const openFlags = flags.map((flag) => flag.replace('debugging-pipe', 'debugging-port=0'))
  return spawn(findChromium(process.platform, process.env.PATH), openFlags, { stdio: 'ignore' })
}

export interface ConnectedPage {
  <Value>(script: (argument: string) => Value | Promise<Value>, argument?: string): Promise<Value>
  /** Gives the page a file as people do, in the field `window.chosen`. */
  chooseFile(path: string): Promise<void>
  /** How many nodes the browser holds, shown or not. */
  countNodes(): Promise<number>
  /** Seconds for which the page has worked since it was opened. */
  workTime(): Promise<number>
}

/** Runs scripts in a window's page, and nothing besides: tools for tests watch every request, which costs time. */
export async function connectToPage(windows: string, name?: string): Promise<ConnectedPage> {
  let page: { webSocketDebuggerUrl: string } | undefined
  while (!page) {
    await wait(20)
    try {
      const window = name ?? readdirSync(windows)[0] ?? ''
      const [port = ''] = readFileSync(join(windows, window, 'DevToolsActivePort'), 'utf8').split('\n')
      const targets = (await (await fetch(`http://127.0.0.1:${port}/json/list`)).json()) as {
        type: string
        webSocketDebuggerUrl: string
      }[]
      page = targets.find(({ type }) => type === 'page')
    } catch {
      // The window is still opening.
    }
  }
  const socket = new WebSocket(page.webSocketDebuggerUrl)
  await once(socket, 'open')
  const ask = async (method: string, params: object) => {
    socket.send(JSON.stringify({ id: 1, method, params }))
    const [{ data }] = (await once(socket, 'message')) as [{ data: string }]
    return (JSON.parse(data) as { result?: Evaluated }).result
  }
  const run = async (script: (argument: string) => unknown, argument = '') => {
    const expression = `{ const __name = (value) => value; (${script.toString()})(${JSON.stringify(argument)}) }`
    for (;;) {
      const answer = await ask('Runtime.evaluate', { expression, awaitPromise: true, returnByValue: true })
      if (answer?.exceptionDetails) throw new Error(JSON.stringify(answer.exceptionDetails))
      // Without an answer the first page was just making way for the next.
      if (answer) return answer.result.value
    }
  }
  const metric = async (wanted: string) => {
    // What other programs do on this machine doesn't count.
    await ask('Performance.enable', { timeDomain: 'threadTicks' })
    const answer = await ask('Performance.getMetrics', {})
    return answer?.metrics.find(({ name }) => name === wanted)?.value ?? 0
  }
  return Object.assign(run, {
    async chooseFile(path: string) {
      await run(makeFileField)
      const field = await ask('Runtime.evaluate', { expression: 'chosen' })
      await ask('DOM.setFileInputFiles', { files: [path], objectId: field?.result.objectId })
    },
    async countNodes() {
      // What finalizers let go of is collected the second time.
      for (let time = 0; time < 2; time++) await ask('HeapProfiler.collectGarbage', {})
      return metric('Nodes')
    },
    workTime: () => metric('TaskDuration'),
  })
}

interface Evaluated {
  metrics: { name: string; value: number }[]
  result: { value: never; objectId?: string }
  exceptionDetails?: object
}

function makeFileField() {
  const field = document.createElement('input')
  field.type = 'file'
  Object.assign(window, { chosen: field })
}
