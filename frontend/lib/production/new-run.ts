import { englishTranslator } from '../language/translator'
import type { Shelf } from '../records/shelves'
import { clamp } from '../values/clamp'
import { typedNumber } from '../values/typed-numbers'
import { unambiguousDollars } from '../values/unambiguous-amount'
import type { ApprovalMode, GenerationStrategy, ProductionConfig, ProductionKind } from './production-run'
import {
  aspectRatioOptionsForFormat,
  defaultAspectRatioForFormat,
  defaultPagePresetForKind,
  defaultPlanName,
  productionKindForProject,
} from './run-choices'
import { orderRun } from './run-orders'

/** What a new run begins with. Numbers stand as they were typed. */
export interface NewRun {
  name: string
  kind: ProductionKind
  aspectRatio: string
  /** Empty for movies. */
  pagePreset: string
  budget: string
  softLimit: string
  hardLimit: string
  strategy: GenerationStrategy
  workers: string
  retries: string
  approval: ApprovalMode
  frames: NonNullable<ProductionConfig['frame_method']>
  /** Scenes or chapters. */
  count: string
}

/** What can be set of whole numbers. */
export const newRunRanges = { count: [0, 99], workers: [1, 12], retries: [1, 10] } as const

export interface RunProject {
  shelf: Shelf
  /** With it, only what suits the project can be chosen. */
  format?: string
  /** Where anything can be chosen, what suits the project comes first. */
  usualFormat?: string
  name?: string
}

/** The form as somebody has filled it. All that they haven't touched follows the project. */
export function fillNewRun(
  { shelf, format, usualFormat = format, name }: RunProject,
  chosen: Partial<NewRun>,
  copy = englishTranslator,
): NewRun {
  const ownKind = productionKindForProject(shelf, usualFormat)
  const kind = format ? ownKind : (chosen.kind ?? ownKind)
  const isRatioOffered = aspectRatioOptionsForFormat(format).some(({ value }) => value === chosen.aspectRatio)
  return {
    name: defaultPlanName(shelf, name, copy),
    pagePreset: kind === 'movie' ? '' : defaultPagePresetForKind(kind),
    budget: '10',
    softLimit: '8',
    hardLimit: '10',
    strategy: 'automatic',
    workers: '2',
    retries: '3',
    approval: 'automatic',
    frames: 'individual',
    count: '1',
    ...chosen,
    kind,
    aspectRatio: (isRatioOffered && chosen.aspectRatio) || defaultAspectRatioForFormat(usualFormat),
  }
}

/** What a typed amount stands for; one that can't be read counts as none. */
export const typedAmount = (typed: string): number => Math.max(0, unambiguousDollars(typed) || 0)

/** Without it, a production might stop at a dollar, or never. */
export const hasClearBudget = ({ budget, softLimit, hardLimit }: NewRun): boolean =>
  ![budget, softLimit, hardLimit].some((typed) => Number.isNaN(unambiguousDollars(typed)))

const typedWithin = (typed: string, [low, high]: readonly [number, number]): number =>
  clamp(Math.round(typedNumber(typed) || 0), Math.max(1, low), high)

export function orderNewRun(projectId: string, run: NewRun) {
  const { kind, aspectRatio, pagePreset } = run
  const isMovie = kind === 'movie'
  const budget = typedAmount(run.budget)
  return orderRun(projectId, {
    name: run.name,
    aspect_ratio: isMovie ? aspectRatio : pagePreset,
    budget_usd: budget,
    production_kind: kind,
    config: {
      template_key: kind,
      aspect_ratio: aspectRatio,
      page_preset: pagePreset,
      art_policy: 'automatic',
      generation_strategy: run.strategy,
      ...(isMovie && { frame_method: run.frames }),
      soft_limit_usd: typedAmount(run.softLimit),
      hard_limit_usd: typedAmount(run.hardLimit) || budget,
      concurrency: typedWithin(run.workers, newRunRanges.workers),
      retries: typedWithin(run.retries, newRunRanges.retries),
      approval_mode: run.approval,
      episode_count: typedWithin(run.count, newRunRanges.count),
    },
  })
}
