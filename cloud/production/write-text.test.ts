/*
 * Checks how a note is reworded as story, and which notes are handed to the writer at all.
 */
import { expect, test } from 'vitest'
import { isForWriter, noteAsStory } from './write-text'

test.each([
  ['Pim Harrow should watch the fog', 'Pim Harrow watches the fog.'],
  ['More fear. Somebody should carry a lamp.', 'More fear. Somebody carries a lamp.'],
  ['They should leave. Make it shorter', 'They should leave. Make it shorter.'],
])('a note for the next version is told as the story has it: %s', (note, told) => {
  expect(noteAsStory(note)).toBe(told)
})

// Where this is false, followNote writes nothing and reports the words as not followed. An added
// fisherman who mends a net is something that happens; an added cliffhanger isn't.
test.each([
  ['Pim falls asleep', true],
  ['Everybody whispers', false],
  ['Pim walks too fast', false],
  ['Add an old fisherman who mends a net', true],
  ['Give it a happy ending', false],
  ['Add some tension to the boat', false],
  ['Add a cliffhanger', false],
  ['Make it shorter and funnier', false],
  ['Give Ines a lamp', false],
  ['Add a conversation about the lamp', false],
])('a note tells what happens, or how it should be told: %s', (note, isStory) => {
  expect(isForWriter(note)).toBe(isStory)
})
