import { passagesOf, scriptForShots } from '@/cloud/films/scenes/scene-script'
import { shotDefaults } from '@/cloud/films/shots/stored-shots'
import { priceCatalog } from '@/cloud/making/pricing/prices'
import type { StoredRecord } from '@/cloud/records/store'
import { hasSound } from '@/frontend/lib/films/takes/take-choices'
import type { TakeMediaType } from '@/frontend/lib/films/takes/take-kinds'
import { estimateTakePrice } from '@/frontend/lib/films/takes/take-price'
import { getPanelDuration } from '@/frontend/lib/writing/texts/panel-script'
import type { Step } from '../step-maker'
import { choicesFor } from './order-frames'
import { isSilent, scenesOf, type SceneWork, workOnScene } from './scene-work'

/** How long the Shots of a scene are that nobody has written yet, in seconds. */
const usualShots = [5, 5, 5, 5, 5]

/** The most that the next frames or clips of a task cost; before it begins, all of them. */
export function priceOfShots(step: Step): number {
  const works = scenesOf(step).map((scene) => workOnScene(scene, step))
  if (step.task.status === 'running') return sum(works.map((work) => priceOfNext(work, step)))
  return works.length > 0 ? sum(works.map((work) => priceOfScene(work, step))) : priceOfAnyScene(step)
}

/** While a plan is a draft, one scene stands for all. */
function priceOfAnyScene(step: Step): number {
  const { config, project, store } = step
  const scenes = store.children('scene', project).slice(0, config.episode_count)
  const missing = config.episode_count - scenes.length
  const known = sum(scenes.map((scene) => priceOfScene(workOnScene(scene, step), step)))
  return (known + missing * priceOfUnknown(usualShots, step)) / config.episode_count
}

function priceOfNext({ next, shots }: SceneWork, step: Step): number {
  if (next === 'frames') return sum(shots.map((shot) => priceOfTake(shot, 'image', step)))
  return next === 'clips' ? sum(shots.map((shot) => priceOfTake(shot, 'video', step))) : 0
}

function priceOfScene(work: SceneWork, step: Step): number {
  const { next, scene, shots } = work
  if (next === 'nothing') return 0
  if (shots.every(isSilent)) {
    const planned = passagesOf(scriptForShots(scene, step.store).text).map(getPanelDuration)
    return priceOfUnknown(planned.length > 0 ? planned : usualShots, step)
  }
  const clips = sum(shots.map((shot) => priceOfTake(shot, 'video', step)))
  return next === 'frames' ? clips + priceOfNext(work, step) : clips
}

/** Each will have a frame and a clip. */
const priceOfUnknown = (lengths: readonly number[], step: Step) =>
  sum(
    lengths.flatMap((duration) => {
      const shot = { fields: { ...shotDefaults, duration } }
      return [priceOfTake(shot, 'image', step), priceOfTake(shot, 'video', step)]
    }),
  )

function priceOfTake(shot: Pick<StoredRecord, 'fields'>, target: TakeMediaType, step: Step): number {
  const choices = choicesFor(shot, target, step)
  const { model, duration, resolution, tier } = choices
  const isFine = target === 'video' && step.config.generation_strategy === 'quality'
  const take = {
    mediaType: target,
    model,
    // Clips begin with a frame, and frames mostly show somebody who is known.
    pictures: 1,
    duration,
    resolution,
    tier: isFine && tier ? 'pro' : tier,
    hasSound: hasSound(choices),
  }
  return estimateTakePrice(priceCatalog(step.store.database), take) ?? 0
}

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0)
