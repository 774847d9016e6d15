import type { StudioCopy } from '../language/translator'
import type { PixelSize } from '../making/models/image-sizes'
import { estimateAudioPrice } from '../making/pricing/audio-price'
import type { PricingCatalogMap } from '../making/pricing/catalog-prices'
import { formatDollars, formatPrice } from '../making/pricing/format-price'
import { estimateUpscalePrice, isBilledByUse } from '../making/pricing/image-price'
import {
  estimateImageRequest,
  estimateModel3dRequest,
  estimateTextRequest,
} from '../making/pricing/request-prices'
import { estimateVideoRequest } from '../making/pricing/video-request'
import { sentText } from '../values/sent-values'
import { sizeOfPicture } from './awaited-results'
import { type ForeseenStep, foresee, type Outlook } from './foresee'
import { findUpscaleSource } from './requests/node-request'
import type { WorkflowGraph, WorkflowNode, WorkflowNodeData } from './workflow-graph'
import { resolveWorkflowModel } from './workflow-models'
import type { WorkflowScopeRef } from './workflow-scope'

/** What prices are worked out from, beside the graph. */
export interface PriceFacts {
  catalog: PricingCatalogMap
  /** Of the pictures that are to become larger, by their addresses. */
  pictureSizes: ReadonlyMap<string, PixelSize>
}

/** In dollars by node, markup included. What can't be priced has none. */
export type WorkflowPrices = ReadonlyMap<string, number | undefined>

interface KnownPrice {
  facts: PriceFacts
  price?: number
}

/** A step in which nothing has changed costs what it did. */
const known = new WeakMap<ForeseenStep, KnownPrice>()

const outlooks: readonly Outlook[] = ['anew', 'kept']

/** The most that the service will hold for each node, by the rules by which it charges, wherever a run begins. */
export function estimateWorkflowPrices(
  graph: WorkflowGraph,
  scope: WorkflowScopeRef,
  facts: PriceFacts,
): WorkflowPrices {
  const prices = new Map<string, number | undefined>()
  for (const outlook of outlooks) {
    for (const [id, step] of foresee(graph, scope, outlook)) {
      const former = known.get(step)
      const price = former?.facts === facts ? former.price : estimateWorkflowNodePrice(step, facts)
      known.set(step, { facts, price })
      const other = prices.get(id)
      prices.set(id, price !== undefined && other !== undefined ? Math.max(price, other) : (price ?? other))
    }
  }
  return prices
}

export function estimateWorkflowNodePrice(
  step: Pick<ForeseenStep, 'node' | 'before' | 'request'>,
  { catalog, pictureSizes }: PriceFacts,
): number | undefined {
  if (!step.request) return 0
  const { path, body } = step.request
  switch (path) {
    case 'generate-text':
      return estimateTextRequest(catalog, body)
    case 'generate-image':
      return estimateImageRequest(catalog, body)
    case 'generate-video':
      return estimateVideoRequest(catalog, body)
    case 'generate-audio':
      return estimateAudioPrice(catalog, { model: sentText(body.model), text: sentText(body.text) })
    case 'generate-3d-model':
      return estimateModel3dRequest(catalog, body)
    case 'upscale-image': {
      const size = sizeOfPicture(findUpscaleSource(step), (url) => pictureSizes.get(url))
      return estimateUpscalePrice(catalog, Number(body.upscale_factor), size)
    }
    // Merging costs nothing, and the set builder names its own price.
    default:
      return 0
  }
}

/** The pictures whose size decides a price. */
export function listPicturesToMeasure(graph: WorkflowGraph, scope: WorkflowScopeRef): string[] {
  const urls = new Set<string>()
  for (const step of outlooks.flatMap((outlook) => [...foresee(graph, scope, outlook).values()])) {
    if (step.request?.path !== 'upscale-image') continue
    sizeOfPicture(findUpscaleSource(step), (url) => {
      if (url) urls.add(url)
      return undefined
    })
  }
  return [...urls]
}

export interface PriceSum {
  subtotal: number
  /** How many have no price. */
  missing: number
  isLimit: boolean
}

export function sumWorkflowPrices(nodes: readonly WorkflowNode[], prices: WorkflowPrices): PriceSum {
  const all = nodes.map(({ id }) => prices.get(id))
  const told = all.filter((price) => price !== undefined && Number.isFinite(price) && price >= 0) as number[]
  return {
    subtotal: told.reduce((sum, price) => sum + price, 0),
    missing: all.length - told.length,
    isLimit: nodes.some(({ id, data }) => prices.get(id) && isPriceLimit(data)),
  }
}

/** Whether a step may cost less than its price. */
export const isPriceLimit = ({ kind, model }: WorkflowNodeData): boolean =>
  kind === 'image' && isBilledByUse(resolveWorkflowModel(kind, model))

const asLimit = (written: string, isLimit: boolean, copy: StudioCopy) =>
  isLimit ? copy('Max {0}', written) : written

/** A price on a card: `$0.36`. */
export function formatWorkflowCost(dollars: number, isLimit: boolean, copy: StudioCopy): string {
  const cents = dollars > 0 && dollars < 0.01 ? `<${formatDollars(0.01, copy, 2)}` : undefined
  return asLimit(cents ?? formatDollars(Math.max(0, dollars), copy, 2), isLimit, copy)
}

/** The price of a run, as its button says it. */
export function formatWorkflowTotal({ subtotal, missing, isLimit }: PriceSum, copy: StudioCopy): string {
  if (missing > 0) {
    return copy('{0} subtotal · {1} unpriced', formatWorkflowCost(subtotal, isLimit, copy), missing)
  }
  return subtotal === 0 ? copy('Free of charge') : asLimit(formatPrice(subtotal, copy), isLimit, copy)
}

/** The price of a whole template, or of one of its steps. */
export function formatEstimatedCost(dollars: number | undefined, isLimit: boolean, copy: StudioCopy): string {
  if (!dollars) return dollars === 0 ? formatDollars(0, copy, 2) : formatPrice(dollars, copy)
  return asLimit(formatPrice(dollars, copy), isLimit, copy)
}
