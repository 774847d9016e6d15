import { createTurns } from '../autosave/in-turn'
import type { ScriptBundle, ScriptRevision } from './script-records'

export interface ScriptDraftState {
  /** False until the service has said what the script holds. */
  isOpen: boolean
  text: string
  /** What needs no saving: the text as it was opened, or as it was last stored. */
  settledText: string
  /** The version that the text builds on. */
  baseId?: string
  isSaving: boolean
  isSavingVersion: boolean
  isApproving: boolean
  /** What went wrong last and was not tried again since. */
  hasFailed: { draft?: boolean; version?: boolean; approval?: boolean }
  hasSaved: boolean
}

export interface SentDraft {
  content: string
  baseId?: string
  blocks?: unknown[]
  schemaVersion?: number
}

export interface ScriptDraftOptions {
  saveDraft: (draft: SentDraft) => Promise<unknown>
  saveVersion: (text: string, baseId?: string) => Promise<ScriptRevision>
  approve: (versionId: string) => Promise<unknown>
  /** Milliseconds without typing before the text is saved. */
  delay: number
  /** Whether a failed save is tried again by itself. */
  retries?: boolean
  /** Whether an untouched text gives way to one that somebody else has stored meanwhile. */
  follows?: boolean
  /** Completes a text when it opens. */
  complete?: (text: string) => string
  isSame?: (one: string, other: string) => boolean
}

const closed: ScriptDraftState = {
  isOpen: false,
  text: '',
  settledText: '',
  isSaving: false,
  isSavingVersion: false,
  isApproving: false,
  hasFailed: {},
  hasSaved: false,
}

export type ScriptDraft = ReturnType<typeof createScriptDraft>

/**
 * The text that somebody works on in a script. It saves itself when typing pauses, and nothing that was ever typed
 * is lost: whatever replaces the text first secures what is there.
 */
