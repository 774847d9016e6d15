/*
 * Checks how relationships gain their other side, how they are gathered for one entity and how
 * they become prompt text. Links are written as three words, which the helper link expands into
 * records and said turns back into words for comparison. The later tests share one lookup and one
 * small cast.
 */
import { expect, test } from 'vitest'
import {
  collectEntityConnections,
  type ReadRelationship,
  withReciprocalRelationships,
} from './entity-connections'
import { reciprocalRelationshipLabel } from './reciprocal-labels'
import { buildEntityLookup, formatRelationshipContext } from './relationship-context'

const kind = (name: string) => (/^[A-Z]/.test(name) ? 'place' : 'character')

/** "a mentor b" on a day of May; a name with a capital is a place. */
function link(words: string, day = 1, fields: Partial<ReadRelationship> = {}): ReadRelationship {
  // Splitting at spaces limits a label to one word. The whole phrase is also the id, so two links
  // with the same words would share it.
  const [source = '', type = '', target = ''] = words.split(' ')
  return {
    id: words,
    type,
    description: '',
    source_type: kind(source),
    source_id: source,
    target_type: kind(target),
    target_id: target,
    updated_at: `2026-05-${String(day).padStart(2, '0')}T00:00:00Z`,
    ...fields,
  }
}

const said = (links: readonly ReadRelationship[]) =>
  links.map(({ source_id, type, target_id }) => `${source_id} ${type} ${target_id}`)

// Spaces and case don't hinder a match, and an unknown label answers with itself. "constructor" is
// a name that plain objects inherit, so a careless lookup would return a function for it.
test.each([
  [' Ancestor Of ', 'Descendant of'],
  ['sworn brother', 'sworn brother'],
  ['constructor', 'constructor'],
  [' ', 'Related'],
])('the other side of %j is %j', (type, label) => {
  expect(reciprocalRelationshipLabel(type)).toBe(label)
})

test('the other character answers, unless it has a word of its own', () => {
  const all = withReciprocalRelationships([
    link('a mentor b'),
    link('a friend b'),
    link('a rival c'),
    link('c enemy a'),
    link('a home D'),
  ])
  // Skips the five given links and leaves what was added. The two links from a to b get one answer
  // between them, c already has its own word for a, and the place D gets none.
  expect(said(all.slice(5))).toEqual(['b Student a'])
  expect(all.at(-1)).toMatchObject({ id: 'a mentor b::reciprocal', synthetic: true })
  // A second pass adds nothing. formatRelationshipContext relies on this, as it may be given links
  // that are already completed.
  expect(withReciprocalRelationships(all)).toHaveLength(all.length)
})

test('an entity lists each character once, by what is said of it', () => {
  const links = withReciprocalRelationships([
    link('a rival b', 9),
    link('b enemy a', 1),
    link('a mentor c', 5),
    link('a home D', 7),
    link('a work D', 8),
  ])
  // What b says of a on day 1 replaces the newer "a rival b", and so sorts last. D appears twice
  // because places aren't merged as characters are.
  expect(said(collectEntityConnections(links, 'character', 'a'))).toEqual([
    'a work D',
    'a home D',
    'c Student a',
    'b enemy a',
  ])
})

const names = ['a', 'b', 'c'].map((id) => ({ id, name: id.toUpperCase() }))
/**
 * D has no name here, so its links can be chosen but never written.
 */
const lookup = buildEntityLookup({ characters: names, places: [], items: [] })
const cast = { characters: names.slice(0, 2), places: [], items: [] }

test('a prompt names the relationships within a scene before newer ones that lead out of it', () => {
  const links = [
    link('a rival c', 9),
    link('a mentor b', 1, { description: ' at sea ' }),
    link('b Related a', 1),
    link('a home D', 20),
    link('c rival a', 8),
  ]
  // Both links between a and b come first despite their age. "a home D" is the newest that leads
  // out, but without a name it uses up none of the three lines, which leaves room for "a rival c".
  expect(formatRelationshipContext(links, lookup, { sceneContext: cast, maxLines: 3 })).toBe(
    'RELATIONSHIPS:\n- A --mentor--> B: at sea\n- B --Related--> A\n- A --rival--> C',
  )
  expect(
    formatRelationshipContext(links, lookup, {
      sceneContext: cast,
      focus: { type: 'character', id: 'c' },
      heading: 'CAST',
    }),
  ).toBe('CAST:\n- A --rival--> C\n- C --rival--> A')
  // With an empty cast no link has an end inside it, so not even the heading is written.
  expect(formatRelationshipContext(links, lookup, { sceneContext: {} })).toBe('')
})
