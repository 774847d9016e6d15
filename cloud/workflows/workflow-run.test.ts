/*
 * Runs a graph of eight nodes with the Studio's own runner against a started service, and holds
 * the cost of each generation against the price estimated before. The graph lives in a local
 * variable: the runner reads it through `readGraph` and puts its results back through
 * `writeNodes`, so a later node finds what an earlier one made. Requests for generation really go
 * to the service, while saving the workflow and keeping prompts do nothing here.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { buildPricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import { estimateWorkflowPrices } from '@/frontend/lib/workflows/prices'
import { runWorkflow } from '@/frontend/lib/workflows/runs/run-workflow'
import { testGraph } from '@/frontend/lib/workflows/test-workflow'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
})
afterAll(() => cloud.close())

test('what the nodes of a workflow ask for is made, at no more than was shown', async () => {
  const universeId = (await send('POST', '/universes', { name: 'Arda' })).body.id
  const entityId = (await send('POST', `/universes/${universeId}/characters`, { name: 'Ada' })).body.id
  const scope = { universeId, entityId, entityType: 'character' }
  const sample = await readFile(join(import.meta.dirname, '../../test/media/tove-close.webp'))
  const file = new File([new Uint8Array(sample)], 'tove.webp', { type: 'image/webp' })
  const tove = (await send.upload('/inbox', file)).body.url
  const maskPixel =
    'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAAAAAA6fptVAAAACklEQVR4nGP4DwABAQEAsTj2FAAAAABJRU5ErkJggg=='
  // Each edge reads “source > target:input”. The uploaded picture feeds the mask and the image;
  // the image feeds the upscaling, the text and the model; the text becomes speech, and the speech
  // a voice. The variable is replaced at each write.
  let graph = testGraph(
    {
      library: { kind: 'image_asset', assetUrls: [tove] },
      mask: { kind: 'image_mask', imageMaskUrl: maskPixel },
      image: { kind: 'image', imageSize: 'square', prompt: 'A harbour at night' },
      once: { kind: 'image_upscale' },
      text: { kind: 'text', prompt: 'Tell her story in four paragraphs', maxTokens: '50' },
      speech: { kind: 'audio' },
      voice: { kind: 'voice' },
      model: { kind: 'model_3d' },
    },
    'library > mask:source_image',
    'mask > image:reference_images',
    'library > image:reference_images',
    'image > once:source_image',
    'image > text:image_inputs',
    'text > speech:prompt',
    'speech > voice:voice_audio',
    'image > model:reference_images',
  )
  const { entries } = (await send('GET', '/ai/pricing-catalog')).body
  // The prices are those that the service itself hands out. No picture's size is known to the
  // estimate.
  const facts = { catalog: buildPricingCatalogMap(entries), pictureSizes: new Map() }
  const prices = estimateWorkflowPrices(graph, scope, facts)
  const paid: number[] = []
  await runWorkflow(
    {
      scope,
      readGraph: () => graph,
      writeNodes(patches) {
        // A node without a patch stays as it was, since spreading `undefined` adds nothing.
        const nodes = graph.nodes.map((node) => ({
          ...node,
          data: { ...node.data, ...patches.get(node.id) },
        }))
        graph = { ...graph, nodes }
      },
      save: () => Promise.resolve('workflow'),
    },
    {
      readPriceFacts: () => Promise.resolve(facts),
      keepPrompt: () => Promise.resolve(),
      async generate({ path, body }) {
        const { status, body: answer } = await send('POST', `/ai/${path}`, body)
        if (status !== 200) throw new Error(answer.message)
        // A request doesn't say which node it is for, so the node is found by its status. This
        // needs the runner to mark a node as running before it generates, and one node at a time.
        const running = graph.nodes.find(({ data }) => data.status === 'running')?.id ?? ''
        // The share of the estimate that was charged: 3 for an estimated 4 gives 0.75. Without an
        // estimate the division by 0 gives Infinity or NaN, and the check of the maximum fails.
        paid.push(answer.usage.cost / (prices.get(running) ?? 0))
        return answer
      },
    },
    { confirmedPrices: prices },
  )
  expect(graph.nodes.map(({ data }) => data.status)).toEqual(graph.nodes.map(() => 'done'))
  // The library and the mask hold their pictures from the start, which leaves six nodes to
  // generate.
  expect(paid).toHaveLength(6)
  // Nothing may cost more than its estimate, and at least one must reach it: a highest share of
  // 0.8 would fail too.
  expect(Math.max(...paid)).toBeCloseTo(1)
  const { gallery_images: pictures } = (await send('GET', `/universes/${universeId}/characters/${entityId}`))
    .body
  // The scope names the character, so pictures made for it must also be in its gallery, in
  // whatever order and beside others.
  const made = graph.nodes.filter(({ id }) => ['image', 'once'].includes(id))
  expect(pictures).toEqual(expect.arrayContaining(made.flatMap(({ data }) => data.assetUrls ?? [])))
})
