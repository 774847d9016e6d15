import { isNotFound, RequestError } from '../api/request-error'
import { text } from '../language/text'
import { createCommonGround, type Held } from './common-ground'
import { isComposing, whenComposed } from './composition'
import { createTurns } from './in-turn'
import type { Join } from './join-changes'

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
  /**
   * Joins own changes with what others have stored meanwhile, and nobody is asked but where both changed the same. Its
   * versions are in order: the later, the higher.
   */
  join?: Join<Value>
  /** What a refused save tells that the service holds by now. */
  heldIn?: (refusal: unknown) => Held<Value, Version> | undefined
  /** Reads what the service holds, for services that take a save whatever it builds on. */
  readAgain?: () => Promise<Held<Value, Version>>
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
/** Whoever never pauses is saved all the same. */
const longestDelay = 5000
/** After that long, somebody else may have changed the same document. */
const freshFor = 60_000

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
  let firstUnsaved: number | undefined
  let lastRead = Date.now()
  /** What others have stored while the same was changed here. */
  let rival: Held<Value, Version> | undefined

  const isSame = (one: Value, other: Value) => (options.isSame ?? Object.is)(one, other)
  const isValid = (value: Value) => options.isValid?.(value) ?? true
  const ground = createCommonGround(opened, isSame)
  const isDirty = (value = state.value) => !isDiscarded && !(stored && isSame(value, stored.value))
  const change = (changes: Partial<typeof state>) => {
    state = { ...state, ...changes }
    for (const listener of listeners) listener()
  }
  const saveLater = () => {
    clearTimeout(timer)
    const { delay = usualDelay } = options
    const isHeldBack = delay === false || isPaused || state.status === 'conflict'
    if (isHeldBack || !isDirty() || !isValid(state.value)) {
      firstUnsaved = undefined
      return
    }
    firstUnsaved ??= Date.now()
    const rest = Math.max(0, firstUnsaved + longestDelay - Date.now())
    timer = setTimeout(() => void inTurn(send), Math.min(delay, rest))
  }

  function write(value: Value) {
    if (Object.is(value, state.value)) return
    const isNews = !isSame(value, state.value) || isValid(value) !== isValid(state.value)
    // What was deleted stays so, whatever somebody still writes.
    const isSettled = !['saving', 'conflict'].includes(state.status) && !isNotFound(state.failure)
    if (!isNews || !isSettled) change({ value })
    else change({ value, status: isDirty(value) ? 'unsaved' : 'saved', failure: undefined })
    if (isNews) saveLater()
  }

  /** The service holds this, and the document now says `value`. */
  function settle(value: Value, held: Held<Value, Version>) {
    clearTimeout(timer)
    ground.agree(held.value)
    rival = undefined
    stored = { value: held.value }
    const { version = state.version } = held
    change({ value, version, status: isDirty(value) ? 'unsaved' : 'saved', failure: undefined })
    saveLater()
  }

  /** Joins what others have stored with the present value, or leaves the choice to the person. */
  function take(held: Held<Value, Version>, join: Join<Value>, failure: unknown = changedElsewhere()) {
    const { own, isEven } = ground.join(join, state.value, held.value)
    if (isEven) settle(own, held)
    else {
      clearTimeout(timer)
      rival = held
      change({ status: 'conflict', failure })
    }
  }

  /**
   * False when this is no news. Only what the service has just answered surely is: another read may be older than the
   * last save, and caches also show what was saved here.
   */
  function meet(held: Held<Value, Version>, isAnswer = false, failure?: unknown): boolean {
    const last = (rival ?? state).version
    const hasVersions = last !== undefined && held.version !== undefined
    const isOther = isAnswer ? held.version !== last : isLater(held.version, last)
    const isNews = (hasVersions && isOther) || ((isAnswer || !hasVersions) && !ground.isKnown(held.value))
    if (!options.join || isDiscarded || !isNews) return false
    lastRead = Date.now()
    const isOnlyShown = !isDirty() && !isSame(state.value, ground.read())
    if (isOnlyShown) {
      // An earlier version stays before whoever looks at it, and changes nothing until they write.
      ground.agree(held.value)
      change({ version: held.version })
      return false
    }
    take(held, options.join, failure)
    return true
  }

  /** False when the value can't be stored. */
  async function send(): Promise<boolean> {
    clearTimeout(timer)
    firstUnsaved = undefined
    if (!isDirty()) return true
    if (!isValid(state.value) || state.status === 'conflict' || isPaused) return false
    stored = undefined
    formerFailure = state.failure
    change({ status: 'saving', failure: undefined })
    try {
      if (options.readAgain && Date.now() - lastRead > freshFor) {
        const held = await options.readAgain()
        lastRead = Date.now()
        await whenComposed()
        if (meet(held, true)) return await send()
      }
      const { value, version } = state
      ground.send(value)
      const next = (await options.save(value, version)) ?? version
      ground.agree(value)
      stored = { value }
      change({ status: isDirty() ? 'unsaved' : 'saved', version: next })
      return true
    } catch (failure) {
      const held = options.heldIn?.(failure)
      if (held) await whenComposed()
      if (held && meet(held, true, failure)) return send()
      const { join, isConflict = () => !join && state.version !== undefined && isOutdated(failure) } = options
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
    adopt: (value: Value, version = state.version) => settle(value, { value, version }),
    /** Shows something else, which counts only once somebody changes it, such as an earlier version. */
    preview: (value: Value) => {
      stored = { value }
      change({ value, status: 'saved', failure: undefined })
    },
    /** Takes up what was read, wherever others have changed it. False when that is no news. */
    receive: async (held: Held<Value, Version>): Promise<boolean> => {
      if (isComposing()) await whenComposed()
      return state.status === 'saving' ? inTurn(async () => meet(held)) : meet(held)
    },
    /** After a conflict of joined changes: where both changed the same, one's own or theirs stays. */
    choose: (whose: 'own' | 'theirs') => {
      const { join } = options
      if (rival && join) settle(ground.join(join, state.value, rival.value)[whose], rival)
      return flush()
    },
    /** What others have stored, while somebody has to choose. */
    readRival: () => rival?.value,
    /** Both forms of the joined value between which somebody has to choose. */
    readChoice: () => rival && options.join && ground.join(options.join, state.value, rival.value),
    /** What the service was last known to hold. Words that wait elsewhere need it beside them. */
    readBase: ground.read,
    /** One of these is what it holds: answers can get lost. */
    readHeld: ground.readHeld,
    /** Goes on with words that waited elsewhere, and builds them on what others have stored since. */
    resume: (value: Value, base: Value) => {
      const { value: held, version } = state
      ground.agree(base)
      change({ value })
      if (options.join) take({ value: held, version }, options.join)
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

const isLater = (one: unknown, other: unknown) => (one as string) > (other as string)

const changedElsewhere = () => new RequestError(text('This was changed elsewhere.'), { status: 409 })

/** The service asks for the version on which a save builds, and refuses an old one. */
const isOutdated = (failure: unknown) =>
  failure instanceof RequestError && (failure.status === 409 || failure.status === 428)
