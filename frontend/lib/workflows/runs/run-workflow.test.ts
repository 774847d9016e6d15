/*
 * Runs whole workflows on a graph in memory with a service that only pretends to make things.
 * `run` keeps the graph, notes each request, prompt and save, and returns them with the message of
 * a failure. While a request is under way it also edits the graph, as a person might, so the tests
 * see how a run copes with changes. `chain` is the graph that most cases start from, and prices
 * are set by the number of dollars in `factsAt`.
 */
import { expect, test } from 'vitest'
import { RequestError } from '@/frontend/lib/api/request-error'
import type { GenerationResult } from '@/frontend/lib/making/generations/generation-request'
import { estimateWorkflowPrices, type PriceFacts } from '../prices'
import { findNode, testGraph } from '../test-workflow'
import type { WorkflowGraph, WorkflowNodeData } from '../workflow-graph'
import { runWorkflow } from './run-workflow'

const scope = { universeId: 'u', entityId: 'c', entityType: 'character' }
const tove = '/images/tove.png'

/**
 * The catalog gives the same entry for whatever is asked, and its rates all equal `dollars`, so
 * one number moves all prices together. The cast is needed because only `get` is there.
 */
function factsAt(dollars: number): PriceFacts {
  const entry = {
    markup_multiplier: 1,
    meter_rates: { resolution_1k: dollars, output_720p: dollars },
    unit_price_usd: dollars,
  }
  const catalog = { get: () => entry } as unknown as PriceFacts['catalog']
  return { catalog, pictureSizes: new Map() }
}

/** Runs a graph that is changed meanwhile. Pictures and clips are called by the number of their request. */
async function run(
  before: WorkflowGraph,
  {
    startNodeId,
    onRequest,
    prices = [],
  }: { startNodeId?: string; onRequest?: () => GenerationResult; prices?: number[] } = {},
) {
  // Replaced at each change and never altered in place, so the graphs in `stored` stay as they
  // were when saved.
  let graph = before
  const sent: Record<string, unknown>[] = []
  const prompts: string[] = []
  const stored: WorkflowGraph[] = []
  // Merges `data` into the node, or takes the node out when `data` is undefined. An id that isn't
  // in the graph changes nothing.
  const change = (id: string, data: Partial<WorkflowNodeData> | undefined) => {
    const nodes = graph.nodes.flatMap((node) => {
      if (node.id !== id) return node
      return data ? { ...node, data: { ...node.data, ...data } } : []
    })
    graph = { ...graph, nodes }
  }
  // Undefined when the run succeeds, otherwise the message it was rejected with.
  const failure = await runWorkflow(
    {
      scope,
      readGraph: () => graph,
      writeNodes: (patches) => patches.forEach((patch, id) => change(id, patch)),
      // `push` gives the new length, so the first save answers with the id `1` and the second with
      // `2`.
      save: () => Promise.resolve(`${stored.push(graph)}`),
    },
    {
      // Each reading uses up one price from the list; when it is empty, the price is 1, which is
      // what was confirmed.
      readPriceFacts: () => Promise.resolve(factsAt(prices.shift() ?? 1)),
      keepPrompt: ({ content }) => Promise.resolve(void prompts.push(content)),
      generate({ body }) {
        sent.push(body)
        // Somebody goes on editing.
        change('typed', { prompt: 'New words' })
        change('deleted', undefined)
        // The usual answer holds both a picture and a clip, so either kind of node finds its own.
        // The second request gives `/images/2.png` and `/videos/2.mp4`.
        return Promise.resolve(
          onRequest?.() ?? { urls: [`/images/${sent.length}.png`], videoUrl: `/videos/${sent.length}.mp4` },
        )
      },
    },
    { startNodeId, confirmedPrices: estimateWorkflowPrices(before, scope, factsAt(1)) },
  ).catch((reason: Error) => reason.message)
  const tell = (id: string) => findNode(graph, id).data
  return { graph, sent, prompts, stored, failure, tell }
}

/**
 * `deleted` is taken out during the request for `picture`, before its turn, and `behind` hangs on
 * it. Neither may send anything, though `behind` itself is still there.
 */
const chain = testGraph(
  {
    idea: { kind: 'prompt', prompt: 'A lamp' },
    picture: { kind: 'image', label: 'Picture' },
    film: { kind: 'video' },
    typed: { kind: 'note' },
    deleted: { kind: 'image', prompt: 'Nobody wants it' },
    behind: { kind: 'image', prompt: 'The same without it' },
  },
  'idea > picture:prompt',
  'picture > film:start_image',
  'film > deleted',
  'deleted > behind',
)

