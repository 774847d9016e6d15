/*
 * Builds one sentence that names the models for a scene's Shots and the reason for them. The
 * models come from the same choices with which frames are ordered.
 */
import { imageModels, videoModels } from '@/cloud/making/model-capabilities'
import type { TakeMediaType } from '@/frontend/lib/films/takes/take-kinds'
import { titleOf } from '../part-title'
import type { Step } from '../step-maker'
import { choicesFor } from './order-frames'
import type { SceneWork } from './scene-work'

const reasons = {
  automatic: 'which balances quality, speed and cost',
  quality: 'since quality comes first',
  speed: 'since speed comes first',
}

/** Says with which models the next frames or clips of a scene are made, and why. */
export function tellChoice({ scene, shots }: SceneWork, target: TakeMediaType, step: Step): string {
  const field = target === 'video' ? 'generation_model' : 'frame_generation_model'
  // A single Shot with a model of its own is enough for this reason to be given.
  const isOwnChoice = shots.some(({ fields }) => fields[field])
  const known: readonly { model: string; label: string }[] = target === 'video' ? videoModels : imageModels
  // Shots may differ in their models; the set names each once, in the order of the Shots.
  const models = new Set(shots.map((shot) => choicesFor(shot, target, step).model))
  // A model that isn't in the list is told by its id.
  const labels = Array.from(models, (model) => known.find((one) => one.model === model)?.label ?? model)
  const why = isOwnChoice ? 'as it is set for the Shots' : reasons[step.config.generation_strategy]
  const made = target === 'video' ? 'Clips' : 'Frames'
  return `${made} of “${titleOf(scene)}” are made with ${labels.join(' and ')}, ${why}.`
}
