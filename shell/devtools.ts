/*
 * Speaks the DevTools protocol with a browser over two pipes. A command sent on a session gets a
 * number and waits in a shared map until the answer with that number settles it. Incoming bytes
 * are cut into messages; those without a number are events, which go to the listeners of the page
 * they name, or else to those of the browser.
 */
import { EventEmitter } from 'node:events'
import type { Readable, Writable } from 'node:stream'
import type { ProtocolMapping } from 'devtools-protocol/types/protocol-mapping.js'

type Commands = ProtocolMapping.Commands
type Events = ProtocolMapping.Events

interface Message {
  id?: number
  sessionId?: string
  method?: string
  params?: unknown
  result?: unknown
  error?: { message: string }
}

/** One end of the protocol: the browser as a whole, or one page of it. */
export class DevToolsSession {
  /**
   * Zero lifts the limit above which Node warns of a leak, as many parts may listen to one event.
   */
  readonly #events = new EventEmitter().setMaxListeners(0)
  readonly #send: (method: string, params: unknown) => Promise<unknown>

  constructor(send: (method: string, params: unknown) => Promise<unknown>) {
    this.#send = send
  }

  send<M extends keyof Commands>(
    method: M,
    ...[params]: Commands[M]['paramsType']
  ): Promise<Commands[M]['returnType']> {
    return this.#send(method, params) as Promise<Commands[M]['returnType']>
  }

  on<E extends keyof Events>(event: E, listener: (...params: Events[E]) => void): void {
    this.#events.on(event, listener)
  }

  /**
   * Events aren't kept: one that arrives before its listener is added is lost.
   */
  receive(event: string, params: unknown): void {
    this.#events.emit(event, params)
  }
}

/** The DevTools protocol over a pair of pipes: JSON messages, each ended by a NUL. */
export class DevTools {
  readonly browser = new DevToolsSession((method, params) => this.#call(method, params))
  readonly #pages = new Map<string, DevToolsSession>()
  readonly #calls = new Map<
    number,
    { resolve: (result: unknown) => void; reject: (reason: string) => void }
  >()
  readonly #output: Writable
  /**
   * The pieces of a message whose closing NUL hasn't arrived yet.
   */
  #unfinished: Buffer[] = []
  #lastId = 0

  constructor(output: Writable, input: Readable) {
    this.#output = output
    // The browser closes its pipes when it ends; the calls still open are rejected below.
    output.on('error', () => {})
    // Without a listener, an `error` event would be thrown and end the host.
    input.on('error', () => {})
    input.on('data', (chunk: Buffer) => this.#read(chunk))
    input.on('close', () => {
      for (const call of this.#calls.values()) call.reject('The window has closed.')
      this.#calls.clear()
    })
  }

  /**
   * The same id must give the same session, or events would miss the listeners added to an earlier
   * one.
   */
  page(sessionId: string): DevToolsSession {
    const known = this.#pages.get(sessionId)
    if (known) return known
    const page = new DevToolsSession((method, params) => this.#call(method, params, sessionId))
    this.#pages.set(sessionId, page)
    return page
  }

  #call(method: string, params: unknown, sessionId?: string): Promise<unknown> {
    // Once the pipe is closed no answer can come, so the call fails at once instead of waiting.
    if (!this.#output.writable) return Promise.reject(new Error(`${method}: The window has closed.`))
    const id = ++this.#lastId
    return new Promise((resolve, reject) => {
      this.#calls.set(id, { resolve, reject: (reason) => reject(new Error(`${method}: ${reason}`)) })
      // For the browser itself `sessionId` is undefined, and `JSON.stringify` leaves it out.
      this.#output.write(`${JSON.stringify({ id, method, params, sessionId })}\0`)
    })
  }

  /**
   * A chunk can hold several messages or part of one. From `{"id":1}␀{"id"` the first is taken and
   * the last five bytes wait. Bytes are joined before they are decoded, so a character split
   * between chunks survives.
   */
  #read(chunk: Buffer): void {
    let rest = chunk
    for (let end = rest.indexOf(0); end >= 0; end = rest.indexOf(0)) {
      const message = Buffer.concat([...this.#unfinished, rest.subarray(0, end)]).toString()
      this.#unfinished = []
      rest = rest.subarray(end + 1)
      this.#take(JSON.parse(message) as Message)
    }
    if (rest.length > 0) this.#unfinished.push(rest)
  }

  #take({ id, sessionId, method, params, result, error }: Message): void {
    if (id !== undefined) {
      const call = this.#calls.get(id)
      // Each call is settled once; an answer to an unknown number is ignored.
      this.#calls.delete(id)
      if (error) call?.reject(error.message)
      else call?.resolve(result)
    } else if (method) {
      const session = sessionId ? this.page(sessionId) : this.browser
      session.receive(method, params)
    }
  }
}
