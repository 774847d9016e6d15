/*
 * Checks `mp4HasAudioTrack` against small MP4 files that are built byte by byte from nested boxes.
 * A replaced `fetch` hands out the requested ranges and records them, so the tests can tell both
 * the answer and how much of a file was read for it.
 */
import { expect, test, vi } from 'vitest'
import { mp4HasAudioTrack } from './mp4-sound'

/**
 * Has to equal `MP4_PROBE_WINDOW`, which isn't exported: the expected ranges are computed from it.
 */
const window = 1024 * 1024

const uint32 = (value: number) => [24, 16, 8, 0].map((shift) => (value >>> shift) & 255)
const letters = (text: string) => Array.from(new TextEncoder().encode(text))
/**
 * A box's size counts its own header of 8 bytes, so `start` with its 4 letters is 12 bytes long.
 */
const box = (type: string, ...content: number[][]) => {
  const bytes = content.flat()
  return [...uint32(bytes.length + 8), ...letters(type), ...bytes]
}
/** The same box with its size written in 64 bits. */
const longBox = (type: string, content: number[]) => [
  ...uint32(1),
  ...letters(type),
  ...uint32(0),
  ...uint32(content.length + 16),
  ...content,
]
/**
 * Eight bytes stand before the handler's letters, where `boxesHoldSound` skips them.
 */
const track = (handler: string) =>
  box('trak', box('mdia', box('hdlr', uint32(0), uint32(0), letters(handler))))
const movie = (...handlers: string[]) => box('moov', ...handlers.map(track))
const start = box('ftyp', letters('isom'))

/** Answers ranges of a file, as the service does. */
function serve(file: Uint8Array<ArrayBuffer>) {
  const asked: string[] = []
  vi.stubGlobal('fetch', (_address: string, { headers }: { headers: { Range: string } }) => {
    asked.push(headers.Range)
    // The end of a range is inclusive, hence `to + 1` in the slice.
    const [from = 0, to = 0] = headers.Range.slice('bytes='.length).split('-').map(Number)
    return Promise.resolve(
      new Response(file.slice(from, to + 1), {
        status: 206,
        headers: { 'content-range': `bytes ${from}-${to}/${file.length}` },
      }),
    )
  })
  return asked
}

test.each([
  ['a picture track alone', [...start, ...movie('vide')], false],
  ['a sound track after the picture', [...start, ...movie('vide', 'soun')], true],
  ['a size written in 64 bits', [...start, ...longBox('free', [0, 0]), ...movie('soun')], true],
  ['a box that runs past the end', [...uint32(90), ...letters('free'), ...movie('soun')], false],
])('%s', async (_name, bytes, hasSound) => {
  serve(new Uint8Array(bytes))
  expect(await mp4HasAudioTrack('/clip.mp4')).toBe(hasSound)
})

test('a film whose description stands last is recognised by its last piece', async () => {
  const description = movie('vide', 'soun')
  const pictures = 3 * window
  // The `mdat` box outgrows the first piece, which ends the walk there. The last piece begins
  // inside it, so the handler must be found by its name.
  const file = new Uint8Array(start.length + 8 + pictures + description.length)
  file.set([...start, ...uint32(pictures + 8), ...letters('mdat')])
  file.set(description, file.length - description.length)
  const asked = serve(file)
  expect(await mp4HasAudioTrack('/clip.mp4')).toBe(true)
  expect(asked).toEqual([`bytes=0-${window - 1}`, `bytes=${file.length - window}-${file.length - 1}`])
})

test('a server that ignores ranges isn’t made to send a whole film', async () => {
  const cancel = vi.fn()
  const film = new ReadableStream({ cancel })
  // Without a status the answer is a 200, and its stated length exceeds the window.
  vi.stubGlobal('fetch', () =>
    Promise.resolve(new Response(film, { headers: { 'content-length': String(5 * window) } })),
  )
  expect(await mp4HasAudioTrack('/clip.mp4')).toBe(false)
  expect(cancel).toHaveBeenCalled()
})
