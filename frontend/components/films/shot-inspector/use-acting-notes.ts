/*
 * Keeps the acting notes of a shot in an autosave that is looked up by the shot's id, so edits can
 * outlive the component that made them. Edits are written to that work, the component rereads it
 * through a subscription, and newly stored values are handed to it as they arrive.
 */
import { useEffect, useLayoutEffect, useSyncExternalStore } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { recordInRefusal } from '@/frontend/lib/api/seen-state'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import { useOpenWork } from '@/frontend/lib/autosave/open-work'
import {
  actingWorkKey,
  editIntent,
  joinIntents,
  writtenIntents,
} from '@/frontend/lib/films/shots/acting-notes'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { PerformanceIntent, Shot } from '@/frontend/lib/films/shots/shot'
import { useSetShotPerformance } from '@/frontend/lib/films/shots/use-shot-direction'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

const delay = 600
const contentOf = (intents: readonly PerformanceIntent[] | undefined) =>
  JSON.stringify(writtenIntents(intents))

/** How a shot's characters act, which saves itself, also after another shot is shown. */
export function useActingNotes(address: StoryboardAddress, shot: Shot) {
  const copy = useStudioCopy()
  const { mutateAsync: setPerformance } = useSetShotPerformance()
  const stored = shot.performance_intents ?? []
  const options = {
    delay,
    // Compares what would be sent, so notes that writtenIntents leaves out don't count as a
    // change.
    isSame: (one: PerformanceIntent[], other: PerformanceIntent[]) => contentOf(one) === contentOf(other),
    join: joinIntents,
    heldIn: intentsInRefusal,
    async save(intents: PerformanceIntent[], seen?: string) {
      try {
        const request = { ...address, shotId: shot.id, intents: writtenIntents(intents), seen }
        return (await setPerformance(request)).updated_at
      } catch (failure) {
        // A refusal that carries the stored shot is left to the conflict handling; others get a
        // toast, whose fixed id keeps repeats from piling up. Both are thrown on, so the autosave
        // learns of the failure.
        if (!intentsInRefusal(failure))
          toast.error(copy('Failed to save performance notes'), { id: 'acting-notes' })
        throw failure
      }
    },
  }
  const work = useOpenWork(actingWorkKey(shot.id), () =>
    createAutosave<PerformanceIntent[], string>(stored, options, shot.updated_at),
  )
  const { value: intents, status } = useSyncExternalStore(work.subscribe, work.read)
  // Runs after every render, so a later save uses the newest address and words.
  useLayoutEffect(() => work.use(options))

  // Text serves as the dependency, since the fallback array for stored is new on every render and
  // would rerun the effect each time.
  const storedContent = contentOf(stored)
  const version = shot.updated_at
  useEffect(() => {
    void work.receive({ value: JSON.parse(storedContent) as PerformanceIntent[], version })
  }, [work, storedContent, version])

  return {
    notesOf: (entityId?: string) =>
      intents.find(({ entity_id }) => (entity_id ?? undefined) === entityId) ?? {},
    // Reads the work itself and not the rendered intents, so two edits before the next render
    // build on each other.
    edit: (entityId: string | undefined, notes: Pick<PerformanceIntent, 'action_note' | 'emotion_note'>) =>
      work.write(editIntent(work.read().value, entityId, notes)),
    flush: work.flush,
    hasConflict: status === 'conflict',
    choose: work.choose,
  }
}

function intentsInRefusal(refusal: unknown) {
  const shot = recordInRefusal(refusal) as unknown as Shot | undefined
  return shot && { value: shot.performance_intents ?? [], version: shot.updated_at }
}
