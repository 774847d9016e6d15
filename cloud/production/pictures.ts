import { text } from '@/frontend/lib/language/text'
import { FLUX_FAST_TEXT_TO_IMAGE_MODEL } from '@/frontend/lib/making/models/flux'
import { GPT_IMAGE_MODEL } from '@/frontend/lib/making/models/gpt-image'
import { NANO_BANANA_MODEL } from '@/frontend/lib/making/models/nano-banana'
import { isBilledByUse } from '@/frontend/lib/making/pricing/image-price'
import { estimateImageRequest } from '@/frontend/lib/making/pricing/request-prices'
import type { GenerationStrategy } from '@/frontend/lib/production/production-run'
import { findJob } from '../jobs/job-table'
import { beginGeneration } from '../making/generations/run-generation'
import { pictureRequest, type WaitingPicture } from '../making/generations/waiting-picture'
import { imageGeneration } from '../making/image/image-generation'
import { knownPrice } from '../making/pricing/prices'
import { Refusal } from '../records/refusal'
import { sentTexts } from '../records/sent-values'
import type { Fields } from '../records/store'
import type { Step, StepMaker, StepOutcome, StepResult, StepWork } from './step-maker'

export interface WantedPicture extends Omit<WaitingPicture, 'id' | 'references' | 'shot'> {
  /** The id of what it is for. */
  target: string
}

export interface FinishedPicture extends Pick<WantedPicture, 'target'> {
  url: string
}

const models: Record<GenerationStrategy, string> = {
  automatic: NANO_BANANA_MODEL,
  quality: GPT_IMAGE_MODEL,
  speed: FLUX_FAST_TEXT_TO_IMAGE_MODEL,
}

/** In dollars: a third more than a picture usually costs from models that are billed by use. */
export const mostForPicture = 0.1

/** The request by which people ask for such a picture. */
function requestFor(picture: WantedPicture, { config }: Step): Fields {
  const model = models[config.generation_strategy]
  const body = pictureRequest({ ...picture, references: [] }, model)
  const most = isBilledByUse(model) && { max_cost_usd: mostForPicture }
  return { ...body, settings: { ...body.settings, ...most } }
}

/** What is held for pictures before a turn. Once they are begun, each is a job that is paid by itself. */
export function priceOfPictures(step: Step, count = 1): number {
  if (count === 0 || begunPictures(step)) return 0
  const request = {
    model: models[step.config.generation_strategy],
    settings: { max_cost_usd: mostForPicture },
  }
  return count * knownPrice(estimateImageRequest(step.prices, request))
}

/** Begins pictures. They have their places once they stand, and the task has its next turn. */
export async function beginPictures(
  wanted: readonly WantedPicture[],
  step: Step,
  work: StepWork,
): Promise<StepOutcome> {
  const { task, project } = step
  const kept = keptPictures(step)
  const orders = await Promise.all(
    wanted.map(async (picture) => {
      const made = kept.get(picture.target)
      if (made) return () => made
      const call = work.errand(project, requestFor(picture, step))
      const order = await imageGeneration.order(call)
      return () => beginGeneration(call, imageGeneration, order, call.body).id
    }),
  )
  return {
    record() {
      const jobs = orders.map((begin) => begin())
      const targets = wanted.map(({ target }) => target)
      return { jobs, output: { pictures: { attempt: task.attempt_count, note: task.note, jobs, targets } } }
    },
  }
}

interface BegunPictures {
  attempt?: number
  note?: string
  jobs: string[]
  targets: string[]
}

/** The pictures that this attempt has begun. */
function begunPictures({ task }: Step): BegunPictures | undefined {
  const begun = task.output.pictures as BegunPictures | undefined
  return begun?.attempt === task.attempt_count ? begun : undefined
}

/** The jobs of those that an attempt has left behind when it failed, by what they are for: nobody pays for them again. */
function keptPictures({ task, store }: Step): Map<string, string> {
  const begun = task.output.pictures as BegunPictures | undefined
  if (!begun || begun.note !== task.note) return new Map()
  const rows = store.database.sql('SELECT url FROM production_artifacts WHERE task_id = ?').all(task.id)
  // Whoever has seen them wants others now.
  const seen = new Set(rows.map(({ url }) => url))
  const isKept = (id: string) => sentTexts(findJob(store, id)?.result?.urls).some((url) => !seen.has(url))
  return new Map(begun.jobs.flatMap((id, place) => (isKept(id) ? [[begun.targets[place] ?? '', id]] : [])))
}

/** Those that were begun in the last turn; nothing before they are. */
export function finishedPictures(step: Step): FinishedPicture[] | undefined {
  const begun = begunPictures(step)
  return begun?.jobs.map((id, index) => {
    const job = findJob(step.store, id)
    const [url] = sentTexts(job?.result?.urls)
    if (url) return { url, target: begun.targets[index] ?? '' }
    throw new Refusal(422, job?.failure ?? text('The picture wasn’t made. Try again.'))
  })
}

interface MissingPictures {
  findWanted: (step: Step) => WantedPicture[]
  /** What shows already. */
  findShown: (step: Step) => string | undefined
  /** What a picture is called among all that the run has made. */
  listAs: (picture: FinishedPicture, step: Step) => Omit<NonNullable<StepResult['made']>[number], 'url'>
  /** Shows pictures where no gallery or panel takes them up by itself. */
  place?: (pictures: readonly FinishedPicture[], step: Step) => void
}

/** Has the pictures made that are missing, and takes them up in the next turn. Without any, the task is done at once. */
export const makePictures =
  ({ findWanted, findShown, listAs, place }: MissingPictures): StepMaker['make'] =>
  async (step, work) => {
    const finished = finishedPictures(step)
    const wanted = finished ? [] : findWanted(step)
    if (wanted.length > 0) return beginPictures(wanted, step, work)
    return {
      record() {
        if (finished) place?.(finished, step)
        const url = finished?.[0]?.url ?? findShown(step)
        return {
          made: (finished ?? []).map((picture) => ({ ...listAs(picture, step), url: picture.url })),
          review: { ...(url && { preview: { kind: 'image', url } }) },
          decisions: finished ? [] : [`“${step.task.name}” keeps what is there already.`],
        }
      },
    }
  }
