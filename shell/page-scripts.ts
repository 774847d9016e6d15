/**
 * Two scripts that every new document runs before its own. They are sent to the window as text, so they
 * see nothing of this file but their arguments.
 */

/** What the page asks the host through the bridge. */
export interface PageCall {
  id: number
  method: string
  argument?: unknown
}

/** What the watching script tells the host. */
export type PageReport =
  | ({ kind: 'call' } & PageCall)
  | { kind: 'open'; address: string }
  | { kind: 'shortcut'; keys: string }
  | { kind: 'resize' }

/** What the host tells the bridge. */
export type BridgeMessage =
  | { id: number; value?: unknown }
  | { id: number; error: string }
  | { event: string; value: unknown }

export interface WatchOptions {
  /** The name of the events between the two scripts; unknown to the page. */
  channel: string
  /** The function through which the host is reached. */
  binding: string
  /** Key combinations that the host answers, and those that would open parts of a browser. */
  shortcuts: string[]
  browserShortcuts: string[]
}

/** Runs in a world of its own, which the page can't reach, and holds the only way to the host. */
export function watchPage({ channel, binding, shortcuts, browserShortcuts }: WatchOptions): void {
  const world = globalThis as unknown as Record<string, unknown>
  const send = world[binding] as ((text: string) => void) | undefined
  delete world[binding]
  if (self !== top || !send) return
  const report = (message: PageReport) => send(JSON.stringify(message))

  document.addEventListener(`${channel}-call`, (event) => {
    const call = JSON.parse((event as CustomEvent<string>).detail) as PageCall
    report({ kind: 'call', id: call.id, method: call.method, argument: call.argument })
  })

  /** The page decides first: what it has handled itself is none of the host's business. */
  // oxlint-disable-next-line unicorn/consistent-function-scoping -- the page gets nothing from outside
  function afterPage(type: string, decide: (event: Event) => void) {
    const last = (event: Event) => {
      if (event.isTrusted && !event.defaultPrevented) decide(event)
    }
    const queue = () => {
      removeEventListener(type, last)
      addEventListener(type, last)
    }
    addEventListener(type, queue, true)
  }

  // The page itself stays on the web: anything else would show a bare file or start another program.
  navigation.addEventListener('navigate', (event) => {
    const address = event.destination.url
    if (!event.cancelable || event.downloadRequest !== null || /^https?:/.test(address)) return
    event.preventDefault()
    report({ kind: 'open', address })
  })

  // Clicks that ask for a tab or a window.
  const openBeside = (event: Event) => {
    const { button, ctrlKey, metaKey, shiftKey } = event as MouseEvent
    const link = event.composedPath().find((node) => node instanceof HTMLAnchorElement)
    if (!link?.href || !(button === 1 || ctrlKey || metaKey || shiftKey)) return
    event.preventDefault()
    report({ kind: 'open', address: link.href })
  }
  afterPage('click', openBeside)
  afterPage('auxclick', openBeside)

  // The browser's own menu offers tabs, a search and its inspector; in text fields it offers the spelling.
  afterPage('contextmenu', (event) => {
    const [target] = event.composedPath()
    if (target instanceof Element && target.closest('input,textarea,[contenteditable]')) return
    event.preventDefault()
  })

  afterPage('keydown', (event) => {
    const { ctrlKey, metaKey, shiftKey, altKey, key } = event as KeyboardEvent
    // Control with Alt writes characters on many keyboards.
    if (altKey) return
    const keys = `${ctrlKey || metaKey ? 'mod+' : ''}${shiftKey ? 'shift+' : ''}${key.toLowerCase()}`
    if (shortcuts.includes(keys)) report({ kind: 'shortcut', keys })
    else if (!browserShortcuts.includes(keys)) return
    event.preventDefault()
  })

  let settling = 0
  addEventListener('resize', () => {
    clearTimeout(settling)
    settling = window.setTimeout(() => report({ kind: 'resize' }), 150)
  })
}

/**
 * Runs in the page's world and gives it objects whose methods are answered by the host. A method named
 * `on…` takes a callback for the host's messages and returns a function that ends them.
 */
export function offerBridge(channel: string, objects: Record<string, string[]>): void {
  if (self !== top) return
  // The page may replace these later; the bridge keeps the real ones.
  const { parse, stringify } = JSON
  const dispatch = document.dispatchEvent.bind(document)
  const calls = new Map<number, { resolve: (value: unknown) => void; reject: (error: Error) => void }>()
  const listeners = new Map<string, Set<(value: unknown) => void>>()
  let lastId = 0

  document.addEventListener(`${channel}-answer`, (event) => {
    const message = parse((event as CustomEvent<string>).detail) as BridgeMessage
    if ('event' in message) {
      for (const listener of listeners.get(message.event) ?? []) listener(message.value)
      return
    }
    const call = calls.get(message.id)
    calls.delete(message.id)
    if ('error' in message) call?.reject(new Error(message.error))
    else call?.resolve(message.value)
  })

  const ask = (method: string) => (argument: unknown) =>
    new Promise((resolve, reject) => {
      const id = ++lastId
      calls.set(id, { resolve, reject })
      dispatch(new CustomEvent(`${channel}-call`, { detail: stringify({ id, method, argument }) }))
    })

  const subscribe = (event: string) => (listener: (value: unknown) => void) => {
    const all = listeners.get(event) ?? new Set()
    listeners.set(event, all.add(listener))
    return () => {
      all.delete(listener)
    }
  }

  for (const [object, methods] of Object.entries(objects)) {
    const members = methods.map((name) => {
      const method = `${object}.${name}`
      return [name, name.startsWith('on') ? subscribe(method) : ask(method)]
    })
    Object.defineProperty(window, object, {
      value: Object.freeze(Object.fromEntries(members)),
      enumerable: true,
    })
  }
}

/** Runs in the page's world. */
export function fireAndWait(name: string): Promise<unknown> {
  const work: unknown[] = []
  dispatchEvent(Object.assign(new Event(name), { waitUntil: (task: unknown) => work.push(task) }))
  return Promise.allSettled(work).then(() => true)
}

/** Runs in the page's world. Pages with unsaved work object, as they do when their window is closed. */
export function isReadyToClose(): boolean {
  return dispatchEvent(new Event('beforeunload', { cancelable: true }))
}

/** The text of a function with its arguments. Compilers may wrap inner functions in `__name`, which no page has. */
export function asScript<A extends unknown[]>(script: (...args: A) => void, ...args: A): string {
  return `{ const __name = (value) => value; (${script.toString()})(...${JSON.stringify(args)}) }`
}
