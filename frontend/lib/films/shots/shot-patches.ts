import { recordInRefusal } from '@/frontend/lib/api/seen-state'
import { type Autosave, createAutosave } from '@/frontend/lib/autosave/autosave'
import { joinFields } from '@/frontend/lib/autosave/join-changes'
import { sameValue } from '@/frontend/lib/values/document-values'
import type { Shot } from './shot'

type ShotPatch = Partial<Shot>

interface PatchOptions {
  /** A Shot as the service was last heard to hold it. */
  storedOf: (shotId: string) => Shot | undefined
  /** Stores what was changed of a Shot as it was at the time of `seen`. Answers with the new time. */
  send: (shotId: string, patch: ShotPatch, seen?: string) => Promise<string | undefined>
  /** A patch that was sent by itself couldn't be saved. */
  onFailure: (failure: unknown, shotId: string) => void
}

interface EditedShot {
  work: Autosave<Shot, string>
  edits?: ShotPatch
  /** Somebody waits for it, and hears of failures. */
  isAwaited?: boolean
}

export const SHOT_PATCH_DEBOUNCE_MS = 600

/**
 * Collects what somebody changes in the Shots of a sequence, and sends it when they pause, joined with what others have
 * changed meanwhile. What couldn't be saved goes out with newer edits.
 */
export function createShotPatches(first: PatchOptions) {
  let options = first
  let failure: unknown
  const edited = new Map<string, EditedShot>()
  const listeners = new Set<() => void>()
  const tell = () => {
    for (const listener of listeners) listener()
  }

  function open(shotId: string): EditedShot {
    const stored = options.storedOf(shotId) ?? ({ id: shotId } as Shot)
    /** The service may hold it, so whatever these fields say now is sent again. */
    let unheard: ShotPatch = {}
    const work = createAutosave<Shot, string>(
      stored,
      {
        delay: SHOT_PATCH_DEBOUNCE_MS,
        isSame: (one, other) => one === other || changedFields(one, other) === undefined,
        join: joinFields,
        heldIn: shotInRefusal,
        async save(value, seen) {
          const patch = { ...pick(value, Object.keys(unheard)), ...changedFields(value, work.readBase()) }
          unheard = patch
          const time = await options.send(shotId, patch, seen)
          unheard = {}
          return time
        },
      },
      stored.updated_at,
    )
    const shot: EditedShot = { work }
    let last = work.read().status
    work.subscribe(() => {
      const { value, status } = work.read()
      const isFailed = status === 'error' || status === 'conflict'
      failure = work.readFailure()
      const edits = {
        ...pick(value, Object.keys(shot.edits ?? {})),
        ...changedFields(value, work.readBase()),
      }
      shot.edits = work.isDirty() ? edits : undefined
      if (isFailed && last !== status && !shot.isAwaited) options.onFailure(failure, shotId)
      last = status
      // The next edit begins with what the service holds by then.
      if (!work.isDirty() && edited.get(shotId) === shot) edited.delete(shotId)
      tell()
    })
    return shot
  }

  return {
    use: (next: PatchOptions) => void (options = next),
    schedule: (shotId: string, patch: ShotPatch) => {
      const shot = edited.get(shotId) ?? open(shotId)
      edited.set(shotId, shot)
      shot.work.write({ ...shot.work.read().value, ...patch })
    },
    /** Sends now what waits for a Shot. Fails when that can’t be saved; then it is tried once more, and told. */
    flushShot: async (shotId: string) => {
      const shot = edited.get(shotId)
      if (!shot) return
      shot.isAwaited = true
      const isSaved = await shot.work.flush()
      shot.isAwaited = false
      if (isSaved) return
      setTimeout(() => void shot.work.flush(), SHOT_PATCH_DEBOUNCE_MS)
      throw shot.work.readFailure()
    },
    /** What the service doesn't hold yet of a Shot. */
    editsOf: (shotId: string): ShotPatch | undefined => edited.get(shotId)?.edits,
    /** Shots with unsaved words that these no longer hold, since somebody else has deleted them. */
    deletedBeside: (shots: readonly Shot[]): Shot[] =>
      [...edited.values()]
        .map(({ work }) => work.read().value)
        .filter(({ id }) => !shots.some((shot) => shot.id === id)),
    /** Whether somebody else has changed the same in a Shot. Nothing more of it is saved until the person chooses. */
    hasConflict: (shotId: string) => edited.get(shotId)?.work.read().status === 'conflict',
    choose: (shotId: string, whose: 'own' | 'theirs') => edited.get(shotId)?.work.choose(whose),
    /** For a Shot that was deleted. */
    forget: (shotId: string) => {
      const shot = edited.get(shotId)
      edited.delete(shotId)
      shot?.work.discard()
      tell()
    },

    flush: async (): Promise<boolean> => {
      const saved = await Promise.all([...edited.values()].map(({ work }) => work.flush()))
      return !saved.includes(false)
    },
    isDirty: () => edited.size > 0,
    readFailure: () => failure,
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    discard: () => {
      for (const { work } of edited.values()) work.discard()
      edited.clear()
    },
  }
}

export type ShotPatches = ReturnType<typeof createShotPatches>

const pick = (shot: Shot, names: readonly string[]): ShotPatch =>
  Object.fromEntries(names.map((name) => [name, shot[name as keyof Shot]]))

/** None when both say the same. */
function changedFields(shot: Shot, before: Shot): ShotPatch | undefined {
  const names = Object.keys({ ...before, ...shot }) as (keyof Shot)[]
  const changed = names.filter((name) => !sameValue(shot[name], before[name]))
  return changed.length > 0 ? pick(shot, changed) : undefined
}

function shotInRefusal(refusal: unknown) {
  const shot = recordInRefusal(refusal) as unknown as Shot | undefined
  return shot && { value: shot, version: shot.updated_at }
}
