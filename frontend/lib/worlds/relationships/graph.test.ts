// @vitest-environment jsdom
import { expect, test } from 'vitest'
import type { Relationship } from '../universes/use-universe-relationships'
import { graphEntityLinks } from './graph-links'
import { parseGraphNodeId } from './graph-nodes'
import { loadGraphPositions, placeGraphNodes, saveGraphPositions } from './graph-positions'
import { buildRelationshipEdges } from './relationship-edges'

/**
 * The capital alone decides the kind, so "D" must be written the same way in the links and in the
 * node set.
 */
const kind = (name: string) => (/^[A-Z]/.test(name) ? 'place' : 'character')

/** "a Mentor b": what is older stands first; a name with a capital is a place. */
function links(...lines: string[]): Relationship[] {
  return lines.map((line, index) => {
    const [source_id = '', type = '', target_id = ''] = line.split(' ')
    // Times rise by one second for each line, starting at the epoch, so the order of the arguments
    // is the order of age.
    return {
      id: line,
      type,
      description: '',
      source_type: kind(source_id),
      source_id,
      target_type: kind(target_id),
      target_id,
      created_at: new Date(index * 1000).toISOString(),
    }
  })
}

const nodes = new Set(['character:a', 'character:b', 'character:c', 'place:D'])
/**
 * Writes an edge as text: "<" marks a line that also carries an answer, "-" one that runs a single
 * way. The kind is cut from the node ids, so "character:a" reads as "a".
 */
const drawn = (relationships: Relationship[]) =>
  buildRelationshipEdges(relationships, nodes).map(
    ({ source, target, label, reverse }) =>
      `${source.split(':')[1]} ${reverse ? '<' : '-'}${label}> ${target.split(':')[1]}`,
  )

// In the third case, pairing by age alone would join Sister with Rival, the older of the two
// answers. Matching labels go first, so Sister finds Sibling. In the fourth no labels match, so
// Boss takes Fan and the younger Muse is left over.
test.each([
  ['two who name each other share a line', ['a Mentor b', 'b Student a'], ['a <Mentor/Student> b']],
  ['one word for both stands once', ['b Friend a', 'a friend b'], ['b <Friend> a']],
  [
    'of several ties, those that answer each other belong together',
    ['a Sister b', 'a Rival b', 'b Rival a', 'b Sibling a'],
    ['a <Sister/Sibling> b', 'a <Rival> b'],
  ],
  [
    'the rest is paired by age, and what is left stands alone',
    ['a Boss b', 'b Fan a', 'a Muse b'],
    ['a <Boss/Fan> b', 'a -Muse> b'],
  ],
  ['only characters answer', ['a Home D', 'D Host a'], ['a -Home> D', 'D -Host> a']],
  ['a tie to oneself has no answer', ['a Rival a'], ['a -Rival> a']],
  ['a tie to somebody who isn’t there waits', ['a Friend z'], []],
])('%s', (_name, relationships, expected) => {
  expect(drawn(links(...relationships))).toEqual(expected)
})

test('records of other clients may lack a label and a time', () => {
  const [link] = links('a x b')
  const bare = { ...link, type: null, created_at: undefined } as unknown as Relationship
  expect(drawn([bare])).toEqual(['a -Related> b'])
})

test('a card without a place of its own takes the next free cell', () => {
  // Five nodes make three columns, the square root of 5 rounded up, so the fourth card starts the
  // second row at y 224.
  expect(Object.values(placeGraphNodes(['a', 'b', 'c', 'd', 'e'], {}))).toEqual([
    { x: 24, y: 24 },
    { x: 324, y: 24 },
    { x: 624, y: 24 },
    { x: 24, y: 224 },
    { x: 324, y: 224 },
  ])
  const saved = { a: { x: 324, y: 24 }, c: { x: 100, y: 200 } }
  // Three nodes make two columns. The search for b starts at its own cell 1, where a lies. Cell 2
  // at 24, 224 is only 76 and 24 units from c, which is less than a card's size both ways. Cell 3
  // is 224 units to the right of c, just past the width of 220, and so is free.
  expect(placeGraphNodes(['a', 'b', 'c'], saved)).toEqual({ ...saved, b: { x: 324, y: 224 } })
})

// The last of these is a proper record, but its point has null for a number and is filtered out.
// JSON.stringify writes NaN as null, so such a value can come from saving.
test.each(['', 'null', '7', '[1]', '{"character:a":{"x":null,"y":1}}'])(
  'stored places that read %j are none',
  (stored) => {
    // This has to match the key that the loader builds, or it would find nothing stored and never
    // meet the string under test.
    localStorage.setItem('tembrel-universe-graph-positions:u', stored)
    expect(loadGraphPositions('u')).toEqual({})
  },
)

test('places are kept for each universe', () => {
  saveGraphPositions('u', { 'place:D': { x: 1, y: 2 } })
  expect(loadGraphPositions('u')).toEqual({ 'place:D': { x: 1, y: 2 } })
  expect(loadGraphPositions('v')).toEqual({})
})

test('a card leads back to the graph from which it was left', () => {
  const path = '/studio/universes/u/places/D'
  // The query has to stand before the fragment, since whatever follows "#" belongs to the
  // fragment.
  expect(graphEntityLinks(path, { mode: 'universe-tab' })).toEqual({
    detailHref: `${path}?backTab=graph`,
    editHref: `${path}/edit?backTab=graph#description`,
  })
  const returnPath = '/studio/universes/u/characters/a?tab=overview'
  const { detailHref } = graphEntityLinks(path, { mode: 'entity-description', returnPath })
  // The return path has a query of its own, so it must be encoded inside backTo. Otherwise the
  // split at "?" would cut it short, and its "&" would start another parameter.
  expect(new URLSearchParams(detailHref.split('?')[1]).get('backTo')).toBe(`${returnPath}&relationalGraph=1`)
})

// Only the first colon separates kind from id, so an id may contain more of them, but it can't be
// empty.
test.each([
  ['place:a:b', { kind: 'place', id: 'a:b' }],
  ['scene:a', undefined],
  ['item:', undefined],
])('the node %j is %j', (id, entity) => expect(parseGraphNodeId(id)).toEqual(entity))
