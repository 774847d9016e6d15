/*
 * Compares the program that exports a Cut with a plain FFmpeg join of the same twelve clips. It
 * generates the clips, describes a Cut that uses them as a job, and runs first the join and then
 * the export, which reads the job as JSON from its standard input. Both go through `measure`,
 * which takes the time and samples the memory of the whole process tree, so the two results can be
 * set against each other.
 */
import { execFile, spawn } from 'node:child_process'
import { mkdtemp, readdir, readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { buildRenderProgram, programPath } from '@/cut-renderer/build-program'
import { videoEncoder } from '@/cut-renderer/encoder'
import { planFilm } from '@/cut-renderer/film-plan'
import type { CutExportJob } from '@/cut-renderer/render-cut'
import type { StoredClip } from '@/frontend/lib/films/cut-document/cut-types'
import { createTextClip } from '@/frontend/lib/films/cut-document/text-clips'
import { within } from '../limits'

/**
 * A failing FFmpeg rejects the promise, which ends the bench before anything is measured.
 */
const run = promisify(execFile)
const ffmpeg = process.env.TEMBREL_FFMPEG_PATH ?? 'ffmpeg'
const ffprobe = process.env.TEMBREL_FFPROBE_PATH ?? 'ffprobe'
const clipCount = 12
const clipLength = 10

const clip = (id: string, start: number, more: Partial<StoredClip> = {}): StoredClip => ({
  id: `${id}-at-${start}`,
  mediaId: id,
  start,
  out: clipLength,
  ...more,
})

/** Two minutes of Full HD: twelve clips, three titles, two audio tracks and one grade. */
async function makeCut(folder: string): Promise<CutExportJob> {
  const ids = Array.from({ length: clipCount }, (_, index) => `clip-${index}`)
  const sources = Object.fromEntries(ids.map((id) => [id, join(folder, `${id}.mp4`)]))
  for (const [index, id] of ids.entries()) {
    // Each clip gets its own hue and tone: clip 3 is turned by 90 degrees and sounds at 320 Hz.
    const picture = `testsrc2=size=1920x1080:rate=30:duration=${clipLength},hue=h=${index * 30}`
    const sound = `sine=frequency=${200 + index * 40}:duration=${clipLength}`
    const inputs = ['-f', 'lavfi', '-i', picture, '-f', 'lavfi', '-i', sound]
    await run(ffmpeg, [
      '-v',
      'error',
      ...inputs,
      '-preset',
      'veryfast',
      '-pix_fmt',
      'yuv420p',
      `${sources[id]}`,
    ])
  }
  const grade = { id: 'grade', kind: 'color', name: 'Color Grade', params: { contrast: 12, temperature: 8 } }
  // The pictures follow each other without gaps for 120 seconds, with the grade on the clip from
  // 30 to 40. Music and voice lie over the clips' own sound, so from second 5 to 10 three sounds
  // have to be mixed.
  const tracks = [
    {
      id: 'video',
      kind: 'video',
      clips: ids.map((id, index) => clip(id, index * clipLength, index === 3 ? { effects: [grade] } : {})),
    },
    { id: 'titles', kind: 'text', clips: [5, 50, 100].map((start) => createTextClip(start, 4, 'A title')) },
    { id: 'music', kind: 'audio', clips: [clip('clip-0', 0), clip('clip-1', 60)] },
    { id: 'voice', kind: 'audio', clips: [clip('clip-2', 5), clip('clip-3', 30)] },
  ]
  const data = { timeline: { fps: 30, tracks }, media: [] }
  const cut = { id: 'cut', name: 'Cut', version: 1, data }
  return { cut, sources, ffmpeg, ffprobe, output: join(folder, 'film.mp4') }
}

/** The plainest way to the same length: join the clips and encode them with the same settings. */
function joinPlainly({ cut, sources }: CutExportJob, output: string): string[] {
  const files = Object.values(sources)
  // The concat filter wants the streams ordered file by file, picture before sound. Two files
  // would give `[0:v][0:a][1:v][1:a]concat=n=2:v=1:a=1[v][a]`.
  const streams = files.map((_, index) => `[${index}:v][${index}:a]`).join('')
  const graph = `${streams}concat=n=${files.length}:v=1:a=1[v][a]`
  const inputs = files.flatMap((file) => ['-i', file])
  const mapped = ['-filter_complex', graph, '-map', '[v]', '-map', '[a]']
  return [
    '-v',
    'error',
    '-nostdin',
    ...inputs,
    ...mapped,
    ...videoEncoder(process.platform, planFilm(cut), 'high'),
    output,
  ]
}

/** Seconds until a program ends, and the most memory that it and its children had together. */
async function measure(
  program: string,
  args: string[],
  input = '',
): Promise<{ seconds: number; megabytes: number }> {
  const begin = performance.now()
  const child = spawn(program, args, { stdio: ['pipe', 'ignore', 'inherit'] })
  // Closing the input tells the program that it has the whole job. The plain join gets an empty
  // one.
  child.stdin.end(input)
  let most = 0
  const look = async () => {
    most = Math.max(most, await familyMemory(child.pid ?? 0))
  }
  // Memory is sampled four times a second, so a peak between two looks can go unseen.
  const timer = setInterval(() => void look(), 250)
  const code = await new Promise((resolve) => child.once('exit', resolve))
  clearInterval(timer)
  // A program ended by a signal has the code null and counts as failed too.
  if (code !== 0) throw new Error(`${program} failed.`)
  return { seconds: (performance.now() - begin) / 1000, megabytes: most }
}

/** Linux only: memory that processes share is counted once. */
async function familyMemory(root: number): Promise<number> {
  // Where there is no `/proc`, the list is empty and the sum is 0.
  const pids = (await readdir('/proc').catch(() => [])).filter((name) => /^\d+$/.test(name))
  const parents = new Map<number, number>()
  for (const pid of pids) {
    const stat = await readFile(`/proc/${pid}/stat`, 'utf8').catch(() => '')
    // The name of a program stands in parentheses and may contain spaces and parentheses itself,
    // so the search starts from the last one. In `42 (a) b) S 7 …` the parent begins four
    // characters after it: 7. A process that has ended meanwhile reads as empty and gets the
    // parent 0.
    parents.set(Number(pid), Number(stat.slice(stat.lastIndexOf(')') + 4).split(' ')[0]))
  }
  // Climbs from parent to parent until it meets the root, or stops at process 1 or below.
  const belongs = (pid: number): boolean => pid === root || (pid > 1 && belongs(parents.get(pid) ?? 0))
  const sizes = [...parents.keys()].filter(belongs).map(async (pid) => {
    const memory = await readFile(`/proc/${pid}/smaps_rollup`, 'utf8').catch(() => '')
    // Pss divides a shared page among the processes that use it, which is why the sizes may be
    // added up. The kernel gives it in kB.
    return Number(/^Pss:\s+(\d+)/m.exec(memory)?.[1] ?? 0) / 1024
  })
  return (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0)
}

/** An export against the plainest FFmpeg command: at most 1.3 times its time, and under 600 MB. */
export async function cutExport(): Promise<void> {
  const folder = await mkdtemp(join(tmpdir(), 'tembrel-bench-'))
  try {
    // The program is built before either clock starts, so its build doesn't count as export time.
    await buildRenderProgram()
    const job = await makeCut(folder)
    const plain = await measure(ffmpeg, joinPlainly(job, join(folder, 'plain.mp4')))
    const film = await measure(programPath, [], JSON.stringify(job))
    // For example, 30 s for the export and 25 s for the join give 1.2.
    const ratio = within(1.3, film.seconds / plain.seconds, 2)
    console.log(
      `Export of a two-minute Cut: ${film.seconds.toFixed(1)} s, ${ratio} times a plain join; ` +
        `${within(600, film.megabytes)} MB, the join ${plain.megabytes.toFixed(0)} MB`,
    )
  } finally {
    await rm(folder, { recursive: true, force: true })
  }
}
