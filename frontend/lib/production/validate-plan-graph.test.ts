/*
 * Checks which problems `validatePlanGraph` names for faulty keys, faulty edges and cycles, and
 * that sound plans give an empty list.
 */
import { expect, it } from 'vitest'
import { validatePlanGraph } from './validate-plan-graph'

const cycle = 'Plan dependency graph contains a cycle.'

/**
 * `''.split(' ')` gives one empty string, so without the filter a case with no steps would have a
 * blank node.
 */
const words = (text: string) => text.split(' ').filter(Boolean)

it.each([
  ['', '', []],
  ['a b c', 'a>b b>c a>c', []],
  ['a a', '', ['Duplicate node key: a']],
  ['a', 'a>b', ['Edge a → b references a missing node.']],
  ['a', 'a>a', ['Node a cannot depend on itself.']],
  ['a b', 'a>b a>b', ['Duplicate edge: a → b']],
  ['a b c d', 'a>b b>c c>b c>d', [cycle]],
])('finds in the steps %j with the links %j: %j', (steps, links, problems) => {
  const nodes = words(steps).map((key) => ({ key }))
  // Takes the characters at 0 and 2, so keys in the table must be single letters: `a>b` leads from
  // a to b.
  const edges = words(links).map((link) => ({ from: link.charAt(0), to: link.charAt(2) }))
  expect(validatePlanGraph(nodes, edges)).toEqual(problems)
})

it('takes keys without the blanks around them, and names each problem once', () => {
  expect(validatePlanGraph([{ key: 'a' }, { key: ' a ' }, { key: '' }, { key: ' ' }], [])).toEqual([
    'Duplicate node key: a',
    'Every node needs a key.',
  ])
})
