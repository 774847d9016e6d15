/*
 * Checks how requests in several languages become wishes for a plan, and which shots a note speaks
 * of. All cases share one plan of three shots, whose labels and directions are part of the test,
 * since words in them can name a shot. The tables go from requests that are fully understood,
 * through a request about a selected shot and half-understood ones, to those that must change
 * nothing. What isn't understood has to come back in the person's own words, so both wishes and
 * unread text are compared.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import type { ShownShot } from './planned-shot'
import { readRequest } from './read-request'
import { readWishes } from './read-wishes'
import { shotsInNote } from './shots-in-note'

/**
 * Every shot lasts 4 seconds, and the expected lengths rest on that: slower gives 4 × 1.5 = 6,
 * faster or shorter gives 4 / 1.5, rounded to 3. The purpose is empty, so a shot can be named by
 * its label and direction alone.
 */
const shot = (id: string, label: string, direction: string): ShownShot => ({
  proposal_shot_id: id,
  label,
  purpose: '',
  direction,
  intended_duration: 4,
})
/**
 * "Market" and "reveal" stand in one shot each and can name it. "Rain" stands in the first and the
 * third, so it names neither; a case further down relies on that. Changing these words can change
 * which shot a request means.
 */
const shots = [
  shot('a', 'The lane', 'Rain falls on the night market.'),
  shot('b', 'The reveal', 'She takes off the mask.'),
  shot('c', 'The door', 'It closes. Rain.'),
]

