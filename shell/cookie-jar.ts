import { mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'

export interface Cookie {
  name: string
  value: string
  domain: string
  /** No cookie here reaches other hosts of its domain. */
  hostOnly: true
  path: string
  secure: boolean
  httpOnly: boolean
  sameSite: 'lax' | 'strict' | 'none'
  /** Seconds since the epoch. */
  expirationDate: number
}

export interface CookieToSet extends Omit<Cookie, 'domain' | 'hostOnly'> {
  url: string
}

export interface CookieJar {
  /** The cookies that a request to `url` carries. */
  for(url: string): Cookie[]
  set(cookie: CookieToSet): void
  clear(): void
}

/** Cookies of one session in a file that only its owner can read. */
export function openCookieJar(file: string): CookieJar {
  let cookies = readCookies(file)

  function keep(changed: Cookie[]) {
    mkdirSync(dirname(file), { recursive: true, mode: 0o700 })
    // A crash while writing leaves the old file whole.
    const unfinished = `${file}.tmp`
    rmSync(unfinished, { force: true })
    writeFileSync(unfinished, JSON.stringify(changed), { mode: 0o600 })
    renameSync(unfinished, file)
    cookies = changed
  }

  return {
    for: (url) => cookies.filter((cookie) => belongsTo(cookie, new URL(url), Date.now() / 1000)),

    set({ url, ...cookie }) {
      const domain = new URL(url).hostname
      const others = cookies.filter(
        (old) => old.name !== cookie.name || old.domain !== domain || old.path !== cookie.path,
      )
      keep([...others, { ...cookie, domain, hostOnly: true }])
    },

    clear() {
      rmSync(file, { force: true })
      cookies = []
    },
  }
}

export function belongsTo(cookie: Cookie, url: URL, now: number): boolean {
  const path = cookie.path.endsWith('/') ? cookie.path : `${cookie.path}/`
  return (
    url.hostname === cookie.domain &&
    `${url.pathname}/`.startsWith(path) &&
    (!cookie.secure || url.protocol === 'https:') &&
    cookie.expirationDate > now
  )
}

function readCookies(file: string): Cookie[] {
  try {
    const stored: unknown = JSON.parse(readFileSync(file, 'utf8'))
    return Array.isArray(stored) ? (stored as Cookie[]) : []
  } catch {
    return []
  }
}
