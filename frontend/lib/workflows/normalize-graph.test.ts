/*
 * Checks graphs where they change hands: read from outside, copied from a template, and patched
 * with what a run gave. The first test feeds one damaged graph through the whole reader, the
 * second copies a template twice to compare ids, and the third lays an output patch over a former
 * result. They share no state, so their order doesn't matter.
 */
import { expect, test } from 'vitest'
import { instantiateTemplateGraph } from './copy-template'
import { normalizeWorkflowGraph } from './normalize-graph'
import { testGraph } from './test-workflow'
import { toNodeOutputPatch } from './workflow-graph'

/**
 * Of these five fields two survive: the number becomes the text '7', and the palette loses its
 * null.
 */
const broken = { scene: 7, characters: null, items: 'lamp', mood: [3], colorPalette: [null, '#fff'] }

test('a graph of another client shows what can be shown, and keeps what nobody here knows', () => {
  const graph = normalizeWorkflowGraph({
    viewport: { zoom: 2 },
    nodes: [
      { id: 'a', selected: true, dragging: true, width: 300, position: { x: '300', y: null } },
      null,
      { data: { kind: 'image' } },
      { id: 'a', data: { kind: 'asset', assetUrl: '/x.mp4', assetUrls: null, label: ' ', tint: 7 } },
      {
        id: 'b',
        data: { kind: 'sfx', status: 'running', prompt: 5, structuredPrompt: broken },
      },
    ],
    edges: [
      { id: 'e', source: 'a', target: 'b', color: 'red', selected: true },
      { id: 'e', source: 'b', target: 'a' },
      { id: 'gone', source: 'a', target: 'c' },
      { source: 'a', target: 'b' },
    ],
  })
  // Places count after null and the node without an id are dropped. So the second 'a' has place 1
  // and lies at 120 + 40 = 160 and 120 + 28 = 148, and 'b' has place 2 and lies at 200 and 176.
  expect(graph).toMatchObject({
    viewport: { zoom: 2 },
    nodes: [
      { id: 'a', width: 300, position: { x: 300, y: 120 }, data: { kind: 'note', label: 'Note' } },
      {
        id: 'a-2',
        position: { x: 160, y: 148 },
        data: { kind: 'video_asset', label: 'Video library', tint: 7 },
      },
      { id: 'b', position: { x: 200, y: 176 }, data: { kind: 'video_sound', status: 'idle' } },
    ],
    edges: [{ id: 'e', source: 'a', target: 'b', color: 'red' }, { id: 'e-2' }],
  })
  // toMatchObject lets further keys pass, so what must be gone is looked for by itself.
  for (const entry of [graph.nodes[0], graph.edges[0]]) expect(entry).not.toHaveProperty('selected')
  expect(graph.nodes[0]).not.toHaveProperty('dragging')
  expect(graph.nodes[2]?.data.prompt).toBeUndefined()
  expect(graph.nodes[2]?.data.structuredPrompt).toEqual({ scene: '7', colorPalette: ['#fff'] })
  // The link to 'c' has no node to reach and the last one has no id, so two of four stay.
  expect(graph.edges).toHaveLength(2)
  for (const nothing of [undefined, null, [], { nodes: null, edges: 3 }]) {
    expect(normalizeWorkflowGraph(nothing)).toMatchObject({ nodes: [], edges: [] })
  }
})

test('a copied template has ids of its own, and nothing that its last run has made', () => {
  const template = testGraph(
    {
      library: { kind: 'image_asset', assetUrls: ['/images/tove.png'], status: 'done', outputText: 'Tove' },
      picture: {
        kind: 'image',
        assetUrls: ['/images/made.png'],
        mediaType: 'image',
        seed: 4,
        status: 'done',
      },
      picked: { kind: 'image_mask', assetUrls: ['/images/own.png'], assetMediaType: 'image' },
      linked: { kind: 'image_mask', assetUrls: ['/images/made.png'], mediaType: 'image' },
      queue: { kind: 'video_merge', assetUrls: ['/videos/1', '/videos/2'] },
      merged: { kind: 'video_merge', assetUrls: ['/videos/3'] },
      set: { kind: 'model_3d', model: 'fal-ai/pixal3d' },
    },
    'library > picture:reference_images',
  )
  const { nodes, edges } = instantiateTemplateGraph(template, 'place')
  // The masks differ by one field: with assetMediaType the picture stays, with mediaType alone it
  // goes. Of the merges, two clips stay and a single one goes.
  expect(nodes.map(({ data }) => [data.kind, data.status, data.assetUrls])).toEqual([
    ['image_asset', 'idle', ['/images/tove.png']],
    ['image', 'idle', undefined],
    ['image_mask', 'idle', ['/images/own.png']],
    ['image_mask', 'idle', undefined],
    ['video_merge', 'idle', ['/videos/1', '/videos/2']],
    ['video_merge', 'idle', undefined],
    ['model_3d', 'idle', undefined],
  ])
  expect(nodes[0]?.data.outputText).toBeUndefined()
  expect(nodes[1]?.data.seed).toBe(4)
  expect(nodes[6]?.data.model).toBe('atlas')
  expect(edges).toMatchObject([
    { source: nodes[0]?.id, target: nodes[1]?.id, targetHandle: 'reference_images' },
  ])
  const ids = [...nodes, ...edges, ...instantiateTemplateGraph(template).nodes].map(({ id }) => id)
  // Seven nodes and one link of the first copy and seven nodes of the second make 15, so the two
  // copies share no id either.
  expect(new Set(ids).size).toBe(15)
  expect(ids.every((id) => id.startsWith('tpl-'))).toBe(true)
  expect(template.nodes[1]?.data.assetUrls).toEqual(['/images/made.png'])
})

test('a node that made only words loses the pictures of a former run', () => {
  const former = { assetUrl: '/a.png', assetUrls: ['/a.png', '/b.png'], mediaType: 'image' }
  // The patch has to name the former media fields with undefined: a key left out would let the old
  // value through the spread, while toEqual passes over undefined ones.
  expect({ ...former, ...toNodeOutputPatch({ text: 'A lamp' }) }).toEqual({ outputText: 'A lamp' })
  expect(toNodeOutputPatch({ assetUrl: ' /a.png ', mediaType: 'image' })).toMatchObject({
    assetUrl: '/a.png',
    assetUrls: ['/a.png'],
    outputText: '',
  })
})
