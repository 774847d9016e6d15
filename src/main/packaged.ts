/**
 * Where an installed copy starts. It is given the program that people start, the file that names the current version,
 * and what they ask for.
 */
import { readFileSync } from 'node:fs'
import { release } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { addToApplicationsMenu } from '@/shell/applications-menu'
import { desktopDialogs } from '@/shell/desktop-dialogs'
import { downloadsFolder } from '@/shell/downloads-folder'
import { personalFolders } from '@/shell/personal-folders'
import { readStudioOrigin } from '@/src/studio-origin/read-studio-origin'
import { updateRequest } from './desktop-updates'
import { endWithoutService } from './local-service'
import { projectService } from './project-service'
import { runDesktop } from './run-desktop'
import { type Desktop, startDesktop } from './start-desktop'
import { tellAddress } from './tell-address'

const { platform, env: environment } = process
const resources = fileURLToPath(new URL('.', import.meta.url))
const { version, updateKey, project } = JSON.parse(
  readFileSync(join(resources, 'release.json'), 'utf8'),
) as Release

interface Release {
  version: string
  updateKey: string
  /** Its local service serves this package, which then has no other. */
  project?: string
}

async function start(): Promise<Desktop | null> {
  const { data, cache } = personalFolders(platform, environment)
  const userData = join(data, 'Tembrel Desktop')
  const [program = '', current = '', ...asked] = process.argv.slice(2)
  const studioFolder = join(resources, 'studio-build')
  const service = project ? await projectService({ project, userData, studioFolder }) : null
  const studioOrigin = service?.origin ?? readOrigin()
  const desktop = await startDesktop({
    platform,
    release: release(),
    environment,
    studioOrigin,
    async reachService() {
      const address = await service?.start().catch(tellFailure).catch(endWithoutService)
      tellAddress(studioOrigin, address)
      return address
    },
    folders: {
      application: resources,
      userData,
      // For profiles that lie among a person's data, Chromium keeps a cache elsewhere, which would outlive the window.
      windows: join(cache, 'Tembrel Desktop', 'windows'),
      downloads: downloadsFolder(environment),
    },
    installed: { program, current, resources, version, updateKey },
    request: asked.find((word) => word === updateRequest || word.startsWith('tembrel:')) ?? '',
    browserFlags: [`--class=${menuId}`],
  })
  if (desktop && platform === 'linux') void renewMenuEntry(program)
  return desktop
}

const readOrigin = () =>
  readStudioOrigin({ packaged: true, resourcesFolder: resources, developmentOrigin: undefined })

const menuId = 'tembrel-studio'

async function renewMenuEntry(program: string): Promise<void> {
  try {
    await addToApplicationsMenu(
      {
        id: menuId,
        name: 'Tembrel Studio',
        comment: 'Build story worlds, write and lay out books, and make films',
        categories: ['Graphics'],
        program,
        icon: join(resources, 'tembrel.png'),
        scheme: 'tembrel',
        actions: [{ id: 'check-for-updates', name: 'Check for Updates…', argument: updateRequest }],
      },
      environment,
    )
  } catch (failure) {
    console.error('The applications menu could not be changed:', (failure as Error).message)
  }
}

/** Started from a menu, the Studio has no terminal in which somebody could read what is wrong. */
async function tellFailure(failure: unknown): Promise<never> {
  const dialogs = desktopDialogs(platform, environment, new AbortController().signal)
  const detail = failure instanceof Error ? failure.message : String(failure)
  await dialogs.tell({
    title: 'Tembrel Studio',
    message: 'Tembrel Studio can’t start.',
    detail,
    isWarning: true,
  })
  throw failure
}

if (process.argv.includes('--version')) {
  // Asked before an update is taken: one that couldn't find its service isn't.
  readOrigin()
  console.log(version)
} else {
  await runDesktop(() => start().catch(tellFailure))
}
