/*
 * Runs readIdea over prompts in English, German, Japanese and French and compares the result with
 * the part of an Idea that each row expects. Empty arrays matter as much as full ones: they prove
 * that a word was not taken up, like the cat and the ship that are only spoken of.
 */
import { expect, test } from 'vitest'
import { type Idea, readIdea } from './idea'

test.each<[string, Partial<Idea>]>([
  ['A harbour at dawn', { settings: ['harbour'], hour: 'dawn', roles: [], style: undefined }],
  ['Ein alter Leuchtturm im Nebel', { landmarks: ['lighthouse'], weather: 'fog' }],
  ['港の夜、月と船', { settings: ['harbour'], hour: 'night' }],
  [
    'Une petite fille avec un chien dans un jardin',
    { roles: ['child'], animals: ['dog'], settings: ['meadow'] },
  ],
  [
    "Bird's eye view of a street, no people, watercolor",
    { angle: 'birds-eye', animals: [], roles: [], style: 'watercolour' },
  ],
  [
    'Portrait of a pirate captain, shallow depth of field',
    { roles: ['sailor', 'captain'], framing: 'close', settings: [] },
  ],
  [
    'Shot with Low angle, 35mm lens, Wide shot distance. Color palette: color #1a2b3c',
    { angle: 'low', framing: 'wide', things: [] },
  ],
  [
    'A captain, slow dolly in\n\nAUDIO\nSound: rain\nSpoken words: "The cat is on the ship."',
    { roles: ['captain'], things: [], animals: [], landmarks: [], weather: 'clear' },
  ],
  [
    'Context — item:\nThe lantern of an old sailor\n\nUser intent:\non a table at night, ink drawing',
    { roles: [], things: ['lantern'], hour: 'night', style: 'ink' },
  ],
])('"%s" is understood', (prompt, expected) => {
  // Fields that a row leaves out are not checked, but a named array must match in length and
  // order.
  expect(readIdea(prompt, 1, 0)).toMatchObject(expected)
})
