/*
 * Runs the review of a composition update as a small state machine: closed, loading, ready,
 * applying. Opening saves pending edits, asks for a preview and shows the version it was made for;
 * a choice asks for the preview again. Applying checks that the Cut is still the one reviewed,
 * holds autosave, sends the update and puts the result into the editor. The counter newest is
 * shared by these steps, and an answer whose number is no longer the latest is dropped.
 */
import { createStore } from 'zustand/vanilla'
import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { CompositionUpdateError } from '../compositions/composition-request'
import type {
  CompositionUpdatePreview,
  ConflictOption,
  ConflictResolutions,
} from '../compositions/composition-update'
import {
  type CompositionUpdateAction,
  compositionUpdateApplyAction,
  compositionUpdateErrorMessage,
  isStaleCompositionUpdateError,
} from '../compositions/describe-composition-update'
import {
  applyCompositionUpdate,
  type CutAddress,
  previewCompositionUpdate,
  refreshCompositionLink,
} from '../compositions/use-cut-composition-update'
import { readCutEditor } from './cut-editor-store'
import { showVersion } from './load-cut'
import { takeUpdateResult } from './take-update-result'

export interface UpdateReview {
  sheet: 'closed' | 'loading' | 'ready' | 'applying'
  preview?: CompositionUpdatePreview
  choices: ConflictResolutions
  message?: string
  /** What a choice changes is being worked out. */
  isRefreshing: boolean
}

/**
 * The empty fields are named because the store merges what it is given: without them, a preview or
 * message from the last review would stay.
 */
const closed: UpdateReview = {
  sheet: 'closed',
  preview: undefined,
  choices: {},
  message: undefined,
  isRefreshing: false,
}

const texts = {
  unsaved:
    'Your latest edits could not be saved yet, so the update cannot be reviewed. Try again in a moment.',
  changed: 'Your timeline changed while you were reviewing. Here is the update again.',
}

const wordsOf = (failure: unknown) =>
  failure instanceof CompositionUpdateError
    ? compositionUpdateErrorMessage(failure.code, failure.message)
    : humanizeError(failure)
const codeOf = (failure: unknown) => (failure instanceof CompositionUpdateError ? failure.code : undefined)

export type CompositionUpdateReview = ReturnType<typeof createUpdateReview>

