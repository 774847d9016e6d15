/*
 * Runs the makers of pictures, clips, speech and models for real and measures the files they
 * write. Everything lands in one temporary folder that the tests share and that is removed at the
 * end. Pictures are compared by two measures: how far they differ as a whole, and how far one
 * small patch has changed. Bounds are loose where a result may vary and exact where something must
 * stay untouched.
 */
import { mkdtemp, readdir, readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { changeClip } from './change-clip'
import { changePicture } from './change-picture'
import { readFilm } from './film-facts'
import { makeClip } from './make-clip'
import { makeModel } from './make-model'
import { makePictures } from './make-pictures'
import { makeSpeech } from './make-speech'
import { observe } from './observe'
import { takeFrame, takeKeyframes } from './take-from-film'

let folder = ''
// The void drops the assigned path, so the hook gives nothing back to vitest, which would take a
// returned function for a cleanup.
beforeAll(async () => void (folder = await mkdtemp(join(tmpdir(), 'making-'))))
afterAll(() => rm(folder, { recursive: true }))

const media = (name: string) => join(import.meta.dirname, '../../test/media', name)
const small = { width: 192, height: 108 }
const portrait = { prompt: 'Portrait of a sailor', ...small, format: 'png', seed: 1 } as const

/**
 * Brings pictures of any size to 96 by 54 pixels without transparency, so that their bytes can be
 * compared one by one. The blur keeps fine grain from counting as a difference.
 */
const glance = (path: string): Promise<Buffer> =>
  sharp(path).flatten().resize(96, 54, { fit: 'cover', position: 'attention' }).blur(1).raw().toBuffer()

/** How different two pictures look, from 0 to 255. */
async function difference(one: string, other: string): Promise<number> {
  const [a, b] = [await glance(one), await glance(other)]
  // The mean over all bytes: if half of them differ by 40 and the rest not at all, the result is
  // 20.
  return a.reduce((sum, value, index) => sum + Math.abs(value - (b[index] ?? 0)), 0) / a.length
}

test('makes as many different pictures as ordered, and the same ones again for the same seed', async () => {
  const [first = '', second = ''] = await makePictures({ ...portrait, count: 2 }, { folder })
  // Ordered without a count, yet it must equal the first of the two above byte for byte. The
  // number of pictures must not influence the first one.
  const [again = ''] = await makePictures(portrait, { folder })
  expect(await difference(first, second)).toBeGreaterThan(3)
  expect(await readFile(again)).toEqual(await readFile(first))
})

test('an edit changes what is named and keeps the source recognisable', async () => {
  const source = media('lantern-row.webp')
  const edit = { ...portrait, references: [source] }
  const [same = ''] = await makePictures({ ...edit, prompt: 'warm colours' }, { folder })
  const [night = ''] = await makePictures({ ...edit, prompt: 'Make it night' }, { folder })
  // The two bounds lie well apart: warmer colours have to stay near the source, while night has to
  // move the whole picture far from it.
  expect(await difference(source, same)).toBeLessThan(25)
  expect(await difference(source, night)).toBeGreaterThan(45)
})

/** How much a part of a picture has changed. The place is in hundredths of its sides. */
async function changeAt(one: string, other: string, left: number, top: number): Promise<number> {
  const [before, after] = await Promise.all(
    [one, other].map((path) => {
      // Stretched to 100 by 100 without keeping the proportions, so one pixel is one hundredth of
      // either side. A patch at left 45, top 85 covers 45 to 53 across and 85 to 93 down.
      const whole = sharp(path).removeAlpha().resize(100, 100, { fit: 'fill' })
      return whole.extract({ left, top, width: 9, height: 9 }).raw().toBuffer()
    }),
  )
  // Takes the largest change instead of the mean, so 0 proves that no value in the patch has
  // moved. Differences stay within 0 to 255 and fit the bytes that map writes into.
  return Math.max(...(before ?? []).map((value, index) => Math.abs(value - (after?.[index] ?? 0))))
}

test('colours a coat and nothing else, and refuses what it can’t find', async () => {
  const order = { width: 512, height: 512, format: 'png', seed: 1 } as const
  const prompt = 'Medium shot of a woman in a red coat in a meadow, day'
  const [source = ''] = await makePictures({ ...order, prompt }, { folder })
  const edit = { ...order, references: [source] } as const
  const [green = ''] = await changePicture({ ...edit, prompt: 'Make the coat green' }, { folder })
  expect(await changeAt(source, green, 45, 85)).toBeGreaterThan(60)
  // One patch higher up in the middle and one at the left edge, both outside the coat. They must
  // be exactly equal to the source, so the edit may not redraw the picture or shift its colours.
  expect([await changeAt(source, green, 45, 22), await changeAt(source, green, 2, 50)]).toEqual([0, 0])
  // The prompt of the source names no barrel. The edit has to fail with advice to paint over the
  // place, not return the picture unchanged.
  await expect(changePicture({ ...edit, prompt: 'Remove the barrel' }, { folder })).rejects.toThrow(
    'paint over',
  )
})

test('leaves alone a jacket that can’t be told from the trousers', async () => {
  const order = { width: 512, height: 512, format: 'png', seed: 1 } as const
  const prompt = 'A man with a hat, a brown jacket and brown trousers, full-length'
  const references = await makePictures({ ...order, prompt }, { folder })
  // The cast is needed because the makers return a plain list, while the edit wants at least one
  // reference.
  const edit = { ...order, references: references as [string], prompt: 'Make the jacket blue' }
  await expect(changePicture(edit, { folder })).rejects.toThrow('paint over')
})

test('colours a jacket without the boots of its leather, and asks whose of two is meant', async () => {
  const order = { width: 512, height: 512, format: 'png', seed: 1 } as const
  // Makes a picture and colours its jacket in one go, and returns both paths for comparison. A
  // refused change rejects the whole call, which the last expectation uses.
  const edit = async (prompt: string) => {
    const [source = ''] = await makePictures({ ...order, prompt }, { folder })
    const change = { ...order, references: [source], prompt: 'Make the jacket blue' } as const
    return [source, (await changePicture(change, { folder }))[0] ?? ''] as const
  }
  const [source, blue] = await edit(
    'A man with a black hat in a brown jacket and grey trousers stands in a room',
  )
  expect(await changeAt(source, blue, 45, 45)).toBeGreaterThan(60)
  // At 80 hundredths down the patch lies below the jacket and must not change at all.
  expect(await changeAt(source, blue, 45, 80)).toBe(0)
  await expect(edit('A boy in a yellow jacket and a girl in a blue dress')).rejects.toThrow('paint over')
})

test('extends a picture to the side that is named, and keeps what was there', async () => {
  const source = media('lantern-row.webp')
  const order = { width: 200, height: 140, format: 'png', seed: 1, references: [source] } as const
  const [path = ''] = await changePicture({ ...order, prompt: 'Extend the sky upward' }, { folder })
  const { width, height } = await sharp(path).metadata()
  expect([width, height]).toEqual([200, 140])
  const lower = join(folder, 'lower.png')
  // Cuts 180 by 90 pixels from the lower part, which ends 5 pixels above the bottom edge. The new
  // sky is added on top, so this is where the source must still be recognisable.
  await sharp(path).extract({ left: 10, top: 45, width: 180, height: 90 }).toFile(lower)
  expect(await difference(source, lower)).toBeLessThan(22)
})

test('a transparent picture holds nothing but its subject', async () => {
  const [path = ''] = await makePictures({ ...portrait, transparent: true }, { folder })
  const { channels } = await sharp(path).stats()
  // Channel 3 is the alpha. Its extremes show that some pixels are fully transparent and others
  // fully opaque; a picture with a background would have a minimum of 255.
  expect([channels[3]?.min, channels[3]?.max]).toEqual([0, 255])
})

test('ends at once when it is cancelled, and leaves nothing behind', async () => {
  const before = await readdir(folder)
  const stop = new AbortController()
  // Three pictures of this size are meant to keep the work going when the abort comes after 50
  // milliseconds. If all were finished sooner, the promise would resolve and the test would fail.
  const large = { ...portrait, width: 4096, height: 4096, count: 3 }
  const made = makePictures(large, { folder, signal: stop.signal })
  setTimeout(() => stop.abort(new Error('Cancelled')), 50)
  await expect(made).rejects.toThrow('Cancelled')
  // Compared with the listing from before the order, because earlier tests have left their own
  // files in the folder.
  expect(await readdir(folder)).toEqual(before)
})

test('a clip goes from its first to its last picture, exactly as long as ordered, and stays so when it is edited', async () => {
  const [firstFrame, lastFrame] = [media('tove-close.webp'), media('lantern-row.webp')]
  const clip = await makeClip(
    { prompt: 'Crane up', seconds: 3, ...small, firstFrame, lastFrame, sound: true, seed: 1 },
    { folder },
  )
  expect(await readFilm(clip)).toMatchObject({ ...small, seconds: 3, rate: 24, hasSound: true })
  expect(await difference(await takeFrame({ clip, time: 0 }, { folder }), firstFrame)).toBeLessThan(8)
  expect(await difference(await takeFrame({ clip, time: 'last' }, { folder }), lastFrame)).toBeLessThan(8)
  // Frames are taken at 0, 1 and 2 seconds. There is none at 3, where the clip has already ended.
  expect((await takeKeyframes({ clip, interval: 1 }, { folder })).map(({ time }) => time)).toEqual([0, 1, 2])

  const edited = await changeClip(
    { change: 'look', clip, prompt: 'At night', keepSound: true, seed: 1 },
    { folder },
  )
  // One digit allows a deviation of less than 0.05 seconds, about one frame at 24 a second.
  expect((await readFilm(edited)).seconds).toBeCloseTo(3, 1)
})

test('whoever looks at the camera can speak, and a street can’t', async () => {
  const size = { width: 640, height: 360 }
  const face = await observe('findMouth', { picture: media('tove-close.webp'), ...size })
  expect(face?.size).toBeGreaterThan(60)
  expect(await observe('findMouth', { picture: media('lantern-row.webp'), ...size })).toBeUndefined()
})

test('a portrait tells the colours of whoever is on it, unless its light has changed them', async () => {
  const { hair, cloth } = await observe('findTints', { picture: media('tove-on-the-row.webp') })
  // Missing colours count as 0, and 0 is not greater than 0, so the comparisons below fail if no
  // tint was found.
  const [[red = 0, green = 0] = [], [coatRed = 0, coatGreen = 0] = []] = [hair, cloth]
  expect(red).toBeGreaterThan(green * 3)
  expect(coatGreen).toBeGreaterThan(coatRed * 1.2)

  const [grey, night] = [join(folder, 'grey.png'), join(folder, 'night.png')]
  await sharp(media('tove-on-the-row.webp')).greyscale().toFile(grey)
  // Dims red the most and blue the least, which gives the dark, bluish cast of night. Like the
  // grey picture, it no longer shows the true colours, so no tint may be reported.
  await sharp(media('tove-close.webp')).linear([0.35, 0.4, 0.6], [0, 0, 0]).toFile(night)
  for (const picture of [grey, night]) expect(await observe('findTints', { picture })).toEqual({})
})

test('shows subtitles as they are written, whatever they hold', async () => {
  const clip = media('someone-waits.mp4')
  // Holds quotes, a colon, a percent sign, backslashes, brackets and style tags, all of which
  // could mean something to a filter or a subtitle format. The cue lasts from 0 to 9 seconds, so
  // the frame at 1 second has to show it.
  const srt = '1\n00:00:00,000 --> 00:00:09,000\nIt\'s {\\an8} 100 %: "C:\\film" [in]; {\\fs900}x'
  const subtitled = await changeClip({ change: 'subtitles', clip, srt }, { folder })
  const [before, after] = await Promise.all(
    [clip, subtitled].map((film) => takeFrame({ clip: film, time: 1 }, { folder })),
  )
  const change = await difference(before ?? '', after ?? '')
  // More than 0.5 shows that something was drawn. The upper bound catches a tag that is obeyed:
  // {\fs900} would blow the last letter up over the picture.
  expect(change).toBeGreaterThan(0.5)
  expect(change).toBeLessThan(20)
})

test('speaks with pauses, and refuses what would be silence', async () => {
  const lengths = await Promise.all(
    ['Good morning', 'Good <#2#> morning'].map(async (text) => {
      const path = await makeSpeech({ text, voice: 'Wise_Woman', format: 'wav' }, { folder })
      // Length in seconds, at 44,100 samples a second and 4 bytes for each: 352,800 bytes are 2
      // seconds. The short file header hardly counts and cancels out in the comparison.
      return (await readFile(path)).length / 44_100 / 4
    }),
  )
  // A little less than the 2 seconds of the mark, since words spoken in two pieces may take a
  // slightly different time than in one.
  expect((lengths[1] ?? 0) - (lengths[0] ?? 0)).toBeGreaterThan(1.8)
  await expect(makeSpeech({ text: 'こんにちは' }, { folder })).rejects.toThrow('Latin letters')
})

test('a model is a closed body of which every triangle has its points', async () => {
  const file = await readFile(
    await makeModel(
      { picture: media('tove-costume.webp'), faces: 2000, textureSize: 256, seed: 1 },
      { folder },
    ),
  )
  // A binary glTF file starts with a 12-byte header, then come the length and type of the JSON
  // chunk, and its text begins at byte 20.
  const length = file.readUInt32LE(12)
  const { accessors, bufferViews, buffers } = JSON.parse(file.toString('utf8', 20, 20 + length)) as {
    accessors: { count: number; bufferView: number; min?: number[]; max?: number[] }[]
    bufferViews: { byteOffset: number; byteLength: number }[]
    buffers: { byteLength: number }[]
  }
  // The test relies on the order of the accessors: the points come first and the corners of the
  // triangles fourth.
  const [points, , , corners] = accessors
  const view = bufferViews[corners?.bufferView ?? 0]
  // The 28 bytes are the 20 before the JSON and the 8 that head the binary chunk behind it. The
  // offset of the view counts from there.
  const start = 28 + length + (view?.byteOffset ?? 0)
  const indices = Array.from({ length: corners?.count ?? 0 }, (_, index) =>
    file.readUInt32LE(start + index * 4),
  )
  expect(file.readUInt32LE(8)).toBe(file.length)
  // The binary data has to end exactly where the file ends, with no bytes missing or left over.
  expect(28 + length + (buffers[0]?.byteLength ?? 0)).toBe(file.length)
  // Indices start at 0, so with 1,000 points the highest has to be 999. A higher one would point
  // past the data, a lower one would leave the last points unused.
  expect(Math.max(...indices)).toBe((points?.count ?? 0) - 1)
  expect(points?.max?.[1]).toBeCloseTo(0.5, 1)
})
