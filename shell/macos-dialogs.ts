/*
 * Shows each dialog by running a short JavaScript through `osascript`. The caller's values travel
 * as JSON in the last argument and are parsed inside the script, and what the script returns is
 * printed and becomes the result. Telling and asking share one script and differ only in their
 * buttons.
 */
import type { Dialogs, Notice, RunDialog } from './dialogs'

/**
 * Dialogs of macOS. The scripts are fixed: texts go to them as one argument, so that no text is ever run.
 * A cancelled dialog fails its script, which reads as cancelled.
 */
export function macDialogs(run: RunDialog): Dialogs {
  const script = (body: string, given: object) =>
    run('osascript', ['-l', 'JavaScript', '-e', inApplication(body), JSON.stringify(given)])

  // `JSON.stringify` leaves out an undefined `cancelButton`, so a plain notice sets no such
  // option.
  const show = (notice: Notice, buttons: string[], defaultButton: string, cancelButton?: string) =>
    script(showDialog, { ...notice, buttons, defaultButton, cancelButton })

  return {
    async tell(notice) {
      await show(notice, ['OK'], 'OK')
    },

    async ask(question) {
      const { accept, cancel, cancelsByDefault } = question
      // Accepting prints a word, cancelling gives null. With `cancelsByDefault` the same button is
      // both the default and the cancel button.
      return (await show(question, [cancel, accept], cancelsByDefault ? cancel : accept, cancel)) !== null
    },

    chooseFileToSave: (choice) =>
      script(
        `return app.chooseFileName({
          withPrompt: given.title, defaultName: given.name, defaultLocation: Path(given.folder),
        }).toString()`,
        choice,
      ),

    chooseFileToOpen: (choice) =>
      script(
        `return app.chooseFile({
          withPrompt: given.title, defaultLocation: Path(given.folder), ofType: given.types?.extensions ?? [],
        }).toString()`,
        choice,
      ),
  }
}

const inApplication = (body: string) => `function run([argument]) {
  const given = JSON.parse(argument)
  const app = Application.currentApplication()
  app.includeStandardAdditions = true
  app.activate()
  ${body}
}`

/**
 * The doubled backslashes survive this template as `\n` escapes for the script to read.
 */
const showDialog = `
  const options = {
    withTitle: given.title, buttons: given.buttons, defaultButton: given.defaultButton,
    withIcon: given.isWarning ? 'caution' : 'note',
  }
  if (given.cancelButton) options.cancelButton = given.cancelButton
  app.displayDialog([given.message, given.detail].filter(Boolean).join('\\n\\n'), options)
  return 'accepted'`
