/*
 * Joins the saved stages of a scene with the choice of the one that is open. Additions and
 * removals go through `edit` into `work`, which holds the stages and their saving state. The open
 * one is kept as an id and looked up on each render, so `shown` follows every edit and becomes
 * undefined once its stage is gone.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { stagesNotSaved, useSceneStages } from '@/frontend/lib/films/scenes/use-scene-stages'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { createStageFromSplat } from '@/frontend/lib/sets/stages/new-stage'
import type { SceneStage } from '@/frontend/lib/sets/stages/scene-stage'
import { withFields } from '@/frontend/lib/values/document-values'
import { useStageCreation } from './use-stage-creation'

/** The stages of a scene, of which one can be open. */
export function useOpenStages(address: SceneAddress, scene: Scene) {
  const copy = useStudioCopy()
  const sayUnsaved = (failure: unknown) =>
    void toast.error(copy(humanizeError(failure, stagesNotSaved)), { id: 'scene-stages' })
  const work = useSceneStages(address, scene, sayUnsaved)
  const { failure, hasConflict } = work
  // As an effect event it uses the latest `copy` without being a dependency, so a change of
  // language doesn't tell an old failure again.
  const tellFailure = useEffectEvent(sayUnsaved)
  useEffect(() => {
    // A conflict gets no toast here: `SceneStages` passes the same `work` to `JoinedConflict`.
    if (failure !== undefined && !hasConflict) tellFailure(failure)
  }, [failure, hasConflict])

  const [openId, setOpenId] = useState<string>()
  const edit = (change: (stages: readonly SceneStage[]) => readonly SceneStage[]) =>
    work.change((data) => withFields(data, { stages: change(data.stages) }))
  const creation = useStageCreation((choice, saved) => {
    // This runs after the set was loaded. `read()` gives the stages of that moment, where
    // `work.stages` could be those of an earlier render.
    const stage = createStageFromSplat(choice, work.read().stages, saved)
    edit((stages) => [...stages, stage])
    setOpenId(stage.id)
  })
  return {
    work,
    creation,
    shown: work.stages.find(({ id }) => id === openId),
    show: setOpenId,
    /** False while the service still has it. */
    remove: (stageId: string) => {
      // The edit has to come before the flush, which then has the shorter list to save.
      edit((stages) => stages.filter(({ id }) => id !== stageId))
      return work.flush()
    },
  }
}

export type OpenStages = ReturnType<typeof useOpenStages>
