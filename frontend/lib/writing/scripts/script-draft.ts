import { createAutosave } from '@/frontend/lib/autosave/autosave'
import { createKnownTexts } from '@/frontend/lib/autosave/known-texts'
import type { ScriptBundle, ScriptRevision } from '@/frontend/lib/records/script-records'

export interface ScriptDraftState {
  /** False until the service has said what the script holds. */
  isOpen: boolean
  text: string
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
  /** Reads the script once more. */
  readAgain: () => Promise<ScriptBundle>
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

/** After that long, somebody else may have written in the same script. */
const freshFor = 60_000

export type ScriptDraft = ReturnType<typeof createScriptDraft>

/**
 * The text that somebody works on in a script. It saves itself when typing pauses, and nothing that was ever typed
 * is lost: whatever replaces the text first secures what is there.
 */
export function createScriptDraft(first: ScriptDraftOptions) {
  let options = first
  let state: ScriptDraftState = {
    isOpen: false,
    text: '',
    isSaving: false,
    isSavingVersion: false,
    isApproving: false,
    hasFailed: {},
    hasSaved: false,
  }
  let script: ScriptBundle | undefined
  let textWithoutScript = ''
  let lastRead = 0
  /** The draft on the service, as far as this writer knows. */
  let storedDraft: SentDraft | undefined
  /** The next save would overwrite a draft from which the present text doesn't come. */
  let isForeign = false
  /** The version that is being made the draft. */
  let restored: ScriptRevision | undefined
  const knownTexts = createKnownTexts()
  const listeners = new Set<() => void>()
  const change = (changes: Partial<ScriptDraftState>) => {
    state = { ...state, ...changes }
    for (const listener of listeners) listener()
  }
  const isSame = (one: string, other: string) => (options.isSame ?? Object.is)(one, other)

  const saving = ({ delay, retries }: ScriptDraftOptions) => ({ save: send, delay, retries })
  const autosave = createAutosave<string>('', saving(first))
  const { isDirty: isUnsaved, flush, readFailure, discard } = autosave
  autosave.subscribe(() => {
    const { value, status } = autosave.read()
    const hasFailed = { ...state.hasFailed, draft: status === 'error' }
    change({ text: value, isSaving: status === 'saving', hasFailed })
  })

  /** Takes what the service holds: at first, and later only what is new to an untouched text. */
  function receive(received: ScriptBundle, content = textWithoutScript) {
    script = received
    textWithoutScript = content
    lastRead = Date.now()
    const { draft, current_revision: current, approved_revision: approved } = received
    const base = current ?? approved
    const held = draft?.content ?? base?.content ?? content
    if (state.isOpen && knownTexts.has(held)) return
    storedDraft = { content: held, baseId: draft?.base_revision_id }
    // Written elsewhere while somebody writes here.
    isForeign = state.isOpen && (!options.follows || isUnsaved())
    if (isForeign) return
    knownTexts.add(held)
    change({ isOpen: true, baseId: base?.id })
    autosave.adopt(held)
    autosave.write(options.complete?.(held) ?? held)
  }

  function write(text: string) {
    if (text === storedDraft?.content) isForeign = false
    autosave.write(text)
  }

  async function send(content: string) {
    const baseId = state.baseId ?? script?.approved_revision?.id
    if (Date.now() - lastRead > freshFor) receive(await options.readAgain())
    await secureStoredDraft(content)
    knownTexts.add(content)
    const { blocks, schema_version: schemaVersion } = (restored?.content === content && restored) || {}
    const draft = { content, blocks, schemaVersion, baseId }
    await options.saveDraft(draft)
    storedDraft = draft
    isForeign = false
    change({ hasSaved: true })
  }

  /** A draft that a foreign text replaces stays as a version, unless one holds it already. */
  async function secureStoredDraft(next: string) {
    const { content = '', baseId } = storedDraft ?? {}
    const versions = script?.revisions.map((version) => version.content) ?? []
    const isKept = !isForeign || !content.trim() || [next, ...versions].some((text) => isSame(text, content))
    if (!isKept) await options.saveVersion(content, baseId)
    // A read that is under way may still bring it.
    knownTexts.add(content)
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
    change({ baseId: id })
    autosave.adopt(content)
    return true
  }

  /** Makes an earlier version the draft. Whoever types meanwhile goes on from that version. */
  async function restore(version: ScriptRevision): Promise<boolean> {
    if (!(await flush())) return false
    const { text, baseId } = state
    const wasForeign = isForeign
    isForeign = true
    restored = version
    change({ baseId: version.id })
    autosave.write(version.content)
    await flush()
    restored = undefined
    if (!state.hasFailed.draft) return true
    if (state.text === version.content) {
      // The former text is as safe as before.
      isForeign = wasForeign
      change({ baseId })
      autosave.adopt(text)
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

  return {
    read: () => state,
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    isDirty: isUnsaved,
    /** The requests of the screen that shows the script now. */
    use(next: ScriptDraftOptions) {
      options = next
      autosave.use(saving(next))
    },
    discard,
    readFailure,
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
