/*
 * Drives localFootage with the real FFmpeg and FFprobe, with fixed answers in place of the
 * dialogs, and asks serveLocalMedia for the preview as the page would. The steps build on one
 * another: a file is picked, gets a preview, outlives a refused choice and is then replaced.
 */
import { execFileSync } from 'node:child_process'
import { copyFileSync, existsSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { taskSlot } from '@/src/tasks/task-slot'
import { localFootage } from './local-footage'
import { serveLocalMedia } from './serve-local-media'

test('one file is open at a time, and its preview goes with it', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'footage-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const [take, other] = [join(folder, 'take.mov'), join(folder, 'other.m4v')]
  execFileSync('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', 'testsrc2=size=64x36:duration=1', take])
  copyFileSync(take, other)

  // chooseVideo reads this variable at each call, so assigning it decides what the next pick
  // opens.
  let chosen = take
  const footage = localFootage({
    tools: { ffmpeg: 'ffmpeg', ffprobe: 'ffprobe' },
    platform: 'linux',
    jobs: taskSlot(),
    report: () => {},
    chooseVideo: async () => chosen,
    chooseOutput: async () => join(folder, 'clip.mkv'),
  })
  const request = (address: string) => serveLocalMedia(new Request(address), folder, footage.original)

  const first = await footage.pick()
  const address = await footage.proxy(first?.id)
  expect((await request(address)).status).toBe(200)
  expect(await footage.proxy(first?.id)).toBe(address)
  await expect(footage.exportRange({ id: first?.id, start: 0, end: 1 })).rejects.toThrow(
    'Choose an .mp4 filename.',
  )

  chosen = other
  // The name is refused before pick reaches clearMedia, so the open file and its preview stay.
  await expect(footage.pick()).rejects.toThrow('Choose an MP4 or MOV.')
  const preview = footage.original?.preview?.path ?? ''
  expect(existsSync(preview)).toBe(true)
  chosen = take
  // Even the same file gets a new id, so the old address is answered with 404.
  await footage.pick()
  expect(existsSync(preview)).toBe(false)
  expect((await request(address)).status).toBe(404)
})
