/**
 * The session that holds the signed-in user's cookie. The shell provides it; host areas take it,
 * or just one of its functions, as an argument.
 */
export interface CloudSession {
  /** Adds the session's cookies when `credentials` is "include", and follows the system's proxy settings. */
  fetch: CloudFetch
  /** "DIRECT", or the proxy that a request to this address would take. */
  resolveProxy(address: string): Promise<string>
  cookies: {
    /** The cookies that a request to `url` would carry, of this name. */
    get(filter: { url: string; name: string }): Promise<StoredCookie[]>
    set(cookie: NewCookie): Promise<void>
  }
  /** Forgets everything the session stores: cookies and cached answers. */
  clearStorageData(): Promise<void>
}

export type CloudFetch = (address: string, options?: CloudRequest) => Promise<Response>

export interface CloudRequest {
  method?: string
  headers?: Headers | Record<string, string>
  body?: ReadableStream<Uint8Array> | Uint8Array | string | null
  /** Needed by streamed bodies. */
  duplex?: 'half'
  credentials?: 'include' | 'omit'
  redirect?: 'manual' | 'error'
  cache?: 'no-store' | 'default'
  signal?: AbortSignal | null
}

export interface StoredCookie {
  name: string
  value: string
  domain: string
  hostOnly: boolean
  secure: boolean
  httpOnly: boolean
}

export interface NewCookie {
  url: string
  name: string
  value: string
  httpOnly: boolean
  secure: boolean
  sameSite: 'lax' | 'strict' | 'none'
  path: string
  /** Seconds since the epoch. */
  expirationDate: number
}
