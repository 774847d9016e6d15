import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { defaultStudioOrigin } from '@/settings/addresses'

interface StudioOriginSources {
  packaged: boolean
  resourcesFolder: string
  /** `TEMBREL_DESKTOP_ORIGIN`; a packaged run ignores it. */
  developmentOrigin: string | undefined
}

/** Where the cloud service lives, without a slash at the end. Fails when the configured address can't be used. */
export function readStudioOrigin({
  packaged,
  resourcesFolder,
  developmentOrigin,
}: StudioOriginSources): string {
  const configured = packaged ? configuredOrigin(resourcesFolder) : developmentOrigin
  const address = configured || defaultStudioOrigin
  if (!URL.canParse(address)) throw invalidOrigin()

  const url = new URL(address)
  const isLocal = isOnThisMachine(url)
  const isSafe = url.protocol === 'https:' || (url.protocol === 'http:' && isLocal && !packaged)
  const isBare = !url.username && !url.password && url.pathname === '/' && !url.search && !url.hash
  if (!isSafe || !isBare) throw invalidOrigin()
  return url.origin
}

/** Whether a service runs beside the Studio. */
export const isOnThisMachine = ({ hostname }: URL) => hostname === '127.0.0.1' || hostname === 'localhost'

const invalidOrigin = () => new Error('Tembrel Studio requires a valid Studio origin.')

function configuredOrigin(resourcesFolder: string): string | undefined {
  try {
    return JSON.parse(readFileSync(join(resourcesFolder, 'desktop-config.json'), 'utf8')).studioOrigin
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return undefined
    throw error
  }
}
