import { invalidateCuts } from '@/frontend/lib/cache/invalidation'
import { queryClient } from '@/frontend/lib/cache/query-client'
import type { CutEditorState, EditorStore } from './cut-editor-state'
import { CutConflict, type SaveConflict } from './save-conflict'
import { copyOf, cutPath, type CutWork, sendCut, storedVersion, type StoredVersion } from './save-cut-copy'

/** How long the outcome of a save is shown. */
const shownFor = { saved: 3000, error: 5000 }

const documentFields = [
  'project',
  'projectFormat',
  'colorGrading',
  'edits',
  'cutName',
  'cutBaseRecordId',
] as const

/** Keeps the open Cut stored, and the store informed of that. */
export function savingActions(store: EditorStore) {
  const { getState, setState } = store
  let open: CutWork | undefined
  let stopListening: (() => void) | undefined
  let statusTimer: ReturnType<typeof setTimeout> | undefined
  /** Is told once: what is learned of media meanwhile says nothing of it. */
  let toldFailure: unknown

  const setAutosaveStatus = (autosaveStatus: CutEditorState['autosaveStatus']) => {
    const isUnsolved = autosaveStatus === 'idle' && getState().saveConflict
    if (!isUnsolved) setState({ autosaveStatus })
  }

  function showOutcome(outcome: 'saved' | 'error') {
    clearTimeout(statusTimer)
    statusTimer = setTimeout(() => setAutosaveStatus('idle'), shownFor[outcome])
    return { autosaveStatus: outcome, ...(outcome === 'saved' && { lastSavedAt: new Date() }) }
  }

  function showSaving(work: CutWork) {
    const { status, version = {}, failure } = work.read()
    const { autosaveStatus: shown } = getState()
    const isStored = shown === 'saving' && (status === 'saved' || status === 'unsaved')
    const hasFailed = status === 'error' && failure !== toldFailure
    if (hasFailed) toldFailure = failure
    if (status === 'saving') clearTimeout(statusTimer)
    setState({
      cutVersion: version.version,
      cutContentHash: version.contentHash,
      cutServerBaseRecordId: version.baseRecordId,
      hasUnsavedChanges: work.isDirty(),
      saveConflict: status === 'conflict' && failure instanceof CutConflict ? failure.conflict : undefined,
      ...(status === 'saving' || status === 'conflict' ? { autosaveStatus: status } : {}),
      ...(hasFailed && showOutcome('error')),
      ...(isStored && showOutcome('saved')),
      ...(shown === 'conflict' && status !== 'conflict' && status !== 'saving' && { autosaveStatus: 'idle' }),
    })
  }

  return {
    /** Shows the saving of a Cut, and saves through it from now on. */
    attachSaving: (work: CutWork) => {
      stopListening?.()
      open = work
      setState({ cutId: work.target.cutId })
      stopListening = work.subscribe(() => showSaving(work))
      showSaving(work)
    },
    /** Where the open Cut is stored. */
    readSaveTarget: () => open?.target,
    /** The work itself goes on until all is stored. */
    detachSaving: () => {
      clearTimeout(statusTimer)
      stopListening?.()
      open?.pause(false)
      open = undefined
    },
    /** Hands on what is to be saved. */
    noteChanges: (state: CutEditorState, previous: CutEditorState) => {
      const isNews = documentFields.some((field) => state[field] !== previous[field])
      if (isNews && state.project) open?.write(copyOf(state))
    },
    /** The document came from the service. */
    markStored: (version: StoredVersion) => open?.adopt(copyOf(getState()), version),

    setAutosaveStatus,
    /** Saves at once. */
    triggerAutosave: (cutId: string) => {
      if (open?.target.cutId === cutId) void open.flush()
    },
    /** Saves what is unsaved. True when the service then holds what the editor shows. */
    flushAutosave: async (cutId: string) => open?.target.cutId === cutId && (await open.flush()),
    /** Holds saving back while a change is made on the service. */
    setAutosavePaused: (isPaused: boolean) => open?.pause(isPaused),

    /** For a change on the service that met newer edits here: nothing is saved until the person chooses. */
    recordSaveConflict: (conflict: SaveConflict) => open?.refuse(new CutConflict(conflict)),
    /** After a conflict, saves what is shown over what the service holds. */
    resolveSaveConflictKeepMine: () => {
      const { saveConflict: conflict, cutServerBaseRecordId } = getState()
      if (!conflict) return
      const { kind, currentVersion, currentContentHash, currentBaseRecordId } = conflict
      const stored = {
        version: currentVersion,
        contentHash: currentContentHash,
        baseRecordId: currentBaseRecordId ?? cutServerBaseRecordId,
      }
      void open?.keepOwn(kind === 'missing' ? {} : stored)
    },

    /** Rejects when the service keeps the old name. */
    renameCut: async (name: string) => {
      const work = open
      await work?.storeBeside(async (known) => {
        const path = cutPath(work.target)
        const answer = await sendCut(path, 'PUT', { name })
        // The header and the lists on the screen name it, too.
        void queryClient.invalidateQueries({ queryKey: ['breadcrumb-entity', path] })
        void invalidateCuts(work.target.universeId, work.target.projectId)
        if (open === work) setState({ cutName: typeof answer.name === 'string' ? answer.name : name })
        const stored = storedVersion(answer, known)
        const { saveConflict: conflict } = getState()
        if (open === work && conflict && stored.version === conflict.currentVersion + 1) {
          // Whoever keeps their own edits afterwards puts them in place of the renamed version.
          work.refuse(new CutConflict({ ...conflict, currentVersion: stored.version }))
        }
        // Somebody else has changed the Cut meanwhile: the next save must not pass for newer than theirs.
        const isOther = known?.contentHash && known.contentHash !== stored.contentHash
        return isOther ? known : stored
      })
    },
  }
}
