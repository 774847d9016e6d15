import { accessSync, constants, realpathSync } from 'node:fs'
import { homedir } from 'node:os'
import { basename, delimiter, join, relative, sep } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
const macApplications = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
]

export function findChromium(platform: NodeJS.Platform, path = ''): string {
  const onPath = names.flatMap((name) => path.split(delimiter).map((folder) => join(folder, name)))
  const program = [...(platform === 'darwin' ? macApplications : []), ...onPath].find(isProgram)
  if (!program) {
    throw new Error('Chromium, which shows the window, is not installed. Install it, then start again.')
  }
  return program
}

function isProgram(path: string): boolean {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/**
 * The folder itself, or one in its place that this Chromium may write to. Ubuntu's is a snap, for which the hidden folders
 * of a home don't exist.
 */
export function writableFolder(chromium: string, folder: string, home = homedir()): string {
  const [first = '', ...inside] = relative(home, folder).split(sep)
  const isHidden = /^\.[^.]/.test(first)
  if (!isHidden || basename(realpathSync(chromium)) !== 'snap') return folder
  return join(home, 'snap', 'chromium', 'common', ...inside)
}

export interface Size {
  width: number
  height: number
}

export interface WindowStart {
  address: string
  size: Size
  profileFolder: string
  isHeadless: boolean
  /** The pages of these hosts come from this port, by a certificate with this fingerprint. */
  route?: { hosts: string; port: number; fingerprint: string } | undefined
}

/** A browser that looks and behaves like one window of a program: no tabs, no offers, no calls home. */
export function chromiumFlags({ address, size, profileFolder, isHeadless, route }: WindowStart): string[] {
  return [
    '--remote-debugging-pipe',
    `--user-data-dir=${profileFolder}`,
    `--app=${address}`,
    `--window-size=${size.width},${size.height}`,
    ...(route
      ? [
          `--host-resolver-rules=MAP ${route.hosts}:443 127.0.0.1:${route.port}`,
          `--ignore-certificate-errors-spki-list=${route.fingerprint}`,
        ]
      : []),
    // Hides the warning bars that some of these flags would bring.
    '--test-type',
    '--enable-unsafe-swiftshader',
    '--no-first-run',
    '--no-default-browser-check',
    '--disable-background-networking',
    '--disable-component-update',
    '--disable-sync',
    '--disable-default-apps',
    '--disable-extensions',
    '--disable-breakpad',
    '--disable-domain-reliability',
    '--disable-client-side-phishing-detection',
    '--no-service-autorun',
    '--hide-crash-restore-bubble',
    '--password-store=basic',
    '--use-mock-keychain',
    `--disable-features=${unwantedFeatures.join(',')}`,
    // Chromium refuses to start as root with its sandbox.
    ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
    ...(isHeadless ? ['--headless'] : []),
  ]
}

const unwantedFeatures = [
  'Translate',
  'MediaRouter',
  'OptimizationHints',
  'GlobalMediaControls',
  'PaintHolding',
  'NetworkTimeServiceQuerying',
]