test('a run takes its steps in turn, and leaves alone what is edited meanwhile', async () => {
  const { sent, prompts, stored, failure, graph, tell } = await run(chain)
  expect(failure).toBeUndefined()
  expect(prompts).toEqual(['A lamp'])
  // Just two requests. The film has no words of its own and is linked only to the picture, so its
  // prompt shows that words travel on with a result.
  expect(sent).toMatchObject([{ prompt: 'A lamp' }, { start_image: '/images/1.png', prompt: 'A lamp' }])
  expect(tell('film')).toMatchObject({ status: 'done', assetUrl: '/videos/2.mp4', mediaType: 'video' })
  expect(tell('typed').prompt).toBe('New words')
  // Later writes of the run must not bring the deleted node back.
  expect(graph.nodes.map(({ id }) => id)).not.toContain('deleted')
  // Saved once before anything is written and once at the end.
  expect(stored).toEqual([chain, graph])
})

test('a run from a node builds on what stands before it', async () => {
  const made = testGraph(
    {
      idea: { kind: 'prompt', prompt: 'A new lamp', outputText: 'An old lamp' },
      first: { kind: 'image', assetUrls: [tove], outputText: 'Tove' },
      picture: { kind: 'image' },
    },
    'idea > picture:prompt',
    'first > picture:reference_images',
  )
  // `idea` is outside the run, yet its present prompt is sent and not the old output. It isn't
  // kept again either, since only nodes that run do that.
  const { sent, prompts, tell } = await run(made, { startNodeId: 'picture' })
  expect(sent).toMatchObject([{ prompt: 'A new lamp', settings: { image_urls: [tove] } }])
  expect([prompts, tell('first').assetUrls]).toEqual([[], [tove]])
})

// Each case has a name, the nodes in front and the links among them; `before` is then linked to
// the picture that is to run.
test.each<[string, Record<string, Partial<WorkflowNodeData>>, string[]]>([
  ['a picture', { before: { kind: 'image' } }, []],
  ['a mask over a picture', { first: { kind: 'image' }, before: { kind: 'image_mask' } }, ['first > before']],
  ['an empty library', { before: { kind: 'image_asset' } }, []],
])('no run begins behind %s that is yet to come', async (_name, nodes, links) => {
  const graph = testGraph({ ...nodes, picture: { kind: 'image' } }, ...links, 'before > picture')
  const { sent, failure } = await run(graph, { startNodeId: 'picture' })
  expect([sent, failure]).toEqual([
    [],
    expect.stringMatching(/has no result yet\. Run the workflow from there\.$/),
  ])
})

test('a failure ends the run, and what was made before it stays', async () => {
  // The second answer claims to be completed but holds no clip, which has to count as a failure.
  const answers = [{ urls: [tove] }, { status: 'completed' }]
  const { failure, stored, tell } = await run(chain, { onRequest: () => answers.shift() ?? {} })
  expect(failure).toBe('Node "Video model" failed: Video node "Video model" did not return a video URL.')
  // One save means that only the one at the start took place; the closing save is for runs that
  // reach their end.
  expect([tell('picture').assetUrl, tell('film').status, stored.length]).toEqual([tove, 'error', 1])
})

// Technical messages are reworded, while the one about credits keeps its amounts.
test.each([
  ['dial tcp: connection refused', 500, /^Couldn’t reach the server/],
  ['Insufficient credits: this costs $2.00, and you have $1.00.', 402, /^Insufficient credits: this/],
])('a request that fails with “%s” is told in a sentence', async (message, status, sentence) => {
  const onRequest = () => {
    throw new RequestError(message, { status })
  }
  expect((await run(chain, { onRequest })).tell('picture').runError).toMatch(sentence)
})

test('nothing is paid for at another price than the one that was seen', async () => {
  // The very first reading gives 2 against the confirmed 1, so the run is refused before any node
  // is marked.
  const { sent, failure, tell } = await run(chain, { prices: [2] })
  expect(sent).toEqual([])
  expect(failure).toBe('Prices changed. Review the new estimate and run again to confirm.')
  expect(tell('picture').status).toBe('idle')

  // The first look at the prices found what was shown.
  const risen = await run(chain, { prices: [1, 1, 2] })
  // The readings are 1 for the whole run, 1 for the picture and 2 for the film. The picture is
  // therefore made, and the film is stopped before it is sent.
  expect(risen.sent).toHaveLength(1)
  expect(risen.tell('film')).toMatchObject({
    status: 'error',
    runError: expect.stringMatching(/^Prices changed/),
  })
})