/** Looks through what the newest composition would change in the open Cut, and takes it up. */
export function createUpdateReview(cut: CutAddress) {
  const store = createStore<UpdateReview>(() => closed)
  const { getState: read, setState: show } = store
  /** Only what was asked last is answered. */
  let newest = 0
  // True while the side menu is closed on account of this review, so that close knows whether to
  // open it again.
  let hidSidePanel = false

  function close() {
    // Raising the counter makes answers still on their way arrive too late to reopen the sheet.
    newest++
    show(closed)
    const { isRightMenuOpen, toggleRightMenu } = readCutEditor()
    // The menu may have been opened by hand meanwhile, and a toggle would then close it.
    if (hidSidePanel && !isRightMenuOpen) toggleRightMenu()
    hidSidePanel = false
    void refreshCompositionLink(cut)
  }

  async function load({ savesFirst = true, message }: { savesFirst?: boolean; message?: string } = {}) {
    const request = ++newest
    const { choices } = read()
    // Without savesFirst the sheet keeps its state, so a choice doesn't replace the review with a
    // loading view. A message left from before is cleared unless a new one is given.
    show({ message, ...(savesFirst && { sheet: 'loading' }) })
    const outcome = await preview(choices, savesFirst)
    // The outcome is spread after the message, so a failure's own words win over the reason for
    // loading.
    if (request === newest) show({ message, ...outcome, sheet: 'ready', isRefreshing: false })
  }

  async function preview(choices: ConflictResolutions, savesFirst: boolean): Promise<Partial<UpdateReview>> {
    // The preview is made from the stored Cut, so pending edits have to be stored first or it
    // would describe an older timeline.
    if (savesFirst && !(await readCutEditor().flushAutosave(cut.cutId))) {
      return { preview: undefined, message: texts.unsaved }
    }
    try {
      const preview = await previewCompositionUpdate(cut, choices)
      // It may tell of a Cut that somebody else has changed.
      await showVersion(cut, preview.cut_version)
      return { preview }
    } catch (failure) {
      return { preview: undefined, message: wordsOf(failure) }
    }
  }

  async function apply() {
    const { sheet, preview, choices, isRefreshing } = read()
    const plan = compositionUpdateApplyAction(preview, choices)
    if (sheet !== 'ready' || isRefreshing || !preview || plan.disabled) return
    const { hasUnsavedChanges, cutVersion, edits, setAutosavePaused } = readCutEditor()
    // A preview holds for one version of the Cut. If there are unsaved edits or another version is
    // open, the update is shown again and the user has to apply it once more.
    if (hasUnsavedChanges || cutVersion !== preview.cut_version) {
      await load({ message: texts.changed })
      return
    }
    const request = ++newest
    show({ sheet: 'applying', message: undefined })
    // Edits made while the update is on its way must not be saved against the version it is about
    // to replace.
    setAutosavePaused(true)
    // Success and failure both become values, so the check for a newer request and the lifting of
    // the pause are written once for both.
    const { updated, failure } = await send(preview, plan, edits).then(
      (updated) => ({ updated, failure: undefined }),
      (failure: unknown) => ({ updated: undefined, failure }),
    )
    // Saving goes on by itself for a Cut that was left, and may be held for another one by now.
    if (request !== newest) return
    // The result goes in before autosave resumes, so that the next save starts from the new
    // version. The edit count from the start lets edits made meanwhile be told apart.
    if (updated) takeUpdateResult(cut.cutId, updated, edits)
    setAutosavePaused(false)
    const message = failure === undefined ? undefined : wordsOf(failure)
    // An update closes the sheet. An ordinary failure keeps the preview for another try, while a
    // stale one, or nothing sent at all, means the preview no longer fits and is loaded again.
    if (updated) close()
    else if (failure && !isStaleCompositionUpdateError(codeOf(failure))) show({ sheet: 'ready', message })
    else await load({ message })
  }

  /** Gives nothing when the Cut isn’t what was reviewed any more. */
  async function send(preview: CompositionUpdatePreview, plan: CompositionUpdateAction, seenEdits: number) {
    const isStored = await readCutEditor().flushAutosave(cut.cutId)
    // Read anew after the wait, since an edit or another version may have come in while saving.
    const { edits, cutVersion } = readCutEditor()
    if (!isStored || edits !== seenEdits || cutVersion !== preview.cut_version) return undefined
    const updated = await applyCompositionUpdate(cut, preview, plan)
    rereadWhenOpened()
    return updated
  }

  return {
    store,
    open: () => {
      const { isRightMenuOpen, toggleRightMenu } = readCutEditor()
      hidSidePanel = isRightMenuOpen
      if (isRightMenuOpen) toggleRightMenu()
      // Choices from an earlier review are dropped along with its preview.
      show({ ...closed, sheet: 'loading' })
      void load()
    },
    close: () => {
      // An update being applied can't be closed away, as its result still has to reach the editor.
      if (read().sheet !== 'applying') close()
    },
    choose: (conflictId: string, option: ConflictOption) => {
      // isRefreshing keeps apply from running with a preview that doesn't include this choice yet.
      show(({ choices }) => ({ choices: { ...choices, [conflictId]: option }, isRefreshing: true }))
      void load({ savesFirst: false })
    },
    apply: () => void apply(),
    /** For a page that is left: late answers change nothing. */
    leave: () => {
      // In contrast to close, this leaves the sheet and the side menu as they are.
      newest++
    },
  }
}
