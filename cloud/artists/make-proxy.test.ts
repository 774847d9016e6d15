/*
 * Makes a short film of one green in two sizes, turns each into a proxy with makeProxy and
 * compares a decoded pixel with the expected colour.
 */
import { execFileSync } from 'node:child_process'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { makeProxy } from './make-proxy'
import { ffmpeg } from './media-tool'

/** What Chromium shows of one green in films that don't name their colours. */
const shown = { '1280x720': [23, 140, 33], '960x540': [32, 160, 33] }

test.each(Object.entries(shown))('a film of %s keeps its colours in its light form', async (size, color) => {
  const folder = await mkdtemp(join(tmpdir(), 'tembrel-proxy-test-'))
  const clip = join(folder, 'green.mp4')
  await ffmpeg(['-f', 'lavfi', '-i', `color=0x20a020:s=${size}:r=24:d=0.2`, '-pix_fmt', 'yuv420p', clip])
  const proxy = await makeProxy({ clip, seconds: 0.2 }, { folder })
  const pixel = ['-frames:v', '1', '-vf', 'scale=320:180', '-pix_fmt', 'rgb24', '-f', 'rawvideo', '-']
  // Raw rgb24 has three bytes a pixel, so these are red, green and blue of the first one.
  const seen = execFileSync('ffmpeg', ['-v', 'error', '-i', proxy, ...pixel]).subarray(0, 3)
  // Encoding shifts values slightly, so each channel may be off by less than 8.
  for (const [channel, value] of color.entries())
    expect(Math.abs((seen[channel] ?? 0) - value)).toBeLessThan(8)
  await rm(folder, { recursive: true })
})
