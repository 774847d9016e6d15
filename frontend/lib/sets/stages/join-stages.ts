import { type Joined, joinValues } from '@/frontend/lib/autosave/join-changes'
import { isSameWritten } from '@/frontend/lib/autosave/same-written'
import { parseSceneStageData, type SceneStage, type SceneStageData } from './scene-stage'

/** Whether two hold the same once they are stored and read again. */
export const areSameStages = (one: SceneStageData, other: SceneStageData): boolean =>
  one === other || isSameWritten(parseSceneStageData(one), parseSceneStageData(other))

/**
 * What two have made of the stages of one scene. Each stage is one thing, but for the view of it: everybody keeps their
 * own, and nobody is asked who has only looked around.
 */
export function joinStages(
  base: SceneStageData,
  own: SceneStageData,
  theirs: SceneStageData,
): Joined<SceneStageData> {
  const [before, ownStages, theirStages] = [base, own, theirs].map(stagesById)
  // Both windows come to the same order.
  const ids = new Set([theirStages, ownStages, before].flatMap((stages) => [...(stages?.keys() ?? [])]))
  const joined = [...ids].map((id) => joinStage(before?.get(id), ownStages?.get(id), theirStages?.get(id)))
  const formOf = (whose: keyof Joined<unknown>) => ({
    ...theirs,
    stages: joined.flatMap((stage) => stage[whose] ?? []),
  })
  return { own: formOf('own'), theirs: formOf('theirs') }
}

/** As they are read again: readers complete some fields. */
const stagesById = (data: SceneStageData) =>
  new Map(parseSceneStageData(data).stages.map((stage) => [stage.id, stage]))

type MaybeStage = SceneStage | undefined

function joinStage(base: MaybeStage, own: MaybeStage, theirs: MaybeStage): Joined<MaybeStage> {
  const view = joinValues(viewOf(base), viewOf(own ?? base), viewOf(theirs ?? base)).own
  const inOneView = (stage: MaybeStage) => stage && { ...stage, ...view }
  return joinValues(inOneView(base), inOneView(own), inOneView(theirs))
}

/** How somebody looks at a stage. */
function viewOf(stage: MaybeStage) {
  if (!stage) return undefined
  const { camera, stageMode, activeCameraPresetId, updatedAt } = stage
  return { camera, stageMode, activeCameraPresetId, updatedAt }
}