export function createScriptDraft(first: ScriptDraftOptions) {
  let options = first
  let state = closed
  let script: ScriptBundle | undefined
  /** The draft on the service, as far as this writer knows. */
  let storedDraft: SentDraft | undefined
  /** The next save would overwrite a draft from which the present text doesn't come. */
  let isForeign = false
  let timer: ReturnType<typeof setTimeout> | undefined
  /** Texts that this writer has read or sent. A read that began earlier may still bring one of the last. */
  let ownTexts: string[] = []
  let viewers = 0
  let isDiscarded = false
  const inTurn = createTurns()
  const listeners = new Set<() => void>()

  const change = (changes: Partial<ScriptDraftState>) => {
    state = { ...state, ...changes }
    for (const listener of listeners) listener()
  }
  const isUnsaved = () => !isDiscarded && state.text !== state.settledText
  const isSame = (one: string, other: string) => (options.isSame ?? Object.is)(one, other)
  const remember = (text: string) => {
    ownTexts = [text, ...ownTexts].slice(0, 20)
  }
  const saveLater = () => {
    clearTimeout(timer)
    if (isUnsaved()) timer = setTimeout(() => void flush(), options.delay)
  }

  /** Takes what the service holds: at first, and later only what is new to an untouched text. */
  function receive(received: ScriptBundle, textWithoutScript = '') {
    script = received
    const { draft, current_revision: current, approved_revision: approved } = received
    const base = current ?? approved
    const held = draft?.content ?? base?.content ?? textWithoutScript
    if (state.isOpen && ownTexts.includes(held)) return
    storedDraft = draft ? { content: draft.content, baseId: draft.base_revision_id } : undefined
    // Written elsewhere while somebody writes here.
    isForeign = state.isOpen && (!options.follows || isUnsaved() || state.isSaving)
    if (isForeign) return
    remember(held)
    change({ isOpen: true, text: options.complete?.(held) ?? held, settledText: held, baseId: base?.id })
    saveLater()
  }

  function write(text: string) {
    if (text === storedDraft?.content) isForeign = false
    change({ text, hasFailed: { ...state.hasFailed, draft: false } })
    saveLater()
  }

  /** Saves the newest text. True when nothing is left unsaved. */
  const flush = () =>
    inTurn(async () => {
      clearTimeout(timer)
      if (!isUnsaved()) return true
      await send({ content: state.text, baseId: state.baseId ?? script?.approved_revision?.id })
      if (!state.hasFailed.draft || options.retries) saveLater()
      return !isUnsaved()
    })

  async function send(draft: SentDraft) {
    change({ isSaving: true, hasFailed: { ...state.hasFailed, draft: false } })
    try {
      await secureStoredDraft(draft.content)
      remember(draft.content)
      await options.saveDraft(draft)
      storedDraft = draft
      isForeign = false
      change({ isSaving: false, settledText: draft.content, hasSaved: true })
    } catch {
      change({ isSaving: false, hasFailed: { ...state.hasFailed, draft: true } })
    }
  }

  /** A draft that a foreign text replaces stays as a version, unless one holds it already. */
  async function secureStoredDraft(next: string) {
    const { content = '', baseId } = storedDraft ?? {}
    const versions = script?.revisions.map((version) => version.content) ?? []
    const isKept = !isForeign || !content.trim() || [next, ...versions].some((text) => isSame(text, content))
    if (!isKept) await options.saveVersion(content, baseId)
  }

  /** Puts a text from elsewhere in place of the present one. False when that could not be saved first. */
  async function replace(text: string): Promise<boolean> {
    // Nobody has read yet what the next save would replace.
    if (!state.isOpen || !(await flush())) return false
    isForeign = true
    write(text)
    return true
  }

  /** Shows an earlier version. The draft on the service stays until somebody goes on writing. */
  async function open({ id, content }: ScriptRevision): Promise<boolean> {
    if (!(await flush())) return false
    isForeign = true
    change({ text: content, settledText: content, baseId: id })
    return true
  }

  /** Makes an earlier version the draft. Whoever types meanwhile goes on from that version. */
  async function restore(version: ScriptRevision): Promise<boolean> {
    if (!(await flush())) return false
    const { text, settledText, baseId } = state
    const wasForeign = isForeign
    if (!(await open(version))) return false
    const { id, content, blocks, schema_version: schemaVersion } = version
    await inTurn(() => send({ content, blocks, schemaVersion, baseId: id }))
    if (!state.hasFailed.draft) return true
    if (state.text === content) {
      // The former text is as safe as before.
      isForeign = wasForeign
      change({ text, settledText, baseId, hasFailed: { ...state.hasFailed, draft: false } })
    }
    return false
  }

  async function saveVersion(): Promise<ScriptRevision | null> {
    const { text } = state
    if (!text.trim() || state.isSavingVersion) return null
    change({ isSavingVersion: true, hasFailed: { ...state.hasFailed, version: false } })
    try {
      await flush()
      const version = await options.saveVersion(text, state.baseId)
      change({ baseId: version.id })
      return version
    } catch {
      change({ hasFailed: { ...state.hasFailed, version: true } })
      return null
    } finally {
      change({ isSavingVersion: false })
    }
  }

  /** Approves the text as it stands, as a new version where none holds it. */
  async function approve(): Promise<boolean> {
    const { text, baseId } = state
    if (!text.trim() || state.isApproving || state.isSavingVersion) return false
    change({ isApproving: true, hasFailed: { ...state.hasFailed, approval: false } })
    try {
      const base = script?.revisions.find(({ id }) => id === baseId)
      const version = base && isSame(base.content, text) ? base : await saveVersion()
      if (version) await options.approve(version.id)
      return version !== null
    } catch {
      change({ hasFailed: { ...state.hasFailed, approval: true } })
      return false
    } finally {
      change({ isApproving: false })
    }
  }

  /** Nobody sees any more whether the last words were saved, so this goes on until they are. */
  async function close() {
    const isSaved = await flush()
    if (viewers > 0) return
    if (isSaved) forget()
    else timer = setTimeout(() => void close(), 30_000)
  }

  function forget() {
    state = closed
    ownTexts = []
    script = undefined
  }

  return {
    read: () => state,
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    isUnsaved,
    /** The requests of the screen that shows the script now. */
    use(next: ScriptDraftOptions) {
      options = next
    },
    /** For a screen that shows the script. The first one after all have left opens it anew, unless something is unsaved. */
    enter() {
      viewers++
    },
    leave() {
      viewers--
      return close()
    },
    /** For a script that was deleted: nothing more is sent. */
    discard() {
      clearTimeout(timer)
      isDiscarded = true
      change({})
    },
    receive,
    write,
    flush,
    replace,
    open,
    restore,
    saveVersion,
    approve,
    /** Goes on from a version whose text was taken over already. */
    buildOn: (baseId: string) => change({ baseId }),
  }
}
