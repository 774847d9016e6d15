/** What is sent to begin a run, or to have one made into a file. */
import type { ProductionPlan } from './production-plan'
import type { ProductionConfig, ProductionKind, ProductionRun } from './production-run'
import type { ProductionChange } from './use-production-changes'

interface NewRun {
  name: string
  /** Of a book, the format of its pages. */
  aspect_ratio: string
  budget_usd: number
  production_kind: ProductionKind
  config: ProductionConfig
}

/** A run whose plan can be arranged before anything is made. */
export const orderRun = (projectId: string, run: NewRun): ProductionChange =>
  draft(`factory:${projectId}:${headerText(run.name.trim())}`, { ...run, stage: 'brief' })

/** The same anew, with the steps as people have arranged them. */
export const orderCopy = (run: ProductionRun, { config, nodes, edges }: ProductionPlan): ProductionChange =>
  draft(`duplicate:${run.id}`, {
    name: `${run.name} copy`,
    stage: run.stage,
    aspect_ratio: run.aspect_ratio,
    budget_usd: run.budget_usd,
    production_kind: run.production_kind,
    config,
    nodes,
    edges,
  })

/** Headers hold no other letters than English ones. */
const headerText = (text: string): string => text.replace(/[^ -~]+/g, encodeURIComponent)

const draft = (key: string, body: object): ProductionChange => ({
  suffix: '/plan',
  init: {
    method: 'POST',
    headers: { 'Idempotency-Key': `${key}:${Date.now()}` },
    body: { ...body, draft: true },
  },
})

/** However often it is sent, it makes one task. */
export function orderExport({ id, production_kind }: ProductionRun): ProductionChange {
  const isMovie = production_kind === 'movie'
  return {
    suffix: '/tasks',
    init: {
      method: 'POST',
      body: {
        name: isMovie ? 'Export final cut' : 'Export production PDF',
        kind: isMovie ? 'export' : 'export_pdf',
        role: 'editor',
        target_type: 'production_run',
        target_id: id,
        priority: 1,
        max_attempts: 3,
        input: { stage: 'export', production_kind },
        idempotency_key: `manual-export:${id}`,
      },
    },
  }
}
