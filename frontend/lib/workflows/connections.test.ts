/*
 * Checks which links a workflow accepts, which ports a node shows, and in what order nodes run and
 * are listed. Graphs are written in a shorthand, "source > target:port", and the link cases parse
 * the same shorthand themselves. One graph serves all link cases, which works because validation
 * returns a new list of links and leaves the graph alone.
 */
import { expect, test } from 'vitest'
import { validateWorkflowConnection } from './connections'
import { getRunOrder, sortWorkflowNodes } from './node-order'
import { getInputPorts, listShownPorts } from './ports'
import { findNode, testGraph } from './test-workflow'

const graph = testGraph(
  {
    prompt: { kind: 'prompt' },
    library: { kind: 'image_asset' },
    picture: { kind: 'image' },
    other: { kind: 'image' },
    writer: { kind: 'text' },
    film: { kind: 'video' },
    seedance: { kind: 'video', model: 'bytedance/seedance-2.5/image-to-video' },
    voice: { kind: 'voice', model: 'fal-ai/minimax/voice-design' },
    models: { kind: 'model_3d_asset' },
    model: { kind: 'model_3d' },
  },
  'picture > film:start_image',
  'picture > seedance:reference_images',
  'prompt > picture:prompt',
)

// Each case pairs a link with its expected problem, `undefined` meaning that it is accepted. The
// port `start_image` of `film` is already taken by `picture`: another source is told that the port
// is full, while `picture` again is told that the link exists, so the order of the checks matters.
test.each([
  ['other > seedance:reference_images', undefined],
  ['picture > writer:prompt', undefined],
  ['model > writer:prompt', undefined],
  ['picture > film:end_image', undefined],
  ['other > film:start_image', '"start_image" accepts only one input connection.'],
  ['picture > film:start_image', 'These ports are already connected.'],
  ['film > film:start_image', 'A node cannot connect to itself.'],
  [' > film', 'Connection is missing a source or target node.'],
  ['gone > film', 'Could not find one of the nodes for this connection.'],
  ['library > voice:voice_audio', 'Unknown input port "voice_audio" on "Voice".'],
  ['picture > library', '"Image library" is a source-only node and cannot accept inputs.'],
  [
    'library > writer:prompt',
    'Cannot connect "Image library" to "Text model" because their input/output types are incompatible.',
  ],
  [
    'models > writer:image_inputs',
    'Cannot connect "3D library" to "Text model" because their input/output types are incompatible.',
  ],
  ['seedance > picture:prompt', 'This connection would create a loop. Workflows must stay acyclic.'],
])('the link %s: %s', (link, problem) => {
  // " > film" splits into an empty source and "film", so that case tests an empty string rather
  // than null. Without a colon the port stays undefined.
  const [source = null, target = null, targetHandle] = link.split(/ > |:/)
  const linked = validateWorkflowConnection({ source, target, targetHandle }, graph)
  expect(linked.problem).toBe(problem)
  // A refused link gives back the same list, not a copy.
  if (problem) expect(linked.edges).toBe(graph.edges)
  else expect(linked.edges.at(-1)).toMatchObject({ source, target, targetHandle, animated: true })
})

const idsOf = (ports: { id: string }[]) => ports.map(({ id }) => id)

test('a port that a new model lacks is shown for as long as a link holds it', () => {
  const film = findNode(graph, 'film').data
  expect(idsOf(getInputPorts(film))).toEqual(['prompt', 'start_image', 'end_image'])
  // `mood` is no port of this model, yet it is listed because a link names it. `prompt` is both
  // and appears once.
  expect(idsOf(listShownPorts(film, ['prompt', 'reference_images', 'mood']))).toEqual([
    'prompt',
    'start_image',
    'end_image',
    'reference_images',
    'mood',
  ])
})

const notes = { a: {}, b: {}, c: {} }

// The first case lists `c` first, but its links force it to the end. In the second, `a` and `b`
// are both free and keep their order in the graph. In the third, two links from `a` to `c` must
// not hold `c` back.
test.each([
  [['a > b', 'b > c'], { c: {}, a: {}, b: {} }, 'abc'],
  [['a > c', 'b > c'], notes, 'abc'],
  [['a > c:x', 'a > c:y', 'c > b'], notes, 'acb'],
])('with the links %j, nodes run after all that lead to them', (links, nodes, order) => {
  expect(getRunOrder(testGraph(nodes, ...links)).join('')).toBe(order)
})

test('a loop runs nowhere, and is listed last', () => {
  const graph = testGraph({ a: {}, b: {}, c: {}, d: {} }, 'a > b', 'b > a')
  expect(() => getRunOrder(graph)).toThrow('Workflow contains a cycle.')
  // `a` and `b` lie highest but form the loop, so they come last. `d` precedes `c` at the same
  // height because it is further left, and `b` precedes `a` because it is higher.
  const places = { a: [0, 9], b: [0, 0], c: [300, 100], d: [50, 100] }
  const nodes = graph.nodes.map((node) => {
    const [x = 0, y = 0] = places[node.id as keyof typeof places]
    return { ...node, position: { x, y } }
  })
  expect(sortWorkflowNodes({ ...graph, nodes }).map(({ id }) => id)).toEqual(['d', 'c', 'b', 'a'])
})
