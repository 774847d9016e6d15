import { spawn } from 'node:child_process'
import { type InstalledPackage, packageUpdater } from '@/shell/package-updater'
import { configureUpdates } from '@/src/updater/configure-updates'
import { updateNotices } from '@/src/updater/notify-update'
import type { Host } from './host'
import { saveWork } from './save-work'

/** A copy of the Studio that was unpacked from a package. */
export interface InstalledCopy extends InstalledPackage {
  /** Starts the current version. */
  program: string
  /** Holds what came with this version. */
  resources: string
}

/** What a start asks for in place of a page. */
export const updateRequest = '--check-for-updates'

export interface DesktopUpdates {
  /** Looks for an update because the person wants it, and says what became of it. */
  check(): void
  /** Lets the next start be the version that was fetched. */
  install(): void
  /** Starts the Studio again, if the person wants that. */
  startAgain(): void
}

/** Without an installed copy there is nothing to update. */
export function desktopUpdates(
  installed: InstalledCopy | undefined,
  { window, dialogs, session, jobs }: Host,
  quit: () => void,
): DesktopUpdates {
  const hasWindow = () => window.opened !== null
  let isRestart = false
  const restart = () => {
    isRestart = true
    quit()
  }

  const updater = installed && packageUpdater(installed, session.fetch)
  const notify = updateNotices({
    dialogs,
    hasWindow,
    // A film in the making would end with the Studio.
    saveWork: async () => (await saveWork(window)) && !jobs.isTaken,
    restart,
  })
  const updates =
    updater &&
    attempt('Desktop updates could not be configured', () =>
      configureUpdates({ updater, resourcesFolder: installed.resources, notify }),
    )

  function tellMissing() {
    const message = 'This build has no update channel configured.'
    if (hasWindow()) void dialogs.tell({ title: 'Tembrel Studio', message })
  }

  return {
    check: () => (updates ? updates.check(true) : tellMissing()),
    install: () => attempt('The update could not be installed', () => updater?.install()),
    startAgain() {
      if (installed && isRestart) spawn(installed.program, [], { stdio: 'ignore', detached: true }).unref()
    },
  }
}

/** The Studio goes on without what fails here. */
function attempt<Result>(failed: string, run: () => Result): Result | null {
  try {
    return run()
  } catch (failure) {
    console.error(`${failed}:`, (failure as Error).message)
    return null
  }
}
