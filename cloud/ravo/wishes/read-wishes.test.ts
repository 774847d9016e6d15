/*
 * Checks readWishes with a table that sets each message beside the exact wishes expected from it.
 * Three builders shorten the expected objects, and one shared test body compares them, so a new
 * case is just a new row. An empty list beside a message says that no wish may come of it. A
 * second test sends very long, repetitive messages and limits the time that they take together.
 */
import { expect, test } from 'vitest'
import { readWishes } from './read-wishes'
import type { Wish } from './wish'

/**
 * A wish to create carries lore even when nothing was told, so the default is '' and not a missing
 * field, which toEqual would count as a difference.
 */
const made = (kind: string, name: string, lore = '') => ({ do: 'create', kind, name, lore })
/**
 * Where readWishes itself makes this wish, the words keep their full stop, as in “One sentence
 * each.”; only polite words are cut.
 */
const other = (said: string) => ({ do: 'other', said })
/**
 * No number in the message means one picture. isCover is absent here, not false, so the row about
 * a cover spreads it in.
 */
const drawn = (what: string, count = 1) => ({ do: 'draw', what, count })

// Order and number of wishes count, so a surplus wish fails a row just as a missing one does. In
// “She lives alone. Delete Milo.” the first sentence is no order and no wish stands before it, so
// readWishes returns [] at once and the deletion is never read. Rows are typed as plain objects,
// so a misspelt field shows when the test runs, not when types are checked.
test.each<[string, object[]]>([
  ['Create a character called Mara', [made('character', 'Mara')]],
  ['Please create a new place “St. Anne’s Pier”.', [made('place', 'St. Anne’s Pier')]],
  [
    'Create a character named Mara Voss, a smith who fears water. She lives alone. Then draw her at the anvil!',
    [made('character', 'Mara Voss', 'A smith who fears water. She lives alone.'), drawn('her at the anvil')],
  ],
  [
    'Add the characters Mara, Oren and Pell, and rename Tove to Tova.',
    [
      ...['Mara', 'Oren', 'Pell'].map((name) => made('character', name)),
      { do: 'rename', whom: 'Tove', name: 'Tova' },
    ],
  ],
  [
    'Create a place called The Salt Stair and an item called Copper Key',
    [made('place', 'The Salt Stair'), made('item', 'Copper Key')],
  ],
  [
    'Create two characters: Corin, who rings the bells, and Old Marrow, the harbour master',
    [
      made('character', 'Corin', 'Corin rings the bells.'),
      made('character', 'Old Marrow', 'The harbour master.'),
    ],
  ],
  [
    'Create two places: Reed Gate, Toll Bridge. One sentence each.',
    [made('place', 'Reed Gate'), made('place', 'Toll Bridge'), other('One sentence each.')],
  ],
  [
    'Add a lighthouse keeper named Runa, 62, with short grey hair',
    [made('character', 'Runa', 'A lighthouse keeper, 62, with short grey hair.')],
  ],
  ['Create a folder called Sketches', []],
  ['In Northmoor, create a film called Salt', [made('movie', 'Salt')]],
  ['Create a film called Quarry with a scene called Noon', [made('movie', 'Quarry'), made('scene', 'Noon')]],
  ['Create a film called Quarry with three scenes', [made('movie', 'Quarry'), other('three scenes')]],
  ['Create a film called Zinc and a poster for it', [made('movie', 'Zinc'), other('a poster for it')]],
  ['Could you make a film called Ash about a diver?', [made('movie', 'Ash', 'A story about a diver.')]],
  ['Create a playlist called Rain', []],
  ['make a comic called Night Bus', [{ ...made('book', 'Night Bus'), format: 'comic' }]],
  ['Call this place Harbour', [{ do: 'rename', whom: 'this place', name: 'Harbour' }]],
  ['No, call it Harbour instead.', [{ do: 'rename', whom: 'it', name: 'Harbour' }]],
  ['Oh. Actually rename it to Harbour', [{ do: 'rename', whom: 'it', name: 'Harbour' }]],
  [
    'Let’s start a film called The Bell, about a diver',
    [made('movie', 'The Bell', 'A story about a diver.')],
  ],
  ['Could you delete Milo, please?', [{ do: 'delete', whom: 'Milo' }]],
  ['Draw three pictures of Mara in the rain', [drawn('Mara in the rain', 3)]],
  ['Create a picture of Mara and one of Oren', [drawn('Mara'), drawn('Oren')]],
  ['Create a character', [made('character', '')]],
  ['Create a scene where Mara finds the key', [made('scene', '', 'where Mara finds the key.')]],
  ['Create a character called Bo who sings', [made('character', 'Bo', 'Bo sings.')]],
  ['Add a comic chapter to the book called Rain', [made('chapter', 'Rain')]],
  [
    'New character: ida moor, a person who sings, the place Mill Pond, and a item called Key',
    [made('character', 'Ida Moor', 'A person who sings.'), made('place', 'Mill Pond'), made('item', 'Key')],
  ],
  [
    'Create a character called Bo. Then give her a dog. She sings.',
    [made('character', 'Bo'), other('give her a dog.')],
  ],
  [
    'Let’s add Ember, a dragon who is afraid of fire',
    [made('character', 'Ember', 'A dragon who is afraid of fire.')],
  ],
  ['Add The Black Gate, a tower in the fog', [made('place', 'The Black Gate', 'A tower in the fog.')]],
  [
    'Add The Old Well, a hole where leaves wait',
    [made('place', 'The Old Well', 'A hole where leaves wait.')],
  ],
  ['Create Dawn, a sword of glass', [made('item', 'Dawn', 'A sword of glass.')]],
  ['Add Mara, Oren and Pell to the scene', []],
  ['Begin a film about Ember', [made('movie', '', 'about Ember.')]],
  ['Make a picture!', [drawn('this')]],
  ['Make a cover for this film', [{ ...drawn('this film'), isCover: true }]],
  ['Generate the frame', [drawn('this')]],
  ['Create a book called Letters from the Tide', [made('book', 'Letters from the Tide')]],
  [
    'Create a character called Dr. Eva Stone, who loves to walk and paint. Draw her.',
    [made('character', 'Dr. Eva Stone', 'Dr. Eva Stone loves to walk and paint.'), drawn('her')],
  ],
  [
    'Create these characters:\n- Ida: a smith\n- Odo (her brother)\n3. Pell',
    [
      made('character', 'Ida', 'A smith.'),
      made('character', 'Odo', 'Her brother.'),
      made('character', 'Pell'),
    ],
  ],
  ['add a scene to night ferry called rain pls', [made('scene', 'Rain')]],
  ['I need a horror film called Rain', [made('movie', 'Rain', 'A horror film.')]],
  ['Add a new chapter to this book', [made('chapter', '')]],
  ['Change Lisa’s name to Elisabeth', [{ do: 'rename', whom: 'Lisa', name: 'Elisabeth' }]],
  // What changes or adds to something else makes nothing new.
  ...[
    'Make the character taller',
    'Make the scene Arrival longer',
    'Make people laugh',
    'Add scene numbers',
    'Create a movie poster for Saltmere',
    'Call her mother when the scene ends',
  ].map((message): [string, object[]] => [message, []]),
  ['Make a character sheet for Tove', []],
  ['Who would delete Milo?', []],
  ['She lives alone. Delete Milo.', []],
  ['Tell me how to create a character', []],
])('%s', (message, wishes) => {
  // The cast only satisfies the type check; toEqual still compares the fields, but treats an
  // undefined one as missing.
  expect(readWishes(message)).toEqual(wishes as Wish[])
})

test('no message makes it hang', () => {
  // Each text is far longer than the 8000 characters that clausesOf keeps: the first has 180,000.
  // The 50,000 opening quotes never close, so a search for the closing one can run to the end from
  // every quote: roughly 32 million steps within 8000 characters, but 1.25 billion without the
  // cut.
  const odd = [
    'create a '.repeat(20_000),
    `draw ${'a and '.repeat(20_000)}`,
    '“'.repeat(50_000),
    'rename a to '.repeat(9000),
  ]
  // One limit of 1000 milliseconds holds for all four messages together, and performance.now
  // doesn't jump when the system clock is set.
  const begin = performance.now()
  for (const message of odd) readWishes(message)
  expect(performance.now() - begin).toBeLessThan(1000)
})
