import { useEffect, useLayoutEffect, useSyncExternalStore } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import { useOpenWork } from '@/frontend/lib/autosave/open-work'
import { actingWorkKey, editIntent, writtenIntents } from '@/frontend/lib/films/shots/acting-notes'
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
    isSame: (one: PerformanceIntent[], other: PerformanceIntent[]) => contentOf(one) === contentOf(other),
    async save(intents: PerformanceIntent[]) {
      try {
        await setPerformance({ ...address, shotId: shot.id, intents: writtenIntents(intents) })
      } catch (failure) {
        toast.error(copy('Failed to save performance notes'), { id: 'acting-notes' })
        throw failure
      }
    },
  }
  const work = useOpenWork(actingWorkKey(shot.id), () => createAutosave(stored, options))
  const { value: intents } = useSyncExternalStore(work.subscribe, work.read)
  useLayoutEffect(() => work.use(options))

  const storedContent = contentOf(stored)
  useEffect(() => {
    if (!work.isDirty()) work.adopt(JSON.parse(storedContent) as PerformanceIntent[])
  }, [work, storedContent])

  return {
    notesOf: (entityId?: string) =>
      intents.find(({ entity_id }) => (entity_id ?? undefined) === entityId) ?? {},
    edit: (entityId: string | undefined, notes: Pick<PerformanceIntent, 'action_note' | 'emotion_note'>) =>
      work.write(editIntent(work.read().value, entityId, notes)),
    flush: work.flush,
  }
}
