import { useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { entityFailure } from '@/frontend/lib/api/record-request'
import { createAutosave, plainStatus } from '@/frontend/lib/autosave/autosave'
import { findOpenWork, joinOpenWork, useOpenWork } from '@/frontend/lib/autosave/open-work'
import { text } from '@/frontend/lib/language/text'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { parseSceneStageData, type SceneStageData } from '@/frontend/lib/sets/stages/scene-stage'
import { useFreshScene } from './use-scene'
import { useUpdateScene } from './use-scene-mutations'

const quietPeriod = 700
const keyOf = ({ sceneId }: SceneAddress) => `scene/${sceneId}/stages`
export const stagesNotSaved = text('Could not save stage.')

/**
 * Whether the stages of a scene can be opened. They are stored all at once, so the scene is read anew before: older ones
 * would be saved over newer work. What this window hasn't stored yet is newer than anything.
 */
export function useStagesReading(address: SceneAddress) {
  const { isFresh, ...reading } = useFreshScene(address)
  const [isReady, setReady] = useState(() => findOpenWork(keyOf(address)) !== undefined)
  if (!isReady && isFresh) setReady(true)
  return { ...reading, isReady }
}

/**
 * The stages of a scene while people work on them. They save themselves, and alone: whatever else the page knows of its
 * scene may have grown old. `stored` only counts when they are opened.
 */
export function useSceneStages(
  address: SceneAddress,
  stored: unknown,
  tellFailure?: (failure: unknown) => void,
) {
  const { mutateAsync: updateScene } = useUpdateScene(entityFailure(stagesNotSaved))
  const options = {
    delay: quietPeriod,
    async save(data: SceneStageData) {
      await updateScene({ ...address, updatedData: { stage_data: { ...data } } })
    },
  }
  const key = keyOf(address)
  const begin = () => createAutosave(parseSceneStageData(stored), options)
  const work = useOpenWork(key, begin, tellFailure)
  useLayoutEffect(() => work.use(options))
  const { value, status, failure } = useSyncExternalStore(work.subscribe, work.read)
  const [isIdle, setIdle] = useState(true)
  if (isIdle && status !== 'saved') setIdle(false)
  return {
    stages: value.stages,
    /** As they are by now, for whatever began earlier. */
    read: () => work.read().value,
    /** Idle before the first change. */
    status: isIdle ? ('idle' as const) : plainStatus(status),
    failure,
    change: (edit: (data: SceneStageData) => SceneStageData) => work.write(edit(work.read().value)),
    /** Takes what was stored elsewhere since. Changes that wait for being saved count more. */
    follow: (since: unknown) => {
      if (!work.isDirty()) work.adopt(parseSceneStageData(since))
    },
    /** Whoever comes back before a task is done finds these stages, and not others that it would then replace. */
    keepOpen: (task: () => Promise<void>) => joinOpenWork(key, begin, task),
    /** Saves now, also after a failure. False when that failed. */
    flush: work.flush,
  }
}
