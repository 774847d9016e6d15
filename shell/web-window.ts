import {
  openBrowserWindow,
  type ShellWindow,
  type WindowCookie,
  type WindowOptions,
  type WindowPlatform,
} from './browser-window'

export interface WebWindowOptions extends WindowOptions {
  /** The first page. */
  address: string
  /** What the website knows the person by. */
  cookies: WindowCookie[]
}

const asItIs = (address: string) => address

/** Opens a window on a website, which may use nothing of this machine. */
export async function openWebWindow(
  options: WebWindowOptions,
  platform: WindowPlatform,
): Promise<ShellWindow> {
  const site = {
    // The website is asked for nothing before the window carries its cookies.
    firstAddress: 'data:,',
    origins: [new URL(options.address).origin],
    permissions: [],
    cookies: options.cookies,
    toHostAddress: asItIs,
    toWindowAddress: asItIs,
  }
  const window = await openBrowserWindow(site, options, platform)
  await window.load(options.address)
  return window
}
