/*
 * Checks the plan of titles and pictures over a film as plain data, without a canvas. The helpers
 * build small stored timelines with most fields left out, so the tests also go through the
 * normalizing that `planOverlay` relies on. The frame is 480 px high, the reference height, so
 * sizes in a style come out unscaled.
 */
import { expect, it } from 'vitest'
import type { ClipText, StoredClip, StoredTrack, TimelineMedia } from './cut-types'
import { overlayFontSize, type PlannedLayer, planOverlay, titleEntranceOffset } from './overlay-plan'

/**
 * The content is also the id. `text` is merged last, so that a given style or animation adds to
 * the content and does not replace it.
 */
const text = (content: string, more: Partial<StoredClip> = {}): StoredClip => ({
  id: content,
  out: 2,
  ...more,
  text: { content, ...more.text },
})

const size = { width: 800, height: 480 }
const plan = (tracks: StoredTrack[], time: number, media: TimelineMedia[] = []) =>
  planOverlay({ tracks }, time, media, size)
const titles = (clips: StoredClip[], time: number) => plan([{ id: 't', kind: 'text', clips }], time)
const lines = (layers: PlannedLayer[]) =>
  layers.map((layer) => (layer.kind === 'text' ? layer.lines[0] : 'picture'))

// 32 px doubles at 960 px height. At 120 px it would be 8 and is raised to 10. A scale of 10 is
// held to 4, so 48 gives 192.
it.each([
  [32, 1, 960, 64],
  [32, 1, 120, 10],
  [48, 10, 480, 192],
])('draws a size of %d at scale %d and %d px height with %d px', (style, scale, height, expected) => {
  expect(overlayFontSize(style, scale, height)).toBe(expected)
})

// The entrance lasts 0.5 s, or half the clip if that is shorter. Halfway, 0.5² × 480 / 20 leaves 6
// px; a clip of 0.4 s has arrived at 0.2 s.
it.each([
  ['rise', 0, 2, { x: 0, y: 24 }],
  ['rise', 0.25, 2, { x: 0, y: 6 }],
  ['slide', 0, 2, { x: -24, y: 0 }],
  ['rise', 0.2, 0.4, { x: 0, y: 0 }],
  ['none', 0, 2, { x: 0, y: 0 }],
] as const)('enters by a %s at %d of %d s', (motion, time, end, expected) => {
  expect(titleEntranceOffset(motion, time, end, 480)).toEqual(expected)
})

// Halfway through the fade, 0.5 × 0.5 is 0.25. With no opacity left, or only blanks, there is no
// layer at all.
it('multiplies the pose of a title with its fade', () => {
  const animation = { fadeIn: 0.5 }
  const faded = text('Hi', { transform: { opacity: 0.5 }, text: { animation } })
  expect(titles([faded], 0.25)[0]?.opacity).toBe(0.25)
  expect(titles([faded], 0)).toEqual([])
  expect(titles([text('  \n ')], 1)).toEqual([])
})

it('begins each line on the side of its letters', () => {
  expect(titles([text('שלום!\nHello!')], 1)[0]).toMatchObject({ lines: ['\u2067שלום!\u2069', 'Hello!'] })
})

// The size of 4 is raised to 10 before it is scaled by 4; raised afterwards, it would be 16.
it('enlarges also the smallest text with its title', () => {
  const style = { fontSize: 4 } as ClipText['style']
  const [title] = titles([text('Hi', { transform: { scale: 4 }, text: { style } })], 1)
  expect(title).toMatchObject({ fontSize: 40 })
})

it('draws what is visible, in the order of its levels', () => {
  const media: TimelineMedia = { id: 'm', type: 'image', url: '/images/m.png' }
  const tracks: StoredTrack[] = [
    { id: 'a', kind: 'text', zIndex: 100, clips: [text('top'), text('hidden', { hidden: true })] },
    { id: 'b', kind: 'text', zIndex: 1, clips: [text('bottom'), text('later', { start: 2 })] },
    { id: 'c', kind: 'overlay', zIndex: 2, clips: [{ id: 'p', mediaId: 'm', out: 2 }] },
    { id: 'd', kind: 'text', hidden: true, clips: [text('off')] },
  ]
  const layers = plan(tracks, 1, [media])
  expect(lines(layers)).toEqual(['bottom', 'picture', 'top'])
  expect(layers[1]).toMatchObject({ x: 400, y: 240, width: 320 })
})
