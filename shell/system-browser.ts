import { spawn } from 'node:child_process'
import { findChromium } from './chromium'

const openers: Partial<Record<NodeJS.Platform, string>> = { darwin: 'open' }

/** `xdg-open` may stay until the browser it started is closed; one that fails does so at once. */
const settleMs = 1500

/** Opens an address in the program that the person uses for it: the browser, or for `mailto:` the mail program. */
export async function openOutside(
  address: string,
  platform: NodeJS.Platform,
  environment: NodeJS.ProcessEnv,
): Promise<void> {
  const { href, protocol } = new URL(address)
  try {
    await start(openers[platform] ?? 'xdg-open', [href], environment)
  } catch (failure) {
    // For root, Chromium opens only when told to do without its sandbox, which no desktop tells it.
    if (process.getuid?.() !== 0 || !protocol.startsWith('http')) throw failure
    await start(findChromium(platform, environment.PATH), ['--no-sandbox', href], environment)
  }
}

function start(program: string, args: string[], environment: NodeJS.ProcessEnv): Promise<void> {
  return new Promise((resolve, reject) => {
    const fail = () => reject(new Error('The system browser could not be opened.'))
    // On its own, so that a browser started here stays open when the host ends.
    const child = spawn(program, args, { env: environment, stdio: 'ignore', detached: true })
    child.once('error', fail)
    child.once('exit', (code) => (code === 0 ? resolve() : fail()))
    child.unref()
    setTimeout(resolve, settleMs).unref()
  })
}
