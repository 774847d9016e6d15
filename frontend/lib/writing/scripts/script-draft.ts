import { recordInRefusal } from '@/frontend/lib/api/seen-state'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import type { Held } from '@/frontend/lib/autosave/common-ground'
import { createTurns } from '@/frontend/lib/autosave/in-turn'
import type {
  ScriptBundle,
  ScriptDraft as StoredDraft,
  ScriptRevision,
} from '@/frontend/lib/records/script-records'
import { joinScripts } from './join-scripts'

export interface ScriptDraftState {
  /** False until the service has said what the script holds. */
  isOpen: boolean
  text: string
  /** The version that the text builds on. */
  baseId?: string
  /** What the draft says while an earlier version is only shown in its place. */
  hiddenDraft?: string
  isSaving: boolean
  isSavingVersion: boolean
  isApproving: boolean
  /** What went wrong last and was not tried again since. */
  hasFailed: { draft?: boolean; version?: boolean; approval?: boolean }
  hasSaved: boolean
  /** Somebody else has changed the same paragraphs. Nothing is saved until the person chooses whose stay. */
  hasConflict: boolean
}

export interface SentDraft {
  content: string
  baseId?: string
  blocks?: unknown[]
  schemaVersion?: number
  /** The time of the stored text on which it builds. */
  seen?: string
}

export interface ScriptDraftOptions {
  saveDraft: (draft: SentDraft) => Promise<Pick<StoredDraft, 'updated_at'>>
  saveVersion: (text: string, baseId?: string) => Promise<ScriptRevision>
  approve: (versionId: string) => Promise<unknown>
  /** Reads the script once more. */
  readAgain: () => Promise<ScriptBundle>
  /** Milliseconds without typing before the text is saved. */
  delay: number
  /** Whether a failed save is tried again by itself. */
  retries?: boolean
  /** Completes a text when it opens. */
  complete?: (text: string) => string
  /** Told when a text from elsewhere has become the draft, for whatever belongs to parts of the former one. */
  onReplaced?: (former: string, text: string) => void
  isSame?: (one: string, other: string) => boolean
}

/** The text that the service holds, with its time. It has none before the first words. */
function heldText(
  { draft, current_revision: current, approved_revision: approved }: ScriptBundle,
  otherwise: string,
) {
  const script = draft ?? current ?? approved
  return script ? { value: script.content, version: script.updated_at } : { value: otherwise, version: '' }
}

