/*
 * Sends a name and a piece of lore to the suggestion routes and compares the whole answer with
 * what the text supports. Most of the test is a table of cases, run one by one against a single
 * signed-in test cloud. The last test checks a name of extreme length.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
})
afterAll(() => cloud.close())

// Each row holds the family in the path, the name, the lore and the expected suggestion. Fixed
// choices come back in one vocabulary whatever the language, so "vermisst" gives "missing", while
// free text such as "treu" stays as written. Several rows guard against misreading: a dead father
// or husband says nothing about the character's own status, and "was never abandoned" or "non è
// distrutta" must not set one.
test.each<[string, string, string, object]>([
  [
    'characters',
    'Ines Vale',
    `Ines is a missing smuggler. Her deceased father taught her to read the light.

## Appearance
- **Hair:** grey braid
- Eyes: green; Traits: loyal, quick-witted and calm.`,
    {
      status: 'missing',
      traits: ['loyal', 'quick-witted', 'calm'],
      visualIdentity: { hair: 'grey braid', eyes: 'green', colorPalette: ['grey', 'green'] },
    },
  ],
  [
    'items',
    'Dawn',
    'A legendary weapon that nobody dares to lift. Its crimson edge hums. Material: steel',
    {
      category: 'weapon',
      rarity: 'legendary',
      material: 'steel',
      visualIdentity: { colorPalette: ['crimson'] },
    },
  ],
  [
    'characters',
    'Änne',
    'Änne schmiedet Lampen.\n\nHaare: ein Zopf\n\nStatus: vermisst\n\nEigenschaften: treu, still und klug',
    { status: 'missing', traits: ['treu', 'still', 'klug'], visualIdentity: { hair: 'ein Zopf' } },
  ],
  [
    'characters',
    'Mila',
    'Mila hat rote Zöpfe. Sie sammelt Federn. Sie trägt eine gelbe Regenjacke.',
    {
      gender: 'female',
      visualIdentity: {
        physicalDescription: 'Mila hat rote Zöpfe. Sie trägt eine gelbe Regenjacke.',
        colorPalette: ['red', 'yellow'],
      },
    },
  ],
  [
    'places',
    'Rask',
    'Rask was never abandoned. Climate: wet and cold. Nobody minds.',
    { climate: 'wet and cold' },
  ],
  [
    'characters',
    'Ohm',
    'Frau Ohm repariert Uhren. Ihr verstorbener Mann war Kapitän. Sie ist vermisst.',
    { status: 'missing', gender: 'female' },
  ],
  [
    'places',
    'El Molino',
    'Un molino en la colina. Está abandonada desde hace años.',
    { status: 'abandoned' },
  ],
  [
    'places',
    'Le Quai',
    'Le quai est une ville détruite par la mer.',
    { placeType: 'city', population: 'city', status: 'destroyed' },
  ],
  [
    'items',
    'La lampada',
    'La lampada non è distrutta. È una reliquia leggendaria.',
    { category: 'relic', rarity: 'legendary' },
  ],
  ['characters', 'Luca', 'Luca è un ragazzo del molo.', { gender: 'male' }],
  ['characters', 'ミオ', '彼女は灯台で働いている。今は行方不明です。', { gender: 'female' }],
  ['places', 'The Mill', 'It hums at night. It was abandoned long ago.', { status: 'abandoned' }],
  [
    'productions',
    'Last Tram',
    'An intimate short film. Status: on hold',
    { tone: 'intimate', status: 'on_hold' },
  ],
  ['productions', 'Ink', 'A comic about a lamplighter.', { format: 'comic' }],
  [
    'universes',
    'Vell',
    'A gritty science fiction world.\nThemes: war, hope',
    { genre: 'scifi', tone: 'gritty', themes: ['war', 'hope'] },
  ],
  ['universes', 'Vell', 'People wait here for a long time.', {}],
])(
  'of %s the service proposes what their lore really says: %s',
  async (family, name, description, suggestion) => {
    const answer = await send('POST', `/ai/${family}/infer-params`, { name, description })
    // The comparison is exact, so a detail that the lore doesn't bear out fails the case just as a
    // missing one does. The row about people who wait expects an empty suggestion.
    expect(answer.body).toEqual({ suggestion })
  },
)

test('a name may be as long as a book', async () => {
  // The service cuts the name to its longest allowed length before it reads, so 30,000 letters
  // must neither be refused nor hide what the description says.
  const sent = { name: 'A'.repeat(30_000), description: 'It hums at night. It was abandoned long ago.' }
  expect((await send('POST', '/ai/places/infer-params', sent)).body).toEqual({
    suggestion: { status: 'abandoned' },
  })
})
