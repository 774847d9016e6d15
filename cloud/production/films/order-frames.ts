import { frameGeneration } from '@/cloud/films/takes/take-generation'
import { beginGeneration } from '@/cloud/making/generations/run-generation'
import { imageModels, videoModels } from '@/cloud/making/model-capabilities'
import type { StoredRecord } from '@/cloud/records/store'
import { resolveTakeChoices, type TakeChoices, takeSettings } from '@/frontend/lib/films/takes/take-choices'
import type { TakeMediaType } from '@/frontend/lib/films/takes/take-kinds'
import { NANO_BANANA_MODEL } from '@/frontend/lib/making/models/nano-banana'
import { mostForPicture } from '../pictures'
import type { Step, StepWork } from '../step-maker'

/** How a Shot's next take is made: as it is set for the Shot, else as the run wants it. */
export function choicesFor(
  { fields }: Pick<StoredRecord, 'fields'>,
  target: TakeMediaType,
  { config }: Pick<Step, 'config'>,
): TakeChoices {
  const { frame_generation_model, frame_generation_image_size } = fields
  const isFine = config.generation_strategy === 'quality' && !frame_generation_model
  return resolveTakeChoices({
    shot: fields,
    target,
    local: {
      // Clips are made in batches, which film what the frames show.
      generation_input_mode: 'automatic',
      ...(isFine && { frame_generation_model: NANO_BANANA_MODEL }),
      ...(!frame_generation_image_size && { frame_generation_image_size: frameSizeOf(config.aspect_ratio) }),
    },
    stored: fields,
    videoModels,
    imageModels,
    references: [],
  })
}

const frameSizes = new Map([
  ['9:16', 'portrait_16_9'],
  ['1:1', 'square'],
])

/** Wide films are cut out of frames in 16:9. */
const frameSizeOf = (aspectRatio: string) => frameSizes.get(aspectRatio) ?? 'landscape_16_9'

/** Has a frame drawn for each of these Shots. What it gives begins them all, and returns the ids of their jobs. */
export async function orderFrames(
  shots: readonly StoredRecord[],
  step: Step,
  work: StepWork,
): Promise<() => string[]> {
  const { universe, project, task } = step
  const ordered = await Promise.all(
    shots.map(async (shot) => {
      const choices = choicesFor(shot, 'image', step)
      const errand = work.errand(shot, {
        media_type: 'image',
        model: choices.model,
        settings: { ...takeSettings(choices), max_cost_usd: mostForPicture },
        ...(task.note && { direction_override: task.note }),
      })
      return { errand, order: await frameGeneration.order(errand) }
    }),
  )
  return () =>
    ordered.map(({ errand, order }) => {
      const owner = {
        universeId: universe.id,
        projectId: project.id,
        entityType: 'scene',
        entityId: errand.within('scene').id,
      }
      return beginGeneration(errand, frameGeneration, order, owner).id
    })
}
