import { expect, test } from 'vitest'
import { listCutSources } from './list-cut-sources'

const clip = (start: number, more = {}) => ({ mediaId: `m${start}`, start, in: 1, out: 3, ...more })
const media = [
  { id: 'm0', type: 'video', url: '/videos/a.mp4' },
  { id: 'logo', type: 'image', url: '/images/a.png' },
]
const video = { kind: 'video', clips: [clip(0)] }
const cutOf = (...tracks: object[]) => ({ data: { media, timeline: { tracks } } })
const sound = (more = {}, ...clips: object[]) => ({ kind: 'audio', clips, ...more })

test.each<[string, object[], string[], number]>([
  [
    'every source once, in order',
    [{ ...video, clips: [clip(4), clip(0), clip(4, { start: 2 })] }],
    ['m0', 'm4'],
    6,
  ],
  ['a given duration before the used range', [{ ...video, clips: [clip(0, { duration: 5 })] }], ['m0'], 5],
  [
    'no hidden clip, whatever its speed',
    [{ ...video, clips: [clip(0), clip(9, { hidden: true, speed: 2 })] }],
    ['m0'],
    2,
  ],
  ['no hidden track', [video, sound({ hidden: true }, clip(9))], ['m0'], 2],
  ['only the soloed sound', [video, sound({}, clip(5)), sound({ solo: true }, clip(3))], ['m0', 'm3'], 5],
  [
    'no muted clip, but its end',
    [video, sound({}, clip(5, { muted: true }), clip(1, { volume: 0 }))],
    ['m0'],
    7,
  ],
  ['no muted track', [video, sound({ muted: true }, clip(5)), sound({ volume: 0 }, clip(6))], ['m0'], 2],
  ['the end of a title', [video, { kind: 'text', clips: [clip(6)] }], ['m0'], 8],
  [
    'pictures over the film, and no texts or videos there',
    [video, { kind: 'overlay', clips: [clip(0, { mediaId: 'logo' }), clip(0, { mediaId: '' }), clip(0)] }],
    ['m0', 'logo'],
    2,
  ],
  [
    'grades, sound effects and effects that are off',
    [
      {
        ...video,
        clips: [
          clip(0, { effects: [{ kind: 'color' }, { kind: 'audio' }, { kind: 'blur', enabled: false }] }),
        ],
      },
    ],
    ['m0'],
    2,
  ],
  [
    'clips that overlap by a rounding',
    [{ ...video, clips: [clip(0), clip(1.9995)] }],
    ['m0', 'm1.9995'],
    3.9995,
  ],
])('takes %s', (_, tracks, ids, duration) => {
  const content = listCutSources(cutOf(...tracks))
  expect(content.sources.map(({ id }) => id)).toEqual(ids)
  expect(content.duration).toBeCloseTo(duration, 6)
})

test.each<[object, string]>([
  [{}, 'The saved Cut has no renderable timeline.'],
  [{ data: { timeline: { tracks: [] } } }, 'The saved Cut has no renderable timeline.'],
  [
    cutOf(video, { kind: 'text', clips: [clip(0, { speed: 2 })] }),
    'Set all visible clips to 1× speed in Studio before exporting.',
  ],
  [
    cutOf({ ...video, clips: [clip(0, { transform: { opacity: 0.5 } })] }),
    'The saved Cut uses a visual effect that this exporter cannot render.',
  ],
  [
    cutOf({ ...video, clips: [clip(0, { effects: [{ kind: 'blur' }] })] }),
    'The saved Cut uses a visual effect that this exporter cannot render.',
  ],
  [cutOf(sound({}, clip(0))), 'Add a visible video clip in Studio before exporting.'],
  [
    cutOf({ ...video, clips: [clip(1.997)] }, video),
    'Move or hide overlapping video clips in Studio before exporting.',
  ],
])('refuses %j', (cut, sentence) => {
  expect(() => listCutSources(cut as Record<string, unknown>)).toThrow(sentence)
})
