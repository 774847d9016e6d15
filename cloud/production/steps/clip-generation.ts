/*
 * Takes scenes from their Shots to clips over several runs of one task. Each run asks what the
 * scenes need next and does one kind of work: frames, else clips, else a wait for somebody, else
 * the closing report. Orders are prepared first and begun inside record, which hands back job ids
 * and an output. That output is the step's memory: later runs read the batch ids and the last wait
 * from it, to report the clips and to notice that something has moved.
 */
import { isReplaced, storedBatch, takeOfItem } from '@/cloud/films/clip-batches/stored-batch'
import { openPlansOf } from '@/cloud/films/sequence-plans/propose-plan'
import { approveTake, isFlagged } from '@/cloud/films/takes/take-approval'
import { findAsset } from '@/cloud/media/stored-assets'
import { sentTexts } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { notFollowed } from '@/cloud/writing/not-followed'
import { afterChanges } from '../films/after-changes'
import { madeTakes, nothingBegun, rememberBegun, requireNoneFailed } from '../films/begun-takes'
import { orderClips } from '../films/order-clips'
import { orderFrames } from '../films/order-frames'
import { estimateShots, priceOfNextShots } from '../films/price-of-shots'
import { proposeSequence, requireScript } from '../films/propose-sequence'
import { isSilent, ownBatches, type SceneWork, sequenceOf, workOnScene } from '../films/scene-work'
import { tellChoice } from '../films/tell-choice'
import { partsOf, type Step, type StepMaker, type StepResult } from '../step-maker'

/**
 * The frames of a scene's Shots, then their clips. Before the first, a person reviews the plan of the Shots; between
 * the two, they approve a frame of each.
 */
export const clipGeneration: StepMaker = {
  takesWholeParts: true,
  price: priceOfNextShots,
  estimate: estimateShots,

  async make(step, work) {
    requireNoneFailed(step)
    const works = worksOf(step)
    const undrawn = works.filter(({ next }) => next === 'frames')
    // One scene that lacks frames holds back the clips of the others: if the first needs frames
    // and the second clips, this run orders frames only, and the second has its turn in a later
    // one.
    if (undrawn.length > 0) {
      const shots = undrawn.flatMap((scene) => scene.shots)
      const begin = await orderFrames(shots, step, work)
      const decisions = undrawn.map((scene) => tellChoice(scene, 'image', step))
      return { record: () => ({ ...underWay(step, undrawn[0], begin()), decisions }) }
    }
    const unfilmed = works.filter(({ next }) => next === 'clips')
    if (unfilmed.length > 0) {
      // All orders have to succeed before record exists, so when one of them throws, none of the
      // begin functions is called.
      const orders = await Promise.all(unfilmed.map((scene) => orderClips(scene, step, work)))
      return {
        record() {
          const batches = orders.flatMap((begin) => begin())
          // Ids of earlier batches stay in front: with a stored and b begun now, the output holds
          // a and b, and tellClips can count the clips of both.
          const ids = [...sentTexts(step.task.output.batch_ids), ...batches.map(({ id }) => id)]
          const clips = batches.flatMap((batch) => storedBatch(batch).items.map(({ id }) => id))
          return {
            ...underWay(step, unfilmed[0], clips, { batch_ids: ids }),
            decisions: unfilmed.map((scene) => tellChoice(scene, 'video', step)),
          }
        },
      }
    }
    // Frames and clips are ruled out by now, so whatever isn't 'nothing' is a state in which the
    // scene waits. Only the first such scene is told.
    const waiting = works.find(({ next }) => next !== 'nothing')
    return { record: () => (waiting ? waitFor(waiting, step) : tellClips(step)) }
  },

  isReady(step) {
    // Clips that a person has begun may end without changing any record.
    if (!step.task.output.review_state) return hasNews(step)
    return afterChanges(step, step.part ?? step.project, () => hasNews(step))
  },

  /** Where nobody has looked at them, the clips wait for their review in the Sequence workspace. */
  approve(step) {
    const { task, store } = step
    if (task.approval !== 'waiting') return
    // The newest ones come first: they take the place of those that were made before.
    const batches = partsOf(step).flatMap((scene) => {
      const storyboard = sequenceOf(scene, store)
      return storyboard ? ownBatches(storyboard, step) : []
    })
    // isReplaced is asked afresh for each take, after the approvals before it, so an older take
    // can drop out because a newer one was just approved. Filtering the whole list beforehand
    // would lose that.
    for (const take of takesOf(batches, store)) {
      if (!isFlagged(take) && !isReplaced(take, store)) approveTake(store, take)
    }
  },
}

