/*
 * Checks what a workflow is said to cost before it runs, from the price of one node to the words
 * for the total. Small graphs are priced against a made-up catalog with round rates, so that each
 * expected number shows which rate and which quantity were used. The last test looks beneath the
 * prices, at the foreseen steps: these must stay the same objects where nothing changed, because
 * prices are remembered by step.
 */
import { expect, test } from 'vitest'
import { englishTranslator } from '../language/translator'
import { buildPricingCatalogMap } from '../making/pricing/catalog-prices'
import type { PricingCatalogEntry } from '../making/pricing/pricing-catalog'
import { foresee } from './foresee'
import {
  estimateWorkflowPrices,
  formatWorkflowTotal,
  listPicturesToMeasure,
  sumWorkflowPrices,
} from './prices'
import { testGraph } from './test-workflow'
import type { WorkflowGraph, WorkflowNodeData } from './workflow-graph'

type Data = Partial<WorkflowNodeData>

/**
 * Picture nodes below that name no model are expected to cost these rates, so this has to stay the
 * default model for pictures.
 */
const flux = 'blackforestlabs/flux-3.1/fast'
/**
 * Making costs 1 at 1K and editing costs 10, so a price also tells which of the two was foreseen.
 */
const pictureRates = (factor: number) => ({
  meter_rates: { resolution_1k: factor, resolution_2k: 2 * factor },
})
/**
 * A markup of 1 leaves the rates as they are. The model with an empty entry has no rate of its
 * own, which the test of a price limit relies on.
 */
const catalog = buildPricingCatalogMap(
  Object.entries({
    [`${flux}/text-to-image`]: pictureRates(1),
    [`${flux}/edit-image`]: pictureRates(10),
    'google/nano-banana-3': {},
    'tembrel/crystal-upscaler': { unit_price_usd: 1 },
    'minimax/speech-2.8-hd': { unit_price_usd: 1 },
    'gpt-6-luna': { meter_rates: { input: 0, output: 1 } },
    'mirelo-ai/sfx2.0/video-to-video': { unit_price_usd: 1 },
    'fal-ai/pixal3d': { unit_price_usd: 5 },
  }).map(([catalog_key, rates]) => ({ catalog_key, markup_multiplier: 1, ...rates }) as PricingCatalogEntry),
)
const scope = { universeId: 'u', entityId: 'c', entityType: 'character' }
/**
 * Stands in for sizes measured beforehand; the key must equal the address in assetUrls.
 */
const pictureSizes = new Map([['/images/large.png', { width: 3000, height: 2000 }]])

// Each row names its nodes, its links as 'from > to:port' and the price of the node called made.
// Two pictures at 2K cost 2 × 2 = 4, and three samples of 20 seconds cost 3 × 20 = 60. Where a
// text has the output 'Short' but may be written anew, the higher price of the two outlooks
// counts. An undefined price means unpriced, which is not the same as 0, or free.
test.each<[string, Record<string, Data>, string[], number | undefined]>([
  ['two pictures, as typed', { made: { kind: 'image', imageNumImages: '2', imageResolution: '2K' } }, [], 4],
  [
    'an edit of a picture that is yet to be made',
    { image: { kind: 'image' }, made: { kind: 'image' } },
    ['image > made:reference_images'],
    10,
  ],
  [
    'speech of the words that are linked',
    { prompt: { kind: 'prompt', prompt: 'x'.repeat(3000), outputText: 'Old' }, made: { kind: 'audio' } },
    ['prompt > made:prompt'],
    3,
  ],
  [
    'speech of the longest text that may be written',
    { text: { kind: 'text', maxTokens: 500, prompt: 'Tell' }, made: { kind: 'audio' } },
    ['text > made:prompt'],
    2,
  ],
  [
    'samples of sounds by their length',
    {
      made: {
        kind: 'video_sound',
        model: 'mirelo-ai/sfx2.0/video-to-video',
        duration: '20',
        numSamples: '3',
      },
    },
    [],
    60,
  ],
  [
    'a picture that was measured',
    { library: { kind: 'image_asset', assetUrls: ['/images/large.png'] }, made: { kind: 'image_upscale' } },
    ['library > made:source_image'],
    8,
  ],
  [
    'a picture that is yet to be made and enlarged',
    {
      image: { kind: 'image' },
      once: { kind: 'image_upscale', upscaleFactor: 3 },
      made: { kind: 'image_upscale' },
    },
    ['image > once:source_image', 'once > made:source_image'],
    16,
  ],
  [
    'speech of a text that is written anew',
    { text: { kind: 'text', maxTokens: 500, outputText: 'Short' }, made: { kind: 'audio' } },
    ['text > made:prompt'],
    2,
  ],
  [
    'a large picture that may stay as it is',
    { image: { kind: 'image', assetUrls: ['/images/large.png'] }, made: { kind: 'image_upscale' } },
    ['image > made:source_image'],
    8,
  ],
  [
    'an edit that may stay as large as its source',
    {
      library: { kind: 'image_asset', assetUrls: ['/images/large.png'] },
      image: { kind: 'image', model: 'google/nano-banana-3', imageAspectRatio: 'auto' },
      made: { kind: 'image_upscale' },
    },
    ['library > image:reference_images', 'image > made:source_image'],
    8,
  ],
  ['nothing to enlarge', { made: { kind: 'image_upscale' } }, [], undefined],
  ['a model of nobody’s list', { made: { kind: 'voice' } }, [], undefined],
])('prices %s', (_name, nodes, links, price) => {
  const prices = estimateWorkflowPrices(testGraph(nodes, ...links), scope, { catalog, pictureSizes })
  expect(prices.get('made')).toBe(price)
})

