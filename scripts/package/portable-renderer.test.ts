/*
 * Lays the renderer into a temporary folder, lets it make a short film from a black source and a
 * title, then looks for bright pixels in one frame. The real `ffmpeg` and `ffprobe` do the work,
 * so both must be on the PATH of the test.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import type { CutExportJob } from '@/cut-renderer/render-cut'
import { createTextClip } from '@/frontend/lib/films/cut-document/text-clips'
import { layRenderer } from './portable-renderer'

const pathOf = (program: string) => execFileSync('which', [program], { encoding: 'utf8' }).trim()

test('a packed renderer writes titles into a film without Node and the project’s packages', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'renderer-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  // The relative `node_modules` is found only when the tests start in the project's root.
  await layRenderer(folder, { node: process.execPath, packages: 'node_modules' })

  const [source, output] = [join(folder, 'black.mp4'), join(folder, 'film.mp4')]
  const picture = ['-f', 'lavfi', '-i', 'color=black:s=320x180:d=1', '-pix_fmt', 'yuv420p']
  execFileSync('ffmpeg', ['-v', 'error', ...picture, source])
  const clip = { id: 'clip', mediaId: 'black', start: 0, out: 1 }
  const tracks = [
    { id: 'pictures', kind: 'video', clips: [clip] },
    { id: 'titles', kind: 'text', clips: [createTextClip(0, 1, 'The Hundredth Lamp')] },
  ]
  const format = { id: 'small', name: 'Small', aspectRatio: 16 / 9, description: '', width: 320, height: 180 }
  const job: CutExportJob = {
    cut: { id: 'cut', name: 'Cut', version: 1, data: { format, media: [], timeline: { fps: 25, tracks } } },
    sources: { black: source },
    ffmpeg: pathOf('ffmpeg'),
    ffprobe: pathOf('ffprobe'),
    output,
  }
  // With an empty environment the renderer inherits no PATH. Its script finds Node beside itself,
  // and the job names FFmpeg's programs by their whole paths.
  execFileSync(join(folder, 'tembrel-desktop-render'), { input: JSON.stringify(job), env: {} })

  const frame = ['-ss', '0.5', '-i', output, '-frames:v', '1', '-f', 'rawvideo', '-pix_fmt', 'gray', '-']
  // One gray frame of 320 × 180 is 57,600 bytes, one for each pixel. The source is black, so a
  // value above 200 must come from the title.
  expect(Math.max(...execFileSync('ffmpeg', ['-v', 'error', ...frame]))).toBeGreaterThan(200)
})
