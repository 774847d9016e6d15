import { useLayoutEffect, useSyncExternalStore } from 'react'
import { createAutosave, plainStatus } from '../autosave/autosave'
import { joinOpenWork, useOpenWork } from '../autosave/open-work'
import type { SceneAddress } from '../scenes/scene-requests'
import { useUpdateScene } from '../scenes/use-scene-mutations'
import { parseSceneStageData, type SceneStageData } from './scene-stage'

const quietPeriod = 700

/**
 * The stages of a scene while people work on them. They save themselves, and alone: whatever else the page knows of its
 * scene may have grown old. `stored` only counts when they are opened.
 */
export function useSceneStages(
  address: SceneAddress,
  stored: unknown,
  tellFailure?: (failure: unknown) => void,
) {
  const { mutateAsync: updateScene } = useUpdateScene()
  const options = {
    delay: quietPeriod,
    async save(data: SceneStageData) {
      await updateScene({ ...address, updatedData: { stage_data: { ...data } } })
    },
  }
  const key = `scene/${address.sceneId}/stages`
  const begin = () => createAutosave(parseSceneStageData(stored), options)
  const work = useOpenWork(key, begin, tellFailure)
  useLayoutEffect(() => work.use(options))
  const { value, status, failure } = useSyncExternalStore(work.subscribe, work.read)
  return {
    stages: value.stages,
    /** As they are by now, for whatever began earlier. */
    read: () => work.read().value,
    status: plainStatus(status),
    failure,
    change: (edit: (data: SceneStageData) => SceneStageData) => work.write(edit(work.read().value)),
    /** Whoever comes back before a task is done finds these stages, and not others that it would then replace. */
    keepOpen: (task: () => Promise<void>) => joinOpenWork(key, begin, task),
    /** Saves now, also after a failure. False when that failed. */
    flush: work.flush,
  }
}
