/*
 * Checks how an entity's page words its connections: which relationship speaks for a pair of
 * characters, how the entries gather under headings, and how one tie reads as a line. The tests
 * write relationships as three words, which a helper turns into records dated by a counter that
 * the whole module shares. Since lists come newest first, links made earlier in a test come out
 * earlier, unless the size of a category decides.
 */
import { expect, test } from 'vitest'
import { connectedEntities, relationshipLine } from './connected-entities'
import type { ReadRelationship } from './entity-connections'
import { groupKeyRelationships, largestCategories, relationshipCategoryLabel } from './key-relationships'

const named = (...names: string[]) => names.map((name) => ({ id: name.toLowerCase(), name }))
const world = {
  characters: named('Tove', 'Mara', 'Ilan'),
  places: named('Harbour'),
  items: named('Lamp'),
}

const kindOf = (id: string) => (id === 'harbour' ? 'place' : id === 'lamp' ? 'item' : 'character')

/**
 * Date.UTC carries surplus days over, so day 40 of January is 9 February and the countdown needs
 * no month of its own.
 */
let day = 40
/** "mara mentor tove"; each is a day older than the one before. */
function link(words: string, fields: Partial<ReadRelationship> = {}): ReadRelationship {
  const [source_id = '', type = '', target_id = ''] = words.split(' ')
  const [source_type, target_type] = [kindOf(source_id), kindOf(target_id)]
  const updated_at = new Date(Date.UTC(2026, 0, day--)).toISOString()
  return {
    id: words,
    type,
    description: '',
    source_type,
    source_id,
    target_type,
    target_id,
    updated_at,
    ...fields,
  }
}

test('a connection is called by what the other one is to this entity', () => {
  const links = [link('tove parent ilan'), link('mara mentor tove'), link('tove visits harbour')]
  const read = (id: string) =>
    connectedEntities(links, 'character', id, world).map(
      ({ relationship, entity }) => `${entity?.name}: ${relationship.type}`,
    )
  // Ilan's stored link points away from Tove, so its synthetic reverse wins and "parent" turns
  // into "Child". Mara's already points at Tove and keeps its stored spelling. Harbour is a place,
  // so no reverse is made.
  expect(read('tove')).toEqual(['Ilan: Child', 'Mara: mentor', 'Harbour: visits'])
  expect(read('ilan')).toEqual(['Tove: parent'])
  expect(read('mara')).toEqual(['Tove: Student'])
})

test('key relationships stand once in each category, the largest first', () => {
  const links = [
    link('lamp kept harbour'),
    link('mara ally harbour'),
    link('mara Ally harbour', { id: 'again' }),
    link('mara enemy harbour'),
    link('gone-for-good ally harbour'),
    link('scene-1 setting harbour', { source_type: 'scene' }),
  ]
  const groups = groupKeyRelationships(connectedEntities(links, 'place', 'harbour', world))
  const shown = largestCategories(groups, 8, 1).map(({ heading, entries, more }) => [
    heading,
    entries.map(({ name }) => name).join(),
    more,
  ])
  // Mara's second "Ally" falls into the same lower-case category and is dropped, which leaves two
  // allies: one shown, one more. Kept and Enemy tie at one entry, and the stable sort leaves the
  // newer first. The scene has no connected kind and is skipped.
  expect(shown).toEqual([
    ['Allies', 'Mara', 1],
    ['Kept', 'Lamp', 0],
    ['Enemy', 'Mara', 0],
  ])
  expect(groups.get('ally')?.[1]).toMatchObject({ name: 'Character gone-f', isMissing: true })
})

test.each([
  ['', 3, 'Connections'],
  ['best  FRIEND', 1, 'Best Friend'],
  ['guardian', 2, 'Guardians'],
  ['child', 2, 'Children'],
  ['visits', 2, 'Visits'],
  ['owned by', 2, 'Owned By'],
])('%j, %i times, is headed %s', (category, count, heading) => {
  expect(relationshipCategoryLabel(category, count)).toBe(heading)
})

test('a tie to what has no page is written out', () => {
  const names = new Map([['character:mara', 'Mara']])
  // The two spaces leave an empty word between them, so that scene-1 lands in the target's place.
  const tie = link('mara  scene-1', { type: null as unknown as string, target_type: 'scene' })
  expect(relationshipLine(tie, 'character', names)).toBe('Mara --Related--> Unknown')
})
