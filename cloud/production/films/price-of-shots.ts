import { passagesOf, scriptForShots } from '@/cloud/films/scenes/scene-script'
import { shotDefaults } from '@/cloud/films/shots/stored-shots'
import type { StoredRecord } from '@/cloud/records/store'
import { hasSound } from '@/frontend/lib/films/takes/take-choices'
import type { TakeMediaType } from '@/frontend/lib/films/takes/take-kinds'
import { estimateTakePrice } from '@/frontend/lib/films/takes/take-price'
import { getPanelDuration } from '@/frontend/lib/writing/texts/panel-script'
import { mostForPicture } from '../pictures'
import { partsOf, type Step } from '../step-maker'
import { choicesFor } from './order-frames'
import { readScene, type SceneWork, workOnScene } from './scene-work'

/** How long the Shots of a scene are that nobody has written yet, in seconds. */
const usualShots = [5, 5, 5, 5, 5]

/** What the next frames or clips of a task cost. */
export const priceOfNextShots = (step: Step): number =>
  sum(partsOf(step).map((scene) => priceOfNext(workOnScene(scene, step), step)))

function priceOfNext({ next, shots }: SceneWork, step: Step): number {
  if (next !== 'frames' && next !== 'clips') return 0
  return sum(shots.map((shot) => priceOfTake(shot, next === 'frames' ? 'image' : 'video', step)))
}

/** What all frames and clips cost that its scenes still need, or those of a scene that is still to come. */
export const estimateShots = (step: Step): number =>
  step.task.part_id
    ? sum(partsOf(step).map((scene) => priceOfScene(scene, step)))
    : priceOfUnknown(usualShots, step)

function priceOfScene(scene: StoredRecord, step: Step): number {
  const { open, undrawn, isUntold } = readScene(scene, step)
  if (isUntold) {
    const planned = passagesOf(scriptForShots(scene, step.store).text).map(getPanelDuration)
    return priceOfUnknown(planned.length > 0 ? planned : usualShots, step)
  }
  return (
    sum(undrawn.map(({ shot }) => priceOfTake(shot, 'image', step))) +
    sum(open.map(({ shot }) => priceOfTake(shot, 'video', step)))
  )
}

/** Each will have a clip, and a frame unless these come from sheets, which are paid by themselves. */
const priceOfUnknown = (lengths: readonly number[], step: Step) =>
  sum(
    lengths.flatMap((duration) => {
      const shot = { fields: { ...shotDefaults, duration } }
      const clip = priceOfTake(shot, 'video', step)
      return step.config.frame_method === 'sheets' ? clip : [clip, priceOfTake(shot, 'image', step)]
    }),
  )

function priceOfTake(shot: Pick<StoredRecord, 'fields'>, target: TakeMediaType, step: Step): number {
  const choices = choicesFor(shot, target, step)
  const { model, duration, resolution, tier, videoCapability } = choices
  const isFine = target === 'video' && step.config.generation_strategy === 'quality'
  const finest = videoCapability?.resolutions?.find((name) => /^1080p$/i.test(name))
  const take = {
    mediaType: target,
    model,
    // Clips begin with a frame, and frames mostly show somebody who is known.
    pictures: 1,
    duration,
    resolution: (isFine && finest) || resolution,
    tier: isFine && tier ? 'pro' : tier,
    hasSound: hasSound(choices),
    mostForPicture,
  }
  return estimateTakePrice(step.prices, take) ?? 0
}

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0)
