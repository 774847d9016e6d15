/*
 * Checks probing, encoding and the job slot on short films that the real FFmpeg makes in a
 * temporary folder, so ffmpeg and ffprobe must be on the search path. The films are made once and
 * shared. The last test deletes wide.mp4, so a test that needs this film has to stand before it.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { taskSlot } from '@/src/tasks/task-slot'
import { encoderArguments } from './encoder-arguments'
import { fileIdentity, type LocalOriginal } from './local-original'
import { probeVideo } from './probe-video'
import { renderVideo, type VideoJob } from './render-video'
import { run } from './run-program'
import { localMedia } from './use-media'

const folder = mkdtempSync(join(tmpdir(), 'media-'))
const file = (name: string) => join(folder, name)
const tools = { ffmpeg: 'ffmpeg', ffprobe: 'ffprobe' }
const rangeRefusal = 'Choose a range inside the source video that lasts at least 0.1 seconds.'

/**
 * Makes two seconds of a moving test picture. The further arguments follow the picture's input, so
 * they can add a second input or choose a codec.
 */
function film(name: string, size: string, ...more: string[]) {
  const picture = ['-f', 'lavfi', '-i', `testsrc2=size=${size}:rate=25:duration=2`]
  execFileSync('ffmpeg', ['-v', 'error', ...picture, ...more, file(name)])
}

// Only wide.mp4 gets sound and a title, so tests can see sound kept, sound absent and metadata
// removed. odd.mov is an accepted container with a refused codec.
beforeAll(() => {
  const sound = ['-f', 'lavfi', '-i', 'sine=duration=2', '-shortest']
  film('wide.mp4', '1920x1080', ...sound, '-metadata', 'title=Secret', '-preset', 'ultrafast')
  film('tall.mov', '1080x1920', '-preset', 'ultrafast')
  film('odd.mov', '128x72', '-c:v', 'prores')
  film('web.webm', '128x72', '-c:v', 'vp8')
})
afterAll(() => rmSync(folder, { recursive: true }))

/**
 * Makes a preview unless the job names an output.
 */
const render = (job: Partial<VideoJob> & { input: string }) =>
  renderVideo({
    tools,
    platform: 'linux',
    signal: new AbortController().signal,
    onProgress: () => {},
    ...job,
  })

test('a video is read as it is, other codecs and containers are refused', async () => {
  expect(await probeVideo('ffprobe', file('wide.mp4'))).toEqual({
    duration: 2,
    width: 1920,
    height: 1080,
    hasAudio: true,
  })
  await expect(probeVideo('ffprobe', file('odd.mov'))).rejects.toThrow(
    'Choose an H.264 or HEVC MP4 or MOV with a valid video stream.',
  )
  // The probe forces the mov format, so a WebM fails within FFprobe, and run passes on that
  // program's own words before readProbe is reached.
  await expect(probeVideo('ffprobe', file('web.webm'))).rejects.toThrow('moov atom not found')
})

test('a preview is small, keeps its shape and leaves with its folder', async () => {
  const progress: number[] = []
  const preview = await render({ input: file('tall.mov'), onProgress: (done) => progress.push(done) })
  // 1080x1920 must fit a height of 720: 1080 * 720 / 1920 is 405, which is brought down to the
  // even 404.
  expect(await probeVideo('ffprobe', preview.path)).toMatchObject({
    width: 404,
    height: 720,
    hasAudio: false,
  })
  // renderVideo caps the fraction at 0.98 while FFmpeg runs and sends 1 only after the result has
  // been checked.
  expect(progress.slice(0, -1).every((done) => done >= 0 && done <= 0.98)).toBe(true)
  expect(progress.at(-1)).toBe(1)
  await preview.cleanup()
  await expect(probeVideo('ffprobe', preview.path)).rejects.toThrow('No such file')
})

test('a clip keeps its size and loses its metadata', async () => {
  const output = file('clip.mp4')
  await render({ input: file('wide.mp4'), output, start: 0.5, end: 1.5 })
  const clip = await probeVideo('ffprobe', output)
  expect(clip).toMatchObject({ width: 1920, height: 1080, hasAudio: true })
  // A precision of 1 allows a difference below 0.05, which is stricter than the 0.25 that
  // renderVideo itself accepts.
  expect(clip.duration).toBeCloseTo(1, 1)
  expect(await run('ffprobe', ['-v', 'error', '-show_entries', 'format_tags=title', output])).not.toContain(
    'Secret',
  )
})

// The source lasts 2 seconds. 0.05 is below the least length of 0.1, and 2.02 is beyond the
// tolerated 2.01. NaN makes every comparison with it false, which the negated condition in
// renderVideo turns into a refusal.
test.each([
  [0, 0.05],
  [-1, 1],
  [0, 2.02],
  [Number.NaN, 1],
  [0, Number.POSITIVE_INFINITY],
])('a range from %d to %d is refused', async (start, end) => {
  await expect(render({ input: file('wide.mp4'), start, end })).rejects.toThrow(rangeRefusal)
})

