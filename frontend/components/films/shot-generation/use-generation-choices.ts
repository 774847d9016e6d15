import { useEffect, useLayoutEffect, useSyncExternalStore } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import { useOpenWork } from '@/frontend/lib/autosave/open-work'
import type { ShotAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { ShotGenerationPreferences } from '@/frontend/lib/films/shots/shot-generation'
import { useSetShotGenerationPreferences } from '@/frontend/lib/films/shots/use-shot-generation'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

const delay = 500

/**
 * How the next take of a shot is to be made, as far as that isn't stored yet. It holds at once and saves
 * itself, also after another shot is shown.
 */
export function useGenerationChoices(shot: ShotAddress) {
  const copy = useStudioCopy()
  const { mutateAsync: storePreferences } = useSetShotGenerationPreferences()
  const tellFailure = () =>
    toast.error(copy('Could not save generation settings'), { id: 'generation-settings' })
  const options = {
    delay,
    async save(patch: ShotGenerationPreferences) {
      try {
        await storePreferences({ ...shot, patch })
      } catch (failure) {
        // Nobody misses the settings of a shot that was deleted.
        if (!isNotFound(failure)) tellFailure()
        throw failure
      }
    },
  }
  const work = useOpenWork(`shot/${shot.shotId}/generation-settings`, () =>
    createAutosave<ShotGenerationPreferences>({}, options),
  )
  useLayoutEffect(() => work.use(options))
  const { value, status } = useSyncExternalStore(work.subscribe, work.read)
  useEffect(() => {
    // What is stored shows as stored, since applied suggestions change it too.
    if (status === 'saved') work.adopt({})
  }, [work, status])
  return {
    local: value,
    choose: (patch: ShotGenerationPreferences) => work.write({ ...work.read().value, ...patch }),
  }
}
