import { createTurns } from '@/frontend/lib/autosave/in-turn'
import type { Shot } from './shot'

type ShotPatch = Partial<Shot>

interface EditedShot {
  /** Edits that wait to be sent. */
  waiting?: ShotPatch
  /** Edits on their way. */
  sent?: ShotPatch
  /** Both, as the Shot will be. */
  all?: ShotPatch
  timer?: ReturnType<typeof setTimeout>
  inTurn: ReturnType<typeof createTurns>
}

interface PatchOptions {
  send: (shotId: string, patch: ShotPatch) => Promise<unknown>
  /** A patch that was sent by itself couldn't be saved. */
  onFailure: (failure: unknown) => void
}

export const SHOT_PATCH_DEBOUNCE_MS = 600

/**
 * Collects what somebody changes in the Shots of a sequence, and sends it when they pause. What couldn't be saved waits
 * beneath newer edits and goes out with them.
 */
export function createShotPatches(first: PatchOptions) {
  let options = first
  let failure: unknown
  const edited = new Map<string, EditedShot>()
  const listeners = new Set<() => void>()

  const change = (shot: EditedShot, edits: Pick<EditedShot, 'waiting' | 'sent'>) => {
    Object.assign(shot, edits)
    shot.all = shot.waiting || shot.sent ? { ...shot.sent, ...shot.waiting } : undefined
    for (const listener of listeners) listener()
  }

  async function send(shotId: string, shot: EditedShot): Promise<void> {
    clearTimeout(shot.timer)
    const patch = shot.waiting
    if (!patch || edited.get(shotId) !== shot) return
    change(shot, { waiting: undefined, sent: patch })
    try {
      await options.send(shotId, patch)
      failure = undefined
      change(shot, { sent: undefined })
    } catch (error) {
      failure = error
      change(shot, { waiting: { ...patch, ...shot.waiting }, sent: undefined })
      // Nobody can save a Shot that was deleted meanwhile.
      if (edited.get(shotId) === shot) throw error
    }
  }

  async function flush(shotId: string): Promise<void> {
    const shot = edited.get(shotId)
    await shot?.inTurn(() => send(shotId, shot))
  }

  function flushLater(shotId: string, shot: EditedShot): void {
    clearTimeout(shot.timer)
    shot.timer = setTimeout(() => void flush(shotId).catch(options.onFailure), SHOT_PATCH_DEBOUNCE_MS)
  }

  return {
    use: (next: PatchOptions) => void (options = next),
    schedule: (shotId: string, patch: ShotPatch) => {
      const shot = edited.get(shotId) ?? { inTurn: createTurns() }
      edited.set(shotId, shot)
      change(shot, { waiting: { ...shot.waiting, ...patch } })
      flushLater(shotId, shot)
    },
    /** Sends now what waits for a Shot. Fails when that can’t be saved; then it is tried once more, and told. */
    flushShot: async (shotId: string) => {
      try {
        await flush(shotId)
      } catch (error) {
        const shot = edited.get(shotId)
        if (shot?.waiting) flushLater(shotId, shot)
        throw error
      }
    },
    /** What the service doesn't hold yet of a Shot. */
    editsOf: (shotId: string): ShotPatch | undefined => edited.get(shotId)?.all,
    /** For a Shot that was deleted. */
    forget: (shotId: string) => {
      clearTimeout(edited.get(shotId)?.timer)
      edited.delete(shotId)
      for (const listener of listeners) listener()
    },

    flush: async (): Promise<boolean> => {
      const sent = await Promise.allSettled([...edited.keys()].map(flush))
      return sent.every(({ status }) => status === 'fulfilled')
    },
    isDirty: () => [...edited.values()].some(({ all }) => all !== undefined),
    readFailure: () => failure,
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    discard: () => {
      for (const { timer } of edited.values()) clearTimeout(timer)
      edited.clear()
    },
  }
}

export type ShotPatches = ReturnType<typeof createShotPatches>