test('an existing file survives, and nothing else is left in its folder', async () => {
  const output = file('precious.mp4')
  writeFileSync(output, 'precious')
  // The name is checked before the source is probed, and the error keeps its code, by which
  // encodingFailure later picks its sentence.
  await expect(render({ input: file('wide.mp4'), output, start: 1 })).rejects.toMatchObject({
    code: 'EEXIST',
  })
  expect(readFileSync(output, 'utf8')).toBe('precious')
  // The working folder is made beside the output under a name that begins with a dot.
  expect(readdirSync(folder).filter((name) => name.startsWith('.'))).toEqual([])
})

test('on a Mac the hardware encodes, with the software as its stand-in', () => {
  const clip = { input: '/in.mov', output: '/out.mp4', start: 0.5, duration: 2.25, isPreview: true }
  // Only the arguments are compared, so no Mac is needed. Their order counts: -ss before -i seeks
  // in the input, while -t after it limits the output.
  expect(encoderArguments(clip, 'darwin').join(' ')).toBe(
    '-hide_banner -v error -nostdin -progress pipe:1 -ss 0.5 -protocol_whitelist file -f mov -i /in.mov -t 2.25 ' +
      '-map 0:v:0 -map 0:a:0? -map_metadata -1 -map_chapters -1 ' +
      "-vf scale=w='min(iw,1280)':h='min(ih,720)':force_original_aspect_ratio=decrease:force_divisible_by=2 " +
      '-c:v h264_videotoolbox -allow_sw 1 -pix_fmt yuv420p -b:v 2M -c:a aac -b:a 192k -movflags +faststart /out.mp4',
  )
})

test('a program fails with the end of its errors, and a missing one says so', async () => {
  // A million characters precede the reason, and run keeps the last 4096. Setting exitCode instead
  // of calling process.exit lets Node write all of them before it ends.
  const errors = 'console.error("x".repeat(1e6) + "the reason"); process.exitCode = 1'
  const failure = await run(process.execPath, ['-e', errors]).catch((error: Error) => error.message)
  expect(failure).toHaveLength(4096)
  expect(failure).toContain('the reason')
  await expect(run(file('none'), [])).rejects.toMatchObject({ code: 'ENOENT' })
  await expect(run(process.execPath, ['-e', 'process.exitCode = 1'])).rejects.toThrow(
    'The media tool did not complete.',
  )
  // A character of two bytes shows that text survives the way in and out as UTF-8.
  expect(await run(process.execPath, ['-e', 'process.stdin.pipe(process.stdout)'], { input: 'é' })).toBe('é')
})

test('one encoding runs at a time, tells its progress and can be cancelled', async () => {
  const path = file('wide.mp4')
  const original: LocalOriginal = {
    id: 'one',
    path,
    name: 'wide.mp4',
    metadata: await probeVideo('ffprobe', path),
    identity: await fileIdentity(path),
    preview: null,
  }
  const jobs = taskSlot()
  const report = vi.fn()
  const media = localMedia({ tools, platform: 'linux', jobs, currentOriginal: () => original, report })

  await expect(media.useMedia('another', 'proxy')).rejects.toThrow('Select a local source first.')
  const clip = { output: file('cancelled.mp4'), start: 0, end: 2 }
  // Not awaited yet, because the export must still hold the slot when the next call is refused.
  // The expectation already handles the rejection, so it can't go unhandled meanwhile.
  const cancelled = expect(media.useMedia('one', 'export', clip)).rejects.toThrow('Encoding canceled.')
  await expect(media.useMedia('one', 'proxy')).rejects.toThrow('An encoding job is active.')
  await jobs.cancel()
  await cancelled
  // Neither the hidden working folder nor a half-made output may remain.
  expect(readdirSync(folder).filter((name) => name.startsWith('.') || name.startsWith('cancel'))).toEqual([])

  // Drops the reports of the cancelled export, so that the percentages below belong to the preview
  // alone.
  report.mockClear()
  await (await media.useMedia('one', 'proxy')).cleanup()
  const percentages = report.mock.calls.map(([{ progress }]) => progress as number)
  expect([percentages[0], percentages.at(-1)]).toEqual([0, 100])
  // A set drops duplicates, so equal counts show that no percentage was sent twice.
  expect(new Set(percentages).size).toBe(percentages.length)

  // The third entry is the modification time. One millisecond of difference fails isUnchanged, and
  // as that error has no code, the general sentence appears.
  original.identity[2] += 1
  await expect(media.useMedia('one', 'proxy')).rejects.toThrow(/^Encoding or output verification failed/)
  // With the file gone, stat fails with ENOENT, which selects the other sentence.
  rmSync(path)
  await expect(media.useMedia('one', 'proxy')).rejects.toThrow(
    'The original or a required media tool is unavailable.',
  )
})
