import { createStore } from 'zustand/vanilla'
import { apiRequest } from '@/frontend/lib/api/api-client'
import { isConflict } from '@/frontend/lib/api/request-error'
import { type AutosaveStatus, createAutosave } from '@/frontend/lib/autosave/autosave'
import { isSameWritten } from '@/frontend/lib/autosave/same-written'
import { forgetUnsavedForm, keepDraft, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import {
  editDocument,
  type EditedDocument,
  openedDocument,
  redoEdit,
  undoEdit,
} from '@/frontend/lib/history/edited-document'
import { sameValue } from '@/frontend/lib/values/document-values'
import { readLayoutRevision, type SceneLayoutDocument, type SceneLayoutRevision } from './layout-document'
import { layoutSteps } from './layout-edits'
import { newSceneLayoutDocument } from './layout-objects'
import { type SetBuildScope, wordsOfSet } from './set-job'
import { scopedPath } from './set-requests'

type Version = Pick<SceneLayoutRevision, 'id' | 'version'>

/** A layout while people work on it. */
export interface OpenLayoutState extends EditedDocument<SceneLayoutDocument> {
  /** What the service holds; without an id, nothing yet. */
  revision: Version
  isUnsaved: boolean
  /** "conflict": somebody else has saved another one, and the person chooses whose stays. */
  status: AutosaveStatus
  /** Why the last save failed. */
  failure?: unknown
}

const layoutPath = (scope: SetBuildScope) => scopedPath('scene', scope)

export const fetchLayout = async (scope: SetBuildScope): Promise<SceneLayoutRevision> =>
  readLayoutRevision(await apiRequest(layoutPath(scope), { method: 'GET' }))

const versionOf = ({ id, version }: SceneLayoutRevision): Version => ({ id, version })

export type OpenLayout = ReturnType<typeof openLayout>

interface UnsavedLayout {
  document: SceneLayoutDocument
  /** The version that was changed. */
  version: number
}

const wordsOf = (scope: SetBuildScope) => wordsOfSet(scope, 'layout')

/** Gives up what was left unsaved in a layout. */
export const dropUnsavedLayout = (scope: SetBuildScope) => forgetUnsavedForm(wordsOf(scope))

/**
 * Opens a layout as it was just read. It is saved when somebody asks for it, and each save is a version of its own.
 * Until then, its changes wait in the window, also when their page was left.
 */
export function openLayout(scope: SetBuildScope, stored: SceneLayoutRevision) {
  const opened = stored.document ?? newSceneLayoutDocument()
  /** The first save also stores a layout that nobody has changed. */
  let isNew = stored.id === ''

  /** Sent without an answer. The service may have taken it all the same. */
  let unheard: SceneLayoutDocument | undefined

  async function store(document: SceneLayoutDocument, version: number): Promise<Version> {
    const answer = await apiRequest(layoutPath(scope), { method: 'PUT', body: { version, document } })
    isNew = false
    unheard = undefined
    return versionOf(readLayoutRevision(answer))
  }

  async function save(document: SceneLayoutDocument, { version } = versionOf(stored)): Promise<Version> {
    try {
      return await store(document, version)
    } catch (failure) {
      const isOutdated = isConflict(failure)
      if (!isOutdated) unheard = document
      if (!isOutdated || !unheard) throw failure
      const held = await fetchLayout(scope)
      if (!isSameWritten(unheard, held.document)) throw failure
      return store(document, held.version)
    }
  }

  const autosave = createAutosave<SceneLayoutDocument, Version>(
    opened,
    {
      delay: false,
      isSame: (one, other) => !isNew && sameValue(one, other),
      save,
    },
    versionOf(stored),
  )

  const savingOf = (document: SceneLayoutDocument) => {
    const { status, version = versionOf(stored), failure } = autosave.read()
    const isUnsaved = isNew ? !sameValue(document, opened) : autosave.isDirty()
    return { revision: version, status, failure, isUnsaved }
  }
  const shown = createStore<OpenLayoutState>()(() => ({ ...openedDocument(opened), ...savingOf(opened) }))
  autosave.subscribe(() => shown.setState((state) => savingOf(state.document)))

  function change(way: (state: EditedDocument<SceneLayoutDocument>) => EditedDocument<SceneLayoutDocument>) {
    const { document, history } = way(shown.getState())
    shown.setState({ document, history })
    autosave.write(document)
  }

  const left = unsavedForm(wordsOf(scope)) as UnsavedLayout | undefined
  if (left && !isSameWritten(left.document, stored.document)) {
    change((state) => editDocument(state, () => left.document, layoutSteps))
    if (left.version !== stored.version) autosave.refuse(undefined)
  }
  const keepWords = ({ isUnsaved, document, revision: { version } }: OpenLayoutState) =>
    isUnsaved ? keepDraft(wordsOf(scope), { document, version }) : dropUnsavedLayout(scope)
  keepWords(shown.getState())
  const stopKeeping = shown.subscribe(keepWords)

  return {
    getState: shown.getState,
    subscribe: shown.subscribe,
    /** Edits in a row with the same key, such as a run of typing, are undone together. */
    edit: (edit: (document: SceneLayoutDocument) => SceneLayoutDocument, key?: string) =>
      change((state) => editDocument(state, edit, layoutSteps, key)),
    undo: () => change(undoEdit),
    redo: () => change(redoEdit),
    /** False when that failed, or waits for a choice. */
    save: autosave.flush,
    /** Whether the service still holds what was saved here. If not, the person chooses, as after a conflict. */
    isNewest: async () => {
      const { version } = await fetchLayout(scope)
      const isNewest = version === shown.getState().revision.version
      if (!isNewest) autosave.refuse(undefined)
      return isNewest
    },
    /** After a conflict, saves this layout over the other one. */
    keepOwn: async () => autosave.keepOwn(versionOf(await fetchLayout(scope))),
    /** After a conflict, shows the other layout. Undo brings this one back. */
    takeStored: async () => {
      const theirs = await fetchLayout(scope)
      const { document = newSceneLayoutDocument() } = theirs
      isNew = theirs.id === ''
      const { history } = editDocument(shown.getState(), () => document, layoutSteps)
      shown.setState({ document, history })
      autosave.adopt(document, versionOf(theirs))
    },
    /** A save that is still under way decides whether anything is left to keep. */
    close: () => {
      if (shown.getState().status === 'saving') void autosave.flush().then(stopKeeping)
      else stopKeeping()
    },
  }
}
