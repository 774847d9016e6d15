/*
 * Turns requests for dialogs into argument lists for `zenity` and leaves starting it to `run`.
 * What `run` gives back is passed on as it is for file choices and read as yes or no for a
 * question.
 */
import type { Dialogs, FileChoice, Notice, RunDialog } from './dialogs'

const textWidth = '--width=420'

/** Dialogs of Linux desktops. */
export function zenityDialogs(run: RunDialog): Dialogs {
  const zenity = (...args: string[]) => run('zenity', args)

  return {
    async tell(notice) {
      await zenity(notice.isWarning ? '--warning' : '--info', ...textOf(notice), textWidth)
    },

    async ask(question) {
      const answer = await zenity(
        '--question',
        ...textOf(question),
        textWidth,
        `--icon-name=dialog-${question.isWarning ? 'warning' : 'question'}`,
        `--ok-label=${question.accept}`,
        `--cancel-label=${question.cancel}`,
        ...(question.cancelsByDefault ? ['--default-cancel'] : []),
      )
      // Only null is a no. An accepted question that printed nothing still counts as a yes.
      return answer !== null
    },

    chooseFileToSave: (choice) =>
      zenity('--file-selection', '--save', '--confirm-overwrite', ...choiceOf(choice)),

    chooseFileToOpen: (choice) => zenity('--file-selection', ...choiceOf(choice)),
  }
}

/** Without `--no-markup` a file name could hold formatting, and an "&" would hide the text. */
function textOf({ title, message, detail }: Notice): string[] {
  return ['--no-markup', `--title=${title}`, `--text=${detail ? `${message}\n\n${detail}` : message}`]
}

function choiceOf({ title, folder, name = '', types }: FileChoice): string[] {
  // Both spellings are listed so that `png` also finds `A.PNG`: it becomes `*.png *.PNG`. A mixed
  // `.Png` matches neither.
  const patterns = types?.extensions.flatMap((extension) => [
    `*.${extension}`,
    `*.${extension.toUpperCase()}`,
  ])
  // Without a name the path ends in a slash, which makes the dialog start in that folder with no
  // file chosen.
  return [
    `--title=${title}`,
    `--filename=${folder}/${name}`,
    ...(types && patterns ? [`--file-filter=${types.name} | ${patterns.join(' ')}`] : []),
  ]
}
