/*
 * Runs whole exports of a Cut against a loopback server that plays the service, with the real
 * ffmpeg and ffprobe commands and a small Node script as the renderer. Each test calls exporting
 * with the circumstance that differs from a good export, then looks at the promise, the progress
 * reports or the files in the chosen folder. The source film and the renderer are made once and
 * shared, while the server, the folder and the task slot belong to a single export.
 */
import { execFileSync } from 'node:child_process'
import { chmodSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import type { DesktopProgress } from '@/src/media/desktop-progress'
import { httpFetch } from '@/src/studio-protocol/http-client'
import { loopbackServer } from '@/src/studio-protocol/loopback-server.fixture'
import { taskSlot } from '@/src/tasks/task-slot'
import { cutExports } from './cut-exports'
import { downloadCutSource } from './download-cut-source'
import { studioCutExport } from './studio-export'

const tools = mkdtempSync(join(tmpdir(), 'cut-tools-'))
const source = join(tools, 'source.mp4')
const renderer = join(tools, 'renderer')

beforeAll(() => {
  // One second at 25 frames a second, so a Cut whose only clip ends at 1 is exactly as long as
  // this film.
  const picture = ['-f', 'lavfi', '-i', 'testsrc2=size=128x72:rate=25:duration=1']
  execFileSync('ffmpeg', ['-v', 'error', ...picture, '-pix_fmt', 'yuv420p', source])
  // Gives the first source as the film, however long the Cut is.
  writeFileSync(
    renderer,
    `#!${process.execPath}
const { copyFileSync, readFileSync } = require('node:fs')
const { cut, sources, output } = JSON.parse(readFileSync(0, 'utf8'))
console.log('out_time_us=N/A\\nout_time_us=600000')
if (cut.name === 'Endless') setInterval(() => {}, 1000)
else copyFileSync(sources.film, output)
`,
  )
  // The script is started as a program through its first line, which names the running Node, so it
  // needs the execute bit.
  chmodSync(renderer, 0o755)
})
afterAll(() => rmSync(tools, { recursive: true }))

/**
 * Replaces each 0 and leaves the 4 and the 8, so id(1) is 11111111-1111-4111-8111-111111111111.
 */
const id = (digit: number) => '00000000-0000-4000-8000-000000000000'.replaceAll('0', `${digit}`)
/**
 * Agrees with cutPage and with the version 8 that the server gives, so a test has to spoil a field
 * through asked to be refused.
 */
const request = { universeId: id(1), movieId: id(2), cutId: id(3), version: 8 }
const cutPage = `tembrel-studio://app/studio/universes/dusk-${id(1)}/movies/${id(2)}/cuts/${id(3)}`

interface Situation {
  release?: string
  page?: string
  asked?: object
  cutStatus?: number
  /**
   * The name Endless makes the renderer run until it is stopped.
   */
  name?: string
  /** The end of the Cut's only clip. */
  end?: number
  url?: string
  /** Only the beginning of the source arrives. */
  isCutOff?: boolean
  program?: string
  /** What the person chooses; null cancels. */
  output?: string | null
  /** Where the window goes while they choose. */
  nextPage?: string
  /** A file that somebody else saves in the same folder meanwhile. */
  appearing?: string
}

/** Exports a Cut of one clip, all being well but for the given situation. */
async function exporting(situation: Situation = {}) {
  // Defaults replace undefined but not null, so an output of null survives and reaches the chooser
  // as a cancel.
  const { release = '24.0.0', end = 1, url = '/videos/film.mp4', output = 'film.mp4' } = situation
  const film = readFileSync(source)
  // The handler uses folder, which is declared further down. That works because no request comes
  // before renderCut is called.
  const { origin } = await loopbackServer((asked, reply) => {
    if (asked.url === '/api/videos/film.mp4') {
      // Written when the source is asked for, so the name becomes taken while the export is
      // already under way.
      if (situation.appearing) writeFileSync(join(folder, situation.appearing), 'precious')
      // The full length is announced even when just 99 bytes follow, which lets the receiver tell
      // that the source was cut off.
      reply.writeHead(200, { 'content-length': film.length })
      if (situation.isCutOff) reply.write(film.subarray(0, 99), () => reply.destroy())
      else reply.end(film)
      return
    }
    // With an end of 1.06 the Cut is 0.06 seconds longer than the film that the renderer copies,
    // which is one and a half frames at 25 a second.
    const clips = [{ mediaId: 'film', start: 0, out: end }]
    const data = { media: [{ id: 'film', url }], timeline: { fps: 25, tracks: [{ kind: 'video', clips }] } }
    // The location matters for a status of 302, which plays the redirect to the sign-in page of an
    // expired session.
    reply.writeHead(situation.cutStatus ?? 200, { location: '/login' })
    reply.end(JSON.stringify({ id: id(3), version: 8, name: situation.name, data }))
  })
  const folder = mkdtempSync(join(tmpdir(), 'cut-films-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  writeFileSync(join(folder, 'precious.mp4'), 'precious')

  // Has to be a variable, because pageAddress reads it anew at each call and the window may move
  // on while the person chooses.
  let page = situation.page ?? cutPage
  const jobs = taskSlot()
  // Darwin 24 belongs to macOS 15, the oldest that may export locally, and 23.6.0 to macOS 14.
  const system = { platform: 'darwin' as const, release }
  const report = vi.fn<(progress: DesktopProgress) => void>()
  const exports = cutExports({
    system,
    jobs,
    studioOrigin: origin,
    tools: { ffmpeg: 'ffmpeg', ffprobe: 'ffprobe', renderer: situation.program ?? renderer },
    download: downloadCutSource(httpFetch, httpFetch),
    async chooseOutput(name) {
      expect(name).toBe('cut-v8.mp4')
      page = situation.nextPage ?? page
      return output && join(folder, output)
    },
    report,
  })
  const service = { studioOrigin: origin, cloudFetch: httpFetch }
  const renderCut = studioCutExport({ system, jobs, exports, ...service, pageAddress: () => page })
  // The promise is wrapped in an object, so awaiting exporting does not wait for the export, and a
  // test can watch or cancel it while it runs.
  return {
    saved: renderCut({ ...request, ...situation.asked }),
    jobs,
    report,
    /** What lies in the chosen folder, besides a file that was there before. */
    files: () => {
      // Each listing first makes sure that the older file still has its content.
      expect(readFileSync(join(folder, 'precious.mp4'), 'utf8')).toBe('precious')
      return readdirSync(folder).filter((name) => name !== 'precious.mp4')
    },
  }
}

test('a saved Cut becomes a film, and its progress only grows', async () => {
  const { saved, files, report } = await exporting()
  expect(await saved).toBe(true)
  expect(files()).toEqual(['film.mp4'])
  const percentages = report.mock.calls.map(([{ progress }]) => progress)
  // The list equals its own sorted set, so no value comes twice or goes back.
  expect(percentages).toEqual([...new Set(percentages)].sort((a, b) => a - b))
  // The renderer reports 600000 microseconds of a Cut one second long, which comes out as 65. Its
  // N/A line adds no value between 20 and 65.
  expect(percentages.slice(-3)).toEqual([20, 65, 100])
})

test('no file is made when the person chooses none', async () => {
  const { saved, files } = await exporting({ output: null })
  expect(await saved).toBe(false)
  expect(files()).toEqual([])
})

const failed =
  'Cut export failed. Check the source files, available disk space, and supported timeline features.'

// Each row holds a circumstance, what differs because of it, and the sentence that the person
// gets. A foreign address, a broken download and a film that is too short share one sentence,
// while a missing program has its own.
test.each<[string, Situation, string]>([
  [
    'macOS 14',
    { release: '23.6.0' },
    'Local export requires macOS 15 or later. Choose Cloud export instead.',
  ],
  ['another page', { asked: { cutId: id(4) } }, 'Open this Cut in Studio before exporting.'],
  ['no page of a Cut', { page: 'tembrel-studio://app/studio' }, 'Open this Cut in Studio before exporting.'],
  [
    'an expired session',
    { cutStatus: 302 },
    'Could not read the saved Cut. Check your connection and sign-in.',
  ],
  ['an older version', { asked: { version: 7 } }, 'The Cut changed. Prepare the export again.'],
  [
    'a page that was left',
    { nextPage: `${cutPage}?tab=other` },
    'The inputs changed. Start the export again.',
  ],
  ['another kind of file', { output: 'film.mov' }, 'Choose an .mp4 filename.'],
  ['a name that is taken', { output: 'precious.mp4' }, 'That output already exists. Choose a new filename.'],
  ['a source from elsewhere', { url: 'https://elsewhere.example/videos/film.mp4' }, failed],
  ['a source that is cut off', { isCutOff: true }, failed],
  ['a film that is shorter than the Cut', { end: 1.06 }, failed],
  [
    'a missing renderer',
    { program: join(tools, 'none') },
    'A required media tool is missing. Build the Cut renderer and install the media tools.',
  ],
])('with %s nothing is left behind but a sentence', async (_, situation, sentence) => {
  const { saved, files } = await exporting(situation)
  await expect(saved).rejects.toThrow(sentence)
  expect(files()).toEqual([])
})

test('a file that appears under the chosen name is kept', async () => {
  const { saved, files } = await exporting({ appearing: 'film.mp4' })
  await expect(saved).rejects.toThrow('That output already exists. Choose a new filename.')
  expect(files()).toEqual(['film.mp4'])
})

test('one export runs at a time, and is gone when its cancelling has settled', async () => {
  const { saved, jobs, report, files } = await exporting({ name: 'Endless' })
  // The expectation is attached before the cancelling, so the rejection has a handler from the
  // moment it comes.
  const cancelled = expect(saved).rejects.toThrow('Encoding canceled.')
  // This value stems from the renderer's own output, so the renderer has certainly started when
  // the cancelling begins.
  await vi.waitFor(() => expect(report).toHaveBeenLastCalledWith({ operation: 'cut', progress: 65 }))
  // The renderer writes no film for Endless, so the one file here was put there by the export
  // itself and is its job to remove.
  expect(files()).toHaveLength(1)
  await jobs.cancel()
  // Looked at before cancelled is awaited, because cancel may not resolve until the file is gone.
  expect(files()).toEqual([])
  await cancelled
})
