/*
 * Checks how sentences become operations, and which sentences are refused with which reason. Both
 * tables run against one small film of two sections and five items, given in film order, because
 * swaps and “the last shot” depend on it.
 */
import { expect, test } from 'vitest'
import type { Named } from './name-marks'
import { readInstruction } from './read-instruction'

/**
 * Two items share a name, so only the selection can tell them apart. That name also holds signs
 * that mean something in a pattern, and a question mark that would end a clause if names weren't
 * replaced first.
 */
const named: Named[] = [
  { id: 'dawn', title: 'Dawn', kind: 'section' },
  { id: 'a', title: 'The lamp', kind: 'item' },
  { id: 'b', title: 'The lamp at the corner', kind: 'item' },
  { id: 'c', title: 'Match (2)?', kind: 'item' },
  { id: 'dusk', title: 'Dusk', kind: 'section' },
  { id: 'd', title: 'Light and shadow', kind: 'item' },
  { id: 'e', title: 'Match (2)?', kind: 'item' },
]

// In the swap, the items run a, b, c, d, e. So d goes before a, and a goes after c, which stood
// just before d.
test.each<[string, object[]]>([
  ['Move “The lamp” after the lamp at the corner', [{ op: 'move_item', id: 'a', place: { after: 'b' } }]],
  ['please put light and shadow first.', [{ op: 'move_item', id: 'd', place: 'first' }]],
  ['End the film with this shot', [{ op: 'move_item', id: 'e', place: 'last' }]],
  ['move the scene Dusk before Dawn', [{ op: 'move_section', id: 'dusk', place: { before: 'dawn' } }]],
  [
    'Swap The lamp and Light and shadow',
    [
      { op: 'move_item', id: 'd', place: { before: 'a' } },
      { op: 'move_item', id: 'a', place: { after: 'c' } },
    ],
  ],
  [
    'Dissolve from The lamp to The lamp at the corner, then remove Light and shadow and match (2)?',
    [
      { op: 'dissolve', from: 'a', to: 'b' },
      { op: 'remove_item', id: 'd' },
      { op: 'remove_item', id: 'e' },
    ],
  ],
  ['Cut straight from The lamp to this', [{ op: 'hard_cut', from: 'a', to: 'e' }]],
  ['Move the last shot before the first shot', [{ op: 'move_item', id: 'e', place: { before: 'a' } }]],
  ['Let the ending breathe', [{ op: 'hold_item', id: 'e', seconds: 2 }]],
  ['Use a match cut from The lamp to The lamp at the corner', [{ op: 'match_cut', from: 'a', to: 'b' }]],
])('%s', (instruction, operations) => {
  // With e selected, “this” and the shared name both mean e.
  expect(readInstruction(instruction, named, ['e']).map(({ operation }) => operation)).toEqual(operations)
})

test.each([
  ['Don’t remove The lamp', 'I didn’t understand'],
  ['Remove The lamp and make the ending sing', 'I didn’t understand'],
  ['Use a match cut here', 'Select the shot'],
  ['   ', 'I didn’t understand'],
  ['Remove Match (2)?', 'Several shots'],
  ['Remove Dawn', 'Scenes can only be moved'],
])('%s is refused', (instruction, reason) => {
  // Nothing is selected here, so the shared name stays undecided and “here” has no shot.
  expect(() => readInstruction(instruction, named, [])).toThrow(reason)
})
