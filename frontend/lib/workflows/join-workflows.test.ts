/*
 * Checks the three-way join of workflows with a base, an own and a second version that differ in
 * results, in prompts or in picked media. Node ids come from the place in the argument list, so
 * the same place in each version is the same step. Each test then compares the two forms that come
 * back.
 */
import { expect, test } from 'vitest'
import { joinWorkflows } from './join-workflows'
import { testGraph } from './test-workflow'
import type { WorkflowNodeData } from './workflow-graph'

const workflow = (...nodes: Parameters<typeof testGraph>[0][string][]) => ({
  title: 'Tove',
  graph: testGraph(Object.fromEntries(nodes.map((node, place) => [`n${place}`, node]))),
})
const image = { kind: 'image', prompt: 'A lamp' } as const
const made = (url: string): Partial<WorkflowNodeData> => ({
  ...image,
  status: 'done',
  assetUrls: [url],
  assetUrl: url,
})
const dataOf = ({ graph }: ReturnType<typeof workflow>) => graph.nodes.map(({ data }) => data)

test('what both have made of a step stays, and nobody is asked', () => {
  const text = { kind: 'text', prompt: 'Tell' } as const
  const joined = joinWorkflows(
    workflow(image, text),
    workflow(made('/images/own.png'), { ...text, outputText: 'Once' }),
    workflow(made('/images/theirs.png'), { ...text, outputText: 'Twice' }),
  )
  // Identity is meant, not mere equality: the join hands out one object for both sides once their
  // forms are written alike.
  expect(joined.own).toBe(joined.theirs)
  expect(dataOf(joined.own)).toMatchObject([
    { assetUrl: '/images/own.png', assetUrls: ['/images/own.png', '/images/theirs.png'] },
    { outputText: 'Once\n\nTwice' },
  ])
})

test('whoever takes the other steps keeps what their own run has made', () => {
  const joined = joinWorkflows(
    workflow(image),
    workflow({ ...made('/images/own.png'), prompt: 'My lamp' }),
    workflow({ ...image, prompt: 'Their lamp' }),
  )
  // The prompts clash, so each form keeps its own, while the one finished picture lands in both.
  expect([joined.own, joined.theirs].map((form) => dataOf(form)[0])).toMatchObject([
    { prompt: 'My lamp', assetUrl: '/images/own.png' },
    { prompt: 'Their lamp', assetUrl: '/images/own.png' },
  ])
})

const picked = (url: string): Partial<WorkflowNodeData> => ({ kind: 'image_asset', assetUrls: [url] })

test('media that somebody has picked belong to the step', () => {
  const joined = joinWorkflows(workflow(picked('a')), workflow(picked('b')), workflow(picked('c')))
  // Picks are not results, so the lists are not merged into b and c.
  expect([joined.own, joined.theirs].map((form) => dataOf(form)[0]?.assetUrls)).toEqual([['b'], ['c']])
})