// Ids are expected in the order in which the shots were named: "the last shot and shot 1" gives c
// before a. Every clause is read against the same plan, so a new opening is still placed before a,
// even though the sentence before it removes a. A request that names no shot, like the one about
// lighting, holds for all three. New shots get random ids, so any string will do for them.
test.each<[string, object[]]>([
  ['Keep Shot 2 static.', [{ do: 'set', ids: ['b'], to: { movement: 'Static locked-off' } }]],
  ['Make the reveal slower', [{ do: 'set', ids: ['b'], to: { intended_duration: 6 } }]],
  ['Make the market shot a close-up', [{ do: 'set', ids: ['a'], to: { framing: 'close_up' } }]],
  [
    'Make shots 1 and 3 wide shots and remove shot 2',
    [
      { do: 'set', ids: ['a', 'c'], to: { framing: 'wide' } },
      { do: 'remove', ids: ['b'] },
    ],
  ],
  ['Shot 3 lasts 8 seconds', [{ do: 'set', ids: ['c'], to: { intended_duration: 8 } }]],
  ['Move shot 3 before shot 1', [{ do: 'move', ids: ['c'], place: { before: 'a' } }]],
  ['Put the last shot before shot 1', [{ do: 'move', ids: ['c'], place: { before: 'a' } }]],
  ['Remove the last shot and shot 1', [{ do: 'remove', ids: ['c', 'a'] }]],
  ['Remove everything but shot 1', [{ do: 'remove', ids: ['b', 'c'] }]],
  ['Use a 35mm lens for all shots except the last', [{ do: 'set', ids: ['a', 'b'], to: { lens: '35mm' } }]],
  ['Make the last two shots close-ups', [{ do: 'set', ids: ['b', 'c'], to: { framing: 'close_up' } }]],
  ['Leave shot 1 as it is', [{ do: 'keep', ids: ['a'] }]],
  ['Don’t remove shot 2', [{ do: 'keep', ids: ['b'] }]],
  ['Do not remove shot 1', [{ do: 'keep', ids: ['a'] }]],
  ['Don’t move the camera in shot 2', [{ do: 'set', ids: ['b'], to: { movement: 'Static locked-off' } }]],
  ['Keep the order', [{ do: 'keep order' }]],
  ['Don’t change my lighting', [{ do: 'keep fields', ids: ['a', 'b', 'c'], fields: ['lighting'] }]],
  [
    'Add a shot of the empty harbour after Shot 2',
    [{ do: 'add', id: expect.any(String), purpose: 'The empty harbour', place: { after: 'b' } }],
  ],
  [
    'Add a close-up of the lamp at the end, and make the first shot 8 seconds long.',
    [
      {
        do: 'add',
        id: expect.any(String),
        purpose: 'The lamp',
        place: 'last',
        to: { framing: 'close_up' },
      },
      { do: 'set', ids: ['a'], to: { intended_duration: 8 } },
    ],
  ],
  [
    'Drop the first shot. Begin with the harbour and a small boat.',
    [
      { do: 'remove', ids: ['a'] },
      { do: 'add', id: expect.any(String), purpose: 'The harbour and a small boat.', place: { before: 'a' } },
    ],
  ],
  [
    'Begin with the harbour and end on the door',
    [
      { do: 'add', id: expect.any(String), purpose: 'The harbour.', place: { before: 'a' } },
      { do: 'add', id: expect.any(String), purpose: 'The door.', place: 'last' },
    ],
  ],
  [
    'Make shots 1 and 3 close-ups and shots 2 and 3 handheld',
    [
      { do: 'set', ids: ['a', 'c'], to: { framing: 'close_up' } },
      { do: 'set', ids: ['b', 'c'], to: { movement: 'Handheld push' } },
    ],
  ],
  ['The last shot shows an open door', [{ do: 'set', ids: ['c'], to: { direction: 'An open door.' } }]],
  [
    'Make shot two six seconds long, from above',
    [
      { do: 'set', ids: ['b'], to: { intended_duration: 6 } },
      { do: 'set', ids: ['b'], to: { camera: 'High' } },
    ],
  ],
  ['Remove the first and second shot', [{ do: 'remove', ids: ['a', 'b'] }]],
  ['Could you remove shots 2 to 3, please?', [{ do: 'remove', ids: ['b', 'c'] }]],
  [
    'Make the first shot longer and the last one shorter',
    [
      { do: 'set', ids: ['a'], to: { intended_duration: 6 } },
      { do: 'set', ids: ['c'], to: { intended_duration: 3 } },
    ],
  ],
  ['Supprime le deuxième plan', [{ do: 'remove', ids: ['b'] }]],
  ['Mach den letzten Shot acht Sekunden lang', [{ do: 'set', ids: ['c'], to: { intended_duration: 8 } }]],
  [
    'Add a panel at the beginning where a bell rings',
    [{ do: 'add', id: expect.any(String), purpose: 'A bell rings', place: { before: 'a' } }],
  ],
  [
    'Añade un plano del puerto después del plano 1',
    [{ do: 'add', id: expect.any(String), purpose: 'Puerto', place: { after: 'a' } }],
  ],
  ['Einstellung 2 langsamer', [{ do: 'set', ids: ['b'], to: { intended_duration: 6 } }]],
  ['Entferne Einstellung 3', [{ do: 'remove', ids: ['c'] }]],
  ['Lass die Einstellungen 1 und 3 weg.', [{ do: 'remove', ids: ['a', 'c'] }]],
  ['ショット1をゆっくり', [{ do: 'set', ids: ['a'], to: { intended_duration: 6 } }]],
])('%s', (instruction, wishes) => {
  // The empty unread list matters as much as the wishes: a clause that was silently skipped would
  // fail here.
  expect(readWishes(instruction, shots)).toEqual({ wishes, unread: [] })
})

test.each<[string, object]>([
  ['Keep this Shot static', { movement: 'Static locked-off' }],
  ['make it slower', { intended_duration: 6 }],
  ['このショットをもっとゆっくりに', { intended_duration: 6 }],
])('of the selected Shot: %s', (said, to) => {
  // The wording around the request must fit the pattern in readRequest, or the text comes back
  // whole. The number put in place of "this Shot" is found through the id b, second in the list,
  // and not through the "02" of the sentence.
  const instruction = `Selected proposed Shot 02 (proposal_shot_id b); current proposed purpose: She hides. Refine that Shot when the request says “this Shot”. Creator request: ${said}`
  expect(readWishes(readRequest(instruction, shots), shots).wishes).toEqual([{ do: 'set', ids: ['b'], to }])
})

