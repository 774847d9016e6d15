/*
 * Opens a window on a private scheme by putting a server behind it and describing that server to
 * the browser as `https` origins. The server comes first, because the window's route and cookies
 * need its port, fingerprint and secret. It admits requests only after the window has opened, and
 * it closes when the window does.
 */
import {
  openBrowserWindow,
  type ShellWindow,
  type WindowOptions,
  type WindowPlatform,
} from './browser-window'
import { runCookie } from './origin-gate'
import { pageHeaders } from './permissions'
import { toHostAddress, toWindowAddress, windowHost } from './private-address'
import { openPrivateOrigin } from './private-origin'

/** All addresses are those of the private scheme. */
export interface PrivateWindowOptions extends WindowOptions {
  scheme: string
  /** The hosts of the scheme that have pages. */
  hosts: string[]
  /** The first page. */
  address: string
  /** Answers every request for the private scheme. */
  serve: (request: Request) => Promise<Response>
  mayUseMicrophone: (address: string) => boolean
}

/** Opens a window on pages that the host itself serves. */
export async function openWindow(
  options: PrivateWindowOptions,
  platform: WindowPlatform,
): Promise<ShellWindow> {
  const { scheme } = options
  const server = await openPrivateOrigin({
    scheme,
    hosts: options.hosts,
    serve: options.serve,
    // The answer about the microphone goes only into the headers of a page. The `audioCapture`
    // permission below is listed whatever the answer is.
    pageHeaders: (address) => pageHeaders(options.mayUseMicrophone(address)),
  })
  // One origin for each host. The same list gives the cookies, so each host gets the run's secret
  // under its own origin.
  const origins = options.hosts.map((host) => `https://${windowHost(scheme, host)}`)
  const site = {
    firstAddress: toWindowAddress(scheme, options.address),
    route: { hosts: windowHost(scheme, '*'), port: server.port, fingerprint: server.fingerprint },
    origins,
    permissions: ['audioCapture' as const, 'clipboardReadWrite' as const, 'clipboardSanitizedWrite' as const],
    cookies: origins.map((url) => ({
      url,
      name: runCookie,
      value: server.secret,
      secure: true,
      httpOnly: true,
      sameSite: 'Strict' as const,
    })),
    toHostAddress: (address: string) => toHostAddress(scheme, address),
    toWindowAddress: (address: string) => toWindowAddress(scheme, address),
  }
  // A window that failed to open has no `closed` to wait for, so the server has to be closed here
  // or it would go on listening.
  const window = await openBrowserWindow(site, options, platform).catch((failure: unknown) => {
    server.close()
    throw failure
  })
  void window.closed.then(server.close)
  server.admit()
  return window
}
