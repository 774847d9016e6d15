/*
 * Drives webStudioCut with a real file as the local original and a service that answers from
 * memory. The helper visits the page of Cut 3 but does not read it, so each test calls readCut
 * first. No film is made: the chooser cancels, so renderCut gives false once it gets that far.
 */
import { mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test, vi } from 'vitest'
import { fileIdentity } from '@/src/media/local-original'
import { taskSlot } from '@/src/tasks/task-slot'
import { cutExports } from './cut-exports'
import { webStudioCut } from './web-studio-cut'

const studioOrigin = 'https://studio.example'
/**
 * One digit short: addressOf adds 1 for the universe, 2 for the movie and the given number for the
 * Cut.
 */
const id = '00000000-0000-4000-8000-00000000000'
const addressOf = (cut: number) =>
  `${studioOrigin}/studio/universes/${id}1/movies/${id}2/cuts/dawn-${id}${cut}?tab=a`

/** The page of one Cut is open, and a camera file besides. */
async function opened() {
  const folder = mkdtempSync(join(tmpdir(), 'cut-originals-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const path = join(folder, 'take.mov')
  writeFileSync(path, 'take')
  const original = {
    id: 'original',
    path,
    name: 'take.mov',
    identity: await fileIdentity(path),
    metadata: { duration: 2, width: 1, height: 1, hasAudio: false },
    preview: null,
  }
  const clips = [{ mediaId: 'film', start: 0, out: 2 }]
  const data = {
    media: [{ id: 'film', type: 'video', sourceName: 'Take one' }],
    timeline: { tracks: [{ kind: 'video', clips }] },
  }
  const cut = webStudioCut({
    exports: cutExports({
      system: { platform: 'darwin', release: '24.0.0' },
      jobs: taskSlot(),
      studioOrigin,
      tools: { ffmpeg: '', ffprobe: '', renderer: '' },
      download: () => Promise.reject(new Error('Nothing is downloaded here.')),
      chooseOutput: async () => null,
      report: () => {},
    }),
    studioOrigin,
    // Answers with the id that ends the requested address, because readCut refuses a Cut whose id
    // is not that of the page.
    cloudFetch: async (address) => Response.json({ id: address.split('/').at(-1), version: 3, data }),
    currentOriginal: () => original,
    tellAvailable: vi.fn(),
  })
  cut.visit(addressOf(3))
  return { cut, path }
}

const bound = { version: 3, mediaId: 'film', originalId: 'original' }

test('the Cut of the page is read and exported, until another one is opened', async () => {
  const { cut } = await opened()
  expect(await cut.readCut()).toEqual({
    name: 'Untitled Cut',
    version: 3,
    videos: [{ id: 'film', name: 'Take one' }],
  })
  // A page without a Cut leaves the last one selected and loaded, so the export still reaches the
  // chooser, where false means cancelled.
  cut.visit(`${studioOrigin}/studio/collections`)
  expect(await cut.renderCut(bound)).toBe(false)
  // Opening another Cut drops what was read, so renderCut fails until readCut is called again.
  cut.visit(addressOf(4))
  await expect(cut.renderCut(bound)).rejects.toThrow('Read the saved Cut before starting another export.')
})

test('only an unchanged original stands for one of the videos', async () => {
  const { cut, path } = await opened()
  await cut.readCut()
  await expect(cut.renderCut({ ...bound, mediaId: 'other' })).rejects.toThrow(
    'Select a local original and a video source from the current Cut.',
  )
  // Sets both file times to one second after the start of 1970. The content stays the same, yet
  // the original no longer counts as unchanged.
  utimesSync(path, 1, 1)
  await expect(cut.renderCut(bound)).rejects.toThrow(
    'The local original changed or is unavailable. Reopen it before exporting.',
  )
})
