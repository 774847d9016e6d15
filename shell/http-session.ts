import { join } from 'node:path'
import { Agent, type Dispatcher, fetch, ProxyAgent, type RequestInit } from 'undici'
import { type Cookie, type CookieToSet, openCookieJar } from './cookie-jar'
import { proxyFor } from './proxy'
import { sendStreamed } from './streamed-request'

export interface SessionRequest extends Omit<RequestInit, 'headers' | 'dispatcher'> {
  headers?: Headers | Record<string, string>
}

export interface HttpSession {
  fetch(address: string, options?: SessionRequest): Promise<Response>
  /** "DIRECT", or the proxy that a request to this address takes. */
  resolveProxy(address: string): Promise<string>
  cookies: {
    get(filter: { url: string; name: string }): Promise<Cookie[]>
    set(cookie: CookieToSet): Promise<void>
  }
  clearStorageData(): Promise<void>
}

// An answer may take its time (a generated film) and a stream may be silent for long, so only the caller sets limits.
const patience = { headersTimeout: 0, bodyTimeout: 0 }

/** Requests of the host itself, with cookies that survive the run. Nothing is cached. */
export function openHttpSession(
  folder: string,
  environment: Record<string, string | undefined>,
): HttpSession {
  const jar = openCookieJar(join(folder, 'cookies.json'))
  const direct = new Agent(patience)
  const proxies = new Map<string, ProxyAgent>()

  function connectionTo(address: string): Dispatcher {
    const uri = proxyFor(address, environment)
    if (!uri) return direct
    const known = proxies.get(uri) ?? new ProxyAgent({ uri, ...patience })
    proxies.set(uri, known)
    return known
  }

  return {
    async fetch(address, { headers, ...options } = {}) {
      const sent = new Headers(headers)
      const cookies = options.credentials === 'include' ? jar.for(address) : []
      if (cookies.length > 0)
        sent.set('cookie', cookies.map(({ name, value }) => `${name}=${value}`).join('; '))

      const dispatcher = connectionTo(address)
      const { body, redirect } = options
      if (body instanceof ReadableStream && redirect === 'manual')
        return sendStreamed(address, { ...options, headers: sent, body, dispatcher })
      const response = await fetch(address, { ...options, headers: [...sent], dispatcher })
      return response as unknown as Response
    },

    async resolveProxy(address) {
      const proxy = proxyFor(address, environment)
      return proxy ? `PROXY ${new URL(proxy).host}` : 'DIRECT'
    },

    cookies: {
      get: async ({ url, name }) => jar.for(url).filter((cookie) => cookie.name === name),
      set: async (cookie) => jar.set(cookie),
    },

    clearStorageData: async () => jar.clear(),
  }
}