// Each request holds one part that is understood and one that isn't. The unread part is expected
// without the "and" or comma that joined it. "Make shot 2 funnier, from above" shows that a later
// part still knows its shot, although the part that named it wasn't understood.
test.each<[string, object, string]>([
  ['Remove the last shot and make everything nicer', { do: 'remove', ids: ['c'] }, 'make everything nicer'],
  [
    'Make shot 2 funnier, from above',
    { do: 'set', ids: ['b'], to: { camera: 'High' } },
    'Make shot 2 funnier',
  ],
  ['Shot 2 as a close-up with smoke', { do: 'set', ids: ['b'], to: { framing: 'close_up' } }, 'smoke'],
  [
    'Move shot 1 to the end and shot 3 to the start',
    { do: 'move', ids: ['a'], place: 'last' },
    'shot 3 to the start',
  ],
  ['Remove shot 3 and everything after shot 1', { do: 'remove', ids: ['c'] }, 'everything after shot 1'],
  ['Remove shot 3 and shorten shot 2', { do: 'remove', ids: ['c'] }, 'shorten shot 2'],
  [
    'Make shot 1 a close-up, shot 2 funnier',
    { do: 'set', ids: ['a'], to: { framing: 'close_up' } },
    'shot 2 funnier',
  ],
  [
    'Make shot 1 slower and the second faster',
    { do: 'set', ids: ['a'], to: { intended_duration: 6 } },
    'the second faster',
  ],
])('what is not understood is named, and changes nothing of the rest: %s', (instruction, wish, unread) => {
  expect(readWishes(instruction, shots)).toEqual({ wishes: [wish], unread: [unread] })
})

// A note that names no shot, like "Too dark", concerns all of them, while one that names a missing
// shot concerns none. Praise doesn't count: in "Keep shot 2, redo the others", just the others are
// expected.
test.each([
  ['Shot two is dull', 'b'],
  ['All but the last shot are dull', 'ab'],
  ['Keep shot 2, redo the others', 'ac'],
  ['The reveal is too fast', 'b'],
  ['The last two are dull', 'bc'],
  ['Clips 2-3 stutter', 'bc'],
  ['All fine except the last one', 'c'],
  ['The first one is great, the others are dull', 'bc'],
  ['Shot 9 is dull', ''],
  ['Too dark', 'abc'],
])('%s', (note, expected) => {
  // Joining the ids makes their order part of the check, and an empty string stands for no shot.
  expect(shotsInNote(note, shots).join('')).toBe(expected)
})

// Each is left aside for a reason of its own: a lamp is not a shot, one missing number voids the
// whole list of "shots 2 and 9", and two shots speak of rain.
test.each([
  'Remove the lamp from shot 2',
  'Remove all shots of the lamp',
  'Remove shot 9',
  'Remove shots 2 and 9',
  'Make the rain slower',
  'Sing me a song!',
])('%s is left aside', (instruction) => {
  // Unread text comes back without its closing mark, so the exclamation mark is taken from the
  // expected text too.
  expect(readWishes(instruction, shots)).toEqual({ wishes: [], unread: [instruction.replace('!', '')] })
})

test.each(['de', 'es', 'fr', 'it', 'ja', 'pt'])(
  'the example beside the field is understood in %s',
  (language) => {
    // The path is relative, so the tests have to be started from the folder that holds frontend.
    const catalogue = readFileSync(`frontend/copy/studio-copy-${language}.json`, 'utf8')
    // The English sentence is itself the key in the catalogue. Rewording it there without changing
    // it here leaves the example undefined.
    const example = JSON.parse(catalogue)['Keep Shot 2 static. Make the reveal slower.'] as string
    // The second wish is expected for c, while the English "reveal" names b. A translation
    // therefore has to lead to the third shot, and it can't lean on the English labels of this
    // plan.
    expect(readWishes(example, shots)).toEqual({
      wishes: [
        { do: 'set', ids: ['b'], to: { movement: 'Static locked-off' } },
        { do: 'set', ids: ['c'], to: { intended_duration: 6 } },
      ],
      unread: [],
    })
  },
)
