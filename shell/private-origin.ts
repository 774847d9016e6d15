import { randomBytes } from 'node:crypto'
import http2 from 'node:http2'
import type { AddressInfo } from 'node:net'
import { createCertificate } from './certificate'
import { answerStream, requestOf } from './http2-exchange'
import { entryOf } from './origin-gate'
import { toHostAddress, windowHost } from './private-address'

export interface PrivateOriginOptions {
  scheme: string
  hosts: string[]
  /** Answers a request for `scheme://host/…`. */
  serve: (request: Request) => Promise<Response>
  /** Headers that every page gets, by its address. */
  pageHeaders: (address: string) => Record<string, string>
}

export interface PrivateOrigin {
  port: number
  /** The value of the cookie by which the window shows who it is. */
  secret: string
  fingerprint: string
  /** Lets the window have its first page, once it carries the cookie. */
  admit: () => void
  close: () => void
}

/**
 * Serves the pages of a private scheme to the window, over HTTP/2 on loopback: plain http would stop at
 * six open connections, and event streams fill those quickly.
 */
export async function openPrivateOrigin(options: PrivateOriginOptions): Promise<PrivateOrigin> {
  const { key, cert, fingerprint } = createCertificate(windowHost(options.scheme, '*'))
  const secret = randomBytes(32).toString('base64url')
  let admit!: () => void
  const admitted = new Promise<void>((resolve) => (admit = resolve))
  const hosts = new Set(options.hosts.map((host) => windowHost(options.scheme, host)))

  const server = http2.createSecureServer({
    key,
    cert,
    allowHTTP1: false,
    // In MB. Beyond it new requests are refused; a page of many pictures soon has more than the usual 10 on the way.
    maxSessionMemory: 1000,
    settings: { maxConcurrentStreams: 1000, initialWindowSize: 4 * 2 ** 20 },
  })
  const connections = new Set<http2.ServerHttp2Session>()
  server.on('session', (connection) => {
    connections.add(connection)
    connection.setLocalWindowSize(16 * 2 ** 20)
    connection.on('close', () => connections.delete(connection))
  })

  server.on('stream', async (stream, headers) => {
    // A page that leaves resets its streams; there is nobody to tell.
    stream.on('error', () => {})
    const entry = entryOf(headers, hosts, secret)
    if (entry === 'refuse') {
      stream.respond({ ':status': 403 }, { endStream: true })
      return
    }
    if (entry === 'hold') {
      await admitted
      if (stream.destroyed) return
      stream.respond(
        { ':status': 303, location: headers[':path'], 'cache-control': 'no-store' },
        { endStream: true },
      )
      return
    }
    const address = toHostAddress(options.scheme, `https://${headers[':authority']}${headers[':path']}`)
    const isPage = headers['sec-fetch-dest'] === 'document'
    const request = requestOf(stream, headers, address)
    await answerStream(stream, () => options.serve(request), isPage ? options.pageHeaders(address) : {})
  })

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject)
    server.listen(0, '127.0.0.1', resolve)
  })
  return {
    port: (server.address() as AddressInfo).port,
    secret,
    fingerprint,
    admit,
    close() {
      for (const connection of connections) connection.destroy()
      server.close()
    },
  }
}
