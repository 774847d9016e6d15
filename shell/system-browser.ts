import { spawn } from 'node:child_process'

const openers: Partial<Record<NodeJS.Platform, string>> = { darwin: 'open' }

/** `xdg-open` may stay until the browser it started is closed; one that fails does so at once. */
const settleMs = 1500

/** Opens an address in the program that the person uses for it: the browser, or for `mailto:` the mail program. */
export function openOutside(
  address: string,
  platform: NodeJS.Platform,
  environment: NodeJS.ProcessEnv,
): Promise<void> {
  const program = openers[platform] ?? 'xdg-open'
  return new Promise((resolve, reject) => {
    const fail = () => reject(new Error('The system browser could not be opened.'))
    // On its own, so that a browser started here stays open when the host ends.
    const child = spawn(program, [new URL(address).href], {
      env: environment,
      stdio: 'ignore',
      detached: true,
    })
    child.once('error', fail)
    child.once('exit', (code) => (code === 0 ? resolve() : fail()))
    child.unref()
    setTimeout(resolve, settleMs).unref()
  })
}
