/*
 * Works out which stages a production passes through, what they are called and how far a run has
 * come. The fixed order in `PRODUCTION_STAGES` decides the order of a plan's stages, whatever the
 * order of its steps. The list chosen for a plan can be passed on to get the state of each stage,
 * where the labels are added.
 */
import { text } from '../language/text'
import { englishTranslator } from '../language/translator'
import type { PlanNode } from './production-plan'

/** In the order of the work. */
export const PRODUCTION_STAGES = ['brief', 'script', 'storyboard', 'assets', 'edit', 'export'] as const

export type ProductionStage = (typeof PRODUCTION_STAGES)[number]

const MOVIE_STAGE_LABELS: Record<ProductionStage, string> = {
  brief: text('Brief'),
  script: text('Script'),
  storyboard: text('Storyboard'),
  assets: text('Assets'),
  edit: text('Edit of a film'),
  export: text('Export of a production'),
}

/**
 * `brief` and `export` keep the labels of movies.
 */
const PAPER_STAGE_LABELS: Record<ProductionStage, string> = {
  ...MOVIE_STAGE_LABELS,
  script: text('Writing'),
  storyboard: text('Layout'),
  assets: text('Art'),
  edit: text('QA'),
}

/**
 * From `brief` to `assets`.
 */
const drawn = PRODUCTION_STAGES.slice(0, 4)

/** Those with which a plan without steps begins. */
const DEFAULT_STAGES_BY_KIND: Readonly<Record<string, readonly ProductionStage[]>> = {
  comic: drawn,
  manga: drawn,
}

const isStage = (stage: string): stage is ProductionStage =>
  (PRODUCTION_STAGES as readonly string[]).includes(stage)

/** As it is shown; what only another client knows stands for itself. */
export function productionStageLabel(stage: string, kind = 'movie', copy = englishTranslator): string {
  // Also narrows the type, so the lookup below can't miss.
  if (!isStage(stage)) return stage
  return copy((kind === 'movie' ? MOVIE_STAGE_LABELS : PAPER_STAGE_LABELS)[stage])
}

export function productionStagesForPlan(
  nodes: readonly Pick<PlanNode, 'stage'>[],
  kind: string,
): readonly ProductionStage[] {
  if (nodes.length === 0) return DEFAULT_STAGES_BY_KIND[kind] ?? PRODUCTION_STAGES
  // `brief` belongs to every plan that has steps, even if none names it. Filtering the fixed list
  // then sorts the stages, drops repeated ones and leaves out unknown ones.
  const planned = new Set(['brief', ...nodes.map(({ stage }) => stage)])
  return PRODUCTION_STAGES.filter((stage) => planned.has(stage))
}

export interface ProductionStageStep {
  key: string
  label: string
  state: 'done' | 'current' | 'pending'
}

/** How far a run has come. */
export function productionStageSteps(
  stages: readonly string[],
  current: string,
  status: string,
  kind = 'movie',
  copy = englishTranslator,
): ProductionStageStep[] {
  // The number of stages that are done. At `assets`, place 3, it is 3 while the run is active and
  // 4 once it is complete. An unknown stage gives -1 or 0, so none is done.
  const reached = stages.indexOf(current) + (status === 'complete' ? 1 : 0)
  return stages.map((key, place) => ({
    key,
    label: productionStageLabel(key, kind, copy),
    state: place < reached ? 'done' : key === current ? 'current' : 'pending',
  }))
}
