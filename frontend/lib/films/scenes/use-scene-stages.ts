import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { entityFailure } from '@/frontend/lib/api/record-request'
import { recordInRefusal } from '@/frontend/lib/api/seen-state'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import { findOpenWork, joinOpenWork, useOpenWork } from '@/frontend/lib/autosave/open-work'
import { useRereadBeside } from '@/frontend/lib/cache/use-reread-beside'
import { text } from '@/frontend/lib/language/text'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { areSameStages, joinStages } from '@/frontend/lib/sets/stages/join-stages'
import { parseSceneStageData, type SceneStageData } from '@/frontend/lib/sets/stages/scene-stage'
import { fetchScene, useFreshScene } from './use-scene'
import { useUpdateScene } from './use-scene-mutations'

const quietPeriod = 700
const keyOf = ({ sceneId }: SceneAddress) => `scene/${sceneId}/stages`
export const stagesNotSaved = text('Could not save stage.')

/**
 * Whether the stages of a scene can be opened. They are stored all at once, so the scene is read anew before: older ones
 * would be saved over newer work. What this window hasn't stored yet is newer than anything. Whoever has them open sees
 * soon what others do there.
 */
export function useStagesReading(address: SceneAddress) {
  const { isFresh, ...reading } = useFreshScene(address)
  useRereadBeside(reading.refetch, 60_000)
  const [isReady, setReady] = useState(() => findOpenWork(keyOf(address)) !== undefined)
  if (!isReady && isFresh) setReady(true)
  return { ...reading, isReady }
}

/**
 * The stages of a scene while people work on them. They save themselves, and alone: whatever else the page knows of its
 * scene may have grown old. What others have done to `scene` since is joined.
 */
export function useSceneStages(
  address: SceneAddress,
  scene: StoredStages,
  tellFailure?: (failure: unknown) => void,
) {
  const { mutateAsync: updateScene } = useUpdateScene(entityFailure(stagesNotSaved))
  const options = {
    delay: quietPeriod,
    isSame: areSameStages,
    join: joinStages,
    heldIn(refusal: unknown) {
      const newest = recordInRefusal(refusal)
      return newest && stagesIn(newest)
    },
    readAgain: async () => stagesIn(await fetchScene(address)),
    async save(data: SceneStageData, seen?: string) {
      const stored = await updateScene({ ...address, updatedData: { stage_data: { ...data } }, seen })
      return stored.updated_at
    },
  }
  const key = keyOf(address)
  const begin = () => {
    const { value, version } = stagesIn(scene)
    return createAutosave<SceneStageData, string>(value, options, version)
  }
  const work = useOpenWork(key, begin, tellFailure)
  useLayoutEffect(() => work.use(options))
  const { value, status, failure } = useSyncExternalStore(work.subscribe, work.read)
  const { stage_data, updated_at } = scene
  useEffect(() => void work.receive(stagesIn({ stage_data, updated_at })), [work, stage_data, updated_at])
  const [isIdle, setIdle] = useState(true)
  if (isIdle && status !== 'saved') setIdle(false)
  return {
    stages: value.stages,
    /** As they are by now, for whatever began earlier. */
    read: () => work.read().value,
    /** Idle before the first change. */
    status: isIdle ? ('idle' as const) : status,
    failure,
    change: (edit: (data: SceneStageData) => SceneStageData) => work.write(edit(work.read().value)),
    hasConflict: status === 'conflict',
    choose: work.choose,
    /** Whoever comes back before a task is done finds these stages, and not others that it would then replace. */
    keepOpen: (task: () => Promise<void>) => joinOpenWork(key, begin, task),
    /** Saves now, also after a failure. False when that failed. */
    flush: work.flush,
  }
}

type StoredStages = Pick<Scene, 'stage_data' | 'updated_at'>

const stagesIn = ({ stage_data, updated_at }: StoredStages) => ({
  value: parseSceneStageData(stage_data),
  version: updated_at,
})