test('a place names the price of its set later, and what only passes something on is free', () => {
  const graph = testGraph({
    set: { kind: 'model_3d' },
    merge: { kind: 'video_merge' },
    note: { kind: 'note' },
  })
  // For a place, all three nodes are priced at 0 and none is missing; for an item, the 3D model
  // adds its unit price of 5.
  expect(tellTotal(graph, 'place')).toBe('Free')
  expect(tellTotal(graph, 'item')).toBe('$5.000')
  // Less than a cent is written as '<$0.01' and not rounded to nothing, and one missing price
  // turns the total into a subtotal.
  const sum = { subtotal: 0.004, missing: 1, isLimit: false }
  expect(formatWorkflowTotal(sum, englishTranslator)).toBe('<$0.01 subtotal · 1 unpriced')
})

/**
 * Takes the whole way from graph to label; entityType replaces the one in scope, as it can change
 * what a 3D node costs.
 */
function tellTotal(graph: WorkflowGraph, entityType: string): string {
  const prices = estimateWorkflowPrices(graph, { ...scope, entityType }, { catalog, pictureSizes })
  return formatWorkflowTotal(sumWorkflowPrices(graph.nodes, prices), englishTranslator)
}

test('a run with a picture that is billed by use says what it costs at most', () => {
  // The limit of 0.5 set on the node serves as its price, and the other picture adds 1. One node
  // billed by use is enough to mark the whole sum as a maximum.
  const nano: Data = { kind: 'image', model: 'google/nano-banana-3', imageMaxCostUSD: 0.5 }
  expect(tellTotal(testGraph({ one: nano, other: { kind: 'image' } }), 'character')).toBe('Max $1.500')
})

test('a change is worked out anew only where it reaches', () => {
  const graph = testGraph(
    {
      prompt: { kind: 'prompt', prompt: 'A' },
      one: { kind: 'image' },
      two: { kind: 'image' },
      up: { kind: 'image_upscale' },
    },
    'prompt > one:prompt',
    'one > up:source_image',
  )
  // New node objects with the same data objects: moving a card must not count as a change.
  const moved = graph.nodes.map((node) => ({ ...node, position: { x: 9, y: 9 } }))
  const nodes = moved.map((node) =>
    node.id === 'prompt' ? { ...node, data: { ...node.data, prompt: 'B' } } : node,
  )
  // Has to run before the other two calls, which can only hand back steps that were already made.
  const before = foresee(graph, scope, 'anew')
  const same = [...foresee({ ...graph, nodes: moved }, scope, 'anew')].filter(
    ([id, step]) => before.get(id) === step,
  )
  const kept = [...foresee({ ...graph, nodes }, scope, 'anew')].filter(
    ([id, step]) => before.get(id) === step,
  )
  // All four steps survive the move. The new prompt reaches one and, through it, up, so only two
  // keeps its step.
  expect([same.length, kept.map(([id]) => id)]).toEqual([4, ['two']])
  // The picture to be enlarged isn't made yet, so there is no address to measure.
  expect(listPicturesToMeasure(graph, scope)).toEqual([])
})
