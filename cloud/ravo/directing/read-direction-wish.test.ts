/*
 * Sends example sentences through the two readers of a wish and compares what comes out. The first
 * table checks the direction, the test after it what is kept or relates shots, and the last table
 * which words are left over. The readers are called directly on plain text, so no row depends on
 * another.
 */
import { expect, test } from 'vitest'
import { readDirectionWish, unreadParts } from './read-direction-wish'

/**
 * Relative wishes are measured from this view: “closer” than medium is a medium close-up, and a
 * “longer lens” than 50 mm is 85 mm.
 */
const now = { framing: 'medium', focalLength: 50 }
const dollyIn = { path: { key: 'dolly_in' }, speed: { key: 'slow' }, behavior: { key: 'smooth' } }

test.each<[string, object]>([
  ['Preview a Slow Push for this Shot', { movement: dollyIn }],
  ['Make it a bird’s-eye view', { angle: { key: 'overhead' } }],
  ['Use a close-up with an 85mm lens', { framing: 'close_up', lens: { focal_length_mm: 85 } }],
  ['closer, and from below', { framing: 'medium_close_up', angle: { key: 'low' } }],
  ['Keep the lighting as-is and use a longer lens.', { lens: { focal_length_mm: 85 } }],
  ['A wide angle lens, please', { lens: { focal_length_mm: 35 } }],
  [
    'Try a low angle, but don’t move the camera',
    { angle: { key: 'low' }, movement: { path: { key: 'static' } } },
  ],
  ['Warm light, softer shadows', { lighting: { notes: 'Warm light', key_quality: { key: 'soft' } } }],
  ['Film her from behind, in candlelight', { angle: { key: 'custom' }, lighting: { notes: 'Candlelight' } }],
  ['A faster tracking shot', { movement: { path: { key: 'tracking' }, speed: { key: 'fast' } } }],
  ['Make it more tense', { movement: dollyIn, lighting: { contrast: { key: 'high' } } }],
  ['Low-key light', { lighting: { key_quality: { key: 'hard' }, contrast: { key: 'high' } } }],
  ['Use a wide shot instead of a close-up', { framing: 'wide' }],
  ['No movement, and not a low angle', { movement: { path: { key: 'static' } } }],
  ['Move her closer to the window', {}],
  ['Who is the man at the harbour?', {}],
  ['Use a match cut here', {}],
])('%s', (said, direction) => {
  const read = readDirectionWish(said, now).direction
  expect(read).toMatchObject(direction)
  // An object match lets surplus members through, and an empty object matches whatever was read.
  // Comparing the keys makes “Use a match cut here” fail if it yields even one family.
  expect(Object.keys(read).toSorted()).toEqual(Object.keys(direction).toSorted())
})

test('what is to stay is told apart from what is wished for, and what relates shots from both', () => {
  expect(readDirectionWish('Keep the lighting as-is and use a longer lens.').keeps).toEqual(['lighting'])
  expect(readDirectionWish('Use a match cut here').relating?.slug).toBe('match_cut')
})

// “and” and “with” cut the first sentence into “Film it from above”, “smoke” and “a red scarf”.
// The first part is read as an angle and drops out.
test.each<[string, string[]]>([
  ['Film it from above with smoke and a red scarf', ['smoke', 'a red scarf']],
  ['Make it six seconds long, from above', ['Make it six seconds long']],
  ['Low angle in the rain, please', ['the rain']],
  ['Make this shot a close-up, handheld, with warm light and no music', []],
  ['Make it more tense', []],
])('of “%s”, nobody carries out %j', (said, parts) => {
  expect(unreadParts(said)).toEqual(parts)
})