function heldInRefusal(refusal: unknown): Held<string, string> | undefined {
  const { content, updated_at: version } = recordInRefusal(refusal) ?? {}
  return typeof content === 'string' && typeof version === 'string' ? { value: content, version } : undefined
}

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
    hasConflict: false,
  }
  let script: ScriptBundle | undefined
  let textWithoutScript = ''
  /** The next save would overwrite a draft from which the present text doesn't come. */
  let isForeign = false
  /** The version that is being made the draft. */
  let restored: ScriptRevision | undefined
  const inTurn = createTurns()
  const listeners = new Set<() => void>()
  const change = (changes: Partial<ScriptDraftState>) => {
    state = { ...state, ...changes }
    for (const listener of listeners) listener()
  }
  const isSame = (one: string, other: string) => (options.isSame ?? Object.is)(one, other)

  const saving = ({ delay, retries }: ScriptDraftOptions) => ({
    save: send,
    delay,
    retries,
    join: joinScripts,
    heldIn: heldInRefusal,
    async readAgain() {
      script = await options.readAgain()
      return heldText(script, textWithoutScript)
    },
  })
  const autosave = createAutosave<string, string>('', saving(first))
  const { isDirty: isUnsaved, flush, readFailure, discard } = autosave
  autosave.subscribe(() => {
    const { value, status } = autosave.read()
    change({
      text: value,
      isSaving: status === 'saving',
      hasFailed: { ...state.hasFailed, draft: status === 'error' },
      hasConflict: status === 'conflict',
    })
  })

  /** Takes what the service holds: at first as it is, and later what others have changed of it. */
  function receive(received: ScriptBundle, content = textWithoutScript) {
    script = received
    textWithoutScript = content
    const held = heldText(received, content)
    const baseId = (received.current_revision ?? received.approved_revision)?.id
    if (state.isOpen) {
      void meet(held, baseId)
      return
    }
    change({ isOpen: true, baseId })
    autosave.adopt(held.value, held.version)
    autosave.write(options.complete?.(held.value) ?? held.value)
  }

  async function meet(held: Held<string, string>, baseId?: string) {
    if (await autosave.receive(held)) change({ baseId })
    if (state.hiddenDraft !== undefined) change({ hiddenDraft: autosave.readBase() })
  }

  function write(text: string) {
    if (text === state.text) return
    takeUp()
    if (text === autosave.readBase()) isForeign = false
    autosave.write(text)
  }

  /** Makes an earlier version the draft that was only shown. */
  function takeUp() {
    const { hiddenDraft, text } = state
    if (hiddenDraft === undefined) return
    becomeDraft(text)
    options.onReplaced?.(hiddenDraft, text)
  }

  /** Where nobody has a draft, a script says what was saved or approved last. */
  function takeUpVersion() {
    if (!script?.draft) takeUp()
  }

  function becomeDraft(text: string) {
    // What is only shown counts as saved.
    if (state.hiddenDraft !== undefined) autosave.adopt(autosave.readBase())
    change({ hiddenDraft: undefined })
    isForeign = text !== autosave.readBase()
    autosave.write(text)
  }

  async function send(content: string, seen?: string) {
    const baseId = state.baseId ?? script?.approved_revision?.id
    // With that, the service holds the former text as this version.
    const kept = isForeign ? await keepAsVersion(autosave.readBase(), content) : undefined
    const { blocks, schema_version: schemaVersion } = (restored?.content === content && restored) || {}
    const builtOn = { baseId, seen: kept?.updated_at ?? seen }
    const { updated_at } = await options.saveDraft({ content, blocks, schemaVersion, ...builtOn })
    isForeign = false
    change({ hasSaved: true })
    return updated_at
  }

  /** A text that another one replaces stays as a version, unless one holds it already. */
  async function keepAsVersion(content: string, ...others: string[]): Promise<ScriptRevision | undefined> {
    const kept = [...others, ...(script?.revisions.map((version) => version.content) ?? [])]
    if (!content.trim() || kept.some((text) => isSame(text, content))) return undefined
    const version = await options.saveVersion(content, script?.draft?.base_revision_id)
    if (script) script = { ...script, revisions: [version, ...script.revisions] }
    return version
  }

  /** Where others have changed the same, one's own paragraphs or theirs stay. The text that gives way becomes a version. */
  async function choose(whose: 'own' | 'theirs'): Promise<boolean> {
    change({ hasFailed: { ...state.hasFailed, version: false } })
    const givesWay = () => (whose === 'own' ? autosave.readRival() : state.text)
    try {
      // Either may write on while their text is being kept.
      let kept: string | undefined
      while (autosave.readRival() !== undefined && kept !== givesWay()) {
        kept = givesWay() ?? ''
        const version = await keepAsVersion(kept)
        if (version) change({ baseId: version.id })
      }
      return await autosave.choose(whose)
    } catch {
      change({ hasFailed: { ...state.hasFailed, version: true } })
      return false
    }
  }

  /** Puts a text from elsewhere in place of the present one. False when that could not be saved first. */
  async function replace(text: string): Promise<boolean> {
    // Nobody has read yet what the next save would replace.
    if (!state.isOpen || !(await flush())) return false
    const { hiddenDraft = state.text } = state
    becomeDraft(text)
    options.onReplaced?.(hiddenDraft, text)
    return true
  }

  /** Shows an earlier version. The draft on the service stays until somebody goes on writing. */
  async function open({ id, content }: ScriptRevision): Promise<boolean> {
    if (!(await flush())) return false
    const draft = autosave.readBase()
    isForeign = content !== draft
    change({ baseId: id, hiddenDraft: isForeign ? draft : undefined })
    autosave.preview(content)
    return true
  }

  /** Makes an earlier version the draft. Whoever types meanwhile goes on from that version. */
  async function restore(version: ScriptRevision): Promise<boolean> {
    if (!(await flush())) return false
    const { text, baseId, hiddenDraft } = state
    const wasForeign = isForeign
    restored = version
    change({ baseId: version.id })
    becomeDraft(version.content)
    await flush()
    restored = undefined
    if (!state.hasFailed.draft) {
      options.onReplaced?.(hiddenDraft ?? text, version.content)
      return true
    }
    if (state.text === version.content) {
      // The former text is as safe as before.
      isForeign = wasForeign
      change({ baseId, hiddenDraft })
      autosave.preview(text)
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
      takeUpVersion()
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
      takeUpVersion()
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
    /** In turn, so that a double-click keeps a text once. */
    choose: (whose: 'own' | 'theirs') => inTurn(() => choose(whose)),
    replace,
    takeUp,
    open,
    restore,
    saveVersion,
    approve,
    /** Goes on from a version whose text was taken over already. */
    buildOn: (baseId: string) => change({ baseId }),
  }
}
