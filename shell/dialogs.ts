/** A sentence for the person, with a second one that says more. */
export interface Notice {
  title: string
  message: string
  detail?: string
  isWarning?: boolean
}

export interface Question extends Notice {
  accept: string
  cancel: string
  /** Enter then cancels. */
  cancelsByDefault?: boolean
}

export interface FileChoice {
  title: string
  /** Where the dialog starts. */
  folder: string
  /** The proposed name of a file to save. */
  name?: string
  types?: { name: string; extensions: string[] }
}

export interface Dialogs {
  tell(notice: Notice): Promise<void>
  /** True when accepted. */
  ask(question: Question): Promise<boolean>
  /** The chosen path, or null when cancelled. */
  chooseFileToSave(choice: FileChoice): Promise<string | null>
  chooseFileToOpen(choice: FileChoice): Promise<string | null>
}

/** Runs a dialog program: what it printed, or null when the person cancelled. */
export type RunDialog = (program: string, args: string[]) => Promise<string | null>
