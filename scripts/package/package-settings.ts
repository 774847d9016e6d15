import { accessSync, constants } from 'node:fs'
import { basename, dirname, isAbsolute, join, resolve } from 'node:path'
import { defaultStudioOrigin } from '@/settings/addresses'
import { applicationFolder } from '@/src/main/invocation'
import { readStudioOrigin } from '@/src/studio-origin/read-studio-origin'
import { readUpdateFeed } from '@/src/updater/configure-updates'
import type { Notarization } from './mac-tools'

export interface PackageSettings {
  /** The cloud service that the package asks, unless it has a project. */
  studioOrigin: string
  /** The project whose local service the package starts. It works on this machine only. */
  project?: string
  /** Holds FFmpeg's programs and the Cut renderer. */
  mediaFolder?: string
  updatesConfig?: string
  desktopConfig?: string
  /** Who asks for the notarization of a signed Mac build. */
  notarization?: Notarization
}

const mediaPrograms = ['ffmpeg', 'ffprobe', 'tembrel-desktop-render']

/** Checks all that a package is told to contain, before anything is built. */
export function readPackageSettings(
  environment: NodeJS.ProcessEnv,
  isForThisSystem = false,
): PackageSettings {
  const mediaFolder = environment.TEMBREL_DESKTOP_MEDIA_DIR || undefined
  if (mediaFolder && !isMediaFolder(mediaFolder)) throw new Error('Supply an absolute directory named media.')

  const updatesConfig = configFile('updates.json', environment.TEMBREL_DESKTOP_UPDATES_CONFIG)
  const desktopConfig = configFile('desktop-config.json', environment.TEMBREL_DESKTOP_CONFIG)
  // An installed copy reads them in the same way; one that can't would never start, or never update.
  if (updatesConfig) readUpdateFeed(dirname(updatesConfig))
  const studioOrigin = desktopConfig
    ? readStudioOrigin({
        packaged: true,
        resourcesFolder: dirname(desktopConfig),
        developmentOrigin: undefined,
      })
    : defaultStudioOrigin
  // Whoever configures a package makes it for others.
  const isForHere = isForThisSystem && !updatesConfig && !desktopConfig && isPlaceholder(studioOrigin)
  const project = isForHere ? resolve(applicationFolder) : undefined

  const notarization = environment.TEMBREL_DESKTOP_SIGN === 'true' ? readNotarization(environment) : undefined
  return { studioOrigin, project, mediaFolder, updatesConfig, desktopConfig, notarization }
}

/** No service will ever answer there. */
const isPlaceholder = (address: string) => new URL(address).hostname.endsWith('.example')

/** Which service a package asks, for whoever has made it. */
export function tellService({ studioOrigin, project }: PackageSettings): string {
  if (project) {
    return `This program works on this computer only, with the local service in ${project}. ${otherService}`
  }
  if (isPlaceholder(studioOrigin)) {
    return `This program asks ${studioOrigin}, a placeholder: nobody can sign in there. ${otherService}`
  }
  return `This program asks the service at ${studioOrigin}.`
}

const otherService =
  'To make one that asks another service, write { "studioOrigin": "https://…" } into a file named ' +
  'desktop-config.json, and its whole path into TEMBREL_DESKTOP_CONFIG.'

function isMediaFolder(path: string): boolean {
  const isComplete = mediaPrograms.every((name) => isAllowed(join(path, name), constants.X_OK))
  return isAbsolute(path) && basename(path) === 'media' && isComplete
}

function configFile(name: string, path: string | undefined): string | undefined {
  if (!path) return undefined
  if (!isAbsolute(path) || basename(path) !== name || !isAllowed(path, constants.R_OK)) {
    throw new Error(`Supply an absolute ${name} path.`)
  }
  return path
}

function isAllowed(path: string, use: number): boolean {
  try {
    accessSync(path, use)
    return true
  } catch {
    return false
  }
}

function readNotarization(environment: NodeJS.ProcessEnv): Notarization {
  const { APPLE_ID: appleId, APPLE_APP_SPECIFIC_PASSWORD: password, APPLE_TEAM_ID: team } = environment
  if (!appleId || !password || !team) throw new Error('Signed builds need Apple notarization credentials.')
  return { appleId, password, team }
}
