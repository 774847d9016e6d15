import { findOpenWork } from '../autosave/open-work'

/** Under which the edits of a Cut are kept until they are stored. */
export const cutWorkKey = (cutId: string) => `cut/${cutId}`

/** For a Cut that was deleted: nothing more is sent for it. */
export const forgetCutEdits = (cutId: string) => findOpenWork(cutWorkKey(cutId))?.discard()
