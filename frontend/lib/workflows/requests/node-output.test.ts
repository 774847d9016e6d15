/*
 * Checks which picture a mask node passes on when it has one of its own and another is linked to
 * it.
 */
import { expect, test } from 'vitest'
import { findNode, testGraph } from '../test-workflow'
import type { WorkflowNodeData } from '../workflow-graph'
import { passOn } from './node-output'

// Both cases link the same library picture. Only assetMediaType differs: with it the node's own
// picture counts as picked and wins, without it the linked one does.
test.each<[string, Partial<WorkflowNodeData>, string]>([
  [
    'a picture that was picked',
    { assetUrls: ['/images/own.png'], assetMediaType: 'image' },
    '/images/own.png',
  ],
  [
    'the linked one rather than what an older run has left',
    { assetUrls: ['/images/own.png'] },
    '/images/new.png',
  ],
])('a mask is painted over %s', (_name, data, source) => {
  const graph = testGraph(
    {
      library: { kind: 'image_asset', assetUrls: ['/images/new.png'] },
      mask: { kind: 'image_mask', ...data },
    },
    'library > mask:source_image',
  )
  const step = { node: findNode(graph, 'mask'), before: graph }
  expect(passOn(step)).toMatchObject({ output: { assetUrls: [source] } })
})
