import { RequestError } from '../api/request-error'
import { createTurns } from './in-turn'

/** After a conflict, a person chooses between what they have and what somebody else has stored meanwhile. */
export type AutosaveStatus = 'saved' | 'saving' | 'unsaved' | 'error' | 'conflict'

/** Where nothing has versions, there are no conflicts either. */
export type PlainSaveStatus = Exclude<AutosaveStatus, 'conflict'>
export const plainStatus = (status: AutosaveStatus): PlainSaveStatus =>
  status === 'conflict' ? 'error' : status

export interface AutosaveOptions<Value, Version> {
  /**
   * Stores a value, of a document with versions on top of the one that it builds on, and answers with the new one.
   * Rejects when that fails.
   */
  save: (value: Value, version: Version | undefined) => Promise<Version | void>
  isSame?: (one: Value, other: Value) => boolean
  isValid?: (value: Value) => boolean
  /** Milliseconds without a change before it is saved. False for what is saved only when somebody has done with it. */
  delay?: number | false
  /** Whether a failed save is tried again by itself. */
  retries?: boolean
  /** Whether a failed save waits for a person's choice. Otherwise that is told by the answer's status. */
  isConflict?: (failure: unknown) => boolean
}

export interface SavedDocument<Value, Version = never> {
  value: Value
  status: AutosaveStatus
  /** The stored version on which the value builds. */
  version?: Version
  /** Why the last save failed. */
  failure?: unknown
}

const usualDelay = 900

export type Autosave<Value, Version = never> = ReturnType<typeof createAutosave<Value, Version>>

/**
 * Saves what somebody works on when they pause: one save at a time, and then the newest value. Values are never
 * changed, only replaced. What it was opened with counts as stored.
 */
export function createAutosave<Value, Version = never>(
  opened: Value,
  first: AutosaveOptions<Value, Version>,
  version?: Version,
) {
  let options = first
  let state: SavedDocument<Value, Version> = { value: opened, status: 'saved', version }
  /** None from the start of a save until it is done: the service may hold either value. */
  let stored: { value: Value } | undefined = { value: opened }
  let isDiscarded = false
  let isPaused = false
  let timer: ReturnType<typeof setTimeout> | undefined
  /** Of the save before the one under way. */
  let formerFailure: unknown
  const listeners = new Set<() => void>()
  const inTurn = createTurns()

  const isSame = (one: Value, other: Value) => (options.isSame ?? Object.is)(one, other)
  const isValid = (value: Value) => options.isValid?.(value) ?? true
  const isDirty = (value = state.value) => !isDiscarded && !(stored && isSame(value, stored.value))
  const change = (changes: Partial<typeof state>) => {
    state = { ...state, ...changes }
    for (const listener of listeners) listener()
  }
  const saveLater = () => {
    clearTimeout(timer)
    const { delay = usualDelay } = options
    if (delay === false || isPaused || state.status === 'conflict' || !isDirty() || !isValid(state.value))
      return
    timer = setTimeout(() => void inTurn(send), delay)
  }

  function write(value: Value) {
    if (Object.is(value, state.value)) return
    const isNews = !isSame(value, state.value) || isValid(value) !== isValid(state.value)
    const isSettled = state.status !== 'saving' && state.status !== 'conflict'
    if (!isNews || !isSettled) change({ value })
    else change({ value, status: isDirty(value) ? 'unsaved' : 'saved', failure: undefined })
    if (isNews) saveLater()
  }

  /** False when the value can't be stored. */
  async function send(): Promise<boolean> {
    clearTimeout(timer)
    const { value, version, status } = state
    if (!isDirty()) return true
    if (!isValid(value) || status === 'conflict' || isPaused) return false
    stored = undefined
    formerFailure = state.failure
    change({ status: 'saving', failure: undefined })
    try {
      const next = (await options.save(value, version)) ?? version
      stored = { value }
      change({ status: isDirty() ? 'unsaved' : 'saved', version: next })
      return true
    } catch (failure) {
      const isConflict = options.isConflict ?? (() => version !== undefined && isOutdated(failure))
      change({ status: isConflict(failure) ? 'conflict' : 'error', failure })
      if (options.retries) saveLater()
      return false
    }
  }

  /** Saves now, and also what comes meanwhile. True when the newest value is stored. */
  async function flush(): Promise<boolean> {
    while (await inTurn(send)) if (!isDirty()) return true
    return false
  }

  return {
    read: () => state,
    /** Why the last save failed, also while it is tried again. */
    readFailure: () => (state.status === 'saving' ? formerFailure : state.failure),
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    isDirty,
    /** The requests of the screen that shows the document now. */
    use: (next: AutosaveOptions<Value, Version>) => void (options = next),
    write,
    flush,
    /** Takes what the service holds in place of the present value; after a conflict, this gives up one's own. */
    adopt: (value: Value, version = state.version) => {
      clearTimeout(timer)
      stored = { value }
      change({ value, version, status: 'saved', failure: undefined })
    },
    /**
     * For another request that changes the document, such as a new name: it waits for the save under way, and the next
     * save builds on the version that it gives.
     */
    storeBeside: (request: (version: Version | undefined) => Promise<Version>) =>
      inTurn(async () => change({ version: await request(state.version) })),
    /** For a conflict that another request has met: nothing is saved until somebody chooses. */
    refuse: (failure: unknown) => {
      clearTimeout(timer)
      // The service holds something else by now.
      stored = undefined
      change({ status: 'conflict', failure })
    },
    /** Holds saves back while something else changes the document on the service. */
    pause: (next: boolean) => {
      isPaused = next
      saveLater()
    },
    /** After a conflict, puts one's own value in place of the version that somebody else has stored. */
    keepOwn: (version: Version) => {
      change({ version, status: 'unsaved', failure: undefined })
      return flush()
    },
    /** For a document that was deleted: nothing more is sent. */
    discard: () => {
      clearTimeout(timer)
      isDiscarded = true
      change({})
    },
  }
}

/** The service asks for the version on which a save builds, and refuses an old one. */
const isOutdated = (failure: unknown) =>
  failure instanceof RequestError && (failure.status === 409 || failure.status === 428)
