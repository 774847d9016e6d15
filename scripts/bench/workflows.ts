/*
 * Times what the editor calculates for a workflow: loading it, ordering its nodes, choosing image
 * models and pricing. All parts start from one stored graph, which is normalized anew where
 * loading is to count and once beforehand where it isn't. The helper at the end runs each
 * calculation 50 times and holds the usual time against its limit.
 */
import { priceRules } from '@/cloud/making/pricing/price-rules'
import { buildPricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import { getRunOrder, sortWorkflowNodes } from '@/frontend/lib/workflows/node-order'
import { normalizeWorkflowGraph } from '@/frontend/lib/workflows/normalize-graph'
import { estimateWorkflowPrices } from '@/frontend/lib/workflows/prices'
import { applyImageModelSwitching } from '@/frontend/lib/workflows/reference-images'
import type { WorkflowGraph } from '@/frontend/lib/workflows/workflow-graph'
import { within } from '../limits'
import { usualTime } from '../usual-time'

const runs = 50

/** Hundred scenes: a prompt and a library feed a picture, which becomes a clip and gets its sound. */
const steps = ['prompt', 'image_asset', 'image', 'video', 'video_sound']
/**
 * Each scene takes five places in a row. Scene 1 has nodes 5 to 9 and the edges 5-7, 6-7, 7-8, 8-9
 * and 5-9, so a hundred scenes make 500 nodes and 500 edges, with none between scenes.
 */
const stored = {
  nodes: Array.from({ length: 500 }, (_, place) => ({
    id: `${place}`,
    data: { kind: steps[place % 5], prompt: 'A lamp', assetUrls: [`/images/${place}.png`] },
  })),
  edges: Array.from({ length: 100 }, (_, scene) => scene * 5).flatMap((first) =>
    [
      [first, first + 2, 'prompt'],
      [first + 1, first + 2, 'reference_images'],
      [first + 2, first + 3, 'start_image'],
      [first + 3, first + 4, 'source_video'],
      [first, first + 4, 'prompt'],
    ].map(([source, target, targetHandle]) => ({
      id: `${source}-${target}`,
      source: `${source}`,
      target: `${target}`,
      targetHandle,
    })),
  ),
}

/** Opening a workflow of 500 nodes, and what follows from every change of one. */
export async function workflows(): Promise<void> {
  await measure('Loading 500 nodes', 10, () => normalizeWorkflowGraph(stored))
  const graph = normalizeWorkflowGraph(stored)
  // Each run has lists of its own, as after a change.
  const changed = () => ({ nodes: [...graph.nodes], edges: [...graph.edges] })
  await measure('Their order in a run', 5, () => getRunOrder(changed()))
  await measure('Their order in a list', 5, () => sortWorkflowNodes(changed()))
  await measure('Their image models', 5, () => applyImageModelSwitching(changed()))
  // The catalog is built once, outside the measured time. No picture sizes are known here, so the
  // map is empty.
  const facts = { catalog: buildPricingCatalogMap(priceRules), pictureSizes: new Map() }
  const scope = { universeId: 'universe', entityId: 'character', entityType: 'character' }
  const price = (opened: WorkflowGraph) => estimateWorkflowPrices(opened, scope, facts)
  // Normalizing makes a new graph for each run, so this is the cost of opening a workflow up to
  // its prices.
  await measure('Loading and pricing them', 30, () => price(normalizeWorkflowGraph(stored)))
  // Only the first node and its data are new objects; the other 499 stay the same ones from run to
  // run, as when a single prompt is edited. The limit is therefore a tenth of that for loading and
  // pricing.
  await measure('Their prices after a word was typed', 3, () => {
    const [first, ...others] = graph.nodes
    if (first)
      price({ ...graph, nodes: [{ ...first, data: { ...first.data, prompt: 'A bell' } }, ...others] })
  })
}

/**
 * The result may be anything, since it is dropped; only the time matters.
 */
async function measure(name: string, limit: number, run: () => unknown): Promise<void> {
  console.log(`${name}, in ms: ${within(limit, await usualTime(runs, run), 2)}`)
}
