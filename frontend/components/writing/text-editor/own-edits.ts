import { joinTexts } from '@/frontend/lib/autosave/join-changes'

/** A text with what was selected in it. */
export interface TextMoment {
  value: string
  start: number
  end: number
  beginsText?: boolean
}

interface Edit {
  before: TextMoment
  /** None while somebody goes on with it. */
  after?: TextMoment
}

/** What one person has changed in a text, and what of it they have taken back. Others may write in the same text. */
export interface OwnEdits {
  past: readonly Edit[]
  future: readonly Edit[]
}

export const noEdits: OwnEdits = { past: [], future: [] }
const mostEdits = 50

/** Whatever comes next is no part of the last edit. */
export function endEdit({ past, future }: OwnEdits, now: TextMoment): OwnEdits {
  const last = past.at(-1)
  if (!last || last.after) return { past, future }
  return { past: [...past.slice(0, -1), { ...last, after: now }], future }
}

export const beginEdit = (edits: OwnEdits, now: TextMoment): OwnEdits => ({
  past: [...endEdit(edits, now).past, { before: now }].slice(-mostEdits),
  future: [],
})

interface Travel {
  edits: OwnEdits
  value: string
  /** The same moment as before, where nobody else has written since. */
  moment?: TextMoment
}

/** Takes back the last edit that shows, and leaves what others have written since. */
export function undoEdit(edits: OwnEdits, now: TextMoment): Travel | undefined {
  const { past, future } = endEdit(edits, now)
  const edit = past.at(-1)
  if (!edit) return undefined
  const rest = { past: past.slice(0, -1), future: [edit, ...future] }
  return arrive(rest, now, edit.after ?? now, edit.before) ?? undoEdit(rest, now)
}

export function redoEdit({ past, future }: OwnEdits, now: TextMoment): Travel | undefined {
  const [edit, ...later] = future
  if (!edit) return undefined
  const rest = { past: [...past, edit], future: later }
  return arrive(rest, now, edit.before, edit.after ?? now) ?? redoEdit(rest, now)
}

function arrive(edits: OwnEdits, now: TextMoment, from: TextMoment, to: TextMoment): Travel | undefined {
  const value = joinTexts(from.value, to.value, now.value).theirs
  if (value === now.value) return undefined
  return { edits, value, moment: value === to.value ? to : undefined }
}

const isVisible = ({ before, after }: Edit, now: string) => before.value !== (after?.value ?? now)
export const canUndo = ({ past }: OwnEdits, now: string) => past.some((edit) => isVisible(edit, now))
export const canRedo = ({ future }: OwnEdits, now: string) => future.some((edit) => isVisible(edit, now))