const worksOf = (step: Step) => partsOf(step).map((scene) => workOnScene(scene, step))

/**
 * Compares the first wait with the one in the task's output. If the output names scene s1 and
 * nothing is waited for any more, undefined differs from s1, so the step runs again and can
 * finish. If state, scene and reason are all the same, another run would only repeat the wait.
 */
function hasNews(step: Step): boolean {
  const works = worksOf(step)
  if (works.some(({ next }) => next === 'frames' || next === 'clips')) return true
  const waiting = works.find(({ next }) => next !== 'nothing')
  const { review_state, scene_id, reason } = step.task.output
  return waiting?.next !== review_state || waiting?.scene.id !== scene_id || waiting?.reason !== reason
}

const placeOf = (work: Pick<SceneWork, 'scene' | 'storyboard'> | undefined) => ({
  scene_id: work?.scene.id,
  storyboard_id: work?.storyboard?.id,
})

/**
 * Later spreads win: a caller's output may replace the place, and what rememberBegun gives
 * replaces both.
 */
const underWay = (
  step: Step,
  work: SceneWork | undefined,
  jobs: string[],
  output: StepResult['output'] = {},
): StepResult => ({
  jobs,
  made: madeTakes(step),
  output: { ...placeOf(work), ...output, ...rememberBegun(step, jobs) },
})

function waitFor(work: SceneWork, step: Step): StepResult {
  const { scene, next, reason } = work
  // A plan without a step for storyboards has nobody else who would propose the Shots.
  const isUntold = next === 'WAITING_FOR_SEQUENCE_REVIEW' && !hasSequence(work, step)
  if (isUntold) requireScript(scene, step.store)
  // The ids told below have to come from the proposal when there is one, as the scene's work may
  // have had no storyboard.
  const { storyboard } = isUntold ? proposeSequence(scene, '', step) : work
  return {
    made: madeTakes(step),
    output: { ...placeOf({ scene, storyboard }), ...nothingBegun },
    waits: { review_state: next, reason },
  }
}

/**
 * A storyboard without Shots or open plans counts as no sequence, because every is true of an
 * empty list. One open plan is enough for a yes, and so is one Shot that isn't silent.
 */
const hasSequence = ({ storyboard }: SceneWork, { store }: Step): boolean =>
  storyboard !== undefined &&
  (openPlansOf(storyboard, store).length > 0 || !store.children('shot', storyboard).every(isSilent))

function tellClips(step: Step): StepResult {
  const { task, store } = step
  // Batches that are no longer in the store drop out here, and missing takes do in takesOf, so
  // neither is counted.
  const batches = sentTexts(task.output.batch_ids).flatMap((id) => store.find('clipBatch', id) ?? [])
  const takes = takesOf(batches, store)
  const clips = takes.length
  // A take whose asset isn't found has no preview but still counts: three takes with one asset
  // missing give “3 new Clips” and two previews.
  const previews = takes
    .flatMap(({ fields }) => findAsset(store, fields.media_asset_id) ?? [])
    .map(({ url, summary }) => ({ kind: 'video', url, preview_url: summary.thumbnail_url ?? undefined }))
  const [preview] = previews
  return {
    made: madeTakes(step),
    output: {
      ...nothingBegun,
      begun: undefined,
      batch_ids: undefined,
      is_sent_back: undefined,
    },
    review: {
      findings: clips === 0 && task.note ? [notFollowed(task.note)] : [],
      summary:
        clips > 0
          ? `${clips === 1 ? 'One new Clip' : `${clips} new Clips`}. Approving this approves the newest Clip of each Shot.`
          : 'Every Shot has a Clip already, so none was made.',
      ...(preview && { preview, previews }),
    },
  }
}

/** The clips that came of batches, as far as they are still there. */
const takesOf = (batches: readonly StoredRecord[], store: Store) =>
  batches.flatMap((batch) => storedBatch(batch).items).flatMap((item) => takeOfItem(item, store) ?? [])
