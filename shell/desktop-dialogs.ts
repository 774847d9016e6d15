import { execFile } from 'node:child_process'
import type { Dialogs, RunDialog } from './dialogs'
import { macDialogs } from './macos-dialogs'
import { zenityDialogs } from './zenity-dialogs'

/**
 * The desktop's own dialogs are programs that take texts as arguments and answer on their output.
 * When the signal ends, open dialogs close as if cancelled.
 */
export function desktopDialogs(
  platform: NodeJS.Platform,
  environment: NodeJS.ProcessEnv,
  signal: AbortSignal,
): Dialogs {
  const run = dialogRunner(environment, signal)
  return platform === 'darwin' ? macDialogs(run) : zenityDialogs(run)
}

/** Takes texts in all scripts on every system. */
const anyText = { LC_ALL: 'C.UTF-8' }

function dialogRunner(environment: NodeJS.ProcessEnv, signal: AbortSignal): RunDialog {
  return (program, args) =>
    new Promise((resolve) => {
      execFile(program, args, { env: environment, signal }, (failure, output) => {
        // Where no language is set up, Zenity refuses an "’" or "ü" as an option that it doesn't know.
        if (failure?.code === 255 && environment.LC_ALL !== anyText.LC_ALL) {
          resolve(dialogRunner({ ...environment, ...anyText }, signal)(program, args))
          return
        }
        if (failure?.code === 'ENOENT') {
          console.error(`A dialog could not be shown, because the program "${program}" is not installed.`)
        }
        resolve(failure ? null : output.replace(/\n$/, ''))
      })
    })
}
